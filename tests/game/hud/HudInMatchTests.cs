/*
 * Plays a match against two paused bots and checks what the display makes of it: marks, map,
 * messages, counters and the pictures of death and victory. xUnit builds the class anew for each
 * case, so the match is fresh and a test may spoil it freely. A test changes the match or calls
 * the display directly, lets frames pass so that the display can take it in, and then reads scene
 * objects through Hud. Bots are often sunk below the ground, which takes them out of sight without
 * killing them.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

public sealed class HudInMatchTests : IDisposable
{
    readonly LocalMatch match = new(LocalMatch.Desert, 1, new() { Bots = 2 });

    /// <summary>
    /// Looked up at each use and not stored, so it yields the display that is current at that
    /// moment.
    /// </summary>
    static GameUI Hud => GameUI.instance!;

    public HudInMatchTests()
    {
        match.PauseBots();
        match.Play(4);      // the first run, and the banner
    }

    /// <summary>
    /// xUnit calls this after each case, a failed one too, so no match outlives its test.
    /// </summary>
    public void Dispose() => match.Dispose();

    [Fact]
    public void Through_a_scope_whoever_shoots_at_me_is_marked_on_its_rim()
    {
        const float Glass = 330, Arc = 180;
        match.Hold(Key.C);
        match.Until(() => match.Me.currentWeapon!.eType == EWeaponType.Sniper);
        match.Play(1);
        // The button is fed down and stays down until it is released below, as the scope is looked
        // through only in between.
        Input.FeedKey(Key.MouseLeft, true);
        match.Until(() => Hud.LooksThroughScope);
        Hud.ShowDamagedEffect(match.Bots[0], EDamageType.Bullet);
        match.Frames(2);
        // Scale times Arc is the size at which the mark is drawn. It must exceed Glass, which
        // takes a scale above 330 / 180, about 1.83; without the scope it has to fall below that
        // again.
        Assert.True(Hud.uiAttackerDirMark.mainGO.LocalScale.X * Arc > Glass);
        Input.FeedKey(Key.MouseLeft, false);
        match.Until(() => !Hud.LooksThroughScope);
        match.Frames(2);
        Assert.True(Hud.uiAttackerDirMark.mainGO.LocalScale.X * Arc < Glass);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(0, -1)]
    public void The_mark_points_at_the_attacker_who_stays_on_the_map_until_he_dies(float right, float ahead)
    {
        var (bot, view) = (match.Bots[0], match.Me.currentCamera!.Object);
        // Places the bot 10 m away, level with the view. With (0, -1) he stands straight behind,
        // and the mark must then point down, its Up being (0, -1, 0).
        bot.Object.Position = match.Me.Object.Position + (view.Right * right + view.Forward with { Y = 0 } * ahead) * 10;
        Hud.ShowDamagedEffect(bot, EDamageType.Bullet);
        Assert.True(Vector3.Distance(new(right, ahead, 0), Hud.uiAttackerDirMark.mainGO.Up) < .05f);
        match.Play(2);
        // Two seconds on, the hit's colour and the arrow are gone, but the attacker is still on
        // the map.
        Assert.Equal((false, false, true), (Hud.objHitEffect.Active, Hud.uiAttackerDirMark.mainGO.Active, bot.Marker!.Active));
        Hud.ShowDamagedEffect(match.Bots[1], EDamageType.Bullet);
        match.Kill(match.Bots[1], match.Me);
        match.Frames(2);
        // The second attacker was the latest, but he is dead, so the mark has to fall back to the
        // first, who still lives.
        Assert.Equal((bot, true), (Hud.uiAttackerDirMark.attacker, Hud.MiniMap_AttackMark.Active));
        match.Kill(bot, match.Me);
        match.Frames(2);
        Assert.Equal((false, false), (bot.Marker.Active, Hud.MiniMap_AttackMark.Active));
    }

    [Theory, InlineData(.3f, false), InlineData(.4f, true)]
    public void Whoever_has_nearly_been_killed_at_once_reads_by_whom(float share, bool told)
    {
        var (me, bot) = (match.Me, match.Bots[0]);
        // Two hits of .3 take 60% of his health and are not worth a word; two of .4 take 80% and
        // are. The limit lies in between.
        for (int hit = 0; hit < 2; hit++) bot.DeliverHit(me, new() { attackerTop = bot, fDamageAmount = me.Status!.MaxHealth * share });
        match.Frames();
        Assert.Equal(told, Sight.Reads($": {Util.GetPlayer(bot.uNetId)!.ShownName}"));
    }

    [Fact]
    public void The_top_of_the_display_is_painted_anew_only_when_it_has_news()
    {
        // Sunk out of the way, the bots give the display no news of their own during the count.
        foreach (var bot in match.Bots) bot.Object.Position -= Vector3.UnitY * 30;
        match.Play(6);      // the match has told its goal
        var (atlas, runs) = (new PaintedAtlas(1), new List<PanelRun>());
        // Fills the new atlas before counting starts, so that what is painted for the first time
        // is not taken for a repaint.
        for (int i = 0; i < 20; i++, atlas.Finish()) Interface.Collect(atlas, Screen.Size, runs);
        // The runs stand in the same order as Interface.Panels, so a panel's index there finds its
        // run.
        var top = runs[Interface.Panels.IndexOf(Hud.Object.Find("Main/Top")!.Get<Panel>()!)];
        int version = top.Version;
        for (int i = 0; i < 50; i++, Interface.Collect(atlas, Screen.Size, runs)) match.Frames();
        Assert.True(top.Version <= version + 2, $"Painted {top.Version - version} times.");     // the clock has gone on
    }

    [Theory, InlineData(-1), InlineData(1)]
    public void A_mark_at_the_edge_keeps_clear_of_the_warning_there(int side)
    {
        const float Radius = 34;        // of a bomb's mark with its arrow, in pixels
        Hud.objBeside.Active = true;
        match.Frames();
        // The frame before has hidden the sign again, so it is switched on anew and no further
        // frame is run before the marks are asked for.
        Hud.objBeside.Active = true;        // nobody is there
        // Takes the distance without its sign and then sets the sign, so the warning lands on the
        // wanted side wherever it was.
        Hud.objBeside.LocalPosition = Hud.objBeside.LocalPosition with { X = side * MathF.Abs(Hud.objBeside.LocalPosition.X) };
        // Walks once round the edge in steps of .05 radians, 126 places in all.
        for (float angle = 0; angle < MathF.Tau; angle += .05f)
        {
            var mark = Hud.ClearOfSigns(UIUtil.AtEdge(angle));
            Assert.False(mark is { X: > 450, Y: < -130 + Radius }, $"{mark} lies on the weapons.");
            var (place, size) = (GameUI.UiRoot!.Locate(Hud.objBeside.Find("Arrow")!), Hud.objBeside.Find("Arrow")!.Get<Sprite>()!.Size);
            // Two boxes overlap only if they are too close on both axes, hence the two conditions
            // joined: closer than half the arrow plus the mark's radius in X and in Y.
            Assert.False(MathF.Abs(place.X - mark.X) < size.X / 2 + Radius && MathF.Abs(place.Y - mark.Y) < size.Y / 2 + Radius, $"{angle}");
        }
    }

    [Fact]
    public void No_mark_lies_on_the_line_of_what_to_do()
    {
        const float Radius = 26;
        match.Until(() => Hud.objNext.Active);
        match.Frames(2);
        var taken = new TakenPlaces(Hud);
        // Gathers the places already taken; FreePlaceFor can only keep clear of what has been
        // found here.
        taken.Find(match.Me, Camera.Main!);
        var (line, half) = (GameUI.UiRoot!.Locate(Hud.objNext), Hud.objNext.Get<Sprite>()!.Size / 2);
        for (float x = -240; x <= 240; x += 40)
        {
            // The wanted place is 37 below the middle of the line, at 13 points from -240 to 240,
            // so that the mark would crowd the line unless it is moved.
            var mark = taken.FreePlaceFor(new(x, line.Y - 37, 0), default, float.NegativeInfinity, float.PositiveInfinity, away: null);
            Assert.False(MathF.Abs(mark.X - line.X) < half.X + Radius && MathF.Abs(mark.Y - line.Y) < half.Y + Radius, $"{mark}, which was to be at {x}");
        }
    }

    [Fact]
    public void The_line_of_what_to_do_keeps_its_place_and_never_lies_on_my_soldier()
    {
        var (line, places, across) = (Hud.objNext, new HashSet<Vector3>(), new List<string>());
        // Every fourth cover with three turns each keeps the run short but still varied.
        foreach (var point in Scene.All<MultyCoverPoint>().Where((_, i) => i % 4 == 0).ToList())
            foreach (int turn in (int[])[0, 60, 180])
            {
                FightViewTests.Stand(match, point, Vector3.Transform(point.forward, Rotations.About(Vector3.UnitY, turn)));
                match.Play(1.5f);
                Assert.True(line.ActiveInTree);
                var middle = GameUI.UiRoot!.Locate(line);
                places.Add(middle);
                // His highest point on the display lies above the line's lower edge, so they
                // overlap. Such cases are collected and reported together at the end.
                if (TakenPlaces.BodyOf(match.Me, Camera.Main!).High > middle.Y - line.Get<Widget>()!.Height / 2) across.Add($"{LevelPlan.NameOf(point)}, turned by {turn}");
            }
        // The set compares positions exactly, so a single entry proves that the line has not moved
        // at all.
        Assert.Single(places);
        Assert.True(across.Count == 0, string.Join('\n', across));
    }

    [Fact]
    public void The_map_shows_an_enemy_in_sight_and_forgets_him_when_he_has_been_gone_for_a_while()
    {
        var (bot, view) = (match.Bots[0], match.Me.currentCamera!.Object);
        match.Bots[1].Object.Position -= Vector3.UnitY * 20;
        bot.Object.Position = match.Me.position + Vector3.Normalize(view.Forward with { Y = 0 }) * 6;
        match.Until(() => bot.Marker!.Active, .5f);
        bot.Object.Position -= Vector3.UnitY * 20;
        // One second after he vanished the marker must still be there, and it has two more to go:
        // he is forgotten between 1 and 3 seconds.
        match.Play(1);
        Assert.True(bot.Marker!.Active);
        match.Until(() => !bot.Marker.Active, 2);
    }

    [Fact]
    public void The_map_shows_whom_all_hunt_wherever_he_is_unless_he_is_cloaked()
    {
        var (bot, victim) = (match.Bots[0], match.Registry.MyPlayer!);
        foreach (var one in match.Bots) one.Object.Position -= Vector3.UnitY * 30;
        // Books ten kills straight into the score, with my player as the victim and the bot as the
        // killer, so no fight is needed to make him the hunted one.
        for (int kill = 0; kill < 10; kill++) KillScore.Book(victim, Util.GetPlayer(bot.uNetId)!, EDamageType.Bullet, EHitBox.Body);
        match.Until(() => bot.Marker!.Active, 1);
        bot.SetShader(Shader.Cloak, 5, eShaderState.Cloacking);
        match.Until(() => !bot.Marker!.Active, 1);
    }

    [Fact]
    public void Alone_against_all_the_map_shows_who_is_about_to_win_until_another_is_as_near()
    {
        var (bot, goal) = (match.Bots[0], ((VersusMode)match.Mode).GoalScore);
        foreach (var one in match.Bots) one.Object.Position -= Vector3.UnitY * 30;
        // Brings him within LastKills of the goal. The sum is an int, so it needs the cast back to
        // the byte that holds kills.
        bot.kill = (byte)(goal - VersusMode.LastKills);
        match.Until(() => bot.Marker!.Active, 1);
        // With the same number of kills nobody stands out any more, and the marker has to go.
        match.Me.kill = bot.kill;
        match.Until(() => !bot.Marker!.Active, 4);      // he may just have been told to look for him
    }

    [Fact]
    public void A_full_weapon_skill_is_named_and_glows_when_there_is_somebody_to_use_it_on()
    {
        foreach (var one in match.Bots) one.Object.Position -= Vector3.UnitY * 30;
        GameUI.Learn(GameUI.HasHit);
        match.Play(6);      // the match has told its goal
        match.Me.gunSkillManager!.SetGageMax();
        // For two seconds the skill is full but nobody is in reach, so it must stay unmentioned at
        // all twenty looks.
        for (int i = 0; i < 20; i++, match.Play(.1f)) Assert.False(Hud.TellsGunSkill);
        match.Bots[0].bGodMode = false;
        match.Bots[0].Object.Position = match.Me.position + Vector3.Normalize(match.Me.currentCamera!.Object.Forward with { Y = 0 }) * 6;
        match.Until(() =>
        {
            Hud.ReadAnew();
            return Hud.TellsGunSkill && Hud.HasNotice;
        }, 20);
        GameUI.Learn("GunSkillHelp");
        // With the help learnt, the slot's glow is what is left to watch: it goes out when the
        // enemy sinks and comes back when he rises to the same place.
        match.Bots[0].Object.Position -= Vector3.UnitY * 30;
        match.Until(() => !Hud.TellsGunSkill && !Hud.uiGunSkillSlot.skillReady.Active, 1);
        match.Bots[0].Object.Position += Vector3.UnitY * 30;
        match.Until(() => Hud.uiGunSkillSlot.skillReady.Active, 1);
    }

    [Fact]
    public void When_the_display_goes_its_map_does_not_fill_the_screen()
    {
        var camera = new SceneObject("Map").Add<Camera>();
        Hud.InitMiniMap(camera);
        // The camera is an object of its own and outlives the display, which has to switch it off
        // as it goes.
        Hud.Object.Destroy();
        match.Frames(1);
        Assert.False(camera.Enabled);
    }

    [Fact]
    public void A_key_that_leads_nowhere_is_refused_and_the_told_one_named()
    {
        var pad = Hud.controller;
        const float WithinShot = 20;        // metres: of some cover, but who is nearer need not run
        foreach (var bot in match.Bots) bot.Object.Position += Vector3.UnitY * WithinShot;
        match.Until(() => pad.objLead.Active, 3);
        int barred = Array.FindIndex(pad.btnMove, button => !button.Enabled);
        // The keys stand in the order of btnMove, so the index of the barred button picks the key
        // that leads nowhere. Without a barred button the index would be -1 and the test would
        // stop here.
        match.Hold(((Key[])[Key.W, Key.A, Key.D, Key.S])[barred]);
        string told = pad.KeyOf(Hud.lead.Slot!.Value);
        Assert.StartsWith($"Can't go that way. Press {told} ", pad.objNoCover.InChildren<Label>()!.Reading);
        // The sign in the world must name the same key as the refusal, or the player would read
        // two different answers.
        Assert.Equal((true, true, told), (pad.IsRefusing, Hud.objWayMark.Active, Hud.objWayMark.Find("Key/Label")!.Get<Label>()!.Text));
        pad.ShowLead(ControlType.TurnRound);        // somebody hits him from behind: he still reads why he does not run
        Assert.True(pad.IsRefusing);
    }

    [Fact]
    public void The_last_kills_picture_tells_whose_shot_it_was_for_as_long_as_it_stands()
    {
        match.Kill(match.Bots[0], match.Bots[1]);
        // Starts the closing picture directly, without playing the match to its end.
        Hud.OnGameEnd_PlayEffect(null, default, 3, true);
        match.Frames(2);
        var (card, killer) = (Hud.uiLastShot.Object, Util.GetPlayer(match.Bots[1].uNetId)!.ShownName);
        Assert.True(card.ActiveInTree);
        Assert.Contains(killer, card.Find("Words")!.Get<Label>()!.Text);
        Assert.NotEqual("", card.Find("GunName")!.Get<Label>()!.Text);
        Hud.OnGameEnd_StopEffect();
        Assert.False(card.Active);
    }

    [Fact]
    public void My_killers_card_names_who_and_what_else_has_taken_much_of_my_health()
    {
        var (me, helper, killer) = (match.Me, match.Bots[0], match.Bots[1]);
        var others = Hud.uiKiller.Object.Find("Others")!;
        // Three hits of .3 leave a tenth of his health, so he lives until the kill below. The
        // second comes from an explosion and is listed as a barrel, not under the helper's name a
        // second time.
        Hit(helper, .3f, EDamageType.Bullet);
        Hit(helper, .3f, EDamageType.ObjectExplosion);
        Hit(killer, .3f, EDamageType.Bullet);
        match.Kill(me, killer);
        Assert.Equal((true, $"with {Util.GetPlayer(helper.uNetId)!.ShownName}, a barrel"), (others.ActiveInTree, others.Find("Words")!.Get<Label>()!.Text));
        // The second round needs him alive again, with the damage of his last life behind him.
        match.Until(() => !me.IsDead());
        // A tenth of his health is too little to be named, so the card shows without its line of
        // others.
        Hit(helper, .1f, EDamageType.Bullet);
        match.Kill(me, killer);
        Assert.True(Hud.uiKiller.Object.ActiveInTree && !others.Active);

        void Hit(CharacterHuman by, float share, EDamageType means) =>
            by.DeliverHit(me, new() { attackerTop = by, fDamageAmount = share * me.CurrentStatus!.MaxHealth, eDamageType = means });
    }

    [Fact]
    public void With_a_third_of_the_time_gone_a_goal_out_of_reach_gives_way_to_the_most_kills()
    {
        match.Play(3);
        var (mode, time) = ((VersusMode)match.Mode, match.Mode.Time);
        // After some seven seconds of play, 170 more leave nearly all the time to go. Below, the
        // limit is set to twice what has passed, so half is gone, which is beyond a third.
        time.Limit = time.Elapsed + 170;
        Assert.False(mode.IsDecidedByTime);
        time.Limit = time.Elapsed * 2;
        Assert.True(mode.IsDecidedByTime);
    }

    [Fact]
    public void The_last_seconds_say_how_the_match_stands_and_its_end_how_it_ended()
    {
        match.Kill(match.Bots[0], match.Me);
        // 31 seconds less the 2.5 played leave 28.5, read as 28: the clock drops the fraction. In
        // the same way 6 less 2.5 reads as 3 below.
        match.Mode.Time.Limit = match.Mode.Time.Elapsed + 31;
        match.Play(2.5f);
        Assert.Equal("28 s left: you're winning!", Hud.uiNews.message.Reading);     // as the clock above it
        match.Mode.Time.Limit = match.Mode.Time.Elapsed + 6;
        match.Play(2.5f);
        Assert.Equal("3 s left: you're winning!", Hud.uiNews.message.Reading);
        // Brings the bot level with me at one kill each while the message stands, so its words
        // must change without a new message.
        match.Kill(match.Bots[1], match.Bots[0]);
        Assert.Equal("3 s left: it's tied!", Hud.uiNews.message.Reading);            // as the kills beside the clock
        match.Until(() => Hud.ClearObj.Active);
        Assert.Equal("Your place: 1.\nThe top three win.", Hud.uiOutcome.Reading);
        match.Until(() => Hud.GetUIWnd(eUIWndType.ResultWnd)!.IsVisible());
        Assert.True(Hud.uiOutcome.Object.ActiveInTree);     // the page has yet to fade in
        match.Until(() => !Hud.uiOutcome.Object.ActiveInTree, 1);
    }

    [Fact]
    public void Advice_is_read_below_the_clock_and_praise_below_the_kills_one_at_a_time()
    {
        Hud.UIWnd_ShowSimpleNotice(true, "Weapon skill ready! Press 3. You deal 25% more damage for a short time.");
        Hud.KillMarkActivate(EDamageType.Bullet, EHitBox.Head, 5, false, false, false);
        match.Play(.3f);
        var notice = Hud.GetUIWnd(eUIWndType.SimpleNotice)!.Object;
        Assert.Equal(1, notice.Get<Panel>()!.Alpha);
        Assert.InRange(notice.Get<Widget>()!.Size.X, 300, 560);     // beside the list of kills
        var place = PlaceOf(Hud.uiKillMarkPlate);
        Assert.True(place.Low is { X: > 360, Y: > 180 } && place.High.Y < 232, $"{place}");      // off the ground, and below the newest kill

        // Five kills in a row earn me praise, which has to wait until the kill mark has gone.
        // Further down it is the other way round, and the new mark waits for the praise.
        for (int kill = 0; kill < 5; kill++) KillScore.Book(Util.GetPlayer(match.Bots[0].uNetId)!, match.Registry.MyPlayer!, EDamageType.Bullet, EHitBox.Body);
        Assert.Equal((true, false), (Hud.objKillMark.Active, Hud.objMsgBoard.Active));
        match.Until(() => Hud.objMsgBoard.Active, 3);
        Hud.KillMarkActivate(EDamageType.Bullet, EHitBox.Head, 1, false, false, false);
        Assert.False(Hud.objKillMark.Active);
        match.Play(.3f);
        foreach (var board in (SceneObject[])[Hud.objMsgBoard, Hud.objGreatBoard])
        {
            var (low, high) = PlaceOf(board.Get<Sprite>()!);
            // Heights must match exactly, while the right edges may differ by less than 1. The
            // left edges are not compared, as the boards may differ in width.
            Assert.Equal((place.Low.Y, place.High.Y, place.High.X), (low.Y, high.Y, high.X), (a, b) => MathF.Abs(a.Item3 - b.Item3) < 1 && (a.Item1, a.Item2) == (b.Item1, b.Item2));
        }

        // Takes the object's place as the middle of the sprite and goes half its size both ways to
        // get two corners.
        static (Vector3 Low, Vector3 High) PlaceOf(Sprite plate)
        {
            var (middle, half) = (GameUI.UiRoot!.Locate(plate.Object), new Vector3(plate.Size / 2, 0));
            return (middle - half, middle + half);
        }
    }

    [Fact]
    public void Whatever_happens_at_once_no_line_lies_on_another()
    {
        foreach (var bot in match.Bots) bot.Object.Position -= Vector3.UnitY * 30;
        Hud.UIWnd_ShowSimpleNotice(true, "Weapon skill ready! Press 3. You deal 25% more damage for a short time.");
        foreach (int kills in (int[])[1, 3, 5])
        {
            Hud.ShowComboUI(true);
            Hud.KillMarkActivate(EDamageType.Bullet, EHitBox.Head, kills, false, false, false);
            Observe($"{kills} kills and a lesson");
            Hud.uiNews.Call("Match point! One more kill!", .5f, Theme.Signal);
            Observe($"{kills} kills and the match point");
            Hud.uiNews.ShowMessage("Somebody has ten kills in a row", .5f, float.MaxValue);
            Observe($"{kills} kills and news");
        }
        match.Hold(Key.S);
        // Switched on by hand, so the plate is there whether or not S leads somewhere from this
        // cover.
        Hud.controller.objNoCover.Active = true;
        Observe("a refused key");

        void Observe(string when)
        {
            // Twelve looks of .05 s cover .6 s, a little longer than the .5 s given to the
            // messages, so their coming and going are seen as well.
            for (int i = 0; i < 12; i++)
            {
                match.Play(.05f);
                ReadLines.ExpectApart(when);
            }
        }
    }

    [Fact]
    public void The_match_is_left_once_however_often_the_player_asks()
    {
        var boxes = Core.Presenter.Get<UI_BeforeLoadBundle>()!;
        Hud.OpenPauseState();
        Hud.ExitBtnClick_UserQuit(false);
        Assert.Equal((true, true), (match.IsOver, boxes.IsShown));
        boxes.End_LoadWaitUI();     // each way out would put the overlay up again
        // Three more ways out are tried after the match is over, and none may bring the overlay
        // back.
        Hud.ExitBtnClick();
        Hud.ExitBtnClick_UserQuit(true);
        Hud.Exit_NetworkDisconnected();
        Assert.False(boxes.IsShown);
    }

    [Fact]
    public void My_rounds_and_my_health_are_shown()
    {
        var (me, bar) = (match.Me, Hud.Object.InChildren<UIWnd_HpBar>(true)!);
        int full = me.currentWeapon!.iRemainAmmun;
        match.Hold(Key.MouseLeft, 1);
        Assert.True(me.currentWeapon.iRemainAmmun < full);
        Assert.Equal(me.currentWeapon.iRemainAmmun, Shown(Hud.uiWeaponSlot[0].SlotInfo.uiBulletRemain));
        // Shots take nothing off him while he is invincible, so the health check has to wait for
        // that to end.
        match.Until(() => !me.Invincible);
        Skirmish.Shoot(match.Bots[0], me, 30);
        match.Frames();
        Assert.True(me.fHealth_s < me.Status!.MaxHealth);
        // Health is rounded up, so 69.2 reads as 70 and the last fraction of a point does not read
        // as 0.
        Assert.Equal((int)MathF.Ceiling(me.fHealth_s), Shown(bar.digit));
    }

    [Fact]
    public void The_grey_picture_of_my_death_holds_neither_my_last_health_nor_the_colour_of_the_hit_nor_praise_and_the_next_shows_me_unhurt()
    {
        match.Until(() => !match.Me.Invincible);
        for (int kill = 0; kill < 5; kill++) KillScore.Book(Util.GetPlayer(match.Bots[0].uNetId)!, match.Registry.MyPlayer!, EDamageType.Bullet, EHitBox.Body);
        match.Frames();
        Assert.True(Hud.objMsgBoard.Active);
        Hud.ShowDamagedEffect(match.Bots[0], EDamageType.Grenade);
        match.Kill(match.Me, match.Bots[0]);
        // A hit that arrives after his death must not light its colour either, which is why one is
        // shown on both sides of the kill.
        Hud.ShowDamagedEffect(match.Bots[0], EDamageType.Bullet);
        match.Frames();
        Assert.All(Hud.uiOfTheLiving, panel => Assert.Equal(0, panel.Alpha));
        Assert.DoesNotContain(Hud.HitEffectObjects, effect => effect.HitEffectObject!.Active);
        Assert.False(Hud.objMsgBoard.Active);
        // Stops at the first moment the bar is visible again, because a leftover of the old health
        // would show just then.
        match.Until(() => Hud.uiOfTheLiving[0].Alpha > 0, 20);
        Assert.Equal((int)match.Me.Status!.MaxHealth, Shown(Hud.Object.InChildren<UIWnd_HpBar>(true)!.digit));
    }

    [Fact]
    public void The_other_weapon_keeps_its_colours_and_has_a_sign_while_it_is_empty()
    {
        var other = match.Me.InventoryManager!.FindNextWeapon(match.Me.currentWeapon)!;
        var shown = Hud.uiWeaponSlot[1].SlotInfo;
        foreach (int rounds in (int[])[0, 3])
        {
            other.iRemainAmmun = rounds;
            match.Frames(2);
            // Empty or not, the picture stays white; only the sign tells the two apart.
            Assert.Equal((rounds == 0, Color.White), (shown.objEmpty!.Active, shown.uiWeaponImage.Color));
        }
    }

    /// <summary>
    /// Reads a number back from its sprites, whose names end in their figure and whose first entry
    /// holds the units. Names ending in 5, 2 and 1 are taken from the back: 1, then 12, then 125. A
    /// sprite whose name is null or empty is passed over and adds no digit.
    /// </summary>
    static int Shown(Sprite[] digits)
    {
        int number = 0;
        for (int i = digits.Length - 1; i >= 0; i--)
            if (digits[i].SpriteName is [.., var figure]) number = number * 10 + (figure - '0');
        return number;
    }

    [Fact]
    public void The_cross_that_says_my_shots_are_blocked_is_explained_and_goes_when_I_die()
    {
        var (eye, cross) = (Camera.Main!.Object, DynamicUI.instance!.objBlocked);
        match.Until(() => !match.Me.Invincible);
        Input.FeedKey(Key.MouseLeft, true);
        match.Play(.8f);
        // Puts a box 4.2 m along the line of sight while he is already firing, so his shots are
        // suddenly blocked.
        new SceneObject { Position = eye.Position + eye.Forward * 4.2f, Layer = Layers.Number("LevelObject") }.Add<BoxCollider>();
        match.Play(.3f);
        Assert.True(cross.Active);
        match.Until(() => Hud.Next is Todo.AimPastLeft or Todo.AimPastRight, 2);
        match.Kill(match.Me, match.Bots[0]);
        match.Frames(3);
        Assert.Equal((true, false), (match.Me.IsDead(), cross.Active));
    }

    [Fact]
    public void A_cross_tells_before_he_fires_that_a_crate_covers_the_part_of_his_enemy_that_he_aims_at()
    {
        const float Away = 9, CrateBefore = 1.2f, CrateHeight = .6f, Knee = .35f, Head = .85f;        // metres
        match.PauseBots();
        // Waits until nobody is protected any more, so that the foe is a target like any other.
        match.Until(() => !match.Me.Invincible && match.Bots.All(bot => !bot.Invincible));
        var (me, foe, cross) = (match.Me, match.Bots.First(bot => !bot.IsSameTeam(match.Me)), DynamicUI.instance!.objBlocked);
        var ahead = Vectors.Normalise(me.GetViewDirection() with { Y = 0 });
        // The scene is built 60 m up, with its own floor, so that nothing of the map gets between
        // them.
        Vector3 ground = new(0, 60, 0), place = ground + ahead * Away;
        // The box is 2 m thick and its middle lies 1 m below the ground height, so its top is
        // where they stand.
        new SceneObject { Position = ground - Vector3.UnitY, Layer = Layers.Number("Floor") }.Add<BoxCollider>().Size = new(60, 2, 60);
        // Raised by half its height, the crate stands on the floor and reaches .6 m: above the
        // knee at .35, below the head at .85.
        new SceneObject { Position = place - ahead * CrateBefore + Vector3.UnitY * CrateHeight / 2, Layer = Layers.Number("LevelObject") }.Add<BoxCollider>().Size =
            new(1.2f, CrateHeight, 1.2f);

        Assert.Equal((true, false), (IsCrossedAt(Knee), IsCrossedAt(Head)));

        bool IsCrossedAt(float height)
        {
            for (int i = 0; i < 40; i++)
            {
                // Both are put back on each pass, so neither drifts while the view settles.
                me.WarpPosition(ground);
                foe.WarpPosition(place);
                var eye = Camera.Main!.Object;
                // The camera does not sit where his view starts, so the view cannot simply be set
                // to the wanted direction. The camera's error, wanted direction less its own
                // Forward, is added to the view instead, and shrinks over the passes.
                me.rViewRotation.FromLookDirection(me.GetViewDirection() + Vectors.Normalise(place + Vector3.UnitY * height - eye.Position) - eye.Forward, Vector3.UnitY);
                match.Frames();
            }
            return cross.Active;
        }
    }

    [Fact]
    public void The_map_marks_who_has_fallen_but_not_who_has_left()
    {
        var (fallen, gone) = (match.Bots[0], match.Bots[1]);
        match.Kill(fallen, match.Me);
        // He leaves without having been killed, so his marker must not appear beside that of the
        // fallen one.
        gone.OnEscape();
        match.Frames(2);
        Assert.Equal((true, false), (fallen.DeadMark!.Active, gone.DeadMark!.Active));
    }

    [Fact]
    public void Death_ends_the_count_down_of_a_reload()
    {
        // Some rounds have to be spent first, as a full magazine gives no reason to reload.
        match.Hold(Key.MouseLeft, .3f);
        match.Hold(Key.R);
        Assert.Equal(EAimType.Reload, DynamicUI.instance!.eAimType);
        match.Kill(match.Me, match.Bots[0]);
        match.Frames(2);
        Assert.Equal(EAimType.Default, DynamicUI.instance.eAimType);
    }

    [Fact]
    public void The_dead_see_their_wait_counted_down()
    {
        match.Kill(match.Me, match.Bots[0]);
        match.Frames();
        Assert.Equal(("Respawn in 5", false), (Hud.uiResurrect_Txt.Text, Input.MouseCaptured));
        // Of the 5 seconds 1.9 are left, shown as 2: the wait is rounded up, unlike the clock.
        match.Play(3.1f);
        Assert.Equal("Respawn in 2", Hud.uiResurrect_Txt.Text);
        match.Play(3);
        Assert.Equal((false, true), (Hud.objResurrectTimer.Active, Input.MouseCaptured));
        match.Until(() => match.Me.CanBeHurt);
        // Only 4 seconds remain, less than the wait of 5, so he would not come back and is told so
        // instead of being given a count.
        match.Mode.Time.Limit = match.Mode.Time.Elapsed + 4;
        match.Kill(match.Me, match.Bots[0]);
        match.Frames();
        Assert.Equal("Match is ending", Hud.uiResurrect_Txt.Text);
    }

    [Theory]
    [InlineData(10, true)]
    [InlineData(-10, false)]
    public void A_bomb_site_behind_me_is_marked_at_the_edge_on_its_own_side(float ahead, bool seen)
    {
        var (window, view) = (Hud.Object.InChildren<UIWnd_DemModeBombTracer>(true)!, match.Me.currentCamera!.Object);
        var tracer = new UIWnd_DemModeBombTracer.BombTracerUI();
        // The site lies 3 m to the right in the camera's own axes, 10 m ahead or behind. Either
        // way its sign belongs on the right half: between 1 and 450 if seen, from 450 to 561 at
        // the edge.
        tracer.Init(Interface.AddChild(Hud.Object, window.objTracerSrc), new("Site") { Position = view.ToWorld(new(3, 0, ahead)) });
        tracer.Update();
        Assert.Equal((seen, !seen), (tracer.edgeIn.ActiveInTree, tracer.edgeOut.ActiveInTree));
        Assert.InRange(tracer.uiCloned.LocalPosition.X, seen ? 1 : 450, seen ? 450 : 561);
        // An Up that is almost entirely X means the arrow at the edge points to the right.
        if (!seen) Assert.True(tracer.edgeOut.Up.X > .99f);
    }

    [Fact]
    public void An_idle_frame_allocates_nothing()
    {
        // The hit brings its effects into use, and three seconds let them run out, so what is
        // measured is the idle display after them.
        Hud.ShowDamagedEffect(match.Bots[0], EDamageType.Bullet);
        match.Play(3);
        Assert.Equal(0, Garbage.Of(() => match.Frames(10)));
    }

    [Fact]
    public void The_plain_camera_looks_at_him_along_his_view()
    {
        var camera = match.Me.currentCamera!;
        camera.ChangeCameraProfile(eCamProfileType.Default);
        match.Play(1);
        var toHim = Vectors.Normalise(match.Me.GetViewLocation() - camera.Object.Position);
        // A dot product of .999 allows about 2.6 degrees between the camera's direction and the
        // way to him, and .99 about 8 degrees between that way and his own view.
        Assert.True(Vector3.Dot(toHim, camera.Object.Forward) > .999f && Vector3.Dot(toHim, match.Me.GetViewDirection()) > .99f);
    }
}
