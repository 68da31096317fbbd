using System.Globalization;

namespace Game;

// One value of a weapon or a soldier, with a bar that makes it comparable at a glance.
public sealed class StatRow : Component
{
    [Stored] Label value;
    [Stored] Gauge? bar;
    [Stored] SceneObject? better;
    [Stored] float full = 100;          // the value that fills the bar

    public string Text => value.Text;
    public bool IsBetter => better != null && better.Active;

    float Number => float.TryParse(Text.Trim('%'), NumberStyles.Number, Numbers.Spoken, out float number) ? number : 0;

    // The bar goes by the root, or a pistol's damage would vanish beside a rocket's.
    public void Show(string text)
    {
        value.Text = text;
        better.Show(false);
        if (bar != null) bar.Begin(MathF.Sqrt(Number / full));
    }

    public static void Show(StatRow[] rows, params ReadOnlySpan<string> texts)
    {
        for (int i = 0; i < rows.Length; i++) rows[i].Show(i < texts.Length ? texts[i] : "");
    }

    // Marks the larger number of each pair, whatever it measures.
    public static void Compare(StatRow[] left, StatRow[] right)
    {
        for (int i = 0; i < Math.Min(left.Length, right.Length); i++) CompareOption(left[i], right[i]);
    }

    static void CompareOption(StatRow left, StatRow right)
    {
        left.better.Show(left.Number > right.Number);
        right.better.Show(right.Number > left.Number);
    }
}
