/*
 * Checks how the windows of the match display behave over time: bars, clocks, kill feed, score
 * board, messages, combos, skills and the reload. Each test builds its own `HudStage`, tells the
 * `GameUI` or `KillScore` what has happened, lets frames pass and reads the labels, sprites and
 * colours that result. Time moves only through `Frames` and `Play`, so the pauses between calls
 * are part of what is tested. Net ids run from 1 to 10 and indices into `Soldiers` from 0 to 9, so
 * id 7 is `Soldiers[6]`.
 */
using System.Linq;
using static Game.eGameMode;

namespace Game.Tests;

public class HudWindowTests
{
    static HudStage Stage(eGameMode mode = Normal_Team_DeathMatch_Mode, int myTeam = 0) => new(Client.Content, mode, myTeam: myTeam);

    /// <summary>
    /// Time and countdown are told in every mode, even where no window takes them. `GetUIWnd` must
    /// then give null, although the unused window still exists in the tree, where `Single` finds
    /// it, and it must stay hidden.
    /// </summary>
    [Theory]
    [InlineData(Training_Mode, eUIWndType.TrainingStart, eUIWndType.Timer)]
    [InlineData(Normal_Team_Demolition_Mode, eUIWndType.DemModeCountdown, eUIWndType.TrainingStart)]
    [InlineData(AI_Team_DeathMatch_Mode, eUIWndType.ScoreBoardWnd, eUIWndType.DemModeCountdown)]
    public void A_mode_has_only_its_own_windows(eGameMode mode, eUIWndType used, eUIWndType unused)
    {
        using var stage = Stage(mode);
        stage.Hud.UIWnd_SetTime(10);
        stage.Hud.UIWnd_ShowCountdown(true);
        Assert.NotNull(stage.Hud.GetUIWnd(used));
        Assert.Null(stage.Hud.GetUIWnd(unused));
        Assert.False(stage.Hud.Object.AllInChildren<UIWndBase>().Single(window => window.wndType == unused).IsVisible());
    }

    /// <summary>
    /// After .4 s at half health the tail has not moved from 1. Then 2.1 s at 289.2 bring it to
    /// about .7, still well above the health itself. A rise to 900 takes the tail along within one
    /// frame, as it never drains upwards.
    /// </summary>
    [Fact]
    public void Lost_health_rests_as_a_tail_and_then_drains()
    {
        using var stage = Stage();
        var bar = stage.Window<UIWnd_HpBar>();
        Hold(500, .4f);
        Assert.Equal((1, false), (bar.gageTail.FillAmount, bar.warning.Active));
        Hold(289.2f, 2.1f);
        Assert.Equal(.7, bar.gageTail.FillAmount, .02);
        // 289.2 reads as 290: the number is rounded up, not to the nearest. `Read` turns the
        // digits round, since the array starts with the units.
        Assert.Equal(("290", true), (HudStage.Read(bar.digit), bar.warning.Active));
        Hold(900, .02f);
        Assert.Equal(.9f, bar.gageTail.FillAmount);

        void Hold(float health, float seconds)
        {
            // 50 turns make a second, at .02 s a frame. The frame comes before the health, so the
            // asserts see the bar just after its latest report.
            for (int i = 0; i < MathF.Round(seconds * 50); i++)
            {
                stage.Frames();
                stage.Hud.UIWnd_SetHP(health, 1000);
            }
        }
    }

    /// <summary>
    /// The first call only brings the health down, and its answer is not used. The drop from 184 to
    /// 120 is a new hit: the edges are still red after .5 s and clear after 1.1 s in all, although
    /// the health stays at 120 and the warning stays on.
    /// </summary>
    [Fact]
    public void The_edges_turn_red_with_a_hit_on_the_badly_hurt_and_not_for_as_long_as_he_is()
    {
        using var stage = Stage();
        var bar = stage.Window<UIWnd_HpBar>();
        IsRed(184, 1.1f);
        Assert.True(IsRed(120, .5f));
        Assert.False(IsRed(120, .6f));
        Assert.True(bar.warning.Active);

        bool IsRed(float health, float seconds)
        {
            for (int i = 0; i < MathF.Round(seconds * 50); i++)
            {
                stage.Frames();
                stage.Hud.UIWnd_SetHP(health, 1000);
            }
            return bar.edges.Alpha > 0;
        }
    }

