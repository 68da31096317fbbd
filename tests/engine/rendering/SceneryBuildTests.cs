/*
 * Builds small sceneries and checks how they are divided, lit and hidden. Most tests open a World,
 * add their own shapes, place them in a SceneryBuild, and pass the result of Bake to Cut, whose
 * look holds the blocks, pieces and ground picture to be judged. Others ask the baked light grid
 * directly, or run ContactShade and Drifts on plain meshes without a World. The shapes are simple
 * boxes, sheets and rounds, so that the expected numbers can be worked out by hand.
 */
using System;
using System.Linq;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Rendering;

public class SceneryBuildTests
{
    [Theory]
    [InlineData(6, 0, true)]
    [InlineData(26, 0, false)]      // a wall that one walks along
    [InlineData(26, 28, true)]      // a great house beyond the fence
    public void A_piece_across_the_edge_of_a_square_is_near_or_far_as_a_whole(float wide, float away, bool isWhole)
    {
        using var world = new World();
        Shapes.Add("Crate", (b, _) => b.Box(0, 1, 0, wide, 2, 2, bevel: 0));
        var day = new Daylight { ToSun = Vector3.Normalize(new(1, 1, 0)), Sun = Vector3.One };
        // The last two arguments of SceneryBuild are the area and the space where eyes can be;
        // here they are the same. At z = 28 a piece lies outside both.
        Bounds area = new(new(-20, 0, -20), new(20, 10, 20));
        var build = new SceneryBuild([new("Crate", new(), Matrix4x4.CreateTranslation(0, 0, away))], day, area, area);
        var look = build.Cut(build.Bake(null, default))!;

        // The sun shines from +X and above, so the box has faces on both sides of the light, and
        // they must go into separate blocks.
        Assert.Equal([true, false], look.Blocks.Select(block => block.Sunny).Distinct().OrderDescending());
        // The box is centred on x = 0 and reaches to both sides of it. Kept whole, all its blocks
        // share one square; otherwise they spread over several.
        Assert.Equal(isWhole, look.Blocks.Select(block => block.Square).Distinct().Count() == 1);
        Assert.Equal(isWhole, !look.Pieces[0].Long);
    }

    [Fact]
    public void What_lies_below_the_floor_is_drawn_apart_and_as_finely_as_what_stands_on_it()
    {
        using var world = new World();
        Shapes.Add("Hull", (b, _) =>
        {
            b.Box(0, -2, 0, 2, 2, 2, bevel: 0);
            b.Box(0, 1, 0, 2, 2, 2, bevel: 0);
        });
        Bounds area = new(new(-20, 0, -20), new(20, 10, 20));
        var build = new SceneryBuild([new("Hull", new(), Matrix4x4.Identity)], new() { ToSun = Vector3.UnitY }, area, area);
        var look = build.Cut(build.Bake(null, default))!;

        // The lower box reaches from -3 to -1 and the upper from 0 to 2, so no block may mix the
        // two.
        Assert.All(look.Blocks, block => Assert.Equal(block.Sunk, block.Bounds.Max.Y < 0));
        Assert.Contains(look.Blocks, block => block.Sunk);
        // Though drawn apart, both halves stay in one square.
        Assert.Single(look.Blocks.Select(block => block.Square).Distinct());
    }

