/*
 * Compares RayScene.Cast with a plain search through all boxes, for none, one and sixty of them.
 * Distance computes for each box where a ray enters it, and the nearest of these must be what the
 * scene finds in the mesh made of the same boxes.
 */
using System;
using System.Linq;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Rendering;

public class RaySceneTests
{
    [Theory, InlineData(0), InlineData(1), InlineData(60)]
    public void A_ray_ends_at_the_nearest_of_all_boxes(int count)
    {
        var chance = new Random(count);
        Vector3 Somewhere() => new Vector3(chance.NextSingle(), chance.NextSingle(), chance.NextSingle()) * 12 - new Vector3(6);
        var boxes = Enumerable.Range(0, count).Select(_ => Bounds.Around(Somewhere(), new(2, 1, 3))).ToList();
        var mesh = new MeshBuilder();
        foreach (var box in boxes.Concat(boxes).Concat(boxes))      // faces in one place cannot be sorted apart
            mesh.Box(box.Centre.X, box.Centre.Y, box.Centre.Z, 2, 1, 3, bevel: 0);
        var scene = new RayScene(mesh);
        // A ray that starts nowhere must come back with no hit, and must not run on forever.
        Assert.False(scene.Cast(new(float.NaN), Vector3.One, 8, out _));

        for (int i = 0; i < 2000; i++)
        {
            // Each tenth ray goes straight down, with two components of zero, where the divisions
            // give infinities.
            Vector3 from = Somewhere(), way = i % 10 == 0 ? -Vector3.UnitY : Vector3.Normalize(Somewhere());
            // A start inside a box or within a centimetre of it is left out, since Distance knows
            // only boxes entered from outside.
            if (boxes.Exists(box => box.Grow(.01f).Contains(from))) continue;
            // The reach of 8 also takes part, because a ray that meets nothing reports its full
            // reach as distance.
            float nearest = boxes.Select(box => Distance(box, from, way)).Append(8).Min();
            Assert.Equal(nearest < 8, scene.Cast(from, way, 8, out var hit));
            // With any set the scene may stop at whatever it meets first, so only the answer is
            // compared and not the distance.
            Assert.Equal(nearest < 8, scene.Cast(from, way, 8, out _, any: true));
            Assert.Equal(nearest, hit.Distance, .001f);
            Assert.False(hit.Inside);
        }
    }

    static float Distance(Bounds box, Vector3 from, Vector3 way)
    {
        // Where the ray crosses the two planes of each axis. It is inside the box from the last
        // entry to the first exit: with x from 2 to 4 and a ray along X through its middle, it
        // enters at 2 and leaves at 4.
        Vector3 a = (box.Min - from) / way, b = (box.Max - from) / way, enters = Vector3.Min(a, b), exits = Vector3.Max(a, b);
        float enter = MathF.Max(enters.X, MathF.Max(enters.Y, enters.Z)), exit = MathF.Min(exits.X, MathF.Min(exits.Y, exits.Z));
        return enter > 0 && enter <= exit ? enter : float.MaxValue;
    }
}
