/*
 * Plays local matches, sets up one situation in each and checks which key, mark and line the HUD
 * then shows. A test commonly waits for the player's first run to end, pauses the bots, places
 * enemies, boxes or walls by hand, and polls the HUD through match.Until or samples it in a loop.
 * Quiet, ShowInTheOpen, LookThroughScope and PutWallBefore build these situations, and
 * RunWhereItShines obeys the HUD for one run. The HUD is reached through a static instance, so a
 * match must be running before it is read. LeadToBombTests does the same for demolition rounds, on
 * waypoints that it lays out itself.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// Whoever does nothing but press the key that shines gets where he should, and one shines whenever he needs it.
public sealed class LeadTests
{
    /// <summary>
    /// Indexed by the slot that the lead names, so the order is part of the contract: CheckMark
    /// expects slot 1 (A) left of the player's head and slot 2 (D) right of it. The HUD's LeadKey
    /// and the place of a button in btnMove serve as an index here too. Another order would make
    /// the tests press a key that was not the one shown.
    /// </summary>
    static readonly Key[] keys = [Key.W, Key.A, Key.D, Key.S];

    /// <summary>
    /// Replaces the whole stored record for team deathmatch with one whose first number is
    /// MatchesToPractise, so that the HUD no longer treats the player as a newcomer. The record is
    /// static, not part of the match; callers write it after they have built their match and before
    /// they check the HUD.
    /// </summary>
    static void KnowTheGame() =>
        PopPvPUserInfo.PvP_MyInfo.data[Util.GetGameTypeIndex(eGameMode.Normal_Team_DeathMatch_Mode)] = [PvPUserInfo.MatchesToPractise, 0, 0, 0, 0, 0, 0];

    /// <summary>
    /// Looked up again at each use. A field would keep the object of its first reading even after
    /// another test has started a match.
    /// </summary>
    static GameUI Hud => GameUI.instance!;

    /// <summary>
    /// Does one run as an obedient player would: waits for a key, turns round if told to, presses
    /// the key that is named and waits until he stands again. It needs a HUD that will sooner or
    /// later advise a run, so callers stop calling it once the enemy can be shot.
    /// </summary>
    static void RunWhereItShines(LocalMatch match)
    {
        // Both conditions are needed, because a key may still be dark just after a run and he may
        // still be moving when it lights up.
        match.Until(() => Hud.controller.LeadKey != null && !match.Me.IsMoving(), 6);
        // An enemy behind him comes before any run. Q answers that advice, and only then can the
        // next wait for Run succeed.
        if (Hud.Advice == Advice.TurnRound) match.Hold(Key.Q);
        match.Until(() => Hud.Advice == Advice.Run, 6);
        // The signs get a moment to settle, since the next check wants the lit key and the sign
        // for the nearest enemy at the same instant.
        match.Play(.3f);
        Assert.Equal((true, true), (Hud.controller.objLead.Active, Hud.objNearest.Active));
        // The mark on the way is not shown in every state, so its place is checked only when it is
        // there.
        if (Hud.objWayMark.Active) CheckMark(match);
        // The slot is read at the last moment, after all waiting, because the lead may have chosen
        // another way in the meantime.
        match.Hold(keys[Hud.lead.Slot!.Value]);
        match.Until(() => !match.Me.IsMoving(), 8);
        match.Play(.5f);
    }

    /// A match on the freighter in which he has come to his first cover and the others stand still.
    static LocalMatch Quiet(int bots, params string[] weapons)
    {
        // Weapons is set only when some are given. Passing the empty array on would replace the
        // plan's own default with an empty list.
        var match = new LocalMatch("3vs3_freighter", plan: weapons.Length == 0 ? new() { Bots = bots } : new() { Bots = bots, Weapons = weapons });
        // The bots are stopped only after the player's first run has ended, so a caller gets him
        // standing at a waypoint. The caller owns the match and disposes of it.
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        return match;
    }

    /// <summary>
    /// Follows the HUD from one end of a level towards an enemy at the other. It fails if twelve
    /// runs do not bring the enemy into the open, if a run ends within 7 m of him, or if no run was
    /// needed at all, for then nothing would have been tested.
    /// </summary>
    [Theory]
    [InlineData(LocalMatch.Warehouse), InlineData(LocalMatch.Desert), InlineData("ffa_shanghai"), InlineData("ffa_Foundry")]
    [InlineData("ffa_RepairYard"), InlineData("3vs3_freighter"), InlineData("3vs3_whitenight")]
    public void The_shining_way_leads_to_where_an_enemy_is_to_be_shot(string level)
    {
        using var match = new LocalMatch(level, 1, new() { Bots = 1 });
        // Waits for all soldiers, not only for the player, because the bot too is about to be
        // moved to another waypoint.
        match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived));
        match.PauseBots();
        var (me, enemy) = (match.Me, match.Bots[0]);
        // The cover farthest from the player gives the longest way and so the most runs to judge.
        enemy.WarpToWaypoint(Scene.All<MultyCoverPoint>().MaxBy(point => Vector3.Distance(point.position, me.position))!);
        int runs = 0;
        // Either condition ends the search: the HUD already counts the enemy as in plain view, or
        // the line between the two places is free and he only has to rise. The limit inside the
        // loop keeps a lead that goes in circles from running on for ever.
        for (; Hud.InPlainView == null && !IsOpenBetween(); runs++)
        {
            Assert.True(runs < 12, $"After {runs} runs he is still {Vector3.Distance(me.position, enemy.position):0} m away.");
            RunWhereItShines(match);
            // Checked after each run, not just at the end, so a way that passes through a place
            // close to the enemy fails as well.
            Assert.True(Vector3.Distance(me.position, enemy.position) > 7);
        }
        Assert.True(runs > 0);

        bool IsOpenBetween()
        {
            const float Standing = 1.5f;
            Vector3 place = me.waypointCurrent!.position, way = enemy.position - place;        // beside a tall cover he stands aside of it
            // The ray starts 1.5 m above the waypoint and runs parallel to the line between the
            // two feet, so it ends 1.5 m above the enemy's feet. Its length is limited to that
            // line, and what stands behind him does not count as an obstacle.
            return !Physics.Ray(place + Vector3.UnitY * Standing, way, out _, way.Length(), GameRayCheckLayer.GroundLayerMask);
        }
    }

    /// He can still turn back.
    [Fact]
    public void A_known_enemy_at_the_end_of_a_run_is_marked_there_until_he_is_seen()
    {
        // The enemy is known from the map but hidden by a wall. While the player runs towards him
        // the peril sign must show, and once the wall is gone it must vanish, because the enemy
        // can now be seen himself.
        using var match = Quiet(bots: 1);
        KnowTheGame();
        var (me, enemy) = (match.Me, match.Bots[0]);
        // The farthest linked point, so that he is still on the run when the signs are read.
        var goal = me.waypointCurrent!.LinkWayPoints().MaxBy(point => Vector3.Distance(point.position, me.position))!;
        enemy.WarpToWaypoint(goal);
        // A level unit vector from the enemy towards the player. It serves both to put the wall
        // one metre in front of the enemy and to turn its broad side to the player.
        var way = Vector3.Normalize((me.position - enemy.position) with { Y = 0 });
        SceneObject wall = new() { Position = enemy.position + way + Vector3.UnitY, Rotation = Rotations.Look(way), Layer = Layers.Number("LevelObject") };
        wall.Add<BoxCollider>().Size = new(4, 4, .2f);
        // Makes the enemy known without his being seen. The wall has to stand before this, or he
        // would be in plain view.
        Hud.Foes.ShowOnMap(enemy);
        me.MoveTo(goal);
        match.Play(.3f);
        Assert.True(me.IsMoving() && Hud.objPeril.Active);
        wall.DestroyNow();
        match.Frames(2);
        Assert.False(Hud.objPeril.Active);
    }

    /// <summary>
    /// For a player who knows the game the way on the ground is a reminder: one ribbon shortly
    /// after his arrival, none four seconds later.
    /// </summary>
    [Fact]
    public void Who_knows_the_game_sees_one_way_on_the_ground_and_only_until_he_has_read_it()
    {
        using var match = new LocalMatch(LocalMatch.Warehouse, 1, new() { Bots = 1 });
        KnowTheGame();
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        match.Play(.3f);
        Assert.Equal(1, Ways());
        match.Play(4);
        Assert.Equal(0, Ways());

        // A ribbon that is switched off or has faded to zero still exists in the scene. Only those
        // with arrows that are enabled and still have some emphasis count as a way that he sees.
        static int Ways() => Scene.All<Ribbon>().Count(line => line.ArrowSpacing > 0 && line.Enabled && line.Emphasis > 0);
    }

    /// <summary>
    /// Runs once for a player at 30 and once at 45 percent of his health. Whole, he is led to the
    /// enemy; hurt, to the box, which then glows; whole again, back to the enemy.
    /// </summary>
    [Theory, InlineData(.3f), InlineData(.45f)]
    public void The_hurt_are_led_through_a_box_that_heals(float share)
    {
        using var match = new LocalMatch("3vs3_whitenight", 1, new() { Bots = 1 });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        // Two links away from where he stands and then halfway to a further neighbour. The place
        // depends on the order of the links in this level, so the test is bound to this level.
        var from = match.Me.waypointCurrent!.LinkWayPoints()[0].LinkWayPoints()[0];
        var place = (from.position + from.LinkWayPoints()[0].position) / 2;
        var box = (GameItemBox)GameFactory.Find<ovGameItemBoxInfo>(1)!.Create(90, 0, 0, 1, 1, place, Quaternion.Identity)!;
        match.Play(2);
        // The starting state is checked first. Without it a box that glowed from the beginning
        // would pass the later check.
        Assert.Equal((Lead.Aims.Enemy, false), (Hud.lead.Aim, box.Object.Find("Glow")!.Active));
        match.Me.fHealth_s = match.Me.Status!.MaxHealth * share;
        match.Until(() => Hud.lead.Aim == Lead.Aims.Box, 4);
        Assert.True(box.Object.Find("Glow")!.Active);
        // Ends as soon as he is within a metre of the box, and fails when six runs were not
        // enough. The count is tested at the start of a round, before a key is pressed.
        for (int runs = 0; Vector3.Distance(match.Me.position, place) > 1; runs++)
        {
            Assert.True(runs < 6);
            match.Until(() => Hud.lead.Slot != null, 3);
            match.Hold(keys[Hud.lead.Slot!.Value]);
            // Also returns while he is still running, once he touches the place. A run that goes
            // through the box and on to a cover therefore counts as having reached it.
            match.Until(() => !match.Me.IsMoving() || Vector3.Distance(match.Me.position, place) <= 1, 8);
        }
        // Sets his health to the full instead of relying on how much the box has given him, so
        // that the last step starts from a known state.
        match.Me.fHealth_s = match.Me.Status!.MaxHealth;
        match.Until(() => !match.Me.IsMoving() && Hud.Leads(Lead.Aims.Enemy) && Hud.objWayMark.Active, 8);
        Assert.DoesNotContain(match.Problems, problem => problem.Contains("Exception"));
    }

    /// <summary>
    /// Here he is not hurt. What draws the lead to the box is that it lies in his view, so the
    /// place has to be one that he sees when he faces it.
    /// </summary>
    [Fact]
    public void Whoever_looks_at_a_box_is_shown_the_keys_that_lead_to_it()
    {
        const int ForTheFight = 2;
        using var match = new LocalMatch("3vs3_whitenight", 1, new() { Bots = 1 });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        match.Play(.5f);
        // Aims half a metre above the place, so that the ray does not end in the floor on which
        // the box will lie.
        var up = Vector3.UnitY * .5f;
        // Candidates are the middles of all links. They are tried one at a time, and First stops
        // at the first that fits, which leaves him facing it. The order of the conditions matters:
        // IsSeenWhenFaced turns him and lets half a second pass, so the checks without such
        // effects come first. If no place fits, First throws.
        var place = Scene.All<MultyCoverPoint>().SelectMany(point => point.LinkWayPoints().Select(next => (point.position + next.position) / 2))
            .First(middle => Vector3.Distance(middle, Eye()) is > 8 and < 25 && IsSeen(middle + up) && IsSeenWhenFaced(middle + up));
        GameFactory.Find<ovGameItemBoxInfo>(ForTheFight)!.Create(90, 0, 0, 1, 1, place, Quaternion.Identity);
        match.Until(() => Hud.Leads(Lead.Aims.Box), 4);
        for (int runs = 0; Vector3.Distance(match.Me.position, place) > 1; runs++)
        {
            Assert.True(runs < 8);
            match.Until(() => Hud.lead.Slot != null, 3);
            match.Hold(keys[Hud.lead.Slot!.Value]);
            match.Until(() => !match.Me.IsMoving() || Vector3.Distance(match.Me.position, place) <= 1, 8);
        }

        static Vector3 Eye() => Camera.Main!.Object.Position;
        // The ray is no longer than the distance to the spot, so a wall behind the spot does not
        // hide it.
        static bool IsSeen(Vector3 spot) => !Physics.Ray(Eye(), spot - Eye(), out _, Vector3.Distance(spot, Eye()), GameRayCheckLayer.GroundLayerMask);

        // The camera goes round him.
        bool IsSeenWhenFaced(Vector3 spot)
        {
            // Turning the view moves the camera too, so Eye gives another position afterwards. The
            // sight that he had before the turn proves nothing about the sight after it.
            match.Me.RotateViewLookAt(spot, true, false);
            match.Play(.5f);
            return IsSeen(spot);
        }
    }

    /// <summary>
    /// Goes through the reasons to give up the box one by one: an enemy who sees it, then a hit.
    /// Between them and after them, with the enemy out of the way, the HUD must lead to the box
    /// again.
    /// </summary>
    [Fact]
    public void The_almost_dead_fetch_a_green_box_only_in_a_quiet_moment_and_where_no_enemy_sees_it()
    {
        using var match = new LocalMatch("3vs3_whitenight", 1, new() { Bots = 1 });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        // A spot 30 m under the enemy's place. Putting him there takes him out of every line of
        // sight without killing him, so he can be brought back.
        var (me, enemy, below) = (match.Me, match.Bots[0], match.Bots[0].position - Vector3.UnitY * 30);
        var from = me.waypointCurrent!.LinkWayPoints()[0];
        var place = (from.position + from.LinkWayPoints()[0].position) / 2;
        GameFactory.Find<ovGameItemBoxInfo>(1)!.Create(90, 0, 0, 1, 1, place, Quaternion.Identity);
        (enemy.bGodMode, enemy.Object.Position) = (false, below);
        // Nine percent, far below the shares used for the merely hurt. The box must still be
        // chosen at first, since nobody watches it.
        me.fHealth_s = me.Status!.MaxHealth * .09f;
        match.Until(() => Hud.lead.Aim == Lead.Aims.Box, 4);
        // The first waypoint between 10 and 25 m from the box and more than 10 m from the player
        // from which the box can be seen. The distance to the player keeps the enemy from being a
        // danger at arm's length, which would be another case.
        enemy.Object.Position = Scene.All<WayPoint>().First(point => Vector3.Distance(point.position, place) is > 10 and < 25
            && Vector3.Distance(point.position, me.position) > 10 && SeesBoxFrom(point.position)).position;
        match.Until(() => Hud.lead.Aim != Lead.Aims.Box, 1);
        enemy.Object.Position = below;
        match.Until(() => Hud.lead.Aim == Lead.Aims.Box, 4);
        // The enemy is still below the ground when this hit is dealt, so it is the hit alone that
        // must drive the lead away from the box.
        me.OnAttacked(enemy, new() { attackerTop = enemy, fDamageAmount = 10, eHitBoxAttacked = EHitBox.Body }, false);
        match.Until(() => Hud.lead.Aim != Lead.Aims.Box, 1);
        match.Until(() => Hud.Next is Todo.FetchAid or Todo.RunTowardsAid, 2.5f);       // he does not lie there for longer than it takes to get away unseen

        bool SeesBoxFrom(Vector3 point)
        {
            // From 1.5 m above the waypoint to half a metre above the box. The second variable
            // uses the first, so their order is fixed.
            Vector3 eye = point + Vector3.UnitY * 1.5f, way = place + Vector3.UnitY * .5f - eye;
            return !Physics.Ray(eye, way, out _, way.Length(), GameRayCheckLayer.GroundLayerMask);
        }
    }

    /// He is in the open there anyway.
    [Fact]
    public void The_badly_hurt_take_a_green_box_that_they_run_past_also_in_an_enemys_sight()
    {
        // For each neighbour of his cover a box is laid beside the run to it, then an enemy is
        // moved about until he sees that box. The run must still name the box as its own.
        // Neighbours whose box no post sees are passed over, and the last check makes sure that at
        // least one was tried.
        using var match = Quiet(bots: 1);
        var (me, enemy) = (match.Me, match.Bots[0]);
        int taken = 0;
        // A copy of the links, taken before he moves. Distinct keeps a point that appears twice
        // among them from being tried twice.
        foreach (var link in me.waypointCurrent!.LinkWayPoints().Distinct().ToList())
        {
            var from = me.waypointCurrent;
            // The middle of the run, moved 0.8 m to the side by the cross product with the
            // vertical. For a run of 10 m along Z the offset is 0.8 m towards negative X, so the
            // box lies at (-0.8, 0, 5) seen from him.
            Vector3 way = link.position - me.position, middle = me.position + way / 2 + Vector3.Normalize(Vector3.Cross(way, Vector3.UnitY)) * .8f;
            var box = (GameItemBox)GameFactory.Find<ovGameItemBoxInfo>(1)!.Create(90, 0, 0, 1, 1, middle, Quaternion.Identity)!;
            match.Play(2);
            // Set again for each link and only after the two seconds, so that neither healing nor
            // damage from the link before changes the case.
            me.fHealth_s = me.Status!.MaxHealth * .2f;
            bool isSeen = false;
            foreach (var post in Scene.All<MultyCoverPoint>().Where(post => Vector3.Distance(post.position, middle) is > 9 and < 25).ToList())
            {
                // Leaves the enemy at the post from which he was found to see the box. Testing
                // this after a further warp would lose that post.
                if (isSeen) break;
                enemy.WarpToWaypoint(post);
                match.Frames();
                isSeen = me.IsSeenAt(middle);
            }
            if (isSeen)
            {
                me.MoveTo(link);
                // BoxAhead is read directly after the order to move, before any frame has passed,
                // so the choice belongs to the start of the run.
                Assert.Equal(box, me.BoxAhead);
                taken++;
                // Breaks off the run and puts him back, so that the next neighbour is judged from
                // the same cover.
                me.WarpToWaypoint(from);
            }
            box.Destroy();
        }
        Assert.True(taken > 0);
    }

    /// <summary>
    /// When the HUD says that the next run fetches the box, that run must really pass within the
    /// reach of its collider. It is tried from the three covers nearest to a place where the level
    /// itself drops boxes, and at least two of the three must be named.
    /// </summary>
    [Theory]
    [InlineData(LocalMatch.Warehouse), InlineData("3vs3_freighter"), InlineData("3vs3_whitenight"), InlineData(LocalMatch.Desert)]
    [InlineData("ffa_Foundry"), InlineData("ffa_RepairYard"), InlineData("ffa_shanghai")]
    public void The_run_that_is_named_for_a_green_box_touches_it_and_it_heals(string level)
    {
        using var match = new LocalMatch(level, 1, new() { Bots = 1 });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        var drops = Scene.All<GameTrigger>().Single(one => one.Object.Name == GameTrigger.ItemBoxMark);
        // The first spawner below the drop trigger gives a place where a box can lie in a real
        // match.
        var place = Scene.All<ActorSpawner>().First(one => one.Object.Parent == drops.Object).position;
        // The enemy stays under the cover farthest from the box, so that he neither guards it nor
        // can be shot.
        match.Bots[0].Object.Position = Scene.All<MultyCoverPoint>().MaxBy(point => Vector3.Distance(point.position, place))!.position - Vector3.UnitY * 30;
        match.Play(5);                  // it tells the goal first
        int runs = 0;
        foreach (var from in Scene.All<MultyCoverPoint>().OrderBy(point => Vector3.Distance(point.position, place)).Take(3))
        {
            foreach (var other in Scene.All<GameItemBox>()) other.Destroy();        // the match may have laid one out
            var box = (GameItemBox)GameFactory.Find<ovGameItemBoxInfo>(1)!.Create(90, 0, 0, 1, 1, place, Quaternion.Identity)!;
            // A precondition: this kind of box must heal with certainty, or the HUD's choice and
            // the rest of the test would hang on chance.
            Assert.Equal(100, box.reactChance.HealingChance);
            match.Me.WarpToWaypoint(from);
            match.Me.fHealth_s = match.Me.Status!.MaxHealth * .45f;
            match.Play(3.5f);       // so much at once counts as a hit in his cover
            // Noted before the key is pressed, because the run itself changes what the lead says.
            // The checks below apply only if it was true.
            bool isNamed = Hud.lead.BoxOnWay == box;
            // Returns at once when the box was not named. Otherwise it gives the HUD up to a
            // second to go from its last line to the one about fetching.
            match.Until(() => !isNamed || Hud.Advice != Advice.Run || Hud.Next == Todo.FetchAid, 1);        // it finishes its sentence
            float nearest = float.PositiveInfinity;
            match.Hold(keys[Hud.lead.Slot!.Value]);
            // The condition also does the measuring: each time it is asked it keeps the least
            // distance so far. His distance at the end of the run would miss a box that he ran
            // through on the way.
            match.Until(() =>
            {
                nearest = MathF.Min(nearest, Vector3.Distance(match.Me.position, place));
                return !match.Me.IsMoving();
            }, 8);
            // A run that was not named may pass the box at any distance. A named one must come
            // closer than the radius of the box's sphere collider.
            Assert.True(!isNamed || nearest < box.Object.Get<SphereCollider>()!.Radius, $"From {from.position} he passes the box {nearest:0.0} m away.");
            if (isNamed) runs++;
            box.Destroy();
        }
        Assert.True(runs > 1);
        GameFactory.Find<ovGameItemBoxInfo>(1)!.Create(90, 0, 0, 1, 1, place, Quaternion.Identity);
        // Of the covers more than 16 m from the box the nearest one, which makes it a box that
        // lies far off but is still worth the way.
        match.Me.WarpToWaypoint(Scene.All<MultyCoverPoint>().Where(point => Vector3.Distance(point.position, place) > 16)
            .MinBy(point => Vector3.Distance(point.position, place))!);
        match.Bots[0].Object.Position = match.Bots[0].position with { Y = -30 };        // he may have come back
        match.Me.fHealth_s = match.Me.Status!.MaxHealth * .25f;
        match.Until(() => Hud.Leads(Lead.Aims.Box), 5);      // also from afar, and back the way that he has just come
    }

    /// It lies aside of the way that the key means. It was what he came for, and he has wanted to leave his cover.
    [Theory, InlineData(LocalMatch.Warehouse), InlineData(LocalMatch.Desert), InlineData("3vs3_freighter"), InlineData("ffa_shanghai")]
    public void With_the_green_box_he_stops_at_the_nearest_cover(string level)
    {
        // Aside is how far the box lies from the straight run, Short the length up to which a run
        // may end anywhere, and AsNear how much farther than the nearest cover he may stop, all in
        // metres. Ahead is an angle in degrees: only covers within it on either side of the key's
        // direction are compared.
        const float Aside = 4, Short = 12, AsNear = 2, Ahead = 80;
        using var match = new LocalMatch(level, 1, new() { Bots = 1 });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        var (me, below, tried) = (match.Me, match.Bots[0].position - Vector3.UnitY * 30, 0);
        // Faults are collected and reported together, so that one bad pair of covers does not hide
        // the others in the level.
        List<string> wrong = [];
        List<Vector3> way = [];
        var points = Scene.All<MultyCoverPoint>().Where(point => point.IsOpenTo(me.pvp_CheckTeamID_UseWaypoint)).ToList();
        foreach (var from in points)
        {
            // Links that are closed to his team count as length 0, so the farthest open one wins.
            // A long run leaves room for a box in the middle and for covers nearer than the goal.
            var to = from.LinkWayPoints().MaxBy(link => link.IsOpenTo(me.pvp_CheckTeamID_UseWaypoint) ? Vector3.Distance(link.position, from.position) : 0)!;
            match.Bots[0].Object.Position = below;
            me.fHealth_s = me.Status!.MaxHealth * .5f;
            me.WarpToWaypoint(from);
            me.RotateViewLookAt(to.position, true, false);
            match.Play(.3f);
            // The box lies halfway along the run and 4 m to the side of it, so that the straight
            // way does not touch it and he has to turn aside.
            Vector3 start = me.position, run = to.position - start, place = me.position + run / 2 + Vector3.Normalize(Vector3.Cross(run, Vector3.UnitY)) * Aside;
            // Skips a pair when no key leads there or when the box would lie where he cannot walk.
            // The second shows in the path found: its last point is more than half a metre from
            // the place.
            if (me.SlotTo(to) is not { } slot || !me.naviAgent!.FindPath(place, way) || Vector3.Distance(way[^1], place) > .5f) continue;
            var box = (GameItemBox)GameFactory.Find<ovGameItemBoxInfo>(1)!.Create(90, 0, 0, 1, 1, place, Quaternion.Identity)!;
            match.Play(.1f);
            // The direction that the key stands for, in relation to his level view. It is taken
            // before the key is pressed, because the run may turn him.
            var ahead = WayPoint.Axis((EWayPointLinkDir)slot, me.GetViewDirection() with { Y = 0 });
            match.Hold(keys[slot]);
            // Whether this run goes for the box is decided at the key press. Runs that do not go
            // for it are followed all the same but never count as wrong.
            bool isFetched = me.BoxAhead == box;
            float length = 0, passed = float.PositiveInfinity;
            // Adds up the way frame by frame, as the straight distance from start to end would
            // make a detour look short. The last position is renewed after the body, so each step
            // is measured from the frame before.
            for (var last = me.position; me.IsMoving(); last = me.position)
            {
                match.Frames();
                length += Vector3.Distance(last, me.position);
                passed = MathF.Min(passed, Vector3.Distance(me.position, place));
            }
            if (isFetched) tried++;
            // The shortest walk from the box to any open cover that lies roughly in the key's
            // direction, apart from the one he left. It measures to the place that he would take
            // there, not to the waypoint itself.
            float nearest = points.Where(point => point != from && Vectors.Angle(point.position - start, ahead) < Ahead)
                .Min(point => Agent.WayBetween(place, me.PlaceToTakeAt(point)));
            float stop = Agent.WayBetween(place, me.position);
            // Three ways to be wrong: he is back at his start, he never touched the box, or after
            // a run of more than 12 m he stopped over 2 m farther from it than need be. With the
            // nearest cover at 5 m, a stop at 8 m is wrong after a run of 15 m but not after one
            // of 11 m.
            if (isFetched && (me.waypointCurrent == from || passed > box.Object.Get<SphereCollider>()!.Radius || length > Short && stop > nearest + AsNear))
                wrong.Add($"{LevelPlan.NameOf(from)} to {LevelPlan.NameOf(to)}: {length:0} m, {passed:0.0} m past it, stops {stop:0} m from it, not {nearest:0}");
            box.Destroy();
        }
        Assert.True(wrong.Count == 0, $"{wrong.Count} of {tried}:\n{string.Join('\n', wrong)}");
        // Without enough runs that went for a box an empty list of faults would mean nothing.
        Assert.True(tried > 3, $"{tried}");
    }

    // Past the middle he runs to the far sides of the covers.
    [Theory, InlineData(LocalMatch.Warehouse), InlineData("3vs3_freighter"), InlineData("3vs3_whitenight")]
    public void The_key_on_a_box_runs_through_it_at_both_ends_of_the_map(string level)
    {
        // Goes through the open covers of the level and asks the lead itself which key would run
        // through a box near them. Only where it names one is the run made and measured.
        using var match = new LocalMatch(level, 1, new() { Bots = 1 });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        match.Bots[0].Object.Position -= Vector3.UnitY * 30;
        var me = match.Me;
        me.fHealth_s = me.Status!.MaxHealth * .5f;
        int runs = 0;
        List<string> misses = [];
        List<Vector3> way = [];
        foreach (var from in Scene.All<MultyCoverPoint>().Where(point => point.IsOpenTo(me.TeamID)))
        {
            // The first open neighbour more than 6 m away. Nearer ones would leave no real stretch
            // between the cover and the box.
            var to = from.LinkWayPoints().FirstOrDefault(link => link.IsOpenTo(me.TeamID) && Vector3.Distance(link.position, from.position) > 6);
            if (to == null) continue;
            me.WarpToWaypoint(from);
            match.Play(.3f);
            // Six tenths of the straight line: on a link of 10 m the box lies 6 m from the start,
            // so past the middle.
            var place = Vector3.Lerp(from.position, to.position, .6f);
            if (!me.naviAgent!.FindPath(place, way) || Vector3.Distance(way[^1], place) > 1) continue;       // within a wall
            var box = (GameItemBox)GameFactory.Find<ovGameItemBoxInfo>(1)!.Create(90, 0, 0, 1, 1, place, Quaternion.Identity)!;
            match.Play(.1f);
            // The pattern matches only when the lead answers at all, and takes the key out of the
            // answer. No answer means no promise, and the box is removed without a run.
            if (Hud.lead.BoxWithinOneRun(me, heals: true) is (_, int key))
            {
                runs++;
                float nearest = float.PositiveInfinity;
                match.Hold(keys[key]);
                // A distance is never below zero, so the first half never ends the wait. It is
                // there to record the least distance each time the condition is asked; the wait
                // ends when he stands.
                match.Until(() => (nearest = MathF.Min(nearest, Vector3.Distance(me.position, place))) < 0 || !me.IsMoving(), 8);
                if (nearest > box.Object.Get<SphereCollider>()!.Radius) misses.Add(FormattableString.Invariant($"{from.Object.Name} {from.position:0} {nearest:0.0} m"));
            }
            if (box != null) box.Destroy();
        }
        Assert.True(runs > 5);
        Assert.Empty(misses);
    }

    // Nobody passes a box by a few steps, or is told that it takes more runs than before.
    [Theory]
    [InlineData(LocalMatch.Warehouse), InlineData("3vs3_freighter"), InlineData("3vs3_whitenight"), InlineData(LocalMatch.Desert)]
    [InlineData("ffa_Foundry"), InlineData("ffa_RepairYard"), InlineData("ffa_shanghai")]
    public void Each_run_brings_the_hurt_nearer_to_a_green_box_and_one_close_by_takes_a_single_run(string level)
    {
        // Aid is the number that a spawn mark carries for the places used here. Farthest limits
        // the covers to those within 22 m of a place, and CloseBy is the distance in metres from
        // which one run must do.
        const int Aid = 5;
        const float CloseBy = 6, Hurt = .45f, Farthest = 22;
        using var match = new LocalMatch(level, 1, new() { Bots = 1 });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        match.Bots[0].Object.Position -= Vector3.UnitY * 30;
        var me = match.Me;
        var places = Scene.All<SpawnMark>().Where(mark => mark.box == Aid).Select(mark => mark.Object.Position).ToList();
        // The level's own drops are switched off, since a second box would change where the lead
        // goes and how many runs it counts.
        foreach (var drops in Scene.All<GameTrigger>().Where(one => one.Object.Name.StartsWith(GameTrigger.ItemBoxMark))) drops.Object.Active = false;
        List<string> faults = [];
        int fetched = 0;
        foreach (var place in places)
            foreach (var from in Scene.All<MultyCoverPoint>().Where(point => point.IsOpenTo(me.TeamID) && Vector3.Distance(point.position, place) < Farthest)
                .OrderBy(point => Vector3.Distance(point.position, place)).Where((_, i) => i % 3 == 0))
            {
                // Clears up at the start of a round instead of at its end, because the round can
                // be left early with its box still lying there.
                foreach (var other in Scene.All<GameItemBox>()) other.Destroy();
                var box = (GameItemBox)GameFactory.Find<ovGameItemBoxInfo>(1)!.Create(90, 0, 0, 1, 1, place, Quaternion.Identity)!;
                me.WarpToWaypoint(from);
                me.fHealth_s = me.Status!.MaxHealth * Hurt;
                // Long enough for the HUD to finish what it had to say about the warp and the loss
                // of health and to settle on a goal.
                match.Play(6);
                int before = Hud.lead.RunsToBox;
                string start = FormattableString.Invariant($"{from.Object.Name} {from.position:0} to {place:0}");
                if (Hud.lead.Aim != Lead.Aims.Box) continue;        // not worth the way
                // His real position is measured, not that of the waypoint, as he may stand at the
                // side of a cover.
                if (Vector3.Distance(me.position, place) < CloseBy && before > 1) faults.Add($"{start}: {before} runs for {Vector3.Distance(me.position, place):0.0} m");
                // One round is one run. It goes on while he has not touched the box and no fault
                // was found.
                for (bool touches = false; !touches;)
                {
                    if (Hud.lead.Slot is not int slot) break;
                    // Kept before the key press, since the line changes as soon as he runs.
                    bool isPromised = Hud.Next == Todo.FetchAid;
                    match.Hold(keys[slot]);
                    before = Hud.lead.RunsToBox;
                    // The touch is remembered with |=, so it still counts if he is out of reach
                    // again in the next frame. The wait ends at the touch, when he may still be
                    // running.
                    match.Until(() => (touches |= Vector3.Distance(me.position, place) < box.Object.Get<SphereCollider>()!.Radius) || !me.IsMoving(), 10);
                    // After a run that has missed, the lead gets a second to count the runs anew
                    // before it is compared.
                    if (touches) fetched++;
                    else match.Play(1);
                    if (isPromised && !touches) faults.Add($"{start}: told to get it, and it takes more runs");
                    // Without a touch the lead must still aim at the box and must need fewer runs
                    // than before. From 3 runs to 2 is right; from 2 to 2, or to another goal, is
                    // a fault and ends this start.
                    if (touches || Hud.lead.Aim == Lead.Aims.Box && Hud.lead.RunsToBox < before) continue;
                    faults.Add($"{start}: {before} runs, then {Hud.lead.Aim} {Hud.lead.RunsToBox}");
                    break;
                }
                // He may have been left running by a touch. He has to stand before the next round
                // moves him.
                if (me.IsMoving()) match.Until(() => !me.IsMoving(), 10);
            }
        Assert.True(faults.Count == 0, $"{fetched} fetched; {string.Join("\n", faults)}");
        Assert.True(fetched > 5);
    }

    /// <summary>
    /// With an enemy 6 m before him the box gets a sign of its own that bears a key. The sign must
    /// be absent while he is whole, appear when he is hurt, go when the enemy stands at the box and
    /// come back when he leaves.
    /// </summary>
    [Fact]
    public void In_the_midst_of_a_fight_a_green_box_bears_the_key_whose_run_takes_it()
    {
        using var match = new LocalMatch("3vs3_whitenight", 1, new() { Bots = 1 });
        KnowTheGame();      // a newcomer is only told to shoot
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        match.Play(1);
        var (me, enemy) = (match.Me, match.Bots[0]);
        enemy.bGodMode = false;
        // The with-expression binds more tightly than the product, so the height is dropped first
        // and only the level direction is multiplied.
        enemy.WarpPosition(me.position + me.GetViewDirection() with { Y = 0 } * 6);
        match.Until(() => Hud.InPlainView == enemy, 3);
        var link = me.waypointCurrent!.LinkWayPoints().MaxBy(next => Vector3.Distance(next.position, me.position))!;
        var box = (GameItemBox)GameFactory.Find<ovGameItemBoxInfo>(1)!.Create(90, 0, 0, 1, 1, (me.position + link.position) / 2, Quaternion.Identity)!;
        match.Play(1);
        Assert.False(Hud.objAid.Active);        // he is whole
        me.fHealth_s = me.Status!.MaxHealth * .45f;
        match.Until(() => Hud.objAid.Active, 1);
        var before = enemy.position;
        enemy.WarpPosition(box.position + Vector3.UnitX * 2);       // whoever comes for it falls there
        match.Until(() => !Hud.objAid.Active, 1);
        enemy.WarpPosition(before);
        match.Until(() => Hud.objAid.Active, 1);
        // The enemy goes back to the box and the key is pressed without a frame in between. The
        // HUD could not look again, so the run has to keep to what the sign said.
        enemy.WarpPosition(box.position + Vector3.UnitX * 2);       // since the last look: it holds what it has promised
        // The key is read from the label of the sign and not from the lead, so the test presses
        // what a player would read. Enum.Parse throws if the text is not the name of a key.
        match.Hold(Enum.Parse<Key>(Hud.objAid.Find("Key/Label")!.Get<Label>()!.Text));
        match.Until(() => Vector3.Distance(me.position, box.position) < box.Object.Get<SphereCollider>()!.Radius, 3);
    }

    // A box close by is found without counting the ways to it.
    [Fact]
    public void Goals_to_which_nobody_has_counted_the_ways_are_forgotten()
    {
        // The first goal is begun and cleared without a count in between. It lay at the very point
        // that is asked about later, so if anything of it were left, the answer would be the box
        // and not the enemy.
        using var match = new LocalMatch("3vs3_freighter", plan: new() { Bots = 1 });
        var places = Scene.All<MultyCoverPoint>();
        var ways = new WayLengths();
        ways.Begin(places[0], "box", 1);
        ways.Clear();
        ways.Begin(places[^1], "enemy");
        ways.Count(-1);
        Assert.Equal("enemy", ways.GoalFrom(places[0]));
    }

    /// <summary>
    /// Covers the two moments at which a player could be left without a key: the start of play and
    /// the time just after a kill. In between, while an enemy can be shot, no key may shine.
    /// </summary>
    [Fact]
    public void From_the_first_second_and_once_the_enemy_in_sight_is_dead_a_key_shines()
    {
        using var match = new LocalMatch("3vs3_freighter", plan: new() { Bots = 3 });
        match.Until(() => match.Registry.IsMultiGamePlayStart);
        match.PauseBots();
        Assert.InRange(match.Until(() => Hud.Next == Todo.GetReady), 0, .5f);
        // With three bots some are on his own side, so the enemies are picked by team and not by
        // their index.
        var enemies = match.Bots.Where(match.Me.teamInfo!.enemies.Contains).ToArray();
        match.Until(() => match.Me.bFirstMoveArrived);
        ShowInTheOpen(match, enemies[0]);
        match.Until(() => !Hud.objWayMark.Active, 1);
        Assert.Equal((Advice.Shoot, false), (Hud.Advice, Hud.controller.objLead.Active));
        match.Kill(enemies[0], match.Me);
        // A little time is allowed between the kill and the key, but no more than 0.7 s.
        Assert.InRange(match.Until(() => Hud.controller.objLead.Active), 0, .7f);      // first he sees him fall
    }

    /// <summary>
    /// The advice to run is there from the start, but the mark on the way stays hidden during the
    /// four seconds of the loop. It must then appear within the next five.
    /// </summary>
    [Fact]
    public void Who_knows_the_game_is_shown_the_way_only_when_he_does_not_find_the_fight()
    {
        using var match = new LocalMatch("3vs3_freighter", plan: new() { Bots = 1 });
        KnowTheGame();
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        Assert.Equal((Advice.Run, false), (Hud.Advice, Hud.objWayMark.Active));
        for (int i = 0; i < 8; i++, match.Play(.5f)) Assert.False(Hud.objWayMark.Active);
        match.Until(() => Hud.objWayMark.Active, 5);
    }

    /// <summary>
    /// While he runs, the point that was next becomes the one he runs to, and no key is lit. A new
    /// one is due only after he has arrived.
    /// </summary>
    [Fact]
    public void On_the_run_no_key_is_told()
    {
        using var match = new LocalMatch("3vs3_freighter", plan: new() { Bots = 1 });
        match.Until(() => match.Me.bFirstMoveArrived && Hud.lead.Slot != null);
        match.PauseBots();
        match.Play(2);      // the start has been called
        // Kept before the key press, because afterwards this point is found in RunsTo and no
        // longer in Next.
        var told = Hud.lead.Next;
        match.Hold(keys[Hud.lead.Slot!.Value]);
        match.Play(.3f);
        Assert.Equal((told, Todo.RunsToCover, null), (Hud.lead.RunsTo, Hud.Next, Hud.controller.LeadKey));
        match.Until(() => Hud.controller.LeadKey != null && Hud.Next == Todo.RunOn, 8);
    }

    /// <summary>
    /// Tries one waypoint after the other, farther from the player than the given distance, until
    /// the HUD counts the enemy as in plain view, and on request also until it says to shoot. If
    /// none fits it returns with him at the last one, so callers go on to check the HUD themselves.
    /// </summary>
    static void ShowInTheOpen(LocalMatch match, CharacterHuman enemy, float away = 0, bool isToBeShot = false)
    {
        // An enemy who cannot be hurt does not count as in plain view, so the search would
        // otherwise find no place.
        enemy.bGodMode = false;     // his first run has not ended
        foreach (var place in Scene.All<WayPoint>().Where(place => Vector3.Distance(place.position, match.Me.position) > away))
        {
            enemy.WarpToWaypoint(place);
            match.Play(.3f);
            if (Hud.InPlainView == enemy && (Hud.Advice == Advice.Shoot || !isToBeShot)) break;
        }
    }

    /// <summary>
    /// For about a second after he is gone the place is marked and no way is shown. After that the
    /// mark must go and the lead must take over, within four seconds.
    /// </summary>
    [Fact]
    public void Where_an_enemy_has_ducked_the_place_is_marked_and_then_a_key_leads_to_him()
    {
        using var match = Quiet(1);
        ShowInTheOpen(match, match.Bots[0]);
        match.Bots[0].Object.Position -= Vector3.UnitY * 5;      // below the deck
        match.Until(() => !match.Me.IsSeenWhole, .4f);      // he saw the way out while he knelt in the open
        for (int i = 0; i < 9; i++, match.Play(.1f))
            Assert.Equal((true, false), (Hud.objFoe.Active, Hud.objWayMark.Active));
        match.Until(() => !Hud.objFoe.Active && Hud.Leads(Lead.Aims.Enemy), 4);
    }

    /// <summary>
    /// An enemy who flickers in and out of sight must not make the arrow flicker too. Gone is 0.04
    /// s, the time that he spends in each state.
    /// </summary>
    [Fact]
    public void The_arrow_over_a_half_hidden_enemy_stays_while_he_comes_and_goes_but_not_on_a_wall()
    {
        const float Below = 5, Gone = .04f;
        using var match = Quiet(1);
        ShowInTheOpen(match, match.Bots[0], away: 12, isToBeShot: true);
        match.Until(() => Hud.Advice == Advice.Shoot && Hud.objFoe.Active, 1);
        for (int i = 0; i < 8; i++)
        {
            // Even rounds lower him by 5 m, and odd ones raise him by the same, as the negative
            // amount is subtracted. After eight rounds he stands where he began.
            match.Bots[0].Object.Position -= Vector3.UnitY * (i % 2 == 0 ? Below : -Below);
            // Looks at each frame of the short interval, because a single frame without the arrow
            // would already be seen as a blink.
            for (float left = Gone; left > 0; left -= LocalMatch.Step, match.Frames())
                Assert.True(Hud.Advice == Advice.Shoot && Hud.foeArrow.ActiveInTree, $"{i}: {Hud.Advice}");
        }
        match.Bots[0].Object.Position -= Vector3.UnitY * Below;
        match.Play(.3f);
        // The foe sign itself may stay on, as a mark of where he was. Only its arrow and the
        // advice to shoot must be gone after 0.3 s.
        Assert.False(Hud.Advice == Advice.Shoot || Hud.objFoe.Active && Hud.foeArrow.Active);
    }

    /// <summary>
    /// Two limits in one story: a hit sends him to other cover at once, but that advice ends when
    /// he is not hit again. Nor may he be kept watching for long by an enemy who only looks out now
    /// and then.
    /// </summary>
    [Fact]
    public void Who_is_hit_while_he_ducks_is_told_the_way_to_other_cover_and_nobody_waits_there_for_long()
    {
        using var match = Quiet(1);
        var enemy = match.Bots[0];
        ShowInTheOpen(match, enemy, away: 13);
        var place = enemy.position;
        enemy.Object.Position -= Vector3.UnitY * 5;      // below the deck
        match.Until(() => Hud.Advice == Advice.Watch, 1);
        Hud.ReadAnew();
        match.Me.OnAttacked(enemy, new() { attackerTop = enemy, fDamageAmount = 10, eHitBoxAttacked = EHitBox.Body }, false);
        match.Until(() => Hud.Advice == Advice.Run && Hud.Leads(Lead.Aims.Cover) && Hud.Next == Todo.RunToSafety, 1);
        enemy.OnAttacked(match.Me, new() { attackerTop = match.Me, fDamageAmount = 10, eHitBoxAttacked = EHitBox.Body }, false);
        match.Until(() => Hud.Next != Todo.RunToSafety, 1.5f);      // he hits, and nobody hits him
        // Each look shows the enemy for 0.2 s and hides him for 1.4 s. Before the fifth look is
        // over the advice must have become to run.
        for (int looks = 0; Hud.Advice != Advice.Run; looks++)       // he looks out again and again
        {
            Assert.True(looks < 5);
            enemy.Object.Position = place;
            match.Play(.2f);
            enemy.Object.Position -= Vector3.UnitY * 5;
            match.Play(1.4f);
        }
        Assert.True(Hud.objWayMark.Active);
    }

    /// The enemies, who wait below the deck.
    static CharacterHuman[] LookThroughScope(LocalMatch match)
    {
        // As long as the start sign is up the mouse button is not yet pressed; the scope is wanted
        // only once the play is on.
        match.Until(() => !Hud.objFunctional.Find("Start")!.Active);
        // The bots are lowered from where each stands, so later moves that place them by the
        // difference to their head still work. They can be hurt, or the HUD would not count them
        // as targets.
        foreach (var bot in match.Bots) (bot.bGodMode, bot.Object.Position) = (false, bot.position - Vector3.UnitY * 30);
        // The button stays down when this method returns, for that keeps him at the scope. Callers
        // let it go themselves.
        Input.FeedKey(Key.MouseLeft, true);
        match.Until(() => Hud.objZoomPanel.Active, 2);
        match.Play(.5f);
        // Only the enemies among the bots, so an index into the result never hits a mate.
        return [.. match.Bots.Where(match.Me.teamInfo!.enemies.Contains)];
    }

    /// <summary>
    /// The same scene with the first enemy at 0.8 and at 1.25 of the radius of the lens. Inside he
    /// is to be shot, though another has just hit from the side; outside, the HUD points aside.
    /// </summary>
    [Theory, InlineData(.8f, true), InlineData(1.25f, false)]
    public void Whoever_shows_an_arm_in_the_scope_is_to_be_shot_before_one_beside_the_picture(float fromTheMiddle, bool isInScope)
    {
        const float Depth = 20, Lens = 330 / 360f;      // of half the picture's height
        using var match = Quiet(3, "AS01101", "AR00501");
        var enemies = LookThroughScope(match);
        var view = Camera.Main!;
        // Half the height of the picture at 20 m, times the share that the lens takes, times the
        // wanted part of it. With a field of view of 60 degrees that is 20 * 0.577 * 0.917 = 10.6
        // m to the rim, so 8.5 m for 0.8 and 13.2 m for 1.25.
        float aside = Depth * MathF.Tan(float.DegreesToRadians(view.FieldOfView / 2)) * Lens * fromTheMiddle;
        var chest = view.Object.Position + view.Object.Forward * Depth + view.Object.Right * aside;
        // Moves him by the difference between the wanted spot and his head, so it is the head that
        // comes to lie there, whatever his posture.
        enemies[0].Object.Position += chest - enemies[0].HeadPosition;
        // The second enemy stands 20 m to the left, well out of the picture, and his hit makes him
        // known. He is the temptation that the one in the lens has to outweigh.
        enemies[1].Object.Position = match.Me.position - Flat(view.Object.Right) * 20;
        match.Me.OnAttacked(enemies[1], new() { attackerTop = enemies[1], fDamageAmount = 10, eHitBoxAttacked = EHitBox.Body }, false);
        match.Frames(5);
        Assert.Equal((isInScope ? Advice.Shoot : Advice.LookAside, !isInScope), (Hud.Advice, Hud.objBeside.Active));
        Input.FeedKey(Key.MouseLeft, false);
    }

    static SceneObject PutWallBefore(CharacterHuman enemy, float away = 1, float wide = 1.2f)
    {
        // The level direction from the camera to the enemy's head. The wall is set back along it,
        // so it stands between the two, upright and square to the line of sight.
        var way = Flat(enemy.HeadPosition - Camera.Main!.Object.Position);
        var wall = new SceneObject { Position = enemy.HeadPosition - way * away, Rotation = Rotations.Look(way), Layer = GameRayCheckLayer.LevelObjectLayer };
        // Narrow and 6 m high: he can come out at its sides but not be seen over it. The wall is
        // handed back so that a caller can take it away again.
        wall.Add<BoxCollider>().Size = new(wide, 6, .1f);
        return wall;
    }

    [Fact]
    public void Who_has_gone_behind_cover_is_awaited_at_its_edge()
    {
        using var match = Quiet(1);
        var enemy = match.Bots[0];
        ShowInTheOpen(match, enemy, away: 13);
        PutWallBefore(enemy);
        match.Until(() => Hud.Advice == Advice.Watch && Hud.RingedAt != null, 1);
        // The ring must lie where he will appear and not on the wall: the line from the camera to
        // it has to be free, and it has to be half a metre to 2 m from his hidden head. The wall
        // reaches 0.6 m to either side of him.
        Vector3 place = Hud.RingedAt!.Value, way = place - Camera.Main!.Object.Position;
        Assert.False(Physics.Ray(Camera.Main.Object.Position, way, out _, way.Length(), GameRayCheckLayer.GroundLayerMask));
        Assert.InRange(Vector3.Distance(place, enemy.HeadPosition), .5f, 2);
    }

    [Fact]
    public void No_ring_stays_where_an_enemy_has_left()
    {
        using var match = Quiet(1);
        var enemy = match.Bots[0];
        ShowInTheOpen(match, enemy, away: 13);
        PutWallBefore(enemy);
        match.Until(() => Hud.RingedAt != null, 1);
        // Away from the wall and below the ground at once, so neither edge of the wall is a place
        // to expect him any more.
        enemy.Object.Position += Flat(Camera.Main!.Object.Right) * 4 - Vector3.UnitY * 5;
        match.Until(() => Hud.RingedAt == null && !Hud.objFoe.Active, .2f);
    }

    /// <summary>
    /// At 5 percent of his health he must be kept down for the two and a half seconds of the loop
    /// and then be told to shoot again. The mark on the way has to stay off all that time.
    /// </summary>
    [Fact]
    public void The_almost_dead_hide_after_a_hit_and_fight_on_once_it_is_quiet()
    {
        using var match = Quiet(1);
        var me = match.Me;
        match.Play(6);      // the match has told its goal
        ShowInTheOpen(match, match.Bots[0], away: 13);
        Input.FeedKey(Key.MouseLeft, true);
        match.Play(.3f);
        me.fHealth_s = me.Status!.MaxHealth * .05f;
        // The button is still down for two frames after the loss, so the drop in health falls into
        // the time in which he fires.
        match.Frames(2);
        Input.FeedKey(Key.MouseLeft, false);
        for (int i = 0; i < 5; i++, match.Play(.5f))
            Assert.True(Hud.Advice is Advice.Stay or Advice.Reload or Advice.Wait && !Hud.objWayMark.Active, $"{i}: {Hud.Advice}");
        Assert.Equal(Todo.LieHurt, Hud.Next);
        match.Until(() => Hud.Advice == Advice.Shoot, 4);
    }

    /// Else he would run past one cover after the other.
    [Fact]
    public void Whoever_comes_to_where_he_was_to_see_an_enemy_looks_out_before_he_is_sent_on()
    {
        // The enemy is sunk by 3 m, so the lead has a goal that he cannot see from where he
        // arrives.
        const float Ducks = 3, Looks = 2;       // metres, seconds
        using var match = Quiet(1);
        var (me, enemy, stays) = (match.Me, match.Bots[0], 0);
        enemy.Object.Position -= Vector3.UnitY * Ducks;
        for (int run = 0; run < 8; run++)
        {
            match.Until(() => Hud.Leads(Lead.Aims.Enemy) && !me.IsMoving(), 12);
            // Goes straight to the point that the lead names, without a key, as only the choice
            // after the arrival is of interest.
            me.MoveTo(Hud.lead.Next!);
            match.Until(() => !me.IsMoving());
            match.Play(Looks);
            if (!Hud.Leads(Lead.Aims.Enemy)) stays++;
        }
        // Counts the arrivals after which he was not sent on within two seconds. Of eight at least
        // one must let him look round, but not all, or he would never get anywhere.
        Assert.InRange(stays, 1, 7);
    }

    /// Nobody believes for longer that he has to stay down.
    [Theory, InlineData(.25f), InlineData(.05f)]
    public void The_badly_hurt_are_led_on_after_a_few_quiet_seconds(float health)
    {
        using var match = Quiet(1);
        // From 18 m above, the enemy looks down on the ways, so no way is hidden from him. The
        // lead must go on in spite of that, after 2.5 but before 4.5 seconds.
        match.Bots[0].Object.Position = match.Me.position + Vector3.UnitY * 18;      // he overlooks every way
        match.Me.fHealth_s = match.Me.Status!.MaxHealth * health;
        match.Play(2.5f);
        Assert.False(Hud.lead.Leads(Lead.Aims.Enemy));
        match.Until(() => Hud.lead.Leads(Lead.Aims.Enemy), 2);
    }

    [Fact]
    public void Who_loses_a_quarter_of_his_health_at_once_ducks_before_he_shoots_on()
    {
        using var match = Quiet(1);
        match.Play(6);      // the match has told its goal
        ShowInTheOpen(match, match.Bots[0], away: 13);
        Input.FeedKey(Key.MouseLeft, true);
        // Three losses of a tenth each, 0.4 s apart. The check comes before the loss, so after two
        // tenths he still has to shoot; only the third brings the sum to 0.3, above a quarter.
        for (int hits = 0; hits < 3; hits++, match.Play(.4f))
        {
            Assert.Equal(Advice.Shoot, Hud.Advice);
            match.Me.fHealth_s -= match.Me.Status!.MaxHealth * .1f;
        }
        Assert.Equal((Advice.Stay, Todo.LetGoToDuck), (Hud.Advice, Hud.Next));
        // He ducks by letting go of the button. After that quiet time he has to be told to shoot
        // again within three seconds.
        Input.FeedKey(Key.MouseLeft, false);
        match.Until(() => Hud.Advice == Advice.Shoot, 3);
    }

    /// <summary>
    /// The one in the glass has precedence over one who is much nearer but outside it. When the
    /// first is gone, the HUD must point to the side of the second.
    /// </summary>
    [Fact]
    public void Through_a_scope_one_in_it_is_shot_before_he_turns_to_whoever_is_close_beside_the_glass()
    {
        using var match = Quiet(3, "AS01101", "AR00501");
        var enemies = LookThroughScope(match);
        var view = Camera.Main!.Object;
        enemies[0].Object.Position += view.Position + view.Forward * 15 - enemies[0].HeadPosition;
        match.Until(() => Hud.Advice == Advice.Shoot, .5f);
        // Two metres ahead and four to the right is about 63 degrees off the view, far outside the
        // glass.
        enemies[1].Object.Position = match.Me.position + Flat(view.Forward) * 2 + Flat(view.Right) * 4;
        match.Play(.5f);
        Assert.Equal(Advice.Shoot, Hud.Advice);
        enemies[0].Object.Position -= Vector3.UnitY * 50;
        // A positive X puts the sign to the right of the middle, where the second enemy stands.
        match.Until(() => Hud.Advice == Advice.LookAside && Hud.objBeside.Active && Hud.objBeside.LocalPosition.X > 0, .5f);
        Input.FeedKey(Key.MouseLeft, false);
    }

    [Fact]
    public void Whoever_carries_grenades_is_told_to_throw_one_behind_cover_until_he_has_done_so()
    {
        // Prepare hands the room over before the match is played, which is when the equipment of
        // the player is set.
        using var match = new LocalMatch("3vs3_freighter", plan: new() { Bots = 1, Prepare = GiveGrenades });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        // Shows an enemy, lets him sink and reports whether the HUD then says to throw. It is
        // called three times: under a roof, without it, and after a throw.
        bool IsToldWhenOneDucks()
        {
            ShowInTheOpen(match, match.Bots[0], away: 12);
            match.Bots[0].Object.Position -= Vector3.UnitY * 5;      // below the deck
            match.Until(() => Hud.Advice == Advice.Watch, 1);
            match.Play(1.1f);
            return Hud.Next == Todo.ThrowAtHim;
        }
        // A low roof, 14 by 14 m and 3 m above his feet, against which a throw would bounce. The
        // advice has to be withheld under it.
        var roof = new SceneObject { Position = match.Me.position + Vector3.UnitY * 3, Layer = GameRayCheckLayer.LevelObjectLayer };
        roof.Add<BoxCollider>().Size = new(14, .1f, 14);
        Assert.False(IsToldWhenOneDucks());      // it would come back to me
        roof.Destroy();
        Assert.True(IsToldWhenOneDucks());
        match.Hold(Key.Digit1);
        match.Play(5);
        // He has thrown one by now, so the hint has done its work and must not return although he
        // carries more.
        Assert.False(IsToldWhenOneDucks());

        static void GiveGrenades(BattleRoom room)
        {
            var items = room.Players.First(player => !player.IsAI).EquipData.GetItemSkillData(0);
            items.SetSkill(0, "KZ200001", 77);
            items.skill_count_01 = 2;
        }
    }

    [Fact]
    public void Who_waits_in_vain_for_one_behind_cover_is_led_on_but_not_up_to_him()
    {
        using var match = new LocalMatch(LocalMatch.Desert, plan: new() { Bots = 1 });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        match.Play(3);      // he has looked round where he has come to
        var enemy = match.Bots[0];
        enemy.bGodMode = false;
        // Looks for a place where he sees the enemy and where, with a wall before that enemy, the
        // HUD gives up waiting within 1.3 s. Places that do not lead to this are cleared of their
        // wall, and the wall of the one that does stays.
        foreach (var place in Scene.All<WayPoint>().Where(place => Vector3.Distance(place.position, match.Me.position) > 8))
        {
            enemy.WarpToWaypoint(place);
            match.Play(.3f);
            if (Hud.InPlainView != enemy) continue;
            var wall = PutWallBefore(enemy, away: .6f, wide: .9f);
            match.Play(1.3f);
            if (Hud.Leads(Lead.Aims.Enemy)) break;
            wall.Destroy();
        }
        Assert.Equal(Todo.RunOn, Hud.Next);
        // Led on does not mean led to him: none of the next three runs may end within 7 m of the
        // enemy behind the wall.
        for (int runs = 0; runs < 3; runs++)
        {
            RunWhereItShines(match);
            Assert.True(Vector3.Distance(match.Me.position, enemy.position) > 7);
        }
    }

    /// <summary>
    /// Making a visible enemy invulnerable must turn the advice from shooting to waiting, with the
    /// ring on him, and making him vulnerable must turn it back. He does not move meanwhile, so
    /// nothing else can be the cause.
    /// </summary>
    [Fact]
    public void Nobody_is_sent_to_shoot_at_one_who_cannot_be_hurt_yet()
    {
        using var match = Quiet(1);
        ShowInTheOpen(match, match.Bots[0]);
        Assert.Equal(Advice.Shoot, Hud.Advice);
        match.Bots[0].bGodMode = true;
        match.Play(.4f);
        Assert.Equal((null, Advice.Watch, Todo.AwaitHurt), (Hud.InPlainView, Hud.Advice, Hud.Next));
        Assert.True(Hud.foeRing.ActiveInTree);      // he blinks
        match.Bots[0].bGodMode = false;
        match.Until(() => Hud.Advice == Advice.Shoot, .4f);
    }

    /// Else he would be told to wait while he is shot.
    [Fact]
    public void Until_the_last_second_he_shoots_whom_he_sees_and_then_awaits_the_end()
    {
        using var match = Quiet(1);
        ShowInTheOpen(match, match.Bots[0], isToBeShot: true);
        // Leaves 1.5 s of the match. After 0.8 s there are 0.7 s left, and as long as an enemy is
        // in sight the HUD must still say to shoot.
        match.Mode.Time.Limit = match.Mode.Time.Elapsed + 1.5f;
        match.Play(.8f);
        Assert.Equal(Advice.Shoot, Hud.Advice);
        match.Bots[0].Object.Position -= Vector3.UnitY * 5;
        match.Until(() => Hud.Next == Todo.AwaitEnd, .4f);
    }

    [Fact]
    public void Of_two_enemies_in_the_open_the_one_close_by_is_marked_though_the_other_is_aimed_at()
    {
        using var match = new LocalMatch(LocalMatch.Desert, 1, new() { Bots = 2 });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        match.Play(1);      // the camera has come to rest
        var view = Camera.Main!.Object;
        // Raises the level view by a quarter, about 14 degrees, so that no cover stands in the
        // line to either enemy.
        var ahead = Vector3.Normalize(Flat(view.Forward) + Vector3.UnitY * .25f);       // above all cover
        foreach (var bot in match.Bots) bot.bGodMode = false;
        match.Bots[0].Object.Position = view.Position + ahead * 24;
        match.Until(() => Hud.InPlainView == match.Bots[0], 1);
        // The nearer one is set 3 m aside and a metre lower, so he is not in the line of aim. He
        // must replace the one at 24 m all the same.
        match.Bots[1].Object.Position = view.Position + ahead * 10 + view.Right * 3 - Vector3.UnitY;
        match.Until(() => Hud.InPlainView == match.Bots[1], 1);
    }

    [Fact]
    public void A_refused_key_shows_one_that_works_unless_there_is_an_enemy_to_shoot()
    {
        using var match = Quiet(1);
        // The first move button that is switched off where he stands. If all of them worked,
        // FindIndex would give -1 and the test would stop here.
        var refused = keys[Array.FindIndex(Hud.controller.btnMove, button => !button.Enabled)];
        ShowInTheOpen(match, match.Bots[0]);
        match.Hold(refused);
        match.Frames(2);
        Assert.Equal((Advice.Shoot, false), (Hud.Advice, Hud.controller.IsRefusing));
        match.Bots[0].Object.Position -= Vector3.UnitY * 5;      // below the deck
        match.Until(() => Hud.InPlainView == null, 1);
        match.Hold(refused);
        match.Frames(2);
        // IsRefusing alone would not do: a key that works must be offered too. The comparison is
        // false for a key that is null, so it also demands that one is lit.
        Assert.True(Hud.controller.IsRefusing && Hud.controller.LeadKey < ControlType.TurnRound);
    }

    /// The computer plays for him.
    [Theory, InlineData(LocalMatch.Warehouse), InlineData("3vs3_freighter")]
    public void At_every_moment_one_sign_at_most_shows_where_to_do_what_the_line_says(string level)
    {
        // Runs a whole match with the computer in the player's place, so the rule is tried in
        // states that nobody has set up by hand. It looks at the HUD after every five frames.
        using var match = new LocalMatch(level, plan: new() { Bots = 5, Watch = true, Seconds = 150 });
        for (; !match.IsOver; match.Frames(5))
        {
            // A dead player has nothing to do, so neither the line nor the signs are judged.
            if (match.Me.IsDead()) continue;
            Assert.NotEqual(Todo.None, Hud.Next);
            int signs = new[] { Hud.objWayMark, Hud.objBeside, Hud.objFoe, Hud.objDrum }.Count(sign => sign.Active);
            int most = match.Me.IsSeenWhole && Hud.objWayMark.Active ? 2 : 1;       // whoever kneels in the open also sees the way out
            Assert.True(signs <= most, $"{signs} signs at once: {Hud.Advice}");
        }
        Assert.DoesNotContain(match.Problems, problem => problem.Contains("Exception"));
    }

    /// <summary>
    /// Follows one weapon from empty to loaded to empty. Without an enemy the reload key is lit;
    /// with one 6 m before him and the magazine empty, it is the key for the other weapon.
    /// </summary>
    [Fact]
    public void An_empty_weapon_lights_the_key_to_a_loaded_one()
    {
        using var match = Quiet(1, "AR00501", "AR00601");
        var (me, gun) = (match.Me, match.Me.currentWeapon!);
        // Waits until the key is lit together with its line, presses it and then requires the
        // light to go out. Otherwise a key that had been obeyed could go on shining.
        void Expect(int key, Key pressed, Todo told)
        {
            match.Until(() => Hud.controller.LeadKey == key && Hud.Next == told, 1);
            match.Hold(pressed);
            match.Until(() => Hud.controller.LeadKey != key, 1);
        }
        gun.iRemainAmmun = 0;
        match.Until(() => Hud.Next == Todo.Reload, 1);
        gun.iRemainAmmun = 2;
        // With two rounds left the hint has to stay lit for five seconds on end. One that came and
        // went would fail in one of the fifty looks.
        for (int i = 0; i < 50; i++, match.Play(.1f)) Assert.Equal(ControlType.Reload, Hud.controller.LeadKey);
        Expect(ControlType.Reload, Key.R, Todo.Reload);
        match.Until(() => gun.iRemainAmmun > 2);
        match.Bots[0].Object.Position = me.position + Flat(me.currentCamera!.Object.Forward) * 6;
        match.Until(() => Hud.InPlainView != null, 1);
        gun.iRemainAmmun = 0;
        Expect(ControlType.ChangeWeapon, Key.C, Todo.ChangeEmpty);
        match.Until(() => me.currentWeapon != gun);
    }

    /// Of a rifle each shot counts, also of one that stays at the eye.
    [Theory, InlineData("AS01101"), InlineData("AS01111")]
    public void Nobody_is_told_to_reload_a_rifle_for_its_last_round(string rifle)
    {
        // The rifle holds one last round. The HUD must not yet call for a reload, because that
        // round can still be fired.
        using var match = Quiet(1, rifle, "AR00501");
        match.Me.currentWeapon!.iRemainAmmun = 1;
        match.Frames(2);
        Assert.False(Hud.Plight.MustReload);
    }

    [Fact]
    public void At_a_scope_that_stays_a_move_key_names_the_one_that_lowers_the_rifle()
    {
        using var match = Quiet(1, "AS01111", "AR00501");
        // One click is enough for this rifle: the key is let go, and he is still bound to the
        // scope.
        match.Hold(Key.MouseLeft);
        match.Until(() => Hud.IsBoundToScope, 2);
        match.Play(.5f);
        match.Hold(Key.W);
        // The refusal must name the way out, so the start of its text is compared and not only the
        // fact that he was refused.
        Assert.True(Hud.controller.IsRefusing && Hud.controller.objNoCover.InChildren<Label>()!.Reading.StartsWith("Press Space"));
        match.Hold(Key.Space);
        match.Until(() => !Hud.IsBoundToScope, 2);
    }

    [Fact]
    public void An_enemy_close_behind_lights_the_key_that_turns_to_him()
    {
        using var match = Quiet(1);
        match.Play(1);
        match.Until(() => !match.Me.IsMoving());        // he may go round his cover first
        match.Bots[0].Object.Position = match.Me.position - Flat(match.Me.currentCamera!.Object.Forward) * 5;
        // The enemy is 5 m behind and has done nothing, so it is nearness alone that must call for
        // the turn.
        match.Until(() => Hud.Next == Todo.TurnRound, 1);
        Assert.True(match.Bots[0].Marker!.Active);      // the map agrees
        match.Hold(Key.Q);
        // Both are awaited, since the advice may change before the turn has ended, and the view is
        // measured next.
        match.Until(() => Hud.Advice != Advice.TurnRound && !match.Me.bFastBackRotation, 2);
        // A positive product means that the enemy is now in the half of the world that the camera
        // faces.
        Assert.True(Vector3.Dot(match.Bots[0].position - match.Me.position, match.Me.currentCamera!.Object.Forward) > 0);
    }

    [Fact]
    public void Whoever_has_shot_from_behind_and_hides_is_waited_for_where_he_is()
    {
        const float HeadBelowGround = 1.9f;
        using var match = Quiet(1);
        match.Play(1);
        match.Until(() => !match.Me.IsMoving());
        var (me, foe) = (match.Me, match.Bots[0]);
        var view = me.currentCamera!.Object;
        // Behind him, a little to the left, and so low that even the head is under the ground: he
        // cannot be seen after the turn either. The hit is what makes him known, and his place
        // must be marked when the player has turned.
        foe.Object.Position = me.position - Flat(view.Forward) * 10 - Flat(view.Right) * 4 - Vector3.UnitY * HeadBelowGround;
        me.OnAttacked(foe, new() { attackerTop = foe, fDamageAmount = 1, eHitBoxAttacked = EHitBox.Body }, false);
        match.Until(() => Hud.Next == Todo.TurnRound, 1);
        match.Hold(Key.Q);
        match.Until(() => Hud.Next == Todo.AwaitHim && Hud.objFoe.Active, 3);
    }

    [Fact]
    public void Nobody_turns_his_back_to_a_nearer_enemy()
    {
        using var match = new LocalMatch(LocalMatch.Desert, 1, new() { Bots = 2 });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        match.Play(1);      // the camera has come to rest
        var (me, view) = (match.Me, match.Me.currentCamera!.Object);
        var (ahead, behind) = (match.Bots[0], match.Bots[1]);
        // Tries a few places at 6 m ahead until the camera sees some part of the enemy. He has to
        // be visible, or there would be no reason to prefer him to the one behind.
        foreach (float right in new[] { 5, -5, 3, -3, 0 })      // where nothing hides him
        {
            ahead.Object.Position = me.position + Flat(view.Forward) * 6 + Flat(view.Right) * right;
            match.Frames(1);
            if (ahead.OpenPart(view.Position) != null) break;
        }
        behind.Object.Position = me.position - Flat(view.Forward) * 11;
        match.Play(.4f);
        // Ten hits from behind within a second, and none may turn him round while the nearer one
        // stands before him. Once that one is gone, the same hits must do so.
        for (int i = 0; i < 10; i++, match.Play(.1f))
        {
            me.OnAttacked(behind, new() { attackerTop = behind, fDamageAmount = 1, eHitBoxAttacked = EHitBox.Body }, false);
            match.Frames(1);
            Assert.NotEqual(Advice.TurnRound, Hud.Advice);
        }
        ahead.Object.Position -= Vector3.UnitY * 30;
        match.Until(() => Hud.Advice == Advice.TurnRound, 3);
    }

    /// <summary>
    /// The numbers are shares of 30 m along and across the view. The last row puts the enemy 30 m
    /// behind and 3 m to the right, which has to be told as behind and not as right.
    /// </summary>
    [Theory, InlineData(0, 1, Todo.LookRight), InlineData(0, -1, Todo.LookLeft), InlineData(-1, .1f, Todo.LookBehind)]
    public void With_rounds_in_it_an_empty_scope_is_led_to_the_enemy_for_letting_go_would_fire(float forward, float right, Todo told)
    {
        using var match = Quiet(1, "AS01101", "AR00501");
        match.Until(() => !Hud.objFunctional.Find("Start")!.Active);
        var view = match.Me.currentCamera!.Object;
        match.Bots[0].Object.Position = match.Me.position + (Flat(view.Forward) * forward + Flat(view.Right) * right) * 30;
        Input.FeedKey(Key.MouseLeft, true);
        match.Until(() => Hud.objZoomPanel.Active, 2);
        // The button is held the whole time. He must get a direction to look in, since to let go
        // of it would fire the rifle.
        match.Until(() => Hud.Next == told && Hud.objBeside.Active, 6);
        Assert.True(match.Bots[0].Marker!.Active);
        Input.FeedKey(Key.MouseLeft, false);
    }

    [Fact]
    public void Who_is_hit_while_he_loads_is_led_to_cover_and_not_told_to_stay()
    {
        using var match = Quiet(1);
        match.Play(6);      // the match has told its goal
        var (me, enemy) = (match.Me, match.Bots[0]);
        // Empties the weapon in his hand and the next one too. With a loaded one left, the answer
        // could be to change the weapon instead of running.
        me.currentWeapon!.iRemainAmmun = me.InventoryManager!.FindNextWeapon(me.currentWeapon)!.iRemainAmmun = 0;
        enemy.Object.Position = me.position + Flat(me.currentCamera!.Object.Forward) * 9;
        match.Hold(Key.R);
        bool isLed = false;
        for (int i = 0; i < 10; i++, match.Play(.1f))
        {
            me.OnAttacked(enemy, new() { attackerTop = enemy, fDamageAmount = 1, eHitBoxAttacked = EHitBox.Body }, false);
            match.Frames(1);
            // The run has to be advised in at least one of the ten looks, not in all, so the
            // result is gathered with |=.
            isLed |= Hud.Leads(Lead.Aims.Cover) && Hud.Next is Todo.RunToSafety or Todo.RunFromOpen or Todo.RunBack;
            Assert.False(Hud.objFoe.Active);        // he has nothing to shoot him with
        }
        Assert.True(isLed);
    }

    [Theory, InlineData(-1), InlineData(1)]
    public void An_enemy_who_walks_up_out_of_the_picture_is_told_of_on_his_side(float right)
    {
        using var match = new LocalMatch(LocalMatch.Desert, 1, new() { Bots = 1 });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        var (view, home) = (match.Me.currentCamera!.Object, match.Bots[0].position);
        // Looks for a cover with free ground on the wanted side where neither a way mark nor a lit
        // key competes with the side sign. The enemy is sent home before each try, so that he does
        // not influence the next one.
        foreach (var open in Scene.All<MultyCoverPoint>())
        {
            match.Bots[0].Object.Position = home;
            match.Me.WarpToWaypoint(open);
            match.Play(.5f);
            // Three rays of 6 m: straight to the side and about 17 degrees forward and back of it.
            // If one of them hits something, this cover is passed over.
            if (Array.Exists([-1f, 0, 1], aside =>
                Physics.Ray(match.Me.HeadPosition, Flat(view.Right) * right + Flat(view.Forward) * aside * .3f, out _, 6, GameRayCheckLayer.ShotStopperMask))) continue;
            var place = match.Me.position + Flat(view.Right) * right * 4;
            for (int i = 0; i < 20; i++, match.Frames()) match.Bots[0].Object.Position = place;        // he would run back
            if (!Hud.objWayMark.Active && !Hud.controller.objLead.Active) break;        // nothing else leads him there
        }
        // The product of the sign's X and the side is positive only when both point the same way,
        // so one check serves for left and right.
        Assert.True(Hud.objBeside.Active && Hud.objBeside.LocalPosition.X * right > 0 && !Hud.objWayMark.Active && !Hud.controller.objLead.Active);
        match.Bots[0].Object.Position = match.Me.position + Flat(view.Forward) * 6;
        match.Until(() => !Hud.objBeside.Active, .4f);
    }

    [Fact]
    public void An_enemy_who_stands_far_out_in_the_picture_is_to_be_shot()
    {
        const float Depth = 6, Aside = .87f;
        using var match = new LocalMatch(LocalMatch.Desert, 1, new() { Bots = 1 });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        match.Play(1);      // the camera has come to rest
        var view = Camera.Main!;
        // Half the width of the picture at a depth of 6 m. With 60 degrees and a picture of 16 to
        // 9 it is 6 * 0.577 * 1.78 = 6.2 m, and 0.87 of that puts him 5.4 m from the middle, close
        // to the edge but in the picture.
        float halfWide = Depth * MathF.Tan(float.DegreesToRadians(view.FieldOfView / 2)) * Screen.Width / Screen.Height;
        var place = view.Object.Position + Flat(view.Object.Forward) * Depth + view.Object.Right * halfWide * Aside;
        match.Bots[0].Object.Position = place with { Y = match.Me.position.Y };
        match.Until(() => Hud.InPlainView == match.Bots[0] && Hud.Advice == Advice.Shoot && Hud.objFoe.Active, 1);
    }

    /// Some guns fire when the button is let go, and others stay at the eye after the first click.
    [Theory, InlineData("AR00501", Todo.AimAndShoot, Todo.Shoot), InlineData("AK02301", Todo.HoldToAim, Todo.LetGoNow), InlineData("AS03131", Todo.ClickToAim, Todo.Shoot)]
    public void A_newcomer_is_told_how_his_gun_fires(string weapon, Todo first, Todo then)
    {
        using var match = Quiet(1, weapon, "AR00501");
        var enemy = match.Bots[0];
        // So much health that the shots fired below do not kill him, which would end the advice
        // before it could be read.
        enemy.InitHealth(100_000);
        ShowInTheOpen(match, enemy, away: 9, isToBeShot: true);
        Assert.Equal(first, Hud.Next);
        Input.FeedKey(Key.MouseLeft, true);
        match.Until(() =>
        {
            // The condition also aims: each time it is asked it turns the view to the part of the
            // enemy that is open, or to his head when none is. The second line is due only while
            // he fires and really has him in his aim.
            match.Me.rViewRotation.RotateToward((enemy.OpenPart(Camera.Main!.Object.Position) ?? enemy.HeadPosition) - Camera.Main.Object.Position, 90);
            return match.Me.eActionState == EActionState.Fire && match.Me.AimedAt == enemy && Hud.Next == then;
        }, 3);
        Input.FeedKey(Key.MouseLeft, false);
    }

    [Fact]
    public void An_enemy_behind_a_mate_is_not_marked()
    {
        using var match = Quiet(3);
        var enemy = match.Bots.First(match.Me.teamInfo!.enemies.Contains);
        var mate = match.Bots.First(bot => !match.Me.teamInfo.enemies.Contains(bot));
        // All bots go below first, so that none of them gets into the picture by accident before
        // the scene is set.
        foreach (var bot in match.Bots) bot.Object.Position -= Vector3.UnitY * 30;
        ShowInTheOpen(match, enemy, away: 8);
        Assert.Equal(enemy, Hud.InPlainView);
        var between = Vector3.Lerp(Camera.Main!.Object.Position, enemy.HeadPosition, .6f);
        // Puts the mate's head on the line from the camera to the enemy's head, at six tenths of
        // it. Taking off the height of his own head turns the wanted head position into one for
        // his feet.
        mate.Object.Position = between - (mate.HeadPosition - mate.position);
        match.Until(() => Hud.InPlainView == null && !Hud.objFoe.Active, 1);
    }

    [Fact]
    public void An_enemy_far_off_or_behind_my_own_soldier_is_marked_before_any_way()
    {
        using var match = Quiet(1);
        var (me, enemy, eye) = (match.Me, match.Bots[0], Camera.Main!.Object.Position);
        // At 45 m and raised over the covers, so that distance is the only thing that could speak
        // against marking him.
        enemy.Object.Position = eye + Vector3.Normalize(Flat(Camera.Main.Object.Forward) + Vector3.UnitY * .25f) * 45;      // above all cover
        match.Play(.4f);
        ExpectMark();
        Input.FeedKey(Key.MouseLeft, true);     // he rises
        match.Play(.8f);
        // Puts the enemy's head 4 m behind the player's own head as the camera sees it, so that
        // his own soldier stands in the picture before him. The camera is read again, as it has
        // moved since he rose.
        enemy.Object.Position += me.HeadPosition + Vector3.Normalize(me.HeadPosition - Camera.Main!.Object.Position) * 4 - enemy.HeadPosition;
        match.Play(.4f);
        ExpectMark();

        void ExpectMark() => Assert.Equal((enemy, Advice.Shoot, true, false), (Hud.InPlainView, Hud.Advice, Hud.objFoe.Active, Hud.objWayMark.Active));
    }

    [Fact]
    public void In_the_scope_what_is_told_leaves_the_glass_to_the_man_in_it()
    {
        // The radius of the glass in units of the interface, the same 330 that another test sets
        // against half a picture of 360.
        const float Glass = 330;
        using var match = Quiet(1, "AS01101", "AR00501");
        match.Until(() => !Hud.objFunctional.Find("Start")!.Active);
        var bomb = Hud.controller.uiBomb_Bt.mainGO;
        var before = bomb.LocalPosition;
        // The bomb button is shown so that it has to make room for the glass. Its place is kept
        // beforehand, to see whether it returns there.
        Hud.controller.ShowDemolitionBomb_Bt(true, true);
        Input.FeedKey(Key.MouseLeft, true);
        match.Until(() => Hud.objZoomPanel.Active, 2);
        var enemy = match.Bots[0];
        enemy.Object.Position = match.Me.position - Flat(Camera.Main!.Object.Forward) * 6;
        match.Me.OnAttacked(enemy, new() { attackerTop = enemy, fDamageAmount = 10, eHitBoxAttacked = EHitBox.Body }, false);
        Hud.UIWnd_ShowSimpleNotice(true, "Plant the bomb!", 3);
        match.Frames(3);
        Assert.Equal(Advice.TurnRound, Hud.Advice);
        // Measured from the middle of the picture, the notice must lie outside the circle of the
        // glass, even though a hit from behind has to be told at the same time.
        Assert.True(GameUI.UiRoot!.Locate(Hud.GetUIWnd(eUIWndType.SimpleNotice)!.Object).Length() > Glass);
        Input.FeedKey(Key.MouseLeft, false);
        match.Until(() => !Hud.objZoomPanel.Active, 3);
        match.Frames(2);
        Assert.Equal(before, bomb.LocalPosition);
    }

    /// <summary>
    /// A small block close by and a large one farther off. Either stands in the middle of the view
    /// at its distance, and the HUD has to say in time that waiting there is useless.
    /// </summary>
    [Theory, InlineData(9, 2), InlineData(16, 8)]
    public void A_wall_that_fills_the_scope_calls_for_going_on(float away, float size)
    {
        using var match = Quiet(1, "AS01101", "AR00501");
        LookThroughScope(match);
        var eye = Camera.Main!.Object;
        match.Bots[0].Object.Position = eye.Position + Flat(eye.Forward) * 30;       // nobody is beside the lens
        new SceneObject { Position = eye.Position + eye.Forward * away, Layer = Layers.Number("LevelObject") }.Add<BoxCollider>().Size = new(size, size, 1);
        match.Until(() => Hud.Next == Todo.LowerWeapon, 6);
        Input.FeedKey(Key.MouseLeft, false);
        match.Until(() => Hud.Next != Todo.LowerWeapon, 2);
    }

    [Fact]
    public void Who_loses_much_health_at_once_while_he_aims_at_one_is_told_to_duck_because_he_is_under_fire()
    {
        using var match = Quiet(1, "AS01101", "AR00501");
        match.Play(6);      // the match has told its goal
        var (me, enemy) = (match.Me, LookThroughScope(match)[0]);
        var eye = Camera.Main!.Object;
        enemy.Object.Position += eye.Position + eye.Forward * 20 - enemy.HeadPosition;
        // A cube of 1.2 m whose centre is 0.6 m up: it stands on the ground a metre before him and
        // leaves the sight over it free. So he has a cover behind which ducking makes sense.
        var wall = new SceneObject { Position = me.position + Flat(eye.Forward) + Vector3.UnitY * .6f, Layer = GameRayCheckLayer.LevelObjectLayer };
        wall.Add<BoxCollider>().Size = new(1.2f);
        match.Until(() => Hud.Advice == Advice.Shoot, 1);
        // A little more than a quarter at once. The hit that follows ties the loss to the enemy
        // who is in his aim.
        me.fHealth_s -= me.Status!.MaxHealth * .27f;
        me.OnAttacked(enemy, new() { attackerTop = enemy, fDamageAmount = 10, eHitBoxAttacked = EHitBox.Body }, false);
        match.Until(() => Hud.Next == Todo.LetGoToDuck, .5f);
        Input.FeedKey(Key.MouseLeft, false);
    }

    [Fact]
    public void An_enemy_behind_what_the_scope_shows_is_waited_for_and_then_left()
    {
        using var match = Quiet(1, "AS01101", "AR00501");
        var enemy = LookThroughScope(match)[0];
        var eye = Camera.Main!.Object;
        var up = Vector3.UnitY * 4;        // above all cover
        // Turns the view upwards by 4 m on 20, about 11 degrees. What hides the enemy afterwards
        // is then the block placed by the test and nothing of the level.
        match.Me.rViewRotation.RotateToward(Flat(eye.Forward) * 20 + up, 90);
        match.Play(.3f);
        enemy.Object.Position += eye.Position + eye.Forward * 20 - enemy.HeadPosition;
        match.Until(() => Hud.Advice == Advice.Shoot, 1);
        new SceneObject { Position = eye.Position + eye.Forward * 13, Layer = Layers.Number("LevelObject") }.Add<BoxCollider>().Size = new(1.2f);
        match.Until(() => Hud.Advice == Advice.Watch && Hud.objFoe.Active, 1);
        // First he is told to watch for the hidden enemy. When nobody appears he must be told
        // within seven seconds to lower the weapon, so that he is not kept at the glass for
        // nothing.
        match.Until(() => Hud.Next == Todo.LowerWeapon, 7);
        Input.FeedKey(Key.MouseLeft, false);
    }

    [Fact]
    public void Who_hits_me_from_close_by_counts_before_all_others()
    {
        using var match = Quiet(3);
        var enemies = match.Bots.Where(match.Me.teamInfo!.enemies.Contains).ToArray();
        var back = -Flat(match.Me.currentCamera!.Object.Forward);
        // One stands 4 m and the other 7 m behind him. The farther one hits last and must then be
        // the enemy whom the lead means, so the latest hit counts for more than the distance.
        for (int i = 0; i < 2; i++) enemies[i].Object.Position = match.Me.position + back * (4 + 3 * i);
        foreach (var enemy in enemies[..2])
        {
            match.Me.OnAttacked(enemy, new() { attackerTop = enemy, fDamageAmount = 10, eHitBoxAttacked = EHitBox.Body }, false);
            match.Play(.4f);
            Assert.Equal(enemy, Hud.lead.Enemy);
        }
    }

    [Fact]
    public void The_way_stays_where_it_led_while_the_enemy_moves_about()
    {
        using var match = new LocalMatch("3vs3_freighter", plan: new() { Bots = 1 });
        match.Until(() => match.Me.bFirstMoveArrived && match.Bots[0].bFirstMoveArrived);
        match.PauseBots();
        match.Until(() => Hud.lead.Aim == Lead.Aims.Enemy);
        var (next, enemy) = (Hud.lead.Next, match.Bots[0]);
        // The neighbours of the enemy's own waypoint: moves that are real but small. The next
        // point of the way must be the same after each of them.
        var around = enemy.waypointCurrent!.LinkWayPoints();
        foreach (var place in around)
        {
            enemy.WarpToWaypoint(place);
            match.Play(.6f);
            Assert.Equal(next, Hud.lead.Next);
        }
    }

    [Fact]
    public void The_way_that_he_reads_stays_though_its_enemy_falls_and_while_none_is_left_he_is_told_to_wait()
    {
        using var match = Quiet(3);
        match.Play(6);      // the match has told its goal
        match.Until(() => Hud.Leads(Lead.Aims.Enemy) && Hud.lead.Enemy != null);
        var told = Hud.lead.Next;
        match.Kill(Hud.lead.Enemy!, match.Me);
        // For two seconds after the death both the point and the advice stay, although their
        // reason is gone. A change in the middle of reading would confuse him.
        for (int i = 0; i < 10; i++, match.Play(.2f)) Assert.Equal((told, Advice.Run), (Hud.lead.Next, Hud.Advice));
        // Kills whoever is left on the other side. With nobody to go to, the HUD has to say so.
        foreach (var enemy in match.Bots.Where(match.Me.teamInfo!.enemies.Contains))
            if (!enemy.IsDead()) match.Kill(enemy, match.Me);
        match.Until(() => Hud.Next == Todo.NobodyLeft, 1);
    }

    [Fact]
    public void The_badly_hurt_stay_down_before_an_enemy_then_fight_from_where_they_are_and_run_only_to_cover_where_nobody_sees_them()
    {
        using var match = Quiet(1);
        match.Play(6);      // the match has told its goal
        var (me, enemy) = (match.Me, match.Bots[0]);
        me.fHealth_s = me.Status!.MaxHealth * .25f;
        ShowInTheOpen(match, enemy, away: 13);
        // First he lies low, and only in a place that covers him. The seven seconds after it are
        // the longest that he may be kept there before he is told to shoot.
        match.Until(() => Hud.Next == Todo.LieHurt && Hud.lead.IsCovered, 1);
        match.Until(() => Hud.Next is Todo.Shoot or Todo.AimAndShoot, 7);
        PutWallBefore(enemy);
        match.Play(.3f);
        // The enemy is behind a wall now. For another second he must not be told to run, and then
        // the lead has four seconds to take him on.
        for (int i = 0; i < 10; i++, match.Play(.1f)) Assert.NotEqual(Advice.Run, Hud.Advice);
        match.Until(() => Hud.Leads(Lead.Aims.Enemy), 4);
    }

    [Fact]
    public void Nobody_is_told_to_shoot_a_dead_man()
    {
        using var match = Quiet(1);
        ShowInTheOpen(match, match.Bots[0], away: 13);
        match.Until(() => Hud.Advice == Advice.Shoot && Hud.objFoe.Active, 1);
        match.Kill(match.Bots[0], match.Me);
        // One frame is allowed. A mark that lasted longer would send shots after a dead man.
        match.Frames(1);
        Assert.Equal((Todo.FoeDown, false), (Hud.Next, Hud.objFoe.Active));
        match.Until(() => Hud.Next != Todo.FoeDown, 1);
    }

    [Fact]
    public void While_an_enemy_hides_for_longer_than_a_moment_a_third_of_a_magazine_is_reloaded()
    {
        using var match = Quiet(1);
        ShowInTheOpen(match, match.Bots[0]);
        // A division of whole numbers: a magazine of 30 gives 10 rounds. While the enemy is in
        // sight that is enough to go on shooting.
        match.Me.currentWeapon!.iRemainAmmun = match.Me.currentWeapon.iAmmunRound / 3;
        match.Frames(3);
        Assert.Equal(Advice.Shoot, Hud.Advice);
        match.Bots[0].Object.Position -= Vector3.UnitY * 5;      // below the deck
        match.Play(.8f);
        Assert.Equal(Advice.Watch, Hud.Advice);
        // The advice to reload comes between 0.8 and 1.3 seconds after he has gone. Sooner, it
        // would catch the player with an enemy who is back at once.
        match.Until(() => Hud.Advice == Advice.Reload, .5f);
    }

    [Fact]
    public void Who_reloads_in_the_open_is_led_to_cover()
    {
        using var match = Quiet(1);
        match.Until(() => Hud.Leads(Lead.Aims.Enemy), 8);
        match.Hold(keys[Hud.controller.LeadKey!.Value]);
        match.Play(.3f);
        // Firing in the middle of the run stops him between two covers, which is the state that
        // the test needs. The next line waits until he stands there, away from any waypoint and
        // idle.
        match.Hold(Key.MouseLeft, .3f);
        match.Until(() => match.Me.bNotWayPoint && match.Me.eActionState == EActionState.Idle && !match.Me.IsMoving(), 2);
        match.Hold(Key.R);
        // Several lines will do, since it depends on where he has stopped whether he is sent on or
        // back. What counts is that he is loading and told of cover.
        match.Until(() => Hud.Plight.IsReloading && Hud.Next is Todo.RunFromOpen or Todo.RunToCover or Todo.RunBack or Todo.RunsToCover or Todo.GetReady, 1);
    }

    [Fact]
    public void On_his_last_rounds_in_an_enemys_sight_he_is_told_to_take_the_other_weapon_and_marked_nobody_to_shoot()
    {
        using var match = Quiet(1, "AR00501", "AR00501");
        ShowInTheOpen(match, match.Bots[0]);
        var gun = match.Me.currentWeapon!;
        match.Play(6);      // the match has told its goal
        gun.iRemainAmmun = 10;
        Input.FeedKey(Key.MouseLeft, true);
        // The button is down all the time, so the shortage comes about by his own fire. As long as
        // he fires the advice must not change, and it does so after he lets go.
        match.Until(() => gun.iRemainAmmun < 6, 2);
        Assert.Equal(Advice.Shoot, Hud.Advice);     // while he fires no key changes it
        Input.FeedKey(Key.MouseLeft, false);
        match.Until(() => Hud.Advice == Advice.ChangeWeapon && !Hud.objFoe.Active && Hud.Next == Todo.ChangeEmpty, 1);
        match.Hold(Key.C);
        match.Until(() => match.Me.currentWeapon != gun && Hud.Advice == Advice.Shoot, 3);
    }

    [Fact]
    public void Who_is_hit_in_his_cover_is_told_of_another_long_enough_to_run_there()
    {
        using var match = Quiet(1);
        var (me, enemy, places) = (match.Me, match.Bots[0], Scene.All<WayPoint>());
        // Moves the enemy about, with a small loss of health each time as if by a shot, until the
        // lead names another cover while he is not fully seen. The rest of the test starts from
        // that cover.
        foreach (var place in places)
        {
            enemy.WarpToWaypoint(place);
            me.fHealth_s--;
            match.Play(.3f);
            if (Hud.lead.Leads(Lead.Aims.Cover) && !me.IsSeenWhole) break;
        }
        var cover = Hud.lead.Next!;
        // The distance to the cover and 8 m more. With a cover 10 m off, only places beyond 18 m
        // from him are used, so the enemy never stands on or near the run.
        float clear = Vector3.Distance(me.position, cover.position) + 8;        // from there he does not stand on the way
        foreach (var place in places.Where(place => Vector3.Distance(place.position, me.position) > clear && !SeesHim(place)).Take(8))
        {
            enemy.WarpToWaypoint(place);
            match.Play(.3f);
            Assert.Equal((Lead.Aims.Cover, cover), (Hud.lead.Aim, Hud.lead.Next));
        }
        // Now the enemy stands in the very cover that was named. To hold on to it would be wrong,
        // so here the choice has to change.
        enemy.WarpToWaypoint(cover);
        match.Play(.3f);
        Assert.NotEqual(cover, Hud.lead.Next);

        // All of him where he is, or on the run: that changes what is best.
        bool SeesHim(WayPoint place)
        {
            // Five lines of sight from the enemy's standing eye: one to the place where the player
            // hides, a little above it, and four to points at a quarter, a half, three quarters
            // and the end of the run.
            var eye = place.position + Vector3.UnitY * CharacterHuman.StandingEye;
            return LineOfSight.IsFree(eye, me.HidingPlace + Vector3.UnitY * .35f) || new[] { .25f, .5f, .75f, 1 }.Any(share =>
                LineOfSight.IsFree(eye, Vector3.Lerp(me.position, cover.position, share) + Vector3.UnitY * CharacterHuman.StandingEye));
        }
    }

    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void No_way_to_safer_cover_leads_nearer_to_an_enemy_who_sees_it_or_through_his_fire(string level)
    {
        // AStep is how much nearer to the enemy a seen point of the way may be, and ABlink how
        // many metres of the way may lie in his sight.
        const float AStep = 1.2f, ABlink = 3.5f;        // metres
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, enemy, told, wrong, path) = (match.Me, match.Bots[0], 0, new List<string>(), new List<Vector3>());
        // A third of the covers, each with the enemy on eight sides. The long match time in the
        // plan is needed for that many cases.
        foreach (var point in Scene.All<MultyCoverPoint>().Where((_, i) => i % 3 == 0).ToList())
            for (int side = 0; side < 8; side++)
            {
                me.WarpToWaypoint(point);
                me.SetCoverType();
                // Turns by 45 degrees per side and changes between 8 and 13 m: side 2 is at 90
                // degrees and 8 m, side 3 at 135 degrees and 13 m.
                enemy.WarpPosition(point.position + Vector3.Transform(Vector3.UnitZ * (side % 2 == 0 ? 8 : 13), Rotations.About(Vector3.UnitY, 45 * side)));
                me.fHealth_s = me.Status!.MaxHealth * .2f;
                match.Play(.4f);
                // The small loss comes after he has settled and stands for a fresh hit, which is
                // what makes the lead look for other cover.
                me.fHealth_s--;
                match.Play(.3f);
                if (Hud.lead.Aim != Lead.Aims.Cover) continue;
                told++;
                var cover = Hud.lead.Next!;
                float away = Vector3.Distance(me.position, enemy.position), seen = 0;
                Assert.True(me.naviAgent!.FindPath(me.PlaceToTakeAt(cover), path));
                // Cuts each stretch of the path into twenty steps and adds the length of those
                // that the enemy would see. Of a stretch of 10 m with six seen steps, 3 m count.
                for (int i = 1; i < path.Count; i++)
                    seen += Vector3.Distance(path[i - 1], path[i]) / 20 * Enumerable.Range(0, 20).Count(step =>
                        enemy.WouldSee(Vector3.Lerp(path[i - 1], path[i], step / 20f), CharacterHuman.StandingEye));
                if (cover != point && seen > ABlink) wrong.Add($"{LevelPlan.NameOf(point)} to {LevelPlan.NameOf(cover)}, in his sight for {seen:0.0} m");
                for (float share = .1f; share <= 1; share += .1f)
                {
                    Vector3 step = Vector3.Lerp(me.position, cover.position, share), way = step + Vector3.UnitY * 1.5f - enemy.HeadPosition;
                    bool isSeen = !Physics.Ray(enemy.HeadPosition, way, out _, way.Length(), GameRayCheckLayer.GroundLayerMask);
                    // A nearer point is no fault as long as it is hidden, nor is a seen one that
                    // is hardly nearer. Only both together make the way wrong, and then it is
                    // noted once.
                    if (!isSeen || Vector3.Distance(step, enemy.position) > away - AStep) continue;
                    wrong.Add($"{LevelPlan.NameOf(point)} to {LevelPlan.NameOf(cover)}, enemy at {away:0} m, then at {Vector3.Distance(step, enemy.position):0.0} m");
                    break;
                }
            }
        Assert.True(told > 5, $"Told only {told} times.");
        Assert.True(wrong.Count == 0, $"{wrong.Count} of {told}:\n{string.Join('\n', wrong)}");
    }

    [Fact]
    public void A_cover_that_the_badly_hurt_are_told_is_not_taken_back_for_a_green_box()
    {
        using var match = Quiet(1);
        var (me, enemy) = (match.Me, match.Bots[0]);
        // A green box on the way to each neighbour, so that whatever cover is named, there is a
        // box that could draw the lead away from it.
        foreach (var link in me.waypointCurrent!.LinkWayPoints())
            GameFactory.Find<ovGameItemBoxInfo>(1)!.Create(90, 0, 0, 1, 1, (me.position + link.position) / 2, Quaternion.Identity);
        int told = 0;
        foreach (var place in Scene.All<WayPoint>())
        {
            enemy.WarpToWaypoint(place);
            me.fHealth_s = me.Status!.MaxHealth * .25f;
            match.Play(.3f);
            me.fHealth_s--;
            match.Play(.3f);
            if (!Hud.lead.Leads(Lead.Aims.Cover)) continue;
            told++;
            // Follows the told cover for up to 2.2 seconds. The check ends early when he goes
            // round his cover by himself, as the advice has then been carried out for him.
            for (int i = 0; i < 22 && !me.GoesRound; i++)         // then he takes it by himself
            {
                match.Play(.1f);
                Assert.True(me.GoesRound || Hud.lead.Aim != Lead.Aims.Box);
            }
        }
        Assert.True(told > 1);
    }

    /// One case or two may go wrong: who looks out from beside his cover sees a little more than was foreseen.
    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void The_way_to_a_safer_cover_leads_neither_past_the_shooter_nor_long_through_his_sight(string level)
    {
        // Nearer is how far he may come closer to the shooter during the run, and Long how long he
        // may be in his sight.
        const float Nearer = 3.5f, Long = .9f;      // metres, seconds
        using var match = new LocalMatch(level, 1, new() { Bots = 1, Seconds = 3000 });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        // The seed is fixed, so the same sixty pairs are drawn in each run of the test and a
        // failure can be repeated.
        var (me, enemy, dice, told, wrong) = (match.Me, match.Bots[0], new Random(5), 0, new List<string>());
        var points = Scene.All<MultyCoverPoint>().Where(point => point.IsOpenTo(me.pvp_CheckTeamID_UseWaypoint)).ToList();
        for (int tried = 0; tried < 60; tried++)
        {
            var from = points[dice.Next(points.Count)];
            // Posts at a middling distance: nearer than 6 m it would be a close fight, and beyond
            // 22 m hardly a threat.
            var posts = points.FindAll(post => Vector3.Distance(post.position, from.position) is > 6 and < 22);
            var post = posts[dice.Next(posts.Count)];
            enemy.WarpToWaypoint(post);
            me.fHealth_s = me.Status!.MaxHealth * .28f;
            me.WarpToWaypoint(from);
            me.RotateViewLookAt(enemy.HeadPosition, true, false);
            match.Play(1.2f);
            me.fHealth_s -= 20;
            match.Play(.5f);
            // A move to the other side of his own cover is no run, so it is left out. The number
            // of cases that remain is checked at the end.
            if (!Hud.lead.Leads(Lead.Aims.Cover) || Hud.lead.LeadsToOtherSide) continue;
            told++;
            var (start, goal) = (Vector3.Distance(me.position, enemy.position), Hud.lead.Next!);
            var (least, seen) = (start, 0f);
            match.Hold(keys[Hud.lead.Slot!.Value]);
            // Samples the real run frame by frame: the least distance to the shooter, and the time
            // in his sight, to which each seen frame adds one step of the clock.
            for (; me.IsMoving(); match.Frames())
            {
                least = MathF.Min(least, Vector3.Distance(me.position, enemy.position));
                if (enemy.WouldSee(me.position, CharacterHuman.StandingEye)) seen += LocalMatch.Step;
            }
            if (least < start - Nearer || seen > Long)
                wrong.Add($"{LevelPlan.NameOf(from)} to {LevelPlan.NameOf(goal)}, shot at from {LevelPlan.NameOf(post)}: {start:0} m, then {least:0}, seen {seen:0.0} s");
        }
        // Up to two faults are let through, but only out of more than fifteen cases, which the
        // next line demands.
        Assert.True(wrong.Count <= 2, $"{wrong.Count} of {told}:\n{string.Join('\n', wrong)}");
        Assert.True(told > 15, $"{told}");
    }

    // Neither on the cross-hair nor on my own soldier, the map or the buttons; on its key's side of him, where the picture has room for it.
    static void CheckMark(LocalMatch match)
    {
        var mark = Hud.objWayMark.LocalPosition;
        var head = UIUtil.ConvertPosToUI(GameCamera.Current!.cameraComp.WorldToScreen(match.Me.HeadPosition));
        // Positive when the mark lies on the side of its key: left of the head for slot 1, right
        // of it for slot 2. The other two keys have no side, so they get 1 and pass.
        float onItsSide = Hud.lead.Slot switch { 1 => head.X - mark.X, 2 => mark.X - head.X, _ => 1 };
        // The side is not demanded when the head itself is more than 300 from the middle, because
        // then the picture may have no room there.
        Assert.True(onItsSide > 0 || MathF.Abs(head.X) > 300, $"{keys[Hud.lead.Slot!.Value]} at {mark}, head {head}");
        Assert.True(mark.Length() > 50, $"On the cross-hair: {mark}");
        // Clear of his own figure either by more than 40 to the side or by more than 30 above the
        // head; one of the two is enough.
        Assert.True(MathF.Abs(mark.X - head.X) > 40 || mark.Y > head.Y + 30, $"On me: {mark}, head {head}");
        // The four corners that other parts of the HUD fill. The comparisons with and bind before
        // those with or, so each side has its own limits: at the left above 130, at the right
        // above 190, and below -150 on both.
        Assert.False(mark.X < -440 && mark.Y is > 130 or < -150 || mark.X > 390 && mark.Y is > 190 or < -150, $"On the display: {mark}");
    }

    /// A mate has taken the box that he came for, and the next one lies beyond where he started.
    [Fact]
    public void No_health_box_sends_him_straight_back_to_where_he_has_come_from()
    {
        // Seconds after the arrival in which he must not be led back.
        const float Heeded = 3;
        using var duel = new Duel();
        var match = duel.Quiet();
        var (me, start) = (match.Me, match.Me.waypointCurrent!);
        // A fixed view, so that D means the same direction each time and the box below can be laid
        // on the opposite side.
        me.rViewRotation = Rotator.zero;
        me.fHealth_s = me.Status!.MaxHealth * .5f;
        duel.Bot.WarpPosition(-50 * Vector3.UnitY);
        match.Hold(Key.D, .1f);
        match.Until(() => !me.IsMoving() && me.waypointCurrent != start);
        // Six metres beyond his start, as seen from where he is now. The shortest way to it would
        // go back through the cover that he has just left.
        GameFactory.Find<ovGameItemBoxInfo>(1)!.Create(90, 0, 0, 1, 1, start.position - 6 * Vector3.UnitX, Quaternion.Identity);
        // Checks each frame for three seconds. After the loss of health that follows, the same way
        // back must be offered, so the rule gives way when he is under fire.
        for (float arrived = Clock.Now; Clock.Now < arrived + Heeded; match.Frames()) Assert.NotEqual(start, Hud.lead.Next);
        me.fHealth_s -= 10;         // but he does not stay to be shot
        match.Until(() => Hud.lead.Next == start, 3);
    }

    /// <summary>
    /// Drops the height and brings the rest to length 1: (3, 5, 4) becomes (0.6, 0, 0.8). The
    /// vector needs some level part; one that is straight up or down would give NaN.
    /// </summary>
    static Vector3 Flat(Vector3 way) => Vector3.Normalize(way with { Y = 0 });

    [Fact]
    public void It_betrays_nobody_who_is_cloaked()
    {
        using var match = new LocalMatch(plan: new() { Bots = 1 });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        // The enemy has to be the goal first, or the empty lead after the cloaking would prove
        // nothing.
        match.Until(() => Hud.lead.Aim == Lead.Aims.Enemy, 3);
        match.Bots[0].SetShader(Shader.Cloak, 5, eShaderState.Cloacking);
        match.Play(.5f);
        Assert.Equal((Lead.Aims.None, false, false), (Hud.lead.Aim, Hud.objNearest.Active, Hud.objWayMark.Active));
    }
}

/// The bombs lie 60 m apart, with a way from one to the other; the player stands on it, nearer to the first.
public sealed class LeadToBombTests : ServedMatch
{
    /// <summary>
    /// xUnit builds the class anew for each test, so each one gets a demolition match of its own
    /// that has already begun.
    /// </summary>
    public LeadToBombTests() : base(eGameMode.Normal_Team_Demolition_Mode) => Begin();

    /// <summary>
    /// Lays a single chain of waypoints between the two bomb sites and puts the player on the
    /// third. With one way only, the next point tells the goal: way[1] means towards the first site
    /// and way[3] towards the second.
    /// </summary>
    WayPoint[] StandOnTheWay()
    {
        // Seven points, 10 m apart in X, with Z rising evenly from 2 to 20: X 20 gives Z 8, and X
        // 60 gives Z 20.
        var way = Array.ConvertAll([0, 10, 20, 30, 40, 50, 60], x =>
            new SceneObject("Point") { Tag = "WayPoint", Position = new(x, 0, x / 60f * 18 + 2) }.Add<WayPoint>());
        // Each point links to the one after it and the one before it. The ends get an empty list
        // or null on their open side.
        for (int i = 0; i < way.Length; i++)
            (way[i].LinkForward, way[i].LinkBackWard) = (i < way.Length - 1 ? [way[i + 1]] : [], i > 0 ? way[i - 1] : null);
        Me.WarpToWaypoint(way[2]);
        // The HUD's lead belongs to the time after the first run. He was put here by hand and made
        // no such run, so the flag is set for him.
        Me.bFirstMoveArrived = true;
        return way;
    }

    [Fact]
    public void In_a_demolition_it_leads_to_the_nearest_site_and_once_a_bomb_burns_to_that()
    {
        // Goes through what may and may not draw him off: a burning bomb changes the goal; an
        // enemy on the only way and a green box when he is badly hurt do not.
        var way = StandOnTheWay();
        match.Until(() => GameUI.instance!.lead.Aim == Lead.Aims.Site);
        Assert.Equal(way[1], GameUI.instance!.lead.Next);
        Scene.All<DemolitionBomb>().Single(bomb => bomb.Id == 2).InstallBomb(true);
        match.Play(.5f);
        Assert.Equal(way[3], GameUI.instance.lead.Next);
        Enemies[0].Object.Position = way[3].position;       // there is no way round him
        match.Play(.5f);
        Assert.Equal((Lead.Aims.Site, way[3]), (GameUI.instance.lead.Aim, GameUI.instance.lead.Next));
        Enemies[0].Object.Position -= Vector3.UnitY * 50;

        Me.fHealth_s = Me.Status!.MaxHealth * .2f;
        // The box lies in the direction away from the burning bomb, so a lead that turned to it
        // would show way[1] and be noticed.
        GameFactory.Find<ovGameItemBoxInfo>(1)!.Create(90, 0, 0, 1, 1, (way[1].position + way[2].position) / 2, Quaternion.Identity);
        match.Play(.5f);
        Assert.Equal((Lead.Aims.Site, way[3]), (GameUI.instance.lead.Aim, GameUI.instance.lead.Next));

        // About 10 m from the second site. That is near enough to guard the bomb, so there is no
        // next point until an enemy starts to act on it.
        Me.WarpToWaypoint(way[5]);      // ten metres off he guards it
        match.Play(.5f);
        Assert.Null(GameUI.instance.lead.Next);
        Enemies[0].Object.Position = way[6].position;
        Enemies[0].ProcessActionEventByNet(EActionState.Interaction);
        match.Until(() => GameUI.instance.lead.Next == way[6] || GameUI.instance.Advice == Advice.Shoot, 1);
    }

    /// With him the round is won.
    [Fact]
    public void While_no_bomb_burns_it_leads_to_the_last_enemy_who_is_left()
    {
        var (way, lead) = (StandOnTheWay(), GameUI.instance!.lead);
        foreach (var enemy in Enemies) enemy.Object.Position = way[6].position;
        // A wall 2 m before the enemies, 8 m high and 40 m long, so that they cannot be seen along
        // the chain. An enemy in sight would bring the advice to shoot instead of a way.
        new SceneObject { Position = way[6].position - Vector3.UnitX * 2, Layer = Layers.Number("LevelObject") }.Add<BoxCollider>().Size = new(.3f, 8, 40);     // out of sight
        match.Until(() => (lead.Aim, lead.Next) == (Lead.Aims.Site, way[1]));
        match.Kill(Enemies[1], Me);
        // The goal changes from the site to the man when only one is left, and the next point
        // turns from way[1] to way[3] with it. The burning bomb then takes it back.
        match.Until(() => (lead.Aim, lead.Next, lead.Enemy) == (Lead.Aims.Enemy, way[3], Enemies[0]), 6);
        Scene.All<DemolitionBomb>().Single(bomb => bomb.Id == 1).InstallBomb(true);
        match.Until(() => (lead.Aim, lead.Next) == (Lead.Aims.Site, way[1]), 6);
    }

    /// Nearer to the first he was led there; then another run leaves him nearer to the second.
    [Fact]
    public void The_site_that_he_has_been_led_to_stays_the_same_for_the_round()
    {
        foreach (var enemy in Enemies) enemy.Object.Position = Me.position - Vector3.UnitY * 50;
        var (way, lead) = (StandOnTheWay(), GameUI.instance!.lead);
        match.Until(() => GameUI.instance!.Advice == Advice.Run && lead.Aim == Lead.Aims.Site && lead.Next == way[1]);
        char? site = lead.SiteLetter;
        match.Play(4);
        // At way[4] the first site is about 42 m away and the second about 21 m. Going by distance
        // alone the lead would change over; it must still point back to way[3].
        Me.WarpToWaypoint(way[4]);
        match.Play(2);
        Assert.Equal((site, way[3]), (lead.SiteLetter, lead.Next));
    }

    [Fact]
    public void Who_looks_out_far_off_now_and_then_does_not_call_him_off_his_way_to_the_site()
    {
        var hud = GameUI.instance!;
        foreach (var enemy in Enemies) enemy.Object.Position = Me.position - Vector3.UnitY * 50;
        StandOnTheWay();
        match.Until(() => hud.Advice == Advice.Run && hud.lead.Aim == Lead.Aims.Site);
        var (start, ahead) = (Me.position, Vector3.Normalize(Me.currentCamera!.Object.Forward with { Y = 0 }));
        var told = new List<Advice>();
        // For twelve seconds an enemy 29 m off appears for 1.3 s and is gone for as long. The list
        // gets an entry only when the advice changes, so a single entry means that it never
        // wavered.
        for (float until = Clock.Now + 12; Clock.Now < until; match.Frames())
        {
            Enemies[0].Object.Position = start + ahead * 29 - Vector3.UnitY * (Clock.Now % 2.6f < 1.3f ? 0 : 50);
            if (told.Count == 0 || told[^1] != hud.Advice) told.Add(hud.Advice);
        }
        Assert.True(told.Count == 1, string.Join(", ", told));
        // The same enemy at 14 m, who stays, does count and has to bring the advice to shoot
        // within a second.
        Enemies[0].Object.Position = start + ahead * 14;
        match.Until(() => hud.Advice == Advice.Shoot, 1);
    }

    [Fact]
    public void One_close_by_who_is_gone_for_a_moment_does_not_send_him_on_to_the_site_and_back()
    {
        var hud = GameUI.instance!;
        foreach (var enemy in Enemies) enemy.Object.Position = Me.position - Vector3.UnitY * 50;
        StandOnTheWay();
        var before = Me.position + Vector3.Normalize(Me.currentCamera!.Object.Forward with { Y = 0 }) * 14;
        Enemies[0].Object.Position = before;
        match.Until(() => hud.Advice == Advice.Shoot);
        // Here the enemy is near, at 14 m, and shows himself for 1.2 of every 2.4 seconds. In the
        // gaps the HUD may say what it likes except to run.
        for (float start = Clock.Now; Clock.Now < start + 8; match.Frames())
        {
            Enemies[0].Object.Position = before - Vector3.UnitY * ((Clock.Now - start) % 2.4f < 1.2f ? 0 : 50);
            Assert.NotEqual(Advice.Run, hud.Advice);
        }
        // Now he stays away for good, and the advice to run must come within three seconds, so the
        // patience has an end.
        Enemies[0].Object.Position = before - Vector3.UnitY * 50;
        match.Until(() => hud.Advice == Advice.Run, 3);
    }

    /// Two ways lead to the second bomb. The one past the first is a metre shorter, and he was led there before.
    [Theory, InlineData(1, "Past"), InlineData(2, "Ahead")]
    public void Once_a_bomb_burns_no_way_begins_towards_the_other(int burning, string next)
    {
        // Through Past it is 10.2 + 16.1 = 26.3 m to the meeting point, through Ahead 10.8 + 16.5
        // = 27.3 m. So the shorter way to the second bomb begins in the direction of the first.
        WayPoint start = At("Start", 20, 8), past = At("Past", 18, 18), ahead = At("Ahead", 30, 4), meeting = At("Meeting", 34, 20),
            first = At("First", 0, 2), second = At("Second", 60, 20);
        (start.LinkLeft, start.LinkRight) = (past, ahead);
        past.LinkForward = [start, meeting, first];
        ahead.LinkForward = [start, meeting];
        meeting.LinkForward = [past, ahead, second];
        first.LinkForward = [past];
        second.LinkForward = [meeting];
        Me.WarpToWaypoint(start);
        Me.bFirstMoveArrived = true;
        var lead = GameUI.instance!.lead;
        // Before a bomb burns he must have been led to Past, so that in the second case the lead
        // really has to change its mind.
        match.Until(() => lead.Aim == Lead.Aims.Site && lead.Next == past);
        Scene.All<DemolitionBomb>().Single(bomb => bomb.Id == burning).InstallBomb(true);
        match.Play(.5f);
        // With the first bomb burning Past remains right. With the second it has to be Ahead,
        // although that way is a metre longer.
        Assert.Equal(next, lead.Next!.Object.Name);

        static WayPoint At(string name, float x, float z) => new SceneObject(name) { Tag = "WayPoint", Position = new(x, 0, z) }.Add<WayPoint>();
    }

    [Fact]
    public void When_the_fuse_is_too_short_to_defuse_the_bomb_nobody_is_sent_there()
    {
        foreach (var enemy in Enemies) enemy.Object.Position = Me.position - Vector3.UnitY * 50;
        StandOnTheWay();
        Scene.All<DemolitionBomb>().Single(bomb => bomb.Id == 2).InstallBomb(true);
        var (mode, hud) = ((DemolitionMode)match.Mode, GameUI.instance!);
        // Sets the fuse by hand: at 7 s there is still time to run there, and below 3.5 s there is
        // not. The lead, its line and the text of the countdown must then all change together.
        mode.CountdownTime = 7;
        match.Until(() => hud.Next == Todo.RunToBomb, 2);
        match.Until(() => mode.CountdownTime < 3.5f);
        Assert.Equal((Lead.Aims.None, null), (hud.lead.Aim, hud.lead.Next));
        Assert.Equal("They can't defuse it in time: stay alive!", Scene.First<UIWnd_DemModeCountdown>()!.task.Text);
        Assert.NotEqual(Todo.RunToBomb, hud.Next);
    }

    [Fact]
    public void Whoever_guards_a_bomb_where_something_hides_it_from_him_is_led_on()
    {
        var bomb = Scene.All<DemolitionBomb>().Single(bomb => bomb.Id == 1);
        foreach (var enemy in Enemies) enemy.Object.Position = Me.position - Vector3.UnitY * 50;
        var site = bomb.Object.Position;
        // One point 9 m from the bomb and one 2 m from it. At the first he guards the bomb as long
        // as he sees it, and the second is where he should go when he does not.
        WayPoint here = At("Here", new(9, 0, 0)), nearer = At("Nearer", new(2, 0, 0));
        (here.LinkForward, nearer.LinkForward) = ([nearer], [here]);
        Me.WarpToWaypoint(here);
        Me.bFirstMoveArrived = true;
        bomb.InstallBomb(true);
        match.Play(.5f);
        var lead = GameUI.instance!.lead;
        Assert.NotEqual(Lead.Aims.Site, lead.Aim);
        // The wall is placed from his old position, before he is moved. At 7 m from the bomb it
        // covers 1.5 to 4.5 m to the side; after his step of 4 m his line to the bomb crosses
        // there at about 3.1 m, so it is blocked.
        new SceneObject { Position = Me.position + new Vector3(-2, 1, 3), Layer = Layers.Number("LevelObject") }.Add<BoxCollider>().Size = new(.3f, 4, 3);
        Me.WarpPosition(Me.position + new Vector3(0, 0, 4));
        match.Until(() => lead.Aim == Lead.Aims.Site && lead.Next == nearer, 1);

        WayPoint At(string name, Vector3 off) => new SceneObject(name) { Tag = "WayPoint", Position = site + off }.Add<WayPoint>();
    }

    [Fact]
    public void Who_defuses_is_marked_before_anything_else()
    {
        var (hud, bomb) = (GameUI.instance!, Scene.All<DemolitionBomb>().Single(bomb => bomb.Id == 1));
        foreach (var enemy in Enemies) enemy.Object.Position = Me.position - Vector3.UnitY * 50;
        bomb.InstallBomb(true);
        match.Until(() => !hud.objFunctional.Find("Start")!.Active);
        // Puts the bomb and the enemy on the same spot, 9 m before the player, so that their signs
        // would fall on each other if nothing kept them apart.
        Enemies[0].Object.Position = bomb.Object.Position = Me.position + Vector3.Normalize(Me.currentCamera!.Object.Forward with { Y = 0 }) * 9;
        Enemies[0].ProcessActionEventByNet(EActionState.Interaction);
        match.Until(() => hud.InPlainView == Enemies[0] && hud.Advice == Advice.Shoot, 1);
        var marker = Scene.First<UIWnd_DemModeBombTracer>()!.tracerList[0].uiCloned;
        // Done while the enemy is still in plain view. The wall that comes next would spoil the
        // aiming.
        ThrowsAtHim();
        // At eight tenths of the line to his head, so he is hidden but still at work. The line has
        // to go on calling for him to be stopped.
        new SceneObject { Position = Vector3.Lerp(Me.currentCamera.Object.Position, Enemies[0].HeadPosition, .8f), Layer = Layers.Number("LevelObject") }
            .Add<BoxCollider>().Size = new(3, 3, .3f);
        match.Until(() => hud.Next == Todo.StopDefuser, 1);
        // Far enough from the bomb's own marker to be told from it, and near enough to be seen as
        // belonging to the same place.
        Assert.InRange(Apart(), 50, 200);     // it lies on none
        Enemies[0].ProcessActionEventByNet(EActionState.Idle);
        match.Until(() => hud.Next != Todo.StopDefuser, 1.5f);

        // Compares the places in the picture only; a difference in depth between the two signs
        // would not help the eye.
        float Apart() => Vector2.Distance(new(hud.objFoe.LocalPosition.X, hud.objFoe.LocalPosition.Y), new(marker.LocalPosition.X, marker.LocalPosition.Y));

        void ThrowsAtHim()
        {
            var grenade = (ovSkillThrow)Arena.Teach(Me, 200001);
            grenade.bPlayerSkill = true;
            Me.skillManager.CheckAndStartSkill(grenade, true, null);
            // Waits until the throw is being aimed and the arrow is up, since the places of the
            // signs are to be judged in that state.
            match.Until(() => grenade.bThrowTargeting && hud.foeArrow.ActiveInTree, 2);
            match.Frames(3);
            Assert.InRange(Vector3.Distance(hud.RingedAt!.Value, Enemies[0].HeadPosition), 0, 3);
            Assert.InRange(Apart(), 50, 200);
            // Ends the throw without letting it go, so no grenade disturbs the rest of the test.
            Me.skillManager.ForceSkillEnd();
        }
    }
}
