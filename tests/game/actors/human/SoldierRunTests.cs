/*
 * Plays short matches in the level that Yard builds and checks how the player and a bot run
 * between cover points, stop to fire, make room for each other and fetch health on the way. The
 * constructor calls Enter, and xUnit makes a new instance for each case, so a test starts with the
 * player in cover at Home and the bot's controller switched off. A test then sets the scene, gives
 * a key or an order, lets the match run with Match.Play or Match.Until and reads the state that
 * results. Many expected numbers rest on the 7 m spacing of the points in Yard's plan and have to
 * change with it.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

public sealed class SoldierRunTests : Yard
{
    public SoldierRunTests() => Enter();

    /// <summary>
    /// Names of the points whose line is lit, sorted, so a list that is compared with it must be in
    /// alphabetical order too.
    /// </summary>
    static string[] Offered =>
        [.. Scene.All<MultyCoverPoint>().Where(point => point.indigatorLinRender!.Enabled).Select(point => point.Object.Name).Order()];

    /// <summary>
    /// The bot is ordered first and gets the point itself; the player has to stand 2 to 2.5 m from
    /// him, though both count as its occupants. A head start of 0 sends both off at once, one of 4
    /// lets the bot run alone for 4 s.
    /// </summary>
    [Theory, InlineData("Ahead", 0), InlineData("Ahead", 4), InlineData("Corner", 4)]
    public void TwoEnemiesWhoRunToOnePointStandWhereBothCanFight(string goal, float headStart)
    {
        Bot.MoveTo(Point(goal));
        Match.Play(headStart);
        Me.MoveTo(Point(goal));
        Match.Until(() => Point(goal).actorOccupied.Count == 2, 6);
        Assert.Equal(0, Vector3.Distance(Bot.position, Point(goal).position), .05f);
        Assert.InRange(Vector3.Distance(Me.position, Bot.position), 2, 2.5f);
        if (goal == "Corner") Assert.Equal(Bot.position.X, Me.position.X, .1f);       // behind him, where the wall covers both
    }

    [Fact]
    public void WhoIsSetAsideIsInCoverFiresAndRunsOn()
    {
        // The bot has the point first, so it is the player who must stand aside, and he still has
        // to count as in cover there.
        Place(Bot, "Ahead");
        Tap(Key.W);
        Match.Until(() => Me.waypointCurrent == Point("Ahead"));
        Assert.Equal(EMovingState.CoverMove, Me.eMovingState);
        int rounds = Gun.iRemainAmmun;
        Match.Hold(Key.MouseLeft, 1);
        Assert.True(Gun.iRemainAmmun < rounds);
        Match.Play(1);
        Tap(Key.S);
        Match.Until(() => Me.waypointCurrent == Point("Home"));
        Assert.Equal(0, Vector3.Distance(Me.position, Point("Home").position), .05f);
    }

    [Theory, InlineData(.76f, 0, .76f), InlineData(5, 0, 0), InlineData(float.NaN, 0, 0), InlineData(.76f, 5, 0)]
    public void AnotherClientCanNameABerthButNoOtherPlace(float named, float side, float aside)
    {
        // Ahead lies at x = 0 and faces +Z, so the offset shows directly in Bot.position.X. A
        // named .76 is taken over; 5, NaN or a second number of 5 leaves him at the point itself.
        Bot.ChangeMovingByNet(EMovingState.MoveWayPoint, new() { actorVar1 = Point("Ahead"), vecVar1 = new(named, side, 0) });
        Match.Until(() => Bot.waypointCurrent == Point("Ahead"));
        Assert.Equal(aside, Bot.position.X, .05f);
    }

    [Fact]
    public void WhoArrivesWhileEverybodyIsHeldStaysHeld()
    {
        // The order comes before the pause, so he is still on his way when everybody is held.
        // Arriving must not clear bLockInput; that is left to ResumeAllAI.
        Me.OnActorEvent(new() { eEventID = EActorEvent.MoveTo, actorVar1 = Point("Ahead") });
        Util.PauseAllAI();
        ArrivesAt("Ahead");
        Assert.True(Me.bLockInput);
        Util.ResumeAllAI();
        Assert.False(Me.bLockInput);
    }

    [Fact]
    public void HisBreathingLoopsWhileHeStandsAndDoesNotStayBehind()
    {
        Sound? breath = null;
        Match.Until(() => (breath = Bot.Object.Get<EventSound>()!.GetAudioSource("Idle")) != null, 2);       // none while another has just begun
        Bot.ChangeMoving(EMovingState.Idle);
        Match.Until(() => breath!.Playing, 8);
        Assert.True(breath!.Loop);
        Bot.MoveTo(Point("Ahead"));
        Match.Play(.5f);
        Assert.False(breath.Playing);
    }

    /// <summary>
    /// At a view of 90 he looks along +X, so W leads to Right at (7, 0, 0) and A to Ahead at (0, 0,
    /// 7). At 50, D points to 140 degrees, and of Home's links at 0, 90 and 270 Right is the
    /// nearest.
    /// </summary>
    [Theory]
    [InlineData(0, Key.W, "Ahead")]
    [InlineData(0, Key.A, "Left")]
    [InlineData(90, Key.W, "Right")]
    [InlineData(90, Key.A, "Ahead")]
    [InlineData(50, Key.D, "Right")]
    [InlineData(180, Key.S, "Ahead")]
    public void AKeyRunsOneLinkAsSeenFromTheViewAndHeDucksThere(float view, Key key, string goal)
    {
        TurnView(view);
        Tap(key);
        // 7 m in 1.9 s takes an average of about 3.7 m/s, so this checks his pace as well.
        ArrivesAt(goal, seconds: 1.9f);
        Match.Play(.5f);
        Assert.Equal((EMovingState.CoverMove, false), (Me.eMovingState, Me.targetWaypointPrefab!.Active));
        Assert.InRange(Height(Me), .9f, 1.14f);
        Assert.Equal(Point(goal).LinkWayPoints().Select(point => point.Object.Name).Order(), Offered);
    }

    [Fact]
    public void APressOnTheRunGoesOnToTheGoalsNeighbour()
    {
        Tap(Key.W);
        Match.Play(.5f);
        // The second key is read from the goal, Ahead; from Home, D would lead to Right.
        Tap(Key.D);
        ArrivesAt("Beyond");
    }

    [Theory, InlineData(Key.W), InlineData(Key.D)]
    public void AFootOnTheGroundStaysWhereItIs(Key key)
    {
        Tap(key);
        Match.Play(.4f);
        var (foot, slowest) = (Me.GetBoneTransform("Foot L")!, float.MaxValue);
        // The body runs on while a planted foot hardly moves. The foot swings in other frames, so
        // the slowest of the 35 counts, and it may slide at .6 m/s at most.
        for (int i = 0; i < 35; i++)
        {
            var before = foot.Position;
            Match.Frames();
            slowest = MathF.Min(slowest, Vector3.Distance(before, foot.Position) / LocalMatch.Step);
        }
        Assert.InRange(slowest, 0, .6f);
    }

    [Fact]
    public void WhoHasStoppedToFireSetsOffWithoutALeapOfHisFeet()
    {
        Tap(Key.W);
        Match.Play(.6f);
        Match.Hold(Key.MouseLeft, .5f);
        IsIn(EActionState.Idle);
        Match.Play(.5f);
        var foot = Me.GetBoneTransform("Foot L")!;
        float last = foot.Position.Y;
        Tap(Key.S);
        // last is renewed in each pass, so .08 m limits the change from one frame to the next and
        // not the whole stride.
        for (int i = 0; i < 10; i++, Match.Frames())
        {
            Assert.Equal(last, foot.Position.Y, .08f);
            last = foot.Position.Y;
        }
        // Without this the test would also pass for a man who never set off.
        Assert.True(Me.IsMoving());
    }

    [Fact]
    public void NeitherCameraNorFigureLeapsWhenTheBodyTurns()
    {
        TurnView(100);
        Match.Play(.3f);
        var (camera, figure) = (Me.currentCamera!.Object, Me.GetBoneTransform("Root")!);
        var (seenFrom, faced) = (camera.Position, figure.Forward);
        // The key goes down before the loop and up after its first frame, so the frames that are
        // compared include the one in which he reacts.
        Input.FeedKey(Key.W, true);
        for (int i = 0; i < 110; i++)
        {
            Match.Frames();
            Input.FeedKey(Key.W, false);
            Assert.True(Vector3.Distance(seenFrom, camera.Position) < .25f && Vectors.Angle(faced, figure.Forward) < 45, $"frame {i}");
            (seenFrom, faced) = (camera.Position, figure.Forward);
        }
    }

    /// <summary>
    /// Stopped between Home and Ahead, he is offered his goal, its neighbours and the point he came
    /// from, but not Left and Right, which are neighbours of Home only.
    /// </summary>
    [Theory]
    [InlineData(Key.W, "Ahead")]
    [InlineData(Key.S, "Home")]
    [InlineData(Key.A, "Corner")]
    [InlineData(Key.D, "Beyond")]
    public void FireStopsHimOnTheWayAndHeCanGoOnBackOrAside(Key key, string goal)
    {
        Tap(Key.W);
        Match.Until(() => Me.position.Z > 4);
        Match.Hold(Key.MouseLeft, .5f);
        Match.Play(.3f);
        Assert.InRange(Me.position.Z, 4, 4.3f);
        Assert.True(Me.bNotWayPoint && Gun.iRemainAmmun < Gun.iAmmunRound);
        Assert.Equal(["Ahead", "Beyond", "Corner", "Home"], Offered);
        Tap(key);
        ArrivesAt(goal);
    }

    /// <summary>
    /// From (0, 0, -4) the bot sees him; (0, 0, -40) is far past the end of the ground at z = -10.
    /// In the third case the bot comes into sight only after he has waited for over 2 s. Seen, he
    /// has to run on to Far without a key; unseen, he has to stay where he fired.
    /// </summary>
    [Theory, InlineData(true, false), InlineData(false, false), InlineData(false, true)]
    public void WhoStopsInTheOpenToFireRunsOnToHisCoverAfterwardsWhereAnEnemySeesHim(bool isSeen, bool isSeenLater)
    {
        Vector3 inSight = new(0, 0, -4);
        Place(Me, "Ahead");
        Bot.WarpPosition(isSeen ? inSight : new(0, 0, -40));
        Me.MoveTo(Point("Far"));
        Match.Until(() => Me.position.Z > 12);
        Match.Hold(Key.MouseLeft, .5f);
        Match.Play(.3f);
        Assert.True(Me.bNotWayPoint && !Me.IsMoving());
        Match.Play(2);
        if (isSeenLater) Bot.WarpPosition(inSight);
        Match.Play(4);
        Assert.Equal(isSeen || isSeenLater, !Me.bNotWayPoint && Me.waypointCurrent == Point("Far"));
    }

    [Fact]
    public void FireOnTheLastStepDoesNotCostHimHisCover()
    {
        Tap(Key.W);
        // Ahead is at z = 7, so less than .45 m is left when the trigger goes down, and he has to
        // finish the run while firing.
        Match.Until(() => Me.position.Z > 6.55f);
        Input.FeedKey(Key.MouseLeft, true);
        ArrivesAt("Ahead");
        Assert.Equal(EActionState.Fire, Me.eActionState);
        Input.FeedKey(Key.MouseLeft, false);
        Match.Play(.6f);
        Assert.InRange(Height(Me), .9f, 1.14f);
        Assert.Equal(["Beyond", "Corner", "Home"], Offered);
    }

    [Fact]
    public void TheTriggerOfAnEmptyGunStopsHimAndHeCanRunAgain()
    {
        // The gun is emptied and R pressed first, so the trigger has no round to fire. It still
        // has to end the run with the reload going on.
        Gun.iRemainAmmun = 0;
        Tap(Key.R);
        Tap(Key.W);
        Match.Play(.5f);
        Tap(Key.MouseLeft);
        Assert.Equal((EMovingState.CoverMove, EActionState.Reload), (Me.eMovingState, Me.eActionState));
        Tap(Key.W);
        ArrivesAt("Ahead");
    }

    [Fact]
    public void AtACornerTheWeaponIsOnTheSideOfTheEdgeWhicheverWayHeFaces()
    {
        Place(Me, "Corner");
        Assert.Equal((false, Rig.WeaponL), (Me.bInverseWP, Gun.Object.Parent!.Name));
        // Facing up the page he has the edge on his left. Q turns him round to -Z, which puts the
        // same edge on his right, so the weapon has to change from WeaponL to WeaponR.
        Tap(Key.Q);
        Match.Play(.6f);
        Assert.Equal((true, Rig.WeaponR), (Me.bInverseWP, Gun.Object.Parent!.Name));
        Assert.True(Vectors.Angle(Me.GetViewDirection(), -Vector3.UnitZ) < 1 && Vectors.Angle(Me.forward, -Vector3.UnitZ) < 1);
    }

    [Fact]
    public void HeVaultsOverAHurdleAndRunsOn()
    {
        Point("Home").JumpEnable = true;
        Tap(Key.W);
        Match.Until(() => Me.Animator!.State(0).Is("JumpRun"), .1f);
        ArrivesAt("Ahead");
    }

    /// Another client's player is told that he is in cover when he is, and his copy may be a few steps behind.
    [Fact]
    public void ACopyThatIsToldOfCoverEarlyStillArrives()
    {
        Tap(Key.W);
        Match.Until(() => Me.position.Z > 5.5f);
        // The player himself plays the copy: the message reaches him up to 1.5 m before Ahead.
        Me.ChangeMovingByNet(EMovingState.CoverMove, null);
        ArrivesAt("Ahead");
    }

    [Fact]
    public void HeLeavesHisCoverAndTakesTheNearestOneAgain()
    {
        Me.ToggleCover();
        Match.Play(.5f);
        Assert.Equal(EMovingState.Idle, Me.eMovingState);
        Me.ToggleCover();
        Match.Until(() => Me.eMovingState == EMovingState.CoverMove);
        ArrivesAt("Home");
    }

    [Fact]
    public void HisCopiesStandBehindTheSameEndOfTheCover()
    {
        // The cover spans x = -1 to 1 at z = 19, and Far faces down the page, so its right is -X.
        // He has to stand beyond x = -1.2, level with the cover's middle, and face its end along
        // +X.
        Bot.ChangeMovingByNet(EMovingState.MoveWayPoint, new() { actorVar1 = Point("Far"), vecVar1 = new Berth(CoverSide.RightEnd).Sent });
        Match.Until(() => !Bot.IsMoving());
        Assert.Equal(19, Bot.position.Z, .1f);
        Assert.True(Vector3.Dot(Bot.position - Point("Far").position, Point("Far").right) > 1.2f && Bot.forward.X > .9f);
    }

    [Fact]
    public void AKeyThatLeadsSomewhereIsLitAlsoBetweenTwoWays()
    {
        // At 140 degrees W points 50 past Right, and Home has no link straight behind it that
        // would be nearer.
        TurnView(140);
        Match.Play(.5f);
        Assert.True(GameUI.instance!.controller.btnMove[0].Enabled);
        Tap(Key.W);
        ArrivesAt("Right");
    }

    [Fact]
    public void AheadLeadsOnAlsoWhereOnlyAWayFarToTheSideIsLeft()
    {
        Place(Me, "Beyond");
        // Seen from Beyond at (7, 0, 7) this view points about 15 degrees left of +Z, so Ahead
        // lies some 75 degrees aside. It belongs to the Left slot, yet W has to take it, as
        // nothing lies nearer to the view.
        Me.RotateViewLookAt(new(-3.7f, 1, 47), true, false);
        Match.Play(.5f);
        Assert.Equal((int)EWayPointLinkDir.Left, Me.SlotTo(Point("Ahead")));
        Tap(Key.W);
        ArrivesAt("Ahead");
    }

    /// He sees that he has pressed the wrong one, or that somebody waits there.
    [Theory, InlineData(Key.W, Key.S), InlineData(Key.A, Key.D), InlineData(Key.D, Key.A)]
    public void TheOppositeKeyTakesHimBackFromARun(Key there, Key back)
    {
        Tap(there);
        // Half a second is too short for the 7 m, so the opposite key finds him between two
        // points.
        Match.Play(.5f);
        Assert.True(Me.IsMoving());
        Tap(back);
        ArrivesAt("Home");
    }

    /// No way leads there, and he comes back to his cover.
    [Fact]
    public void Who_presses_towards_a_health_box_beside_his_cover_gets_it()
    {
        Enter();
        Match.Play(1);
        Bot.WarpPosition(new(0, 0, 40));
        var place = Me.position;
        // The box will lie 3 m behind Home. With no link in that slot, S has no point to send him
        // to.
        Assert.Null(Me.WayPointInSlot((int)EWayPointLinkDir.BackWard));
        var box = (GameItemBox)GameFactory.Find<ovGameItemBoxInfo>(1)!.Create(90, 0, 0, 1, 1, place - Vector3.UnitZ * 3, Quaternion.Identity)!;
        Me.SetCurrentHealth(Me.Status!.MaxHealth * .8f);
        Match.Play(.5f);
        Tap(Key.S);
        // box is never assigned again, so this wait relies on its == operator counting a removed
        // item as null.
        Match.Until(() => box == null, 2);
        Match.Until(() => !Me.IsMoving() && Vector3.Distance(Me.position, place) < .1f, 3);
    }

    [Fact]
    public void Who_looks_at_a_health_box_and_runs_that_way_takes_it()
    {
        Enter();
        Match.Play(1);
        Bot.WarpPosition(new(0, 0, 40));
        // The box lies 2 m beside the straight way to Ahead, so he has to leave that way and still
        // end there.
        var place = Me.position + new Vector3(2, 0, 4);
        var box = (GameItemBox)GameFactory.Find<ovGameItemBoxInfo>(1)!.Create(90, 0, 0, 1, 1, place, Quaternion.Identity)!;
        Me.SetCurrentHealth(Me.Status!.MaxHealth * .8f);
        AimAt(place);
        Tap(Key.W);
        Match.Until(() => box == null, 3);
        ArrivesAt("Ahead");
    }

    /// He is scratched, runs on with another thing in mind, and an enemy sees the box.
    [Fact]
    public void AHealthBoxAtArmsLengthIsNotLeftBehind()
    {
        Match.Play(1);
        Bot.WarpPosition(new(4, 0, 12));
        // The view is not turned to the box this time; it lies 2.2 m beside his way, about 8 m
        // from the bot.
        var box = (GameItemBox)GameFactory.Find<ovGameItemBoxInfo>(1)!.Create(90, 0, 0, 1, 1, new(2.2f, 0, 4), Quaternion.Identity)!;
        Me.SetCurrentHealth(Me.Status!.MaxHealth * .9f);
        Match.Play(.1f);
        Tap(Key.W);
        Match.Until(() => box == null, 3);
        ArrivesAt("Ahead");
    }

    /// The other side of his cover is no better.
    [Fact]
    public void WithAnEnemyOnEitherSideAKeyLeadsOnAndNotRoundAndRound()
    {
        Place(Me, "Far");
        AimAt(new(0, 1, 5));
        // Far faces down the page, so the bot is now 8 m behind him, which is what lets him go
        // round. Later the bot changes to z = 10, on the other side.
        Bot.WarpPosition(new(0, 0, 28));
        Match.Until(() => Me.MayGoRound, 1);
        Tap(Key.W);
        Match.Until(() => Me.GoesRound, .5f);
        Match.Until(() => !Me.IsMoving(), 3);
        Bot.WarpPosition(new(0, 0, 10));
        Match.Until(() => Me.IsSeenWhole, 1);
        // Although he is seen again, the answer must stay no for almost 3 s; 3 s later it has to
        // be yes. This pause keeps him from circling.
        for (int i = 0; i < 15; i++, Match.Play(.2f)) Assert.False(Me.MayGoRound);
        Match.Play(3);
        Assert.True(Me.MayGoRound);
    }
}
