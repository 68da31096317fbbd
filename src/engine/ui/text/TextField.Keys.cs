/*
 * Turns the typings that Tick hands to Take into moves of the caret, edits or a change of focus.
 * Edits go through Write, which replaces what lies between anchor and caret, and moves go through
 * Choose. While Korean is on, characters pass through a composer that builds a syllable in place,
 * and other keys, apart from Backspace, end that syllable before they act.
 */
using System;
using System.Text;

namespace Engine;

/// What the keys do.
public partial class TextField
{
    /// Latin keys write Korean, until the key for it is pressed again.
    public static bool Korean;

    /// <summary>
    /// One composer serves all fields; the Focused setter ends the syllable before the focus
    /// changes hands, so no half-built one reaches the next field.
    /// </summary>
    static readonly HangulComposer composer = new();
    static readonly bool reset = Statics.OnReset(() => { Korean = false; composer.Finish(); });

    /// <summary>
    /// While this is set, the composer's syllable is the character at caret - 1, which is what gets
    /// replaced or marked.
    /// </summary>
    bool making;   // the letter before the caret is a syllable that may still change

    void Take(in Typing typing)
    {
        if (HangulComposer.IsSwitch(typing))
        {
            EndSyllable();
            Korean = !Korean;
            ShowFocus();
            return;
        }
        if (typing.IsCharacter) { WriteCharacter(typing.Character); return; }
        // This must come before EndSyllable, which would make the composer forget the parts that
        // Backspace takes away one by one.
        if (typing.Key == Key.Backspace && making) { TakeBack(); return; }
        EndSyllable();
        bool shift = typing.Shift, control = typing.Control;
        switch (typing.Key)
        {
            // Without Shift a chosen part shrinks to its side: with anchor 2 and caret 5, Left
            // goes to 2 and Right to 5.
            case Key.Left: Move(control ? WordEnd(caret, -1) : caret != anchor && !shift ? Selection.From : Step(caret, -1), shift); break;
            case Key.Right: Move(control ? WordEnd(caret, 1) : caret != anchor && !shift ? Selection.To : Step(caret, 1), shift); break;
            // Must stand before the next two cases, which treat Up and Down in a single line like
            // Home and End.
            case Key.Up or Key.Down when MultiLine: Move(NextLine(typing.Key == Key.Up ? 1 : -1), shift); break;
            case Key.Up or Key.Home: Move(typing.Key == Key.Home && MultiLine && !control ? LineEnd(-1) : 0, shift); break;
            case Key.Down or Key.End: Move(typing.Key == Key.End && MultiLine && !control ? LineEnd(1) : text.Length, shift); break;
            case Key.Backspace or Key.Delete:
                int way = typing.Key == Key.Backspace ? -1 : 1;
                // Only the caret moves, so the gap to the anchor becomes the part that Write
                // removes.
                if (caret == anchor) caret = control ? WordEnd(caret, way) : Step(caret, way);
                Write("");
                break;
            case Key.Enter or Key.PadEnter:
                if (MultiLine && !control) { Write("\n"); break; }
                // The focus goes first, so a listener to Submitted can give it back.
                if (!StaysAfterEnter) Focused = false;
                Submit();
                break;
            case Key.Escape: Leave(); break;
            case Key.Tab: GoOn(shift ? -1 : 1); break;
            case Key.A when control: Choose(0, text.Length); break;
            case Key.C when control: Copy(); break;
            case Key.X when control: Copy(); if (caret != anchor) Write(""); break;
            case Key.V when control: Write(Clipboard.Text); break;
        }
        focusedAt = Clock.RealNow;
    }

    // Nothing is written that he could want to keep: the key is meant for the window around the field.
    void Leave()
    {
        Focused = false;
        if (text.Length > 0) return;
        Input.FeedKey(Key.Escape, true);
        Input.FeedKey(Key.Escape, false);
    }

    void Move(int place, bool choosing) => Choose(choosing ? anchor : place, place);

    void Copy()
    {
        var (from, to) = Selection;
        if (to > from) Clipboard.Text = text[from..to];
    }

