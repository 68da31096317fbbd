/*
 * Plays whole online matches with an automatic player and draws ratios from what he did. Most
 * figures go through Play, which sets a match up with Begin, lets a hand act before each step and
 * has observers look after it; SecondsLeft and WonLater run loops of their own, since they need
 * blows dealt on the way or several matches on one account. Each loop ends when the match stops or
 * its result is shown. Results are read before the return to the lobby.
 */
using System.Collections.Generic;
using System.Linq;
using Engine;
using Game;
using Game.Tests;
using WholeClient.Tests;
using static Game.eGameMode;

namespace Figures;

/// What a recruit who understands the game gets out of his first matches on the servers. SEEDS asks for more of each, PLAYED says how many
/// he has behind him, FIRST is the first seed, and LED=1 gives him a steadier hand, which does what the display tells it.
static class NewcomerFigures
{
    /// <summary>
    /// Read once, when the class is first used, and shared by the methods below.
    /// </summary>
    static readonly int seeds = Figure.Setting("SEEDS", 3), played = Figure.Setting("PLAYED", 0), first = Figure.Setting("FIRST", 1);
    static readonly bool obeys = Figure.Setting("LED", 0) > 0;

    public static IEnumerable<Figure> All =>
    [
        new("newcomer.alone", "kills a death", () => KillsADeath(Normal_Individual_DeathMatch_Mode), Long: true, Least: 1),
        new("newcomer.team", "kills a death", () => KillsADeath(Normal_Team_DeathMatch_Mode), Long: true, Least: 1),
        new("newcomer.robbed", "% of those whom he has hit where all are enemies, and whom others kill within 2 s", Robbed, Long: true, Most: 25),
        new("newcomer.hurt", "s until the enemies have got a player who is almost dead and stays in his cover", SecondsLeft, Long: true, Most: 45),
        new("newcomer.stays", "kills a death of a player who never leaves his cover where all are enemies",
            () => KillsADeath(Normal_Individual_DeathMatch_Mode, stays: true), Long: true, Most: 4),
        new("newcomer.career", "% of his third and later matches that a player with a steady hand wins", WonLater, Long: true, Least: 35, Most: 65),
        new("newcomer.demolition", "kills a death", () => KillsADeath(Normal_Team_Demolition_Mode), Long: true, Least: 1),
    ];

    static double KillsADeath(eGameMode mode, bool stays = false)
    {
        // The list is needed: both sums below go through it, and a lazy query would play every
        // match twice. Kills and deaths are summed before the division, so 6/2 and 3/4 give 9/6 =
        // 1.5, not the mean of the two ratios. Without a death the divisor is 1.
        var scores = Enumerable.Range(first, seeds).Select(seed => Play(mode, seed, stays)).ToList();
        return scores.Sum(score => score.Kills) / (double)System.Math.Max(1, scores.Sum(score => score.Deaths));
    }

    static double Robbed()
    {
        // A list again, so that the matches are played once. Three lost of twelve fights, over all
        // seeds together, make 25 %.
        var spoils = Enumerable.Range(first, seeds).Select(seed => Play(Normal_Individual_DeathMatch_Mode, seed, stays: false).Spoils).ToList();
        return 100.0 * spoils.Sum(one => one.Lost) / System.Math.Max(1, spoils.Sum(one => one.Fights));
    }

    /// He plays so many matches one after the other, of three kinds in turn.
    static double WonLater()
    {
        const int Matches = 6;
        eGameMode[] kinds = [Normal_Team_DeathMatch_Mode, Normal_Individual_DeathMatch_Mode, Normal_Team_Demolition_Mode];
        int won = 0;
        for (int seed = first; seed < first + seeds; seed++)
        {
            // One match object serves all six matches of a seed, so they belong to the same player
            // and his record grows from one to the next.
            using var match = new OnlineMatch(seed: seed);
            var lobby = match.Host.Servers.Lobby;
            var (open, forTeams) = (lobby.OpenMaps, lobby.TeamMaps);
            List<string> story = [];
            // This counter hides the field of the same name, so PLAYED has no say here.
            for (int played = 0; played < Matches; played++)
            {
                // The seed shifts the order: seed 1 begins with the individual match, then
                // demolition, then teams, and round again. The map moves on with the same sum,
                // within the list that suits the mode.
                var mode = kinds[(played + seed) % kinds.Length];
                var maps = mode == Normal_Individual_DeathMatch_Mode ? open : forTeams;
                match.Map = maps[(seed + played) % maps.Length];
                match.Begin(mode);
                var me = match.Host.Soldier;
                using (var hand = new LedHand())
                    while (match.Host.IsPlaying && !match.Host.SeesResult)
                    {
                        hand.Obey(me);
                        match.Play(match.Host.Line.Seconds);
                    }
                bool hasWon = match.Host.Mode.GameResult == eResult.Win;
                // Counted from 0, so the first two matches are told in the story but not in the
                // figure.
                if (hasWon && played >= 2) won++;
                var teams = GameInfo.Current!.teamInfos;
                story.Add($"{(hasWon ? "won" : "lost")} {mode} {teams[0].TeamScore}:{teams[1].TeamScore} ({me.kill}/{me.death})");
                match.ReturnToLobby();
            }
            System.Console.WriteLine($"  {seed}: {string.Join(", ", story)}");
        }
        // Four matches of each seed count: with three seeds, 6 wins of 12 are 50 %.
        return 100.0 * won / (seeds * (Matches - 2));
    }

