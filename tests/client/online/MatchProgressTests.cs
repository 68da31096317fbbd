/*
 * Joins a clan, wins two short matches and checks that quests of three kinds count them and that
 * the clan's first box can be taken. Win returns to the main lobby page each time, where the next
 * step starts.
 */
using System.Linq;
using Game;

namespace WholeClient.Tests;

/// What matches that are really played do for a player's quests and for his clan.
public sealed class MatchProgressTests : IDisposable
{
    const int ThreeMatches = 1001, OneWin = 1002, TenMatches = 20001, EventMatches = 301;

    readonly OnlineMatch match = new();

    OnlinePlayer Player => match.Host;

    public void Dispose() => match.Dispose();

    [Fact]
    public void Two_victories_advance_daily_career_and_event_quests_and_open_the_clans_first_box()
    {
        JoinOpenClan();
        Assert.False(ClanUtil.CheckRemainAidPointRewards());
        Win();
        Win();
        int[] quests = [ThreeMatches, OneWin, TenMatches];
        // The quest for one win stays at 1 after the second victory; the other two count both
        // matches.
        Assert.Equal([2, 1, 2], quests.Select(quest => Player.User.missiondata.Find(row => row.mission_Key == quest)!.clear_count));
        Assert.Equal(2, Player.User.eventMissiondata.Find(row => row.mission_Key == EventMatches)!.clear_count);

        Press("Places/Clan");
        Press("Tasks/Rewards");
        Press("First/Take");
        match.Until(() => Sight.Reads("You have received the activity reward."));
        Assert.Empty(Player.Problems);
    }

    /// <summary>
    /// Waits for the button, calls its handler directly and gives the page half a second to answer.
    /// </summary>
    void Press(string button)
    {
        match.Until(() => Sight.Find(button).Count > 0, what: button);
        Sight.Find(button)[0].Get<Button>()!.OnClick();
        match.Play(.5f);
    }

    void JoinOpenClan()
    {
        Press("Places/Clan");
        MainClan_ListPage.instance!.search.Text = "Kestrels";
        Press("Search/Find");
        Press("ClanRow/Join/On");
        match.Until(ClanUtil.HasClan);
        MainClan.instance!.OnClick_Close();
    }

    void Win()
    {
        match.BeginQuietly(eGameMode.Normal_Team_DeathMatch_Mode, seconds: 12);
        // In a quiet match of 12 seconds this one kill is enough for the victory.
        Player.Kill(Player.Enemies[0]);
        match.Until(() => Player.SeesResult, 20);
        match.ReturnToLobby();
        LobbyUI.instance!.OpenPage(ELobbyPage.MainLobby);
    }
}
