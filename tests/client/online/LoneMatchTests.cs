/*
 * Plays matches of one player among bots on running servers and checks what is shown, paid and
 * recorded at their end, after a return to the lobby and after a lost line. xUnit makes a new
 * instance for each case, so each has its own OnlineMatch and starts with an empty record. Time
 * passes only while a test calls into the match, mostly through Play and Until, and the fights are
 * decided by direct kills and hits instead of by skill.
 */
using System.Linq;
using System.Numerics;
using Game;
using static Game.eGameMode;

namespace WholeClient.Tests;

/// One player and nine of the computer's, from the search to the lobby.
public sealed class LoneMatchTests : IDisposable
{
    const int ThreeMatches = 1001, TwentyKills = 1003;     // daily quests

    readonly OnlineMatch match = new();

    OnlinePlayer Player => match.Host;

    public void Dispose() => match.Dispose();

    [Theory]
    [InlineData(Rank_Team_DeathMatch_Mode)]
    [InlineData(Normal_Individual_DeathMatch_Mode)]
    [InlineData(Normal_Team_DeathMatch_Mode)]
    [InlineData(Normal_Team_Demolition_Mode)]
    [InlineData(Normal_Team_Sniper_Mode)]
    public void The_bots_fight_and_a_victory_pays_what_the_result_shows(eGameMode mode)
    {
        var (exp, gold, elo) = (Player.User.UserEXP, Gold, Player.User.EloPointPVP);
        match.Begin(mode);
        Assert.Equal(9, Player.Bots.Length);
        Assert.Equal(10, Player.Soldiers.Select(one => one.Object.Name).Distinct().Count());
        // Two truths are compared, so this works both ways: in a sniper match each bot must hold a
        // sniper's rifle, in any other none may.
        Assert.All(Player.Bots, bot => Assert.Equal(mode == Normal_Team_Sniper_Mode, bot.currentWeapon!.eType == EWeaponType.Sniper));
        if (mode != Normal_Team_Sniper_Mode) Assert.True(Player.Bots.Select(bot => bot.currentWeapon!.iFactoryIndex).Distinct().Count() > 2);
        match.Play(60);         // a shorter match pays less
        // The bots must kill by themselves before WinByKilling decides the match.
        match.Until(() => Player.Bots.Any(bot => bot.kill > 0), 90);

        WinByKilling();
        var (reward, kills, deaths) = (Player.Reward, Player.Soldier.kill, Player.Soldier.death);
        Assert.Equal(eResult.Win, Player.Mode.GameResult);
        Assert.True(reward.exp > 0 && reward.gold > 0);
        Assert.Equal((1, 0, kills, deaths), Player.Record);
        if (mode == Rank_Team_DeathMatch_Mode)
            match.Until(() => Player.User.EloPointPVP > elo && Sight.Reads(Player.User.EloPointPVP.Written()), 10);

        match.ReturnToLobby();
        Assert.Equal(exp + reward.exp, Player.User.UserEXP);
        match.Until(() => Player.ReadNews() == 0 && Player.SeesRankUp, 10);        // a first victory is enough for a rank, told by itself
        Assert.InRange(Gold, gold + reward.gold, long.MaxValue);        // a new rank brings some too
        Assert.Empty(Player.Problems);

        Player.ComeBack();
        Assert.Equal((exp + reward.exp, Gold), (Player.User.UserEXP, Player.User.GOLD));
        // The count of kills stops at the quest's goal: 14 kills give 14, but 23 give 20.
        Assert.Equal((1, Math.Min((int)kills, 20)), (Progress(ThreeMatches), Progress(TwentyKills)));
    }

    int Progress(int quest) => Player.User.missiondata.Find(data => data.mission_Key == quest)!.clear_count;

    /// <summary>
    /// Asks the database anew at each use, so a value kept earlier stays the old one, and the
    /// client's own number can be checked against what is stored.
    /// </summary>
    long Gold => OnlinePlayer.Stored($"select gold from accounts where usn = {Player.User.USN}");

    /// <summary>
    /// The condition does the killing: while play is on, every tenth frame fells the first enemy
    /// still alive. With none alive it does nothing and waits for one to return or for the result,
    /// which must show within 200 seconds.
    /// </summary>
    void WinByKilling() => match.Until(() =>
    {
        if (Player.IsPlaying && Clock.Frame % 10 == 0)
            foreach (var next in Player.Enemies.Where(enemy => !enemy.IsDead()).Take(1)) Player.Kill(next);
        return Player.SeesResult;
    }, 200);

