/*
 * Pins down the order of precedence by which a Plight, a bundle of flags about one moment, comes
 * to a single Advice. Six base plights stand for common moments, and the rows of Moments change
 * them through "with", often by one flag, so that neighbouring rows show which flag tips the
 * choice. The theory then reads the Advice of each row and compares it. No match, scene or clock
 * is needed, for the plight alone decides. A change of precedence shows up as the failing rows
 * whose flags compete.
 */
namespace Game.Tests;

/// Of all that is true of a moment one thing is told: the one that keeps the player alive soonest.
public sealed class AdviceTests
{
    /// <summary>
    /// The quietest base: no enemy seen, no fight, just a way towards the enemy, which gives Run.
    /// The way is what gives the advice here, since the same plight with Way set to None gives
    /// Advice.None.
    /// </summary>
    static readonly Plight atEase = new() { Way = Lead.Aims.Enemy };
    /// <summary>
    /// Built from atEase, so it must stay below it: static fields are set in the order of the text,
    /// and a base further down would be read before it has its value. By itself it gives Shoot.
    /// </summary>
    static readonly Plight inSight = atEase with { SeesEnemy = true, IsInFight = true };
    /// <summary>
    /// Starts afresh and not from inSight, so IsInFight stays false until a row sets it. The bomb
    /// outweighs some delays: with HasLostSight and MayReload it gives Run where atEase gives
    /// Reload, yet an empty weapon that may be reloaded still comes first.
    /// </summary>
    static readonly Plight bombCalls = new() { Way = Lead.Aims.Site, IsBombCalling = true };
    /// <summary>
    /// In a fight without seeing anyone, which gives TurnRound, even if he must reload. At the
    /// scope or at work on a bomb the same shot gives LookAside. Where an enemy is in sight as
    /// well, a shooter behind changes Shoot to TurnRound once IsUnderFire is set too.
    /// </summary>
    static readonly Plight shotFromBehind = atEase with { IsInFight = true, Shooter = Unseen.Behind };

    /// <summary>
    /// An enemy is in sight, but the plan to hide turns Shoot into Stay, even on target. Shoot
    /// comes back when the shot may fell the enemy (IsOnTarget with MayFell) or when a shot is
    /// ready at the scope. Reload needs SeesEnemy to be false, and a look through the scope without
    /// a ready shot gives LowerWeapon.
    /// </summary>
    static readonly Plight hides = inSight with { Plan = Lead.Plans.Hide, IsCovered = true, Way = Lead.Aims.Box };
    /// <summary>
    /// Unlike hides he is not covered yet and his way leads to cover, so Run wins over being on
    /// target, over a reload under way and over a shooter behind him. Looking through the scope
    /// still comes before the run and gives LowerWeapon.
    /// </summary>
    static readonly Plight flees = inSight with { Plan = Lead.Plans.Flee, Way = Lead.Aims.Cover };