    /// <summary>
    /// With myTeam 1 the first five soldiers are blue and the last five red. Of the blue only 0 has
    /// fallen, which leaves 4. Of the red 7, 8 and 9 have fallen and 6 has escaped with full
    /// health, which leaves 1. Giving soldier 0 his health back lights his mark again.
    /// </summary>
    [Fact]
    public void A_round_shows_how_many_of_each_side_still_live()
    {
        using var stage = Stage(Normal_Team_Demolition_Mode, myTeam: 1);
        var score = stage.Window<UIWnd_Score>().Object;
        foreach (int fallen in (int[])[0, 7, 8, 9]) stage.Soldiers[fallen].fHealth_s = 0;
        stage.Soldiers[6].IsEscaped = true;
        stage.Frames();
        Assert.Equal((1, 4), (Lit("RedMen", Theme.Ember), Lit("BlueMen", Theme.Sky)));
        stage.Soldiers[0].fHealth_s = 1000;
        stage.Frames();
        Assert.Equal((1, 5), (Lit("RedMen", Theme.Ember), Lit("BlueMen", Theme.Sky)));

        int Lit(string side, Color colour) => score.Find("Teams/DemolitionMode/" + side)!.AllInChildren<Sprite>()
            .Count(mark => mark.SpriteName == "Sign/Soldier" && mark.Object.ActiveInTree && mark.Color == colour);
    }

    /// <summary>
    /// Kills come at 0, .6, 1.2, 1.8 and 2.4 s. Id 99 is nobody and takes no row, so three rows
    /// hold the kills of 4, 3 and 7, newest first, and that of 1 is pushed out.
    /// </summary>
    [Fact]
    public void The_feed_keeps_three_kills_each_for_four_seconds_in_the_colours_of_friend_and_enemy()
    {
        using var stage = Stage(myTeam: 1);
        var rows = stage.Window<UIWnd_KillInfo>().uiKillInfo;
        // Set before the kill by net id 3, whose row must then show GunType05 instead of a weapon.
        stage.Soldiers[2].bSkillshot = true;
        foreach (var (killer, victim) in new (uint, uint)[] { (1, 6), (7, 2), (3, 8), (99, 1), (4, 9) })
        {
            stage.Hud.UIWnd_KillInfo(killer, victim, killer == 7);
            stage.Play(.6f);
        }
        Assert.Equal(["Копьё", "별빛저격수", "Tundra"], rows.Select(row => row.killerName.Text));
        Assert.Equal([true, true, false], rows.Select(row => row.killerName.Color == Theme.Sky));
        Assert.Equal(("GunType05", true), (rows[1].weaponType.SpriteName, rows[2].headshot.Object.Active));
        // Now 4.8 s have passed. The kill by 7 is 4.2 s old and gone; those by 3 and 4 are 3.6 s
        // and 2.4 s old and remain.
        stage.Play(1.8f);
        Assert.Equal([true, true, false], rows.Select(row => row.mainGO.Active));
    }

    /// <summary>
    /// My kill stands between an older and a newer one. While the kill mark shows, only my row is
    /// seen; 1.5 s later the newer row is back above mine, and the older one stays hidden.
    /// </summary>
    [Fact]
    public void Praise_stands_below_my_own_kill_alone_and_then_the_newer_ones_are_seen()
    {
        using var stage = Stage(myTeam: 1);
        var (hud, rows) = (stage.Hud, stage.Window<UIWnd_KillInfo>().uiKillInfo);
        foreach (var (killer, victim) in new (uint, uint)[] { (7, 2), (1, 6), (3, 8) }) hud.UIWnd_KillInfo(killer, victim, false);
        hud.KillMarkActivate(EDamageType.Bullet, EHitBox.Head, 1, false, false, false);
        stage.Frames(2);
        Assert.Equal(Util.GetPlayer(1)!.ShownName, Seen());
        stage.Play(1.5f);
        Assert.Equal($"{Util.GetPlayer(3)!.ShownName}, {Util.GetPlayer(1)!.ShownName}", Seen());

        // A row can be active and yet fully transparent, so both are asked. The rows are read from
        // the newest down.
        string Seen() => string.Join(", ", rows.Where(row => row.mainGO.Active && row.mainGO.Get<Panel>()!.Alpha > 0).Select(row => row.killerName.Text));
    }

