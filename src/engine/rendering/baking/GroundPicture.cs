using System.Numerics;

namespace Engine;

/// The baked light and the stains of the ground, seen from above.
/// <param name="Area">From metres to the picture: scale and offset.</param>
public sealed record GroundPicture(uint[] Pixels, int Width, int Height, Vector4 Area);
