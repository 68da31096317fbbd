/*
 * Runs local matches with bots and checks their outcome: goals, time limits, scores, names,
 * difficulty and the closing shot. Each test makes its own LocalMatch, which is disposed at its
 * end, then either lets it play or sets scores and kills by hand to come straight to the case in
 * question. AssertEnded compares the result in the mode with the one handed to the result window.
 * Conduct samples a bot while a match runs, and KillList records deaths so that two matches can be
 * compared.
 */
using System.Linq;

namespace Game.Tests;

/// Whole matches against bots, with the player's soldier idle.
public sealed class BotMatchTests
{
    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void Bots_fight_until_the_goal_is_reached(string level)
    {
        // Until gives up one second before this clock would run out, so a match can pass only by
        // reaching its goal and not by time.
        const float LongClock = 1800;
        using var match = new LocalMatch(level, plan: new() { Seconds = LongClock, Difficulty = PVPBotDeathMatchTab.eDifficulty.VeryHard });
        var records = Array.ConvertAll(match.Bots, bot => new Conduct(bot));
        match.Until(() =>
        {
            foreach (var record in records) record.Look();
            return match.IsOver;
        }, LongClock - 1);

        Assert.Empty(match.Problems);
        if (Util.IsTeamPlay()) Assert.Equal(GLOBAL.INGAME.PVPMODE_TEAM_GOAL_SCORE, match.Battle.teamInfos.Max(team => team.TeamScore));
        else Assert.Equal(GLOBAL.INGAME.PVPMODE_FFA_GOAL_SCORE, match.Soldiers.Max(soldier => soldier.kill));
        Assert.Equal(Util.IsTeamPlay(), match.Bots.Any(bot => bot.assist > 0));
        Assert.Equal(match.Soldiers.Sum(soldier => soldier.kill), match.Soldiers.Sum(soldier => soldier.death));
        Assert.All(records, record => record.Check());
        // More than half is asked for: of nine bots at least five must have reloaded, since 9 / 2
        // is 4.
        Assert.True(records.Count(record => record.Reloaded) > records.Length / 2);      // some never live to see an empty magazine
        match.Until(GameUI.IsShowResultWnd, 5);
    }

    [Fact]
    public void Bots_have_names_and_faces_of_their_own_and_keep_their_nicknames_as_data()
    {
        using var match = new LocalMatch();
        var bots = match.Registry.BattleRoom.Players.Where(player => player.IsAI).ToList();
        Assert.Contains(bots, bot => bot.NickName == "MYTEAM_BOT0");
        Assert.All(bots, bot => Assert.All(bot.ShownName, letter => Assert.True(char.IsLetter(letter))));
        Assert.Equal(bots.Count, bots.DistinctBy(bot => bot.ShownName).Count());
        Assert.Equal(bots.Count, bots.DistinctBy(bot => bot.GameCharacter!.Object.Get<Art.Soldier>()!.Skin).Count());
    }

    [Fact]
    public void Matches_in_a_row_bring_other_company()
    {
        var names = new HashSet<string>();
        // The counter runs over the last six values of uint and ends the loop when it wraps to 0.
        // Ten places in each give 60 names, and Add returns false at the first one that comes
        // twice.
        for (uint match = uint.MaxValue - 5; match > 0; match++)
            for (int place = 0; place < 10; place++) Assert.True(names.Add(CallSigns.Of(match, place)));
        using var world = new LocalMatch();
        Assert.Null(GameFactory.First<ovCharacterInfo>(soldier => names.Contains(soldier.strRepresentName)));
    }

    [Fact]
    public void The_difficulty_is_the_enemies()
    {
        using var match = new LocalMatch(plan: new() { Difficulty = PVPBotDeathMatchTab.eDifficulty.VeryHard });
        Assert.All(match.Registry.BattleRoom.Players.Where(player => player.IsAI), bot =>
            Assert.Equal(bot.TeamID == 0 ? PVPBotDeathMatchTab.eDifficulty.Normal : PVPBotDeathMatchTab.eDifficulty.VeryHard,
                (PVPBotDeathMatchTab.eDifficulty)bot.Level));
    }

