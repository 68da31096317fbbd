/*
 * Plays rounds of a demolition match from the host's side and checks planting, defusing, round
 * ends, closing shots and the words on the screen. The match asks the server to relay its messages
 * and acts when they come back, so the local Until hands relays back while it waits. Tests that
 * call match.Until leave them unanswered, which serves to hold back the host's word. Work reports
 * finished work at a bomb, Wipe lets soldiers fall without a killer, and Score gives the player's
 * team first.
 */
using System.Linq;
using System.Numerics;
using static Game.DemolitionMode;
using static Game.WYUSER_GAMESERVER_PROTOCOL;

namespace Game.Tests;

/// Rounds about a bomb, as their host lives through them. The player attacks, and stands two metres from the first bomb.
public sealed class DemolitionTests : ServedMatch
{
    DemolitionMode Mode => (DemolitionMode)match.Mode;
    (int, int) Score => (match.Battle.teamInfos[0].TeamScore, match.Battle.teamInfos[1].TeamScore);

    public DemolitionTests() : base(eGameMode.Normal_Team_Demolition_Mode) => Begin();

    /// Plays on while the server hands every relay back, as it does to all in the room.
    float Until(Func<bool> condition, float seconds = 10) => match.Until(() =>
    {
        // Tell takes its values one by one, so the bytes are boxed singly to go out as they came.
        // This happens before the condition is asked, hence in the same check.
        foreach (byte[] relay in Sent(WY_BROADCAST_REQ))
            line.Tell((ushort)WY_BROADCAST_NOTICE, Array.ConvertAll(relay, value => (object)value));
        return condition();
    }, seconds);

    void Work(CharacterHuman soldier, byte bomb)
    {
        // Sends the notice that a soldier has done his work, without the time it would take him.
        // The same notice plants a bomb that is not yet installed and defuses one that burns.
        Tell(WY_BROADCAST_NOTICE, soldier.uNetId, (ushort)PTP_ID.DEMMODE_BOMB_INTERACTION_REQ, bomb);
        int frames = 0;
        // The condition holds at its third check, which gives the match time to take in the notice
        // and its echo.
        Until(() => frames++ == 2);
    }

    void Wipe(params CharacterHuman[] soldiers)
    {
        // There is no attacker, so nobody is credited with a kill. Tests that need a killer use
        // match.Kill.
        foreach (var soldier in soldiers) soldier._ProcessDead(null);
    }

    [Fact]
    public void A_bomb_in_reach_is_planted_and_goes_off_after_forty_seconds()
    {
        Until(() => !GameUI.instance!.objFunctional.Find("Start")!.Active);       // until then nothing else is said
        // Neither call may plant anything: the second site is out of his reach, and there are just
        // two sites, so 9 names none.
        Work(Me, 2);
        Work(Me, 9);
        Assert.False(Mode.IsAlreadyBombInstalled());
        Work(Me, 1);
        Assert.True(Sight.Reads("Guard it: if you all fall, they defuse it!"));
        Assert.Equal([true, false], Scene.First<UIWnd_DemModeBombTracer>()!.tracerList.ConvertAll(site => site.burning.Active));
        // The wait returns how long it took, so this measures the burning time; the limit of 41
        // leaves one second to spare.
        Assert.Equal(40, Until(() => Mode.playState == eGameState.RoundEnd, 41), .2f);
        Until(() => Mode.Round == 2);
        Assert.Equal(((1, 0), false), (Score, Mode.IsAlreadyBombInstalled()));
        Assert.Equal(3, Until(() => Mode.playState == eGameState.RoundStart), .1f);
        Assert.Equal(360, Mode.Time.Remain, .1f);
        Assert.Empty(match.Problems);
    }

    // Its clock may be behind the host's.
    [Fact]
    public void A_round_end_that_the_server_refuses_is_told_again_until_it_counts()
    {
        Wipe([.. Enemies]);
        int told = 0;
        match.Until(() =>
        {
            // The message's kind follows a uint at the head of the relay. Other relays go back at
            // once, and only round ends raise told, because the right side of the condition is not
            // evaluated for the others. Five are swallowed and the sixth is answered.
            foreach (byte[] relay in Sent(WY_BROADCAST_REQ))
                if (BitConverter.ToUInt16(relay, sizeof(uint)) != (ushort)PTP_ID.DEMMODE_ROUND_END || ++told == 6)
                    line.Tell((ushort)WY_BROADCAST_NOTICE, Array.ConvertAll(relay, value => (object)value));
            return told == 6;
        }, 7);
        Until(() => Mode.Round == 2);
        Assert.Equal((1, 0), Score);
    }

