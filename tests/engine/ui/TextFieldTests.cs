/*
 * Drives text fields with simulated keys and characters, then checks their text, caret, events and
 * focus. xUnit builds a new instance for each test case, so world and page are never shared, and
 * each test disposes its world at the end. Field makes a focused field, Type feeds it a scripted
 * string and runs two frames, and only then are results asserted. The last test needs no input: it
 * compares a label's caret positions with its lines.
 */
using System;
using System.Collections.Generic;
using Xunit;

namespace Engine.Tests.Ui;

public class TextFieldTests
{
    readonly World world = new();
    readonly SceneObject page = new SceneObject("Page").Add<UIRoot>().Object;

    TextField Field(string name = "Field")
    {
        var field = new SceneObject(name, page).Add<TextField>();
        // The new field lives through two frames before it takes the focus.
        world.Frames(2);
        field.Focused = true;
        return field;
    }

    /// Types letters and, in brackets, keys: "ab[Left][+Home][^C]" with + for Shift and ^ for Control.
    void Type(string text)
    {
        for (int i = 0; i < text.Length; i++)
        {
            // A plain '[' cannot be typed, since it opens a key name; a missing ']' makes the
            // slice below throw.
            if (text[i] != '[') { Input.FeedCharacter(text[i]); continue; }
            int end = text.IndexOf(']', i);
            // "[+Home]" gives the slice "[+Home", so the name is "Home" and shift is true.
            string name = text[(i + 1)..end].Trim('+', '^');
            bool shift = text[i..end].Contains('+'), control = text[i..end].Contains('^');
            if (shift) Input.FeedKey(Key.LeftShift, true);
            if (control) Input.FeedKey(Key.LeftControl, true);
            Input.FeedKey(System.Enum.Parse<Key>(name), true);
            Input.FeedKey(System.Enum.Parse<Key>(name), false);
            if (shift) Input.FeedKey(Key.LeftShift, false);
            if (control) Input.FeedKey(Key.LeftControl, false);
            // The loop's own increment then steps over the ']'.
            i = end;
        }
        // Frames run only after the whole string has been fed, so characters and keys must keep
        // their order within one batch.
        world.Frames(2);
    }

    /// <summary>
    /// Second row: the caret goes from 13 to 8 to 4, and Control with Backspace removes "one ".
    /// </summary>
    [Theory]   // | marks the caret
    [InlineData("soldier[Home]A [End]!", "A soldier!|")]
    [InlineData("one two three[^Left][^Left][^Backspace]", "|two three")]
    [InlineData("one two three[^Left][^Left][Delete]", "one |wo three")]
    [InlineData("ab[+Left]c[^A][^C][Right][^V]", "acac|")]
    [InlineData("abc[+Home][^X]d[^V]", "dabc|")]
    [InlineData("ab[Left][Enter]c", "a|b")]               // Enter has ended the writing
    [InlineData("rk[RightAlt]rk", "rkrk|")]               // on other keyboards it writes letters
    [InlineData("rk[RightAlt]rkrk[Backspace]", "rk가ㄱ|")]
    [InlineData("[RightAlt]dkssud!", "안녕!|")]
    [InlineData("[RightAlt]gksrmf[Left][Left]rk", "가|한글")]
    public void Keys_do_what_people_expect(string typed, string result)
    {
        using var _ = world;
        // Only rows that expect a composed Korean syllable get the Korean device; elsewhere
        // RightAlt must change nothing.
        if (result.AsSpan().ContainsAnyInRange('가', '힣')) Device.Current = new PlainDevice { Language = DeviceLanguage.Korean };
        var field = Field();
        Type(typed);
        Assert.Equal(result, field.Text.Insert(field.Selection.To, "|"));
        Assert.Empty(world.Problems);
    }

    [Fact]
    public void Long_texts_are_cut_and_line_breaks_need_a_field_with_lines()
    {
        using var _ = world;
        var field = Field();
        field.Limit = 8;
        Clipboard.Text = "one\r\ntwo three";
        Type("x[^V]y[RightAlt]r");
        // The pasted line break became one space; "xone two" fills all 8 places, so y and r are
        // dropped.
        Assert.Equal("xone two", field.Text);
        field.MultiLine = true;
        field.Text = "";
        Type("[^V][Backspace][Enter]");
        // The paste is cut to "one\ntwo " (8); Backspace makes room for the break that Enter adds.
        Assert.Equal("one\ntwo\n", field.Text);
    }

    [Fact]
    public void Focus_goes_round_and_the_game_gets_no_key_meanwhile()
    {
        using var _ = world;
        // First is created last and therefore holds the focus when typing starts.
        TextField second = Field("Second"), first = Field("First");
        var heard = new List<string>();
        first.Submitted += () => heard.Add("submit " + first.Text);
        first.Change += () => heard.Add("change " + first.Text);
        Type("a[Tab]b");
        Assert.Equal(("a", "b", true), (first.Text, second.Text, second.Focused));
        Type("[Tab]c");    // the old text was chosen
        Type("[Enter]");
        Assert.Equal(["change a", "change c", "submit c"], heard);
        Assert.Null(Input.TextFocus);
        second.Focused = true;
        Type("[Escape]");
        // Second still holds "b", so Escape ends the writing and is hidden from the game.
        Assert.False(second.Focused || Input.Down(Key.Escape));
        second.Text = "";
        second.Focused = true;
        Type("[Escape]");
        Assert.True(!second.Focused && Input.Down(Key.Escape));     // nothing was written: it is meant for the window
        second.Focused = true;
        page.Active = false;
        Assert.Null(Input.TextFocus);
    }

    [Fact]
    public void Carets_stand_where_the_letters_are()
    {
        using var _ = world;
        var label = new SceneObject("Text", page).Add<Label>();
        (label.Wrap, label.Width, label.Pivot) = (true, 100, Pivot.TopLeft);
        label.Text = "one two three four\n\nfive\n";
        var seen = new List<float>();
        for (int i = 0; i <= label.Text.Length; i++)
        {
            var gap = label.GapAt(i);
            // Y falls from line to line, so a lower gap than the last one marks a new line.
            if (seen.Count == 0 || gap.Y < seen[^1]) seen.Add(gap.Y);
            // Places before white space are left out of the round trip; the end of the text is
            // included.
            if (i == label.Text.Length || !char.IsWhiteSpace(label.Text[i]))
                Assert.Equal(i, label.PlaceAt(gap + new System.Numerics.Vector2(.1f, 5)));
        }
        Assert.Equal(label.LineCount, seen.Count);
        var boxes = new List<Region>();
        label.Cover(0, label.Text.Length, boxes);
        Assert.Equal(label.LineCount, boxes.Count);
    }
}
