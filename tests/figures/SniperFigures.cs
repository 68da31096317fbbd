/*
 * Plays sniper matches through OnlineMatch and boils each down to a Match record, from which the
 * figures take their sums. Play arms the player, feeds him input frame by frame, and compares each
 * soldier with his state in the frame before to find deaths and returns. Four figures share one
 * set of full matches; the one about slaughter plays its own, cut off after a minute. Further
 * settings change the frame rate, leave the player idle or print the story of his deaths.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Game;
using Game.Tests;
using WholeClient.Tests;

namespace Figures;

/// What a newcomer who plays fairly finds in his first sniper match on the servers: whether he has a fight, and who falls before he could do
/// anything. SEEDS asks for so many matches, FIRST is the first seed, MAP plays them all on one map, LED=1 has him do what the display tells him.
static class SniperFigures
{
    const float Soon = 3, FirstMinute = 60, Slaughter = 8, Unhurt = .8f;      // seconds; kills; of his health

    static readonly int seeds = Figure.Setting("SEEDS", 5), first = Figure.Setting("FIRST", 1), map = Figure.Setting("MAP", 0);
    static readonly bool obeys = Figure.Setting("LED", 0) > 0;

    static readonly int openings = Figure.Setting("OPENINGS", 20);

    /// His own, and of all: how many fell, how many of these within `Soon` of their return, and how many by one shot.
    sealed record Match(int Kills, int Deaths, float Lived, int AllDeaths, int SoonDead, int ByOneShot, bool IsSlaughter);

    /// <summary>
    /// Played when the first figure asks and then kept, since these matches are the costly part.
    /// </summary>
    static readonly Lazy<Match[]> matches = new(() => [.. Enumerable.Range(first, seeds).Select(seed => Play(seed))]);

    static double Sum(Func<Match, double> what) => matches.Value.Sum(what);

    public static IEnumerable<Figure> All =>
    [
        new("sniping.newcomer", "kills a death", () => Sum(one => one.Kills) / Math.Max(1, Sum(one => one.Deaths)), Long: true, Least: .66),
        new("sniping.life", "s from return to death", () => Sum(one => one.Lived) / Math.Max(1, Sum(one => one.Deaths)), Long: true, Least: 15),
        new("sniping.slaughter", "% of matches in which a side is far ahead within a minute",
            () => 100 * Enumerable.Range(first, openings).Average(seed => Play(seed, FirstMinute).IsSlaughter ? 1 : 0), Long: true, Most: 5),
        new("sniping.dead.on.return", "% of deaths", () => 100 * Sum(one => one.SoonDead) / Sum(one => one.AllDeaths), Long: true, Most: 10),
        new("sniping.one.shot", "% of the newcomer's deaths by one shot that found him unhurt", () => 100 * Sum(one => one.ByOneShot) / Math.Max(1, Sum(one => one.Deaths)),
            Long: true, Most: 10),
    ];

    static Match Play(int seed, float seconds = float.PositiveInfinity)
    {
        using var match = new OnlineMatch(seed: seed);
        if (Figure.Setting("FPS", 0) is > 0 and var frames) match.SetFrameRate(frames);
        var maps = match.Host.Servers.Lobby.TeamMaps;
        // MAP is the map itself and not a place in the list. Without it the seeds go round the
        // list: with three maps, seeds 1, 2 and 3 take places 1, 2 and 0.
        match.Map = map != 0 ? map : maps[seed % maps.Length];
        var me = TakeRifle(match);
        using var fair = new FairPlayer();
        using var led = new LedHand();
        // The start counts as a return, so the first life has a length too.
        var lives = match.Host.Soldiers.ToDictionary(one => one, _ => (Since: Clock.Now, IsDead: false));
        var (teams, start) = (GameInfo.Current!.teamInfos, Clock.Now);
        var (lived, soonDead, byOneShot, isSlaughter) = (0f, 0, 0, false);
        float health = 0;
        List<string> story = [];
        while (match.Host.IsPlaying && !match.Host.SeesResult && Clock.Now < start + seconds)
        {
            // Idle goes before LED. The input is fed before the match plays on, so that it takes
            // effect in this frame.
            if (Figure.Setting("IDLE", 0) > 0) { }
            else if (obeys) led.Obey(me);
            else fair.Act();
            match.Play(match.Host.Line.Seconds);
            // Once a side has been eight ahead within the first minute it stays a slaughter, even
            // if the other catches up.
            if (Clock.Now < start + FirstMinute) isSlaughter |= MathF.Abs(teams[0].TeamScore - teams[1].TeamScore) >= Slaughter;
            foreach (var one in match.Host.Soldiers)
            {
                var (since, wasDead) = lives[one];
                // Only a change matters from here on. A return notes the new time and goes no
                // further; a death keeps the time of the return, so back at 40 s and dead at 42.5
                // s makes 2.5 s, which is too soon.
                if (one.IsDead() == wasDead) continue;
                lives[one] = (wasDead ? Clock.Now : since, !wasDead);
                if (wasDead) continue;
                if (Clock.Now < since + Soon) soonDead++;
                if (one != me) continue;
                lived += Clock.Now - since;
                // His health is still that of the frame before, as he had it before the blow. Of
                // 100, 85 counts as unhurt and 80 does not.
                if (health > Unhurt * me.CurrentStatus!.MaxHealth) byOneShot++;
                story.Add($"{Clock.Now - start:0}: after {Clock.Now - since:0.0} s, with {health:0} left, by {string.Join(" + ", me.Harm.Blows.Select(Tell))}");
            }
            // Must stay behind the loop over the soldiers, which needs the old value.
            health = me.fHealth_s;
        }
        var score = new Match(me.kill, me.death, lived, match.Host.Soldiers.Sum(one => (int)one.death), soonDead, byOneShot, isSlaughter);
        System.Console.WriteLine($"  {match.Map} {seed}: {match.Host.Mode.GameResult} {teams[me.TeamID].TeamScore}:{teams[1 - me.TeamID].TeamScore} "
            + $"in {match.Host.Mode.Time.Elapsed:0} s; {score}; {match.Host.Board}");
        if (Figure.Setting("TELL", 0) > 0) story.ForEach(line => System.Console.WriteLine($"    {line}"));
        match.ReturnToLobby();
        return score;

        // The distance is taken as the story is told, in the frame of the death. A blow without a
        // living character behind it tells only its amount.
        string Tell(Harm.Blow blow) =>
            $"{blow.Amount:0} {(blow.By?.GameCharacter is var he && he != null ? $"from {Vector3.Distance(he.position, me.position):0} m" : "")}";
    }

    /// As in the lobby, a sniper match wants the rifle in slot A.
    static CharacterHuman TakeRifle(OnlineMatch match)
    {
        bool isArmed = false;
        // The answer comes through the callback, so the match may begin only after the wait below
        // has seen it.
        LobbyUI.instance!.Run(LobbyUI.instance.SwapInSniperRifle(ok => isArmed = ok));
        match.Until(() => isArmed);
        match.Begin(eGameMode.Normal_Team_Sniper_Mode);
        var me = match.Host.Soldier;
        // Stops the run if he holds something else, as the figures would then be about another
        // weapon.
        Xunit.Assert.Equal(EWeaponType.Sniper, me.currentWeapon!.eType);
        return me;
    }
}
