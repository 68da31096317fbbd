/*
 * Paints strokes, walls and relief onto evenly lit ground pictures and reads single pixels back.
 * The low three bytes of a painted pixel are the light and its colour, the top byte is the tone of
 * the ground. GroundPicture.Painted returns the picture with its smaller copies behind it in one
 * array. The last two tests look at the light alone: one bakes it below a house, the other takes
 * the shade of a thing out of a part of the picture.
 */
using System;
using System.Linq;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Rendering;

public sealed class GroundPictureTests
{
    [Theory, InlineData(false), InlineData(true)]
    public void Dirt_gathers_along_a_wall_but_not_on_sand_or_snow(bool loose)
    {
        const int side = 60;    // pixels and metres
        // The last four numbers map metres to the picture: a place is divided by the side and .5
        // is added, so that the world's origin is in the middle.
        var light = new GroundPicture([.. Enumerable.Repeat(0x808080u, side * side)], side, side, new(1f / side, 1f / side, .5f, .5f));
        var wall = new GroundStroke(new(-20, 0), new(20, 0), .1f, .2f, .16f);
        var painted = light.Painted([], [wall], stains: 1, loose);
        float beside = Mean(.5f), away = Mean(8);
        // Loose ground must keep more than four fifths of its tone at half a metre from the wall,
        // firm ground must lose more than three tenths.
        Assert.True(loose ? beside > away * .8f : beside < away * .7f, $"{beside} beside the wall, {away} away from it");

        // The middle half of the columns covers x from -15 to 15, well within the ends of the wall
        // at -20 and 20. The average evens out the irregular stains.
        double MeanTone(int row) => Enumerable.Range(painted.Width / 4, painted.Width / 2).Average(column => painted.Pixels[row * painted.Width + column] >> 24);
        float Mean(float z) => (float)MeanTone((int)((z / side + .5f) * painted.Height));
    }

    [Fact]
    public void Strokes_darken_the_ground_in_all_its_copies_and_leave_the_light_alone()
    {
        const int side = 40;    // pixels and metres
        var light = new GroundPicture([.. Enumerable.Repeat(0x4080C0u, side * side)], side, side, new(1f / side, 1f / side, .5f, .5f));
        // The fourth number of a stroke scales the tone: the line at z = 5 with .5 darkens, the
        // spot at (-8, -8) with 1.3 lightens.
        var painted = light.Painted([new(new(-20, 5), new(20, 5), .5f, .5f, 0), new(new(-8, -8), new(-8, -8), 6, 1.3f, 0)], [], stains: 0);

        // The copies follow each other without a gap, each half as wide as the one before and at
        // least one pixel, so the start moves on by the whole square of the last width.
        for (int copy = 0, from = 0, width = painted.Width; copy < painted.Copies; copy++, from += width * width, width = Math.Max(width / 2, 1))
        {
            Assert.All(painted.Pixels.AsSpan(from, width * width).ToArray(), pixel => Assert.Equal(0x4080C0u, pixel & 0xFFFFFF));
            // At 8 pixels one of them covers 5 metres, and the rows of the line and of the plain
            // ground at z = 12 would be neighbours. The light is still compared in these small
            // copies.
            if (width < 16) continue;
            Assert.True(Tone(5) < Tone(12) - 5, $"The line is lost at {width} pixels.");
            Assert.True(Tone(-8) > Tone(12) + 40, $"The spot is lost at {width} pixels.");

            // Every sample is taken in the column of x = -8, which crosses both the line and the
            // spot. The plain ground at z = 12 is the measure for both.
            int Tone(float z) => (int)(painted.Pixels[from + (int)((z / side + .5f) * width) * width + (int)((-8f / side + .5f) * width)] >> 24);
        }
    }

