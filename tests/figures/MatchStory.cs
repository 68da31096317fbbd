/*
 * Keeps the record of one player's match and tells it in a single line. Look has to be called once
 * a frame: each part of it compares the present state with what the fields remember from earlier
 * frames, lengthens the running stretch or closes it and adds it to the totals. The player's own
 * hits arrive between frames as events. ToString reads the totals, so stretches that are booked at
 * their end, such as lulls, stand-offs and lonely spells, are missing while they still run.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Game;

namespace Figures;

/// Whether there is something to tell of a match: who was ahead when, how the player fared when he was badly hurt, and how long nothing
/// happened to him.
sealed class MatchStory : iActorEventHandleInterface
{
    const float LongHurt = 6;           // seconds
    const int Lead = 2;                 // kills: less is no lead yet
    const float AlmostDead = 100;       // of his health
    const float LongLonely = 5, LongStandOff = 8;
    const float Soon = 8, LongLull = 15;        // seconds: so soon waiting has paid

    readonly CharacterHuman me;
    readonly CloseQuarters closeQuarters = new();
    readonly Manners manners = new();
    readonly Heed heed = new();
    readonly Surprises surprises;
    readonly SuddenHarm suddenHarm;
    readonly Approaches approaches;
    readonly List<float> unpaid = [];           // when he was last told to wait
    /// <summary>
    /// The sign of the last real lead, 1 or -1, or 0 before there was one; worst is the lowest
    /// margin and never above 0.
    /// </summary>
    int ahead, turns, worst, spells, helped;
    float hurtFor, waited, longestWait, dyingFor, longestDying, allDying;
    float health, busyAt, longestLull, allLulls, allWaiting;
    int waits, paid;
    bool isLed, isWaiting;
    readonly Dictionary<string, int> hasty = [];
    /// <summary>
    /// The order that stands now, by LookAtOrders' reckoning; toldBefore is the one it replaced.
    /// </summary>
    Advice told;
    float toldAt, playedFor;
    Advice toldBefore;
    int orders, hastyOrders, toAndFro, lines;
    float lonelySince, standsSince, firedAt;
    readonly List<float> lonely = [], standOffs = [];
    /// <summary>
    /// The line last seen at each place on the display, by which a line that merely stays is told
    /// from a new one.
    /// </summary>
    readonly string?[] read = new string?[4];
    readonly Dictionary<string, int> allRead = [];

    public MatchStory(CharacterHuman me)
    {
        (this.me, busyAt, surprises, suddenHarm, approaches) = (me, Clock.Now, new(me), new(me), new(me));
        ActorEventListener.RegisterListener(EActorEvent.Attacked, this);
    }

    /// A hit on one of the computer's players.
    public void OnActorEvent(ActorEvent hit)
    {
        // Only hits that he lands end the lull here. Harm done to him is noticed in LookAtLull, by
        // his falling health.
        if (hit.instigator == me) EndLull();
    }

    /// <summary>
    /// Positive when his side leads. Teams are numbered 0 and 1, so 1 - TeamID is the other one;
    /// this is for team play only.
    /// </summary>
    int Margin => GameInfo.Current!.teamInfos[me.TeamID].TeamScore - GameInfo.Current.teamInfos[1 - me.TeamID].TeamScore;

    /// Once a frame.
    public void Look()
    {
        // Before the display and the game's state exist there is nothing to read, and such frames
        // are passed over entirely.
        if (GameUI.instance == null || GameInfo.Current == null) return;
        if (Util.IsTeamPlay()) LookAtScore();
        LookAtHealth(GameUI.instance);
        LookAtLastBreath();
        LookAtWaiting(GameUI.instance);
        LookAtLull(GameUI.instance);
        LookAtOrders(GameUI.instance.Advice);
        LookAtWords(GameUI.instance);
        LookAtCompany();
        LookAtStandOff();
        closeQuarters.Look();
        manners.Look();
        heed.Look();
        surprises.Look();
        suddenHarm.Look();
        approaches.Look();
    }

    // No enemy within his sight, wherever he looks.
    void LookAtCompany()
    {
        const float Eye = 1.5f;
        // Death counts as seeing someone, so that time spent dead adds to no lonely spell. The ray
        // starts 1.5 above his feet, runs parallel to the line between the two for their distance
        // and is stopped by the ground layer alone; where he looks plays no part.
        bool sees = me.IsDead() || (Util.IsIndividualPlay() ? Scene.All<CharacterHuman>().Where(one => one != me) : me.teamInfo!.enemies.OfType<CharacterHuman>())
            .Any(enemy => !enemy.IsDead() && !Physics.Ray(me.position + System.Numerics.Vector3.UnitY * Eye, enemy.position - me.position, out _,
                System.Numerics.Vector3.Distance(enemy.position, me.position), GameRayCheckLayer.GroundLayerMask));
        // While nobody is seen, lonelySince stays put; the first frame with someone in sight
        // closes the spell. One of 7 seconds is booked, one of 4 is forgotten.
        if (!sees) return;
        if (Clock.Now - lonelySince > LongLonely) lonely.Add(Clock.Now - lonelySince);
        lonelySince = Clock.Now;
    }

    // He shoots from one cover, and nobody falls.
    void LookAtStandOff()
    {
        if (me.eActionState == EActionState.Fire) firedAt = Clock.Now;
        // As long as StandsSince keeps its value he is at the same stand. When it changes, the old
        // stand is measured up to his last shot there, not up to his leaving: since 100, last shot
        // at 112, left at 120 makes 12 seconds. Without a shot the difference is negative and
        // nothing is booked.
        if (standsSince == me.StandsSince) return;
        if (firedAt - standsSince > LongStandOff) standOffs.Add(firedAt - standsSince);
        standsSince = me.StandsSince;
    }

    void LookAtScore()
    {
        worst = Math.Min(worst, Margin);
        // A lead holds until the other side has one of 2: from +2 through 0 to -1 nothing changes,
        // and -2 is a turn. The first lead of the match is none.
        if (Math.Abs(Margin) < Lead || Math.Sign(Margin) == ahead) return;
        if (ahead != 0) turns++;
        ahead = Math.Sign(Margin);
    }

    void LookAtHealth(GameUI hud)
    {
        // Below a third of his full health: with 900 in full, less than 300.
        bool isHurt = !me.IsDead() && me.CurrentStatus is { } full && me.fHealth_s < full.MaxHealth / 3;
        if (isHurt)
        {
            hurtFor += Clock.Delta;
            // A single frame in which he is led to a box is enough for the whole spell.
            isLed |= hud.lead.Aim == Game.Lead.Aims.Box;
            return;
        }
        // Reached in the first frame after a spell, whether he was healed or died. The reset below
        // makes sure that each spell is counted once.
        if (hurtFor > LongHurt)
        {
            spells++;
            if (isLed) helped++;
        }
        (hurtFor, isLed) = (0, false);
    }

    void LookAtLastBreath()
    {
        if (me.IsDead() || me.fHealth_s >= AlmostDead) dyingFor = 0;
        else
        {
            // The time is added inside the comparison, so the longest stretch is up to date even
            // while it still runs.
            longestDying = MathF.Max(longestDying, dyingFor += Clock.Delta);
            allDying += Clock.Delta;
        }
    }

    // In vain: nobody has come near.
    void LookAtWaiting(GameUI hud)
    {
        bool waits = hud.Advice == Advice.Stay && !me.IsDead();
        if (!waits) waited = 0;
        else longestWait = MathF.Max(longestWait, waited += Clock.Delta);
    }

    // He hits nobody, and nobody hits him.
    void LookAtLull(GameUI hud)
    {
        // This also holds in each frame that he is dead, so that time never grows into a lull. It
        // comes before the pruning below, to let a hit still pay for a wait about to expire.
        if (me.IsDead() || me.fHealth_s < health) EndLull();
        health = me.fHealth_s;
        unpaid.RemoveAll(began => Clock.Now > began + Soon);
        // The pattern binds before the &&, so a dead player waits under neither advice.
        bool waits = hud.Advice is Advice.Stay or Advice.Watch && !me.IsDead();
        if (waits) allWaiting += Clock.Delta;
        // Only the beginning counts: an unbroken wait is one, even if the advice changes between
        // Stay and Watch.
        if (waits && !isWaiting)
        {
            this.waits++;
            unpaid.Add(Clock.Now);
        }
        isWaiting = waits;
    }

    // Hasty: the one before has stood for less than he needs to read and heed it.
    void LookAtOrders(Advice advice)
    {
        const float TimeToHeed = 2.5f, Blink = 1.5f;
        // After a death the first order can't be hasty, since the last one lies infinitely far
        // back.
        if (me.IsDead()) (told, toldAt) = (Advice.None, float.NegativeInfinity);
        else playedFor += Clock.Delta;
        if (advice is Advice.Watch or Advice.Wait or Advice.None) advice = Advice.Shoot;        // nothing new to do
        if (me.IsDead() || advice == told) return;
        orders++;
        // Run at 10.0 and Shoot at 12.0 is hasty, as the first stood for 2 seconds and needed 2.5.
        if (Clock.Now < toldAt + TimeToHeed)
        {
            hastyOrders++;
            string change = $"{told}-{advice}{(me.IsMoving() ? " on the run" : "")}";
            hasty[change] = hasty.GetValueOrDefault(change) + 1;
        }
        // To and fro means back to the order before last within 1.5 seconds, such as Shoot, Run,
        // Shoot. It must be tested before the assignment below moves told into toldBefore.
        if (Clock.Now < toldAt + Blink && advice == toldBefore && (told, advice) is (Advice.Run, Advice.Shoot) or (Advice.Shoot, Advice.Run)) toAndFro++;
        (toldBefore, told, toldAt) = (told, advice, Clock.Now);
    }

    // Each line that comes up, wherever on the display.
    void LookAtWords(GameUI hud)
    {
        var notice = (UIWnd_SimpleNotice)hud.GetUIWnd(eUIWndType.SimpleNotice)!;
        // A hidden notice is read as null, so the same words count again when they come up anew.
        Read(0, notice.IsVisible() ? notice.message.Text : null);
        Read(1, hud.objNext.Active ? hud.objNext.Find("Words")!.Get<Label>()!.Text : null);

        void Read(int place, string? line)
        {
            if (line == read[place] || me.IsDead()) return;
            // Stored even when empty, which is what lets a repeated line be noticed.
            read[place] = line;
            if (string.IsNullOrEmpty(line)) return;
            lines++;
            allRead[line] = allRead.GetValueOrDefault(line) + 1;
        }
    }

    void EndLull()
    {
        // One hit pays for all waits still on the list: two begun within the last 8 seconds count
        // as two.
        paid += unpaid.Count;
        unpaid.Clear();
        float lull = Clock.Now - busyAt;
        // A lull over 15 seconds is added in full, not just the part beyond.
        if (lull > LongLull) allLulls += lull;
        (longestLull, busyAt) = (MathF.Max(longestLull, lull), Clock.Now);
    }

    /// <summary>
    /// Rates are per minute of his time alive: 90 lines in 300 seconds make 18.
    /// </summary>
    public override string ToString() => (!Util.IsTeamPlay() ? "" : $", {GameInfo.Current!.teamInfos[me.TeamID].TeamScore} : "
        + $"{GameInfo.Current.teamInfos[1 - me.TeamID].TeamScore}, the lead changed {turns} times, {-worst} behind at worst")
        + $"; badly hurt {spells} times, {helped} times led to a box; "
        + $"almost dead for {allDying:0} s, at most {longestDying:0} s in a row; told to stay for {longestWait:0.0} s; "
        + $"nothing happened for {longestLull:0} s, {allLulls:0} s in long lulls; told to wait {waits} times, {allWaiting:0} s, {paid} times it paid; "
        + $"{lines * 60 / playedFor:0} lines a minute ({MostOf(allRead)}); "
        + $"{orders * 60 / playedFor:0} orders a minute, {hastyOrders * 60 / playedFor:0} of them hasty ({MostOf(hasty)}), "
        + $"{toAndFro} times to and fro between running and shooting; "
        + $"saw nobody for {lonely.Sum():0} s in spells of {string.Join(' ', lonely.Select(one => $"{one:0}"))}; "
        + $"stood off for {string.Join(' ', standOffs.Select(one => $"{one:0}"))} s; "
        + $"{closeQuarters}; {heed}; {manners}; {surprises}; {suddenHarm}; {approaches}";

    /// <summary>
    /// The twelve most frequent, as the list would otherwise swamp the line.
    /// </summary>
    static string MostOf(Dictionary<string, int> counts) =>
        string.Join(", ", counts.OrderByDescending(pair => pair.Value).Take(12).Select(pair => $"{pair.Key} {pair.Value}"));
}
