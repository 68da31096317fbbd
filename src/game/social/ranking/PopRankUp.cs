namespace Game;

// The player has risen: his new rank, and the one just below it.
public sealed class PopRankUp : PopUpPage
{
    [Stored] public Sprite oldRankIcon, oldSubRankIcon, newRankIcon, newSubRankIcon;
    [Stored] public Label oldRankName, newRankName;

    public override void EnterPopUp() => EnterPopUp(default(ProcessAction));

    public override void EnterPopUp(ProcessAction? then)
    {
        base.EnterPopUp(then);
        bPopUpOpen = true;
        Util.PlaySound(Cue.RankUp, UISound.Trigger.Custom);
        UIUtil.ShowRank(Math.Max(1, Me.Level - 1), oldRankIcon, oldSubRankIcon, oldRankName);
        UIUtil.ShowRank(Me.Level, newRankIcon, newSubRankIcon, newRankName);
    }

    [Handler] public void OnClick_Close() => ClosePopUp();

    public override void ClosePopUp()
    {
        CloseItself();
        CallAction();
    }
}