    [Fact]
    public void A_swell_is_bright_towards_the_sun_and_dark_behind_and_less_so_in_the_shade()
    {
        const int side = 40;    // pixels and metres
        var light = new GroundPicture([.. Enumerable.Repeat(0x808080u, side * side)], side, side, new(1f / side, 1f / side, .5f, .5f));
        // The swell is .4 high at x = 0 and runs along z. With the sun towards -X, the slope at x
        // = -2 faces it and the one at x = 2 turns away.
        var painted = light.Painted([], [], stains: 0, loose: true, towardsSun: new(-1, 0), relief: at => (.4f * MathF.Exp(-at.X * at.X / 8), 1));
        // At x = -18 the swell has faded to nothing, so this is level ground.
        uint level = At(-18), luff = At(-2), lee = At(2);
        Assert.True(luff >> 24 > (level >> 24) + 10 && lee >> 24 < (level >> 24) - 10, $"{luff:X} {level:X} {lee:X}");
        // The light bytes move against the tone: lower on the slope towards the sun, higher
        // behind. That takes back part of the contrast where the light bytes count, in the shade.
        Assert.True((luff & 255) < (level & 255) && (lee & 255) > (level & 255), $"{luff:X} {level:X} {lee:X}");

        uint At(float x) => painted.Pixels[painted.Height / 2 * painted.Width + (int)((x / side + .5f) * painted.Width)];
    }

    /// Its outline lies between the picture's pixels, where the shader finds it: wherever the line runs, it is as broad.
    [Fact]
    public void A_joint_is_cut_through_without_a_gap_and_stays_a_dark_line_in_the_smaller_copies()
    {
        const int side = 40;    // pixels and metres
        // A tone above .7 of the byte's range means that the ground is cut here; what lies below
        // is the ordinary tone.
        const float inside = .7f * 255;
        var light = new GroundPicture([.. Enumerable.Repeat(0x808080u, side * side)], side, side, new(1f / side, 1f / side, .5f, .5f));
        var painted = light.Painted([new(new(-15, -4), new(15, 3), .01f, .25f, 0, Cut: true)], [], stains: 0);
        int width = painted.Width;
        // Walks down each column in steps of an eighth of a pixel and counts those inside the cut:
        // 12 such steps make a breadth of 1.5 pixels. The walk ends before the last row, because
        // Between also reads the row below.
        float[] across = [.. Enumerable.Range(width / 4, width / 2).Select(column =>
            Enumerable.Range(0, (width - 1) * 8).Count(step => Between(column, step / 8f) > inside) / 8f)];
        // The narrowest place must still be a full pixel broad, otherwise the slanting line would
        // break up between the rows.
        Assert.InRange(across.Min(), 1, across.Max());
        Assert.InRange(across.Max(), 1, 2.6f);

        int half = width / 2;
        // The second copy begins right after the width * width pixels of the first.
        var smaller = painted.Pixels.AsSpan(width * width, half * half).ToArray();
        // The first row of a column lies at z = -20, far from the joint, and serves as the plain
        // ground. In the small copy the joint need not count as cut, only be darker than that.
        Assert.All(Enumerable.Range(half / 4, half / 2), column =>
            Assert.True(Enumerable.Range(0, half).Min(row => smaller[row * half + column] >> 24) < (smaller[column] >> 24) - 20));

        // Blends two rows in a straight line, as a texture is filtered between its pixels.
        float Between(int column, float row) => float.Lerp(Deep(column, (int)row), Deep(column, (int)row + 1), row % 1);
        float Deep(int column, int row) => painted.Pixels[row * width + column] >> 24;
    }

