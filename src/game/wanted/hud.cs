namespace Game;

// With the cut scenes.
public partial class CutSceneControl
{
    public bool HoldsTheClock => false;     // a sequence with RemainTimePause is playing
    public void CutsceneExitButtonOn() { }
}
