using System;

namespace Engine;

/// What a piece is made of. Everything solid is one of these: there are no picture textures.
/// <param name="Rgb">0xRRGGBB as seen on a screen.</param>
/// <param name="Gloss">0 dull to 1 polished: the sun's highlight and the mirrored sky.</param>
/// <param name="Rough">How strongly the grain shows.</param>
/// <param name="Glow">0 lit by the scene to 1 gives light itself.</param>
public sealed record Paint(uint Rgb, float Gloss = .15f, Grain Grain = Grain.None, float Rough = .5f, float Glow = 0)
{
    /// Whether it takes the side's colour on a body that fights for one.
    public SideMark Side { get; init; }

    /// The same paint, darker or brighter.
    public Paint Tint(float by) => this with { Rgb = Scale(16, by) | Scale(8, by) | Scale(0, by) };

    /// The same paint with so much of another one's colour in it.
    public Paint Mixed(Paint other, float by) => this with { Rgb = Mix(other, 16, by) | Mix(other, 8, by) | Mix(other, 0, by) };

    uint Mix(Paint other, int shift, float by) => (uint)float.Lerp(Rgb >> shift & 255, other.Rgb >> shift & 255, by) << shift;

    uint Scale(int shift, float by) => (uint)Math.Clamp((Rgb >> shift & 255) * by, 0, 255) << shift;
}
