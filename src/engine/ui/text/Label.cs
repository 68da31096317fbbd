using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// Shows a text. Without a width the label is as large as its text; with one, a text that is too long is wrapped, written
/// smaller, or ends in dots. All sizes are right as soon as the text is set, also without a window.
public class Label : Widget
{
    [Stored] string text = "";
    [Stored] TextStyle style = TextStyle.Body;
    [Stored] float fontSize, outlineBreadth = 1;        // the latter as a share of the usual one
    [Stored] bool wrap, markup = true, outline;
    [Stored] int maxLines;
    [Stored] TextAlign align;
    [Stored] Color foot = Color.Clear, outlineColor = Theme.Night.Fade(.8f);
    [Stored] int mLanguageIndex;

    readonly TextLayout layout = new();
    bool arranged;

    /// Gives the text of an id in the player's language; the game fills it.
    public static Func<int, string>? LanguageText;
    static readonly bool reset = Statics.OnReset(() => LanguageText = null);

    public Label() => width = height = 0;

    public string Text { get => text; set { value ??= ""; if (text != value) { text = value; Rearrange(); } } }

    /// What the label reads: the text without its markup.
    public string Reading => markup ? TextLayout.Plain(text) : text;

    /// The way of writing; one of the eight.
    public TextStyle Style { get => style; set { if (style != value) { style = value; Rearrange(); TakeLanguageText(); } } }

    /// The size of the letters; 0 gives that of the style.
    public float FontSize { get => fontSize > 0 ? fontSize : style.Size; set { if (fontSize != value) { fontSize = value; Rearrange(); } } }

    /// Whether long texts go on in the next line.
    public bool Wrap { get => wrap; set { wrap = value; Rearrange(); } }

    /// The most lines that are shown; 0 sets no limit.
    public int MaxLines { get => maxLines; set { maxLines = value; Rearrange(); } }

    /// Whether brackets in the text can colour it. Off for what players or servers have written.
    public bool Markup { get => markup; set { if (markup != value) { markup = value; Rearrange(); } } }

    /// A dark rim, for texts that lie on the 3D world.
    public bool Outline { get => outline; set { outline = value; MarkChanged(); } }

    public Color OutlineColor { get => outlineColor; set { if (outlineColor != value) { outlineColor = value; MarkChanged(); } } }

    /// The colour towards which the letters run from the top down; clear for none.
    public Color Foot { get => foot; set { foot = value; MarkChanged(); } }

    public TextAlign Align { get => align; set { align = value; MarkChanged(); } }

    public override float Width { get => width > 0 ? width : Arranged.Size.X; set => base.Width = value; }
    public override float Height { get => height > 0 ? height : Arranged.Size.Y; set => base.Height = value; }

    /// The size that the text takes, whatever that of the widget.
    public Vector2 TextSize => Arranged.Size;

    /// How many lines are shown.
    public int LineCount => Arranged.Lines;

    public override void Enlarge(float by)
    {
        FontSize *= by;
        base.Enlarge(by);
    }

    /// The text in the player's language that the label shows from its start on; 0 for none.
    public int iLanguageTableIndex { get => mLanguageIndex; set => mLanguageIndex = value; }

    /// Shows the text of an id, followed by something.
    public void SetLanguageText(int index, string subString) => Text = GetLanguageTextFromList(index) + subString;

    public string GetLanguageTextFromList(int index)
    {
        if (LanguageText != null) return LanguageText(index);
        Log.Error("There are no texts yet: " + index);
        return text;
    }

    /// Makes a text harmless within markup.
    public static string Escape(string text) => text.Replace("[", "[\u200B");

    /// Where the gap before a place in the text lies, at the foot of its line and seen from the object; for carets.
    public Vector2 GapAt(int place)
    {
        var (line, x) = Arranged.Gap(place);
        return Start(line) + new Vector2(x, FootOf(line));
    }

    /// The place in the text whose gap is nearest to a point, seen from the object.
    public int PlaceAt(Vector2 point)
    {
        float height = Arranged.Style.Size * 1.25f;
        int line = Math.Clamp((int)((Start(0).Y - point.Y) / height), 0, layout.Lines - 1);
        return layout.PlaceAt(line, point.X - Start(line).X);
    }