    /// <summary>
    /// The record is written before the match begins, so that the servers find it when they set the
    /// match up. The caller owns the match and must dispose of it.
    /// </summary>
    static OnlineMatch Begin(eGameMode mode, int seed, int played)
    {
        var match = new OnlineMatch(seed: seed);
        Remember(match.Host, played);
        var lobby = match.Host.Servers.Lobby;
        var maps = mode == Normal_Individual_DeathMatch_Mode ? lobby.OpenMaps : lobby.TeamMaps;
        match.Map = maps[seed % maps.Length];
        match.Begin(mode);
        // Remember writes only to the database. Here the same number goes into the record held in
        // memory for this mode, with the other six values at zero.
        PopPvPUserInfo.PvP_MyInfo.data[Util.GetGameTypeIndex(mode)] = [played, 0, 0, 0, 0, 0, 0];
        return match;
    }

    /// So many matches are on the servers' record of him, and have brought him the usual experience.
    public static void Remember(OnlinePlayer player, int played)
    {
        const int Experience = 200;
        // Five matches add 1000 experience and, below, five rows; none adds nothing. Calling it
        // twice for one player adds both times.
        OnlinePlayer.Change($"update accounts set exp = exp + {played * Experience} where usn = {player.User.USN}");
        for (int earlier = 0; earlier < played; earlier++)
            OnlinePlayer.Change($"insert into matches (usn, play_type, begun, saved, paid, outcome) values ({player.User.USN}, 6001, '', 'Y', 'Y', 1)");
    }

    /// He shoots at whom he sees, and never leaves. Again and again he loses nearly all of his health.
    static double SecondsLeft()
    {
        const float Rest = 60, Settled = 8;
        // These three run on through all the seeds, so the result is one quotient over every match
        // and not a mean of several.
        float hurtFor = 0, aliveFor = 0;
        int deaths = 0;
        for (int seed = 1; seed <= seeds; seed++)
        {
            using var match = Begin(Normal_Team_DeathMatch_Mode, seed, played: System.Math.Max(played, 1));
            var me = match.Host.Soldier;
            using var hand = new LedHand();
            float struckAt = 0;
            while (match.Host.IsPlaying && !match.Host.SeesResult)
            {
                bool isHurt = !me.IsDead() && me.fHealth_s <= Rest;
                // A death counts once: aliveFor is still above zero only in the first frame in
                // which he is dead, and the next line clears it. Swapping the two lines would lose
                // every death.
                if (me.IsDead() && aliveFor > 0) deaths++;
                aliveFor = me.IsDead() ? 0 : aliveFor + Clock.Delta;
                // All time at or below Rest counts, whether this loop or the enemies' fire brought
                // him there.
                if (isHurt) hurtFor += Clock.Delta;
                else if (aliveFor > Settled && Clock.Now > struckAt + Settled && !me.IsMoving())
                {
                    // Takes him just below Rest: from 100 it deals 41, which leaves 59 if the
                    // whole amount gets through. It waits until he has lived for 8 s, stands still
                    // and was last struck more than 8 s ago, so he is not hit on the run or just
                    // after coming back.
                    match.Host.Enemies[0].DeliverHit(me, new() { attackerTop = match.Host.Enemies[0], fDamageAmount = me.fHealth_s - Rest + 1 });
                    struckAt = Clock.Now;
                }
                // For the first 8 s of each life he may move, to reach a place; only then is he
                // told to stay.
                hand.Obey(me, stays: aliveFor > Settled);
                match.Play(match.Host.Line.Seconds);
            }
            System.Console.WriteLine($"  {match.Map} {seed}: {me.kill} kills, {me.death} deaths; so far {hurtFor:0} s almost dead and {deaths} deaths");
            match.ReturnToLobby();
        }
        // 90 s hurt and 3 deaths make 30 s. If he never dies, it is all the time he was hurt.
        return hurtFor / System.Math.Max(1, deaths);
    }

    /// Of his side and the other, and what all of them have done.
    static string Scores(CharacterHuman me)
    {
        // There may be no other side; then its score and its list stay blank.
        var (ours, theirs) = (me.teamInfo!, GameInfo.Current!.teamInfos.FirstOrDefault(team => team != me.teamInfo));
        return $"{ours.TeamScore}:{theirs?.TeamScore} (mates {Of(ours)}; enemies {Of(theirs)})";

        string Of(TeamInfo? side) => string.Join(" ", (side?.actorPlayers ?? []).OfType<CharacterHuman>().Where(one => one != me)
            .Select(one => $"{one.kill}/{one.death}"));
    }

    static (int Kills, int Deaths, Spoils Spoils) Play(eGameMode mode, int seed, bool stays)
    {
        // One who stays has at least one match behind him, even where PLAYED is 0.
        using var match = Begin(mode, seed, stays ? System.Math.Max(played, 1) : played);
        var me = match.Host.Soldier;
        using var fair = new FairPlayer();
        using var led = new LedHand();
        var story = new MatchStory(me);
        var company = new Company(me);
        var spoils = new Spoils(me);
        while (match.Host.IsPlaying && !match.Host.SeesResult)
        {
            // Both hands exist, but only one acts throughout a match: the one led by the display
            // if LED is set or he has to stay, otherwise the fair player.
            if (obeys || stays) led.Obey(me, stays);
            else fair.Act();
            match.Play(match.Host.Line.Seconds);
            // The observers look after every step, so that each sees the state which that step has
            // left.
            story.Look();
            company.Look();
            spoils.Look();
        }
        System.Console.WriteLine($"  {match.Map} {seed}: {match.Host.Mode.GameResult} {Scores(me)}, {me.kill} kills, {me.death} deaths{spoils}{company}{story}");
        // Taken while the match still stands. The spoils are handed on as an object and are read
        // after the match has been disposed of.
        var score = ((int)me.kill, (int)me.death, spoils);
        match.ReturnToLobby();
        return score;
    }
}
