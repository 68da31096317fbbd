using System.Numerics;

namespace Engine;

/// The baked light and the stains of the ground, seen from above.
/// <param name="Area">From metres to the picture: scale and offset.</param>
public sealed record GroundPicture(uint[] Pixels, int Width, int Height, Vector4 Area)
{
    /// The same light with a share of the stains.
    public GroundPicture Cleaned(float stains) => stains == 1 ? this : this with
    {
        Pixels = System.Array.ConvertAll(Pixels, pixel => pixel & 0xFFFFFF | (uint)float.Lerp(128, pixel >> 24, stains) << 24),
    };
}