    [Fact]
    public void Near_the_exploding_bomb_who_has_lost_or_stands_beside_it_is_thrown_down_and_who_has_won_gets_up_and_cheers_and_all_live()
    {
        Work(Me, 1);
        Enemies[1].Object.Position = Me.position + Vector3.UnitX;
        // He is set 6.5 from the bomb on the line towards the player, so he is near the blast but
        // not beside the bomb as the player and Enemies[1] are.
        Mate.Object.Position = Mode.GetDemolitionBomb(1)!.Object.Position + Vectors.Normalise(Me.position - Mode.GetDemolitionBomb(1)!.Object.Position) * 6.5f;
        Mode.CountdownTime = .1f;
        Until(() => Mode.EndedRounds.Count == 1);
        // The mate has won and stands off, so he is not limp here but marked with bEnd. The player
        // has won as well, yet is thrown down because he is beside the bomb. Enemies[0], left
        // where he began, is not touched.
        Assert.Equal((true, true, true, false), (Mate.bEnd, Me.IsLimp, Enemies[1].IsLimp, Enemies[0].bEnd));
        match.Frames(3);
        Assert.True(Mate.Animator!.State(0).Is("Rise"));
        Until(() => Mate.Animator.State(0).Is("WinPose"), GLOBAL.INGAME.DEMMODE_ROUND_END_CUTSCENE_TIME / 2);
        Assert.Equal((Mode.Round, false, false), (1, Me.IsDead(), Enemies[1].IsDead()));
        Until(() => Mode.Round == 2);
        match.Frames(2);
        // The new round must undo the fall, and being thrown down must not have counted as a
        // death.
        Assert.Equal((false, false, 0), (Me.bEnd, Me.IsLimp, Me.death));
    }

    // A burst does not: he works on under fire.
    [Fact]
    public void A_blast_tears_whoever_it_staggers_from_the_bomb_and_he_begins_anew()
    {
        Until(() => Me.bFirstMoveArrived);
        Input.FeedKey(Key.E, true);
        Until(() => Me.interactionTime > 2);
        // Both hits take a fifth of full health, so the different outcome comes from the kind of
        // damage and not from its amount.
        Hit(EDamageType.Bullet);
        match.Play(.3f);
        Assert.True(Me.WorksBomb && Me.interactionTime > 2);
        Assert.Equal(Todo.LeaveBomb, GameUI.instance!.Next);
        Hit(EDamageType.Rocket);
        match.Frames(3);
        Assert.Equal((false, 0), (Me.WorksBomb, Me.interactionTime));
        // The key is still held, so he takes up the work again by himself, and its time starts
        // from nothing.
        Until(() => Me.WorksBomb, 1);
        Assert.True(Me.interactionTime < .1f);
        Input.FeedKey(Key.E, false);

        void Hit(EDamageType kind) =>
            Me.OnAttacked(Enemies[0], new() { attackerTop = Enemies[0], fDamageAmount = Me.Status!.MaxHealth * .2f, eDamageType = kind, eHitBoxAttacked = EHitBox.Body }, false);
    }

    [Fact]
    public void Who_comes_to_one_site_while_a_mate_plants_at_the_other_is_told_so()
    {
        Until(() => !GameUI.instance!.objFunctional.Find("Start")!.Active);
        var other = Mode.GetDemolitionBomb(2)!;
        string words = Util.GetIntLanguageTable(9210, GameRegistry.Current!.BattleRoom.Players.Find(player => player.GameCharacter == Mate)!.ShownName, other.Object.Name);
        Mate.Object.Position = other.Object.Position + Vector3.UnitX * 2;
        Mate.ProcessActionEventByNet(EActionState.Interaction);
        match.Until(() => Sight.Reads(words), 2);
        // Ending the work must also take the words away, not only leave them to run out.
        Mate.ProcessActionEventByNet(EActionState.Idle);
        match.Until(() => !Sight.Reads(words), 2);
    }

    [Fact]
    public void Within_reach_the_key_plants_wherever_he_looks()
    {
        Until(() => GameUI.instance!.IsAtBomb);
        Input.FeedKey(Key.E, true);
        Assert.Equal(4, Until(Mode.IsAlreadyBombInstalled), .2f);
        // The key stays down after planting. Had the held key begun a new work, the planter would
        // be defusing his own bomb.
        for (int i = 0; i < 20; i++, match.Frames()) Assert.False(Mode.IsBeingDefused);     // he still kneels there
        Input.FeedKey(Key.E, false);
        Assert.NotEqual(Todo.Plant, GameUI.instance!.Next);
    }

    [Fact]
    public void Whoever_has_planted_in_a_round_that_is_won_is_praised_for_it()
    {
        Until(() => GameUI.instance!.IsAtBomb);
        Input.FeedKey(Key.E, true);
        Until(Mode.IsAlreadyBombInstalled);
        Input.FeedKey(Key.E, false);
        var report = GameRegistry.Current!.MyPlayer!.Report!;
        // A kill by a drum is noted as a rival deed. It must not count among Blasts, and the
        // result page must still choose the planting.
        report.NoteDrumKill();
        Wipe([.. Enemies]);
        Until(() => Score == (1, 0));
        Assert.Equal((1, 0), (report.RoundsByPlanting, report.Blasts));
        GameUI.instance!.UIWnd_UpdateResultWnd(new() { isWin = true });
        Assert.True(GameUI.instance.GetUIWnd(eUIWndType.ResultWnd) is UIWnd_ResultWnd { uiDeed.Text: "You planted the bomb and won the round!" });
    }

