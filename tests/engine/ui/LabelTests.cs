/*
 * Checks how a label measures, shrinks, wraps and looks up its text. Labels come from one helper,
 * and most asserts compare widths or line counts with those of another label, so that no font
 * measure is written down. Outside the lookup by id no frame is run: the layout has to be right as
 * soon as a property is set or read.
 */
using System.Numerics;
using Xunit;

namespace Engine.Tests.Ui;

public class LabelTests
{
    static Label Make(string text, float width = 0, bool wrap = false)
    {
        // The label hangs below a UIRoot of its own, so labels made in one test do not share a
        // tree. Width 0 leaves the label to take the width of its text, which callers read back
        // from Width.
        var label = new SceneObject("Label", new SceneObject("Root").Add<UIRoot>().Object).Add<Label>();
        label.Width = width;
        label.Wrap = wrap;
        label.Text = text;
        return label;
    }

    [Fact]
    public void Sizes_are_right_as_soon_as_the_text_is_set()
    {
        using var world = new World();
        var label = Make("Ammo");
        float one = label.Width;
        label.Text = "AmmoAmmo";
        Assert.InRange(label.Width, one * 1.99f, one * 2.01f);
        label.Text = "Ammo\nAmmo";
        // The widest line counts, not the sum: two equal lines are as wide as one.
        Assert.Equal(one, label.Width, .01f);
        Assert.Equal(2, label.LineCount);
        label.Text = "";
        Assert.Equal(0, label.Width);
    }

    [Theory]   // what is written, and what is seen
    [InlineData("[ffcc00]Am[-]mo", "Ammo")]
    [InlineData("[FFCC00]A[00ff00]m[-]m[-]o[-][-]", "Ammo")]
    [InlineData("[i][u]Ammo[-]", "Ammo")]
    [InlineData("[u]Am[/u]mo[/sup]", "Ammo")]
    [InlineData("[url=x]A[/url]", "[url=x]A[/url]", false)]
    [InlineData("[ffcc0]A[", "[ffcc0]A[", false)]
    [InlineData("[]][-", "[]][-", false)]
    public void Markup_takes_no_room_and_all_else_is_text(string written, string seen, bool known = true)
    {
        using var world = new World();
        var plain = Make(seen);
        plain.Markup = false;
        // Where tags are understood, the plain label is set upright before the widths are
        // compared. Where all is shown as written, it keeps the slant it came with.
        if (known) plain.Style = plain.Style with { Slant = 0 };
        Assert.Equal(plain.Width, Make(written).Width, .01f);
        // An escaped tag is shown letter by letter, so the label is far wider than the x alone.
        Assert.True(Make(Label.Escape("[ffcc00]x")).Width > Make("x").Width * 3);
    }

    [Fact]
    public void Long_texts_shrink_then_end_in_dots_or_go_on_in_the_next_line()
    {
        using var world = new World();
        float full = Make("Unterhaltungselektronik").Width;
        // The lower bound matters as much as the upper: a text a little too long must still fill
        // most of its room, not be cut down to a few letters.
        Assert.InRange(Make("Unterhaltungselektronik", full * .85f).TextSize.X, full * .6f, full * .85f + 1);
        Assert.InRange(Make("Unterhaltungselektronik", full * .3f).TextSize.X, 1, full * .3f + 1);
        var wrapped = Make("one two three four five six seven", 100, true);
        Assert.True(wrapped.LineCount > 2 && wrapped.TextSize.X <= 100.5f);
        // The limit is set after the text was laid out, and must lay it out anew.
        wrapped.MaxLines = 2;
        Assert.Equal(2, wrapped.LineCount);
        Assert.True(Make("전우와함께싸우자전우와함께싸우자", 80, true).LineCount > 1);   // no blank to break at
    }

    [Theory]
    [InlineData("hold on and fire at will", "hold on and fire at", "at will")]
    [InlineData("hold on and fire at will", "hold on and fire at", "will", false)]     // under the writer's hands it would jump
    [InlineData("to reconnoitre now", "to reconnoitre", "now")]                        // "to" would be left alone above
    public void A_written_text_leaves_no_word_alone_in_its_last_line(string text, string room, string last, bool isWritten = true)
    {
        using var world = new World();
        // As wide as the room text and one unit more, so that text just fits in the first line and
        // plain wrapping would push only the last word down.
        var label = Make(text, Make(room).Width + 1, true);
        label.Markup = isWritten;
        // Where the last line should begin. For "at will" that is 24 - 7 = 17, right behind the
        // blank that follows "fire".
        int start = text.Length - last.Length;
        Assert.Equal((2, label.GapAt(text.Length).Y), (label.LineCount, label.GapAt(start).Y));
        // Y grows upwards, so the gap before the blank, at the end of the first line, lies higher
        // than the start of the last one.
        Assert.True(label.GapAt(start - 1).Y > label.GapAt(start).Y);
    }

    [Fact]
    public void Texts_by_id_come_with_the_start()
    {
        using var world = new World();
        Label.LanguageText = id => "text " + id;
        Label own = Make("mine"), given = Make("template");
        given.iLanguageTableIndex = 7;
        world.Frames(2);
        // Only the label with an id has its text replaced; the other keeps what it was given.
        Assert.Equal(("mine", "text 7"), (own.Text, given.Text));
        own.SetLanguageText(3, "!");
        // A text set by id from code is there without a frame, with its ending added, and leaves
        // the index at 0.
        Assert.Equal(("text 3!", 0), (own.Text, own.iLanguageTableIndex));
    }
}
