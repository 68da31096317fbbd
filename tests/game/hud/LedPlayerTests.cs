/*
 * Plays whole matches frame by frame with a simulated player who follows the HUD, and checks that
 * its advice is steady, readable and true to the scene. Each test starts a match, then in each
 * frame compares the HUD with the player's state, lets the hand feed its input and lets the match
 * step on. Breaches are gathered as timed lines and asserted only after the match, so one failure
 * shows them together. HUD, clock and input are reached through statics, so these tests rely on
 * xUnit running the tests of one class one after another.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// Minutes of a newcomer who does what the display tells him, and nothing else.
public sealed class LedPlayerTests
{
    const float TimeToStay = 8, Patience = 3.4f;         // seconds; the latter with enemies who do not come
    const string Rifle = "AR00501", SniperRifle = "AS01101";

    static GameUI Hud => GameUI.instance!;

    /// <summary>
    /// Rows without a third value run with seed 1, the parameter's default.
    /// </summary>
    [Theory]
    [InlineData(LocalMatch.Warehouse, Rifle), InlineData("3vs3_whitenight", Rifle, 3), InlineData("ffa_Foundry", Rifle), InlineData("ffa_Foundry", Rifle, 3)]
    [InlineData("3vs3_freighter", SniperRifle), InlineData("3vs3_whitenight", SniperRifle)]
    public void Nothing_is_taken_back_at_once_and_no_way_leads_back_unless_he_is_hit_badly_hurt_in_the_open_or_has_waited_in_vain(string level, string weapon, int seed = 1)
    {
        using var match = new LocalMatch(level, seed, new() { Weapons = [weapon, weapon], Seconds = 150 });
        // Declared after the match and so disposed before it: the keys are let go while the match
        // still exists.
        using var hand = new LedHand();
        var (me, turns, runs) = (match.Me, new List<string>(), 0);
        WayPoint? from = null, here = null;
        const float Obeys = .6f;        // seconds
        // Starts one `Obeys` in the past, so that the start of the match does not count as having
        // just stood in the open.
        float openAt = -Obeys;
        const float Heeded = 4, Unread = .1f;       // seconds
        const int Seldom = 2;           // an enemy may see him whole for a moment
        WayPoint? toldTo = null;
        float toldToAt = 0;
        List<string> takenBack = [];
        float arrivedAt = 0, health = 0, hitAt = 0, readAt = 0, waited = 0;
        for (var advice = Advice.None; !match.IsOver; match.Frames())
        {
            // Compares with the health of the frame before, so healing does not count as a hit.
            if (me.fHealth_s < health) hitAt = Clock.Now;
            health = me.fHealth_s;
            // After a death the next run starts from a new place, so the old way must not count as
            // a way back.
            if (me.IsDead()) (from, here) = (null, null);
            else if (!me.IsMoving()) (here, openAt) = (me.waypointCurrent, me.bNotWayPoint || me.IsSeenWhole ? Clock.Now : openAt);
            else
            {
                // True only in the first frame of a run, since `here` then becomes its goal.
                // Having run from A to B, `from` is A and `here` is B; if the next run goes to A,
                // it leads back.
                if (me.waypointTo != here)
                {
                    runs++;
                    if (me.waypointTo == from && Clock.Now < arrivedAt + TimeToStay && hitAt < arrivedAt && !Lead.IsBadlyHurt(me) && Clock.Now > openAt + Obeys
                        && waited < Patience)
                        turns.Add($"{Clock.Now:0.0} s: back to {from!.position:0} after {Clock.Now - arrivedAt:0.0} s, led to {Hud.lead.Aim}");
                    (from, here) = (here, me.waypointTo);
                }
                (arrivedAt, waited) = (Clock.Now, 0);
            }
            if (Hud.Advice == Advice.Stay) waited += Clock.Delta;
            // `advice` is still that of the frame before, and `readAt` the time it appeared,
            // because both are updated further down.
            if (advice == Advice.Stay && Hud.Leads(Lead.Aims.Enemy) && Clock.Now < readAt + .9f
                && Hud.Plight is { IsUnderFire: false, Neighbour: Unseen.Nobody } && !Hud.lead.IsExposed)
                turns.Add($"{Clock.Now:0.0} s: to stay, and to run {Clock.Now - readAt:0.0} s later");
            if (me.IsMoving() || me.IsDead()) toldTo = null;
            else if (Hud.Advice == Advice.Run && Hud.lead.Slot != null && Hud.lead.Next is WayPoint next && next != null)
            {
                // Told of A at 10.0 s, a change to B counts at 12 s, but not at 10.05 s, too soon
                // to be read, nor at 14.5 s, when A has stood long enough.
                if (toldTo != null && next != toldTo && Clock.Now > toldToAt + Unread && Clock.Now < toldToAt + Heeded && hitAt < toldToAt
                    && !Lead.MeetsAnEnemy(me, me.position, toldTo.position))        // one has come up on that way
                    takenBack.Add($"{Clock.Now:0.0} s: to {toldTo.Object.Name}, and {Clock.Now - toldToAt:0.0} s later to {next.Object.Name}, {Hud.lead.Aim}");
                // The time is set only when the goal changes, so it tells how long the same goal
                // has been shown.
                if (next != toldTo) (toldTo, toldToAt) = (next, Clock.Now);
            }
            if (Hud.Advice != advice) (advice, readAt) = (Hud.Advice, Clock.Now);
            hand.Obey(me);
        }
        Assert.True(turns.Count == 0, string.Join("\n", turns));
        Assert.True(takenBack.Count <= Seldom, string.Join("\n", takenBack));
        // Without enough runs the two checks above would pass with nothing tested.
        Assert.True(runs > 5);
    }

    /// Nothing flickers, and nobody is told what the picture contradicts.
    [Theory, InlineData(LocalMatch.Warehouse), InlineData(LocalMatch.Desert), InlineData("ffa_shanghai")]
    public void One_line_always_says_what_to_do_next_and_can_be_read(string level)
    {
        const float Glance = .25f, Often = .1f;        // seconds; of all lines
        using var match = new LocalMatch(level, 3, new() { Weapons = [Rifle, Rifle], Seconds = 120 });
        using var hand = new LedHand();
        var (read, readAt, lines) = (Todo.None, 0f, 0);
        List<string> brief = [], wrong = [];
        for (; !match.IsOver; match.Frames())
        {
            hand.Obey(match.Me);
            var (me, next) = (match.Me, Hud.Next);
            // The first line after a death replaces none, so it cannot be counted as cutting one
            // short.
            if (me.IsDead()) read = Todo.None;
            if (me.IsDead()) continue;
            if (next == Todo.None) wrong.Add($"{Clock.Now:0.0} s: nothing");
            if (next == Todo.Shoot && Hud.InPlainView == null) wrong.Add($"{Clock.Now:0.0} s: to shoot nobody");
            if (next == Todo.Reload && !me.currentWeapon!.CanReload()) wrong.Add($"{Clock.Now:0.0} s: to reload a full magazine");
            // From here on only changes count; the checks above judge each frame he is alive.
            if (next == read) continue;
            // A line may go early if the player has acted on it, or if its target is no longer in
            // plain view.
            bool hasDoneIt = next is Todo.RunsToCover or Todo.RunsToAid or Todo.RunsFirst || read == Todo.LetGoToDuck
                || read is Todo.Shoot or Todo.AimAndShoot && Hud.InPlainView == null;
            bool savesHim = next is Todo.Shoot or Todo.AimAndShoot or Todo.TurnRound or Todo.LetGoToDuck;
            // A line shown at 10.0 s and replaced at 10.2 s is brief; replaced at 10.3 s it is
            // not.
            if (read != Todo.None && !hasDoneIt && !savesHim && Clock.Now < readAt + Glance) brief.Add($"{Clock.Now:0.0} s: {read} for {Clock.Now - readAt:0.00} s, then {next}");
            (read, readAt) = (next, Clock.Now);
            lines++;
        }
        Assert.Empty(match.Problems);       // what a kept order points to is kept with it
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
        // With 45 lines four brief ones pass and five fail. With no lines it fails too, since zero
        // is not less than zero.
        Assert.True(brief.Count < lines * Often, $"of {lines}:\n{string.Join('\n', brief)}");
    }

    /// Whom he could shoot is not waited for, and of nobody it speaks who is not marked in the picture.
    [Theory, InlineData(LocalMatch.Warehouse), InlineData("3vs3_whitenight"), InlineData("ffa_shanghai")]
    public void No_line_says_to_wait_or_to_run_while_an_enemy_stands_in_plain_view_and_whoever_has_ducked_is_marked(string level)
    {
        const float Glance = .14f;      // seconds, between two looks
        const float Plain = 150;        // square pixels
        using var match = new LocalMatch(level, 2, new() { Weapons = [Rifle, Rifle], Seconds = 120 });
        using var hand = new LedHand();
        var (me, told, since) = (match.Me, "", 0f);
        List<string> wrong = [];
        for (; !match.IsOver; match.Frames())
        {
            hand.Obey(me);
            // The test for death comes first, so the weapon is not asked for when he is dead.
            bool mayShoot = !me.IsDead() && me.currentWeapon!.CanFire() && !me.IsMoving()
                && Hud.Plight is { Plan: Lead.Plans.Fight, IsReloading: false, MustReload: false, IsInVain: false }
                && match.Bots.Any(bot => !me.IsSameTeam(bot) && bot.CanBeSeen && bot.CanBeHurt && InView.IsFound(me, bot, Plain));
            // The first case that fits wins. The text names the line shown, so going from one
            // wrong line to another starts the time anew.
            string fault = me.IsDead() ? ""
                : mayShoot && Hud.Next is Todo.AwaitHim or Todo.AwaitNear or Todo.LieLow or Todo.LieHurt or Todo.Stay or Todo.LookRound or Todo.NobodyLeft or Todo.RunOn
                    ? $"{Hud.Next} with one in plain view"
                : Hud.Next == Todo.AwaitHim && !Hud.objFoe.Active && !Hud.Foes.FacesOne ? "to wait for one who is not marked"
                : Hud.Next is Todo.LieLow or Todo.LieHurt or Todo.Stay && me.IsMoving() && !me.GoesRound ? $"{Hud.Next} on the run" : "";
            if (fault != told) (told, since) = (fault, Clock.Now);
            // A fault begun at 5.00 s is noted from just after 5.14 s, once in each frame it
            // lasts, hence the count of frames below.
            if (fault != "" && Clock.Now > since + Glance) wrong.Add($"{Clock.Now:0.00} s: {fault} ({Hud.Advice})");
        }
        Assert.True(wrong.Count == 0, $"{wrong.Count} frames:\n{string.Join('\n', wrong.Take(40))}");
    }
}
