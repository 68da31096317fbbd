/*
 * Plays effects from short recipes in a test world and checks what is alive, drawn and lit at a
 * given time. New stores a recipe as content, puts a Particles on an object and plays it; most
 * tests with a floor or a wall read a small template instead, whose effect starts by itself within
 * two frames. Time goes on through world.Frames, .02 s a frame, or is set directly. The effect is
 * then drawn into Cards between Begin and Write, often by Shown or Seen, and the tests read the
 * corners, six to a card.
 */
using System;
using System.Linq;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Rendering;

public class EffectTimeTests
{
    /// <summary>
    /// The recipe has to be in the world's content before Assets.Get asks for it by name. A mistake
    /// in it does not throw here but turns up in world.Problems.
    /// </summary>
    static Particles New(World world, string recipe, SceneObject? parent = null)
    {
        world.Content(("Spark.effect", recipe));
        Loop.Install();
        var particles = new SceneObject("Spark", parent).Add<Particles>();
        particles.Effect = Assets.Get<Effect>("Spark");
        particles.Play();
        return particles;
    }

    [Fact]
    public void Particles_live_as_long_as_the_recipe_says()
    {
        using var world = new World();
        var p = New(world, "length .5\nDot rate 10 life .2  size .3 .1\nPuff at .1 life .6");
        Assert.Equal(.3f, p.StartSize);
        Assert.Equal(.7f, p.Duration, .001f);      // the puff comes at .1 and lives .6
        world.Frames(26);       // .52 s
        Assert.True(p.Alive);
        world.Frames(12);       // .76 s: the puff has gone at .7
        Assert.False(p.Alive);
        // Play after the end begins again at 0. Setting the time past .7 then ends the effect
        // without a single frame, so Alive goes by the time alone.
        p.Play();
        Assert.True(p.Alive && p.Time == 0);
        p.Time = .72f;
        Assert.False(p.Alive);
        Assert.Empty(world.Problems);
    }

    [Fact]
    public void A_blast_thins_out_towards_the_deck_under_it()
    {
        using var world = new World();
        world.Content(("Blast.effect", "Dot life 1 size 2"));
        Loop.Install();
        new SceneObject("Deck") { Position = new(0, 3, 0) }.Add<BoxCollider>().Size = new(9, 1, 9);
        var blast = Scene.Create(TemplateReader.Read(new("Blast", "Blast.xml", () =>
            """<Object at="0 4 0"><Particles effect="Blast" floor="all" /></Object>"""u8.ToArray())));
        world.Frames(2);
        var (cards, corners) = (new Cards(), new CardVertex[6]);
        cards.Begin(new CameraView(new(0, 4, -10), Quaternion.Identity, CameraView.Perspective(60, 1, .1f, 100)));
        ((IHasCards)blast.Get<Particles>()!).Show(cards);
        cards.Write(corners, []);
        Assert.Contains(corners, corner => corner.Rise < 0);
        Assert.Contains(corners, corner => corner.Rise > 1);
        // Rise changes its sign at 3.5, the top of a deck that is 1 high around y = 3. The two
        // checks before make sure that the card has corners on both sides of it.
        Assert.All(corners, corner => Assert.Equal(corner.Position.Y < 3.5f, corner.Rise < 0));
    }

    [Theory, InlineData(5, .4f), InlineData(12, .6f), InlineData(60, .72f)]
    public void A_shot_far_off_raises_more_dust_or_nobody_would_see_it(float away, float wide)
    {
        using var world = new World();
        world.Content(("Hit.effect", "Dot life 1 size .2 cover 1"));
        Loop.Install();
        var hit = Scene.Create(TemplateReader.Read(new("Hit", "Hit.xml", () => """<Object><Particles effect="Hit" growsFrom="8" /></Object>"""u8.ToArray())));
        world.Frames(2);
        var (cards, corners) = (new Cards(), new CardVertex[6]);
        cards.Begin(new CameraView(new(0, 0, -away), Quaternion.Identity, CameraView.Perspective(60, 1, .1f, 100)));
        ((IHasCards)hit.Get<Particles>()!).Show(cards);
        cards.Write(corners, []);
        // A size of .2 makes a card .4 wide. Beyond 8 it grows with the distance: .4 * 12 / 8 = .6
        // at 12. At 60 that would be 3, but it is held at .72, which is 1.8 times its width.
        // Corners 0 and 2 lie across from each other, and their distance, wide times the root of
        // 2, is the same however the card is turned.
        Assert.Equal(wide * MathF.Sqrt(2), Vector3.Distance(corners[0].Position, corners[2].Position), .001f);      // it may be turned
    }

