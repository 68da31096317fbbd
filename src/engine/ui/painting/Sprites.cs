using System;
using System.Collections.Generic;
using System.Globalization;
using System.Reflection;
using System.Numerics;

namespace Engine;

/// The pictures that are painted by code, by name: frames ("Panel", "Button_Go"), signs ("Sign/Gear", one colour, to be tinted),
/// emblems ("Emblem/Coin"), weapons and gear ("Thing/Kestrel"), places ("Vista/Foundry"), and by number ranks, leagues, faces and the grounds of clan marks ("Rank/3").
public static class Sprites
{
    static readonly Dictionary<string, SpriteArt?> known = new(StringComparer.Ordinal);

    static Sprites()
    {
        foreach (var frame in Frames.All()) known[frame.Name] = frame;
    }

    /// The sprite of that name, or none.
    public static SpriteArt? Find(string name)
    {
        if (name == "") return null;
        lock (known)
        {
            if (!known.TryGetValue(name, out var art)) known[name] = art = Make(name);
            return art;
        }
    }

    static SpriteArt? Make(string name)
    {
        int cut = name.IndexOf('/');
        if (cut < 0) return null;
        string own = name[(cut + 1)..];
        return name[..cut] switch
        {
            "Sign" when Field(typeof(Signs), own) is FlatShape sign => Sign(name, sign),
            "Emblem" when Field(typeof(Emblems), own) is Figure emblem => Thing(name, emblem),
            "Thing" when Field(typeof(Arsenal), own) is Figure thing => Thing(name, thing),
            "Vista" when Field(typeof(Vistas), own) is Vista view => new(name, SpriteFit.Whole, new(Vista.Width, Vista.Height), view.Paint),
            "Rank" when Number(own) is > 0 and var n => Thing(name, Insignias.Rank(n)),
            "League" when Number(own) is > 0 and var n => Thing(name, Insignias.League(n)),
            "Face" when Number(own) is > 0 and var n => Thing(name, Portraits.Face(n)),
            "ClanGround" when Insignias.ClanGround(Number(own)) is { } ground => Sign(name, ground),
            _ => null,
        };
    }

    static int Number(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : 0;
    static object? Field(Type sheet, string name) => sheet.GetField(name, BindingFlags.Public | BindingFlags.Static)?.GetValue(null);

    static SpriteArt Sign(string name, FlatShape sign) => new(name, SpriteFit.Whole, new Vector2(24),
        (width, height, scale) => new Artwork(24, 24, MathF.Min(width, height) / 24 * scale).Fill(sign, Color.White));

    static SpriteArt Thing(string name, Figure thing) => new(name, SpriteFit.Whole, new Vector2(thing.Width, thing.Height), thing.Paint);
}
