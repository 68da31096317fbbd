using System;

namespace Engine;

/// What the last step of a picture may hold: the shader knows them by these names, and costs only what it has.
[Flags]
enum FinishPart
{
    Lens = 1,
    /// Depth of field.
    Focus = 2,
    /// Drifting colours, curvature, grain and dirt.
    Faults = 4,
    /// Tints and tones.
    Tones = 8,
    LookUp = 16,
    Motion = 32,
    CutOut = 64,
    /// Glow and sunbeams.
    Bloom = 128,
    /// Its edges are smooth already, as its pixels were drawn in parts.
    Smooth = 256,
    /// One place keeps its colours while the rest is grey.
    Spared = 512,
    /// The round glass of a scope: clear within, and out of focus around it.
    Scope = 1024,
    All = 2048,
}