    [Fact]
    public void Looks_take_turns_so_that_no_flash_is_like_the_one_before()
    {
        using var world = new World();
        var flash = New(world, "Dot variant 0 3 life 1 size 1 cover 1\nDot variant 1 3 life 1 size 2 cover 1\nDot variant 2 3 life 1 size 3 cover 1");
        // Each restart moves on to the next look. ToList runs the four restarts just once; without
        // it, every reading of widths would restart the flash again and go on from another look.
        var widths = Enumerable.Range(0, 4).Select(_ =>
        {
            flash.Restart();
            var (cards, corners) = (new Cards(), new CardVertex[18]);
            cards.Begin(new CameraView(new(0, 0, -10), Quaternion.Identity, CameraView.Perspective(60, 1, .1f, 100)));
            ((IHasCards)flash).Show(cards);
            // There is room for three cards, but only the dot whose turn it is may be drawn.
            Assert.Equal(6, cards.Write(corners, []));
            return MathF.Round(Vector3.Distance(corners[0].Position, corners[2].Position), 1);
        }).ToList();
        Assert.Equal(3, widths.Distinct().Count());
        Assert.Equal(widths[0], widths[3]);
    }

    [Fact]
    public void The_mark_of_a_shot_lies_on_its_wall_ends_at_its_edge_and_goes_with_it()
    {
        using var world = new World();
        Loop.Install();
        Shapes.Add("Test/Board", (b, _) => b.Slab(new(0x00FF00), 0, 0, .1f, 1, 4, .2f));      // from -.5 to .5, its face at z = 0
        var (wall, door) = (Board(0), Board(4));
        (wall.Piece, door.Piece) = (0, 1);
        var marks = new SceneObject("Marks").Add<ShotMarks>();
        marks.Add(wall, new(.48f, 2, -.03f), -Vector3.UnitZ, .05f, CardShape.Dent, Vector3.One);      // before the wall's form is known
        MeshStore.Finish();
        world.Frames(1);
        marks.Add(door, new(4, 2, 0), -Vector3.UnitZ, .05f, CardShape.Dent, Vector3.One);
        marks.Add(door, new(4.7f, 2, 0), -Vector3.UnitZ, .05f, CardShape.Dent, Vector3.One);       // beside it
        // Three marks were added, but the one at 4.7 lies beyond the door's edge at 4.5 and must
        // leave no corners. Wall and door have equal shares, so half of this is one mark.
        int both = Shown().Length;
        Assert.Equal(both / 2, Shown(door.Piece).Length);       // the camera leaves out the door
        Assert.All(Shown(), corner => Assert.InRange(corner.Position.Z, -.05f, -.001f));
        // Once the door has moved, its mark is no longer drawn. The one left is the wall's: it
        // would reach to .48 + .05 = .53 and must be cut off at the board's edge, .5.
        door.Object.Position = Vector3.UnitX;
        Assert.Equal(both / 2, Shown().Length);
        Assert.InRange(Shown().Max(corner => corner.Position.X), .499f, .501f);
        wall.Object.Destroy();
        world.Frames(1);
        Assert.Empty(Shown());

        Model Board(float x)
        {
            var board = new SceneObject("Board") { Position = new(x, 0, 0) }.Add<Model>();
            board.Shape = "Test/Board";
            board.ColorAt(default);
            return board;
        }

        // Returns only the corners that were written, so its length tells how many marks are seen.
        // With no argument nothing is left out.
        CardVertex[] Shown(params int[] leftOut)
        {
            var (cards, corners) = (new Cards(), new CardVertex[300]);
            cards.Begin(new CameraView(new(0, 2, -10), Quaternion.Identity, CameraView.Perspective(60, 1, .1f, 100)));
            cards.LeftOut.AddRange(leftOut);
            ((IHasCards)marks).Show(cards);
            return corners[..cards.Write(corners, [])];
        }
    }

