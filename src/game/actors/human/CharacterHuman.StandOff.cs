namespace Game;

// What makes others come for him: shooting on from one cover, magazine after magazine, with or without a kill, or being met by nobody.
public sealed partial class CharacterHuman
{
    WayPoint? standsAt;
    int killsBefore, killsElsewhere;
    float firedAt = float.NegativeInfinity;

    // Without a kill; now, if he does nothing of the kind.
    public float StandsSince { get; private set; }

    public int KillsFromHere => kill - killsElsewhere;

    // When last he and one of the computer's soldiers had each other in sight. Only their host knows.
    public float MetAt { get; set; }

    // When last he has hit somebody, or has been hit.
    public float FoughtAt { get; set; } = float.NegativeInfinity;

    void NoteFightWith(GameActor? attacker)
    {
        FoughtAt = Clock.Now;
        if (attacker != null && attacker.GetTopAttacker() is CharacterHuman enemy) enemy.FoughtAt = Clock.Now;
    }

    void NoteStandOff()
    {
        const float Breath = 4;     // seconds; whoever holds his fire for so long rests, and is let
        if (eActionState == EActionState.Fire) firedAt = Clock.Now;
        if (IsDead() || IsMoving() || waypointCurrent != standsAt) killsElsewhere = kill;
        if (IsDead() || !bFirstMoveArrived) MetAt = Clock.Now;
        if (IsDead()) FoughtAt = Clock.Now;
        bool goesOn = !IsDead() && !IsMoving() && waypointCurrent == standsAt && kill == killsBefore && Clock.Now < firedAt + Breath;
        if (!goesOn) (standsAt, killsBefore, StandsSince) = (waypointCurrent, kill, Clock.Now);
    }
}