    [Fact]
    public void A_defeat_by_a_defused_bomb_names_its_defuser_and_the_page_tells_that_I_had_planted_it()
    {
        Work(Me, 1);
        Enemies[0].Object.Position = Me.Object.Position;
        // The bomb is installed by now, so the same notice that planted it defuses it. The defuser
        // was moved to the player's place first to have it in reach.
        Work(Enemies[0], 1);
        string defuser = Util.GetPlayer(Enemies[0].uNetId)!.ShownName;
        Until(() => Sight.Reads($"It was {defuser}."));
        GameUI.instance!.UIWnd_UpdateResultWnd(new() { winTeamID = 1 });
        var page = (UIWnd_ResultWnd)GameUI.instance.GetUIWnd(eUIWndType.ResultWnd)!;
        Assert.Equal(($"Defused\n{defuser}", "Bombs you planted: 1"), (page.uiRounds[0].words.Text, page.uiMyBombs.Text));
        // Five places are there for rounds, and only the one that was played may be shown.
        Assert.Equal([true, false, false, false, false], page.uiRounds.Select(round => round.mainGO.Active));
    }

    [Fact]
    public void Whoever_ends_the_last_round_by_his_kill_reads_that_though_he_has_planted_too()
    {
        Work(Me, 1);
        Wipe(Enemies[1]);
        match.Kill(Enemies[0], by: Me);
        // Tells the screen of the kill by hand, with the ids of killer and victim.
        GameUI.instance!.UIWnd_KillInfo(Me.uNetId, Enemies[0].uNetId, false);
        Until(() => Score == (1, 0));
        GameUI.instance.UIWnd_UpdateResultWnd(new() { isWin = true });
        Assert.Equal("1:0, and the last kill was yours!", ((UIWnd_ResultWnd)GameUI.instance.GetUIWnd(eUIWndType.ResultWnd)!).uiDeed.Text);
    }

    [Fact]
    public void Whoever_wins_a_round_alone_against_several_reads_and_hears_it_and_it_heads_his_result()
    {
        Util.GetPlayer(Mate.uNetId)!.IsAI = true;       // only the computer's players cheer
        Wipe(Mate);
        // The number falls with the enemies, but the praise at the end says 2, the number he faced
        // when he became the last. Waiting in this order shows both.
        Until(() => Sight.Reads("Last of your team standing! Enemies left: 2"));
        Wipe(Enemies[0]);
        Until(() => GameUI.instance!.uiNews.message.Text == "Enemies left: 1");
        Until(() => Sight.Reads("Last of your team standing! Enemies left: 1"));
        Wipe(Enemies[1]);
        Until(() => Sight.Reads("Alone against 2!"));
        Until(() => Sight.Reads($"{Mate.Nickname}: {Me.Nickname}, how did you do that?!"));
        // A defused bomb would be worth a sentence too; the lone win has to come before it.
        GameRegistry.Current!.MyPlayer!.Report!.NoteDefused(1);
        GameUI.instance!.UIWnd_UpdateResultWnd(new() { isWin = true });
        Assert.True(GameUI.instance.GetUIWnd(eUIWndType.ResultWnd) is UIWnd_ResultWnd { uiDeed.Text: "Alone against 2, and you won the round!" });
    }

    [Fact]
    public void Whoever_has_the_most_kills_of_a_round_reads_it_though_a_mate_fires_the_last_shot()
    {
        Me.kill = 3;
        Wipe(Enemies[1]);
        match.Kill(Enemies[0], by: Mate);
        // The three kills were only written into his counter, and the mate's last shot gives the
        // mate one.
        Until(() => Sight.Reads("You took down 3 of them!"));
        Until(() => Mode.Round == 2 && Mode.playState == eGameState.RoundStart);
        (Me.kill, Mate.kill) = (5, 9);
        // Kills count from the start of the round: 5 less the 3 from before makes two for the
        // player, against eight for the mate. As he is not the best this time, the sentence about
        // two must not appear.
        Wipe([.. Enemies]);
        Until(() => Score == (2, 0));
        Assert.False(Sight.Reads("You took down 2 of them!"));
    }

    [Fact]
    public void The_last_picture_shows_who_fell_also_between_high_crates()
    {
        match.Kill(Enemies[0], by: Me);
        var lies = FinishView.WhereHeLies(Enemies[0]);
        // Shuts him in with four blocks, 1.2 away and six high. The cross product gives the axis
        // along the block, so the one at +X measures .4 by 6 by 3.4 and leaves hardly a gap at the
        // corners.
        foreach (var side in (Vector3[])[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ])
            new SceneObject { Position = lies + side * 1.2f, Layer = Layers.Number("LevelObject") }.Add<BoxCollider>().Size =
                new Vector3(.4f, 6, .4f) + Vector3.Abs(Vector3.Cross(side, Vector3.UnitY)) * 3;
        match.Frames(2);
        Assert.NotNull(FinishView.OfFallen(Enemies[0]));
    }

