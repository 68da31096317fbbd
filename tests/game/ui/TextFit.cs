/*
 * Looks through the labels below an object and reports those that cannot be read, one line for
 * each fault. Check first gathers the labels that are on, not blank and not scrolled out of view,
 * with the box their writing covers. It then asks of each whether it is cut, whether its ground
 * holds it, and whether it lies on a later label or a foreign button. Boxes can be compared
 * because Place brings them all into world coordinates.
 */
using System.Numerics;

namespace Game.Tests;

/// Finds texts that a player could not read: cut off, written beyond what they stand on, or lying on another text or a button.
public static class TextFit
{
    const float Smallest = .75f;      // labels write no smaller before they cut a text off
    /// <summary>
    /// Boxes must share more than this in both directions to overlap, and one may stick out by this
    /// much and still be held.
    /// </summary>
    const float Tolerance = 1;

    readonly record struct Box(Vector2 Low, Vector2 High)
    {
        public bool Overlaps(Box other) =>
            Low.X + Tolerance < other.High.X && other.Low.X + Tolerance < High.X
                && Low.Y + Tolerance < other.High.Y && other.Low.Y + Tolerance < High.Y;
        public bool Holds(Box other) =>
            other.Low.X >= Low.X - Tolerance && other.High.X <= High.X + Tolerance
                && other.Low.Y >= Low.Y - Tolerance && other.High.Y <= High.Y + Tolerance;
    }

    /// What is wrong below an object, a line for each text.
    public static List<string> Check(SceneObject root)
    {
        var wrong = new List<string>();
        var texts = new List<(Label Label, Box Box)>();
        foreach (var label in root.AllInChildren<Label>(false))
            if (label.IsOn && !IsScrolledAway(label.Object) && label.Text.Trim() != "" && Written(label) is { } box)
                texts.Add((label, box));
        var buttons = root.AllInChildren<Button>(false)
            .FindAll(button => button.Object.Get<TouchArea>() != null && !IsScrolledAway(button.Object));

        for (int i = 0; i < texts.Count; i++)
        {
            var (label, box) = texts[i];
            if (IsCut(label)) wrong.Add($"{Name(label)} is cut off");
            if (!Ground(label).Holds(box)) wrong.Add($"{Name(label)} leaves what it stands on");
            // Starting after i reports a pair once, under the label that was found first.
            for (int k = i + 1; k < texts.Count; k++)
                if (texts[k].Box.Overlaps(box)) wrong.Add($"{Name(label)} lies on {Name(texts[k].Label)}");
            // A button's own caption lies below it in the tree and is meant to be on it.
            foreach (var button in buttons)
                if (!IsBelow(label.Object, button.Object) && Place(button.Object, button.Object.Get<TouchArea>()!.Region).Overlaps(box))
                    wrong.Add($"{Name(label)} lies on the button {button.Object.Name}");
        }
        return wrong;
    }

    /// In a list, beyond its edge.
    public static bool IsScrolledAway(SceneObject o) =>
        o.InParents<ScrollArea>() != null && o.Get<Widget>() is var widget && widget != null && !Sight.Sees(widget);

    static string Name(Label label) =>
        $"{(label.Object.Parent == null ? "" : label.Object.Parent.Name)}/{label.Object.Name} '{label.Text.ReplaceLineEndings(" ")}'";

    static bool IsBelow(SceneObject o, SceneObject above)
    {
        for (SceneObject? at = o; at != null; at = at.Parent) if (at == above) return true;
        return false;
    }

    /// <summary>
    /// Writes the same text on a probe at the smallest size and measures that: a label of size 20
    /// is tried at 15. If even this is too wide, too high or has too many lines, the text is cut.
    /// </summary>
    static bool IsCut(Label label)
    {
        var probe = SceneObject.NewTemplate("Probe").Add<Label>();
        (probe.Style, probe.FontSize, probe.Markup, probe.Wrap, probe.Text) =
            (label.Style, MathF.Ceiling(label.FontSize * Smallest), label.Markup, label.Wrap, label.Text);
        // A wrapping probe needs the label's width to break its lines as the label does.
        if (label.Wrap) probe.Width = label.Width;
        return probe.TextSize.X > label.Width + Tolerance || probe.TextSize.Y > label.Height + Tolerance
            || label.MaxLines > 0 && probe.LineCount > label.MaxLines;
    }

    static Box? Written(Label label)
    {
        var lines = new List<Region>();
        label.Cover(0, label.Text.Length, lines);
        Box? all = null;
        foreach (var line in lines)
        {
            var box = Place(label.Object, new(line.Centre, line.Size * new Vector2(1, .8f)));
            all = all is { } sum ? new(Vector2.Min(sum.Low, box.Low), Vector2.Max(sum.High, box.High)) : box;
        }
        // Stays null when the text covers no region, and Check then passes the label over.
        return all;
    }

    /// The nearest picture that the text belongs on, or the screen.
    static Box Ground(Label label)
    {
        // The search starts at the parent, so a sprite on the label's own object is no ground;
        // neither is one without a sprite name.
        for (var at = label.Object.Parent; at != null; at = at.Parent)
            if (at.Get<Sprite>() is var sprite && sprite != null && sprite.SpriteName != "") return Place(at, sprite.Region);
        return new(-Screen.Size / 2, Screen.Size / 2);
    }

    /// <summary>
    /// Two corners describe the box only while the object is neither turned nor mirrored.
    /// </summary>
    static Box Place(SceneObject o, Region region)
    {
        Vector3 low = o.ToWorld(new(region.Low, 0)), high = o.ToWorld(new(region.High, 0));
        return new(new(low.X, low.Y), new(high.X, high.Y));
    }
}