    [Fact]
    public void A_blast_throws_up_pieces_in_the_colour_of_the_ground()
    {
        using var world = new World();
        world.Content(("Blast.effect", "Chip life 1 size .1 color 0000FF cover 1 earthen"));
        Loop.Install();
        Shapes.Add("Test/Lawn", (b, _) => b.Slab(new(0x00FF00), 0, -1, 0, 9, 1, 9));
        var lawn = new SceneObject("Lawn").Add<Model>();
        lawn.Shape = "Test/Lawn";
        // Floors are found by their collider, but the colour comes from the model, so the lawn
        // needs both. The mesh is finished before the frames in which the blast looks for its
        // ground.
        lawn.Object.Add<BoxCollider>().Size = new(9, .01f, 9);
        lawn.ColorAt(default);
        MeshStore.Finish();
        var blast = Scene.Create(TemplateReader.Read(new("Blast", "Blast.xml", () =>
            """<Object at="1 0.5 0.5"><Particles effect="Blast" floor="all" /></Object>"""u8.ToArray())));
        world.Frames(2);
        Assert.All(Shown(blast.Get<Particles>()!, 1), corner => Assert.True((corner.Color & 255) > 5 * (corner.Color >> 16 & 255)));     // green, and hardly blue
    }

    [Theory, InlineData("snow", 0xD0D8E4u, true), InlineData("pale stone", 0xC0B4A0u, false), InlineData("a white line", 0xF0F0F0u, false)]
    public void Only_snow_stays_white_in_a_blasts_light(string floor, uint paint, bool isWhite)
    {
        using var world = new World();
        world.Content(("Blast.effect", "Puff life 1 size .5 color F08030 cover 1 earthen"));
        Loop.Install();
        // Only the snow's paint has more blue than red, E4 against D0. The line is brighter but
        // even, and the stone has less blue. The row's name goes into the shape's, so each row
        // adds a shape of its own.
        Shapes.Add("Test/" + floor, (b, _) => b.Slab(new(paint), 0, -1, 0, 9, 1, 9));
        var ground = new SceneObject(floor).Add<Model>();
        ground.Shape = "Test/" + floor;
        ground.Object.Add<BoxCollider>().Size = new(9, .01f, 9);
        ground.ColorAt(default);
        MeshStore.Finish();
        var blast = Scene.Create(TemplateReader.Read(new("Blast", "Blast.xml", () =>
            """<Object at="1 0.5 0.5"><Particles effect="Blast" floor="all" /></Object>"""u8.ToArray())));
        world.Frames(2);
        foreach (var corner in Shown(blast.Get<Particles>()!, 1))
        {
            // Blue against green tells white from fire: the recipe's own F08030 gives 48 / 128 =
            // .375, which is under .45, while white comes near 1.
            float blue = (corner.Color >> 16 & 255) / (float)(corner.Color & 255);
            Assert.True(isWhite ? blue > .7f : blue < .45f, $"{blue}");
        }
    }

    [Fact]
    public void Gas_stays_on_its_side_of_a_wall()
    {
        using var world = new World();
        world.Content(("Gas.effect", "Puff count 12 life 1 size .5 circle 3 walled"));
        Loop.Install();
        new SceneObject("Deck").Add<BoxCollider>().Size = new(20, .1f, 20);
        new SceneObject("Wall") { Position = new(2, 2, 0) }.Add<BoxCollider>().Size = new(1, 4, 20);
        var gas = Scene.Create(TemplateReader.Read(new("Gas", "Gas.xml", () =>
            """<Object at="0 0.5 0" turn="-90 0 0"><Particles effect="Gas" floor="all" /></Object>"""u8.ToArray())));
        world.Frames(2);
        var (cards, corners) = (new Cards(), new CardVertex[12 * 6]);
        cards.Begin(new CameraView(new(0, 4, -20), Quaternion.Identity, CameraView.Perspective(60, 1, .1f, 100)));
        ((IHasCards)gas.Get<Particles>()!).Show(cards);
        cards.Write(corners, []);
        var middles = corners.Chunk(6).Select(card => (card[0].Position + card[2].Position) / 2).ToList();
        // The wall's near face is at 2 - .5 = 1.5, and a circle of 3 would reach past it. The
        // second half asks that the gas still spreads on the open side, or a cloud that never left
        // its middle would pass.
        Assert.True(middles.Max(at => at.X) < 1.5f && middles.Min(at => at.X) < -2.5f, string.Join(' ', middles));
    }

