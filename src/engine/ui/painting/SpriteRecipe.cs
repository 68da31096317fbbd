/*
 * Turns a size and a text of layers joined by " + " into a sprite. Parse reads everything first
 * and throws a FormatException for what it cannot read. Make then gives out a SpriteArt that calls
 * back into Paint, so the recipe lives on with it and its size and layers must stay as parsed.
 * Paint lays the layers in the order of the text, later ones over earlier ones.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;

namespace Engine;

/// Layers of painted pictures and words that make a sprite.
sealed class SpriteRecipe
{
    /// <summary>
    /// Art is null for a written word. Place is in shares of the sprite's size, not in percent as
    /// in the text.
    /// </summary>
    readonly record struct Layer(SpriteArt? Art, string Word, Color Colour, Area Place);

    /// Thinner than headings: an 8 is not to close up.
    static readonly TextStyle digits = TextStyle.Title with { Grow = 0 };

    Vector2 size = new(64);
    readonly List<Layer> layers = [];

    public Vector2 Size => size;

    public static SpriteRecipe Parse(string size, string text)
    {
        var recipe = new SpriteRecipe();
        // An empty size keeps 64 by 64. Number gives NaN for unreadable text, which fails "> 0"
        // just as zero does.
        if (size != "")
            recipe.size = size.Split('x') is [var w, var h] && Number(w) is > 0 and var width && Number(h) is > 0 and var height
                ? new(width, height) : throw new FormatException($"'{size}' is no size like 64x64.");
        foreach (string layer in text.Split(" + ")) recipe.layers.Add(ParseLayer(layer.Trim()));
        if (recipe.layers.Count > 1 && recipe.layers.Find(layer => layer.Art?.Fit == SpriteFit.Frame) is { Art: { } frame })
            throw new FormatException($"'{frame.Name}' is a frame: it stretches only by itself.");
        return recipe;
    }

    static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : float.NaN;

    static Layer ParseLayer(string text)
    {
        bool word = text.StartsWith('"');
        int end = word ? text.IndexOf('"', 1) : text.IndexOf(' ');
        if (word && end < 0) throw new FormatException($"The word in '{text}' does not end.");
        string name = word ? text[1..end] : end < 0 ? text : text[..end];
        var art = word ? null : Sprites.Find(name) ?? throw new FormatException($"There is no picture '{name}'.");
        var rest = (end < 0 ? "" : text[(end + (word ? 1 : 0))..]).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var colour = Color.White;
        // The count of what follows the name decides: one is a colour, four a place, five both.
        // "Disc Signal 10 10 80 80" gives Signal and the place .1 .1 .8 .8; two or three fail
        // below.
        int at = rest.Length is 1 or 5 ? 1 : 0;
        if (at == 1 && !Theme.TryFind(rest[0], out colour)) throw new FormatException($"'{rest[0]}' is no colour.");
        if (rest.Length == at) return new(art, name, colour, new(0, 0, 1, 1));
        var place = Array.ConvertAll(rest[at..], Number);
        if (place.Length != 4 || Array.Exists(place, float.IsNaN)) throw new FormatException($"'{text}' has no place like 10 10 80 80.");
        return new(art, name, colour, new(place[0] / 100, place[1] / 100, place[2] / 100, place[3] / 100));
    }

    /// A single picture that fills the sprite stays what it is, so that frames still stretch as frames.
    public SpriteArt Make(string name)
    {
        // The picture returned here keeps its own name and size; those of the recipe are not used.
        if (layers is [{ Art: { } only } layer] && layer.Colour == Color.White && layer.Place == new Area(0, 0, 1, 1)) return only;
        return new(name, SpriteFit.Whole, size, Paint) { IsQuick = layers.TrueForAll(static layer => layer.Art == null || layer.Art.IsQuick) };
    }

    Artwork Paint(float width, float height, float scale)
    {
        // The smaller ratio keeps the proportions: 64x64 in a box of 128x96 gets zoom 1.5 and
        // becomes 96x96.
        float zoom = MathF.Min(width / size.X, height / size.Y);
        var art = new Artwork(size.X * zoom, size.Y * zoom, scale);
        foreach (var layer in layers)
        {
            var box = new Area(layer.Place.X * size.X * zoom, layer.Place.Y * size.Y * zoom,
                layer.Place.W * size.X * zoom, layer.Place.H * size.Y * zoom);
            if (layer.Art == null) { art.Write(layer.Word, digits.Sized(box.H), box, layer.Colour); continue; }
            var part = layer.Art.Paint(box.W, box.H, scale);
            // A part may come out smaller than its box, so it is centred there, in real pixels.
            art.Lay(part, (int)MathF.Round(box.Centre.X * scale - part.Width / 2f),
                (int)MathF.Round(box.Centre.Y * scale - part.Height / 2f), layer.Colour);
        }
        return art;
    }
}
