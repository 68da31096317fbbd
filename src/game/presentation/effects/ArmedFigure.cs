using System.Numerics;

namespace Game;

// A soldier who stands for the eye alone, and holds a weapon. With an animator his left hand lies where that weapon is held.
[Needs(typeof(Soldier))]
public sealed class ArmedFigure : Component
{
    [Stored] string weapon = "Kestrel";
    SceneObject held;
    Matrix4x4 hold;         // of the left hand, on the weapon

    protected override void Created()
    {
        _ = Object.Get<Soldier>()!.Bones;      // makes the hand
        held = new("Weapon", Object.Descendant(Rig.WeaponR));
        held.Add<Model>().Shape = "Weapon/" + weapon;
        if (Armoury.Find(weapon) is { } kind) hold = Rig.Support(kind.Support);
        else Log.Error($"{Object.Name} has no weapon: there is no {weapon}.");
    }

    protected override void PoseHands(int layer) =>
        Object.Get<Animator>()!.Reach(Limb.LeftHand, held.ToWorld(hold.Translation),
            held.Rotation * Quaternion.CreateFromRotationMatrix(hold));
}
