using System.Numerics;

namespace Engine;

/// Colours by the role they play. A screen never uses a colour that is not here.
public static class Theme
{
    // Grounds, from the farthest to the nearest.
    public static readonly Color Night = Color.Hex(0x0B1118), Ink = Color.Hex(0x131C26),
        Slate = Color.Hex(0x1F2C3A), Steel = Color.Hex(0x34475A);

    // Text: headings and values, labels, things that cannot be used; on bright grounds.
    public static readonly Color Paper = Color.Hex(0xF4F7F9), Mist = Color.Hex(0xB5C4D1),
        Fog = Color.Hex(0x7E91A3), Umber = Color.Hex(0x2B1A00);

    // Signals. One meaning each.
    public static readonly Color Signal = Color.Hex(0xFFC62E);  // the one thing to do next; what is chosen
    public static readonly Color Sky = Color.Hex(0x47B4FF);     // own side, information
    public static readonly Color Ember = Color.Hex(0xFF5140);   // enemy, danger, "new", cannot pay
    public static readonly Color Leaf = Color.Hex(0x63D471);    // gain, ready, online

    /// Grades of what a player owns, from common to legendary.
    public static readonly Color[] Grades = [Color.Hex(0x8FA0AF), Color.Hex(0x4FC46B),
        Color.Hex(0x3D93FF), Color.Hex(0xB067FF), Color.Hex(0xFF8A24)];

    /// The lean of everything that speaks of speed: titles, gauges, tags (about 11 degrees).
    public const float Lean = .2f;

    /// A colour by its name here ("Signal", "Grade3") or as RRGGBB.
    public static bool TryFind(string name, out Color colour)
    {
        if (name is ['G', 'r', 'a', 'd', 'e', >= '1' and <= '5' and var grade]) { colour = Grades[grade - '1']; return true; }
        Color? found = name switch
        {
            "White" => Color.White, "Black" => Color.Black, "Night" => Night, "Ink" => Ink, "Slate" => Slate, "Steel" => Steel,
            "Paper" => Paper, "Mist" => Mist, "Fog" => Fog, "Umber" => Umber, "Signal" => Signal, "Sky" => Sky, "Ember" => Ember,
            "Leaf" => Leaf,
            _ => null,
        };
        colour = found ?? Color.White;
        return found != null || Color.TryParse(name, out colour);
    }

    internal static Vector4 Straight(this Color colour) => new(colour.R, colour.G, colour.B, colour.A);
}