    [Fact]
    public void A_cloud_is_not_cut_by_the_end_of_a_container()
    {
        using var world = new World();
        world.Content(("Smoke.effect", "Billow count 16 life 1 size 1 circle 2 cover 1"));
        Loop.Install();
        new SceneObject("Deck").Add<BoxCollider>().Size = new(20, .1f, 20);
        var container = new Vector3(2, 4, 6);
        new SceneObject("Container") { Position = new(2, 2, 3.6f) }.Add<BoxCollider>().Size = container;
        var smoke = Scene.Create(TemplateReader.Read(new("Smoke", "Smoke.xml", () =>
            """<Object at="0 0.5 0" turn="-90 0 0"><Particles effect="Smoke" floor="all" /></Object>"""u8.ToArray())));
        world.Frames(2);
        var (cards, corners) = (new Cards(), new CardVertex[16 * 6]);
        cards.Begin(new CameraView(new(0, 4, -20), Quaternion.Identity, CameraView.Perspective(60, 1, .1f, 100)));
        ((IHasCards)smoke.Get<Particles>()!).Show(cards);
        cards.Write(corners, []);
        // Makes sure that some of the smoke meets the container, or the loop below might find
        // nothing to check.
        Assert.Contains(corners, corner => corner.Clear < 1);
        foreach (var card in corners.Chunk(6))      // two corners that lie across from each other, and what lies between them
            for (float share = 0; share <= 1; share += .05f)
            {
                var at = Vector3.Lerp(card[0].Position, card[2].Position, share);
                // The container goes from 1 to 3 in x and from .6 to 6.6 in z. The .05 leaves out
                // its skin, so a point counts as inside from 1.05 and .65 on. Its height is not
                // looked at.
                bool isInside = MathF.Abs(at.X - 2) < container.X / 2 - .05f && MathF.Abs(at.Z - 3.6f) < container.Z / 2 - .05f;
                if (isInside) Assert.True(float.Lerp(card[0].Clear, card[2].Clear, share) < .25f, $"{at}");      // by then it has worn away
            }
    }

    [Theory, InlineData(4, false, true), InlineData(7, true, true), InlineData(7, false, false)]
    public void What_falls_on_the_ground_lies_there_and_is_not_seen_far_above_it(float height, bool level, bool seen)
    {
        using var world = new World();
        world.Content(("Blast.effect", level ? "Reach life 1 size 2 level grounded" : "Dot life 1 size 2 grounded"));
        Loop.Install();
        new SceneObject("Deck") { Position = new(0, 3, 0) }.Add<BoxCollider>().Size = new(9, 1, 9);
        // The height is put into the text, which a u8 literal does not allow, so the bytes are
        // made at run time.
        var blast = Scene.Create(TemplateReader.Read(new("Blast", "Blast.xml", () =>
            System.Text.Encoding.UTF8.GetBytes($"""<Object at="0 {height} 0"><Particles effect="Blast" floor="all" /></Object>"""))));
        world.Frames(2);
        var (cards, corners) = (new Cards(), new CardVertex[6]);
        cards.Begin(new CameraView(new(0, 4, -10), Quaternion.Identity, CameraView.Perspective(60, 1, .1f, 100)));
        ((IHasCards)blast.Get<Particles>()!).Show(cards);
        Assert.Equal(seen ? 6 : 0, cards.Write(corners, []));
        // What is grounded lies .04 above the deck's top at 3.5. From 7 the plain dot is not drawn
        // at all, while the level ring is drawn and keeps its own height of 7.
        if (seen) Assert.All(corners, corner => Assert.Equal(height == 4 ? 3.54f : height, corner.Position.Y, .01f));
    }

