namespace Game;

// Runs the cut scenes of a level. None where a level has none.
public sealed partial class CutSceneControl : Component
{
    public static CutSceneControl? instance => null;

    public bool IsCutscenePlaying() => false;
}
