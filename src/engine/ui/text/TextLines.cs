using System.Numerics;

namespace Engine;

/// Texts below each other, the newest at the end: a chat, a log. When full it forgets the oldest.
public class TextLines : Component
{
    [Stored] Label? pattern;   // the first line; it makes the others
    [Stored] int limit = 50;
    [Stored] float gap = 4, margin = 6;

    int count;

    /// How many texts it holds.
    public int Count => count;

    /// The most texts that it holds.
    public int Limit { get => limit; set => limit = value; }

    /// Adds a text at the end. Whoever reads further up is left in peace; otherwise the new text comes into view.
    [Handler] public void Add(string text)
    {
        if (pattern == null || limit < 1) return;
        var area = Object.InParents<ScrollArea>();
        bool atEnd = area == null || !area.shouldMoveVertically || area.DragAmount.Y > .98f;
        var home = pattern.Object.Parent!;
        SceneObject line;
        if (count >= limit) line = home.Children[1];   // the oldest: the pattern is the first child
        else if (home.Children.Count > count + 1) line = home.Children[count + 1];
        else line = Scene.Create(pattern.Object, home);
        if (count < limit) count++;
        line.Index = count;
        line.Name = "Line";
        line.Active = true;
        if (area != null) line.Get<Label>()!.Width = area.Panel.BaseClip.Size.X - margin * 2;
        line.Get<Label>()!.Text = text;
        Settle();
        if (area == null) return;
        area.InvalidateBounds();
        if (atEnd) area.ScrollToEnd(); else area.RestrictWithinBounds(true);
    }

    [Handler] public void Clear()
    {
        count = 0;
        if (pattern == null) return;
        foreach (var line in pattern.Object.Parent!.Children) line.Active = false;
        if (Object.InParents<ScrollArea>() is var area && area != null) area.ResetPosition();
    }

    /// Texts take as many lines as they need, so the places are set anew.
    void Settle()
    {
        var home = pattern!.Object.Parent!;
        var at = pattern.Object.LocalPosition;
        if (Object.InParents<ScrollArea>() is var area && area != null) at.X = area.Panel.BaseClip.Low.X + margin;
        for (int i = 1; i <= count; i++)
        {
            home.Children[i].LocalPosition = at;
            at -= new Vector3(0, home.Children[i].Get<Label>()!.Height + gap, 0);
        }
    }

    protected override void Created()
    {
        if (pattern != null) pattern.Object.Active = false;
    }
}