    [Fact]
    public void Details_that_are_large_on_the_screen_stay_when_smaller_ones_at_the_same_place_have_gone()
    {
        using var world = new World();
        Shapes.Add("Planks", (b, _) => Boards(b, 4));
        Shapes.Add("Slats", (b, _) => Boards(b, 400));
        Bounds area = new(new(-20, 0, -20), new(20, 10, 20));
        var build = new SceneryBuild([new("Planks", new(), Matrix4x4.Identity), new("Slats", new(), Matrix4x4.Identity)], new() { ToSun = Vector3.UnitY }, area, area);
        // The pieces come in the order in which they were placed.
        var (planks, slats) = build.Cut(build.Bake(null, default))!.Pieces is var pieces ? (pieces[0], pieces[1]) : default;

        const float Smallest = .02f;
        Assert.Equal((Detail.Near, Detail.Near), (planks.Version(1, Smallest), slats.Version(1, Smallest)));
        // At 12 metres the boards of 90 centimetres are still drawn finely, while the slats of 9
        // millimetres have already gone over to the coarser version.
        Assert.Equal((Detail.Near, Detail.Far), (planks.Version(12, Smallest), slats.Version(12, Smallest)));
        Assert.Equal(Detail.Distant, slats.Version(30, Smallest));
        // Fourfold enlargement makes 12 metres count like 3 and 40 like 10, so the slats are fine
        // again at the first and coarse at the second.
        Assert.Equal((Detail.Near, Detail.Far), (slats.Version(12, Smallest, enlarges: 4), slats.Version(40, Smallest, enlarges: 4)));      // through a scope

        static void Boards(MeshBuilder b, int count)
        {
            // The coarse versions stay as wide in all but have fewer boards: half as many, or a
            // single one when MinSize is above 5 centimetres.
            if (b.Coarse) count = b.MinSize > .05f ? 1 : count / 2;
            for (int i = 0; i < count; i++) b.Box((i + .5f) / count * 4 - 2, 1, 0, 4f / count * .9f, 2, .05f, bevel: 0);
        }
    }

    [Theory]
    [InlineData(3, true)]
    [InlineData(1.2f, false)]       // one looks over it, and it may be shot to pieces
    public void What_stands_behind_a_high_wall_is_hidden_from_those_before_it_alone(float height, bool hides)
    {
        using var world = new World();
        Shapes.Add("Wall", (b, _) => b.Box(0, height / 2, 0, 12, height, .3f, bevel: 0));
        Shapes.Add("Crate", (b, _) => b.Box(0, .5f, 0, 1, 1, 1, bevel: 0));
        Bounds area = new(new(-20, 0, -20), new(20, 10, 20));
        var build = new SceneryBuild([new("Wall", new(), Matrix4x4.Identity), new("Crate", new(), Matrix4x4.CreateTranslation(0, 0, 3))],
            new() { ToSun = Vector3.UnitY }, area, area);
        var look = build.Cut(build.Bake(null, default))!;
        // Hides is asked only after the look has been given the screens.
        look.Screens = build.Screens();
        var man = Bounds.Around(new(0, 1, 3), new(1, 2, 1));
        Assert.Equal(hides, look.Hides(man, new(0, 1.9f, -6)));
        // From x = 19 the line to his middle crosses the wall's plane at 19 * 3 / 9 = 6.3, beyond
        // its end at 6.
        Assert.False(look.Hides(man, new(19, 1.9f, -6)));           // half of him is past its end
        look.Gaps = 1;
        Assert.False(look.Hides(man, new(0, 1.9f, -6)));            // some of it may have gone

        var found = build.ShownFrom(default)!;
        // What is written and read again must give the same answers, so both go through the checks
        // below.
        var kept = ShownFrom.Read(found.Write(), pieces: 2, area)!;

        foreach (var shown in (ShownFrom[])[found, kept])
        {
            Assert.Equal(hides, IsHidden(shown, new(0, 1.9f, -6)));
            Assert.Equal(hides, IsHidden(shown, new(0, 2.4f, -6)));     // who stands upright
            // The line to the crate's far corner at (.5, 3.5) crosses the wall's plane at about x
            // = 6.2, just past its end.
            Assert.False(IsHidden(shown, new(16, 1.9f, -6)));       // past its end
            Assert.False(IsHidden(shown, new(0, 1.9f, 9)));
            // From 8 metres up the line to the crate's top passes the wall at more than 3 metres.
            Assert.False(IsHidden(shown, new(0, 8, -6)));           // from above
        }
        // Data kept for another number of pieces is refused, since its bits would stand for other
        // things.
        Assert.Null(ShownFrom.Read(found.Write(), pieces: 20, area));

        // Each piece has one bit in the order of placing: the wall is bit 0, the crate bit 1. Null
        // or an empty answer counts as not hidden.
        static bool IsHidden(ShownFrom shown, Vector3 eye) => shown.HiddenFrom(eye) is [var bits, ..] && (bits & 2) != 0;
    }

