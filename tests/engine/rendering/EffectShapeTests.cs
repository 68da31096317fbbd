/*
 * Checks the flat pictures, called cards, that effects are drawn with: first the painted shapes,
 * then the corners that Cards makes of them. The shape tests sample a paint function over u and v
 * from -1 to 1, and the clouds among them read pixels that are painted once and shared. The card
 * tests call Begin with a view, add cards through Round, Level or a Ribbon's Show, and then read
 * what Write puts into an array, six corners to a card. What holds for a whole cloud, such as Mass
 * or Floor, is set before the cards it is to touch.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Rendering;

public class EffectShapeTests
{
    /// <summary>
    /// The eye stands at z = -10 and looks along +Z, so a card at the origin is 10 away. Tests that
    /// need a certain distance count from view.Eye instead.
    /// </summary>
    static readonly CameraView view = new(new(0, 2, -10), Quaternion.Identity, CameraView.Perspective(60, 1, .1f, 100));

    public static TheoryData<string, Func<float, float, (float Opacity, Vector3 Ink)>> Painted => new()
    {
        { "Billow", Cloud(CardShape.Billow) }, { "Dust", Cloud(CardShape.Dust) }, { "Fume", Cloud(CardShape.Fume) }, { "Blaze", Cloud(CardShape.Blaze) },
        { "Chip", Facets.Chip }, { "Scorch", Flames.Scorch }, { "Coals", Flames.Coals }, { "Burst", Flashes.Burst }, { "Flare", Flashes.Flare },
        { "Shell", Flashes.Shell }, { "Cross", Flashes.Cross }, { "Arrow", Flashes.Arrow }, { "Gouge", Holes.Gouge },
        { "Flame", Flame(CardShape.Flame) }, { "Tongue", Flame(CardShape.Tongue) }, { "Lick", Flame(CardShape.Lick) },
    };

    /// <summary>
    /// Painted when a test first asks for Value and then kept. The functions that Cloud returns
    /// read it only when called, so listing the shapes above paints nothing.
    /// </summary>
    static readonly Lazy<Dictionary<CardShape, byte[]>> clouds = new(Clouds.Paint);

    static Func<float, float, (float Opacity, Vector3 Ink)> Cloud(CardShape shape) => (u, v) =>
    {
        // Turns -1 to 1 into a column and a row, so u = 0 gives Wide / 2, with four bytes to a
        // pixel. Both must stay below 1: u = 1 would give column Wide, which is the first pixel of
        // the next row.
        int at = ((int)((v + 1) / 2 * Vapour.Wide) * Vapour.Wide + (int)((u + 1) / 2 * Vapour.Wide)) * 4;
        var cloud = clouds.Value[shape];
        return (cloud[at + 3] / 255f, new Vector3(cloud[at], cloud[at + 1], cloud[at + 2]) / 255);
    };

    /// How thick it is. On its foot it stands.
    static Func<float, float, (float, Vector3)> Flame(CardShape shape) =>
        (u, v) => v < -.95f ? default : (MathF.Max(0, Flames.Flame(u, (v + 1) / 2, shape).Thick - Flames.Edge), default);

    [Theory, MemberData(nameof(Painted))]
    public void A_shape_ends_within_its_picture_or_a_straight_line_would_cut_it(string name, Func<float, float, (float Opacity, Vector3 Ink)> paint)
    {
        // The samples run just inside the border, about a hundred along each side. An opacity of
        // .02 is 5 steps of 255. On the lower side a flame passes in any case, as its function
        // gives nothing below v = -.95.
        const float Rim = .99f, Faint = .02f;
        for (float along = -Rim; along <= Rim; along += .02f)
            foreach (var (u, v) in new[] { (along, -Rim), (along, Rim), (-Rim, along), (Rim, along) })
                Assert.True(paint(u, v).Opacity <= Faint, $"{name} at {u:f2} {v:f2}");
    }

    [Theory, InlineData(CardShape.Billow), InlineData(CardShape.Dust), InlineData(CardShape.Blaze), InlineData(CardShape.Fume)]
    public void Light_comes_into_a_cloud_from_each_of_its_sides(CardShape shape)
    {
        // Green holds the light from above and red the light from the right, so each is compared
        // between opposite sides. Thirteen differences are summed, from -.6 to .6; a sum above 1
        // asks for about .08 on average and lets single spots differ.
        float upwards = 0, aside = 0;
        var cloud = Cloud(shape);
        for (float along = -.6f; along < .61f; along += .1f)
        {
            upwards += cloud(along, .5f).Ink.Y - cloud(along, -.5f).Ink.Y;
            aside += cloud(.5f, along).Ink.X - cloud(-.5f, along).Ink.X;
        }
        Assert.True(upwards > 1 && aside > 1, $"{upwards} {aside}");
    }

    [Theory, InlineData(CardShape.Billow), InlineData(CardShape.Dust), InlineData(CardShape.Blaze)]
    public void Smoke_has_no_hole_as_long_as_it_hides_and_goes_in_tatters(CardShape shape)
    {
        // In the middle of the picture no spot may be as thin as .3, yet only a quarter to nine
        // tenths may be thicker than .6. Were it even, it would go all at once and not in tatters.
        const float Whole = .3f, HalfGone = .6f;        // see card.frag
        int all = 0, left = 0;
        var cloud = Cloud(shape);
        for (float u = -.5f; u < .5f; u += .02f)
            for (float v = -.5f; v < .5f; v += .02f, all++)
            {
                float thick = cloud(u, v).Opacity;
                Assert.True(thick > Whole, $"{thick} at {u:f2} {v:f2}");
                if (thick > HalfGone) left++;
            }
        Assert.InRange(left / (float)all, .25f, .9f);
    }

    [Theory, InlineData(0, .4f, -1), InlineData(0, .4f, 1), InlineData(1, .4f, 0), InlineData(-1, .4f, 0)]
    public void Smoke_has_a_light_and_a_dark_side_wherever_the_sun_stands(float x, float y, float z)
    {
        using var world = new World();
        new SceneObject("Air").Add<Atmosphere>().ToSun = new(x, y, z);
        world.Frames(1);
        var (cards, corners) = (new Cards(), new CardVertex[6]);
        cards.Begin(view);
        cards.Round(default, 1, CardShape.Billow, Vector3.One, 1);
        cards.Write(corners, []);
        var light = new Vector3(Share(0), Share(8), Share(16));       // to the right, up, towards the eye
        // The product is below 0 only if the light comes from the side away from the sun. With x =
        // 0 it is 0, so those two rows test just the height and the share towards the eye.
        Assert.True(light.Y > .3f && light.X * x >= 0, $"{light}");
        Assert.InRange(light.Z, .05f, .5f);

        // Unpacks one byte: 0 becomes -1, 255 becomes 1 and 128 is nearly 0.
        float Share(int from) => (corners[0].Sun >> from & 255) / 127.5f - 1;
    }

    [Fact]
    public void Smoke_has_the_hue_of_the_floor_at_its_foot_alone()
    {
        // The cloud has a radius of 2 around y = 2, so it just reaches the floor. Its own ink is
        // an even grey, and a difference between the channels can come only from Earth.
        var (cards, corners) = (new Cards { Floor = 0, Earth = new(.8f, .5f, .2f) }, new CardVertex[6]);
        cards.Begin(view);
        cards.Round(new(0, 2, 0), 2, CardShape.Billow, new(.5f), 1);
        cards.Write(corners, []);
        foreach (var corner in corners)
        {
            // Green lies in the lowest byte, then red, then blue, with the opacity in the highest.
            uint green = corner.Color & 255, red = corner.Color >> 8 & 255, blue = corner.Color >> 16 & 255;
            Assert.True(corner.Position.Y > 3 ? red == green && green == blue : red > green && green > blue, $"{corner.Position}: {red} {green} {blue}");
        }
    }

    [Theory, InlineData(.75f), InlineData(5)]
    public void A_ring_on_the_ground_goes_as_far_as_it_says_and_its_line_stays_thin(float radius)
    {
        var (cards, corners) = (new Cards(), new CardVertex[6 * 100]);
        cards.Begin(view);
        cards.Level(default, radius, CardShape.Reach, Vector3.One, 1);
        // Write returns how many corners it filled. The rest of the array is still zero and would
        // pull the smallest distance down to 0.
        var ring = corners[..cards.Write(corners, [])];
        Assert.InRange(ring.Max(corner => corner.Position.Length()), radius * .95f, radius * 1.03f);
        Assert.InRange(ring.Min(corner => corner.Position.Length()), radius * .8f, radius * .95f);
    }

    [Fact]
    public void A_wall_of_light_stands_on_the_line_of_its_ring()
    {
        var (cards, corners) = (new Cards(), new CardVertex[6 * 100]);
        cards.Begin(view);
        cards.Level(default, 3, CardShape.Reach, Vector3.One, 1, wall: 1.5f);
        foreach (var corner in corners[..cards.Write(corners, [])])
        {
            Assert.InRange((corner.Position with { Y = 0 }).Length(), 3 * .95f, 3);
            Assert.True(corner.Position.Y is 0 or 1.5f);
        }
    }

    [Fact]
    public void A_flame_sways_and_its_foot_stays()
    {
        var upright = Corners(0);
        var leaning = Corners(.3f);
        float foot = upright.Min(corner => corner.Position.Y);
        // The two cards differ only in their lean, so corners with the same index belong together.
        // A lean of .3 moves the upper ones by .6 and the lower ones not at all.
        for (int i = 0; i < upright.Length; i++)
            Assert.Equal(upright[i].Position.Y > foot ? .6f : 0, leaning[i].Position.X - upright[i].Position.X, .001f);

        static CardVertex[] Corners(float lean)
        {
            var (cards, corners) = (new Cards(), new CardVertex[6]);
            cards.Begin(view);
            cards.Round(default, 1, CardShape.Flame, Vector3.One, 1, lean: lean);
            Assert.Equal(6, cards.Write(corners, []));
            return corners;
        }
    }

    [Fact]
    public void A_shot_that_flies_past_the_eye_stays_a_thin_line()
    {
        const int RoundEnd = 30;        // corners
        using var world = new World();
        // The shot starts .3 beside the eye and runs 20 ahead. WidestSight limits the width by
        // distance: .3 * .01 = .003 at the tail, while at the head 20 * .01 = .2 is more than the
        // .05 asked for, which therefore stays.
        var shot = new SceneObject("Shot") { Position = view.Eye + new Vector3(.3f, 0, 0) }.Add<Ribbon>();
        (shot.InWorld, shot.StartWidth, shot.EndWidth, shot.WidestSight, shot.Fades) = (false, .05f, .05f, .01f, true);
        shot.SetPoints([default, new(0, 0, 20)]);
        var (cards, corners) = (new Cards(), new CardVertex[6 + RoundEnd]);
        cards.Begin(view);
        ((IHasCards)shot).Show(cards);
        Assert.Equal(corners.Length, cards.Write(corners, []));
        // Corners 0 and 5 are the start of a piece, 1 and 2 its end. The checks below rest on that
        // order.
        Assert.Equal(.003f, Vector3.Distance(corners[0].Position, corners[5].Position), .0005f);
        Assert.Equal([true, false, false, true, false, true], corners[..6].Select(corner => corner.Color == 0));       // only the tail's end is dark
        Assert.Equal(.05f, Vector3.Distance(corners[1].Position, corners[2].Position), .0005f);
        Assert.InRange(corners.Max(corner => corner.Position.Z) - corners[1].Position.Z, .04f, .08f);        // and the head's is round

        // Both ends are now far enough off to be .05 wide, and a single piece would be as wide
        // beside the eye. So there must be two pieces, 12 corners, that meet where the line is
        // nearest, again .3 * .01 wide.
        shot.SetPoints([new(0, 0, 20), new(0, 0, -20)]);        // from ahead to far behind
        corners = new CardVertex[12 + RoundEnd];
        cards.Begin(view);
        ((IHasCards)shot).Show(cards);
        Assert.Equal(corners.Length, cards.Write(corners, []));
        Assert.Equal(.003f, Vector3.Distance(corners[1].Position, corners[2].Position), .0005f);
    }

    [Fact]
    public void A_claws_arc_is_one_smooth_piece_with_a_point_at_each_end()
    {
        using var world = new World();
        var arc = new SceneObject("Arc").Add<Ribbon>();
        (arc.IsCrescent, arc.EndWidth) = (true, .5f);
        arc.SetPoints([new(-1, 0, 0), new(-1, 0, 0), new(0, 2, 0), new(2, 3, 0), new(4, 2, 0), new(4, 2, 0)]);      // it rests at both ends
        var (cards, corners) = (new Cards(), new CardVertex[6 * 40]);
        cards.Begin(view);
        ((IHasCards)arc).Show(cards);
        var pieces = corners[..(cards.Write(corners, []) / 2)].Chunk(6).ToList();       // the other half is its heart
        Assert.Equal(15, pieces.Count);
        // The end of each piece must be exactly the start of the next, or a gap would show between
        // them.
        foreach (var (before, next) in pieces.Zip(pieces.Skip(1)))
            Assert.Equal((before[1].Position, before[2].Position), (next[0].Position, next[5].Position));
        var widths = pieces.Select(piece => Vector3.Distance(piece[1].Position, piece[2].Position)).ToList();
        Assert.Equal((0, 0), (Vector3.Distance(pieces[0][0].Position, pieces[0][5].Position), widths[^1]));
        Assert.InRange(widths.Max(), .45f, .51f);
    }

    [Theory, InlineData(1.5f, .015f), InlineData(8, .04f)]
    public void A_splinter_close_to_the_eye_is_drawn_no_larger_than_a_splinter(float away, float radius)
    {
        var (cards, corners) = (new Cards(), new CardVertex[6]);
        cards.Begin(view);
        // A hundredth of the distance as the limit fits both rows: at 1.5 it is .015 and cuts down
        // the .04 asked for, at 8 it is .08 and leaves it alone.
        cards.Round(view.Eye + Vector3.UnitZ * away, .04f, CardShape.Chip, Vector3.One, 1);
        Assert.Equal(6, cards.Write(corners, []));
        Assert.Equal(2 * radius, corners.Max(corner => corner.Position.X) - corners.Min(corner => corner.Position.X), .001f);
    }

    [Theory, InlineData(CardShape.Billow, .6f), InlineData(CardShape.Dust, .3f), InlineData(CardShape.Puff, .5f)]
    public void Gas_and_smoke_do_not_hang_before_the_player_himself(CardShape shape, float radius)
    {
        Assert.Equal(0, Corners(2.5f));
        Assert.Equal(6, Corners(9));

        int Corners(float away)
        {
            var (cards, corners) = (new Cards(), new CardVertex[6]);
            cards.Begin(view);
            cards.Round(view.Eye + Vector3.UnitZ * away, radius, shape, Vector3.One, 1);
            cards.Write(corners, []);
            // A card that is left out leaves zeros in the array, and one without opacity has a
            // zero in its highest byte, so both count as unseen.
            return corners.Count(corner => corner.Color >> 24 > 0);
        }
    }

    [Fact]
    public void Thin_smoke_is_lighter_above_than_below()
    {
        var (cards, corners) = (new Cards(), new CardVertex[6]);
        cards.Begin(view);
        cards.Round(default, 1, CardShape.Puff, new(.5f), 1);
        Assert.Equal(6, cards.Write(corners, []));
        Assert.True(Green(corners.MaxBy(corner => corner.Position.Y)) > 1.4f * Green(corners.MinBy(corner => corner.Position.Y)));

        static float Green(CardVertex corner) => corner.Color & 255;
    }

    [Fact]
    public void Parts_of_one_cloud_are_lit_alike_where_they_meet()
    {
        var (cards, corners) = (new Cards(), new CardVertex[12]);
        cards.Begin(view);
        // The puffs meet at y = 0, the foot of one and the top of the other. Lit each by itself,
        // one would be dark there and the other light. With a middle in common, the spread there
        // must stay under half of that from top to foot.
        cards.Mass = (default, 3);
        cards.Round(new(0, 1, 0), 1, CardShape.Billow, new(.5f), 1);
        cards.Round(new(0, -1, 0), 1, CardShape.Billow, new(.5f), 1);
        Assert.Equal(12, cards.Write(corners, []));
        var meeting = corners.Where(corner => MathF.Abs(corner.Position.Y) < .01f).Select(corner => corner.Light).ToList();
        float top = corners.Max(corner => corner.Light), foot = corners.Min(corner => corner.Light);
        Assert.True(meeting.Max() - meeting.Min() < (top - foot) / 2, $"{meeting.Min()} to {meeting.Max()} within {foot} to {top}");
    }

    [Fact]
    public void A_flame_does_not_pay_for_smoke_unless_some_hangs_between_flames()
    {
        var (cards, corners) = (new Cards(), new CardVertex[6 * 4]);
        var runs = new List<Cards.Run>();
        // Kinds returns a query that reads runs only while Assert.Equal goes through it, before
        // the next call fills the list anew. One list serves all three calls, so Write must also
        // leave nothing in it from the call before.
        Assert.Equal([Cards.Kind.Flame], Kinds(CardShape.Flame, CardShape.Tongue));
        Assert.Equal([Cards.Kind.Mixed], Kinds(CardShape.Flame, CardShape.Dust, CardShape.Lick));
        Assert.Equal([Cards.Kind.Cloud], Kinds(CardShape.Dust, CardShape.Fume));

        IEnumerable<Cards.Kind> Kinds(params CardShape[] shapes)
        {
            cards.Begin(view);
            // Each later shape stands 1 nearer to the eye, which puts the dust of the second call
            // between its two flames.
            for (int i = 0; i < shapes.Length; i++) cards.Round(new(0, 2, 20 - i), .2f, shapes[i], Vector3.One, cover: 1);
            cards.Write(corners, runs);
            return runs.Select(run => run.Kind);
        }
    }

    [Fact]
    public void Only_smoke_and_fire_pay_for_themselves_and_stay_between_what_is_behind_and_before_them()
    {
        var (cards, corners) = (new Cards(), new CardVertex[6 * 9]);
        var runs = new List<Cards.Run>();
        cards.Begin(view);
        cards.Mass = (new(0, 2, 10), 1);
        // The numbers are places along z; the eye is 10 further back. The dust at 11 lies between
        // the blazes at 10 and 12 and must share their run, while those at 6 and 20 lie outside
        // and get a run each.
        foreach (var (shape, away) in new[] { (CardShape.Chip, 4f), (CardShape.Dust, 6), (CardShape.Blaze, 10), (CardShape.Dust, 11), (CardShape.Blaze, 12), (CardShape.Dust, 20) })
            cards.Round(new(0, 2, away), .2f, shape, Vector3.One, cover: 1);
        cards.Round(new(0, 2, 30), 1, CardShape.Dot, Vector3.One);
        Assert.Equal(7 * 6, cards.Write(corners, runs));
        // From and Count are in corners, and each run begins where the last one ends: 6 + 18 = 24,
        // 24 + 6 = 30. The dot and the chip share the last run, though one is behind all the smoke
        // and the other before it.
        Assert.Equal([(0, 6, Cards.Kind.Cloud), (6, 18, Cards.Kind.Fire), (24, 6, Cards.Kind.Cloud), (30, 12, Cards.Kind.Plain)],
            runs.Select(run => (run.From, run.Count, run.Kind)));
    }
}
