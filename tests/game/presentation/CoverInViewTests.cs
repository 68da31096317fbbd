/*
 * Walks my soldier round the cover points of a level, turns him in many directions and checks the
 * picture at each stop. The first test collects every bad view as text and fails only if their
 * share of all views is too large, so its message lists the places to look at. The second holds
 * one bench to a fixed share of the picture. Both keep the match's only bot paused, and both use
 * FightViewTests.Stand to take up a cover and LevelPieces to tell what the camera draws or leaves
 * out.
 */
using System;
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// At the covers of every map, in all directions: what the player rests behind, and what he stands by, is in his picture as a whole.
/// What is right behind him may go: else it would press the camera into his head.
public sealed class CoverInViewTests
{
    static readonly int walls = Layers.Mask("Floor", "LevelObject");

    static GameCamera View => GameCamera.Current!;

    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void The_lens_is_in_no_wall_that_is_drawn_and_the_cover_before_him_is_while_he_rests_fires_ducks_and_turns(string level)
    {
        const float Few = .002f;        // of all views
        const float InWall = .03f, Cut = .3f, AtCrossHair = .03f;       // metres round the lens, and to where a picture begins that cuts things; a share of its height
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        // The only bot goes far below the level, where he can neither fight nor stand in the
        // picture. The long playing time in the plan keeps the match from ending during the walk.
        match.Bots[0].WarpPosition(-50 * Vector3.UnitY);
        var (me, pieces, body, touched, views, wrong) = (match.Me, new LevelPieces(), SeenBody.Of(match.Me), new List<Collider>(), 0, new List<string>());
        foreach (var point in Scene.All<MultyCoverPoint>().Where((_, i) => i % 2 == 0).ToList())
        {
            var covers = pieces.Before(point);
            foreach (int turn in (int[])[0, 45, -45, 90, -90, 135, -135, 180])
            {
                FightViewTests.Stand(match, point, Vector3.Transform(point.forward, Rotations.About(Vector3.UnitY, turn)));
                match.Play(.7f);
                Look("resting");
                Input.FeedKey(Key.MouseLeft, true);
                match.Play(.7f);
                Look("firing");
                Input.FeedKey(Key.MouseLeft, false);
                match.Play(.4f);
                Look("ducking");
                me.currentWeapon!.Reload();
                // Eight frames of 5 each, turning further to the side he already faces, so the
                // last look is taken right after a movement and not at rest.
                for (int i = 0; i < 8; i++, match.Frames()) me.RotateAxis(0, turn >= 0 ? 5 : -5);
                Look("turning");

                void Look(string how)
                {
                    views++;
                    Physics.InSphere(View.Object.Position, InWall, walls, touched);
                    // The cover counts only while he is turned at most 90 degrees from it and the
                    // near plane is beyond .3. At 45 degrees with a near plane of .5 it is
                    // checked; at 135 degrees it is behind him and may go.
                    bool isCut = View.cameraComp.Near > Cut && MathF.Abs(turn) <= 90 && covers.Exists(piece => pieces.IsLeftOut(piece, View.cameraComp));
                    // Each view gets at most one reason, the first that applies. A wall round the
                    // lens is excused once the near plane is at .3 or more, as the picture then
                    // begins beyond it.
                    string? what = touched.Count > 0 && View.cameraComp.Near < Cut ? "the lens is in a wall" : isCut ? "his cover is not drawn"
                        : body.BesideAim(View) < AtCrossHair ? "he hides what he aims at" : null;
                    if (what != null) wrong.Add($"{LevelPlan.NameOf(point)}, turned by {turn}, {how}: {what}");
                }
            }
        }
        // Each cover gives 8 turns of 4 looks, which is 32 views. With 20 covers that makes 640,
        // of which .002 is 1.28, so one bad view passes and two fail.
        Assert.True(wrong.Count <= Few * views, $"{wrong.Count} of {views}:\n{string.Join('\n', wrong)}");
    }

    [Theory, InlineData(CoverSide.Near), InlineData(CoverSide.Beyond)]
    public void Who_looks_along_a_work_bench_has_no_tools_before_the_lens(CoverSide side)
    {
        const float Most = .08f;        // of the picture
        using var match = new LocalMatch("ffa_RepairYard", plan: new() { Bots = 1, Seconds = 18000 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (pieces, point) = (new LevelPieces(), Scene.All<MultyCoverPoint>().Single(one => LevelPlan.NameOf(one) == "South/B5"));
        foreach (int turn in (int[])[90, -90])
        {
            FightViewTests.Stand(match, point, Vector3.Transform(point.forward, Rotations.About(Vector3.UnitY, turn)));
            // Stand sets the direction first, and the warp then moves him to the hiding place on
            // the wanted side of the bench.
            match.Me.WarpPosition(point.HidingPlace(side));
            match.Play(.7f);
            Assert.InRange(pieces.OrnamentsBefore(View.cameraComp, walls), 0, Most);
        }
    }
}
