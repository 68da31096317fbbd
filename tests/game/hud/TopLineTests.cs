/*
 * Checks the short texts at the top of the HUD on a HudStage, without playing a match. Two tests
 * write each text into its real label in five languages and measure it; the others set kills or
 * scores, tell the HUD, let some time pass and read what the windows show. Soldiers[0] is me, and
 * the rivals follow from index 1. Notices share the place by rank, so a window can be up and yet
 * silent, which is why the tests look at IsSilent as well as IsVisible.
 */
using System.Linq;
using static Game.eGameMode;

namespace Game.Tests;

/// Below the clock one short line is read at a time: enemies appear right behind it.
public class TopLineTests
{
    /// <summary>
    /// Sentences with a {0} into which the name of a gun's skill is put.
    /// </summary>
    const int PressForSkill = 9192, SkillWorks = 9193;

    static readonly int[] said =
    [
        9176, 9177, 9181, 9185, 9195, 9196, 9197, 9198, 9199, 9200, 9208, 9209, 28468, 28508, 28752, 28764, 28765, 28794, 28923,
        28930, 28931, 28932, 28933, 28934, 28935, 28936, 28937, 28938, 28939, 28982, 28984,
    ];

    static readonly int[] skillsOfGuns = [30350, 30351, 30352, 30353, 30354, 30355, 30356, 30358, 30359, 30361];

    [Theory]
    [InlineData(DeviceLanguage.English), InlineData(DeviceLanguage.Korean), InlineData(DeviceLanguage.Spanish)]
    [InlineData(DeviceLanguage.Portuguese), InlineData(DeviceLanguage.Russian)]
    public void What_the_match_says_is_one_line_long(DeviceLanguage language)
    {
        using var stage = new HudStage(Client.Content, Normal_Team_Demolition_Mode, language);
        var label = stage.Window<UIWnd_SimpleNotice>().message;
        var tooLong = new List<string>();
        // W is a wide letter, so the line is measured with a broad argument.
        foreach (int id in said) Try(Text(id).Replace("{0}", "W"));
        // These two are also tried with 9202 behind them, and the pair has to fit on one line
        // together.
        foreach (int last in (int[])[9185, 9197]) Try($"{Text(last)} {Text(9202)}".Replace("{0}", "W"));
        // Ten skills in two sentences make 20 lines in each language.
        foreach (int id in skillsOfGuns)
            foreach (int words in (int[])[PressForSkill, SkillWorks]) Try(Text(words).Replace("{0}", Text(id)));
        // The long lines are collected first, so one failure names them all.
        Assert.True(tooLong.Count == 0, string.Join('\n', tooLong));

        void Try(string words)
        {
            label.Text = words;
            if (label.LineCount > 1) tooLong.Add(label.Reading);
        }
    }

    [Theory]
    [InlineData(DeviceLanguage.English), InlineData(DeviceLanguage.Korean), InlineData(DeviceLanguage.Spanish)]
    [InlineData(DeviceLanguage.Portuguese), InlineData(DeviceLanguage.Russian)]
    public void What_to_do_next_fits_its_line_beside_the_key(DeviceLanguage language)
    {
        const float Room = 306;
        using var stage = new HudStage(Client.Content, Normal_Team_Demolition_Mode, language);
        var label = stage.Hud.objNext.Find("Words")!.Get<Label>()!;
        var tooLong = new List<string>();
        foreach (var todo in Enum.GetValues<Todo>())
        {
            if (todo == Todo.None) continue;
            label.Text = Text((int)todo).Replace("{0}", "B");
            if (label.TextSize.X > Room) tooLong.Add($"{label.Text}: {label.TextSize.X:0}");
        }
        Assert.True(tooLong.Count == 0, string.Join('\n', tooLong));
    }

    [Theory]
    [InlineData(0, 0, ""), InlineData(9, 0, "1st: 2 ahead"), InlineData(7, 0, "Tied for 1st"), InlineData(7, 4, "2nd: 1 kill to 1st")]
    [InlineData(5, 2, "3rd: 1 kill to 2nd"), InlineData(4, 2, "4th: 1 kill to 3rd"), InlineData(1, 0, "6th: 1 kill to 5th")]
    public void Alone_against_all_I_read_my_place_and_what_is_missing_and_the_kills_of_the_best_of_the_others(int kills, int deaths, string words)
    {
        using var stage = new HudStage(Client.Content, Normal_Individual_DeathMatch_Mode);
        // Without kills of mine nobody else gets any either: before the first kill there is no
        // place to read.
        int[] others = kills == 0 ? [] : [7, 5, 4, 3, 2];
        for (int i = 0; i < others.Length; i++) (stage.Soldiers[i + 1].kill, stage.Soldiers[i + 1].death) = ((short)others[i], 1);
        (stage.Soldiers[0].kill, stage.Soldiers[0].death) = ((short)kills, (short)deaths);
        // The kills must be set before this call. Both scores are 0, so the place can come only
        // from the soldiers.
        stage.Hud.UIWnd_SetScore(0, 0);
        var score = stage.Window<UIWnd_Score>();
        // A hidden line counts as empty, whatever text it still holds.
        Assert.Equal(words, score.rival.Object.Parent!.Active ? score.rival.Text : "");
        bool amFirst = words is "" or "1st: 2 ahead" or "Tied for 1st";
        // Even with 9 kills of mine the best reads 7, as it is the best of the others.
        Assert.Equal((kills == 0 ? "0" : "7", !amFirst), (score.best.Text, score.leads.Active));
        if (!amFirst) Assert.Equal("You · " + words[..3], score.myName.Text);
    }

