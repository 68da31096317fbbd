using System;
using System.Numerics;

namespace Engine;

/// A picture from a PNG or JPEG file that sprites are made of. It is decoded anew whenever it is painted: its pixels are many.
public sealed class Photo(AssetFile file)
{
    /// The size at which a screen is filled.
    public static readonly Vector2 Size = new(1280, 720);

    const float Rounding = 1e-3f;       // of the scale of one that is shown pixel by pixel

    /// Paints it as large as fits into a box of the given size.
    public Artwork Paint(float boxWidth, float boxHeight, float scale)
    {
        var picture = Texture.Load(file.Bytes);
        if (picture == null) throw file.Fail(1, "This is no picture.");
        var pixels = picture.Pixels!;
        float fit = MathF.Min(boxWidth / picture.Width, boxHeight / picture.Height), step = 1 / (fit * scale);
        int samples = Math.Max(1, (int)MathF.Ceiling(step - Rounding));
        return new Artwork(picture.Width, picture.Height, fit * scale).Paint(at =>
        {
            var sum = Vector3.Zero;
            for (int i = 0; i < samples * samples; i++)
            {
                var place = at + new Vector2((i % samples + .5f) / samples - .5f, (i / samples + .5f) / samples - .5f) * step;
                sum += step < 1 ? Between(place - new Vector2(.5f)) : At((int)place.X, (int)place.Y);
            }
            sum /= samples * samples * 255;
            return new(sum.X, sum.Y, sum.Z, 1);
        });

        // Enlarged, its pixels run into each other.
        Vector3 Between(Vector2 place)
        {
            int x = (int)MathF.Floor(place.X), y = (int)MathF.Floor(place.Y);
            float across = place.X - x, down = place.Y - y;
            return Vector3.Lerp(Vector3.Lerp(At(x, y), At(x + 1, y), across), Vector3.Lerp(At(x, y + 1), At(x + 1, y + 1), across), down);
        }

        Vector3 At(int x, int y)
        {
            int pixel = (Math.Clamp(y, 0, picture.Height - 1) * picture.Width + Math.Clamp(x, 0, picture.Width - 1)) * 4;
            return new(pixels[pixel], pixels[pixel + 1], pixels[pixel + 2]);
        }
    }
}
