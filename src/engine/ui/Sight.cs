using System;
using System.Collections.Generic;
using System.Numerics;
using System.Text;

namespace Engine;

/// What a person sees of the interface, for those who test it: where things are, what they read, what lies above them.
public static class Sight
{
    /// <summary>
    /// All active objects that a path names: an object by its own name, with names of objects above it before it, some of which
    /// may be left out ("POP_TwoButton/Right_Bt"). With "#3" behind it, only the third of them.
    /// </summary>
    public static List<SceneObject> Find(string path)
    {
        int number = 0, mark = path.LastIndexOf('#');
        if (mark > 0 && int.TryParse(path.AsSpan(mark + 1), out number)) path = path[..mark];
        var names = path.Split('/');
        var found = new List<SceneObject>();
        foreach (var root in Scene.Roots) Find(root, names, found);
        if (number > 0) found = number <= found.Count ? [found[number - 1]] : [];
        return found;
    }

    static void Find(SceneObject o, string[] names, List<SceneObject> found)
    {
        if (!o.ActiveInTree) return;
        if (IsCalled(o, names[^1]) && IsBelow(o, names)) found.Add(o);
        foreach (var child in o.Children) Find(child, names, found);
    }

    /// A copy answers to its template's name, too.
    static bool IsCalled(SceneObject o, string name) =>
        o.Name == name || o.Name.Length == name.Length + 7 && o.Name.EndsWith("(Clone)", StringComparison.Ordinal)
        && o.Name.StartsWith(name, StringComparison.Ordinal);

    static bool IsBelow(SceneObject o, string[] names)
    {
        int left = names.Length - 1;
        for (var above = o.Parent; left > 0 && above != null; above = above.Parent) if (IsCalled(above, names[left - 1])) left--;
        return left == 0;
    }

    /// The middle of a widget or a touch area on the virtual screen.
    public static Vector2 Middle(PanelPart part)
    {
        var region = part is TouchArea area ? area.Region : part is Widget widget ? widget.Region : default;
        return UIRoot.WorldToScreen(part.Object, part.Object.ToWorld(new(region.Centre, 0)));
    }

    /// Whether the middle of a widget is on the screen, within the edges of its panel, and not see-through.
    public static bool Sees(PanelPart part)
    {
        var panel = part.Panel;
        if (!part.IsOn || panel == null || !panel.IsOn || panel.FullAlpha <= .001f || part is Widget { Alpha: <= .01f }) return false;
        var at = Middle(part);
        return at.X >= 0 && at.Y >= 0 && at.X <= Screen.Width && at.Y <= Screen.Height
            && panel.Clip(Interface.View(panel, Screen.Size)).Contains(new(at.X, Screen.Height - at.Y));
    }

    /// Whether a label that is seen shows these words.
    public static bool Reads(string words)
    {
        foreach (var label in Scene.All<Label>())
            if (Line(label).Contains(words) && Sees(label)) return true;
        return false;
    }

    /// What all labels that are seen read.
    public static IEnumerable<string> Words()
    {
        foreach (var label in Scene.All<Label>())
            if (Line(label) is { Length: > 0 } words && Sees(label)) yield return words;
    }

    static string Line(Label label) => label.Reading.Replace('\n', ' ');

    /// The names of an object and of those above it.
    public static string Path(SceneObject o) => o.Parent == null ? o.Name : Path(o.Parent) + "/" + o.Name;

    /// All that is seen, one thing a line, below what it belongs to: names, texts, states, places from the lower left.
    public static string Tree()
    {
        var text = new StringBuilder();
        foreach (var root in Scene.Roots) Write(root, 0, text);
        return text.ToString();
    }

    static bool Write(SceneObject o, int depth, StringBuilder text)
    {
        if (!o.ActiveInTree) return false;
        int start = text.Length;
        text.Append(' ', depth * 2).Append(o.Name);
        bool seen = false;
        foreach (var component in o.Components)
        {
            if (component is PanelPart part && Sees(part)) seen = true;
            else if (component is PanelPart) continue;
            string? word = component switch
            {
                Label label => $"\"{Line(label)}\"",
                TouchArea area => $"at {Middle(area).X:0} {Middle(area).Y:0}",
                TextField field => field.Focused ? "[writing]" : "[text field]",
                Toggle toggle => toggle.Value ? "[on]" : "[off]",
                Gauge gauge => $"[{gauge.Value:0.##}]",
                Button { Enabled: false } => "[disabled]",
                Button => "[button]",
                _ => null,
            };
            if (word != null) text.Append(' ').Append(word);
        }
        text.AppendLine();
        foreach (var child in o.Children) seen |= Write(child, depth + 1, text);
        if (!seen) text.Length = start;
        return seen;
    }
}
