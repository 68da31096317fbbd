/*
 * Checks the page after a match: title, counts, the one line of praise, rewards, awards and the
 * two ways out. Most tests fill the window with UIWnd_UpdateResultWnd, show it with ShowResultPage
 * and then play the stage on to see what comes at which second. The data may come again while the
 * page is up, and that must not undo a choice or double a row. Praise rests on what was reported
 * before the page: kills, the race of the scores and the player's own report. That report and the
 * list of awards are reached through static members, not through the stage.
 */
using System.Linq;

namespace Game.Tests;

public sealed class ResultWindowTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new object of this class for each case, so each has a stage of
    /// its own, which Dispose takes down.
    /// </summary>
    readonly HudStage stage = new(Client.Content, eGameMode.Normal_Team_DeathMatch_Mode);

    UIWnd_ResultWnd Result => stage.Window<UIWnd_ResultWnd>();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// A winner that is neither side, as 99, gives the draw, though isWin is false there just as
    /// after a defeat.
    /// </summary>
    [Theory]
    [InlineData(0, true, "Win")]
    [InlineData(1, false, "Lose")]
    [InlineData(99, false, "Draw")]
    public void The_title_and_the_counts_are_those_of_the_server(byte winner, bool won, string title)
    {
        stage.Hud.UIWnd_UpdateResultWnd(
            new() { winTeamID = winner, isWin = won, gold = 150, gameResult = [new() { nickname = "Marta.K", kill = 9 }] });
        stage.Hud.ShowResultPage(true, true);
        stage.Frames();
        Assert.Equal(title, Result.uiResultTitle.title.Single(shown => shown.ActiveInTree).Name);
        Assert.Equal(("Marta.K", "9"), (Result.uiUserInfo[0].uiBasicInfo.nickName.Text, Result.uiUserInfo[0].uiBasicInfo.kill.Text));
        Assert.Equal("Marta.K", Result.uiWinners[0].name.Text);     // the best of my own side, also after a defeat
        Assert.All(Result.uiWinners, winner => Assert.NotNull(Sprites.Find(winner.figure.SpriteName)));
        Assert.Equal(("+150", true), (Result.uiRewards.gold.Text, Result.uiRewards.mainGO.ActiveInTree));
    }

    [Theory, InlineData(9, "Victory"), InlineData(6, "Victory · 2nd"), InlineData(4, "Victory · 3rd"), InlineData(1, "Match over")]
    public void Alone_against_all_the_first_three_win_and_only_the_first_without_a_number(short kills, string title)
    {
        using var alone = new HudStage(Client.Content, eGameMode.Normal_Individual_DeathMatch_Mode);
        // The three others get 8, 6 and 4 kills. With 9 he is first; with 6 only one is ahead of
        // him, and the tie leaves him second; with 4 he is third in the same way; with 1 all three
        // are ahead and it is no victory.
        for (int i = 1; i < 4; i++) alone.Soldiers[i].kill = (short)(9 - 2 * i + 1);
        alone.Soldiers[0].kill = kills;
        alone.Hud.UIWnd_UpdateResultWnd(new());
        Assert.Equal(title, alone.Window<UIWnd_ResultWnd>().result_TitleText.Text);
    }

    // He had made the last kill, on the man who had just felled him, and was praised for a run.
    [Theory]
    [InlineData(40, 35, 1, 8, "The winning kill, and revenge on 바람개비!")]
    [InlineData(40, 35, 1, 7, "40:35, and the last kill was yours!")]
    [InlineData(31, 30, 1, 7, "31:30, and the last kill was yours!")]       // the time was up
    [InlineData(31, 25, 1, 7, "7 kills in one life!")]
    [InlineData(40, 35, 2, 8, "7 kills in one life!")]
    public void Whoever_wins_the_match_by_its_last_kill_is_told_so_before_all_else(int ours, int theirs, uint killer, uint victim, string words)
    {
        GameRegistry.Current!.MyPlayer!.Report!.SetReport(ovAchievements.eType.Continueous_Kill, 7);
        // Number 1 is the player, and 8 has just felled him. If the next kill is his own and the
        // victim is 8, it is told as revenge; with victim 7 the score is told instead.
        stage.Hud.UIWnd_KillInfo(8, 1, false);
        stage.Hud.UIWnd_KillInfo(killer, victim, false);
        // The last kill counts as the winning one at 40 of 40, and also at 31:30, where a single
        // point decides. At 31:25 it decides nothing, and the run of 7 is told.
        stage.Hud.TellRace(ours, theirs, 40);
        stage.Hud.UIWnd_UpdateResultWnd(new() { winTeamID = 0, isWin = true });
        stage.Hud.ShowResultPage(true, true);
        Assert.Equal(words, Result.uiDeed.Text);
    }

    [Theory]
    [InlineData(35, 37, 40, 37, 7, "From 35:37 to 40:37!")]
    [InlineData(35, 37, 40, 37, 10, "10 kills in a row: nobody could stop you!")]
    [InlineData(35, 37, 37, 40, 7, "7 kills in one life!")]
    [InlineData(3, 6, 40, 37, 7, "7 kills in one life!")]         // early on it means little
    public void A_match_that_was_nearly_lost_is_told_as_a_comeback(int low, int high, int ours, int theirs, int run, string words)
    {
        GameRegistry.Current!.MyPlayer!.Report!.SetReport(ovAchievements.eType.Continueous_Kill, run);
        // The race is told in three steps, for example 35:37, 36:37 and 40:37. The words must name
        // 35:37, where he was furthest behind, and not the last score before the lead. Only a run
        // of 10 goes before such a comeback; a run of 7 does not.
        foreach (var (mine, others) in ((int, int)[])[(low, high), (low + 1, high), (ours, theirs)]) stage.Hud.TellRace(mine, others, 40);
        stage.Hud.UIWnd_UpdateResultWnd(new() { winTeamID = 0, isWin = ours > theirs });
        stage.Hud.ShowResultPage(true, true);
        Assert.Equal(words, Result.uiDeed.Text);
    }

    [Theory]
    [InlineData(0, 0, 0, "")]
    [InlineData(4, 0, 0, "4 kills in one life!")]
    [InlineData(4, 1, 0, "Kills by grenade: 1. Nice throw!")]
    [InlineData(4, 1, 2, "2 kills in one go!")]
    [InlineData(6, 1, 2, "6 kills in one life!")]
    [InlineData(15, 1, 4, "15 kills in a row: nobody could stop you!")]
    public void One_line_tells_the_best_that_I_have_done_also_after_a_defeat(int run, int grenades, int combo, string words)
    {
        var report = GameRegistry.Current!.MyPlayer!.Report!;
        report.Init();
        report.SetReport(ovAchievements.eType.Continueous_Kill, run);
        // The run is set back as it would be by a death, yet the rows still expect it to be told,
        // so the words must come from the best run and not from the present one.
        report.InitReport(ovAchievements.eType.Continueous_Kill);       // he has fallen since
        report.SetReport(ovAchievements.eType.Skill_Kill, grenades);
        // The rows fix the order of rank: one grenade kill beats a run of 4, two kills in one go
        // beat the grenade, a run of 6 beats those two, and a run of 15 beats even four in one go.
        report.SetReport(ovAchievements.eType.Combo, combo);
        var me = (CharacterHuman)GameRegistry.Current.MyPlayer.GameCharacter!;
        (me.kill, me.assist) = (0, 0);
        stage.Hud.UIWnd_UpdateResultWnd(new() { winTeamID = 1 });
        stage.Hud.ShowResultPage(true, true);
        // With nothing to tell, the line must be empty and hidden as well.
        Assert.Equal((words, words != ""), (Result.uiDeed.Text, Result.uiDeed.Object.ActiveInTree));
    }

    /// Or the armed one is larger than the other, and sticks out of posters and into headings.
    [Fact]
    public void A_soldier_is_painted_in_one_scale_with_a_weapon_and_without()
    {
        // The middle part of the name is the weapon, and it is empty for the figure without one.
        // Both are painted into the same 152 by 220, so only their scale can make the sizes
        // differ.
        static (int, int) SizeOf(string figure) => Sprites.Find("Figure/" + figure)!.Paint(152, 220, 1) is var art ? (art.Width, art.Height) : default;

        Assert.Equal(SizeOf("Scout//WinUp"), SizeOf("Scout/Kestrel/WinUp"));
    }

    [Fact]
    public void The_words_of_the_finish_stay_until_the_page_comes_whole()
    {
        var (atlas, runs, page) = (new PaintedAtlas(1), new List<PanelRun>(), Result.Object.Get<Panel>()!);
        stage.Hud.UIWnd_UpdateResultWnd(new() { isWin = true, gameResult = [new() { nickname = "Marta.K", kill = 9 }] });
        stage.Hud.ShowResultPage(true, true);
        bool hasWaited = false;
        // The loop ends when the page is fully there, or after 100 rounds at the latest, so that a
        // page that never comes fails below and does not hang the test.
        for (int i = 0; i < 100 && page.Alpha < 1; i++)
        {
            Assert.True(stage.Hud.ClearObj.Parent!.Active);
            // The order matters: Collect asks for the pictures, Busy tells whether any are still
            // being painted, and Finish waits for them. Only then does the next frame let the page
            // come on.
            Interface.Collect(atlas, Screen.Size, runs);
            hasWaited |= atlas.Busy;
            atlas.Finish();
            stage.Frames();
        }
        // Proves that there was painting to wait for; without it the checks in the loop would say
        // little.
        Assert.True(hasWaited);
        Assert.False(stage.Hud.ClearObj.Parent!.Active);
        Interface.Collect(atlas, Screen.Size, runs);
        Assert.False(Interface.Painting);
    }

    /// <summary>
    /// The reward includes the bonus, which is worked back out. Of 650 the 500 added are taken off
    /// first; the remaining 150 are 100 and its 50 percent, and the 500 then go back to the first
    /// number: 600 +50.
    /// </summary>
    [Theory]
    [InlineData(150, 50, 0, "100 +50")]
    [InlineData(650, 50, 500, "600 +50")]
    [InlineData(110, 10, 0, "100 +10")]
    public void A_bonus_stands_apart(int reward, int percent, int added, string text) =>
        Assert.Equal(text, UIWnd_ResultWnd._MakeRewardText(reward, percent, added));

    [Fact]
    public void The_bar_of_the_level_fills_by_what_the_match_has_brought()
    {
        stage.Hud.UIWnd_UpdateResultWnd(new() { exp = 30 });
        stage.Hud.ShowResultPage(true, true);
        var bar = Result.uiProgress.Object.Find("Now")!.Get<Sprite>()!;
        Assert.Equal(0, bar.FillAmount);
        stage.Play(2);
        Assert.Equal(QZManager.GetExpPercentFromExp(EExpType.User, 30) * .01f, bar.FillAmount, .001f);
        // Keeps the check above from passing with an empty or a full bar, which would not show
        // that the experience was counted.
        Assert.InRange(bar.FillAmount, .01f, .99f);
    }

    [Theory, InlineData(1), InlineData(2), InlineData(5)]
    public void An_acts_page_names_all_of_the_squad_me_first_and_its_board_stands_on_the_button(int squad)
    {
        var players = GameRegistry.Current!.BattleRoom.Players;
        GameRegistry.Current.ModeInfo = GameFactory.Find<ovModeInfo>((int)eGameMode.Training_Mode);
        var mine = players.FindAll(player => TeamTint.IsMySide(player.TeamID));
        // IndexOf gives -1 for those who are not on my side, so they stay; of my own side only the
        // first few are kept.
        players.RemoveAll(player => mine.IndexOf(player) >= squad);
        // Turned round, the list no longer begins with the player, so his place in the first row
        // has to come from the window and not from the order of the list.
        players.Reverse();
        new SceneObject("Task").Add<LevelTask>();
        for (int i = 0; i < 2; i++) stage.Hud.UIWnd_UpdateResultWnd(new() { isWin = true });     // late rewards show it anew
        stage.Hud.ShowResultPage(true, true);
        stage.Frames();
        var shown = Result.uiSquad.Where(row => row.mainGO.ActiveInTree).ToArray();
        Assert.Equal((squad, "Falcon_07"), (shown.Length, shown[0].name.Text));
        var board = Result.uiStory.Get<Sprite>()!;
        // The position is that of the board's upper edge. Less its height it gives the lower edge,
        // which must stay at -271 whatever the number of rows.
        Assert.Equal(-271, Result.uiStory.LocalPosition.Y - board.Height, .5f);
        // The row's place is negative, counted down from the upper edge, so the sum is the room
        // left below the last row.
        Assert.InRange(board.Height + shown[^1].mainGO.LocalPosition.Y, 20, 40);
    }

    /// <summary>
    /// The press at .3 s is taken for a shot and dropped. The one at 1 s holds its button down but
    /// leads nowhere at 1.9 s; at 2.1 s it is carried out, and the new data in between must not
    /// have lifted it. In the row of Leave the dropped press on Again must also not count as a wish
    /// for the next match.
    /// </summary>
    [Theory]
    [InlineData("Again", true)]
    [InlineData("Leave", false)]
    public void A_way_out_that_is_pressed_early_stays_down_and_is_taken_after_two_seconds(string way, bool wantsNext)
    {
        ShowResult();
        stage.Play(.3f);
        stage.Press("Result/Mine/Ways/Again");      // a last shot
        stage.Play(.7f);
        stage.Press("Result/Mine/Ways/" + way);
        stage.Play(.9f);
        Assert.Equal((false, ButtonState.Pressed), (HasLeft, Result.uiTwoWays[wantsNext ? 1 : 0].State));
        stage.Hud.UIWnd_UpdateResultWnd(new());     // late rewards
        stage.Play(.2f);
        Assert.Equal((true, wantsNext), (HasLeft, GameRegistry.Current!.IsNextMatchWanted));
    }

    [Fact]
    public void A_last_shot_leaves_no_result()
    {
        ShowResult();
        stage.Play(.3f);
        stage.Press("Result/Mine/Ways/Again");
        // Four seconds are well past the two after which a valid press is carried out, so the
        // early one was dropped and not merely put off.
        stage.Play(4);
        Assert.False(HasLeft);
    }

    void ShowResult()
    {
        stage.Hud.ShowResultPage(true, true);
        stage.Hud.objMainPanel.Active = true;       // leaving hides it
    }

    /// <summary>
    /// Leaving is read from the main panel going dark, which tells something only if ShowResult has
    /// lit it beforehand.
    /// </summary>
    bool HasLeft => !stage.Hud.objMainPanel.Active;

    // He had seen the same two after every match.
    [Fact]
    public void Awards_tell_what_was_special_and_the_rarest_comes_last()
    {
        // The awards have to be registered before the report is checked against them.
        Core.Presenter.Get<GameFactory>()!.Register(Assets.Get<ovFactoryBase>("Factories/Achievements")!);
        Assert.Equal("Warmed up, Sharp eye, On a roll",
            After((ovAchievements.eType.Kill, 15), (ovAchievements.eType.Headshot, 3), (ovAchievements.eType.Continueous_Kill, 6)));
        Assert.Equal("Special delivery, Got your back", After((ovAchievements.eType.Kill, 5), (ovAchievements.eType.Skill_Kill, 1), (ovAchievements.eType.Assist, 3)));

        // Init clears what the call before has left in the report, which both calls share. Only
        // the completed awards are joined, in the order of the list, since the order in which they
        // are shown is part of what is checked.
        static string After(params (ovAchievements.eType What, int Count)[] deeds)
        {
            var report = GameRegistry.Current!.MyPlayer!.Report!;
            report.Init();
            report.SetReport(ovAchievements.eType.Death, 3);
            foreach (var (what, count) in deeds) report.SetReport(what, count);
            report.CheckAllAchievements();
            return string.Join(", ", GameReport.achievementsList.Where(one => one.bCompleted).Select(one => one.strRepresentName));
        }
    }

    [Fact]
    public void What_was_achieved_stands_beside_the_result_and_the_last_of_it_stays_to_be_read()
    {
        // The nameless one is not completed and stands between two that are, so it has to be
        // passed over without a gap in time.
        foreach (string name in (string[])["First", "", "Second", "Third"])
            GameReport.achievementsList.Add(new() { strRepresentName = name, bCompleted = name != "" });
        stage.Hud.ShowResultPage(true, true);
        // The looks fall at about 1.9, 4.4 and 6.9 s, one within the time of each card.
        stage.Play(1.9f);
        Assert.Equal("First", Shown());
        stage.Play(2.5f);
        Assert.Equal("Second", Shown());
        stage.Play(2.5f);
        Assert.Equal("Third", Shown());
        // The window takes the awards out of the shared list as it shows them, so none are left
        // for a later page.
        Assert.Empty(GameReport.achievementsList);
        stage.Play(10);
        Assert.Equal("Third", Shown());
        Result.OnClick_CloseAchievementUI();
        Assert.Equal("", Shown());

        // A missing card and one that is switched off both read as empty, so the same question
        // serves after closing.
        string Shown() => Result.uiAchievements_Popup is { mainGO.Active: true } card ? card.title.Reading : "";
    }

    [Fact]
    public void Who_changes_his_mind_while_awards_come_goes_to_the_lobby_and_into_no_search()
    {
        for (int i = 0; i < 4; i++) GameReport.achievementsList.Add(new() { strRepresentName = "Award", bCompleted = true });
        stage.Hud.ShowResultPage(true, true);
        stage.Play(2.1f);
        // At 2.1 s awards are still coming, so Again is only noted. Leave, pressed right after it,
        // has to replace that wish.
        stage.Press("Result/Mine/Ways/Again");
        stage.Press("Result/Mine/Ways/Leave");
        Assert.False(GameRegistry.Current!.IsNextMatchWanted);
    }

    [Fact]
    public void Whoever_leaves_early_waits_only_until_all_has_come()
    {
        for (int i = 0; i < 4; i++) GameReport.achievementsList.Add(new() { strRepresentName = "Award", bCompleted = true });
        ShowResult();
        stage.Play(2.1f);
        stage.Press("Result/Mine/Ways/Again");
        // Two seconds have passed, but the awards have not all been shown, so the choice is noted
        // and he stays.
        Assert.Equal((false, true), (HasLeft, GameRegistry.Current!.IsNextMatchWanted));
        // At the usual pace of about 2.5 s a card, four would need far longer than these 3.8 s in
        // all. The press must therefore have hurried the rest.
        stage.Play(1.7f);
        Assert.True(HasLeft);
    }
}
