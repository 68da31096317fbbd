namespace Game;

// Hits, enemies in his back, and the level's orders to rush or to hold fire.
public partial class MercenaryAIController
{
    const float LongestHoldOfFire = 30;

    [Stored] public float nextInverseDuration = 5;
    public int subAngryGage;                            // hits taken since the last skill
    public GameCharacter? _attacker;
    public bool bPauseInverseCheck, bNextInverseCheckDuration;
    public bool bPauseAttack;
    public bool bRush;
    public WayPoint? rushWayPoint;

    public void InverseWayPoint() { }

    void LookBehind()
    {
        if (bPauseInverseCheck || bNextInverseCheckDuration) return;
        if (bBakcEnemy && (!bFrontEnemy || OneIn(2))) InverseWayPoint();
        bNextInverseCheckDuration = true;
        Run(CheckInverseDuration());
    }

    public Steps CheckInverseDuration()
    {
        yield return Wait.Seconds(nextInverseDuration);
        bNextInverseCheckDuration = false;
    }

    public void CheckInverseByAttakedCharacterImmediate() { }

    // Keeps facing the attacker for as long as he is in sight.
    public Steps CheckInverseByAttakedCharacter() => default!;

    // The first link there is: nothing is drawn.
    public WayPoint? GetRushWayPointRandom() => default!;

    public void Rush(CoverPoint cp) => (rushWayPoint, bRush) = (cp, true);

    // The run begins only when the pressed command has reached the character.
    Steps HoldForRush()
    {
        Hold = true;
        do yield return Wait.Frame;
        while (State(COMMAND_STATE.MoveState).bStateOccur);
        yield return Wait.For(CheckMovingStateAndRelaseHold());
    }

    public Steps CheckMovingStateAndRelaseHold() => default!;

    // The squad leaves the first shot to the player.
    public Steps PauseAttacking() => default!;

}
