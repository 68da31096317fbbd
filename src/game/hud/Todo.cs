/*
 * Ties each instruction to its text's number: a name without one counts on from the name before,
 * so putting in or moving a name shifts those after it, up to the next explicit number, to other
 * texts.
 */
namespace Game;

// What the line below the clock says, by the number of its text.
public enum Todo
{
    None,

    RunsToCover = 29130, AwaitRound,

    Shoot, ShootBarrel, AimAtHim, AimPast, HoldToAim, LetGoNow, ClickToAim, StopDefuser,

    AwaitHim, AwaitHurt, LieLow, ThrowAtHim,

    TurnRound, LookLeft, LookRight, LookBehind,

    ChangeEmpty, ChangeTooClose, ChangeToLoad, Reload,

    LowerWeapon, LetGoToDuck, LetGoToLoad, MateInLens,

    Changes, Loads,

    Throw, ThrowOver, ThrowFarther,

    /// <summary>
    /// The run above ends with ThrowFarther at 29160, so 29161 has no name.
    /// </summary>
    RunsToAid = 29162,

    RunBack, RunOn, RunToCover, RunFromOpen, RunToSafety, GoRound, FetchAid, FetchHelp, RunToSite, RunToBomb, StopAtBomb,

    Plant, Defuse, KeepHolding, LeaveBomb,

    UseKit, AwaitNear = 29180, GuardBomb, Stay, NobodyLeft, GuardSite, LookRound,

    UseGunSkill,

    AimAndShoot = 29188,

    FoeDown = 29191, AwaitEnd, RunTowardsAid, AimPastLeft, AimPastRight, LieHurt, GetReady, RunsFirst, FaceCover,
}
