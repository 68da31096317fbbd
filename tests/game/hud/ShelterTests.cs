/*
 * Puts the player behind a cover in a yard, moves an enemy round him, and checks what the display
 * makes of it: hidden or seen, which key to press, and where he ends up. The place "Far" has him
 * at z = 20 with the cover towards lower z, so an enemy at z = 5 is beyond it and one at z = 29 is
 * on the open side. Tests place and aim first, then let the match run, since the display follows
 * only with time. Where that would let things change, LookAnew asks a Shelter of its own instead.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// What the display says of my player's cover: which sides it shuts, and who sees him there all the same.
public sealed class ShelterTests : Yard
{
    static Shelter Shelter => GameUI.instance!.lead.Shelter;

    [Fact]
    public void CoverHidesHimOnItsOwnSideAndIsBrokenByWhoeverStandsOnAnother()
    {
        Enter();
        Place(Me, "Far");           // behind a cover 2 m broad
        AimAt(new(0, 1, 5));
        // A quarter of the sides at a time gives four directions, and only the one towards
        // negative z, where the cover stands, may be walled.
        for (int side = 0; side < Shelter.Sides; side += Shelter.Sides / 4)
            Assert.Equal(Shelter.Way(side).Z < -.9f, Shelter.WallAt(side) != null);
        // He is put beyond the cover, behind the player's back, beyond it again and out to the
        // side. The return in the middle shows that a warning also goes away.
        foreach (var (place, sees) in ((Vector3, bool)[])[(new(0, 0, 5), false), (new(1, 0, 28), true), (new(0, 0, 5), false), (new(-12, 0, 20), true)])
        {
            Bot.WarpPosition(place);
            Match.Play(.8f);
            Assert.Equal(sees, Shelter.SeenBy.Contains(Bot));
            // Seen, exactly one of the two warnings may be lit; unseen, both must be alike.
            Assert.Equal(sees, GameUI.instance!.objUncovered.Active != GameUI.instance.objBeside.Active);       // one warning is enough
            Assert.Equal(!sees, GameUI.instance.objCovered.Active);
        }
        Bot.WarpPosition(new(0, 0, 5));
        AimAt(new(0, 1, 40));       // with his back to it he seems to kneel in the open
        Match.Play(.8f);
        // The enemy is beyond the cover and cannot see him, but the sign of being covered also
        // needs him to face it.
        Assert.False(GameUI.instance!.objCovered.Active);
    }

    [Fact]
    public void WhoeverWaitsWithHisBackToHisCoverIsToldToTurnToItAndThenLooksOverIt()
    {
        Enter(mode: eGameMode.AI_Team_DeathMatch_Mode);
        Place(Me, "Far");
        Bot.WarpPosition(new(0, 0, 5));
        Me.fHealth_s = Me.Status!.MaxHealth * .2f;      // the badly hurt look out for nobody
        AimAt(new(0, 1, 40));
        Match.Until(() => GameUI.instance!.Next == Todo.FaceCover && GameUI.instance.controller.LeadKey == ControlType.TurnRound, 8);
        Tap(Key.Q);
        Match.Play(1.5f);
        Assert.True(Shelter.Shuts(Me.GetViewDirection()));
        Assert.NotEqual(Todo.FaceCover, GameUI.instance!.Next);
    }

    /// <summary>
    /// Looks once with a Shelter that knows nothing of earlier frames, and without running the
    /// match. A pose or state set by hand just before is thus judged as it is, before the game can
    /// change it back.
    /// </summary>
    Shelter LookAnew()
    {
        var look = new Shelter();
        look.Update(Me);
        return look;
    }

    [Fact]
    public void WhoLeansOutFromBehindItIsSeenThere()
    {
        Enter();
        Place(Me, "Far");
        Bot.WarpPosition(new(0, 0, 5));
        Match.Play(1);
        Assert.Empty(Shelter.SeenBy);
        // The cover is 2 m broad and so reaches 1 m to each side; a point 1.8 m out lies clear of
        // it.
        Me.aimTargetTr[^1]!.Position = Me.position + new Vector3(1.8f, .9f, 0);
        Assert.Equal([Bot], LookAnew().SeenBy);
    }

    [Fact]
    public void WhoIsFarOffBreaksItOnlyWhileHeFiresThisWay()
    {
        Enter();
        Place(Me, "Far");
        Bot.WarpPosition(Me.position + new Vector3(1, 0, 45));
        // He already looks towards the player, so it is the firing alone that makes the difference
        // below.
        Bot.Object.Forward = -Vector3.UnitZ;
        Match.Play(1);
        Assert.Empty(Shelter.SeenBy);
        Bot.eActionState = EActionState.Fire;
        Assert.Equal([Bot], LookAnew().SeenBy);
    }

    [Fact]
    public void WhoeverSeesHimDuckAndLooksHisWayIsToldOfBeforeTheFirstShot()
    {
        Enter();
        Place(Me, "Far");
        AimAt(new(0, 1, 5));
        Bot.WarpPosition(Me.position + new Vector3(1, 0, 4.5f));        // behind him, and so close that he does not go round his cover
        // He is near and has a free view, but looks away, so he is no threat yet. Only his
        // direction changes for the second half.
        Bot.Object.Forward = Vector3.UnitZ;
        Match.Play(1);
        Assert.Null(Shelter.ThreatTo(Me));
        Bot.Object.Forward = -Vector3.UnitZ;
        Match.Play(1);
        Assert.Equal(Bot, Shelter.ThreatTo(Me));
        Assert.Equal(Advice.TurnRound, GameUI.instance!.Advice);
    }

    [Fact]
    public void WhoeverComesUpOnTheOpenSideOfHisCoverFindsHimOnTheOtherOnceHeHasPressedTheKeyThatShines()
    {
        Enter();
        Place(Me, "Far");
        AimAt(new(0, 1, 5));
        Bot.WarpPosition(new(0, 0, 5));
        Match.Play(1);
        Assert.False(Me.MayGoRound);
        Bot.WarpPosition(new(0, 0, 29));
        // Both must hold at once: he is seen whole, and the key for forward is the one that
        // shines.
        Match.Until(() => Me.IsSeenWhole && GameUI.instance!.controller.LeadKey == (int)EWayPointLinkDir.Forward, 1);
        Assert.Equal(Advice.Run, GameUI.instance!.Advice);
        Tap(Key.W);
        Match.Until(() => Me.GoesRound, .2f);
        Match.Until(() => !Me.IsMoving(), 2);
        Match.Play(.5f);
        // He began at z = 20, so anything below 19 means that he has gone to the other side of the
        // cover.
        Assert.True(Me.position.Z < 19);
        Assert.Empty(Shelter.SeenBy);
    }

    [Fact]
    public void WhoeverIsHitFromBehindWhileHeAimsIsToldToTurnRoundAndIsOutOfThatSightOnceHeHas()
    {
        Enter(mode: eGameMode.AI_Team_DeathMatch_Mode);
        Place(Me, "Far");
        AimAt(new(0, 1, 5));
        Bot.WarpPosition(new(0, 0, 5));
        // He has to be firing before the enemy appears behind him, so that the hit and the advice
        // come while he aims.
        Input.FeedKey(Key.MouseLeft, true);
        IsIn(EActionState.Fire);
        Bot.WarpPosition(new(0, 0, 29));
        Bot.DeliverHit(Me, new() { attackerTop = Bot, fDamageAmount = 300 });
        Match.Until(() => GameUI.instance!.controller.LeadKey == ControlType.TurnRound, .5f);
        Input.FeedKey(Key.MouseLeft, false);
        Tap(Key.Q);
        Match.Play(2.5f);
        Assert.False(Bot.WouldSee(Me.HidingPlace));
    }

    [Fact]
    public void WhoeverTurnsRoundBecauseAnEnemyIsThereAnswersHimFromBehindHisCover()
    {
        Enter();
        Place(Me, "Far");
        AimAt(new(0, 1, 5));
        Bot.WarpPosition(new(0, 0, 29));
        // The rounds are noted before the turn, so a single one less shows that he has answered.
        // The key is held from the start and must take effect by itself once he is round.
        int full = Gun.iRemainAmmun;
        Tap(Key.Q);
        Input.FeedKey(Key.MouseLeft, true);
        Match.Until(() => Gun.iRemainAmmun < full, 3);
        Assert.True(Me.position.Z < 19);
        Assert.True(Me.GetViewDirection().Z > .8f);
    }

    [Fact]
    public void WhoeverFiresOnTheOpenSideOfHisCoverReadsSoAndStaysThere()
    {
        Enter(mode: eGameMode.AI_Team_DeathMatch_Mode);
        Place(Me, "Far");
        // A second, low cover before the enemy; its centre at half its height of 1.43 puts it on
        // the ground. It keeps him from seeing the hiding place, so that he gives the player no
        // cause to change sides.
        new SceneObject { Position = new(0, .715f, 27), Layer = GameRayCheckLayer.LevelObjectLayer }.Add<BoxCollider>().Size = new(3, 1.43f, .4f);
        Bot.WarpPosition(new(0, 0, 29));
        AimAt(new(0, 1.5f, 29));
        Match.Play(1);
        Assert.False(Bot.WouldSee(Me.HidingPlace));
        Input.FeedKey(Key.MouseLeft, true);
        IsIn(EActionState.Fire);
        Match.Play(1);
        // Nobody can see his hiding place, yet while he fires over the open side he must not be
        // called covered.
        Assert.False(GameUI.instance!.objCovered.Active);
        Input.FeedKey(Key.MouseLeft, false);
        Match.Play(3);
        Assert.Equal(20, Me.position.Z, .1f);
    }

    [Fact]
    public void WhoeverReloadsOnTheOpenSideOfHisCoverStaysThere()
    {
        Enter(mode: eGameMode.AI_Team_DeathMatch_Mode);
        Place(Me, "Far");
        AimAt(new(0, 1, 5));
        Bot.WarpPosition(new(0, 0, 29));
        var place = Me.position;
        Input.FeedKey(Key.MouseLeft, true);
        IsIn(EActionState.Fire);
        // Emptying the magazine with the key still held makes him reload out of the firing pose,
        // where a return to cover could move him.
        Me.currentWeapon!.iRemainAmmun = 0;
        IsIn(EActionState.Reload);
        Match.Play(1);
        Assert.Equal((EActionState.Reload, place), (Me.eActionState, Me.position));
        Input.FeedKey(Key.MouseLeft, false);
        IsIn(EActionState.Idle, 5);
        Match.Play(2);
        // Compared without any tolerance: neither the reload nor the two idle seconds after it may
        // move him at all.
        Assert.Equal(place, Me.position);
    }

    [Fact]
    public void CoverThatBreaksHidesNobodyUntilItStandsAgain()
    {
        Enter();
        Place(Me, "Far");
        AimAt(new(0, 1, 5));
        // Far beyond the cover, so that only the cover's own state changes what is shown.
        Bot.WarpPosition(new(0, 0, -40));
        var cover = Scene.All<BoxCollider>().Single(box => box.Object.Name == "Cover").Object;
        foreach (bool stands in (bool[])[true, false, true])
        {
            cover.Active = stands;
            Match.Play(1.2f);
            Assert.Equal(stands, GameUI.instance!.objCovered.Active);
        }
    }

    [Fact]
    public void TheUpperEdgeOfHisCoverShinesWhenHeArrivesAndIsDarkWhileSomebodySeesHim()
    {
        Enter();
        Place(Me, "Far");
        Bot.WarpPosition(new(0, 0, -40));
        Match.Play(1);
        var edge = Scene.All<EdgeLight>().Single();
        var cover = Scene.All<BoxCollider>().Single(box => box.Object.Name == "Cover");
        // The line may be a little shorter than the 2 m of the cover but not longer, and below
        // each of its points has to lie the cover's top.
        Assert.InRange(edge.Length, 1.6f, 2);
        for (int i = 0; i < edge.Count; i++) Assert.Equal(cover.Bounds.Max.Y, edge.Line[i].Y, .02f);
        float shining = edge.Strength;
        Match.Play(2);
        // Two seconds later it has sunk to a third or less but is not out; only being seen, from
        // the side here, puts it at 0.
        Assert.InRange(edge.Strength, .05f, shining / 3);
        Bot.WarpPosition(new(-12, 0, 20));
        Match.Play(1);
        Assert.Equal(0, edge.Strength);
    }
}
