using System.Numerics;

namespace Art;

/// Puts a weapon's muzzle and the places for the supporting hand, objects of its template, where its model has them.
public sealed class WeaponPlaces : Component
{
    [Stored] SceneObject? muzzle, leftHand, rightHand;       // the right one supports a weapon that is held the other way round

    protected override void Created()
    {
        if (Armoury.Of(Object) is not { } kind) return;
        if (muzzle != null) muzzle.LocalPosition = kind.Muzzle;
        Put(leftHand, Rig.Support(kind.Support));
        Put(rightHand, Rig.Mirrored(Rig.Support(kind.Support)));
    }

    static void Put(SceneObject? hand, Matrix4x4 frame)
    {
        if (hand != null) (hand.LocalPosition, hand.LocalRotation) = (frame.Translation, Quaternion.CreateFromRotationMatrix(frame));
    }
}
