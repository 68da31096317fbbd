/*
 * Paints rings of mountains from a skyline and measures the crest in each column of the picture,
 * whose width spans the full circle.
 */
using System.Linq;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Rendering;

public sealed class MountainsTests
{
    [Fact]
    public void They_stand_where_they_belong_and_close_the_ring_without_a_seam()
    {
        var all = Crests(new() { Seed = 7, Chains = [new() { Away = 400, Half = 300, High = 120, Count = 12 }] });
        // No column may be empty, and none may reach the upper edge, where a summit would be cut
        // off flat.
        Assert.All(all, crest => Assert.InRange(crest, 1, Mountains.Height - 1));
        // The first and last columns are neighbours on the ring, so a larger step would show as a
        // seam.
        Assert.InRange(all[0] - all[^1], -8, 8);

        var eastern = Crests(new() { From = 60, To = 120, Chains = [new() { Away = 400, Half = 100, High = 120, Count = 3 }] });
        Assert.InRange(eastern[At(90)], 1, Mountains.Height - 1);
        Assert.Equal(0, eastern[At(0)]);
        Assert.Equal(0, eastern[At(270)]);

        // Turns degrees into a column: 90 is a quarter of the width. 360 would lie just past the
        // last column.
        static int At(int degrees) => degrees * Mountains.Width / 360;
    }

    // Of each column, how many pixels high it is.
    static int[] Crests(Skyline skyline)
    {
        var picture = Mountains.Paint(skyline, Vector3.Normalize(new(.7f, .5f, -.5f)));
        return [.. Enumerable.Range(0, Mountains.Width).Select(column =>
            Enumerable.Range(0, Mountains.Height).Count(row => picture[(row * Mountains.Width + column) * 4 + 3] > 0))];
    }
}
