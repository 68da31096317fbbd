namespace Game;

// What the level scripts will bring.
public partial class NaviArowUI
{
    public void PlayOnOff(bool flag, bool bArrowNotDraw) { }
}

public sealed partial class CutSceneControl
{
    public void TutorialSkillButtonCheckExit() { }
}
