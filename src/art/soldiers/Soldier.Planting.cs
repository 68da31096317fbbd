using System;
using System.Numerics;

namespace Art;

// Some stand on a stage like a knight beside his banner: the weapon on its butt, a fist round its barrel or, if that is short, a palm on its end.
public sealed partial class Soldier
{
    /// On the ground, seen from between his feet, where the butt stands, and how the weapon leans and is turned about its barrel.
    static readonly Vector3 foot = new(.47f, .008f, .2f), leans = new(-.04f, 1, -.02f), underside = new(1, 0, -.35f);

    /// The middle of the hole in his fist and the way through it, as a weapon lies in his hand; and how that hand is turned.
    static readonly Vector3 hole = new(.001f, -.1f, -.006f), through = new(0, .965f, .263f);
    static readonly Quaternion fist = Rotations.FromEuler(14, -24, 0);

    /// The middle of his open palm, and how it lies on a muzzle: the fingers ahead and out over its edge.
    static readonly Vector3 palm = Vector3.Transform(new(-.034f, -.068f, 0), Rig.Grip);
    static readonly Quaternion flat = Upon(new(.3f, -.2f, .93f)) * Quaternion.CreateFromRotationMatrix(Rig.Held(right: true));

    /// Metres from his hand to the muzzle: what is longer some hold in both hands. Lobby_pc.animator has the same number.
    const float LongestInOne = .865f;

    WeaponKind? planted;
    Quaternion inHand;
    Vector3 grasp = hole;

    public bool IsPlanting => planted != null;

    /// What his right fist is closed round goes through here, and what his palm lies on ends here.
    public Vector3 Palm => Bones[(int)Bone.HandR].ToWorld(Vector3.Transform(grasp, Rig.Held(right: true)));

    /// Takes a weapon into his right hand, as his stance on the stage has it.
    public void TakeOnStage(SceneObject weapon, WeaponKind kind)
    {
        bool plants = Outfit.PlantsWeapon && kind.Staff != null;
        planted = plants ? kind : null;
        bool takesBoth = !plants && (Outfit.Stance is Stance.Heavy or Stance.Stalk
            || kind.Muzzle.Z > LongestInOne && Outfit.Stance is (Stance.Fist or Stance.Staff));
        hasHandFree = !kind.IsShort && !takesBoth;
        restsOnMuzzle = plants && kind.EndsUnderPalm;
        grasp = restsOnMuzzle ? palm : hole;
        Redress();
        if (Object.Get<Animator>() is var animator && animator != null)
        {
            animator.SetFloat("ShortGun", kind.IsShort ? 1 : 0);
            animator.SetFloat("Muzzle", kind.Muzzle.Z);
            animator.SetFloat("Planted", plants ? 1 : 0);
        }
        (weapon.LocalPosition, weapon.LocalRotation) = (default, Quaternion.Identity);
        if (!plants) return;
        var up = Vector3.Normalize(leans);
        inHand = restsOnMuzzle ? flat : Rotations.Between(Vector3.Transform(through, fist), up) * fist;
        inHand = Quaternion.Inverse(inHand) * Upright(up);
        weapon.LocalRotation = inHand;
        weapon.LocalPosition = grasp - Vector3.Transform(kind.Staff!.Value, inHand);
    }

    static Quaternion Upright(Vector3 up)
    {
        var y = -Vector3.Normalize(underside - up * Vector3.Dot(underside, up));
        return Turn(Vector3.Cross(y, up), y, up);
    }

    /// The right hand with its palm down and the fingers that way.
    static Quaternion Upon(Vector3 fingers)
    {
        var y = -Vector3.Normalize(fingers);
        var x = Vector3.Normalize(Vector3.UnitY - y * y.Y);
        return Turn(x, y, Vector3.Cross(x, y));
    }

    static Quaternion Turn(Vector3 x, Vector3 y, Vector3 z) =>
        Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));

    /// Brings his hand to where the weapon stands on the ground. False if he does not hold it so.
    public bool HoldPlanted()
    {
        if (planted == null) return false;
        var body = Bones[0].Parent!;
        var held = Rig.Held(right: true);
        var weapon = Upright(Vector3.Normalize(leans));
        var hand = weapon * Quaternion.Inverse(Quaternion.CreateFromRotationMatrix(held) * inHand);
        var at = foot + Vector3.Transform(planted.Staff!.Value - planted.Butt, weapon) - Vector3.Transform(Vector3.Transform(grasp, held), hand);
        Object.Get<Animator>()!.Reach(Limb.RightHand, body.ToWorld(at), body.Rotation * hand);
        return true;
    }
}