    /// Such as a boot's print where the snow is painted dark: neither a bright bar in the sun nor a black one in the shade.
    [Fact]
    public void What_is_cut_into_dark_ground_is_darker_than_that_and_has_as_much_light()
    {
        const int side = 40;    // pixels and metres
        var light = new GroundPicture([.. Enumerable.Repeat(0x808080u, side * side)], side, side, new(1f / side, 1f / side, .5f, .5f));
        // The broad stroke paints the ground dark, and the narrow one cuts into its middle with
        // .8. The cut must multiply with the dark tone instead of replacing it.
        var painted = light.Painted([new(new(-15, 0), new(15, 0), 12, .6f, .1f), new(new(-15, 0), new(15, 0), 3, .8f, 0, Cut: true)], [], stains: 0);
        // At z = 0 both strokes lie over each other, at z = 4 only the broad one.
        uint print = At(0), beside = At(4);
        Assert.Equal(beside & 0xFFFFFF, print & 0xFFFFFF);
        // The top byte has two scales, so the raw bytes cannot be compared. Up to .7 it rises from
        // .4 to 1.3, and a byte of 119 reads as 1; above .7 it is a cut that falls from 1 to .2.
        // The quotient should be near the .8 of the cut.
        Assert.InRange(Tone(print) / Tone(beside), .7f, .9f);

        uint At(float z) => painted.Pixels[(int)((z / side + .5f) * painted.Height) * painted.Width + painted.Width / 2];

        // As lit.frag reads it.
        static float Tone(uint pixel) => (pixel >> 24) / 255f is var a && a > .7f ? 1 - .8f * MathF.Pow((a - .7f) / .3f, 2) : .4f + a * (.9f / .7f);
    }

    /// It is seen where a house is cut away for the camera.
    [Fact]
    public void The_ground_below_a_house_is_as_light_as_beside_it()
    {
        const float half = 8, house = 8;
        MeshBuilder things = new(), ground = new();
        things.Box(0, 1, 0, house, 2, house);
        ground.Sheet(-half, -half, half, half);
        // With the sun straight above, the house throws no shadow beside itself that would spoil
        // the comparison.
        var day = new Daylight { ToSun = Vector3.UnitY, SkyTop = new(.5f), SkyLow = new(.5f), Land = new(.2f) };
        var area = new Bounds(new(-half, 0, -half), new(half, 6, half));
        var light = new LightBake(new(things, ground), day, area, []).Ground(new(ground), area);
        // The house ends at x = 4, so the second place is 20 centimetres outside its wall. Both
        // may differ by a fifth.
        Assert.InRange(Red(0), Red(house / 2 + .2f) * .8f, Red(house / 2 + .2f) * 1.2f);

        uint Red(float x) => light.Pixels[light.Height / 2 * light.Width + (int)((x / half + 1) / 2 * light.Width)] & 255;
    }

    /// A thing that the camera leaves out would else leave a dark smear on the floor.
    [Fact]
    public void Without_the_shade_of_a_thing_the_ground_is_as_light_as_around_it_and_keeps_its_joints()
    {
        const int side = 20;
        const uint joint = 0xF0000000;
        // A light byte of 0x80 is the open ground and 0x10 the shade. The joint in column 10 has
        // no light at all but a high top byte.
        var pixels = Enumerable.Repeat(0x60808080u, side * side).ToArray();
        for (int row = 6; row < 14; row++)
            for (int column = 6; column < 14; column++) pixels[row * side + column] = column == 10 ? joint : 0x20101010;
        var part = new uint[16 * 14];
        // The part starts at column 2 and row 3, so it holds the whole shade with open ground
        // around it to take the light from.
        new GroundPicture(pixels, side, side, default).CopyTo(part, 2, 3, 16);
        GroundPicture.TakeShadeOff(part, 16);

        // The light is filled in everywhere, also on the joint.
        Assert.All(part, pixel => Assert.InRange(pixel & 255, 0x7Eu, 0x80u));
        Assert.All(part, pixel => Assert.True(pixel >> 24 >= 0x60));
        // Row 6 and column 8 of the part are row 9 and column 10 of the picture: the joint keeps
        // its top byte while its light is replaced.
        Assert.Equal(joint, part[6 * 16 + 8] & 0xFF000000);
    }
}