    // In a class there are pistols and rifles alike; and where all are enemies, no killer is blue like a friend.
    [Fact]
    public void The_feed_draws_the_very_weapon_and_has_no_friends_where_all_fight_alone()
    {
        using var stage = Stage(AI_Individual_DeathMatch_Mode);
        var line = stage.Window<UIWnd_KillInfo>().uiKillInfo[0];
        foreach (var (code, shown) in new[] { ("AR00301", "Thing/Wren"), ("AR00601", "Thing/Hornet") })
        {
            // The weapon is in the killer's hand before the kill is reported. Both codes begin
            // alike but must give different pictures, each read from the top row, where the newest
            // kill stands.
            var weapon = stage.Soldiers[1].currentWeapon = new SceneObject { Active = false }.Add<Weapon>();
            weapon.iFactoryIndex = Util.GetFactoryIndexFromItemCode(code);
            stage.Hud.UIWnd_KillInfo(2, 1, false);
            Assert.Equal(shown, SpriteAtlas.Find(line.weaponType.Atlas, line.weaponType.SpriteName)!.Name);
        }
        // Net id 1, the victim, is me, and even my name must not take the friends' colour here.
        Assert.DoesNotContain(Theme.Sky, new[] { line.killerName.Color, line.victimName.Color });
    }

    /// <summary>
    /// The first kill draws both kinds of line without a weapon, and `Finish` clears the work this
    /// causes. The weapon then appears, and its picture has to be asked for before anybody is
    /// killed with it. If the last kill found the atlas busy, something new would have been needed
    /// only then.
    /// </summary>
    [Fact]
    public void The_picture_of_a_weapon_is_there_at_its_first_kill()
    {
        using var stage = Stage(AI_Individual_DeathMatch_Mode);
        var (atlas, runs, feed) = (new PaintedAtlas(1), new List<PanelRun>(), stage.Window<UIWnd_KillInfo>());
        Kill();
        atlas.Finish();         // all else that is in the lines
        var weapon = stage.Soldiers[1].currentWeapon = new SceneObject { Active = false }.Add<Weapon>();
        weapon.iFactoryIndex = Util.GetFactoryIndexFromItemCode("AR00601");
        // One frame for each soldier, so there is time for the picture of any one's weapon to be
        // asked for ahead of a kill.
        stage.Frames(stage.Soldiers.Length);
        Draw();
        atlas.Finish();
        Kill();
        Assert.False(atlas.Busy);

        void Kill()
        {
            foreach (uint victim in (uint[])[1, 3]) feed.SetKillInfo(2, victim, false);     // mine is a larger line
            stage.Frames();
            Draw();
        }

        void Draw() => Interface.Collect(atlas, Screen.Size, runs);
    }

    /// <summary>
    /// Each team is sorted by itself: Копьё leads the first five rows with 2 kills, while Tundra
    /// has 5 and still stands in row 5. Whoever has escaped goes to the last row of his team. The
    /// same button opens and closes the board.
    /// </summary>
    [Fact]
    public void The_board_is_sorted_by_teams_and_follows_the_kills_while_it_is_open()
    {
        using var stage = Stage();
        var rows = stage.Window<UIWnd_ScoreBoardWnd>().uiUserInfo.ConvertAll(row => row.uiBasicInfo);
        (stage.Soldiers[3].kill, stage.Soldiers[6].kill, stage.Soldiers[5].IsEscaped) = (2, 5, true);
        stage.Press("Main/Top/Scores");
        Assert.Equal(("Копьё", "Tundra", "Quit"), (rows[0].nickName.Text, rows[5].nickName.Text, rows[9].escaped_Text.Text));
        stage.Soldiers[0].kill = 3;
        // The new score makes the open board sort again, and my 3 kills now beat the 2 of Копьё.
        stage.Hud.UIWnd_SetScore(5, 5);
        Assert.Equal(("3", true), (rows[0].kill.Text, rows[0].myInfoSelected!.Active));
        // Ten different heights mean that no two rows lie on one another. Y grows upwards, so the
        // heading of the second team must be lower than row 4 and higher than row 5.
        Assert.Equal(10, rows.Select(row => row.mainGO.Position.Y).Distinct().Count());
        float head = stage.Hud.Object.Find("ScoreBoard/Teams/View/Blue")!.Position.Y;       // each team stands below its own
        Assert.True(rows[4].mainGO.Position.Y > head && head > rows[5].mainGO.Position.Y);
        stage.Press("Main/Top/Scores");
        Assert.False(stage.Window<UIWnd_ScoreBoardWnd>().IsVisible());
    }

