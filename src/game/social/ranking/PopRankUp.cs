namespace Game;

// The player has risen: his new rank, and the one just below it.
public sealed class PopRankUp : PopUpPage
{
    [Stored] public Sprite oldRankIcon, oldSubRankIcon, newRankIcon, newSubRankIcon;
    [Stored] public Label oldRankName, newRankName;
    [Stored] public Label oldLevel, newLevel;       // by which the shop says what opens

    [Stored] public Label uiLevels;                 // all the way since he last heard of a rise, if that is more than one level

    public override void EnterPopUp()
    {
        bPopUpOpen = true;
        Util.PlaySound(Cue.RankUp, UISound.Trigger.Custom);
        UIUtil.ShowRank(Math.Max(1, Me.Level - 1), oldRankIcon, oldSubRankIcon, oldRankName);
        UIUtil.ShowRank(Me.Level, newRankIcon, newSubRankIcon, newRankName);
        (oldLevel.Text, newLevel.Text) = (LevelText(Math.Max(1, Me.Level - 1)), LevelText(Me.Level));
        uiLevels.Text = Data.HeardOfLevel < Me.Level - 1 ? $"{LevelText(Data.HeardOfLevel)} → {LevelText(Me.Level)}" : "";
        Data.HeardOfLevel = Me.Level;
    }

    static string LevelText(int level) => $"{Text(22125)} {level}";

    [Handler] public void OnClick_Close() => ClosePopUp();

    public override void ClosePopUp() => CloseItself();
}