    /// <summary>
    /// The expected advice stands first, then the plight. Rows are best read in groups that add a
    /// flag at a time. With an enemy in sight, MustReload alone still gives Shoot; IsCovered makes
    /// it Reload, HasLoadedSpare makes it ChangeWeapon, and HasLastRound makes it Reload, until
    /// IsOnTarget and MayFell together bring Shoot back. At ease, MayReload gives Reload, but a way
    /// to a box turns it into Run. A new rule needs a row on either side of its border, or a later
    /// shift of precedence passes unseen.
    /// </summary>
    public static TheoryData<Advice, Plight> Moments => new()
    {
        { Advice.Run, atEase },
        { Advice.None, atEase with { Way = Lead.Aims.None } },
        { Advice.Run, atEase with { Way = Lead.Aims.None, IsRunning = true, IsOnTheWay = true } },
        { Advice.Reload, atEase with { MayReload = true } },
        { Advice.Run, atEase with { MayReload = true, Way = Lead.Aims.Box } },
        { Advice.Shoot, inSight },
        { Advice.Shoot, inSight with { Neighbour = Unseen.Aside } },
        { Advice.Run, inSight with { IsOnTarget = true, IsInVain = true } },
        { Advice.Run, atEase with { HasLostSight = true, IsInVain = true } },
        { Advice.Reload, atEase with { HasLostSight = true, IsInVain = true, MayReload = true } },
        { Advice.Reload, inSight with { MustReload = true, IsCovered = true } },
        { Advice.ChangeWeapon, inSight with { MustReload = true, HasLoadedSpare = true } },
        { Advice.Shoot, inSight with { MustReload = true } },
        { Advice.Shoot, inSight with { MustReload = true, IsCovered = true, IsOnTarget = true } },
        { Advice.Reload, atEase with { MustReload = true, IsInFight = true, HasLostSight = true, IsUnderFire = true } },
        { Advice.TurnRound, shotFromBehind with { MustReload = true } },
        { Advice.Reload, inSight with { MustReload = true, HasLastRound = true } },
        { Advice.Reload, inSight with { MustReload = true, HasLastRound = true, IsOnTarget = true } },
        { Advice.Shoot, inSight with { MustReload = true, HasLastRound = true, IsOnTarget = true, MayFell = true } },
        { Advice.Stay, atEase with { Way = Lead.Aims.None, LetsThemCome = true } },
        { Advice.Stay, hides with { IsOnTarget = true } },
        { Advice.Reload, hides with { MayReload = true, SeesEnemy = false } },
        { Advice.Stay, hides with { MayReload = true } },
        { Advice.Wait, hides with { IsReloading = true } },
        { Advice.Stay, hides with { MustReload = true, HoldsFire = true } },
        { Advice.Shoot, hides with { HoldsFire = true, IsOnTarget = true, MayFell = true } },
        { Advice.Shoot, hides with { HasShotReady = true, IsAtScope = true, LooksThroughScope = true } },
        { Advice.LowerWeapon, hides with { LooksThroughScope = true } },
        { Advice.Run, flees with { IsOnTarget = true } },
        { Advice.Run, flees with { IsReloading = true, Shooter = Unseen.Behind } },
        { Advice.LowerWeapon, flees with { LooksThroughScope = true } },
        { Advice.Stay, atEase with { Way = Lead.Aims.None, LetsThemCome = true } },
        { Advice.Wait, inSight with { HasFiredLast = true, MayReload = true } },
        { Advice.Shoot, inSight with { Way = Lead.Aims.Box } },
        { Advice.Shoot, inSight with { IsOnTarget = true, Shooter = Unseen.Behind } },
        { Advice.TurnRound, inSight with { Shooter = Unseen.Behind, IsUnderFire = true } },
        { Advice.Shoot, inSight with { Shooter = Unseen.Behind } },
        { Advice.Reload, atEase with { MustReload = true, Neighbour = Unseen.Aside } },
        { Advice.LookAside, inSight with { LooksThroughScope = true, Neighbour = Unseen.Aside } },
        { Advice.ChangeWeapon, inSight with { IsTooClose = true, HasLoadedSpare = true } },
        { Advice.ChangeWeapon, atEase with { MayFillSpare = true } },
        { Advice.Run, atEase with { MayFillSpare = true, Way = Lead.Aims.Box } },
        { Advice.Reload, atEase with { MayFillSpare = true, MayReload = true } },
        { Advice.ChangeWeapon, inSight with { Shooter = Unseen.Aside, IsEmpty = true, HasLoadedSpare = true } },
        { Advice.LookAside, atEase with { Shooter = Unseen.Aside, MayReload = true } },
        { Advice.ChangeWeapon, inSight with { IsEmpty = true, IsOnTarget = true, MayReload = true, HasLoadedSpare = true, Way = Lead.Aims.Box } },
        { Advice.Reload, inSight with { IsEmpty = true, MayReload = true } },
        { Advice.Wait, inSight with { IsEmpty = true } },
        { Advice.Run, shotFromBehind with { IsRunning = true, IsOnTheWay = true, FinishesRun = true } },
        { Advice.Run, inSight with { IsRunning = true, IsOnTheWay = true, FinishesRun = true } },
        { Advice.Shoot, inSight with { IsRunning = true, IsOnTheWay = true } },
        { Advice.Wait, inSight with { IsEmpty = true, HasLoadedSpare = true, IsReloading = true } },
        { Advice.Wait, inSight with { IsEmpty = true, IsReloading = true, Shooter = Unseen.Behind } },
        { Advice.Wait, atEase with { IsEmpty = true, IsReloading = true, IsUnderFire = true, Shooter = Unseen.Aside, Neighbour = Unseen.Aside } },
        { Advice.Run, inSight with { IsEmpty = true, IsReloading = true, IsRunning = true, IsOnTheWay = true, Neighbour = Unseen.Aside } },
        { Advice.Watch, atEase with { HasLostSight = true } },
        { Advice.Wait, atEase with { HasLostSight = true, IsEmpty = true, IsReloading = true } },
        { Advice.Watch, atEase with { HasLostSight = true, IsUnderFire = true } },
        { Advice.LowerWeapon, atEase with { HasLostSight = true, IsUnderFire = true, LooksThroughScope = true } },
        { Advice.LowerWeapon, atEase with { HasLostSight = true, HoldsEmpty = true } },
        { Advice.Throw, inSight with { IsThrowing = true, Shooter = Unseen.Aside } },
        { Advice.Wait, atEase with { IsReloading = true } },
        { Advice.Run, atEase with { IsReloading = true, IsRunning = true } },
        { Advice.Run, atEase with { IsReloading = true, Way = Lead.Aims.Box } },
        { Advice.LowerWeapon, atEase with { LooksThroughScope = true } },
        { Advice.Reload, atEase with { HasLostSight = true, MayReload = true } },
        { Advice.Run, bombCalls with { HasLostSight = true, MayReload = true } },
        { Advice.Run, bombCalls with { IsReloading = true, IsEmpty = true, IsInFight = true } },
        { Advice.Wait, bombCalls with { IsReloading = true, IsUnderFire = true } },
        { Advice.Reload, bombCalls with { MayReload = true, IsEmpty = true } },
        { Advice.Shoot, bombCalls with { SeesEnemy = true } },
        { Advice.TurnRound, bombCalls with { Shooter = Unseen.Behind } },
        { Advice.TurnRound, shotFromBehind with { HasLostSight = true } },
        { Advice.Reload, atEase with { IsEmpty = true, MayReload = true, HasLoadedSpare = true } },
        { Advice.TurnRound, shotFromBehind },
        { Advice.LookAside, shotFromBehind with { IsAtScope = true } },
        { Advice.LookAside, shotFromBehind with { WorksBomb = true } },
        { Advice.LowerWeapon, atEase with { IsAtScope = true } },
        { Advice.Shoot, inSight with { IsRefused = true } },
        { Advice.Run, inSight with { IsRefused = true, IsEmpty = true, HasLoadedSpare = true, IsOnTarget = true } },
        { Advice.LowerWeapon, inSight with { IsRefused = true, IsAtScope = true } },
    };

    /// <summary>
    /// Each row of Moments runs as a case of its own, so one wrong row does not hide the others.
    /// xUnit finds the table by its name and needs it public and static.
    /// </summary>
    [Theory, MemberData(nameof(Moments))]
    public void One_thing_is_told(Advice advice, Plight plight) => Assert.Equal(advice, plight.Advice);
}
