/*
 * Checks that an enemy whom the player sees past the edge of his cover can be hit once the player
 * has stepped out to fire. For each corner the enemy is placed at points near it, and pairs
 * without a free line are dropped. The player then turns the camera on him, and only if it sees
 * some of him does the pair count as tried. The trigger is held while the aim is kept up, and the
 * pair is barred if the last half second brings no hit.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// At every tall cover of every map, with an enemy upright at one of the points near it.
public sealed class SeenPastEdgeTests
{
    const float Head = 1.5f, Chest = 1.3f, Most = .06f;         // metres; share of all: some are seen through a gap

    static GameCamera View => GameCamera.Current!;

    /// The enemy sees him, too, and he would go round to hide.
    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void Whom_the_player_sees_past_an_edge_he_can_hit_from_where_he_steps_out(string level)
    {
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, enemy, tried, barred) = (match.Me, match.Bots[0], 0, new List<string>());
        enemy.bGodMode = true;
        // Put back before each frame, so that a reload never interrupts the firing.
        int full = me.currentWeapon!.iRemainAmmun;
        var points = Scene.All<MultyCoverPoint>().ToList();
        enemy.WarpToWaypoint(points.First(point => point.IsCorner));
        enemy.SetCoverType();
        match.Play(1);
        // The points taken are between 4 and 24 m away and within 110 degrees of the corner's
        // forward direction; of those that remain every second one is used.
        foreach (var point in points.Where(point => point.IsCorner))
            foreach (var place in points.Where(his => his != point && Vector3.Distance(his.position, point.position) is > 4 and < 24
                && Vectors.Angle(his.position - point.position, point.forward) < 110).Where((_, i) => i % 2 == 0).Select(his => his.position))
            {
                // Tried before anybody is moved, as it is cheap: either from head height over the
                // point or from the other edge the enemy's chest must be in a free line.
                if (!LineOfSight.IsFreeToShoot(point.position + Vector3.UnitY * Head, place + Vector3.UnitY * Chest)
                    && !LineOfSight.IsFreeToShoot(point.EyeAt(CoverSide.OtherEdge), place + Vector3.UnitY * Chest)) continue;
                FightViewTests.Stand(match, point, place - point.position);
                Aim(.7f);
                // Asked of the camera and not of his body, since what the player sees on his
                // screen is what he expects to hit.
                if (enemy.OpenPart(View.Object.Position) == null) continue;
                tried++;
                Input.FeedKey(Key.MouseLeft, true);
                // These 1.5 s are for stepping out and their result is dropped; only the half
                // second after them is judged.
                Aim(1.5f);
                if (!Aim(.5f))
                    barred.Add($"{LevelPlan.NameOf(point)}: {Vector3.Distance(place, point.position):0} m away, "
                        + $"{Vectors.Angle(place - point.position, point.forward):0} degrees aside, stands {me.HidingSide}");
                Input.FeedKey(Key.MouseLeft, false);
                Aim(.3f);

                bool Aim(float seconds)
                {
                    bool hits = false;
                    for (float time = 0; time < seconds; time += LocalMatch.Step)
                    {
                        // The enemy is put back each frame, so whatever he does he stays where the
                        // pair wants him.
                        enemy.WarpPosition(place);
                        me.currentWeapon.iRemainAmmun = full;
                        var way = Vectors.Normalise(place + Vector3.UnitY * Chest - View.Object.Position);
                        // Adds to his view what the camera lacks towards the enemy's chest. Once
                        // the camera points there the difference is zero and the view stays as it
                        // is.
                        me.rViewRotation.FromLookDirection(me.GetViewDirection() + way - View.Object.Forward, Vector3.UnitY);
                        match.Frames();
                        hits |= me.AimedAt == enemy;
                    }
                    return hits;
                }
            }
        // With 50 tries 3 may be barred, and a fourth fails.
        Assert.True(barred.Count <= Most * tried, $"{barred.Count} of {tried}:\n{string.Join('\n', barred)}");
        Assert.True(tried > 5);
    }
}
