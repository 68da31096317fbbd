using System;
using System.Collections.Generic;
using System.Reflection;
using System.Numerics;

namespace Engine;

/// The pictures that are painted by code, by name: frames ("Panel", "Button_Go"),
/// and the families that a game adds.
public static class Sprites
{
    static readonly Dictionary<string, SpriteArt?> known = new(StringComparer.Ordinal);
    static readonly Dictionary<string, Func<string, string, SpriteArt?>> families = new(StringComparer.Ordinal);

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

    /// Tells who makes the pictures "family/…": it is given the whole name and what follows the slash.
    public static void AddFamily(string family, Func<string, string, SpriteArt?> make)
    {
        lock (known) families[family] = make;
    }

    /// The public static field of a sheet of pictures that has that name.
    public static object? Field(Type sheet, string name) => sheet.GetField(name, BindingFlags.Public | BindingFlags.Static)?.GetValue(null);

    static SpriteArt? Make(string name) =>
        name.Split('/', 2) is [var family, var own] && families.TryGetValue(family, out var make) ? make(name, own) : null;

    public static SpriteArt Sign(string name, FlatShape sign) => new(name, SpriteFit.Whole, new Vector2(24),
        (width, height, scale) => new Artwork(24, 24, MathF.Min(width, height) / 24 * scale).Fill(sign, Color.White)) { IsQuick = true };

    /// "Edged": a sign with a dark edge, which can be told on any ground.
    public static SpriteArt Edged(string name, FlatShape sign)
    {
        const float edge = 2.2f, side = 24 + 2 * edge;
        var inner = sign.Moved(edge, edge);
        return new(name, SpriteFit.Whole, new Vector2(side), (width, height, scale) =>
            new Artwork(side, side, MathF.Min(width, height) / side * scale).Fill(inner.Grow(edge), Color.Hex(0x12202C)).Fill(inner, Color.White)) { IsQuick = true };
    }

    /// "Pale": for what is too small or too dark in its own colours. Quick to paint.
    public static SpriteArt Pale(string name, Figure thing) =>
        new(name, SpriteFit.Whole, new Vector2(thing.Width, thing.Height), thing.PaintPale) { IsQuick = true };

    public static SpriteArt Thing(string name, Figure thing) =>
        new(name, SpriteFit.Whole, new Vector2(thing.Width, thing.Height), thing.Paint);
}