    /// Puts something in place of the chosen part; what is too long is cut.
    void Write(string what)
    {
        var (from, to) = Selection;
        // Trimmed before Fitting, which would turn a line break at the end into a blank.
        if (!MultiLine) what = what.TrimEnd('\r', '\n');
        what = Fitting(what);
        // The chosen part makes room: with a limit of 10, 9 characters and 3 of them chosen, 4
        // fit. The cut below does not split a surrogate pair.
        int room = Limit <= 0 ? int.MaxValue : Math.Max(0, Limit - (text.Length - (to - from)));
        if (what.Length > room) what = what[..(room > 0 && char.IsHighSurrogate(what[room - 1]) ? room - 1 : room)];
        Set(string.Concat(text.AsSpan(0, from), what, text.AsSpan(to)), from + what.Length, from + what.Length);
    }

    void WriteCharacter(int character)
    {
        string written = new Rune(character).ToString();
        if (!Korean)
        {
            EndSyllable();
            Write(written);
            return;
        }
        if (making) anchor = caret - 1;   // the syllable so far is replaced
        bool korean = composer.Take(character, out char finished);
        string syllable = korean ? composer.Composing.ToString() : written;
        if (finished != 0) syllable = finished + syllable;
        int before = text.Length - (Selection.To - Selection.From);
        // Off during Write, which fires Change. It comes on again only if the whole syllable
        // fitted: in a full field of 5 the length stays 5 instead of 6, and the composer is reset.
        making = false;
        Write(syllable);
        making = korean && text.Length == before + syllable.Length;
        if (!making) composer.Finish();
        touched = true;
    }

    void TakeBack()
    {
        composer.TakeBack();
        char left = composer.Composing;
        anchor = caret - 1;
        making = false;
        // The shorter syllable replaces the old one; when nothing is left of it, the character
        // goes.
        Write(left == 0 ? "" : left.ToString());
        making = left != 0;
    }

    void EndSyllable()
    {
        if (!making) return;
        making = false;
        composer.Finish();
        touched = true;
    }

    int Step(int from, int way)
    {
        int to = Math.Clamp(from + way, 0, text.Length);
        // Steps over the second half of a surrogate pair, so the caret does not land inside one.
        return to > 0 && to < text.Length && char.IsLowSurrogate(text[to]) ? to + way : to;
    }

    /// The next end of a word to one side.
    int WordEnd(int from, int way)
    {
        // Passes blanks and signs first, then one word: in "one, two" it goes from 3 to 8
        // rightwards, and from 8 to 5 leftwards.
        int at = from;
        while (Next(at, way) is { } c && !char.IsLetterOrDigit(c)) at += way;
        while (Next(at, way) is { } c && char.IsLetterOrDigit(c)) at += way;
        return at;
    }

    char? Next(int at, int way) => way > 0 ? at < text.Length ? text[at] : null : at > 0 ? text[at - 1] : null;

    int NextLine(int up)
    {
        if (label == null) return caret;
        float height = label.FontSize * 1.25f;
        var at = label.GapAt(caret);
        // Aims a little above the foot of the line, one line height of 1.25 sizes away, as Label
        // spaces them. PlaceAt clamps the line, so beyond the first or last the caret stays in it.
        return label.PlaceAt(new(at.X, at.Y + label.FontSize * .3f + up * height));
    }

    int LineEnd(int way)
    {
        if (label == null) return caret;
        var at = label.GapAt(caret);
        // A point far out to the side makes the outermost gap of the line the nearest.
        return label.PlaceAt(new(way * 1e6f, at.Y + label.FontSize * .3f));
    }

    /// Gives the focus to the next field of the same window.
    void GoOn(int way)
    {
        var window = Object.InParents<Panel>();
        if (window == null) return;
        var fields = window.Object.AllInChildren<TextField>(false);
        fields.RemoveAll(field => !field.IsOn);
        // Adding the count keeps the remainder from going negative: from field 0 of 3, backwards
        // gives 2.
        var next = fields[(fields.IndexOf(this) + way + fields.Count) % fields.Count];
        next.Focused = true;
        next.Choose(0, next.text.Length);
    }
}
