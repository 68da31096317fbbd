namespace Game;

// A soldier who stands for the eye alone, and has something in his right hand.
[Needs(typeof(Soldier))]
public sealed class ArmedFigure : Component
{
    [Stored] string weapon = "Rifle", paint = "";

    protected override void Created()
    {
        _ = Object.Get<Soldier>()!.Bones;      // makes the hand
        var held = new SceneObject("Weapon", Object.Descendant(Rig.WeaponR)).Add<Model>();
        (held.Shape, held.Options) = ("Weapon/" + weapon, new(paint));
    }
}