    [Fact]
    public void In_a_quiet_air_what_nobody_can_reach_is_greyer_and_darker_than_the_same_thing_among_the_fights()
    {
        using var world = new World();
        Shapes.Add("Crate", (b, _) =>
        {
            b.Paint = new(0xC85A28);
            b.Box(0, 1, 0, 1, 2, 1, bevel: 0);
        });
        // The eyes stay within 10 metres of the middle, so the second crate at z = 30 is out of
        // their space but within the area.
        Bounds area = new(new(-40, 0, -40), new(40, 10, 40)), eyes = new(new(-10, 0, -10), new(10, 5, 10));
        var build = new SceneryBuild([new("Crate", new(), Matrix4x4.Identity), new("Crate", new(), Matrix4x4.CreateTranslation(0, 0, 30))],
            new() { ToSun = Vector3.UnitY }, area, eyes) { Quiet = .7f };
        var corners = build.Cut(build.Bake(null, default))!.Blocks.SelectMany(block => block.Near).SelectMany(mesh => mesh.Mesh.Vertices).ToList();
        // Pairs are compared by red first, so this finds the corner with the most red in each
        // crate, the one least in shade.
        var (among, beyond) = (Brightest(z => z < 10), Brightest(z => z > 20));

        // Darker shows in less red, greyer in a smaller distance between red and blue.
        Assert.True(beyond.Red < among.Red * .9f && beyond.Red - beyond.Blue < (among.Red - among.Blue) * .7f, $"{among} {beyond}");

        (uint Red, uint Blue) Brightest(Predicate<float> where) =>
            corners.Where(corner => where(corner.Position.Z)).Select(corner => (corner.Color & 255, corner.Color >> 16 & 255)).Max();
    }

    [Fact]
    public void A_lift_lightens_deep_shade_and_hardly_what_is_light_already()
    {
        using var world = new World();
        Shapes.Add("Ground/Bare", (b, _) => b.Sheet(-2, -2, 2, 2, 0));
        Bounds area = new(new(-2, 0, -2), new(2, 2, 2));
        Assert.True(Gain(.03f) > 1.3f && Gain(1) < 1.2f, $"{Gain(.03f)} {Gain(1)}");

        // The gain is a quotient, so it tells how much the lift adds in relation to the light that
        // was there.
        float Gain(float sky) => Light(sky, 1) / Light(sky, 0);
        float Light(float sky, float lift)
        {
            var day = new Daylight { ToSun = Vector3.UnitY, SkyTop = new(sky), SkyLow = new(sky) };
            // Stains are switched off, so that only the sky and the lift act on the pixel.
            var build = new SceneryBuild([new("Ground/Bare", new(), Matrix4x4.Identity)], day, area, area) { GroundLift = new(lift), Stains = 0 };
            var picture = build.Cut(build.Bake(null, default))!.GroundPicture;
            return picture.Pixels[picture.Width * picture.Height / 2 + picture.Width / 2] & 255;
        }
    }

    [Fact]
    public void A_fire_dyes_brick_but_steel_and_paint_keep_their_own_colours()
    {
        using var world = new World();
        // The size of the placed piece is used here to hand its gloss to the paint.
        Shapes.Add("Wall", (b, o) => { b.Paint = new(0x808080, o.Size.X); b.Box(0, 1, 0, 2, 2, 2, bevel: 0); });
        Bounds area = new(new(-4, 0, -4), new(4, 4, 4));
        const float dull = .05f, polished = .5f;
        // With a dye of 1 the gloss must make no difference; the smaller dye below tells dull from
        // polished.
        float fire = Warmth(dull, 1);
        Assert.True(fire > 3, $"{fire}");
        Assert.Equal(fire, Warmth(polished, 1), .1f);
        Assert.InRange(Warmth(dull, .2f), fire * .5f, fire);
        Assert.InRange(Warmth(polished, .2f), 1, fire * .3f);

        // How much more red than blue light there is before it.
        float Warmth(float gloss, float dye)
        {
            // The lamp gives ten times as much red as blue, and stands 2 metres before the face at
            // z = 1.
            StillLamp lamp = new(new(0, 1, 3), new(1, .3f, .1f), 6);
            var build = new SceneryBuild([new("Wall", new() { Size = new(gloss) }, Matrix4x4.Identity)], new() { ToSun = Vector3.UnitY }, area, area)
                { Lamps = [lamp], Dye = dye };
            var lit = build.Cut(build.Bake(null, default))!.Blocks.SelectMany(block => block.Near).SelectMany(part => part.Mesh.Vertices)
                .MaxBy(vertex => vertex.Baked & 255);
            float red = lit.Baked & 255, blue = lit.Baked >> 16 & 255;
            // Squared because the bytes hold the root of the light: 200 red and 100 blue make 4
            // times as much red.
            return red * red / (blue * blue);
        }
    }

