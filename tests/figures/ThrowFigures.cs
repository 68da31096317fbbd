/*
 * Plays one local match per PvP level, sends the player to each chosen cover and side, and throws
 * five grenades from there through the real keys and skill. Throw reports where he aimed, where
 * the ring last lay and where the grenade burst; ThrowFromAll counts those that strayed or came
 * back. Both figures of a level share one such sweep, which starts when the first of them is read.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Game;
using Game.Tests;

namespace Figures;

/// From every side of every cover a grenade is thrown in several directions: whether it bursts where the ring lay, and whether one that is aimed
/// far off comes back. EVERY=3 takes each third cover.
static class ThrowFigures
{
    const float Off = 1.5f, Far = 9;         // metres
    /// <summary>
    /// Must be at least 1, since the index of a cover is divided by it.
    /// </summary>
    static readonly int every = Figure.Setting("EVERY", 1);
    static readonly CoverSide[] sides = [CoverSide.Near, CoverSide.Beyond, CoverSide.OtherEdge, CoverSide.Beyond | CoverSide.OtherEdge];
    static readonly (float Turn, float Pitch)[] looks = [(0, 0), (25, -4), (-25, -4), (50, 2), (-50, 2)];       // degrees from his cover

    /// <summary>
    /// Each enumeration makes new figures with a sweep of their own, so enumerate once and keep the
    /// result.
    /// </summary>
    public static IEnumerable<Figure> All => PvpLevels.All().SelectMany(map => Of(map.Level));

    static IEnumerable<Figure> Of(string level)
    {
        Lazy<(int Thrown, int Astray, int Back)> throws = new(() => ThrowFromAll(level));
        yield return new($"throws.{level}.astray", $"% of the grenades burst more than {Off} m from the ring",
            () => 100.0 * throws.Value.Astray / throws.Value.Thrown, Long: true, Most: 2);
        yield return new($"throws.{level}.back", "% of the grenades come back to him", () => 100.0 * throws.Value.Back / throws.Value.Thrown, Long: true, Most: 1);
    }

    static (int, int, int) ThrowFromAll(string level)
    {
        // Ten hours, so that the time of the round does not run out during the sweep. Equip hands
        // out the grenades before play.
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 36000, Prepare = Equip });
        // He must have finished his first move before he is warped about; then the only bot is
        // switched off so that it cannot disturb the throws.
        match.Until(() => match.Me.bFirstMoveArrived);
        match.Bots[0].Object.Active = false;
        var (me, thrown, astray, back) = (match.Me, 0, 0, 0);
        // With EVERY=3 the covers 0, 3, 6 and so on remain. The list is fixed before play goes on.
        foreach (var point in Scene.All<MultyCoverPoint>().Where((_, i) => i % every == 0).ToList())
            foreach (var side in sides.Where(side => Has(point, side)))
            {
                GoTo(match, point, side);
                foreach (var (turn, pitch) in looks)
                {
                    // The front of the cover is turned about the vertical, then raised by the
                    // tangent of the pitch: -4 degrees lowers it by .07 for each metre ahead.
                    var way = Vector3.Transform(point.FrontOf(side), Rotations.About(Vector3.UnitY, turn)) + Vector3.UnitY * MathF.Tan(float.DegreesToRadians(pitch));
                    var (aimed, ring, burst) = Throw(match, way);
                    thrown++;
                    // Aimed 12 m away and burst 3 m from him, a grenade has come back. The same
                    // throw can be astray as well, and then counts in both.
                    bool isAstray = Vector3.Distance(burst, ring) > Off, comesBack = aimed > Far && Vector3.Distance(burst, me.position) < Far / 2;
                    if (isAstray) astray++;
                    if (comesBack) back++;
                    if (isAstray || comesBack)
                        System.Console.WriteLine(FormattableString.Invariant($"  {level} {LevelPlan.NameOf(point)} {side} by {turn}: aimed {aimed:0.0} m away, ")
                            + FormattableString.Invariant($"burst {Vector3.Distance(burst, me.position):0.0} m away and {Vector3.Distance(burst, ring):0.0} m from the ring"));
                }
            }
        return (thrown, astray, back);
    }

    /// <summary>
    /// A side may need a far side, a second edge or both; the second edge is asked for on the very
    /// side, near or beyond, where he would stand.
    /// </summary>
    static bool Has(MultyCoverPoint point, CoverSide side) => ((side & CoverSide.Beyond) == 0 || point.FarSide != 0)
        && ((side & CoverSide.OtherEdge) == 0 || point.HasOtherEdge(side & CoverSide.Beyond));

    static void GoTo(LocalMatch match, MultyCoverPoint point, CoverSide side)
    {
        const int Longest = 300;        // frames
        // The warp puts him on the near side, and only from there does he move round to the
        // others.
        match.Me.WarpToWaypoint(point);
        match.Me.SetCoverType();
        match.Play(.3f);
        if (side == CoverSide.Near) return;
        match.Me.MoveRound(side);
        // Gives up waiting after 300 frames, so that a soldier who never stops cannot hold up the
        // sweep.
        for (int i = 0; i < Longest && match.Me.IsMoving(); i++) match.Frames();
        match.Play(.3f);
    }

    /// How far away he aims, where the ring lies when he lets go, and where it bursts.
    static (float Aimed, Vector3 Ring, Vector3 Burst) Throw(LocalMatch match, Vector3 way)
    {
        const float Eye = 1.5f, Farther = 20;       // metres
        var (me, ring) = (match.Me, Vector3.Zero);
        var skill = (ovSkillThrow)me.skillManager.skills[0];
        // Turned before the skill starts, and again once it is targeting, with time after each for
        // the view to settle.
        Look();
        match.Play(.6f);
        (skill.remainUseCount, me.bThrowEnable) = (2, true);
        // Together with the refilled count above, this lets every throw start afresh, whatever the
        // last one used up.
        skill.StartInitCoolTime();
        match.Hold(Key.Digit1);
        match.Until(() => skill.bThrowTargeting);
        Look();
        match.Play(.8f);
        // Taken while he is targeting, since the ring and the burst are both read from this one
        // grenade.
        var grenade = skill.instancedProj!;
        Input.FeedKey(Key.MouseLeft, true);
        // The ring is read before each frame, so the value that stays is the last one before
        // targeting ended.
        for (; skill.bThrowTargeting; match.Frames()) ring = grenade.Landing;
        Input.FeedKey(Key.MouseLeft, false);
        // Waits for the skill as well as the burst, so that the next throw does not begin in the
        // middle of this one.
        match.Until(() => grenade.bExploded && !skill.IsPlaying);
        return (Vector3.Distance(skill.finalTargetPosition, me.position), ring, grenade.explosionPoint);

        void Look()
        {
            // Looks at a point 20 m along the way from 1.5 m above his feet, so the pitch holds
            // from that height.
            me.RotateViewLookAt(me.position + Vector3.UnitY * Eye + way * Farther, true, false);
            me.InverseWayPointRoutine(me.GetViewDirection());
        }
    }

    static void Equip(BattleRoom room)
    {
        // The bot is passed over: only the human player gets the grenades, two of them, in his
        // first place.
        var items = room.Players.First(player => !player.IsAI).EquipData.GetItemSkillData(0);
        items.SetSkill(0, "KZ200001", 77);
        items.skill_count_01 = 2;
    }
}