    // A newcomer reads there what to do.
    [Theory, InlineData(true), InlineData(false)]
    public void News_wait_for_an_order_and_the_leader_for_both(bool knowsTheGame)
    {
        using var stage = new HudStage(Client.Content, Normal_Individual_DeathMatch_Mode);
        // Makes him count as one who has practised enough; only then may the leader's line appear
        // at the end.
        if (knowsTheGame) PopPvPUserInfo.PvP_MyInfo.data[6004] = [PvPUserInfo.MatchesToPractise, 0, 0, 0, 0, 0, 0];
        var hud = stage.Hud;
        var (order, news) = ((UIWnd_SimpleNotice)hud.GetUIWnd(eUIWndType.SimpleNotice)!, hud.uiNews);
        var leader = stage.Window<UIWnd_Score>().rival.Object.Parent!.Get<Panel>()!;
        hud.UIWnd_CountDown(9103, 3);
        stage.Frames();
        Assert.Equal((false, 0), (news.IsSilent, leader.Alpha));
        // The order pushes the news aside at once. After 1.2 s its one second is over and the news
        // is read again, while the leader's line stays away until both are gone.
        hud.UIWnd_ShowSimpleNotice(true, "Plant the bomb!", 1);
        stage.Frames();
        Assert.Equal((false, true, 0), (order.IsSilent, news.IsSilent, leader.Alpha));
        stage.Play(1.2f);
        Assert.Equal((false, false, 0), (order.IsVisible(), news.IsSilent, leader.Alpha));
        stage.Play(2);
        Assert.Equal((false, knowsTheGame ? 1 : 0), (news.IsVisible(), leader.Alpha));
        // With the banner up the order stays silent, and after 2 s it is still there although it
        // was given only 1 s. It is read as soon as the banner goes.
        hud.objFunctional.Find("Start")!.Active = true;
        hud.UIWnd_ShowSimpleNotice(true, "The first team to 40 kills wins.", 1);
        stage.Play(2);
        Assert.True(order.IsVisible() && order.IsSilent);       // its time waits for the banner
        hud.objFunctional.Find("Start")!.Active = false;
        stage.Frames();
        Assert.False(order.IsSilent);
    }

    [Fact]
    public void The_last_kills_and_who_leads_are_called_out()
    {
        using var stage = new HudStage(Client.Content, Normal_Team_DeathMatch_Mode);
        var news = stage.Hud.uiNews;
        (int Mine, int Theirs, string Call)[] match =
        [
            (1, 0, ""), (1, 1, ""), (1, 2, "They take the lead!"), (2, 2, ""), (3, 2, ""), (34, 34, ""), (34, 35, "They need 5 more!"), (35, 35, "5 kills to victory!"),
            (38, 35, "2 kills to victory!"), (39, 35, "Match point! One more kill!"), (39, 39, "The next kill wins!"), (40, 39, ""),
        ];
        foreach (var (mine, theirs, call) in match)
        {
            stage.Hud.TellRace(mine, theirs, 40);
            stage.Frames();
            // Both scores stand on either side only to name the row when it fails.
            Assert.Equal((mine, theirs, call), (mine, theirs, news.IsVisible() && !news.IsSilent ? news.message.Text : ""));
            // Long enough for a call to run out, so that an empty text in the next row means
            // nothing new was said.
            stage.Play(3);
        }
    }

    /// <summary>
    /// The goal is 15: a rival at 11 needs 4 more, and one who draws level at 11 makes the line
    /// speak of my own 4. Where the rival is the news the colour is Ember, where my own way to
    /// victory is, Signal.
    /// </summary>
    [Theory]
    [InlineData(10, 11, "{0} leads and needs 4 more!", true), InlineData(11, 11, "4 kills to victory!", false)]
    [InlineData(14, 11, "2nd place is 3 behind you!", true)]
    [InlineData(13, 14, "Match point for {0}!", true), InlineData(14, 14, "The next kill wins!", false)]
    public void Alone_against_all_a_rivals_kill_is_told_by_what_it_means_for_me(short mine, short best, string call, bool isDanger)
    {
        using var stage = new HudStage(Client.Content, Normal_Individual_DeathMatch_Mode);
        (stage.Soldiers[0].kill, stage.Soldiers[1].kill) = (mine, (short)(best - 1));
        // Tells the state one kill earlier and lets its call pass, so what is read afterwards
        // comes from the rival's last kill.
        stage.Hud.TellRace(0, 0, 15);
        stage.Play(3);
        stage.Soldiers[1].kill = best;
        stage.Hud.TellRace(0, 0, 15);
        string rival = GameRegistry.Current!.BattleRoom.Players.First(player => player.GameCharacter == stage.Soldiers[1]).ShownName;
        Assert.Equal((string.Format(call, rival), isDanger ? Theme.Ember : Theme.Signal), (stage.Hud.uiNews.message.Text, stage.Hud.uiNews.message.Color));
    }

    [Fact]
    public void Who_leads_is_not_said_any_longer_when_the_score_is_level_again()
    {
        using var stage = new HudStage(Client.Content, Normal_Team_DeathMatch_Mode);
        // No time is played between the rows: the call at 4 to 5 would still be up one frame later
        // if the equaliser did not take it back.
        foreach (var (mine, theirs, isCalled) in ((int, int, bool)[])[(4, 3, false), (4, 5, true), (5, 5, false)])
        {
            stage.Hud.TellRace(mine, theirs, 40);
            stage.Frames();
            Assert.Equal((mine, isCalled), (mine, stage.Hud.uiNews.IsVisible()));
        }
    }

    /// <summary>
    /// Takes no language: the stage sets it, so a stage must be made before this is called.
    /// </summary>
    static string Text(int id) => Util.GetStringLanguageTable(id);
}
