namespace Game;

// A friend who can be taken along into a match, or how long he still rests.
public sealed class Friend_HireItem : Component
{
    [Stored] public PlayerLine line;
    [Stored] public Label uiLevel, uiAtk, uiDef, uiLoginState;
    [Stored] public SceneObject uiSelect, uiDisableImg, UIGuest;
    [Stored] public SceneObject[] uiButtonStyle = [];       // by eFriendHireState

    public stFriendInfo item = new();

    public void SetItem(stFriendInfo item, int index)
    {
        this.item = item;
        line.Show(item);
        uiLevel.Text = QZManager.GetLevelFromExp(EExpType.User, item.exp).ToString();
        (uiAtk.Text, uiDef.Text) = (item.fire_point.Written(), item.defence_point.Written());
        UIGuest.Active = item.nick == Registry.guestNick;
        UpdateHireTime();
        ChangeButtonState(item.hireState);
    }

    public void UpdateHireTime()
    {
        var left = item.hire_datetime - GameRegistry.ServerNow;
        uiLoginState.Text = (left > TimeSpan.Zero ? left : TimeSpan.Zero).ToString(@"hh\:mm\:ss");
    }

    public void ChangeButtonState(eFriendHireState state)
    {
        uiButtonStyle.ShowOnly((int)state);
        (uiSelect.Active, uiDisableImg.Active) = (state == eFriendHireState.Hire, state == eFriendHireState.Timer);
    }

    // No list of the lobby hires by hand.
    [Handler] public void Click_Choice() { }
    [Handler] public void Click_CancleChoice() { }
}
