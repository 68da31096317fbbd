/*
 * Checks the distances that FaceWear.Mark packs into the Skin of each corner, and the colour that
 * FaceWear.Painted then gives it. The mesh must be complete before it is marked.
 */
using System;
using System.Linq;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Rendering;

public class FaceWearTests
{
    [Fact]
    public void Each_corner_knows_how_far_the_edges_of_its_own_face_are()
    {
        var box = new MeshBuilder();
        using (box.Place(3, 0, 5, yaw: 30)) box.Box(0, 1, 0, 4, 2, 1);
        FaceWear.Mark(box);
        foreach (var corner in box.Vertices.Where(v => MathF.Abs(v.Normal.Y) < .1f))
        {
            // Skin holds four bytes, the lowest first, each counting FaceWear.Step. The first two
            // measure along the height of the face, the last two along its width.
            float[] away = [.. Enumerable.Range(0, 4).Select(i => (corner.Skin >> i * 8 & 255) * FaceWear.Step)];
            // The ends of the box look along its turned X axis and are 1 wide, its long sides 4.
            float width = MathF.Abs(Vector3.Dot(corner.Normal, Vector3.Transform(Vector3.UnitX, MeshBuilder.Turn(30)))) > .5f ? 1 : 4;
            // A corner lies on an edge in both directions, so one distance of each pair is 0 and
            // the other spans the face.
            Assert.Equal(0, MathF.Min(away[0], away[1]));
            Assert.Equal(0, MathF.Min(away[2], away[3]));
            Assert.Equal(2, away[0] + away[1], .1f);
            Assert.Equal(width, away[2] + away[3], .1f);
        }
    }

    [Theory]
    [InlineData(2, true)]
    [InlineData(.15f, false)]       // a board
    public void Only_large_faces_are_lighter_at_the_top(float height, bool parts)
    {
        var box = new MeshBuilder { Paint = new(0x808080) };
        box.Block(0, 0, 0, 4, height, 1);
        FaceWear.Mark(box);
        // Sorted by height, the first corner is at the bottom and the last at the top.
        var side = box.Vertices.Where(v => v.Normal.Y == 0).Select(FaceWear.Painted).OrderBy(v => v.Position.Y).ToArray();
        Assert.Equal(parts, (side[^1].Color & 255) > (side[0].Color & 255) + 20);
    }

    [Fact]
    public void Slopes_of_the_ground_keep_their_colour()
    {
        var ground = new MeshBuilder { Paint = new(0x808080) };
        ground.Ground(0, 0, 4, 4, 2, 2, (x, _) => x * 2);
        Assert.All(ground.Vertices, corner => Assert.Equal(corner.Color, FaceWear.Painted(corner).Color));
    }
}
