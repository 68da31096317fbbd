/*
 * Checks the geometry that the art code builds, without drawing it: texture coordinates of wooden
 * and steel blocks, and the shape and spacing of stencilled letters. Each test fills a MeshBuilder
 * and measures its vertices. The blocks stand at uneven places so that a pattern tied to the
 * world's origin would be noticed.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Art;
using Xunit;

namespace Engine.Tests.Rendering;

public sealed class BoardAndLetterTests
{
    [Theory]
    [InlineData(3, .12f, 1)]        // a beam
    [InlineData(.12f, 3, 1)]        // a post
    [InlineData(2, 1, 5)]
    [InlineData(1, 2.4f, 5)]        // upright boards
    public void A_wooden_face_shows_whole_boards_along_its_longer_side(float width, float height, int boards)
    {
        var b = new MeshBuilder { Paint = new(0x808080, Grain: Grain.Wood) };
        b.Block(7.3f, 1.9f, -4.1f, width, height, .1f, 0);
        // Corners of the face towards -Z, measured in boards across the grain.
        var across = b.Vertices.Where(corner => corner.Normal.Z < -.9f).Select(corner => corner.Uv.Y / MeshBuilder.BoardWidth).ToArray();
        // Counts the boards that the face touches: 2 to 7 gives 5, but 2.3 to 7.3 would give 6,
        // with a cut board at either edge.
        Assert.Equal(boards, MathF.Ceiling(across.Max()) - MathF.Floor(across.Min()));
    }

    [Theory]
    [InlineData(3.6f, .5f, 4)]
    [InlineData(1.2f, 2.1f, 1)]
    [InlineData(.3f, 2, 0)]         // too narrow for a seam
    public void A_steel_face_shows_whole_plates_from_its_upper_edge_down(float width, float height, int plates)
    {
        var b = new MeshBuilder { Paint = new(0x808080, Grain: Grain.Plates) };
        b.Block(7.3f, 1.9f, -4.1f, width, height, .1f, 0);
        var front = b.Vertices.Where(corner => corner.Normal.Z < -.9f).Select(corner => corner.Uv / MeshBuilder.PlateWidth).ToArray();
        float left = front.Min(uv => uv.X), right = front.Max(uv => uv.X);
        Assert.Equal(0, front.Max(uv => uv.Y), .01f);
        // Without a seam both edges must fall within the same plate. Otherwise the left edge lies
        // on a seam and the width is a whole number of plates.
        if (plates == 0) Assert.Equal(MathF.Floor(left), MathF.Floor(right));
        else
        {
            Assert.Equal(MathF.Round(left), left, .01f);
            Assert.Equal(plates, right - left, .01f);
        }
    }

    [Fact]
    public void Every_letter_keeps_to_its_line_and_has_no_broken_corner()
    {
        foreach (char letter in "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ")
        {
            var b = new MeshBuilder();
            Markings.Stencil(b, $"{letter}", 6);
            // A corner where strokes meet badly would shoot out far beyond these limits.
            Assert.All(b.Vertices, corner => Assert.InRange(MathF.Abs(corner.Position.Y), 0, 3.63f));
            Assert.InRange(b.Vertices.Max(corner => corner.Position.X), .6f, 2.63f);
        }
    }

    [Fact]
    public void Letters_stand_equally_far_apart_whatever_their_width()
    {
        var b = new MeshBuilder();
        Markings.Stencil(b, "LINE", 6);
        // Reduces each triangle to the stretch of X that it covers.
        var strokes = b.Indices.Chunk(3).Select(corners => corners.Select(corner => b.Vertices[corner].Position.X).ToArray())
            .Select(across => (From: across.Min(), To: across.Max()));
        var gaps = new List<float>();
        float end = float.MaxValue;
        foreach (var (from, to) in strokes.OrderBy(stroke => stroke.From))
        {
            // Going from left to right, end is the farthest X covered so far. Stretches 0 to 1, .5
            // to 2 and 2.4 to 3 give one gap of .4; overlapping triangles of a letter give none.
            // The first has nothing to its left, hence the starting value.
            if (from > end) gaps.Add(from - end);
            end = end == float.MaxValue ? to : MathF.Max(end, to);
        }
        // Four letters leave three gaps. None of L, I, N and E has an upright gap within itself,
        // which would be counted too.
        Assert.Equal(3, gaps.Count);
        Assert.True(gaps.Max() - gaps.Min() < .01f, string.Join(' ', gaps));
        // The outermost corners cancel out when the word is centred on zero.
        Assert.Equal(0, b.Vertices.Min(corner => corner.Position.X) + b.Vertices.Max(corner => corner.Position.X), .01f);
    }
}