    // They had gone with everything else that would cover the glass.
    [Fact]
    public void Through_a_scope_clock_and_score_stand_on_the_screen_beside_the_glass()
    {
        const float Glass = 340;
        using var stage = Stage(Normal_Team_Sniper_Mode);
        foreach (bool isUp in (bool[])[true, false])
        {
            stage.Hud.SetZoomPanel(isUp);
            stage.Play(.1f);
            foreach (string name in (string[])["Clock", "Score/Teams/Red", "Score/Teams/Blue"])
            {
                var at = stage.Hud.Object.Find("Main/Top/" + name)!.Position;
                // X is measured from the middle of the screen. With the scope up each item must
                // lie outside the glass but within the screen; with the scope down it must be back
                // within 340 of the middle.
                Assert.InRange(MathF.Abs(at.X), isUp ? Glass : 0, isUp ? Screen.Width / 2 : Glass);
                Assert.InRange(at.Y, 0, Screen.Height / 2);
            }
        }
    }

    /// <summary>
    /// 3725 s are 1 h 2 min 5 s and show as 02 05. The order of the cases matters: -5 must leave
    /// the clock at what the case before it showed. The fuse counts seconds and hundredths, 7.25 as
    /// 07 25, and goes to zero at -1.
    /// </summary>
    [Fact]
    public void Clocks_drop_the_hour_and_never_go_below_nought()
    {
        using var stage = Stage(Normal_Team_Demolition_Mode);
        UIWnd_Timer clock = stage.Window<UIWnd_Timer>(), fuse = stage.Window<UIWnd_DemModeCountdown>();
        foreach (var (timer, time, shown) in
            new[] { (clock, 3725f, "02 05"), (clock, -5, "02 05"), (fuse, 7.25f, "07 25"), (fuse, -1, "00 00") })
        {
            timer.SetTime(time);
            Assert.Equal(shown, $"{HudStage.Read(timer.timeM)} {HudStage.Read(timer.timeS)}");
        }
    }

    [Fact]
    public void The_last_seconds_of_a_match_are_red_and_a_notice_counts_down()
    {
        using var stage = Stage();
        var clock = stage.Window<UIWnd_Timer>();
        // The red starts at 10, not at 11, and has to go again when the time rises to 60.
        foreach (var (time, color) in new[] { (11f, Color.White), (10, Theme.Ember), (60, Color.White) })
        {
            stage.Hud.UIWnd_SetTime(time);
            Assert.Equal(color, clock.timeS[0].Color);
        }
        var notice = stage.Window<UIWnd_SimpleNotice>();
        stage.Hud.UIWnd_CountDown(9103, 3);
        // Each text is read in the middle of its second, at .5, 1.5 and 2.5 s, away from the
        // moment it changes. One frame past 3 s the notice is gone.
        foreach (string told in (string[])["Protected for 3 s", "Protected for 2 s", "Protected for 1 s"])
        {
            stage.Play(.5f);
            Assert.Equal((true, told), (notice.IsVisible(), notice.message.Reading));
            stage.Play(.5f);
        }
        stage.Frames();
        Assert.False(notice.IsVisible());
    }

    /// <summary>
    /// Of 1000, 310 is no cause for a warning, 210 turns badge and bar red, and 190 also makes the
    /// rim beat. At 0 the warning stays but the beat stops.
    /// </summary>
    [Theory, InlineData(310, false, false), InlineData(210, true, false), InlineData(190, true, true), InlineData(0, true, false)]
    public void The_badly_hurt_sees_badge_and_bar_red_and_below_a_fifth_the_rim_goes_on_beating(int health, bool isRed, bool beats)
    {
        using var stage = Stage();
        var bar = stage.Window<UIWnd_HpBar>();
        stage.Hud.UIWnd_SetHP(1000, 1000);
        var usual = bar.gauge.Color;
        stage.Hud.UIWnd_SetHP(health, 1000);
        // Three seconds let the short red of the hit itself pass, so only what lasts is checked.
        // The health is then told once more before the asserts.
        stage.Play(3);
        stage.Hud.UIWnd_SetHP(health, 1000);
        Assert.Equal((beats, isRed, !isRed), (bar.peril.Active, bar.warning.Active, bar.gauge.Color == usual));
    }

