using System.Numerics;

namespace Engine;

/// What a lens does to the picture: glow, depth of field, faults and tints. A component of the camera's object; works while it is on.
[Stored]
public sealed class LensEffect : Component
{
    /// Bright things shine over their edges, on top of the level's own glow.
    public bool Bloom = true;
    public Color BloomTint = Color.White;
    public float BloomThreshold = .5f, BloomIntensity = .5f, BloomSoftness = .5f;
    public int BloomQuality = 1;

    /// What is nearer or farther than the focus gets blurred.
    public bool DepthOfField = true;

    /// Focuses on whatever is in the middle of the picture.
    public bool AutoFocus;

    /// The point of the world that is sharp.
    public Vector3 FocusPoint;

    /// How deep the sharp part is: the smaller, the deeper.
    public float FocalLengthMultiplier = .33f;
    public float DepthCompression = 4, BlurSize = 1;
    public bool DoubleIntensityBlur, BlurFocus;

    public float LensDirt;
    public Texture? LensDirtTexture;

    /// Red and blue drift apart towards the corners.
    public bool ChromaticAberration, ChromaticAberrationPrecise;
    public float ChromaticAberrationOffset = 1;

    public bool LensCurvature, LensCurvaturePrecise;
    public float LensCurvaturePower = 1.1f;

    public float FilmGrain, FilmGrainScale = 4, Vignetting;

    /// The tints and tones below.
    public bool ColorEffects;
    public Color CloseTint = new(1, .5f, 0), FarTint = new(0, 0, 1);
    public float CloseTintStrength, FarTintStrength, DesaturateDarks, DesaturateFar;
    public float Fog;
    public Color FogTint = Color.White;
    public float SCurve;
}
