using System.Numerics;

namespace Game;

// Whoever follows him from behind his left shoulder, since a wall stands on the right, would see no weapon before his body:
// there he holds it on the left. That is for the eye alone; the rules' hand stays as it is.
public sealed partial class CharacterHuman
{
    const float PastHim = .15f, RoomToLean = .5f, HandSettles = .05f;      // metres that the eye is beside him, twice; seconds
    const float Helmet = .22f, Shoulders = .25f;     // metres beside the middle of the head, and below it

    const float Outward = .4f, Inward = .2f;                // radians from the view: on the run
    const float FarthestOutward = .7f, BesideHelmet = .35f, AcrossChest = .7f, BesideHim = 1.35f;     // at rest
    const float WatchesOutward = .45f, ComesToRest = .8f;       // seconds; after twice these his muzzle is near what he watches

    // Radians that the weapon of whoever is followed points outwards as he fires. His shots go where he aims.
    public const float FiringOutward = .3f;
    const float CloseToLens = 1.8f, FarFromLens = 2.8f, LeastOutward = .25f;        // metres; of that angle

    const float CoverAside = 45, StillAside = 35, CoverBehind = 120;            // degrees that he looks beside it
    const float HandsGrasp = .1f;                           // seconds in which he has not yet begun to load

    float otherSideFor, handsFullFor, restsFor;
    long shownIn = long.MinValue / 2;                   // the frame, however long it took
    float besideView;                                   // metres to the right, where the picture shows him
    Vector3 shownTo, shownAlong, shownAside;

    // `aside`: see ShownAside.
    public void ShowWeaponTo(Vector3 eye, Vector3 view, Vector3 aside)
    {
        (shownTo, shownAlong, shownAside, shownIn) = (eye, view, aside, Clock.Frame);
        besideView = Vector3.Dot((rootTr != null ? rootTr.Position : position) - eye, Vectors.Normalise(Vector3.Cross(Vector3.UnitY, view)));
    }

    // Before he is posed: a weapon that changed hands after it would point anywhere in this frame's picture.
    void ChooseShownHand()
    {
        SetBlend("Followed", IsFollowed ? 1 : 0);
        handsFullFor = HasHandsFull ? handsFullFor + Clock.Delta : 0;
        restsFor = IsAtRest && !HasHandsFull ? restsFor + Clock.Delta : 0;
        bool? free = handsFullFor < HandsGrasp ? IsFreeOnLeft : null;
        if (!IsFollowed || HasHandsFull && !IsAtCorner && free == null) return;
        bool wanted = free ?? (!MayChangeHands ? bHandFlip : MathF.Abs(besideView) < PastHim ? HoldsInLeftHand : besideView > 0);
        otherSideFor = wanted == HoldsInLeftHand ? 0 : otherSideFor + Clock.Delta;
        if (wanted == HoldsInLeftHand || MayChangeHands && !IsTakingAim && otherSideFor < HandSettles) return;
        shownInLeftHand = wanted == bHandFlip ? null : wanted;
        SetBlend("ShownHand", shownInLeftHand switch { null => 0, true => -1, false => 1 });
        SetWeaponHandType();
        if (eActionState == EActionState.Fire) AimWithHand();
    }

    // Looking along his low cover, he would have to fold a weapon on its side before his chest, where his back hides it.
    bool? IsFreeOnLeft
    {
        get
        {
            if (!HasLowCover || !IsAtRest) return null;
            float off = CoverOffView();
            return MathF.Abs(off) > (HoldsInLeftHand == off > 0 ? StillAside : CoverAside) && MathF.Abs(off) < CoverBehind ? off > 0 : null;
        }
    }

    bool HasLowCover => waypointCurrent != null && !waypointCurrent.IsCorner && !underWay && !bNotWayPoint && !bInverseWP;

    bool IsAtRest => eMovingState is EMovingState.Idle or EMovingState.CoverMove && eActionState != EActionState.Fire && !IsDead() && !IsInSkill;

    // In degrees to the right.
    float CoverOffView()
    {
        var front = FrontOf(waypointCurrent!);
        return Rotations.Signed(float.RadiansToDegrees(MathF.Atan2(front.X, front.Z)) - rViewRotation.Yaw);
    }