    /// Adds the rectangles that a part of the text covers, one for each line.
    public void Cover(int from, int to, List<Region> boxes)
    {
        var (first, x) = Arranged.Gap(from);
        var (last, end) = layout.Gap(to);
        float size = layout.Style.Size;
        for (int line = first; line <= last; line++)
        {
            var start = Start(line);
            float middle = start.Y - size * (.5f + line * 1.25f);
            boxes.Add(Region.Between(new(start.X + (line == first ? x : 0), middle - size * .6f),
                new(start.X + (line == last ? end : layout.WidthOf(line) + size * .3f), middle + size * .6f)));
        }
    }

    float FootOf(int line) => -(layout.Style.Size + Fonts.CapHeight(layout.Style)) / 2 - line * layout.Style.Size * 1.25f;

    void TakeLanguageText()
    {
        if (mLanguageIndex >= 1 && started) Text = GetLanguageTextFromList(mLanguageIndex);
    }

    // It starts only after the frame in which it was first shown.
    protected override void Activated()
    {
        base.Activated();
        if (!started && mLanguageIndex >= 1 && LanguageText != null) Text = LanguageText(mLanguageIndex);
    }

    protected override void Started()
    {
        if (mLanguageIndex < 1) return;
        Text = GetLanguageTextFromList(mLanguageIndex);
        MarkChanged();          // until now it was not painted, even if it read the same already
    }

    protected override void Resized() => Rearrange();

    void Rearrange()
    {
        arranged = false;
        MarkChanged();
    }

    TextLayout Arranged
    {
        get
        {
            if (arranged) return layout;
            arranged = true;
            layout.Set(text, style.Sized(FontSize), markup, wrap, new(width, height), maxLines);
            return layout;
        }
    }

    int LineOf(float foot) => Math.Clamp((int)(-foot / (layout.Style.Size * 1.25f)), 0, layout.Lines - 1);

    /// The upper left corner of the text, from which the feet of a line's letters are counted.
    Vector2 Start(int line)
    {
        var box = Region;
        var share = Pivot.Share();
        float side = align switch { TextAlign.Left => 0, TextAlign.Centre => .5f, TextAlign.Right => 1, _ => share.X };
        return new(box.Low.X + (box.Size.X - layout.WidthOf(line)) * side, box.High.Y - (box.Size.Y - layout.Size.Y) * (1 - share.Y));
    }

    protected internal override void Paint(PanelPainter painter)
    {
        if (text == "" || mLanguageIndex >= 1 && !started && LanguageText == null) return;
        var letters = Arranged.Letters;
        if (outline)
        {
            var rim = layout.Style with { Grow = layout.Style.Grow + (.6f + layout.Style.Size / 40) * outlineBreadth };
            Write(painter, letters, rim, new(0, -1), true);
        }
        Write(painter, letters, layout.Style, default, false);
    }

    void Write(PanelPainter painter, List<TextLayout.Letter> letters, TextStyle style, Vector2 shift, bool rim)
    {
        int line = -1;
        float lineFoot = 1;
        Vector2 start = default, under = default;
        float end = 0;
        var underColour = Color;
        foreach (ref readonly var letter in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(letters))
        {
            if (letter.Foot.Y != lineFoot)
            {
                lineFoot = letter.Foot.Y;
                if (LineOf(lineFoot) is var now && now != line) start = Start(line = now);
            }
            var colour = (letter.Look & TextLayout.Look.Coloured) != 0 ? letter.Colour with { A = Color.A } : Color;
            var bottom = foot.A > 0 && (letter.Look & TextLayout.Look.Coloured) == 0 ? foot with { A = Color.A } : colour;
            if (rim) colour = bottom = outlineColor.Fade(Color.A);
            var at = start + letter.Foot + shift;
            var own = TextLayout.StyleOf(style, letter.Look);
            if (letter.Rune > ' ') painter.Letter(own, letter.Rune, at, colour, bottom);
            if ((letter.Look & TextLayout.Look.Underlined) == 0 || rim) continue;
            if (at.Y != under.Y || at.X > end + 1) { Underline(painter, under, end, colour); under = at; }
            end = at.X + Fonts.Advance(own, letter.Rune);
            underColour = colour;
        }
        Underline(painter, under, end, underColour);
    }

    void Underline(PanelPainter painter, Vector2 from, float end, Color colour)
    {
        float thick = MathF.Max(1, layout.Style.Size / 16);
        if (end > from.X)
            painter.Sprite(Sprites.Find("Plain")!,
                Region.Between(from - new Vector2(0, thick * 2.5f), new(end, from.Y - thick * 1.5f)), colour);
    }
}
