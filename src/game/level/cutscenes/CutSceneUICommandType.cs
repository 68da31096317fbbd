namespace Game;

// Which part of a match's interface a cut scene works on.
public enum CutSceneUICommandType
{
    TotalUIObject = 0,
    MainObject = 1,
    CutObject = 2,
}