    /// <summary>
    /// The keys are still there after 100 s and gone after 130 s. Four idle seconds do not bring
    /// them back, but seven do.
    /// </summary>
    [Fact]
    public void In_an_act_the_keys_that_move_go_after_two_minutes_and_come_back_to_whoever_hesitates()
    {
        using var stage = Stage(Training_Mode);
        var (me, keys) = ((CharacterHuman)GameUI.MySoldier!, stage.Hud.controller.Object.Find("Ways")!.Get<Panel>()!);
        Assert.Equal(1, After(100, EActionState.Fire));
        Assert.Equal(0, After(30, EActionState.Fire));
        Assert.Equal(0, After(4, EActionState.Idle));
        Assert.Equal(1, After(3, EActionState.Idle));

        float After(int seconds, EActionState action)
        {
            // Five frames of .2 s make a second. The action is set anew before each frame, so the
            // soldier is in it whenever the display looks.
            for (int i = 0; i < seconds * 5; i++)
            {
                me.eActionState = action;
                stage.Frames(1, .2f);
            }
            return keys.Alpha;
        }
    }

    /// <summary>
    /// The calls are .4 s apart. A body shot does not displace the headshot's mark, but revenge and
    /// then a triple do. At 1.6 s the mark is gone, though the last one came only .4 s before: a
    /// replacement does not lengthen the time of the first. With nothing left to outrank it, the
    /// plain Mark_20 can then show.
    /// </summary>
    [Fact]
    public void Only_a_higher_kill_mark_replaces_one_and_both_go_with_the_first()
    {
        using var stage = Stage();
        var mark = stage.Hud.objKillMark;
        Assert.Equal("Mark_30", Kill(EHitBox.Head));
        Assert.Equal("Mark_30", Kill(EHitBox.Body));
        Assert.Equal("Mark_60", Kill(EHitBox.Body, revenge: true));
        Assert.Equal("Mark_80", Kill(EHitBox.Head, combo: 3));
        Assert.False(mark.Active);
        Assert.Equal("Mark_20", Kill(EHitBox.Body));

        string Kill(EHitBox where, int combo = 1, bool revenge = false)
        {
            stage.Hud.KillMarkActivate(EDamageType.Bullet, where, combo, revenge, revenge, false);
            stage.Play(.4f);
            // The sprite keeps its name after the mark has gone, so this can be read even when the
            // mark is inactive.
            return mark.Get<Sprite>()!.SpriteName;
        }
    }

    /// <summary>
    /// The same run grows to 5, 10 and 15. Five uses the plain board, ten and fifteen the great
    /// one, and only fifteen adds the gold. A mate speaks after the board in his side's colour, and
    /// from ten on an enemy follows.
    /// </summary>
    [Fact]
    public void Each_step_of_a_run_is_greater_and_mates_and_enemies_speak_of_it()
    {
        using var stage = Stage();
        var (hud, me, victim) = (stage.Hud, Util.GetPlayer(1)!, Util.GetPlayer(9)!);
        SetComputers(true);
        foreach (int run in (int[])[5, 10, 15])
        {
            KillFive();
            Assert.Equal((run == 5, run > 5), (hud.objMsgBoard.Active, hud.objGreatBoard.Active));
            Assert.Equal(run == 15, hud.objGold.ActiveInTree);
            var digits = (run == 5 ? hud.objMsgBoard : hud.objGreatBoard).Get<MsgBoard>()!.uiCount;
            // Digits that the number does not need are disabled, so they are left out before it is
            // read.
            Assert.Equal($"{run}", HudStage.Read(Array.FindAll(digits, digit => digit.Enabled)));
            Assert.False(hud.HasNews && !hud.uiNews.IsSilent);      // the run is read alone
            stage.Play(run == 5 ? 2.2f : 3.2f);
            Assert.Equal(Theme.Sky, hud.uiNews.message.Color);
            stage.Play(3);
            Assert.Equal(run > 5, hud.HasNews && hud.uiNews.message.Color == Theme.Ember);
            stage.Play(3);
        }
        Assert.True(GameUI.IsHunted((CharacterHuman)me.GameCharacter!));
        // With no computers left, five more kills bring no news.
        SetComputers(false);        // real players speak for themselves
        KillFive();
        stage.Play(1.2f);
        Assert.False(hud.HasNews);

        void SetComputers(bool are) => GameRegistry.Current!.BattleRoom.Players.ForEach(player => player.IsAI = are && player != me);
        void KillFive()
        {
            for (int i = 0; i < 5; i++) KillScore.Book(victim, me, EDamageType.Bullet, EHitBox.Body);
            stage.Frames();
        }
    }

