/*
 * Bakes daylight into built shapes and checks how bright chosen points of their walls come out. A
 * test installs the art, builds its shapes into a mesh and hands that to LightOn, which bakes it
 * together with a sheet of ground and returns one brightness per vertex. The array runs in the
 * vertex order of the mesh, so an index into Vertices is also an index into the light. One test
 * interpolates that light inside triangles, the other reads it straight at the corners of boards.
 */
using System;
using System.Numerics;
using Art;
using Xunit;

namespace Engine.Tests.Rendering;

public class WallLightTests
{
    /// Light is kept at the corners of triangles: where those of two pieces lie unalike, a seam shows between them.
    [Fact]
    public void The_light_on_a_wall_goes_on_evenly_beside_a_gate()
    {
        GameArt.Install();
        const float gate = 5.2f, wall = 5.5f, face = -.25f;
        var things = Shapes.Limits("", Detail.Near);
        Shapes.Build(things, "OldTown/MoonGate");
        // The centre of a wall lies at (5.2 + 5.5) / 2 = 5.35, so it spans x from 2.6 to 8.1 and
        // meets the gate's edge at 2.6.
        foreach (int side in (int[])[-1, 1])
            using (things.Place(side * (gate + wall) / 2, 0, 0)) Shapes.Build(things, "OldTown/Wall", new(Size: new(wall, 0, 0)));
        float[] light = LightOn(things);

        foreach (int side in (int[])[-1, 1])
            foreach (float y in (float[])[1.2f, 2.2f, 2.6f, 2.9f, 3.1f])
            {
                // Samples x = 2.4 on the gate and 3.0 on the wall, on either side of the joint at
                // 2.6.
                float gates = At(side * (gate / 2 - .2f), y), walls = At(side * (gate / 2 + .4f), y);
                Assert.True(MathF.Abs(gates / walls - 1) < .2f, $"{gates:0.00} of the gate and {walls:0.00} of the wall, {y} m up");
            }

        // Finds the first triangle on the front face that holds the point and blends its corners'
        // light by their barycentric weights. A point that no triangle covers throws, so a hole
        // cannot pass as darkness.
        float At(float x, float y)
        {
            for (int t = 0; t < things.Indices.Count; t += 3)
            {
                int i = things.Indices[t], j = things.Indices[t + 1], k = things.Indices[t + 2];
                Vector3 p = things.Vertices[i].Position, q = things.Vertices[j].Position, r = things.Vertices[k].Position;
                float doubled = (q.Y - r.Y) * (p.X - r.X) + (r.X - q.X) * (p.Y - r.Y);
                // Skips triangles off the plane z = -.25, and those without area in x and y, by
                // which the next line would divide.
                if (MathF.Abs(p.Z - face) + MathF.Abs(q.Z - face) + MathF.Abs(r.Z - face) > .003f || MathF.Abs(doubled) < 1e-6f) continue;
                float ofP = ((q.Y - r.Y) * (x - r.X) + (r.X - q.X) * (y - r.Y)) / doubled, ofQ = ((r.Y - p.Y) * (x - r.X) + (p.X - r.X) * (y - r.Y)) / doubled;
                if (ofP >= 0 && ofQ >= 0 && ofP + ofQ <= 1) return ofP * light[i] + ofQ * light[j] + (1 - ofP - ofQ) * light[k];
            }
            throw new InvalidOperationException($"No wall at {x}, {y}.");
        }
    }

    /// A board has corners at its ends alone: what hangs right before one of them would darken all of it.
    [Fact]
    public void What_hangs_on_a_hut_leaves_its_boards_light()
    {
        GameArt.Install();
        const float half = 1.2f;
        var hut = Shapes.Limits("Polar/Hut", Detail.Near);
        Shapes.Build(hut, "Polar/Hut", new(Size: new(half * 2), Mark: "MESS"));
        float[] light = LightOn(hut);
        int ends = 0;
        for (int i = 0; i < light.Length; i++)
        {
            // A face that looks up or down gets a zero outward, hence proud = 0, and is passed
            // over below.
            Vector3 at = hut.Vertices[i].Position, normal = hut.Vertices[i].Normal, outward = new(MathF.Round(normal.X), 0, MathF.Round(normal.Z));
            float proud = Vector3.Dot(at, outward), aside = MathF.Abs(Vector3.Cross(at, outward).Y);
            // Keeps corners 1.18 out from the middle and 1.1 to the side, which is where the
            // boards end.
            if (MathF.Abs(proud - half + .02f) > .001f || MathF.Abs(aside - half + .1f) > .001f) continue;
            ends++;
            Assert.True(light[i] > .1f, $"{light[i]:0.00} at {at:0.0}");
        }
        // Without this count the loop would also pass if it matched no corner.
        Assert.True(ends >= 64, $"{ends} ends of boards");
    }

    // On open ground, by day.
    static float[] LightOn(MeshBuilder things)
    {
        var ground = new MeshBuilder();
        ground.Sheet(-12, -12, 12, 12);
        var day = new Daylight { ToSun = Vector3.Normalize(new(.3f, 1, 1)), Sun = Vector3.One, SkyTop = new(.5f), SkyLow = new(.5f), Land = new(.2f) };
        uint[] light = new LightBake(new(things, ground), day, new(new(-12, 0, -12), new(12, 6, 12)), []).Vertices(things);
        // The low byte holds the root of the brightness: 128 gives about .25, and the limit of .1
        // needs at least 81.
        return Array.ConvertAll(light, stored => MathF.Pow((stored & 255) / 255f, 2));
    }
}
