using System.Globalization;

namespace Game;

// One value of a weapon or a soldier, with a bar that makes it comparable at a glance.
public sealed class StatRow : Component
{
    [Stored] Label value;
    [Stored] Label? first;
    [Stored] SceneObject? grows;
    [Stored] Gauge? bar;
    [Stored] Widget? larger;            // beside the larger value; a label tells by how much
    [Stored] float full = 100;          // the value that fills the bar
    [Stored] bool lessIsBetter;

    Color? plain;                       // the bar's own colour

    public string Text => value.Text;
    public bool IsNothing => NumberOf(Text) == 0;
    public bool IsMarked => larger != null && larger.Object.Active;

    // What a new one has, before what it can become.
    public string First => first != null && first.Object.Active ? first.Text : Text;

    static float? NumberOf(string text) =>
        float.TryParse(text.Trim('%'), NumberStyles.Number, Numbers.Spoken, out float number) ? number : null;

    // The bar goes by the root, or a pistol's damage would vanish beside a rocket's.
    public void Show(string text)
    {
        value.Text = text;
        ShowFirst(text);
        Mark(0);
    }

    // The bar shows what is there, not what may come. An empty slot has none.
    public void ShowFirst(string text)
    {
        bool differs = text != Text;
        first.Show(text);
        if (first != null) first.Object.Active = differs;
        grows.Show(differs);
        if (bar != null) bar.Begin(NumberOf(text) is { } number ? ShareOf(number) : 0);
    }

    float ShareOf(float number) => MathF.Sqrt(number / full);

    public static void Show(StatRow[] rows, params ReadOnlySpan<string> texts)
    {
        for (int i = 0; i < rows.Length; i++) rows[i].Show(i < texts.Length ? texts[i] : "");
    }

    // Marks the larger number of each pair, whatever it measures.
    public static void Compare(StatRow[] left, StatRow[] right)
    {
        for (int i = 0; i < Math.Min(left.Length, right.Length); i++) CompareOption(left[i], right[i], sign: 1);
    }

    // Marks what is better, be it more or less.
    public static void ShowBetter(StatRow[] left, StatRow[] right)
    {
        for (int i = 0; i < Math.Min(left.Length, right.Length); i++) CompareOption(left[i], right[i], left[i].lessIsBetter ? -1 : 1);
    }

    // Beside each other the larger number fills its bar, and the other reaches as far as its share of it.
    static void CompareOption(StatRow left, StatRow right, int sign)
    {
        float mine = NumberOf(left.Text) ?? 0, other = NumberOf(right.Text) ?? 0, most = MathF.Max(mine, other);
        if (left.bar != null) left.bar.Begin(most > 0 ? mine / most : 0);
        if (right.bar != null) right.bar.Begin(most > 0 ? other / most : 0);
        float better = left.lessIsBetter ? other - mine : mine - other;
        left.Mark((mine - other) * sign, better > 0);
        right.Mark((other - mine) * sign, better < 0);
    }

    // Leaves out what none of these sheets has any of, and sets the other rows as far apart as there is room. Tells how far.
    public static float Spread(float room, float most, params ReadOnlySpan<StatRow[]> sheets)
    {
        int shown = 0;
        for (int i = 0; i < sheets[0].Length; i++)
        {
            bool isSomething = false;
            foreach (var rows in sheets) isSomething |= !rows[i].IsNothing;
            foreach (var rows in sheets) rows[i].Object.Active = isSomething;
            if (isSomething) shown++;
        }
        float apart = MathF.Min(most, room / Math.Max(shown - 1, 1));
        foreach (var rows in sheets)
        {
            var top = rows[0].Object.LocalPosition;
            int place = 0;
            foreach (var row in rows)
                if (row.Object.Active) row.Object.LocalPosition = top with { Y = top.Y - apart * place++ };
        }
        return apart;
    }

    void Mark(float ahead, bool isBetter = false)
    {
        if (larger == null) return;
        bool isLarger = larger.Object.Active = ahead > 0;
        if (isLarger && larger is Label difference)
            difference.Text = $"+{ahead.ToString("0.##", Numbers.Spoken)}{(Text.EndsWith('%') ? "%" : "")}";
        if (bar == null || bar.Bar == null) return;
        plain ??= bar.Bar.Color;
        bar.Bar.Color = isBetter ? Theme.Leaf : plain.Value;
    }
}
