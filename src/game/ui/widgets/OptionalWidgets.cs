namespace Game;

// Fills a widget that a template may leave out.
public static class OptionalWidgets
{
    public static void Show(this Label? label, string text)
    {
        if (label != null) label.Text = text;
    }

    public static void Show(this Sprite? sprite, string name)
    {
        if (sprite != null) sprite.SpriteName = name;
    }

    public static void Show(this SceneObject? o, bool shown)
    {
        if (o != null) o.Active = shown;
    }

    public static void ShowPercent(this Gauge? gauge, int percent)
    {
        if (gauge != null) gauge.Begin(percent * .01f);
    }

    // Of several objects the one at that place, if there is one.
    public static void ShowOnly(this SceneObject[] objects, int place)
    {
        for (int i = 0; i < objects.Length; i++) objects[i].Active = i == place;
    }
}