    [Fact]
    public void What_stands_on_the_ground_darkens_it_around_and_what_lies_there_or_hangs_does_not()
    {
        MeshBuilder ground = new(), things = new();
        ground.Sheet(-5, -5, 5, 5, y: .5f);
        things.Block(0, .5f, 0, 1, 1, 1);           // a crate
        things.Block(3, .5f, 3, 2, .04f, 2);        // a rug
        things.Block(-3, 2.5f, -3, 2, .2f, 2);      // a shelf
        var strokes = ContactShade.Around(things, ground, new(new uint[10000], 100, 100, new(.1f, .1f, .5f, .5f)));
        // The crate has a footprint of 1 by 1, so its outline is 4 long. The rug is only 4
        // centimetres thick and the shelf hangs 2 metres above the ground, so neither adds to it.
        Assert.Equal(4, strokes.Sum(stroke => Vector2.Distance(stroke.From, stroke.To)), .2f);
        // Each stroke starts on the crate's outline, half a metre from its middle.
        Assert.All(strokes, stroke => Assert.Equal(.5f, MathF.Max(MathF.Abs(stroke.From.X), MathF.Abs(stroke.From.Y)), .03f));
    }

    [Fact]
    public void Sand_is_banked_up_around_what_stands_on_it_but_neither_in_the_open_nor_on_stone()
    {
        MeshBuilder ground = new() { Paint = new(0xD0A060, Grain: Grain.Drift) }, things = new();
        // The western half is sand, the eastern one concrete; one block stands on each.
        ground.Sheet(-10, -10, 0, 10, 0);
        ground.Paint = new(0x808080, Grain: Grain.Concrete);
        ground.Sheet(0, -10, 10, 10, 0);
        int bare = ground.TriangleCount;
        things.Block(-5, 0, 0, 2, 2, 2);
        int second = things.TriangleCount;
        things.Block(5, 0, 0, 2, 2, 2);
        var drifts = new Drifts(ground, new(new(-10, 0, -10), new(10, 5, 10)));
        // Each call names the range of triangles that belongs to one piece, here 3 on the sand and
        // 4 on the stone.
        drifts.Add(things, 0, second, 3);
        drifts.Add(things, second, things.TriangleCount, 4);
        var parts = drifts.Build();

        // Build appends the banks to the ground mesh itself; two triangles for each side are the
        // least.
        Assert.True(ground.TriangleCount >= bare + 8);      // on all four sides
        // A part whose triangle is the count at the end has nothing behind it, so the piece on
        // stone may be listed but gets no sand.
        Assert.All(parts, part => Assert.True(part.Piece == 3 || part.Triangle == ground.TriangleCount));
        foreach (var corner in ground.Indices.Skip(bare * 3).Select(i => ground.Vertices[i].Position))
        {
            // Measured from the middle of the block, whose sides are at 1: the bank may reach a
            // little below it and 1.5 metres outwards.
            Assert.InRange(MathF.Max(MathF.Abs(corner.X + 5), MathF.Abs(corner.Z)), .7f, 2.5f);
            Assert.InRange(corner.Y, -.01f, .6f);       // nobody hides behind it
        }
    }

