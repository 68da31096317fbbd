namespace Game;

// What the player does best at this moment. It is one thing, and the line below the clock, the lit key, the mark and its arrow all show that one.
public enum Advice { None, Shoot, Watch, TurnRound, LookAside, ChangeWeapon, Reload, LowerWeapon, Wait, Throw, Run, Stay }

public enum Unseen { Nobody, Behind, Aside }

public readonly record struct Plight
{
    public bool IsRefused { get; init; }            // he has pressed a key that leads nowhere, and asks for one that does
    public bool IsOnTarget { get; init; }           // an enemy stands in the cross-hair, or close beside it
    public bool MayFell { get; init; }              // him, who is almost dead, by his next shots
    public bool HoldsFire { get; init; }            // he stands and fires
    public bool SeesEnemy { get; init; }            // one who can be shot
    public bool IsInVain { get; init; }             // to stay here: he has hit nobody for long, and nobody him
    public bool HasLostSight { get; init; }         // of one who has gone behind cover a moment ago; or he cannot be hurt yet
    public bool IsInFight { get; init; }            // he sees something of one, is shot at, or knows of one close by
    public bool IsUnderFire { get; init; }          // hit a moment ago
    public bool IsBadlyHurt { get; init; }
    public Lead.Plans Plan { get; init; }           // holds for seconds, whatever he sees meanwhile
    public bool IsCovered { get; init; }            // while he ducks, nobody sees him
    public Unseen Shooter { get; init; }            // who hits him from out of the picture
    public Unseen Neighbour { get; init; }          // who is almost upon him there
    public bool IsEmpty { get; init; }
    public bool HoldsEmpty { get; init; }           // at his eye: it loads only when he lowers it
    public bool IsReloading { get; init; }          // or takes the other weapon
    public bool IsThrowing { get; init; }           // he holds a grenade, and aims
    public bool WorksBomb { get; init; }            // he holds the key that plants or defuses: no other turns him
    public bool IsRunning { get; init; }
    public bool IsOnTheWay { get; init; }           // that he was told, maybe on its last run
    public bool FinishesRun { get; init; }          // who fires stops in the open: only one at arm's length is worth it
    public bool MayReload { get; init; }            // and has few rounds left
    public bool MustReload { get; init; }           // he has his last rounds: the next fight outlasts them
    public bool HasLastRound { get; init; }         // one or two: nobody falls by them
    public bool HasFiredLast { get; init; }         // and still holds the button: it loads when he lets go
    public bool HasLoadedSpare { get; init; }
    public bool IsTooClose { get; init; }           // for his sniper rifle, and his other weapon is loaded
    public bool MayFillSpare { get; init; }         // it has few rounds, and nobody is near
    public bool IsAtScope { get; init; }            // of a rifle that stays at the eye: no key moves him
    public bool LooksThroughScope { get; init; }    // of any rifle: he sees no way
    public bool HasShotReady { get; init; }         // at such a scope, with an enemy in it: one click is sooner than to lower it
    public bool LetsThemCome { get; init; }         // no way leads him nearer to an enemy, or he is too badly hurt to take it
    public bool IsBombCalling { get; init; }        // one burns, and the way leads to where he can do something about it
    public Lead.Aims Way { get; init; }

    // The first that is true.
    public Advice Advice => this switch
    {
        { IsThrowing: true } => Advice.Throw,
        { IsRefused: true, IsAtScope: true } or { HoldsEmpty: true } => Advice.LowerWeapon,
        { HasShotReady: true } or { MayFell: true, MayShoot: true, IsRunning: false } => Advice.Shoot,

        // Who hides stays down, whomever he sees, and a run is finished.
        { Plan: Lead.Plans.Hide, IsRunning: false } => ToHide,
        { Plan: Lead.Plans.Flee } or { FinishesRun: true } => ToRun,

        // An enemy before him is shot. For that he needs rounds: he takes the other weapon, or ducks and loads; nobody loads in an enemy's sight.
        { LooksThroughScope: true, IsOnTarget: false, Neighbour: not Unseen.Nobody, MayShoot: true } => ToFace(Neighbour),      // the glass hides who is beside it
        { SeesEnemy: true, IsTooClose: true, MayShoot: true } => Advice.ChangeWeapon,
        { IsRefused: true, MayShoot: false } => ToRun,
        { IsInFight: true, LacksRounds: true, HasLoadedSpare: true, IsReloading: false, IsCovered: false, IsRunning: false }
            or { IsOnTarget: true, IsEmpty: true, HasLoadedSpare: true, IsReloading: false } => Advice.ChangeWeapon,
        { HasFiredLast: true } => Advice.Wait,
        { IsInFight: true, MustReload: true, IsOnTarget: false, IsCovered: true } or { IsInFight: true, HasLastRound: true } => Advice.Reload,
        { IsInVain: true, IsReloading: false } => MayReload && !IsRunning ? Advice.Reload : ToRun,

        // He shoots whom he sees, unless one hits him from behind.
        { Shooter: Unseen.Behind, IsOnTarget: false, IsUnderFire: true, MayShoot: true } or { Shooter: not Unseen.Nobody, SeesEnemy: false, MayShoot: true } => ToFace(Shooter),
        { SeesEnemy: true, MayShoot: true } => Advice.Shoot,

        // What he has begun he ends: a reload in cover, a run wherever it leads. It loads on the run, too.
        { IsRefused: true } or { IsReloading: true, IsRunning: true } => ToRun,
        { IsReloading: true, IsInFight: false, Way: Lead.Aims.Box } or { IsReloading: true, IsUnderFire: false, IsBombCalling: true } => ToRun,
        { IsReloading: true } => Advice.Wait,
        { IsEmpty: true, IsInFight: true, MayReload: true } or { MustReload: true, IsBombCalling: false, Shooter: Unseen.Nobody } => Advice.Reload,
        { Shooter: not Unseen.Nobody } => ToFace(Shooter),
        { Neighbour: not Unseen.Nobody } => ToFace(Neighbour),

        // He goes to a box that heals or to the bomb that burns, and loads before he goes on to a fight.
        { Way: Lead.Aims.Box } or { IsBombCalling: true, IsEmpty: false } => ToRun,
        { MayReload: true } => Advice.Reload,
        { MayFillSpare: true } => Advice.ChangeWeapon,
        { SeesEnemy: true } => Advice.Wait,

        // Where one has just ducked he waits for him, and else runs on, nearer to an enemy.
        { HasLostSight: true, LooksThroughScope: true, IsUnderFire: true } => Advice.LowerWeapon,       // he stands up for it
        { HasLostSight: true } => Advice.Watch,
        _ => ToRun,
    };

    bool LacksRounds => IsEmpty || MustReload;

    bool MayShoot => !IsEmpty && !IsReloading;

    Advice ToRun => IsAtScope || LooksThroughScope ? Advice.LowerWeapon
        : Way != Lead.Aims.None || IsOnTheWay || IsRunning ? Advice.Run
        : LetsThemCome ? Advice.Stay : Advice.None;

    Advice ToHide => IsAtScope || LooksThroughScope ? Advice.LowerWeapon
        : IsReloading ? Advice.Wait
        : HoldsFire ? Advice.Stay      // first he lets go
        : MustReload || MayReload && !SeesEnemy ? Advice.Reload : Advice.Stay;

    Advice ToFace(Unseen side) => side == Unseen.Behind && !IsAtScope && !WorksBomb ? Advice.TurnRound : Advice.LookAside;
}