    [Fact]
    public void Every_map_that_is_drawn_can_be_played_and_a_bomb_planted_on_those_for_teams()
    {
        var lobby = Player.Servers.Lobby;
        var (open, forTeams) = (lobby.OpenMaps, lobby.TeamMaps);
        // Several map numbers can share a scene, and one per scene is enough. Open maps come
        // first, so on a shared scene theirs is the number kept.
        foreach (int map in open.Concat(forTeams).DistinctBy(map => GameFactory.Find<ovBattleInfo>(map)!.strSceneName).ToArray())
        {
            match.Map = map;
            match.BeginQuietly(open.Contains(map) ? Normal_Individual_DeathMatch_Mode : Normal_Team_Demolition_Mode);
            if (forTeams.Contains(map) && !Util.IsOffenceTeam())        // he plants in every second match
            {
                match.ReturnToLobby();
                match.BeginQuietly(Normal_Team_Demolition_Mode);
            }
            if (forTeams.Contains(map)) match.WorkBomb(byGuest: false);
            match.ReturnToLobby();
        }
        Assert.Empty(Player.Problems);
    }

    [Fact]
    public void Bots_at_a_bomb_site_leave_the_planting_for_a_while_to_a_player_who_is_near()
    {
        match.BeginQuietly(Normal_Team_Demolition_Mode);
        // One enemy stays alive, so that the round is not won by kills before the bomb is planted.
        foreach (var enemy in Player.Enemies[1..]) Player.Kill(enemy);
        var mate = Player.Bots.First(bot => bot.IsMyPlayerTeam());
        var atSite = Scene.All<MultyCoverPoint>().Where(point => point.IsOpenTo(mate.TeamID)).MinBy(Distance)!;
        Player.RunTo(atSite.LinkWayPoints().Where(point => point.IsOpenTo(mate.TeamID)).MinBy(Distance)!.position);
        match.Until(() => !Player.Soldier.IsMoving(), 30);
        mate.WarpToWaypoint(atSite);
        mate.Controller!.Enabled = true;
        // Until gives back how long it waited. Less than 8 seconds means that the bot left the
        // player no time, more than 28 that he held back too long; with no bomb after 40 the wait
        // itself fails.
        Assert.InRange(match.Until(Player.Demolition.IsAlreadyBombInstalled, 40), 8, 28);

        float Distance(WayPoint point) => Vector3.Distance(point.position, Player.BombSite);
    }

    [Fact]
    public void Who_has_planted_in_one_match_defends_in_the_next_and_reads_that_sides_change()
    {
        match.BeginQuietly(Normal_Team_Demolition_Mode);
        Assert.True(Util.IsOffenceTeam());
        WinByKilling();
        Assert.True(Sight.Reads("You attacked. In other matches, you defend."));
        match.ReturnToLobby();
        match.Arrange(600);
        // Searches directly instead of through BeginQuietly, because the tip must be read on the
        // loading screen, before play begins.
        Player.Search(Normal_Team_Demolition_Mode);
        match.Until(() => LoadingUI.IsShow()
            && LoadingUI.loadingUI!.uiTip.Text.StartsWith("You defend in every round of this match. In others, you attack.\n"), 60);
        match.Until(() => Player.IsPlaying, 60);
        Assert.False(Util.IsOffenceTeam());
        WinByKilling();
        Assert.Empty(Player.Problems);
    }

    [Fact]
    public void Second_place_among_all_is_a_victory_on_the_screen_and_in_the_record()
    {
        match.BeginQuietly(Normal_Individual_DeathMatch_Mode, seconds: 12);
        var (best, others) = (Player.Bots[0], Player.Bots[1..]);
        // Three kills for the best bot, then two for the player on other victims, so that nobody
        // is killed twice and the order at the end is 3, 2, 0.
        foreach (var victim in others[..3]) best.DeliverHit(victim, new() { attackerTop = best, fDamageAmount = 10_000 });
        foreach (var victim in others[3..5]) Player.Kill(victim);
        match.Until(() => Player.SeesResult, 20);
        Assert.Equal((2, eResult.Win), (GameRegistry.Current!.MyPlayer!.GameResultRanking, Player.Mode.GameResult));
        Assert.Equal((1, 0, 2, 0), Player.Record);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_lost_line_is_told_once_and_pays_nothing_and_the_next_match_works(bool serversStop)
    {
        const string Box = "POP_OneButton";
        int exp = Player.User.UserEXP;
        match.Begin(Normal_Team_DeathMatch_Mode);
        if (serversStop) Player.StopServers();
        else Player.Line.Disconnect();
        match.Until(() => Sight.Find(Box).Count > 0, 2);
        // The servers must be back before the button is pressed, since the way to the lobby leads
        // through them.
        if (serversStop) match.StartServersAgain();
        Sight.Find(Box)[0].InChildren<Button>()!.OnClick();
        match.Until(() => OnlineMatch.ArrivesInLobby(Player), 60);
        Assert.Empty(Sight.Find(Box));
        Assert.Equal(exp, Player.User.UserEXP);

        match.Begin(Normal_Team_DeathMatch_Mode, seconds: 8);
        match.Until(() => Player.SeesResult, 15);
        Assert.True(Player.Reward.exp > 0);
    }
}
