using System.Numerics;

namespace Art;

/// Puts a weapon's muzzle and the place for the left hand, two objects of its template, where its model has them.
public sealed class WeaponPlaces : Component
{
    [Stored] SceneObject? muzzle, leftHand;

    protected override void Created()
    {
        var model = Object.Get<Model>();
        if (model == null || Armoury.Find(model.Shape[(model.Shape.IndexOf('/') + 1)..]) is not { } kind) return;
        if (muzzle != null) muzzle.LocalPosition = kind.Muzzle;
        if (leftHand == null) return;
        var hand = Rig.Support(kind.Support);
        (leftHand.LocalPosition, leftHand.LocalRotation) = (hand.Translation, Quaternion.CreateFromRotationMatrix(hand));
    }
}