    // What he is loading stays where it is, unless he gets to a corner.
    bool HasHandsFull => !IsDead() && !IsInSkill && eActionState is (EActionState.Reload or EActionState.ChangeWeapon);

    // At rest between his helmet, behind which it would be a feather, and the picture's edge: before his chest if he is seen past the other shoulder.
    protected override float TurnIntoSight(Vector3 butt, Vector3 barrel)
    {
        if (!IsShown) return 0;
        if (IsMoving()) return Ahead(barrel, Outward, Inward);
        bool isPastOther = !MayChangeHands && IsFreeOnLeft == null && (HoldsInLeftHand ? -besideView : besideView) > PastHim;
        if (isPastOther) return Ahead(barrel, -AcrossChest, AcrossChest);
        float farthest = float.Lerp(FarthestOutward, WatchesOutward, Math.Clamp(restsFor / ComesToRest - 1, 0, 1));
        return Ahead(barrel, farthest, -BesideHelmet);
    }

    // Close to the lens his barrel is large enough, and turned outwards it would make him fill the picture.
    protected override float BesideAim
    {
        get
        {
            if (!IsFollowed) return 0;
            float outward = FiringOutward * Math.Clamp((Vector3.Distance(shownTo, HeadPosition) - CloseToLens) / (FarFromLens - CloseToLens), LeastOutward, 1);
            return HoldsInLeftHand ? -outward : outward;
        }
    }

    protected override float TurnAside(Vector3 barrel, bool across) => across ? Ahead(barrel, -BesideHim, BesideHim) : Ahead(barrel, BesideHim, -BesideHim);

    // Whoever runs across the view has his hips, and so his weapon, turned that way: it would be broader in the picture than he is.
    // And whoever looks along his cover, or away from it, would look into his own muzzle.
    float Ahead(Vector3 barrel, float outward, float inward)
    {
        Vector3 ahead = Vectors.Normalise(shownAlong with { Y = 0 }), aside = Vector3.Cross(Vector3.UnitY, ahead);
        float points = MathF.Atan2(Vector3.Dot(barrel, aside), Vector3.Dot(barrel, ahead));
        var (left, right) = HoldsInLeftHand ? (-outward, inward) : (-inward, outward);
        return Math.Clamp(points, left, right) - points;
    }

    protected override Vector3 ShownAside => IsFollowed ? shownAside : default;

    bool IsFollowed => Clock.Frame - shownIn <= 2;
    bool IsShown => IsFollowed && !IsTakingAim;
    // A weapon that is being changed is free to turn: it goes past his shoulder.
    protected override bool KeepsMuzzleNear => IsMoving() && eActionState != EActionState.ChangeWeapon && IsFollowed;
    protected override bool RaisesMuzzle => (!IsMoving() || eActionState == EActionState.ChangeWeapon) && IsShown;

    // Where a wall keeps it behind his head, he holds it lower.
    protected override float LowerOutOfSight(Vector3 butt, Vector3 barrel)
    {
        if (!RaisesMuzzle) return 0;
        Vector3 head = HeadPosition, muzzle = butt + barrel - head, ahead = Vectors.Normalise(head - shownTo with { Y = head.Y });
        if (muzzle.Y < -Shoulders || Vector3.Dot(muzzle, ahead) < 0 || MathF.Abs(Vector3.Dot(muzzle, Vector3.Cross(Vector3.UnitY, ahead))) > Helmet) return 0;
        float length = barrel.Length();
        return MathF.Asin(Math.Clamp((head.Y - Shoulders - butt.Y) / length, -.5f, 0)) - MathF.Asin(barrel.Y / length);
    }

    // At a corner the edge decides, unless he has turned his back to it or looks along the wall.
    // Then he leans to his weapon's side: with little room for the eye his head would come before the cross-hair.
    bool MayChangeHands =>
        eMovingState is EMovingState.Idle or EMovingState.CoverMove or EMovingState.None && !IsDead() && !IsInSkill
        && (!IsAtCorner || bInverseWP || looksAlongWall && MathF.Abs(besideView) > RoomToLean)
        && eActionState is EActionState.Idle or EActionState.Fire;
}