    [Fact]
    public void The_shade_of_what_floats_falls_where_the_sun_throws_it()
    {
        using var world = new World();
        world.Content(("Smoke.effect", "Dot life 1 size 1 cover 1 cast 2"));
        Loop.Install();
        new SceneObject("Air").Add<Atmosphere>().ToSun = new(1, 2, 0);
        new SceneObject("Deck").Add<BoxCollider>().Size = new(9, 1, 9);
        var smoke = Scene.Create(TemplateReader.Read(new("Smoke", "Smoke.xml", () =>
            """<Object at="0 1 0"><Particles effect="Smoke" floor="all" /></Object>"""u8.ToArray())));
        world.Frames(2);
        var corners = Shown(smoke.Get<Particles>()!, 1);
        // The sun stands 2 up for 1 to the side, so a shade cast from 2 above moves by 2 * 1 / 2 =
        // 1 away from it. That 2 is the recipe's cast; the effect itself hangs only .5 over the
        // deck. Shown has asked for one card, so the shade is drawn and the dot is not.
        Assert.Equal(-1, (corners[0].Position.X + corners[2].Position.X) / 2, .01f);
        Assert.All(corners, corner => Assert.Equal(.54f, corner.Position.Y, .01f));
    }

    [Fact]
    public void A_blaze_burns_out_and_all_its_cards_know_where_its_heart_is()
    {
        using var world = new World();
        var blaze = New(world, "Blaze life 1 size 1 cover 1 burns .6 from .4 .2 0");
        Assert.InRange(HeatAt(.1f), .8f, 1);
        Assert.InRange(HeatAt(.4f), .3f, .7f);
        Assert.InRange(HeatAt(.7f), -.5f, 0);       // its embers still light the smoke
        Assert.Equal(-1, HeatAt(.95f));
        // HeatAt has left the time at .95, so these corners belong to a blaze that has gone cold.
        // They still carry their way from the heart.
        var corners = Shown(blaze, 1);
        // In a blaze the second and third bytes of the colour hold the way from the heart in x and
        // y, not red and blue. The two corners that a card has twice lie across from each other,
        // so the average is the card's middle.
        Assert.Equal(.4f, corners.Average(corner => FromHeart(corner.Color >> 8)), .03f);
        Assert.Equal(.2f, corners.Average(corner => FromHeart(corner.Color >> 16)), .2f);       // it lies a little above the effect
        // A corner is about as hot as the middle of its puff, but knows which side it is on.
        Assert.All(corners, corner => Assert.InRange((FromHeart(corner.Color >> 8) - .4f) / (corner.Position.X - .4f), .2f, .8f));

        // A blaze carries its heat in Edge, with CloudEdge added and the sign turned, so an Edge
        // of -CloudEdge means a heat of 0. Each call moves the effect's time and leaves it there.
        float HeatAt(float time)
        {
            blaze.Time = time;
            return -Shown(blaze, 1)[0].Edge - Cards.CloudEdge;
        }

        // Spreads a byte over -2 to 2: 153 gives (.6 * 2 - 1) * 2 = .4.
        static float FromHeart(uint colour) => ((colour & 255) / 255f * 2 - 1) * 2;
    }

    [Fact]
    public void Smoke_keeps_a_light_and_a_dark_side_as_it_climbs()
    {
        using var world = new World();
        var smoke = New(world, "Billow count 12 life 2 size .5 cover 1 circle 1 gravity -6");
        smoke.Time = 1.5f;      // by then nearly 7 m above its fire
        // Gravity of -6 has lifted the smoke by 3 * 1.5 * 1.5 = 6.75. An average near 0 means as
        // much light as dark; light reckoned from the place of the fire would make all of it
        // light.
        float middle = Shown(smoke, 12).Average(corner => corner.Light);
        Assert.InRange(middle, -.1f, .1f);
    }

