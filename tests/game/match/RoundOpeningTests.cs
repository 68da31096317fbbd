/*
 * Plays five demolition rounds and compares where each bot stands after 6, 9 and 12 seconds with
 * its place at the same second of the round before.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// How the computer's soldiers begin the rounds about a bomb, when nobody sees anybody.
public sealed class RoundOpeningTests() : ServedMatch(new LocalMatch("3vs3_whitenight", plan: new() { Mode = eGameMode.Normal_Team_Demolition_Mode, Bots = 9 }))
{
    [Fact]
    public void Few_are_where_they_were_at_the_same_second_of_the_round_before()
    {
        const float SamePlace = 3;
        var (mode, before, same) = ((DemolitionMode)match.Mode, new Dictionary<(CharacterHuman, int), Vector3>(), new List<bool>());
        Begin();
        for (int round = 1; round <= 5; round++)
        {
            // Blind bots do not react to enemies, so only their opening moves are compared; it is
            // set anew for each round.
            foreach (var bot in match.Bots) ((MercenaryAIController)bot.Controller!).SightRange = 0;
            foreach (int second in (int[])[6, 9, 12])
            {
                match.Until(() => mode.Time.Elapsed > second, 20);
                foreach (var bot in match.Bots)
                {
                    // The first round only fills the table. The next four give 9 bots × 3 seconds
                    // × 4 = 108 comparisons, of which at most 27 may lie within three metres.
                    if (before.TryGetValue((bot, second), out var place)) same.Add(Vector3.Distance(place, bot.position) < SamePlace);
                    before[(bot, second)] = bot.position;
                }
            }
            mode.OnRecvP2P_RoundInit();
            match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived && !soldier.IsMoving()));
            mode.StartRound();
        }
        Assert.InRange(same.Average(one => one ? 1 : 0), 0, .25);
    }
}
