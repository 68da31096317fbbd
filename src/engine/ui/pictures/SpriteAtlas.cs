using System;
using System.Collections.Generic;
using System.Globalization;

namespace Engine;

/// A table of sprites: a name and what is painted for it. Designers add to it without any code. A line reads
///   NAME [WIDTHxHEIGHT] = LAYER + LAYER + ...     from back to front; the size is 64x64 if none is given
/// and a layer is a picture's name or a "word", then, if wanted, a colour and a place in percent (left top width height):
///   T_i_Cash = Emblem/Jewel
///   Badge_{1..9} 40x40 = Disc Ember + "{n}" Paper 10 10 80 80
/// {1..9} in the name makes a sprite for each number, which {n} stands for in the layers; {01..12} keeps two digits.
/// {Small,Large} in the name makes the same sprite under each word.
public sealed class SpriteAtlas : DataAsset
{
    readonly Dictionary<string, SpriteRecipe> recipes = new(StringComparer.Ordinal);
    readonly Dictionary<string, SpriteArt?> arts = new(StringComparer.Ordinal);

    /// The table that widgets without one of their own use.
    const string Common = "Common/Sprites";

    /// Whether there is a sprite of that name.
    public bool Has(string name) => Get(name) != null;

    /// The names in the table.
    public IReadOnlyCollection<string> Names => recipes.Keys;

    /// Looks a name up in a table, in the common one and among the painted pictures; an empty or unknown name gives none.
    /// "NAME_m" and "NAME_s" are the middle and the small size of NAME: pictures are painted for any size, so they are the same.
    public static SpriteArt? Find(SpriteAtlas? atlas, string name)
    {
        if (string.IsNullOrEmpty(name)) return null;
        if (atlas != null && atlas.Get(name) is { } own) return own;
        return Assets.Get<SpriteAtlas>(Common) is var common && common != null && common.Get(name) is { } found
            ? found : Sprites.Find(name) ?? (name.EndsWith("_m") || name.EndsWith("_s") ? Find(atlas, name[..^2]) : null);
    }

    SpriteArt? Get(string name)
    {
        if (!arts.TryGetValue(name, out var art)) arts[name] = art = recipes.TryGetValue(name, out var recipe) ? recipe.Make(name) : null;
        return art;
    }

    /// A table of one sprite: shows a picture under another name.
    public static SpriteAtlas Of(string name, SpriteArt art)
    {
        var atlas = Create<SpriteAtlas>(name);
        atlas.arts[name] = art;
        return atlas;
    }

    internal static SpriteAtlas Read(AssetFile file)
    {
        var atlas = Create<SpriteAtlas>(file.Name);
        int number = 0;
        foreach (string line in file.Text.Split('\n'))
        {
            number++;
            string text = line.Trim();
            if (text == "" || text[0] == '#') continue;
            int equals = text.IndexOf('=');
            if (equals < 0) throw file.Fail(number, "A sprite needs a name, '=' and what is painted for it.");
            try { atlas.Add(text[..equals].Trim(), text[(equals + 1)..].Trim()); }
            catch (FormatException e) { throw file.Fail(number, e.Message); }
        }
        return atlas;
    }

    void Add(string head, string layers)
    {
        string name = head, size = "";
        if (head.LastIndexOf(' ') is > 0 and var blank) (name, size) = (head[..blank].Trim(), head[(blank + 1)..]);
        int open = name.IndexOf('{'), dots = name.IndexOf("..", StringComparison.Ordinal), close = name.IndexOf('}');
        if (open < 0) { Put(name, SpriteRecipe.Parse(size, layers)); return; }
        if (close > open && name[(open + 1)..close].Split(',') is { Length: > 1 } words)
        {
            foreach (string word in words) Put(name[..open] + word + name[(close + 1)..], SpriteRecipe.Parse(size, layers));
            return;
        }
        if (dots < open || close < dots || !int.TryParse(name.AsSpan(open + 1, dots - open - 1), out int first)
            || !int.TryParse(name.AsSpan(dots + 2, close - dots - 2), out int last))
            throw new FormatException($"'{name}' has no range like {{1..9}}.");
        string form = "D" + (dots - open - 1).ToString(CultureInfo.InvariantCulture);
        for (int i = first; i <= last; i++)
        {
            string n = i.ToString(form, CultureInfo.InvariantCulture);
            Put(name[..open] + n + name[(close + 1)..], SpriteRecipe.Parse(size, layers.Replace("{n}", n)));
        }
    }

    void Put(string name, SpriteRecipe recipe)
    {
        if (!recipes.TryAdd(name, recipe)) throw new FormatException($"There are two sprites '{name}'.");
    }
}