    [Fact]
    public void A_piece_that_would_fly_into_the_ground_flies_up_and_its_tail_follows_its_curve()
    {
        using var world = new World();
        var piece = New(world, "Comet life 2 size .05 cover 1 speed 8 gravity 10 stretch .4 upward");
        // Forward points straight down, so without the word upward it would fall from the start
        // and never come to the heights below.
        piece.Object.Forward = -Vector3.UnitY;
        piece.Time = 1;
        var corners = Shown(piece, 4);
        // Corners 1 and 2 of every six are the far end of a piece, and the last of these is the
        // head.
        Assert.Equal(HeightAt(1), corners.Where((_, i) => i % 6 is 1 or 2).Last().Position.Y, .06f);
        // The stretch of .4 puts the tail's end at .6. The heights are 3 at .6, 3.2 at .8 and 3
        // again at 1, so a straight tail would stay near 3 and miss this by more than the .1
        // allowed.
        Assert.Equal(HeightAt(.8f), corners.Max(corner => corner.Position.Y), .1f);      // over its highest point, not straight across
        Assert.Equal(HeightAt(.6f), corners[0].Position.Y, .06f);

        static float HeightAt(float time) => 8 * time - 5 * time * time;
    }

    /// <summary>
    /// Asks for exactly as many cards as the caller names, so no test reads corners that were never
    /// written.
    /// </summary>
    static CardVertex[] Shown(Particles effect, int count)
    {
        var (cards, corners) = (new Cards(), new CardVertex[6 * count]);
        cards.Begin(new CameraView(new(0, 0, -10), Quaternion.Identity, CameraView.Perspective(60, 1, .1f, 100)));
        ((IHasCards)effect).Show(cards);
        Assert.Equal(6 * count, cards.Write(corners, []));
        return corners;
    }

    [Fact]
    public void A_blast_beside_the_eye_goes_while_it_still_has_its_drawn_edge()
    {
        const float Blurred = .6f;      // from there on only the heart of its picture is left
        var (cards, corners) = (new Cards(), new CardVertex[6]);
        for (float away = 6; away > 1; away -= .1f)
        {
            cards.Begin(new CameraView(new(0, 0, -away), Quaternion.Identity, CameraView.Perspective(60, 1, .1f, 100)));
            cards.Round(default, 1, CardShape.Blaze, Vector3.One, cover: 1);
            bool isSeen = cards.Write(corners, []) > 0;
            // The steps pass from about 2.8 to 2.7, well to either side of the limit, so the
            // rounding that adds up in away cannot upset the result.
            Assert.Equal(away > 2.75f, isSeen);
            // Edge is negative for a blaze, so it is measured here without its sign.
            if (isSeen) Assert.True(corners[0].Worn < MathF.Abs(corners[0].Edge) * Blurred, $"{away}");
        }
    }

    [Fact]
    public void Smoke_shrinks_as_it_goes_from_its_rim_inwards_and_thins_out_in_the_last_third_of_that()
    {
        using var world = new World();
        var smoke = New(world, "Billow life 1 size 1 cover 1 fade 0 .4");
        // These let the first time pass, when a card of size 1 is at most 2 wide. From then on
        // each time is held against the one before, so the times must stay in rising order.
        float before = -1, broad = 2.01f;
        foreach (var (time, covers) in new[] { (.2f, true), (.6f, true), (.85f, false), (.98f, false) })
        {
            smoke.Time = time;
            var corner = Seen(smoke)[0];
            float size = Vector3.Distance(corner.Position, Seen(smoke)[1].Position);
            Assert.Equal(covers, corner.Color >> 24 == 255);
            Assert.True(corner.Worn > before && size < broad, $"{corner.Worn} and {size} at {time}");
            (before, broad) = (corner.Worn, size);
        }
    }