    [Fact]
    public void Where_a_bank_of_sand_runs_out_it_has_the_colour_of_the_ground_there()
    {
        MeshBuilder ground = new(), things = new();
        ground.Ground(-10, -10, 10, 10, 1, 1, (_, _) => 0);
        for (int i = 0; i < ground.Vertices.Count; i++)      // from dark in the west to light in the east
        {
            // The grey grows by 10 with each metre: 28 at x = -10, 128 in the middle, 228 at x =
            // 10.
            uint light = (uint)(128 + ground.Vertices[i].Position.X * 10);
            // The top four bits of Baked hold the grain; without the drift grain this would not
            // count as sand.
            ground.Vertices[i] = ground.Vertices[i] with { Color = light | light << 8 | light << 16, Baked = (uint)Grain.Drift << 28 };
        }
        int bare = ground.Vertices.Count;
        things.Block(0, 0, 0, 4, 2, 4);
        var drifts = new Drifts(ground, new(new(-10, 0, -10), new(10, 5, 10)));
        drifts.Add(things, 0, things.TriangleCount, 0);
        drifts.Build();

        // Only corners that Build has added and that lie at or below the ground form the rim where
        // the bank ends.
        var rim = ground.Vertices.Skip(bare).Where(corner => corner.Position.Y <= 0).ToList();
        Assert.NotEmpty(rim);
        // A corner at x = 3 must have 158, as the ground has there. A single colour for the whole
        // bank would show its edge.
        Assert.All(rim, corner => Assert.Equal(128 + corner.Position.X * 10, corner.Color & 255, 1.5f));
    }

    [Fact]
    public void No_face_that_turns_away_from_the_sun_is_drawn_as_a_sunny_one()
    {
        using var world = new World();
        Shapes.Add("Tank", (b, _) => b.Cylinder(0, 2, 1, sides: 8));
        var day = new Daylight { ToSun = Vector3.Normalize(new(1, .3f, .2f)), Sun = Vector3.One };
        Bounds area = new(new(-20, 0, -20), new(20, 10, 20));
        var build = new SceneryBuild([new("Tank", new(), Matrix4x4.Identity)], day, area, area);
        var look = build.Cut(build.Bake(null, default))!;

        var sunny = look.Blocks.Where(block => block.Sunny).SelectMany(block => block.Near).Select(piece => piece.Mesh).ToList();
        Assert.NotEmpty(sunny);
        // Each three indices make a triangle. The cross product in this order points outwards, so
        // the face itself is judged and not the normals of its corners, which may differ from it
        // on a round body.
        foreach (var mesh in sunny)
            foreach (var corners in mesh.Indices.Select(i => mesh.Vertices[i].Position).Chunk(3))
                Assert.True(Vector3.Dot(Vector3.Cross(corners[2] - corners[0], corners[1] - corners[0]), day.ToSun) > 0);
    }

    [Fact]
    public void A_coarse_body_inside_the_fine_one_is_lit_from_the_same_side()
    {
        using var world = new World();
        // With 16 sides instead of 32 the flats lie up to about 5 centimetres further in, so the
        // coarse body is inside the fine one, which must not shade it.
        Shapes.Add("Silo", (b, _) => b.Loft([new(0, 2.5f, 2.5f), new(8, 2.5f, 2.5f)], b.Coarse ? 16 : 32));
        Bounds area = new(new(-10, 0, -10), new(10, 10, 10));
        var build = new SceneryBuild([new("Silo", new(), Matrix4x4.Identity)], new() { ToSun = Vector3.UnitY }, area, area)
        {
            Lamps = [new(new(7, 4, 0), Vector3.One, 12)],
        };
        var far = build.Cut(build.Bake(null, default))!.Blocks.SelectMany(block => block.Far.Concat(block.Distant)).SelectMany(piece => piece.Mesh.Vertices).ToList();
        // Splits the walls of the coarse versions into those that face the lamp at +X and the
        // rest. Normals between .6 and .9 are judged by neither check, since the light falls off
        // gradually there.
        var sides = far.Where(corner => corner.Normal.Y == 0).ToLookup(corner => corner.Normal.X > .9f, corner => (corner.Normal.X, Light: corner.Baked & 255));
        Assert.All(sides[true], corner => Assert.InRange(corner.Light, 100u, 140u));
        Assert.All(sides[false].Where(corner => corner.X < .6f), corner => Assert.InRange(corner.Light, 0u, 60u));
    }