    [Fact]
    public void The_last_attacker_plants_though_he_sees_an_enemy_far_off()
    {
        Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived));
        Wipe(Me, Enemies[1]);
        Mate.WarpPosition(Me.position);
        // At 18 the enemy is well within the sight of 40 given below, so the mate plants in spite
        // of him and not because he overlooks him.
        Enemies[0].WarpPosition(Me.position + Vector3.UnitX * 18);
        LocalMatch.LeaveToComputer(Mate, sight: 40);
        Until(() => Mate.WorksBomb);
    }

    [Fact]
    public void Each_round_begins_with_the_picture_of_the_first_also_for_who_has_fallen()
    {
        var view = GameCamera.Current!;
        var (lens, grey, blur) = (view.lensFxComp!, view.Object.Get<GreyView>()!, view.Object.Get<MotionBlur>()!);
        // The state of the lens, the grey, the blur and the film is kept as one value, so that
        // later rounds are compared with it as a whole.
        var first = Picture();
        Assert.Equal((true, false), (lens.Enabled, grey.Enabled));
        Wipe([.. Enemies]);
        // The film must have begun before the next round is awaited; otherwise there would be
        // nothing for the round to set back.
        Until(() => view.cameraComp.Film);
        Until(() => Mode.Round == 2 && Mode.playState == eGameState.RoundStart);
        Assert.Equal(first, Picture());
        Wipe(Me);
        Assert.True(grey.Enabled);
        Wipe([.. Enemies]);
        Until(() => view.cameraComp.Film);
        Assert.False(grey.Enabled, "The last kill of the round is seen without colours.");
        Until(() => Mode.Round == 3 && Mode.playState == eGameState.RoundStart);
        Assert.Equal(first, Picture());
        // The third round won ends the match, so here the game's end follows and not another
        // round.
        Wipe([.. Enemies]);
        Until(() => Mode.playState == eGameState.GameEnd);
        match.Frames(3);
        Assert.False(view.Enabled, "The banner lies over another picture than that of the last kill.");

        (bool, float, bool, bool, bool) Picture() => (lens.Enabled, lens.Vignetting, grey.Enabled, blur.Enabled, view.cameraComp.Film);
    }

    [Fact]
    public void Each_round_begins_with_the_word_for_what_my_team_does_and_the_deciding_one_is_announced()
    {
        (match.Battle.teamInfos[0].TeamScore, match.Battle.teamInfos[1].TeamScore) = (1, 2);
        Wipe([.. Enemies]);
        Until(() => Mode.Round == 2 && Mode.playState == eGameState.RoundStart);
        // The score was put at 1 to 2, and the round just won makes it level. That is what turns
        // the next round into the deciding one.
        Assert.Equal((2, 2), Score);
        Until(() => Sight.Reads("ATTACK!") && Sight.Reads("Plant your bomb!"));
        Until(() => Sight.Reads("The deciding round!"));
    }

    [Fact]
    public void The_last_of_my_team_is_named_while_I_am_dead_and_must_live_until_our_bomb_goes_off()
    {
        Until(() => !GameUI.instance!.objFunctional.Find("Start")!.Active);
        Work(Me, 1);
        Assert.True(Sight.Reads("Guard it: if you all fall, they defuse it!"));
        Wipe(Me);
        Until(() => Sight.Reads($"{Mate.Nickname} must live until it goes off!"));
        Until(() => Sight.Reads($"{Mate.Nickname} is the last of your team! Enemies left: 2"));
        // That sentence is meant for a living player; the dead one may only read the form that
        // names his mate.
        Assert.False(Sight.Reads("Last of your team standing!"));
        Wipe([.. Enemies]);
        // Two enemies were alive when the mate became the last, and that number stays though both
        // have fallen since.
        Until(() => Sight.Reads($"{Mate.Nickname}, alone against 2!"));
    }

    [Fact]
    public void The_last_attacker_is_told_to_stay_alive_and_to_let_them_come_and_not_to_attack_who_is_far_off()
    {
        var (hud, ahead) = (GameUI.instance!, Vector3.Normalize(Me.currentCamera!.Object.Forward with { Y = 0 }));
        // Makes a cover where he stands and counts his first walk as done, so that he is at a post
        // without having to go to one.
        Me.WarpToWaypoint(new SceneObject { Tag = "WayPoint", Position = Me.position }.Add<WayPoint>());
        Me.bFirstMoveArrived = true;
        Work(Me, 1);
        Wipe(Mate, Enemies[1]);
        Until(() => hud.Next == Todo.GuardBomb);
        new SceneObject { Position = Me.position + ahead * 1.2f, Layer = Layers.Number("LevelObject") }.Add<BoxCollider>().Size = new(3, 2.2f, .6f);     // waist-high
        // Behind the same block the distance alone decides: at 26 he is told to stay, and at 12 to
        // shoot.
        Enemies[0].Object.Position = Me.position + ahead * 26;
        Until(() => hud.Plight.SeesEnemy && hud.Advice == Advice.Stay);
        Enemies[0].Object.Position = Me.position + ahead * 12;
        Until(() => hud.Advice == Advice.Shoot);
    }

    [Fact]
    public void The_next_round_begins_without_the_crosses_of_the_last_one()
    {
        var cross = Enemies[0].DeadMark!;
        Wipe([.. Enemies]);
        Until(() => cross.Active);
        Until(() => Mode.Round == 2);
        Assert.False(cross.Active);
    }

    [Fact]
    public void A_bomb_between_him_and_the_lens_is_not_drawn()
    {
        var bomb = Mode.GetDemolitionBomb(1)!.Object;
        // At 1 he stands past the bomb along his view, which puts it between him and the lens
        // behind him. At -1 it is in front of him and must be visible. The third pass proves that
        // it vanishes again after having been shown.
        foreach (float ahead in (float[])[1, -1, 1])
        {
            var away = Me.GetViewDirection() with { Y = 0 };
            Me.Object.Position = (bomb.Position + Vector3.Normalize(away) * ahead) with { Y = Me.position.Y };
            match.Play(.5f);
            Assert.All(bomb.AllInChildren<Model>(), model => Assert.Equal(ahead > 0 ? 0 : 1, model.Opacity));
        }
    }

    [Fact]
    public void The_last_picture_shows_who_fell_at_the_bomb_to_which_he_had_stepped_up()
    {
        Work(Me, 1);
        var (fallen, bomb) = (Enemies[0], Mode.GetDemolitionBomb(1)!.Object);
        fallen.Object.Position = bomb.Position + Vector3.UnitX * 2.6f;
        fallen.ProcessActionEventByNet(EActionState.Interaction);
        // At work he is drawn away from his object's position by Aside. The test is of use only
        // once that shift is large, so it waits for it.
        Until(() => fallen.Aside.Length() > 1.5f);
        match.Kill(fallen, by: Me);
        // Gives the bomb a body on the layer that the ray below asks for, so that the ray can tell
        // whether it is in the way.
        bomb.Layer = GameRayCheckLayer.DemolitionBombLayerMask;
        bomb.Add<BoxCollider>().Size = new(.9f, 3.2f, .9f);
        for (int side = 0; side < 8; side++)
        {
            var beside = Vector3.Transform(Vector3.UnitZ, Rotations.About(Vector3.UnitY, side * 45));
            // The shift is taken off the object's position, so that he himself lies one metre from
            // the bomb. The killer stands three metres off on the opposite side, with the bomb
            // between them, which is the hardest case for the view.
            var lies = bomb.Position + beside;
            (fallen.Object.Position, Me.Object.Position) = (lies - fallen.Aside, bomb.Position - beside * 3);
            GameUI.instance!.OnGameEnd_PlayEffect(null, default, .6f, true);
            match.Until(() => CutSceneControl.instance!.IsEndOfFinishShot);
            Vector3 eye = GameCamera.Current!.Object.Position, way = lies + Vector3.UnitY * .3f - eye;
            Assert.False(Physics.Ray(eye, way, out _, way.Length(), Layers.Mask("DemolitionBomb")), $"From side {side} the bomb hides him.");
            // The effect has to be ended before the next side is tried, as each pass starts a
            // closing shot of its own.
            GameUI.instance.OnGameEnd_StopEffect();
        }
    }

    [Fact]
    public void Who_defuses_is_told_and_seen_at_the_bomb_until_he_stops()
    {
        const string Alarm = "The bomb is being defused!";
        Work(Me, 1);
        var (enemy, bomb) = (Enemies[0], Mode.GetDemolitionBomb(1)!);
        enemy.Object.Position = Me.Object.Position;
        enemy.ProcessActionEventByNet(EActionState.Interaction);
        Until(() => bomb.WorkDone > .4f);
        Assert.True(Sight.Reads(Alarm));
        // His object stays where it was put; it is the Root of his body that must have come up to
        // the bomb.
        Assert.InRange(Vector3.Distance(enemy.Object.Descendant("Root")!.Position, bomb.Object.Position), 0, 1);
        enemy.ProcessActionEventByNet(EActionState.Idle);
        Until(() => !Sight.Reads(Alarm), .1f);
        Assert.False(Scene.First<UIWnd_DemModeBombTracer>()!.tracerList[0].work.Active);
        Work(enemy, 1);
        Assert.Same(enemy, Mode.Defuser);       // whom the round's last picture shows
    }

    [Fact]
    public void Who_runs_up_to_the_bomb_in_sight_of_a_guard_is_told_before_he_kneels()
    {
        const string Alarm = "Enemy at your bomb!";
        Work(Me, 1);
        var (enemy, bomb) = (Enemies[0], Mode.GetDemolitionBomb(1)!);
        // Enemies are sunk fifty metres below the ground to take them out of sight without killing
        // them, which would end the round.
        foreach (var other in Enemies) other.Object.Position = Me.position - Vector3.UnitY * 50;
        match.Play(.5f);
        Assert.False(Sight.Reads(Alarm));
        bomb.Object.Position = Me.position + Me.forward * 12;
        // He is 3.5 short of the bomb and has not begun to work, so only his approach can raise
        // the alarm.
        enemy.Object.Position = Me.position + Me.forward * 8.5f;
        Until(() => Sight.Reads(Alarm), 1);
        Assert.Same(enemy, Mode.Raider);
        match.Kill(enemy, by: Me);
        Until(() => !Sight.Reads(Alarm), 1);
    }

    [Fact]
    public void The_last_picture_keeps_its_distance_from_a_defuser_who_steps_back_from_the_bomb()
    {
        Work(Me, 1);
        var (enemy, nearest) = (Enemies[0], float.PositiveInfinity);
        enemy.Object.Position = Me.Object.Position;
        enemy.ProcessActionEventByNet(EActionState.Interaction);
        Until(() => Mode.GetDemolitionBomb(1)!.WorkDone > .9f);
        Work(enemy, 1);
        // The closing shot has taken over once the camera's own component is off. Distances
        // measured before that would belong to the player's view.
        Until(() => !GameCamera.Current!.Enabled);
        Until(() =>
        {
            // The condition serves as a step for each check: it keeps the smallest distance seen
            // until the shot ends. Starting from infinity, the first distance replaces it.
            nearest = MathF.Min(nearest, Vector3.Distance(GameCamera.Current!.Object.Position, enemy.HeadPosition));
            return CutSceneControl.instance!.IsEndOfFinishShot;
        });
        Assert.InRange(nearest, 3, 6);
    }

    [Fact]
    public void The_defence_wins_by_defusing_by_the_clock_and_when_nobody_is_left()
    {
        _ = new ScriptedWeb();
        Work(Me, 1);
        Enemies[0].Object.Position = Me.Object.Position;
        Work(Enemies[0], 1);
        Until(() => Mode.Round == 2);
        Assert.False(GameUI.instance!.GetUIWnd(eUIWndType.DemModeCountdown)!.IsVisible());
        // The clock may be cut short only when the next round has started; 1 second then lets the
        // second round end by time.
        AwaitRound(2);
        Mode.Time.Limit = 1;
        AwaitRound(3);
        // Set back to 360, so that the third round is lost by the fall of the soldiers and not by
        // the clock again.
        Mode.Time.Limit = 360;
        Wipe(match.Soldiers);
        Until(() => Mode.GameResult != eResult.None);
        Assert.Equal(((0, 3), eResult.Lose), (Score, Mode.GameResult));

        match.Until(() => Mode.playState == eGameState.Result);
        // One request to end the game has gone out, neither none nor a second one.
        Assert.Equal([0], Assert.Single(Sent(WY_GAMEEND_REQ)));

        void AwaitRound(int round) => Until(() => Mode.Round == round && Mode.playState == eGameState.RoundStart, 15);
    }

    /// A mate who fell last would make it a picture of a defeat.
    [Theory, InlineData(false), InlineData(true)]
    public void The_film_of_a_round_won_by_a_shot_ends_on_whoever_stands(bool mateFallsLast)
    {
        match.Kill(Enemies[0], by: Me);
        match.Kill(Enemies[1], by: Me);
        // His killer is already dead, as with a shot still in flight. The round is won by then,
        // but he is the last to fall.
        if (mateFallsLast) match.Kill(Mate, by: Enemies[1]);
        Until(() => Mode.playState == eGameState.RoundEnd);
        match.Play(3);
        var eye = GameCamera.Current!.Object;
        Assert.Equal(eGameState.RoundEnd, Mode.playState);
        // The camera must look within 15 degrees of a point one metre above the player's feet.
        Assert.True(Vectors.Angle(eye.Forward, Me.position + Vector3.UnitY - eye.Position) < 15);
    }

    /// That was the player, if he was the best of all, though a mate fires the last shot.
    [Theory, InlineData(0, false), InlineData(1, true)]
    public void The_last_film_of_a_match_goes_round_whoever_has_decided_it(short killsBefore, bool isMine)
    {
        _ = new ScriptedWeb();
        Me.kill = killsBefore;
        // With two rounds in hand this one decides the match.
        match.Battle.teamInfos[0].TeamScore = 2;
        match.Kill(Enemies[0], by: Me);
        match.Kill(Enemies[1], by: Mate);
        Until(() => Mode.GameResult == eResult.Win);
        match.Frames(2);
        // Both get one kill here. With none before, the player is only level with his mate, and
        // the mate's last shot decides; with one before, he has two against one and is the best.
        var decider = isMine ? Me : Mate;
        Assert.True(Sight.Reads(Util.GetIntLanguageTable(isMine ? 29040 : 29041,
            GameRegistry.Current!.BattleRoom.Players.Find(player => player.GameCharacter == decider)!.ShownName)));
        var eye = GameCamera.Current!.Object;
        var before = eye.Position;
        match.Play(1);
        // The camera has to have moved within that second and still look at the same man, which
        // together make a turn round him.
        Assert.True(Vector3.Distance(before, eye.Position) > .1f);
        Assert.True(Vectors.Angle(eye.Forward, decider.position + Vector3.UnitY - eye.Position) < 15);
    }

    [Fact]
    public void In_the_first_round_my_sides_task_stands_under_the_clock_until_the_bomb_burns()
    {
        var plate = Scene.First<UIWnd_Score>()!.rival;
        Until(() => plate.Object.ActiveInTree && plate.Object.Parent!.Get<Panel>()!.Alpha == 1, 12);
        Assert.Equal("Plant your bomb!", plate.Reading);
        Work(Me, 1);
        // No limit is given here, so the ten seconds of the default apply.
        Until(() => !plate.Object.ActiveInTree);
    }

    [Fact]
    public void Attackers_who_fall_beside_their_burning_bomb_are_told_why_they_lose()
    {
        Work(Me, 1);
        Wipe(Me, Mate);
        Until(() => Sight.Reads("All of you fell, so they defused your bomb."));
        match.Play(1);
        Assert.False(Sight.Reads("FINISH!"));       // it would lie on those words
        Assert.Equal((0, 1), Score);
    }

    /// <summary>
    /// Built anew at each use from the mate's present player entry, as the words are put into his
    /// mouth.
    /// </summary>
    string YourTurn => GameUI.InHisWords(GameRegistry.Current!.BattleRoom.Players.Find(player => player.GameCharacter == Mate)!, Util.GetStringLanguageTable(9195));

    [Fact]
    public void The_line_of_help_ends_with_the_round_and_sends_nobody_to_a_bomb_before_an_enemy()
    {
        var hud = GameUI.instance!;
        foreach (var enemy in Enemies) enemy.Object.Position = Me.position - Vector3.UnitY * 50;
        Mate.Object.Position = Me.position - Me.currentCamera!.Object.Forward with { Y = 0 } * 30;
        // The mate leaves the bomb to the player for sixty seconds, longer than this test's waits
        // need, so the line cannot vanish because its time is up.
        Mode.LeaveBombTo(Me, Mate, Clock.Now + 60);
        Until(() => Sight.Reads(YourTurn));
        Enemies[0].Object.Position = Me.position + Me.currentCamera!.Object.Forward with { Y = 0 } * 6;
        Until(() => hud.Advice == Advice.Shoot);
        match.Frames(2);
        // The advice to shoot at the enemy six metres ahead takes the line's place, and it returns
        // below when he is gone.
        Assert.False(Sight.Reads(YourTurn));

        Enemies[0].Object.Position = Me.position - Vector3.UnitY * 50;
        Until(() => Sight.Reads(YourTurn));
        Work(Me, 1);
        Assert.True(Sight.Reads("Guard it: if you all fall, they defuse it!") && !Sight.Reads(YourTurn));
        // The offer comes once more after the bomb is planted. For six seconds nothing of it may
        // be seen.
        Mode.LeaveBombTo(Me, Mate, Clock.Now + 60);       // the mate who waited sees it a moment later
        match.Play(6);
        Assert.False(Sight.Reads(YourTurn));

        hud.UIWnd_ShowSimpleNotice(true, "Press R to reload.");
        Wipe(Enemies);
        Until(() => Mode.playState == eGameState.RoundEnd);
        match.Frames(2);
        Assert.Equal((false, Advice.None), (hud.HasNotice, hud.Advice));
    }

    [Fact]
    public void Who_falls_beside_the_site_is_not_told_to_plant_the_bomb()
    {
        foreach (var enemy in Enemies) enemy.Object.Position = Me.position - Vector3.UnitY * 50;
        // Waits for a calm moment, so that no other advice could be the reason why the line stays
        // away.
        Until(() => GameUI.instance!.Advice is Advice.None or Advice.Run);
        Mode.LeaveBombTo(Me, Mate, Clock.Now + 60);
        Wipe(Me);
        match.Play(3);
        Assert.False(Sight.Reads(YourTurn));
    }

    [Fact]
    public void Who_has_planted_is_praised_though_a_mate_kneels_there_when_the_host_says_so()
    {
        Until(() => GameUI.instance!.IsAtBomb);
        Input.FeedKey(Key.E, true);
        match.Until(() => Me.WorksBomb);
        // These waits go through the match itself, so the finished planting is sent but not yet
        // echoed. In that gap the mate starts to work at the same bomb.
        match.Until(() => !Me.WorksBomb);       // the host's word is still on its way
        Input.FeedKey(Key.E, false);
        Mate.Object.Position = Me.Object.Position;
        Mate.ProcessActionEventByNet(EActionState.Interaction);
        match.Frames(3);
        ExpectMyPlantingToWin();
    }

    void ExpectMyPlantingToWin()
    {
        // Only here are the held relays handed back, and the host's word installs the bomb. The
        // round is then won, and the planting must be put down to the player.
        Until(Mode.IsAlreadyBombInstalled);
        Wipe([.. Enemies]);
        Until(() => Score == (1, 0));
        Assert.Equal(1, GameRegistry.Current!.MyPlayer!.Report!.RoundsByPlanting);
    }

    [Fact]
    public void Of_two_who_end_the_work_before_the_host_says_so_the_first_is_praised()
    {
        Mate.Object.Position = Me.Object.Position;
        // Both notices arrive before a frame is played, so their order in the array is the order
        // of merit.
        foreach (var soldier in (CharacterHuman[])[Me, Mate])
            Tell(WY_BROADCAST_NOTICE, soldier.uNetId, (ushort)PTP_ID.DEMMODE_BOMB_INTERACTION_REQ, (byte)1);
        ExpectMyPlantingToWin();
    }

    [Fact]
    public void A_guest_cannot_end_a_round()
    {
        Tell(WY_BROADCAST_NOTICE, Enemies[0].uNetId, (ushort)PTP_ID.DEMMODE_ROUND_END, (byte)1, (byte)eRoundResult.TimeOver, (byte)0);
        // Checked at once, without playing on: the notice of a soldier who is not the host must
        // leave score and state as they were.
        Assert.Equal(((0, 0), eGameState.RoundStart), (Score, Mode.playState));
    }

    [Fact]
    public void The_dead_watch_their_own_team_until_the_next_round()
    {
        Wipe(Me);
        match.Frames();
        // His own panels vanish on his death and come back only when he watches a mate, whose
        // state they then show.
        Assert.All(GameUI.instance!.uiOfTheLiving, panel => Assert.Equal(0, panel.Alpha));      // mine
        Until(() => SpectatingHelper.IsSpectating);
        match.Frames();
        Assert.All(GameUI.instance.uiOfTheLiving, panel => Assert.Equal(1, panel.Alpha));       // a mate's
        SpectatingHelper.WatchNextPlayer();
        Assert.Same(Mate, SpectatingHelper.GetCameraTarget());
        // The mate's weapon is changed while he is watched. With one living mate the next call
        // finds him again, and the slot must take over the new name.
        Mate.currentWeapon!.iFactoryIndex = Util.GetFactoryIndexFromItemCode("AR01301");
        SpectatingHelper.WatchNextPlayer();
        Assert.Equal("Boar", GameUI.instance!.uiWeaponSlot[0].SlotInfo.uiWeaponName!.Text);

        SpectatingHelper.IsEnableWatchingAllPlayer = true;
        // With enemies allowed as well, the two directions from the mate lead to different
        // soldiers: one is the next in turn, the other the one before.
        Assert.Equal((Enemies[0], Enemies[1]), (SpectatingHelper.FindCharacter(true), SpectatingHelper.FindCharacter(false)));

        Wipe(Enemies);
        Until(() => Mode.Round == 2);
        Assert.Equal((false, false), (SpectatingHelper.IsSpectating, Me.IsDead()));
        Assert.Same(Me, SpectatingHelper.GetCameraTarget());
    }

    [Fact]
    public void In_the_table_of_scores_killed_stands_in_place_of_the_weapon()
    {
        var table = (UIWnd_ScoreBoardWnd)GameUI.instance!.GetUIWnd(eUIWndType.ScoreBoardWnd)!;
        (string State, bool Weapon)[] OfRound()
        {
            // The table is filled only on demand, so it has to be refreshed before it is read.
            // Equal rows are then merged, so four living soldiers give a single entry and one
            // fallen adds a second.
            table.UpdateScore();
            var rows = table.uiUserInfo.FindAll(row => row.Object.Active).ConvertAll(row => row.uiBasicInfo);
            return [.. rows.ConvertAll(row => (row.escaped_User!.Active ? row.escaped_Text.Text : "", row.gunIcon.Object.Active)).Distinct().Order()];
        }
        Assert.Equal([("", true)], OfRound());
        Wipe(Enemies[0]);
        Assert.Equal([("", true), ("Killed", false)], OfRound());
    }

    [Fact]
    public void Nobody_begins_to_watch_in_a_rounds_closing_shot()
    {
        Wipe(Me);
        Wipe(Enemies);
        // Ends at whichever comes first. If watching begins during the closing shot, the wait
        // stops there and the next line fails.
        Until(() => Mode.Round == 2 || SpectatingHelper.IsSpectating);
        Assert.False(SpectatingHelper.IsSpectating);
    }
}
