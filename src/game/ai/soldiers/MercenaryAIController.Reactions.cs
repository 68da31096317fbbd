/*
 * Turns what happens to a soldier into changes of behaviour. A hit may break off the running
 * state, to shoot back or to run; a rush order leaves a waypoint and a flag for other code to act
 * on. Turning round relies on the enemies noted by the last CheckEnemyStateInfo. Two timed
 * routines block further turns through shared flags, and each must run to its end to lift its
 * block.
 */
namespace Game;

// Hits, enemies in his back, and the level's orders to rush or to hold fire.
public partial class MercenaryAIController
{
    const float LongestHoldOfFire = 30;

    [Stored] public float nextInverseDuration = 5;
    public int subAngryGage;                            // hits taken since the last skill
    public GameCharacter? _attacker;
    public bool bPauseInverseCheck, bNextInverseCheckDuration;
    bool Staggers => pHuman != null && pHuman.Staggers;      // from a blast

    public bool bPauseAttack;
    public bool bRush;
    public WayPoint? rushWayPoint;

    public override void OnCharacterAttacked(GameActor? attacker, DamageInstance? dmgInstance)
    {
        base.OnCharacterAttacked(attacker, dmgInstance);
        if (Body.IsSameTeam(attacker) || Body.IsDead()) return;
        subAngryGage++;
        hurtAt = Clock.Now;
        if (worksBomb && StaysAtBomb) return;
        worksBomb = false;
        if (Staggers) ForceStop();
        if (attacker is not GameCharacter enemy) return;
        _attacker = enemy;
        if (enemy.IsPlayedByPerson) hitByPlayerAt = Clock.Now;
        if (bPvP_Play) CheckInverseByAttakedCharacterImmediate();
        if (Body.eMovingState == EMovingState.CoverMove) FightOrRun(enemy);
        bPauseAttack = false;
    }

    void FightOrRun(GameCharacter enemy)
    {
        if (currentStateIndex != -1) End((COMMAND_STATE)currentStateIndex);
        bool seesAnybody = targetChar != null && !targetChar.IsCloacking() || bPvP_Play && IsFairGame(enemy) && !CheckTargetCollision(enemy, false);
        // SetsOut stands last, so it is called only when the other conditions hold; once it
        // succeeds he runs and no attack begins.
        if (!IsUponTarget && !IsSettled && OneIn(2) && HasWayOut() && SetsOut()) return;
        if (seesAnybody)
        {
            TakeTarget(enemy);
            ExcuteAttackState(true);
        }
    }

    public void InverseWayPoint()
    {
        if (pHuman != null) pHuman.TurnToView(-Body.forward);
    }

    // Nobody rests with his back to an enemy whom he sees close by.
    void LookBehind()
    {
        if (bPauseInverseCheck) return;
        if (NearestInSight(HuntingRange) is var enemy && enemy != null)
        {
            if (IsBehind(enemy)) InverseWayPoint();
            return;
        }
        if (bNextInverseCheckDuration) return;
        // Nobody close by is in sight here, but the flags also count enemies behind walls. With
        // enemies only at his back he turns at once; with some on both sides OneIn(2) decides.
        if (bBakcEnemy && (!bFrontEnemy || OneIn(2))) InverseWayPoint();
        // Set before the wait starts, so that the next looks do not turn him to and fro within
        // nextInverseDuration, 5 seconds by default.
        bNextInverseCheckDuration = true;
        Run(CheckInverseDuration());
    }

    public Steps CheckInverseDuration()
    {
        yield return Wait.Seconds(nextInverseDuration);
        bNextInverseCheckDuration = false;
    }

    GameCharacter? Threat => _attacker != null && !_attacker.IsDead() && DistanceTo(_attacker) <= SightRange ? _attacker : null;

    public void CheckInverseByAttakedCharacterImmediate()
    {
        if (Threat is var threat && threat != null && Body.eMovingState != EMovingState.MoveWayPoint && IsBehind(threat)) InverseWayPoint();
    }

    // Keeps facing the attacker for as long as he is in sight.
    public Steps CheckInverseByAttakedCharacter()
    {
        // LookBehind does nothing while this is set. The loop ends at the first check, one a
        // second, that finds the attacker dead, out of range or hidden.
        bPauseInverseCheck = true;
        while (Threat is var threat && threat != null && !CheckTargetCollision(threat, true))
        {
            CheckInverseByAttakedCharacterImmediate();
            yield return Wait.Seconds(1);
        }
        bPauseInverseCheck = false;
    }

    public override void OnActorEvent(ActorEvent acEvent)
    {
        base.OnActorEvent(acEvent);
        if (acEvent.eEventID != EActorEvent.Rush_Mercenary || controlledCharacter == null) return;
        // Falls back on the first link when nothing lies ahead. Without a current waypoint both
        // are null, yet bRush is still set, so readers of rushWayPoint must expect null.
        var ahead = Body.waypointCurrent != null ? Body.waypointCurrent.GetWayPoint(0, Body.GetViewDirection(), false, false) : null;
        (rushWayPoint, bRush) = (ahead != null ? ahead : GetRushWayPointRandom(), true);
    }

    // The first link there is: nothing is drawn.
    public WayPoint? GetRushWayPointRandom() =>
        Body.waypointCurrent != null && Body.waypointCurrent.LinkWayPoints() is [var first, ..] ? first : null;

    public void Rush(CoverPoint cp) => (rushWayPoint, bRush) = (cp, true);

    // The run begins only when the pressed command has reached the character.
    Steps HoldForRush()
    {
        Hold = true;
        // A frame passes before the first test. If IsMoving were asked straight away, it could
        // still be false because the command has not arrived, and Hold would be released too
        // early.
        do yield return Wait.Frame;
        while (State(COMMAND_STATE.MoveState).bStateOccur);
        yield return Wait.For(CheckMovingStateAndRelaseHold());
    }

    public Steps CheckMovingStateAndRelaseHold()
    {
        while (Body.IsMoving()) yield return Wait.Frame;
        Hold = false;
    }

    // The squad leaves the first shot to the player.
    public Steps PauseAttacking()
    {
        // Without a local player the flag is false and the loop is skipped. A hit can clear it
        // too, which ends the wait before the 30 seconds are up.
        bPauseAttack = Registry.MyPlayer != null;
        for (float waited = 0; bPauseAttack && waited <= LongestHoldOfFire && !PlayerFights(); waited += Clock.Delta)
            yield return Wait.Frame;
        bPauseAttack = false;
    }

    static bool PlayerFights() => Registry.MyPlayer?.GameCharacter is CharacterHuman player
        && (player.eActionState == EActionState.Fire || player.skillManager.IsInSkillState);
}
