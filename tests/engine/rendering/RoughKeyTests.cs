/*
 * Checks that RoughKey finds a town again whose corners differ by rounding, and tells it from one
 * where a few corners have moved. A key offers several names; one party looks for its first name
 * among all names of the other.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Xunit;

namespace Engine.Tests;

public class RoughKeyTests
{
    const int Corners = 50_000;

    // A town of many corners. On another system some of them differ in their last bits.
    static List<string> NamesOf(int seed, bool elsewhere = false, int moved = 0, float by = 0)
    {
        var chance = new Random(seed);
        // The noise has its own generator, so that a seed gives the same places with and without
        // it.
        var bits = new Random(7);
        var key = new RoughKey();
        key.AddExact([Corners]);
        for (int i = 0; i < Corners; i++)
        {
            var place = new Vector3(chance.NextSingle(), chance.NextSingle(), chance.NextSingle()) * 80 - new Vector3(40);
            if (i < moved) place.X += by;
            // Scales by at most about 1.2e-7 up or down, which is the last bit or so of a float.
            if (elsewhere) place *= 1 + (bits.Next(5) - 2) * 6e-8f;
            key.Add(place);
        }
        return key.Names();
    }

    [Fact]
    public void What_is_the_same_but_for_the_last_bits_is_found_on_every_system() =>
        Assert.All(Enumerable.Range(0, 50), seed => Assert.Contains(NamesOf(seed)[0], NamesOf(seed, elsewhere: true)));

    [Fact]
    public void A_crate_that_has_moved_by_a_hand_is_something_else() =>
        Assert.All(Enumerable.Range(0, 50), seed => Assert.DoesNotContain(NamesOf(seed)[0], NamesOf(seed, moved: 96, by: .15f)));
}
