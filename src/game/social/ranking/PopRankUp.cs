namespace Game;

// The player has risen: his new rank, the one just below it, and what the lobby had promised him for it.
public sealed class PopRankUp : PopUpPage
{
    const int MostOpened = 3, InShopText = 20080;

    [Stored] public Sprite oldRankIcon, oldSubRankIcon, newRankIcon, newSubRankIcon;
    [Stored] public Label oldRankName, newRankName;
    [Stored] public Label uiLevels;                 // all the way since he last heard of a rise; by levels the shop says what opens
    [Stored] public SceneObject objRise;            // hangs lower where nothing has opened
    [Stored] public SceneObject objOpened;
    [Stored] public Label uiOpenedTitle;
    [Stored] public LobbyGrid uiOpened;

    public override void EnterPopUp()
    {
        bPopUpOpen = true;
        Util.PlaySound(Cue.RankUp, UISound.Trigger.Custom);
        UIUtil.ShowRank(Math.Max(1, Me.Level - 1), oldRankIcon, oldSubRankIcon, oldRankName);
        UIUtil.ShowRank(Me.Level, newRankIcon, newSubRankIcon, newRankName);
        uiLevels.Text = $"{LevelText(Data.HeardOfLevel)} → {LevelText(Me.Level)}";
        ShowOpened(UnlockPop_Control.OpenedByLevels(Data.HeardOfLevel, Me.Level));
        Data.HeardOfLevel = Me.Level;
    }

    // The next one that he was promised comes first. After a leap their number stands for the rest.
    void ShowOpened(List<UnLockTableInfo> opened)
    {
        const float Lower = -34;
        objOpened.Active = opened.Count > 0;
        objRise.LocalPosition = new(0, opened.Count > 0 ? 0 : Lower, 0);
        uiOpenedTitle.Text = opened.Count > MostOpened ? $"{Text(InShopText)} ({opened.Count})" : Text(InShopText);
        uiOpened.Refill(opened[..Math.Min(opened.Count, MostOpened)], row =>
        {
            var card = uiOpened.AddItem()!.Get<UnlockItem>()!;
            card.SetItem(row);
            card.Chosen = () => GoTo(row);
        });
    }

    static string LevelText(int level) => $"{Text(22125)} {level}";

    // To where it is sold. "Back" leads here from there, and on to his next match.
    void GoTo(UnLockTableInfo opened)
    {
        CloseItself();
        if (UnlockContent.Of(opened)?.Kind == Pop_TwoButton.eType_pop.UnLock_Weapon) Lobby.GoToNewGun(opened.ContentID);
        else Lobby.GoToShelf(MainMarket.Soldiers);
    }

    [Handler] public void OnClick_Close() => ClosePopUp();

    public override void ClosePopUp() => CloseItself();
}
