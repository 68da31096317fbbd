/*
 * Shows the levels of the player and his soldier after a match, and the items won. The match's
 * experience is added here to the present totals, so UpdateRewardState has to be called before
 * those totals contain it, or it would count twice.
 */
namespace Game;

// What a match has brought: the levels after it, and its items.
public sealed class MultiReward : Component
{
    [Stored] public SceneObject objGrid;
    [Stored] public Label[] uiOption = [];
    [Stored] public Label? uiUserName, uiUserAddExp, uiCharacterName, uiCharacterAddExp;
    [Stored] public Label uiUserLevel, uiUserExp, uiCharacterLevel, uiCharacterExp;
    [Stored] public Sprite uiUserGage, uiCharacterGage;

    public void UpdateRewardState(GameRewardData data)
    {
        // Without a lobby player or his character data the soldier starts from 0, and only the
        // match's experience is shown.
        int soldiersExp = Registry.GetLobbyPlayer(UserSlotType.Master)?.CharacterInvenData?.exp ?? 0;
        ShowLevel(EExpType.User, Me.UserEXP + data.exp, uiUserLevel, uiUserExp, uiUserGage);
        ShowLevel(EExpType.Character1, soldiersExp + data.exp, uiCharacterLevel, uiCharacterExp, uiCharacterGage);
        var kinds = new List<ItemInven>();
        UIUtil.GetItemList(data.rewardItems, kinds);
        kinds.ForEach(objGrid.Get<LobbyGrid>()!.AddRewardItem);
        // The cells are arranged once, after the last item has been added.
        objGrid.Get<Grid>()!.Reposition();
    }

    static void ShowLevel(EExpType type, int exp, Label level, Label share, Sprite gauge)
    {
        // One percentage feeds both the text and the gauge: 45 gives "45%" and a fill of 0.45.
        int percent = QZManager.GetExpPercentFromExp(type, exp);
        (level.Text, share.Text, gauge.FillAmount) = ($"{Text(22125)} {QZManager.GetLevelFromExp(type, exp)}", percent + "%", percent * .01f);
    }
}
