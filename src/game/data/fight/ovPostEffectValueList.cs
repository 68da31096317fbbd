/*
 * Holds the settings of a level's picture as plain data, split into lens effects and colour
 * grading. Each record owns its nested blocks, which are created with it, so a new record can be
 * read without null checks on them. Nothing is applied here: the code that draws the picture has
 * to read the values. The initial values below are what a new record starts with.
 */
namespace Game;

// How the picture of a level looks; the key is the number that the level passes when it switches the look on.
[Stored]
public sealed class ovPostEffectValueList : ovFactoryItemBase
{
    public PostEffectType effectType;
    public LensFxValueList lensFxVaueList = new();
    public ColorGradingValueList colorGradingValueList = new();

    [Stored]
    public sealed class LensFxValueList
    {
        public bool bloom = true;
        public BloomValues BloomParams = new();
        /// <summary>
        /// Starts on, unlike the other switches that have no initial value and so start off.
        /// </summary>
        public bool DOFEnabled = true;
        public bool BlurCOC;
        public DOFValues DOFParams = new();
        public float LensDirt = 1;
        [Refer(typeof(Texture))] public string LensDirtTexture = "";
        public bool ChromaticAberration, ChromaticAberrationPrecise;
        public float ChromaticAberrationOffset = 1;
        /// <summary>
        /// The initial value belongs to the first name alone: LensCurvature starts on,
        /// LensCurvaturePrecise starts off.
        /// </summary>
        public bool LensCurvature = true, LensCurvaturePrecise;
        public float LensCurvaturePower = 1.1f;
        public float FilmGrain = .5f, FilmGrainScale = 4, Vignetting = .5f;
        public bool ColorEffects = true;
        /// <summary>
        /// The near tint starts orange and the far one blue, each at half strength by the two
        /// fields below.
        /// </summary>
        public Color CloseTint = new(1, .5f, 0), FarTint = new(0, 0, 1);
        public float CloseTintStrength = .5f, FarTintStrength = .5f;
        public float DesaturateDarks = .5f, Haze = .5f, Fog = .5f;
        public Color FogTint = Color.White;
        public float SCurve = .5f;
    }

    [Stored]
    public sealed class BloomValues
    {
        public int Quality = 1;
        public Color Tint = Color.White;
        public float Threshold = .5f, Intensity = .5f, Softness = .5f;
    }

    [Stored]
    public sealed class DOFValues
    {
        public float FocalLengthMultiplier = .33f, DepthCompression = 4, DOFStrength = 1;
        public bool DoubleIntensityBlur;
    }

    [Stored]
    public sealed class ColorGradingValueList
    {
        public float Exposure = 1;
        public bool UseToneMapping, UseDithering;
        public float BlendAmount;
        /// <summary>
        /// An empty name means that no texture is chosen; all three start so.
        /// </summary>
        [Refer(typeof(Texture))] public string LutTexture = "", LutBlendTexture = "", MaskTexture = "";
        public bool UseDepthMask;
        /// <summary>
        /// Both keys, at 0 and at 1, have the value 1, so the mask starts with equal weight at its
        /// two ends.
        /// </summary>
        public Curve DepthMaskCurve = new(new CurveKey(0, 1), new CurveKey(1, 1));
        public bool UseVolumes;
        public float ExitVolumeBlendTime = 1;
        public string TriggerVolumeName = "";
        /// <summary>
        /// -1 has every bit set, so as a mask it starts by including all layers.
        /// </summary>
        public int VolumeCollisionMask = -1;
    }
}

[FactoryMenu("PostEffect", 390000)]
public sealed class ovPostEffectValueFactory() : ovFactory<ovPostEffectValueList>("PostEffectValueFactory");