    [Fact]
    public void A_seed_repeats_its_match()
    {
        var first = KillsOf(seed: 5);
        // Two empty lists would be equal too, so the comparison below means something only if
        // somebody has fallen.
        Assert.NotEmpty(first);
        Assert.Equal(first, KillsOf(seed: 5));
        Assert.NotEqual(first, KillsOf(seed: 6));

        static List<string> KillsOf(int seed)
        {
            using var match = new LocalMatch(LocalMatch.Desert, seed);
            // Must listen before the first step is played, or early kills would be missing from
            // the list.
            var kills = new KillList();
            match.Play(40);
            return kills.Lines;
        }
    }

    [Theory, InlineData(0, 0, eResult.Draw), InlineData(2, 1, eResult.Win), InlineData(1, 2, eResult.Lose)]
    public void When_time_is_over_the_team_with_more_points_has_won(int mine, int theirs, eResult result)
    {
        using var match = new LocalMatch(plan: new() { Seconds = 2 });
        (match.Battle.teamInfos[0].TeamScore, match.Battle.teamInfos[1].TeamScore) = (mine, theirs);
        Assert.Equal(2, match.Until(() => match.IsOver), .1f);
        AssertEnded(match, result);
    }

    [Theory, InlineData(2, eResult.Win), InlineData(3, eResult.Lose)]
    public void When_time_is_over_the_first_three_places_have_won(int ahead, eResult result)
    {
        using var match = new LocalMatch(LocalMatch.Desert, plan: new() { Seconds = .5f });
        match.Me.kill = 1;
        // With one kill the player stands behind those who have two: two of them leave him third,
        // which wins, and three make him fourth, which loses.
        foreach (var bot in match.Bots[..ahead]) bot.kill = 2;
        match.Until(() => match.IsOver);
        AssertEnded(match, result);
    }

    [Fact]
    public void A_team_mates_winning_kill_is_my_win()
    {
        using var match = new LocalMatch();
        match.Play(4);      // until nobody is protected any more
        match.Battle.teamInfos[0].TeamScore = GLOBAL.INGAME.PVPMODE_TEAM_GOAL_SCORE - 1;
        match.Kill(match.Bots[^1], by: match.Bots[0]);
        AssertEnded(match, eResult.Win);

        // The match is already decided. A kill that would bring the other side to the goal must
        // change neither the result, nor their score, nor the killer's count.
        match.Battle.teamInfos[1].TeamScore = GLOBAL.INGAME.PVPMODE_TEAM_GOAL_SCORE - 1;
        match.Kill(match.Bots[1], by: match.Bots[^2]);      // a bullet that was still on its way
        AssertEnded(match, eResult.Win);
        Assert.Equal((GLOBAL.INGAME.PVPMODE_TEAM_GOAL_SCORE - 1, 0), (match.Battle.teamInfos[1].TeamScore, ((CharacterHuman)match.Bots[^2]).kill));
    }

    [Theory, InlineData(LocalMatch.Warehouse), InlineData(LocalMatch.Desert)]
    public void A_drone_is_nobodys_death_and_its_kills_are_its_owners(string level)
    {
        using var match = new LocalMatch(level);
        match.Play(4);      // until nobody is protected any more
        match.PauseBots();
        var (owner, other) = (match.Bots[^1], match.Me);
        var drone = DroneOf(owner);
        match.Kill(drone, by: other);
        Assert.Equal((0, 0, 0), (owner.death, other.kill, match.Battle.teamInfos[0].TeamScore));

        bool teams = Util.IsTeamPlay();
        // One kill short of the goal, so that the drone's next hit shows both that its owner gets
        // the kill and whether this ends the match.
        owner.kill = GLOBAL.INGAME.PVPMODE_FFA_GOAL_SCORE - 1;
        match.Kill(other, by: DroneOf(owner));
        Assert.Equal((GLOBAL.INGAME.PVPMODE_FFA_GOAL_SCORE, 1, teams ? 1 : 0),
            (owner.kill, other.death, match.Battle.teamInfos[1].TeamScore));
        Assert.Equal(!teams, match.IsOver);         // fifteen kills decide only where all fight alone
    }