    [Fact]
    public void A_coarse_body_inside_the_fine_one_has_no_holes()
    {
        using var world = new World();
        // The coarse box is 10 centimetres inside the fine one on each side. Tested against the
        // fine one, its walls would wrongly count as unseen.
        Shapes.Add("Cask", (b, _) => b.Box(0, 1, 0, b.Coarse ? 1.8f : 2, 2, b.Coarse ? 1.8f : 2, bevel: 0));
        Bounds area = new(new(-20, 0, -20), new(20, 10, 20));
        var build = new SceneryBuild([new("Cask", new(), Matrix4x4.Identity)], new() { ToSun = Vector3.UnitY }, area, area);
        // Baked a second time with the first result handed in, which must not change what is seen.
        var light = build.Bake(build.Bake(null, default), default);

        // The two triangles of the underside are the only ones that may be left out, in each of
        // the three versions.
        Assert.Equal([2, 2, 2], new[] { light.UnseenNear, light.UnseenFar, light.UnseenDistant }.Select(faces => faces.Count(unseen => unseen)));     // its underside
    }

    [Fact]
    public void A_still_lamp_lights_what_it_reaches_and_nothing_behind_a_wall()
    {
        using var world = new World();
        Shapes.Add("Partition", (b, _) => b.Box(0, 2, 0, .4f, 4, 8, bevel: 0));
        Bounds area = new(new(-10, 0, -10), new(10, 5, 10));
        var (lit, dark) = (With(new StillLamp(new(3, 3, 0), Vector3.One, 8)), With());
        var light = lit.Bake(null, default).Grid;
        Assert.True(light.Around(new(3, 1, 0)).Above.X > .3f);
        // This place is about 6.3 metres from the lamp and within its reach of 8, so only the wall
        // keeps it dark. No other light is set, hence exactly 0.
        Assert.Equal(0, light.Around(new(-3, 1, 0)).Above.X);
        var bodies = lit.Cut(lit.Bake(null, default))!.Light;
        // At x = 6 the lamp is on the side of -X, and the sign tells from where the light comes.
        Assert.True(bodies.Beside(new(6, 2, 0)).AlongX.X < -.2f);       // on the side of whoever stands there
        Assert.Equal(default, bodies.Beside(new(-3, 2, 0)));
        // A build with a lamp must share no name with one without, otherwise the light of one
        // would be taken for the other's.
        Assert.Empty(lit.Names().Intersect(dark.Names()));

        var narrow = With(new StillLamp(new(3, 3, 0), Vector3.One, 8, -Vector3.UnitY, MathF.Cos(.6f))).Bake(null, default).Grid;
        // The cone opens .6 radians, about 34 degrees, from straight down. The first place is
        // right below the lamp; the second is about 56 degrees off and stays dark though it is
        // within reach.
        Assert.Equal((true, 0), (narrow.Around(new(3, 1, 0)).Above.X > .3f, narrow.Around(new(6, 1, 0)).Above.X));

        SceneryBuild With(params StillLamp[] lamps) =>
            new([new("Partition", new(), Matrix4x4.Identity)], new() { ToSun = Vector3.UnitY }, area, area) { Lamps = lamps };
    }

    [Fact]
    public void A_stronger_fire_gives_more_light_and_is_not_taken_for_the_weaker_one()
    {
        using var world = new World();
        Shapes.Add("Fire", (b, _) =>
        {
            b.Paint = new(0xFF8040, Glow: .8f);
            b.Box(0, 1, 0, 2, 2, 2, bevel: 0);
        });
        Bounds area = new(new(-10, 0, -10), new(10, 5, 10));
        var (weak, strong) = (With(1), With(3));
        // The fire is the only light, so three times the strength should give about three times
        // the light, with room for rounding.
        Assert.InRange(Beside(strong) / Beside(weak), 2, 4);
        Assert.Empty(weak.Names().Intersect(strong.Names()));

        SceneryBuild With(float fires) => new([new("Fire", new(), Matrix4x4.Identity)], new(Vector3.UnitY, default, default, default, default, fires), area, area);
        // Taken 1.5 metres from the side of the box, which ends at x = 1.
        float Beside(SceneryBuild build) => build.Bake(null, default).Grid.Around(new(2.5f, 1, 0)).Above.X;
    }
}
