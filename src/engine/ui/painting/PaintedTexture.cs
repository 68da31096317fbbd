using System;

namespace Engine;

/// A texture that is painted like a sprite. Its file has one line, as in a table of sprites: "128x128 = Disc".
static class PaintedTexture
{
    public static Texture Read(AssetFile file)
    {
        if (file.Text.Split('=', 2, StringSplitOptions.TrimEntries) is not [var size, var layers])
            throw file.Fail(1, "A picture needs a size, '=' and what is painted for it.");
        try
        {
            var recipe = SpriteRecipe.Parse(size, layers);
            var art = recipe.Make(file.Name).Paint(recipe.Size.X, recipe.Size.Y, 1);
            return new(art.Width, art.Height, art.ToBytes()) { Name = file.Name };
        }
        catch (FormatException e) { throw file.Fail(1, e.Message); }
    }
}
