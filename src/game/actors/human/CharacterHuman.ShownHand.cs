using System.Numerics;

namespace Game;

// Whoever follows him from behind his left shoulder, since a wall stands on the right, would see no weapon before his body:
// there he holds it on the left. That is for the eye alone; the rules' hand stays as it is.
public sealed partial class CharacterHuman
{
    const float PastHim = .22f, HandSettles = .3f;       // metres that the eye is beside him; seconds

    float otherSideFor;

    public void ShowWeaponTo(Vector3 eye, Vector3 view)
    {
        if (HasHandsFull && !IsAtCorner) return;
        float past = Vector3.Dot(position - eye, Vectors.Normalise(Vector3.Cross(Vector3.UnitY, view)));
        bool wanted = !MayChangeHands ? bHandFlip : MathF.Abs(past) < PastHim ? HoldsInLeftHand : past > 0;
        otherSideFor = wanted == HoldsInLeftHand ? 0 : otherSideFor + Clock.Delta;
        if (wanted == HoldsInLeftHand || MayChangeHands && otherSideFor < HandSettles) return;
        shownInLeftHand = wanted == bHandFlip ? null : wanted;
        SetBlend("ShownHand", shownInLeftHand switch { null => 0, true => -1, false => 1 });
        SetWeaponHandType();
        if (eActionState == EActionState.Fire) AimWithHand();
    }

    // What he is loading stays where it is, unless he gets to a corner.
    bool HasHandsFull => !IsDead() && !IsInSkill && eActionState is (EActionState.Reload or EActionState.ChangeWeapon);

    // At a corner the edge decides.
    bool MayChangeHands =>
        eMovingState is EMovingState.Idle or EMovingState.CoverMove or EMovingState.None && !IsAtCorner && !IsDead() && !IsInSkill
        && eActionState is EActionState.Idle or EActionState.Fire;
}
