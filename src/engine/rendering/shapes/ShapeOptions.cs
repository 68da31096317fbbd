using System.Numerics;

namespace Engine;

/// What content says about a shape beside its name; each shape reads what it has a use for.
/// <param name="Paint">Main colour: a name of the palette or six hex digits, optionally with a factor: "Steel .8".</param>
/// <param name="Mark">Lettering.</param>
/// <param name="Size">Width, height and depth in metres; 0 keeps the shape's own.</param>
/// <param name="Seed">Varies what is scattered.</param>
public readonly record struct ShapeOptions(string Paint = "", string Mark = "", Vector3 Size = default, int Seed = 0)
{
    public Vector3 SizeOr(float width, float height, float depth) =>
        new(Size.X == 0 ? width : Size.X, Size.Y == 0 ? height : Size.Y, Size.Z == 0 ? depth : Size.Z);
}
