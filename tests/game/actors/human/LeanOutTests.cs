/*
 * Checks that a player in tall cover who fires at an enemy steps to an edge from which he can hit
 * him. One match runs per level: for each open corner the bot is put at up to 36 places before it,
 * the player is warped into cover, aims, fires and is watched. Places nobody can stand at, or that
 * no edge sees, are skipped before they count as tried. Complaints are gathered in two lists and
 * judged only at the end, so one run reports the bad places together.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// Behind every tall cover of the maps: an enemy stands aside, and the player aims at him and fires.
public sealed class LeanOutTests
{
    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void Whoever_fires_at_an_enemy_leans_out_where_he_can_hit_him(string level)
    {
        using var match = new LocalMatch(level, 1, new() { Bots = 1, Seconds = 18000 });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        var (me, enemy, tried, wrongEdge, cannotHit) = (match.Me, match.Bots[0], 0, new List<string>(), new List<string>());
        enemy.bGodMode = true;
        var corners = Scene.All<MultyCoverPoint>().Where(point => point.IsCorner && point.IsOpenTo(me.pvp_CheckTeamID_UseWaypoint)).ToList();
        foreach (var corner in corners)
            foreach (float aside in (float[])[-115, -95, -75, -55, -35, -15, 15, 35, 55, 75, 95, 115])
            foreach (float away in (float[])[7, 12, 18])
            {
                // The corner's forward direction is turned about the vertical by the angle and
                // stretched to the distance, so 15 and 12 give a place 12 m off, 15 degrees from
                // straight ahead.
                var place = corner.position + Vector3.Transform(corner.forward, Rotations.About(Vector3.UnitY, aside)) * away;
                if (!WayPoint.CanStandAt(place, place)) continue;
                enemy.WarpPosition(place);
                me.WarpToWaypoint(corner);
                me.SetCoverType();
                me.currentWeapon!.iRemainAmmun = me.currentWeapon.iAmmunRound;
                if (!Edges().Any(SeesFrom)) continue;
                // Odd tries start from the other edge where there is one. Skipped places don't
                // raise the count, so they don't upset the alternation.
                bool startsAtOther = tried % 2 == 1 && corner.HasOtherEdge(CoverSide.Near);
                if (startsAtOther) me.MoveRound(CoverSide.OtherEdge);
                Aim(startsAtOther ? 1.2f : .5f);
                tried++;
                Input.FeedKey(Key.MouseLeft, true);
                Aim(1.1f);
                bool hits = false;
                // One step at a time, as a single frame with the enemy under his aim is enough; he
                // sways too much to ask for all fifteen.
                for (int i = 0; i < 15; i++)
                {
                    Aim(LocalMatch.Step);
                    hits |= me.AimedAt == enemy;
                }
                Input.FeedKey(Key.MouseLeft, false);
                string what = $"{LevelPlan.NameOf(corner)} {aside} {away} m from {(startsAtOther ? "other" : "near")}: {me.HidingSide}, back {me.bInverseWP}";
                if (!hits) cannotHit.Add(what);
                // Read before the next frame runs, so it is still the side he fired from.
                if (!SeesFrom(me.HidingSide)) wrongEdge.Add(what);
                Aim(.4f);

                IEnumerable<CoverSide> Edges() => corner.HasOtherEdge(CoverSide.Near) ? [CoverSide.Near, CoverSide.OtherEdge] : [CoverSide.Near];
                bool SeesFrom(CoverSide side) => enemy.OpenPart(corner.EyeAt(side)) != null;
            }
        // Whole-number division: of 120 tries 2 may be from the wrong edge and 20 in vain below,
        // but under 50 tries not one wrong edge passes.
        Assert.True(wrongEdge.Count <= tried / 50, $"From the wrong edge {wrongEdge.Count} of {tried}:\n{string.Join('\n', wrongEdge)}");
        Assert.True(cannotHit.Count <= tried / 6, $"In vain {cannotHit.Count} of {tried}:\n{string.Join('\n', cannotHit)}");
        Assert.True(tried > 30);

        void Aim(float seconds)
        {
            // The frame runs after each correction, and a call with just one step makes exactly
            // one pass.
            for (float time = 0; time < seconds; time += LocalMatch.Step, match.Frames())
            {
                var eye = GameCamera.Current!.Object;
                // The camera doesn't stand where he does, so its error is measured and his own
                // view is turned by as much; repeated each frame, this closes in on the enemy.
                var turn = Rotations.Between(eye.Forward, Vectors.Normalise(enemy.GetAimTarget(0) - eye.Position));
                me.rViewRotation.FromLookDirection(Vector3.Transform(me.GetViewDirection(), turn), Vector3.UnitY);
                me.InverseWayPointRoutine(me.GetViewDirection());
            }
        }
    }
}