    [Fact]
    public void Smoke_over_a_fire_glows_on_its_underside_as_long_as_that_burns()
    {
        using var world = new World();
        var blast = New(world, "Blaze life 2 size 1 cover 1 burns .5\nBillow life 2 size .5 color 404040 cover 1 from 0 2 0");
        foreach (var (time, glows) in new[] { (.1f, true), (1.4f, false) })
        {
            blast.Time = time;
            // Only smoke has an Edge above 0. The blaze's corners must go, since their second byte
            // is not a red. Sorted from the top down, the first corner is the top of the smoke and
            // the last its underside.
            var smoke = Shown(blast, 2).Where(corner => corner.Edge > 0).OrderByDescending(corner => corner.Position.Y).ToArray();
            Assert.Equal(glows, Red(smoke[^1]) > Red(smoke[0]));
        }

        static uint Red(CardVertex corner) => corner.Color >> 8 & 255;
    }

    [Fact]
    public void A_ray_reaches_along_its_way_though_it_stands_still()
    {
        using var world = new World();
        var corners = Seen(New(world, "Jet life 1 size .1 ray 3"));
        Assert.Equal((0, 3), (corners.Min(corner => corner.Position.Z), corners.Max(corner => corner.Position.Z)));
    }

    /// <summary>
    /// Does not ask how many cards were written; without any, the corners stay zero. The camera
    /// stands a little aside, since a ray along z would point straight into an eye at x = 0 and y =
    /// 0.
    /// </summary>
    static CardVertex[] Seen(Particles particles)
    {
        var (cards, corners) = (new Cards(), new CardVertex[6]);
        cards.Begin(new CameraView(new(2, 1, -10), Quaternion.Identity, CameraView.Perspective(60, 1, .1f, 100)));
        ((IHasCards)particles).Show(cards);
        cards.Write(corners, []);
        return corners;
    }

    [Fact]
    public void A_loop_goes_on_until_it_is_stopped_and_what_is_there_lives_on()
    {
        using var world = new World();
        var p = New(world, "length .5 loop\nPuff rate 20 life .4");
        world.Frames(200);
        Assert.True(p.Playing && p.Alive);
        // Stop only ends the making of new puffs. The last ones live .4 s and are gone within 25
        // frames, which are .5 s. Clear, further down, takes away at once what is there.
        p.Stop();
        Assert.True(!p.Playing && p.Alive);
        world.Frames(25);
        Assert.False(p.Alive);
        p.Restart();
        world.Frames(3);
        p.Clear();
        Assert.False(p.Alive);
    }

    [Fact]
    public void Effects_below_an_object_play_with_it_also_when_hidden()
    {
        using var world = new World();
        var outer = New(world, "Dot life .1");
        var inner = new SceneObject("Inner", outer.Object).Add<Particles>();
        inner.Effect = outer.Effect;
        // Play reaches this effect though its object is not active, but its time does not go on.
        // After .2 s it is still at its start, and the outer one must count as ended all the same.
        inner.Object.Active = false;
        outer.Stop(); outer.Clear();
        outer.Play(below: false);
        Assert.False(inner.Playing);
        outer.Play();
        Assert.True(inner.Playing);
        Assert.True(outer.Alive);
        world.Frames(10);       // the hidden one's time stands still: nobody waits for it
        Assert.False(outer.Alive);
        Particles.ShowBelow(outer.Object, false);
        Assert.False(inner.Visible);
    }

    [Fact]
    public void Time_stands_still_while_the_game_is_paused()
    {
        using var world = new World();
        var p = New(world, "Dot life .1");
        Clock.SetScale("pause", 0);
        // These 50 frames would be 1 s, ten times the dot's life.
        world.Frames(50);
        Assert.True(p.Alive);
    }

    [Theory]
    [InlineData("Dot life 0", 1)]
    [InlineData("length 1\nSquare size 2", 2)]
    [InlineData("Dot glitter 3", 1)]
    public void A_mistake_is_named_with_its_line(string recipe, int line)
    {
        using var world = new World();
        New(world, recipe);
        // Assert.Single fails on no problem as well as on two, and returns the one there is, so a
        // mistake must be reported exactly once. Lines count from 1: the unknown Square stands on
        // the second.
        Assert.Contains($"({line})", Assert.Single(world.Problems));
    }
}