    static GameCharacter DroneOf(CharacterHuman owner)
    {
        var drone = new SceneObject("Drone").Add<GameCharacter>();
        drone.BindController(drone.Object.Add<SummonDroneAIController>());
        // The drone bears its owner's net id, which is how its kills find their way to him.
        drone.uNetId = owner.uNetId;
        drone.SetTeam(owner.teamInfo!);
        drone.SetBaseStatus(new() { MaxHealth = 10, Health = 10 });
        return drone;
    }

    [Fact]
    public void The_finish_shot_slows_the_world_for_three_real_seconds()
    {
        using var match = new LocalMatch(plan: new() { Seconds = 1, Bots = 1 });
        match.Until(() => Clock.Scale < 1);
        // Counted from the moment the world slows down; the time that Until returns must come to
        // three although Clock.Scale is below 1.
        Assert.Equal(3, match.Until(() => CutSceneControl.instance!.IsEndOfFinishShot), .1f);
        Assert.Equal(1, Clock.Scale);
    }

    [Fact]
    public void A_beginners_match_gives_him_the_longer_breath()
    {
        using var match = new LocalMatch(LocalMatch.Desert, plan: new() { Mode = eGameMode.Normal_Individual_AI_Mode, Bots = 2 });
        Assert.Equal([500, 160, 160], match.Soldiers.Select(soldier => soldier.fHealth_s));
    }

    static void AssertEnded(LocalMatch match, eResult result)
    {
        var shown = Core.Presenter.Get<QZManager>()!.InGameRewardData!;
        // The result is read twice, from the mode and from the data for the result window, as the
        // two could disagree on who has won.
        Assert.Equal((result, result), (match.Mode.GameResult, Util.GetGameResult_Team(shown.winTeamID, shown.isWin)));
        match.Until(GameUI.IsShowResultWnd, 5);
        Assert.Empty(match.Problems);
    }

    /// What a bot has been seen doing.
    sealed class Conduct(CharacterHuman bot)
    {
        bool moved, fired;
        /// <summary>
        /// Taken when the record is made, so records must exist before the match plays on, or the
        /// first shots go unseen.
        /// </summary>
        int rounds = bot.currentWeapon!.iRemainAmmun;

        public bool Reloaded { get; private set; }

        public void Look()
        {
            // Fewer rounds than at the last look mean a shot: 30 to 29 sets fired, while a refill
            // from 3 to 30 does not. The flags stay set once they are true, so Look has to be
            // called throughout the match.
            int now = bot.currentWeapon!.iRemainAmmun;
            moved |= bot.eMovingState == EMovingState.MoveWayPoint;
            fired |= now < rounds;
            Reloaded |= bot.eActionState == EActionState.Reload;
            rounds = now;
        }

        public void Check() => Assert.Equal((true, true, true), (moved, fired, bot.currentWeapon!.iAmmunReserv > 0));
    }

    sealed class KillList : iActorEventHandleInterface
    {
        public readonly List<string> Lines = [];

        public KillList() => ActorEventListener.RegisterListener(EActorEvent.Dead, this);

        /// <summary>
        /// A line holds the time to the hundredth, the killer's net id and the victim's, so a
        /// changed moment or culprit makes two lists differ. It expects a killer for the death.
        /// </summary>
        public void OnActorEvent(ActorEvent? death) =>
            Lines.Add($"{Clock.Now:0.00} {death!.senderActor!.attakerOfKill!.uNetId} {death.senderActor.uNetId}");
    }
}
