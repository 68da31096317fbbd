namespace Game;

// Shooting on from one cover, magazine after magazine, without a kill.
public sealed partial class CharacterHuman
{
    WayPoint? standsAt;
    int killsBefore;
    float firedAt = float.NegativeInfinity;

    // Now, if he does nothing of the kind.
    public float StandsSince { get; private set; }

    void NoteStandOff()
    {
        const float Breath = 4;     // seconds; whoever holds his fire for so long rests, and is let
        if (eActionState == EActionState.Fire) firedAt = Clock.Now;
        bool goesOn = !IsDead() && !IsMoving() && waypointCurrent == standsAt && kill == killsBefore && Clock.Now < firedAt + Breath;
        if (!goesOn) (standsAt, killsBefore, StandsSince) = (waypointCurrent, kill, Clock.Now);
    }
}
