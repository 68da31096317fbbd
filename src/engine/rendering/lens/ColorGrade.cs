namespace Engine;

/// Replaces each colour by what a look-up picture says: so many squares side by side as each is wide, red to the right, green
/// down, blue from square to square. A component of the camera's object; works while it is on.
[Stored]
public sealed class ColorGrade : Component
{
    public float Exposure = 1;
    public bool ToneMapping, Dithering;

    /// From the first look-up picture to the second.
    public float BlendAmount;
    public Texture? LookUp, LookUpBlend;

    /// Where the grading shows: its brightness is the share.
    public Texture? Mask;

    /// Lets the grading depend on the distance: the curve runs from near to far.
    public bool DepthMask;
    public Curve DepthMaskCurve = new();

    /// Level parts with a grading of their own.
    public bool Volumes;
    public float VolumeExitTime = 1;
    public int VolumeLayers = -1;
    public SceneObject? Trigger;
}
