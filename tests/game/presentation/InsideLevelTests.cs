/*
 * Sends a lone player along the links between cover points and asks, as he runs and as he fires
 * after arriving, whether the lens has left the level. Look plays a few frames, counts the look
 * and notes the way by name if IsOutside says yes. The test passes while no more than one look in
 * a thousand is bad, so 5000 looks may hold 5.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// From beyond a hall's own wall a fifth of the picture would be nothing.
public sealed class InsideLevelTests
{
    static GameCamera View => GameCamera.Current!;

    [Theory, InlineData(LocalMatch.Warehouse), InlineData("ffa_shanghai"), InlineData("3vs3_whitenight")]
    public void The_lens_does_not_go_far_beyond_the_walls_while_he_runs_arrives_and_fires(string level)
    {
        const float Few = .001f;        // of all looks
        using var match = LocalMatch.Alone(level);
        var (me, looks, runs, outside) = (match.Me, 0, 0, new List<string>());
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
            foreach (var goal in point.LinkWayPoints().OfType<MultyCoverPoint>().ToList())
            {
                FightViewTests.Stand(match, point, goal.position - point.position);
                match.Play(.2f);
                match.Hold(Key.W);
                for (int i = 0; me.IsMoving() && i < 60; i++) Look("on the run", 5);
                // Successive runs take -180, -90, 0 and 90 degrees, so that the lens swings to a
                // different side of him on arrival.
                int turn = runs++ % 4 * 90 - 180;
                for (int i = 0; i < 5; i++) me.RotateAxis(0, turn / 5f);
                Input.FeedKey(Key.MouseLeft, true);
                for (int i = 0; i < 8; i++) Look($"firing, turned by {turn}", 5);
                Input.FeedKey(Key.MouseLeft, false);
                me.currentWeapon!.Reload();

                void Look(string how, int frames)
                {
                    match.Frames(frames);
                    looks++;
                    if (IsOutside(me)) outside.Add($"{LevelPlan.NameOf(point)} to {LevelPlan.NameOf(goal)}, {how}");
                }
            }
        Assert.True(outside.Count <= Few * looks, $"{outside.Count} of {looks}:\n{string.Join('\n', outside)}");
    }

    // Far behind a wall that has no ground on its other side: close to him he would fill the picture.
    static bool IsOutside(CharacterHuman me)
    {
        const float Step = .5f, Close = 1.5f;
        const int Steps = 20;
        // The way back is flattened, so that the places tried behind the wall go along the ground
        // even when the lens is high.
        Vector3 head = me.HeadPosition, way = View.Object.Position - head, back = Vectors.Normalise(way with { Y = 0 });
        // A wall between head and lens is not enough: the 20 places from half a metre to 10 metres
        // behind it, brought to his own height, must all be cut off from where he stands. Behind a
        // pillar the ground is joined to his, so that does not count.
        return way.Length() > Close && Physics.Ray(head, way, out var wall, way.Length(), View.cameraConflictLayermask)
            && !Enumerable.Range(1, Steps).Any(i => Agent.AreJoined(me.position, (wall.Point + back * i * Step) with { Y = me.position.Y }));
    }
}