    // "It feels as if nobody is there": the same enemy had come at him again and again without a word.
    [Fact]
    public void An_enemy_who_keeps_meeting_me_speaks_now_and_then_and_a_real_player_for_himself()
    {
        using var stage = Stage();
        var (me, rival, person) = (Util.GetPlayer(1)!, Util.GetPlayer(8)!, Util.GetPlayer(9)!);
        (rival.IsAI, person.IsAI) = (true, false);
        // Tuples are evaluated from left to right, so each line is two kills in that order, about
        // 5.4 s apart.
        Assert.Equal((false, false), (Speaks(person, me), Speaks(me, person)));
        // The first meeting with the rival passes in silence and the second gets a word; the next
        // two come too soon after it. After 45 s of quiet, one more meeting passes before he
        // speaks again.
        Assert.Equal((false, true), (Speaks(rival, me), Speaks(me, rival)));
        Assert.Equal((false, false), (Speaks(rival, me), Speaks(me, rival)));       // no chatter
        stage.Play(45);
        Assert.Equal((false, true), (Speaks(rival, me), Speaks(rival, me)));

        bool Speaks(Player killer, Player victim)
        {
            KillScore.Book(victim, killer, EDamageType.Bullet, EHitBox.Body);
            stage.Play(1.4f);
            // News counts as the rival's if it starts with his name and a colon. The four seconds
            // that follow let it leave, so it is not counted for the next kill.
            bool speaks = stage.Hud.HasNews && stage.Hud.uiNews.message.Text.StartsWith($"{rival.ShownName}: ");
            stage.Play(4);
            return speaks;
        }
    }

    /// <summary>
    /// Four kills are not announced, the fifth is. My fifth kill also ends the rival's run, so two
    /// messages wait in line: first mine, 2.1 s later the stopped run, and after another 2.1 s the
    /// board is empty.
    /// </summary>
    [Fact]
    public void Every_fifth_kill_of_a_life_is_cheered_and_who_ends_a_run_is_told_so()
    {
        using var stage = Stage();
        var (hud, me, rival) = (stage.Hud, Util.GetPlayer(1)!, Util.GetPlayer(8)!);
        Kills(rival, Util.GetPlayer(2)!, 4);
        Assert.False(hud.HasNews);
        Kills(rival, Util.GetPlayer(2)!, 1);
        Assert.Equal($"{rival.ShownName}: 5 in a row", hud.uiNews.message.Text);
        Kills(me, Util.GetPlayer(9)!, 4);
        Assert.False(hud.objMsgBoard.Active);
        Kills(me, rival, 1);        // both at once, one after the other
        Assert.Equal("KILLS\nIN A ROW", hud.uiMsgBoardWords.Text);
        stage.Play(2.1f);
        Assert.Equal($"You stopped\n{rival.ShownName}'s run", hud.uiMsgBoardWords.Text);
        stage.Play(2.1f);
        Assert.False(hud.objMsgBoard.Active);
        Kills(rival, me, 1);
        Assert.Contains(Scene.All<Label>(), label => label.Text == $"{rival.ShownName} ended your run of 5");
        // My death has set my run back to nothing, so four new kills do not reach five. Had the
        // old five still counted, this would be nine.
        Kills(me, Util.GetPlayer(9)!, 4);
        Assert.False(hud.objMsgBoard.Active);

        void Kills(Player killer, Player victim, int times)
        {
            for (int i = 0; i < times; i++) KillScore.Book(victim, killer, EDamageType.Bullet, EHitBox.Body);
            stage.Frames(2);
        }
    }

