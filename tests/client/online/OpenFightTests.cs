/*
 * Sets up one situation at a time in a match of each against all and counts the bots that then
 * hunt the player. Begin gives a common start, a test changes health, kills, place or times, and
 * HuntersOf lets the bots judge anew before it counts.
 */
using System.Linq;
using Game;
using static Game.eGameMode;

namespace WholeClient.Tests;

/// What brings enemies upon a player where everybody is one.
public sealed class OpenFightTests : IDisposable
{
    readonly OnlineMatch match = new();

    public void Dispose() => match.Dispose();

    /// <summary>
    /// The first row is the calm state with no hunters. The next four change one thing each; the
    /// last has low health and kills, yet no earlier match.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 0, 0, 0, 0)]
    [InlineData(1, .1f, 0, 0, 0, 2)]
    [InlineData(1, 1, 3, 0, 0, 2)]          // he keeps killing from one cover
    [InlineData(1, 1, 0, 16, 0, 1)]         // for so long he has met nobody
    [InlineData(1, 1, 0, 0, 9, 1)]          // or has had no fight
    [InlineData(0, .1f, 3, 0, 0, 0)]        // a player's first match is easy
    public void The_nearest_come_for_a_player(int matches, float health, byte killsFromHere, float alone, float idle, int hunters)
    {
        var me = Begin(matches);
        me.fHealth_s *= health;
        me.kill += killsFromHere;
        me.Object.Position -= System.Numerics.Vector3.UnitY * (alone > 0 ? 10 : 0);     // out of sight
        me.MetAt -= alone;
        me.FoughtAt -= idle;
        Assert.Equal(hunters, HuntersOf(me));
    }

    /// <summary>
    /// Ten kills against none draw one hunter. A tie at ten does not, as he is not alone at the
    /// top, nor do nine, too far from the goal.
    /// </summary>
    [Theory, InlineData(10, 0, 1), InlineData(10, 10, 0), InlineData(9, 0, 0)]
    public void One_goes_for_who_is_alone_at_the_top_and_near_the_goal(byte kills, byte next, int hunters)
    {
        var (me, rival) = (Begin(1), match.Host.Bots[0]);
        (me.kill, rival.kill) = (kills, next);
        (me.waypointCurrent, rival.waypointCurrent) = (rival.waypointCurrent, me.waypointCurrent);      // those were elsewhere
        match.Play(.04f);
        Assert.Equal(hunters, HuntersOf(me));
    }

    [Fact]
    public void At_arms_length_nobody_runs_off()
    {
        var (me, bot) = (Begin(1), match.Host.Bots[0]);
        var mind = (MercenaryAIController)bot.Controller!;
        match.Play(10);         // before, a player gets his bearings
        // Tries the left side, then the right, and takes the first in clear sight of his head;
        // with both blocked, First throws.
        bot.WarpPosition(new[] { -1.8f, 1.8f }.Select(aside => me.position + me.right * aside).First(place => LineOfSight.IsFree(me.HeadPosition, place, shortOf: .1f)));
        (mind.currentStateIndex, mind.commandStateInfo[(int)COMMAND_STATE.MoveState]) = (-1, new());      // ready for anything
        for (int look = 0; look < 10; look++)
        {
            mind.JudgeState();
            Assert.Equal(me, mind.targetChar);
            mind.OnCharacterAttacked(me, null);
            Assert.False(mind.commandStateInfo[(int)COMMAND_STATE.MoveState].bStateOccur);
        }
    }

    CharacterHuman Begin(int matches)
    {
        match.BeginQuietly(Normal_Individual_DeathMatch_Mode);
        GameRegistry.Current!.MyPlayer!.Experience = matches;
        // All waits start from now, so the seconds a test subtracts are the only ones that count.
        foreach (var one in match.Host.Soldiers) one.MetAt = one.FoughtAt = Clock.Now;
        return match.Host.Soldier;
    }

    int HuntersOf(CharacterHuman me)
    {
        // The bots must judge first, as HuntsFrom is asked about the state they are in afterwards.
        // A bot counts once, however many points it hunts from.
        foreach (var bot in match.Host.Bots) ((MercenaryAIController)bot.Controller!).JudgeState();
        return match.Host.Bots.Count(bot => Scene.All<WayPoint>().Any(((MercenaryAIController)bot.Controller!).HuntsFrom));
    }
}
