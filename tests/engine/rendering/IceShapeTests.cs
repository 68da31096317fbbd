/*
 * Guards the shapes of the polar and sea scenery against what shows only from certain sides or
 * under a certain sun. The tests build a shape with several seeds and then either look at its
 * corners or shoot rays at it through a RayScene. A hit with Inside set means that a ray meets a
 * face from behind, so that one looks into the body.
 */
using System;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Xml.Linq;
using Xunit;

namespace Engine.Tests.Rendering;

public class IceShapeTests
{
    [Fact]
    public void The_ice_station_is_painted_and_its_ice_is_cut_for_the_sun_that_it_has()
    {
        var level = XDocument.Load(Path.Combine(World.ContentFolder, "Maps/3vs3_whitenight/3vs3_whitenight.xml"));
        // The attribute holds numbers parted by spaces with a decimal point, so they are read
        // without regard to the system's language. Single fails if the map has no Atmosphere or a
        // second one.
        float[] toSun = [.. ((string)level.Descendants("Atmosphere").Single().Attribute("toSun")!).Split(' ').Select(n => float.Parse(n, CultureInfo.InvariantCulture))];
        // The shapes use the sun of PolarDistance while the map sets its own. Whoever turns one
        // must turn the other, since this compares them exactly.
        Assert.Equal(Vector3.Normalize(new(toSun)), PolarDistance.ToSun);
    }

    /// Along a face that the sun only grazes, the edge of a shadow is a comb of teeth.
    [Fact]
    public void The_sun_falls_on_the_glaciers_front_or_misses_it()
    {
        using var world = new World();
        int planes = 0;
        // The seed tells the parts of the glacier apart, from -4 to 4.
        for (int number = -4; number <= 4; number++)
        {
            var glacier = Shapes.Limits("Polar/Glacier", Detail.Near);
            Shapes.Build(glacier, "Polar/Glacier", new() { Seed = number });
            foreach (var corner in glacier.Vertices)
            {
                // Red is the lowest byte of a colour and blue the third, so ice is what has over a
                // quarter more blue than red.
                bool isIce = (corner.Color >> 16 & 255) > (corner.Color & 255) * 1.25f;
                // Only faces turned clearly towards +X belong to the front.
                if (!isIce || corner.Normal.X < .3f) continue;
                planes++;
                // Below .27 the sun stands less than about 16 degrees above the face and grazes
                // it. At 0 or less the face lies in its own shade, which is allowed.
                Assert.False(Vector3.Dot(corner.Normal, PolarDistance.ToSun) is > 0 and < .27f, $"part {number}: {corner.Normal} at {corner.Position}");
            }
        }
        // Without this count the test would pass if the ice changed its colour and no corner were
        // looked at.
        Assert.True(planes > 500, $"{planes} corners of ice");
    }

    /// What is longer than that is drawn partly finely and partly coarsely. Ice differs in the two, and so would have holes and double faces.
    [Theory, InlineData("Polar/Glacier"), InlineData("Polar/GlacierBehind")]
    public void Each_part_of_the_glacier_is_drawn_as_a_whole(string shape)
    {
        using var world = new World();
        for (int number = -4; number <= 4; number++)
        {
            var ice = Shapes.Limits(shape, Detail.Near);
            Shapes.Build(ice, shape, new() { Seed = number });
            // Only the length on the ground counts below; the height is left out.
            var size = ice.Vertices.Aggregate(Bounds.Empty, (all, corner) => all.Join(corner.Position)).Size;
            Assert.True(MathF.Max(size.X, size.Z) <= SceneryBuild.WholeTo, $"part {number} measures {size:0.0}");
        }
    }

    [Theory, InlineData(Detail.Near), InlineData(Detail.Far)]
    public void Nobody_sees_into_a_block_of_ice_through_a_cleft(Detail detail)
    {
        using var world = new World();
        for (int seed = 1; seed <= 6; seed++)
        {
            var ice = Shapes.Limits("Polar/Serac", detail);
            Shapes.Build(ice, "Polar/Serac", new() { Size = new(3.6f, 2.5f, 1.4f), Seed = seed });
            var scene = new RayScene(ice);
            for (int i = 0; i < 4000; i++)
            {
                // Towards a place inside the ice: on the way there, its outside must be met.
                var (sin, cos) = MathF.SinCos(i * 2.4f);
                // The eye circles the block at 6 metres, and the aim wanders from -.3 to .3 in
                // width and from .1 to about 2.3 in height, at the middle of its depth. The loop
                // below passes through faces seen from behind and goes on 2 millimetres after
                // each, so as not to meet the same one again.
                Vector3 from = new(sin * 6, 1.6f, cos * 6), inside = new(i % 37 / 60f - .3f, i % 101 / 46f + .1f, 0), way = Vector3.Normalize(inside - from);
                while (scene.Cast(from, way, Vector3.Distance(from, inside), out var hit) && hit.Inside) from += way * (hit.Distance + .002f);
                // The loop ended either at a face seen from the front or with nothing more on the
                // way. Only the first makes this true.
                Assert.True(scene.Cast(from, way, Vector3.Distance(from, inside), out _), $"seed {seed}, towards {inside} along {way}");
            }
        }
    }

    [Theory, InlineData("Polar/Distance"), InlineData("Sea/Islands")]
    public void An_arch_in_the_sea_turns_its_outside_to_whoever_looks(string shape)
    {
        using var world = new World();
        var far = Shapes.Limits(shape, Detail.Near);
        Shapes.Build(far, shape, new());
        var scene = new RayScene(far);
        for (int i = 0; i < 3600; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 3600);
            // Goes round in tenths of a degree, with ten slopes from .01 to about .12 taking
            // turns, just above the horizon.
            var way = Vector3.Normalize(new(cos, i % 10 * .012f + .01f, sin));
            // A ray that meets nothing is fine; only a first hit from behind fails.
            Assert.False(scene.Cast(new(0, 4, 0), way, 300, out var hit) && hit.Inside, $"one sees inside along {way}, {hit.Distance:0} m away");
        }
    }
}
