using System;
using System.Collections.Generic;
using System.Globalization;
using System.Reflection;

namespace Art;

/// <summary>
/// Every colour of the game. Scenery keeps to greys with a hint of blue-green and three container colours;
/// full saturation is kept for what matters in play: our cyan, their red, safety yellow.
/// </summary>
public static class Palette
{
    public static readonly Paint
        // structure
        Floor = new(0x7F7C76, .4f, Grain.Concrete, .75f),
        Concrete = new(0xA09C92, .1f, Grain.Concrete, .8f),
        WallLow = new(0x4B7076, .2f, Grain.Plaster, .25f),
        WallHigh = new(0xB9BAAE, .1f, Grain.Plaster, .22f),
        Steel = new(0x4A5863, .45f, Grain.Scratches, .6f),
        SteelDark = new(0x2E363E, .45f, Grain.Scratches, .5f),
        SteelBright = new(0x9AA4A8, .7f, Grain.Scratches, .5f),
        Rubber = new(0x23252A, .25f),
        // accents
        Yellow = new(0xF0B02C, .35f, Grain.Scratches, .7f),
        Black = new(0x24262A, .3f, Grain.Scratches, .5f),
        Orange = new(0xD8642A, .35f, Grain.Scratches, .7f),
        Teal = new(0x2E7C84, .35f, Grain.Scratches, .7f),
        Cream = new(0xD6CDB6, .3f, Grain.Scratches, .7f),
        Blue = new(0x2F5F8E, .35f, Grain.Scratches, .6f),
        // goods
        Wood = new(0xB58450, .12f, Grain.Wood, .95f),
        WoodDark = new(0x7E5836, .12f, Grain.Wood, .95f),
        Card = new(0xC39A68, .05f, Grain.Plaster, .3f),
        Olive = new(0x66704A, .25f, Grain.Scratches, .5f),
        Tarp = new(0x3E6670, .12f, Grain.Cloth, .6f),
        Sack = new(0xB8A27A, .05f, Grain.Cloth, .8f),
        // light
        Lamp = new(0xFFF2D8, 0, Glow: 1),
        // desert
        Sand = new(0xD8B084, .08f, Grain.Drift, .8f),
        SandGolden = new(0xE8B27A, .08f, Grain.Drift, .8f),        // below rose and white houses
        Stone = new(0xC08E5E, .08f, Grain.Stone, .9f),
        StoneDark = new(0x94663F, .08f, Grain.Stone, .9f),
        Lime = new(0xE2CBA4, .06f, Grain.Plaster, .7f);

    public const uint Ours = 0x2FB4E8, Theirs = 0xE8402C;

    static readonly Dictionary<string, Paint> named = Named();

    static Dictionary<string, Paint> Named()
    {
        var all = new Dictionary<string, Paint>();
        foreach (var field in typeof(Palette).GetFields(BindingFlags.Public | BindingFlags.Static))
            if (field.GetValue(null) is Paint paint) all[field.Name] = paint;
        return all;
    }

    /// The paint that content names: "Steel", "Steel .8" (darker) or "8A5530"; none for an empty or unknown text.
    public static Paint? Read(string text)
    {
        int gap = text.IndexOf(' ');
        string name = gap < 0 ? text : text[..gap];
        if (!named.TryGetValue(name, out var paint))
        {
            if (name.Length != 6 || !uint.TryParse(name, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint rgb)) return null;
            paint = new(rgb, .25f, Grain.Scratches);
        }
        return gap > 0 && float.TryParse(text.AsSpan(gap + 1), NumberStyles.Float, CultureInfo.InvariantCulture, out float tint)
            ? paint.Tint(tint) : paint;
    }
}
