/*
 * Draws the controls of the tools and reads the clicks on them within one pass. Public calls
 * either take the next free place in the flow or shift a given one into the current room, and
 * private overloads then draw at that absolute place. A press is remembered by the number a
 * control gets from the order of calls, so that order has to stay the same until the release.
 * Without an atlas nothing is painted, yet clicks still count.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

public static partial class Tools
{
    static readonly Vector2 margin = new(8, 4);
    static readonly Color plate = Theme.Night with { A = .82f }, knob = Theme.Steel, lit = Color.Hex(0x4A627B);
    static readonly Dictionary<int, Vector2> moves = [];   // how far windows are dragged, until they are drawn again
    static int window;

    /// The size of a text in the letters that are set.
    public static Vector2 Measure(string text)
    {
        // No markup, wrapping or limits, just as in Write, so the measured size matches what is
        // drawn.
        layout.Set(text, TextStyle.Body.Sized(FontSize), false, false, default, 0);
        return layout.Size;
    }

    public static void Label(string text) => Write(text, Take(Measure(text)));
    public static void Label(Area place, string text) => Write(text, Put(place));

    /// A text on a dark ground.
    public static void Box(string text) => Box(text, Take(Measure(text) + margin * 2));
    public static void Box(Area place, string text = "") => Box(text, Put(place));

    static void Box(string text, Area place)
    {
        // Cover answers from this list once the pass is over.
        covering.Add(place);
        Fill(place, plate);
        Write(text, place.Inset(margin.Y));
    }

    /// True in the frame in which it is clicked.
    public static bool Button(string text) => Button(text, Take(Measure(text) + margin * 2));
    public static bool Button(Area place, string text) => Button(text, Put(place));

    static bool Button(string text, Area place)
    {
        bool clicked = Click(place, out bool over);
        Fill(place, over ? lit : knob);
        // Align also holds for the texts that follow, so it is put back after the caption.
        var align = Align;
        Align = TextAlign.Centre;
        Write(text, place);
        Align = align;
        return clicked;
    }

    /// A switch with its text; gives back where it now stands.
    public static bool Toggle(bool value, string text) => Toggle(value, text, Take(Measure(text) + new Vector2(FontSize + 8, 4)));
    public static bool Toggle(Area place, bool value, string text) => Toggle(value, text, Put(place));

    static bool Toggle(bool value, string text, Area place)
    {
        if (Click(place, out bool over)) value = !value;
        float side = MathF.Min(FontSize, place.H);
        var box = new Area(place.X, place.Centre.Y - side / 2, side, side);
        Fill(box, over ? lit : knob);
        if (value) Fill(box.Inset(side / 4), Theme.Leaf);
        Write(text, place with { X = box.Right + 6, W = place.Right - box.Right - 6 });
        return value;
    }

    /// A window with its title; the body draws what is in it. Gives back its place, which DragHandle lets the user change.
    public static Area Window(int id, Area place, Action<int> body, string title)
    {
        // A drag is used up here, one pass after DragHandle noted it; a caller that drops the
        // returned place sees the window jump back.
        if (moves.Remove(id, out var way)) place = place.Moved(way.X, way.Y);
        var at = Put(place);
        covering.Add(at);
        Fill(at, plate);
        Write(title, new(at.X + margin.X, at.Y, at.W - 2 * margin.X, 20));
        // Takes the place as given, not the shifted one, because BeginArea adds the room itself.
        BeginArea(new(place.X + margin.X, place.Y + 22, place.W - 2 * margin.X, place.H - 22 - margin.Y));
        int around = window;
        window = id;
        try { body(id); }
        finally
        {
            window = around;
            EndArea();
        }
        return place;
    }

    /// Lets the window be moved by a part of it; the place counts from the window's own corner.
    public static void DragHandle(Area place)
    {
        int own = ++control;
        // Undoes the inset of the window's body: with the window at (100, 50) the room begins at
        // (108, 72), and a handle at (0, 0) lands on (100, 50) again. Inside a nested area this
        // would not hold.
        var at = place.Moved(flow.Room.X - margin.X, flow.Room.Y - 22);
        if (went && pressed == 0 && Inside(at, pointer)) pressed = own;
        else if (pressed == own && down) moves[window] = pointer - pointerBefore;
    }

    static bool Click(Area place, out bool over)
    {
        int own = ++control;
        covering.Add(place);
        // The clip is kept in scaled pixels, so the pointer is scaled before the test.
        over = Inside(place, pointer) && flow.Clip.Contains(pointer * (atlas == null ? 1 : atlas.Scale));
        if (over && went && pressed == 0) pressed = own;
        // Pass clears the pressed number only after drawing, so it still stands in the frame of
        // the release.
        return over && left && pressed == own;
    }

    static void Fill(Area place, Color colour)
    {
        // The painter's y runs up: a place from 10 to 30 becomes -30 to -10.
        if (atlas != null)
            painter.Sprite(Sprites.Find("Plain")!, Region.Between(new(place.X, -place.Bottom), new(place.Right, -place.Y)), colour);
    }

    static void Write(string text, Area place)
    {
        if (atlas == null || text == "") return;
        layout.Set(text, TextStyle.Body.Sized(FontSize), false, false, default, 0);
        float top = -(place.Y + MathF.Max(0, (place.H - layout.Size.Y) / 2));
        int line = -1;
        // Feet lie below zero, so 1 makes the first letter start a line.
        float foot = 1, x = 0;
        foreach (var letter in layout.Letters)
        {
            if (letter.Foot.Y != foot)
            {
                foot = letter.Foot.Y;
                float free = place.W - layout.WidthOf(++line);
                x = place.X + (Align switch { TextAlign.Centre => free / 2, TextAlign.Right => free, _ => 0 });
            }
            if (letter.Rune > ' ') painter.Letter(layout.Style, letter.Rune, new(x + letter.Foot.X, top + letter.Foot.Y), Colour, Colour);
        }
    }
}
