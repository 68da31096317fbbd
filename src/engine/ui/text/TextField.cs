using System;
using System.Numerics;

namespace Engine;

/// A place to write. While it has the focus it takes all keys; Enter submits, Tab goes to the next field, Escape leaves.
[Order(Order.Interface)]
public partial class TextField : Component, IPressed, IDragged
{
    const float BlinkTime = .55f, DoublePress = .35f;

    /// Happens whenever the text changes, by the player or by code.
    [Stored("change")] public Signal Change = new();

    /// Happens when the player has finished with Enter, and when code submits.
    [Stored("submit")] public Signal Submitted = new();

    /// The most characters that fit; 0 sets no limit.
    [Stored("limit")] public int Limit;

    /// Long texts go on in the next line, and Enter begins a new one; then Control and Enter submit.
    [Stored("multiLine")] public bool MultiLine;

    /// The field is still written in after Enter.
    [Stored("staysAfterEnter")] public bool StaysAfterEnter;

    [Stored] string text = "";
    [Stored] Label? label, placeholder;
    [Stored] TextMarks? marks;
    [Stored] SceneObject? shownInFocus, shownInKorean;

    int caret, anchor;
    float pressedAt = -1, focusedAt;
    bool touched = true, caretShown;
    Vector2 scroll;

    /// The text, with the syllable in the making.
    public string Text
    {
        get => text;
        set
        {
            value = Fitting(value ?? "");
            if (value == text) return;
            EndSyllable();
            Set(value, value.Length, value.Length);
        }
    }

    /// What is shown while the field is empty.
    public string Placeholder
    {
        get => placeholder == null ? "" : placeholder.Text;
        set
        {
            if (placeholder != null) placeholder.Text = value;
        }
    }

    /// The label that shows the text; it never shows the placeholder.
    public Label? Label => label == null ? null : label;

    /// Whether the field takes the keys.
    public bool Focused
    {
        get => Input.TextFocus == this;
        set
        {
            if (value == Focused || value && !IsOn) return;
            if (value && Input.TextFocus is TextField other && other != null) other.Focused = false;
            EndSyllable();
            Input.TextFocus = value ? this : null;
            (focusedAt, touched) = (Clock.RealNow, true);
            if (!value) anchor = caret;
            ShowFocus();
        }
    }

    /// The chosen part of the text; empty at the caret if none is.
    public (int From, int To) Selection
    {
        get => (Math.Min(caret, anchor), Math.Max(caret, anchor));
        set => Choose(value.From, value.To);
    }

    /// Tells that the text is finished.
    public void Submit()
    {
        EndSyllable();
        Submitted.Fire(this, text);
    }

    void ShowFocus()
    {
        bool focused = Focused;
        if (shownInFocus != null) shownInFocus.Active = focused;
        if (shownInKorean != null) shownInKorean.Active = focused && Korean;
    }

    void Choose(int from, int to) => (anchor, caret, touched) = (Math.Clamp(from, 0, text.Length), Math.Clamp(to, 0, text.Length), true);

    void Set(string next, int from, int to)
    {
        bool changed = next != text;
        text = next;
        Choose(from, to);
        focusedAt = Clock.RealNow;
        Show();
        if (changed) Change.Fire(this, text);
    }

    string Fitting(string text)
    {
        text = text.Replace("\r", "");
        if (!MultiLine) text = text.Replace('\n', ' ').Replace('\t', ' ');
        if (Limit <= 0 || text.Length <= Limit) return text;
        return text[..(char.IsHighSurrogate(text[Limit - 1]) ? Limit - 1 : Limit)];
    }

    public void OnPress(bool pressed)
    {
        if (!pressed || !IsOn) return;
        bool again = Focused && Clock.RealNow - pressedAt < DoublePress;
        pressedAt = Clock.RealNow;
        Focused = true;
        EndSyllable();
        int place = Under();
        if (again) Choose(WordEnd(place, -1), WordEnd(place, 1));
        else Choose(Input.Held(Key.LeftShift) || Input.Held(Key.RightShift) ? anchor : place, place);
        focusedAt = Clock.RealNow;
    }

    public void OnDrag(Vector2 delta)
    {
        if (Focused) Choose(anchor, Under());
    }

    /// The place in the text under the pointer.
    int Under() => label == null ? 0 : Math.Min(label.PlaceAt(Pointing.On(label.Object)), text.Length);

    protected override void Created()
    {
        text = Fitting(text);
        caret = anchor = text.Length;
        if (label != null) (label.Markup, label.Wrap) = (false, MultiLine);
        if (placeholder != null) placeholder.Wrap = MultiLine;
        ShowFocus();
        Show();
    }

    protected override void Deactivated() => Focused = false;

    protected override void Tick()
    {
        if (Focused)
        {
            foreach (var touch in Input.Touches)
                if (touch.Phase == TouchPhase.Began && !IsOwn(Pointing.At(touch.Position))) { Focused = false; break; }
            foreach (var typing in Input.Typed)   // after Tab the rest is for the next field
                if (Input.TextFocus is TextField field && field != null) field.Take(typing);
        }
        bool blink = Focused && (Clock.RealNow - focusedAt) % (2 * BlinkTime) < BlinkTime;
        if (touched || blink != caretShown) Mark(blink);
    }

    bool IsOwn(TouchArea? area) => area != null && area.Object == Object;

    void Show()
    {
        if (placeholder != null) placeholder.Object.Active = text == "";
        if (label != null) label.Text = text;
        touched = true;
        if (!IsOn) Mark(false);
    }

    /// Moves the text so that the caret is seen, and marks what is chosen.
    void Mark(bool blink)
    {
        (touched, caretShown) = (false, blink);
        var view = label == null || label.Object.Parent == null ? null : label.Object.Parent.Get<Widget>();
        if (view == null) return;
        var room = view.Region;
        Place(label!, room, default);
        if (placeholder != null) Place(placeholder, room, default);

        var at = label!.GapAt(caret);
        float size = label.FontSize;
        if (!Focused) scroll = default;
        else if (MultiLine) scroll.Y = Math.Clamp(scroll.Y, -at.Y + size * .3f - room.Size.Y, -at.Y - size);
        else scroll.X = Math.Clamp(scroll.X, Math.Max(0, at.X + 2 - room.Size.X), Math.Max(0, at.X));
        if (MultiLine) scroll.Y = Math.Max(0, Math.Min(scroll.Y, label.TextSize.Y - room.Size.Y));
        else scroll.X = Math.Max(0, Math.Min(scroll.X, label.TextSize.X + 2 - room.Size.X));
        Place(label, room, scroll);

        if (marks == null) return;
        marks.Chosen.Clear();
        marks.Making.Clear();
        if (caret != anchor) label.Cover(Selection.From, Selection.To, marks.Chosen);
        if (making) label.Cover(caret - 1, caret, marks.Making);
        marks.Caret = blink ? Region.Between(new(at.X - 1, at.Y - size * .2f), new(at.X + 1, at.Y + size * .85f)) : null;
        marks.MarkChanged();
    }

    void Place(Label label, Region room, Vector2 scroll)
    {
        if (MultiLine) label.Width = room.Size.X;
        label.Pivot = MultiLine ? Pivot.TopLeft : Pivot.Left;
        label.Object.LocalPosition = new(room.Low.X - scroll.X, MultiLine ? room.High.Y + scroll.Y : room.Centre.Y, 0);
    }
}
