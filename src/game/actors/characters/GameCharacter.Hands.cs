using System.Numerics;

namespace Game;

// Brings both hands to the weapon, and its muzzle out of whatever stands close before him.
public partial class GameCharacter
{
    const float HandsLetGo = .12f;              // seconds
    const float MuzzleRoom = .06f;              // metres between the barrel and a wall
    const float SteepestBarrel = 1.3f, MuzzleRate = 5, MuzzleRateToFire = 25;      // radians, and those a second

    float handWeight;                           // follows fIKWeight, so that no hand leaps
    float muzzleRaise;                          // radians

    // While he aims, the weapon points where he does.
    protected virtual bool MayRaiseMuzzle => false;

    protected override void PoseHands(int layer)
    {
        float step = Clock.Delta / HandsLetGo;
        handWeight = Math.Clamp(fIKWeight, handWeight - step, handWeight + step);
        if (!bUsingHandIK || profileIK == null || Animator == null || currentWeapon == null) return;
        var soldier = Object.Get<Soldier>();
        if (soldier == null) return;
        SceneObject left = soldier.Bones[(int)Bone.HandL], right = soldier.Bones[(int)Bone.HandR], main = HoldsInLeftHand ? left : right, second = HoldsInLeftHand ? right : left;
        var off = heldKind is { IsCompact: true } ? soldier.OffBody(HoldsInLeftHand, heldKind.Support.Z) * handWeight : default;      // says how far the gun goes
        var raise = RaiseMuzzle(currentWeapon.Object);
        bool isRaised = muzzleRaise > 0;
        if (off != default || isRaised) Animator.Reach(HoldsInLeftHand ? Limb.LeftHand : Limb.RightHand, main.Position + off, raise * main.Rotation);
        foreach (var profile in profileIK)
        {
            var (limb, grip) = HoldsInLeftHand ? (profile.eIKGoalFlip, profile.trIKTargetFlip) : (profile.eIKGoal, profile.trIKTarget);
            if (grip == null) continue;
            // A raised weapon takes along the hand that loads it.
            float held = isRaised ? handWeight : 1, weight = isRaised ? 1 : handWeight;
            var place = Vector3.Lerp(second.Position, grip.Position, held) - main.Position;
            Animator.Reach(limb, main.Position + off + Vector3.Transform(place, raise), raise * Quaternion.Slerp(second.Rotation, grip.Rotation, held), weight, weight);
        }
    }

    Quaternion RaiseMuzzle(SceneObject gun)
    {
        Vector3 barrel = heldKind == null ? default : gun.ToWorld(heldKind.Muzzle) - gun.Position, level = Vectors.Normalise(barrel with { Y = 0 });
        float wanted = MayRaiseMuzzle ? RaiseFor(gun.Position, barrel, level) : 0;
        float step = (MayRaiseMuzzle ? MuzzleRate : MuzzleRateToFire) * Clock.Delta;
        muzzleRaise = Math.Clamp(wanted, muzzleRaise - step, muzzleRaise + step);
        return muzzleRaise == 0 ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(Vector3.Cross(level, Vector3.UnitY), muzzleRaise);
    }

    // So far that it ends before the wall that it would run into.
    static float RaiseFor(Vector3 grip, Vector3 barrel, Vector3 level)
    {
        float length = barrel.Length();
        if (level == default || !Physics.Ray(grip, barrel, out var hit, length + MuzzleRoom, GameRayCheckLayer.GroundLayerMask)) return 0;
        float towards = -Vector3.Dot(hit.Normal, level), free = Vector3.Dot(grip - hit.Point, hit.Normal) - MuzzleRoom;
        if (towards <= 0) return 0;
        float steep = MathF.Acos(Math.Clamp(free / (towards * length), 0, 1));
        return MathF.Max(0, MathF.Min(steep, SteepestBarrel) - MathF.Asin(barrel.Y / length));
    }
}
