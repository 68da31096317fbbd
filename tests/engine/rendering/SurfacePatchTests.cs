/*
 * Aims 4000 spread-out shots at the box round each cover and checks that SurfacePatch.Find gets a
 * patch from the built mesh every time.
 */
using System;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Rendering;

public class SurfacePatchTests
{
    /// Low covers that are made of several things: shots are stopped by one box around them all.
    [Theory, InlineData("Dock/Cases"), InlineData("Dock/Crate"), InlineData("Foundry/Flasks"), InlineData("Foundry/Bricks")]
    public void A_shot_at_a_cover_marks_it_wherever_it_strikes(string shape)
    {
        using var world = new World();
        var cover = new SceneObject("Cover").Add<Model>();
        cover.Shape = shape;
        cover.ColorAt(default);
        MeshStore.Finish();
        Span<Vector3> corners = stackalloc Vector3[SurfacePatch.Corners];
        Vector3 half = new(1, .6f, .4f);
        for (int i = 0; i < 4000; i++)
        {
            // The fractions of these multiples spread over -1 to 1 and are the same in each run.
            float across = i * .618f % 1 * 2 - 1, up = i * .755f % 1 * 2 - 1;
            var normal = (i % 5) switch { 0 => Vector3.UnitX, 1 => -Vector3.UnitX, 2 => Vector3.UnitZ, 3 => -Vector3.UnitZ, _ => Vector3.UnitY };
            // The struck face's axis is at its full 1 or -1 while the other two vary; half then
            // stretches this to a box 2 wide, 1.2 high and .8 deep.
            var share = normal.X != 0 ? new Vector3(normal.X, up, across) : normal.Y > 0 ? new Vector3(across, 1, up) : new Vector3(across, up, normal.Z);
            var at = new Vector3(0, half.Y, 0) + half * share;
            Assert.True(SurfacePatch.Find(cover, at, ref normal, .1f, corners), $"at {at}");
        }
    }
}