    /// <summary>
    /// The pause is measured from the last kill, not the first: the third comes 8 s after the first
    /// and still counts as 3. Six seconds without a kill start again at 1.
    /// </summary>
    [Fact]
    public void A_combo_lasts_five_seconds_from_kill_to_kill()
    {
        using var stage = Stage();
        foreach (var (pause, count) in new[] { (0, 1), (4, 2), (4, 3), (6, 1) })
        {
            stage.Play(pause);
            stage.Hud.ShowComboUI(true);
            Assert.Equal(count, Util.GetComboCount());
        }
        stage.Hud.ShowComboUI(false);       // the next round begins
        stage.Hud.ShowComboUI(true);
        Assert.Equal(1, Util.GetComboCount());
    }

    /// <summary>
    /// One kill by somebody else is enough to make the pair a team combo. Six seconds end it, and
    /// two kills of my own then make a double kill.
    /// </summary>
    [Fact]
    public void A_combo_to_which_others_have_added_is_not_shown_as_mine()
    {
        using var stage = Stage();
        stage.Hud.ShowComboUI(true, mine: false);
        stage.Hud.ShowComboUI(true);
        stage.Hud.KillMarkActivate(EDamageType.Bullet, EHitBox.Body, 2, false, false, false);
        Assert.Equal("TEAM COMBO", stage.Hud.uiKillMarkName.Text);
        stage.Play(6);
        stage.Hud.ShowComboUI(true);
        stage.Hud.ShowComboUI(true);
        stage.Hud.KillMarkActivate(EDamageType.Bullet, EHitBox.Body, 2, false, false, false);
        Assert.Equal("DOUBLE KILL", stage.Hud.uiKillMarkName.Text);
    }

    /// <summary>
    /// Serial 77 sits in the slot at index 1. The count for 78 belongs to no slot and must not
    /// change this one. Of 4 s of rest, 3 have passed, so a quarter is left on the gage; at 4.1 s
    /// the cover is gone.
    /// </summary>
    [Fact]
    public void A_skill_rests_for_its_time_and_is_counted_by_its_serial()
    {
        using var stage = Stage();
        var slot = stage.Hud.uiSkillSlot[1];
        stage.Hud._SetSkillSlot("KZ200001", 1, 3, 0, 77);
        stage.Hud.SetSkillCount(77, 12, 1);
        stage.Hud.SetSkillCount(78, 5, 0);
        stage.Hud.StartSkillCooltime(77, 4);
        stage.Play(3);
        Assert.Equal(("28_2", "+1"), (slot.uiSkillCount.SpriteName, slot.uiSkillCountEx.Text));
        Assert.Equal(.25, slot.uiSkillCooltime.FillAmount, .01);
        stage.Play(1.1f);
        Assert.False(slot.uiSkillCooltime.Object.Active);
    }

    /// <summary>
    /// 26 frames take .52 s off 1.55 s, and 1.03 is shown as 1.0. `AimColorSet(false)` comes in
    /// each frame of the reload, and yet `AimTarget` stays true as set before it.
    /// </summary>
    [Fact]
    public void The_reload_counts_down_in_place_of_the_cross_hair_and_keeps_the_aim_flag()
    {
        using var stage = Stage();
        var aim = stage.Markers;
        aim.AimColorSet(true);
        for (int i = 0; i < 26; i++)
        {
            stage.Frames();
            aim.SetAimType(EActionState.Reload, EWeaponType.Assault, 1.55f, 0, false);
            aim.AimColorSet(false);
        }
        Assert.Equal(("1.0", true), (aim.uiReloadCount.Text, aim.AimTarget));
        aim.SetAimType(EActionState.Fire, EWeaponType.Machinegun, 1.55f, 0, false);
        // `Single` throws unless exactly one cross hair is active, so this also shows that the
        // others are hidden. The machine gun uses the one named Rifle.
        Assert.Equal("Rifle", aim.objAim.Single(shown => shown.Active).Name);
    }
}
