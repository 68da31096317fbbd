using System.Numerics;
using System;

namespace Engine;

/// One part of a painted thing.
public readonly record struct FigurePart(Finish Finish, FlatShape Shape, float Bevel = 1.3f)
{
    /// What it becomes when the thing is built in the round, with the measures for that.
    public FigureForm Form { get; init; }
    public float[] Measures { get; init; } = [];

    /// Lies in the middle of the thing, though it is painted over others.
    public bool Central { get; init; }

    /// It is the round itself, which is gone once it has been fired.
    public bool Fired { get; init; }

    /// Only a stage shows it: elsewhere one would see less of it than it costs.
    public bool Staged { get; init; }

    /// How far to each side a pair of them stands, or 0 for one in the middle, and how thick it is; 0 for what suits it.
    public (float Apart, float Thick) Across { get; init; }
}

/// A thing drawn side-on from simple parts, back to front; one dark outline holds it together.
public sealed record Figure(string Name, float Width, float Height, params FigurePart[] Parts)
{
    const float Outline = 1.1f;

    /// Given for what can be carried: such a thing also has a model.
    public Handling? Held { get; init; }

    /// Small parts that only the model has, and only from close by; in the picture they would be mud.
    public FigurePart[] Fittings { get; init; } = [];

    /// Paints the thing as large as fits into a box of the given size.
    public Artwork Paint(float boxWidth, float boxHeight, float scale)
    {
        float zoom = MathF.Min(boxWidth / (Width + 2 * Outline), boxHeight / (Height + 2 * Outline));
        var art = new Artwork(Width + 2 * Outline, Height + 2 * Outline, zoom * scale);
        var rim = Color.Hex(0x0A0F15);
        foreach (var part in Parts) art.Fill(part.Shape.Moved(Outline, Outline).Grow(Outline), rim);
        foreach (var part in Parts) art.Solid(part.Shape.Moved(Outline, Outline), part.Finish, part.Bevel);
        return art;
    }

    /// The same in light grey, to be tinted: for where it is small: light parts are white, dark ones grey.
    public Artwork PaintPale(float boxWidth, float boxHeight, float scale)
    {
        const float Grown = .5f;
        float zoom = MathF.Min(boxWidth / (Width + 2 * Grown), boxHeight / (Height + 2 * Grown));
        var art = new Artwork(Width + 2 * Grown, Height + 2 * Grown, zoom * scale);
        foreach (var part in Parts)
        {
            float light = (part.Finish.Base.R + part.Finish.Base.G + part.Finish.Base.B) / 3;
            art.Fill(part.Shape.Moved(Grown, Grown).Grow(Grown), Color.Mix(Color.Hex(0x6F7F8E), Color.White, Math.Clamp((light - .2f) * 3, 0, 1)));
        }
        return art;
    }

    /// The same parts turned about the middle of their sheet, for emblems made of things.
    public FigurePart[] Turned(float degrees, float down = 0, bool mirrored = false) => Array.ConvertAll(Parts, part =>
        part with { Shape = (mirrored ? part.Shape.Mirrored(Width / 2) : part.Shape)
            .Turned(degrees, Width / 2, Height / 2).Moved(0, down) });
}

/// How a thing that is known from its side view is held: the length of its sheet in metres, where the web of the right hand
/// meets the grip, and where the left hand lies below it, both on the sheet.
public sealed record Handling(float Metres, Vector2 Grip, Vector2 Fore)
{
    public Handling(float metres, float gripX, float gripY, float foreX, float foreY)
        : this(metres, new(gripX, gripY), new(foreX, foreY)) { }
}
