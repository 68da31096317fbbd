namespace Game;

// The player has risen: his new rank, and the one just below it.
public sealed class PopRankUp : PopUpPage
{
    [Stored] public Sprite oldRankIcon, oldSubRankIcon, newRankIcon, newSubRankIcon;
    [Stored] public Label oldRankName, newRankName;
    [Stored] public Label uiLevels;                 // all the way since he last heard of a rise; by levels the shop says what opens

    public override void EnterPopUp()
    {
        bPopUpOpen = true;
        Util.PlaySound(Cue.RankUp, UISound.Trigger.Custom);
        UIUtil.ShowRank(Math.Max(1, Me.Level - 1), oldRankIcon, oldSubRankIcon, oldRankName);
        UIUtil.ShowRank(Me.Level, newRankIcon, newSubRankIcon, newRankName);
        uiLevels.Text = $"{LevelText(Data.HeardOfLevel)} → {LevelText(Me.Level)}";
        Data.HeardOfLevel = Me.Level;
    }

    static string LevelText(int level) => $"{Text(22125)} {level}";

    [Handler] public void OnClick_Close() => ClosePopUp();

    public override void ClosePopUp() => CloseItself();
}
