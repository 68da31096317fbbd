namespace Game;

// The system's messages: what each box is for stands with its type.
public sealed partial class UI_BeforeLoadBundle
{
    const int LobbyLostText = 8015;

    public void Popup_Messagebox(string message) => _pop_OneBtn.EnterPopUp(Pop_OneButton.eType_pop.Message, message);
    public void Popup_ErrorAndQuit(string message) => _pop_OneBtn.EnterPopUp(Pop_OneButton.eType_pop.Quit, message);
    public void Popup_Restart(string message) => _pop_OneBtn.EnterPopUp(Pop_OneButton.eType_pop.Restart, message);
    public void Popup_RetryConnect_LobbyServer() =>
        _pop_OneBtn.EnterPopUp(Pop_OneButton.eType_pop.RetryConnectLobbyServer, Text(LobbyLostText));

    public void Popup_StoreUpdate(string message, string url) => _pop_TwoBtn.EnterPopUp(Pop_TwoButton.eType_pop.StoreUpdate, message, url);
    public void Popup_DropOut(string message) => Ask(Pop_TwoButton.eType_pop.DropOut, message);
    public void Popup_CancelDropOut(string message) => Ask(Pop_TwoButton.eType_pop.WaitDropOut, message);
    public void Popup_Logout(string message) => Ask(Pop_TwoButton.eType_pop.LogOut, message);

    // Whose saved game it is, the question shows by his rank and his name.
    public void Popup_AccountLoad(string message, string name, int level) => _pop_TwoBtn.EnterPopUp(Pop_TwoButton.eType_pop.AccountLoad,
        message, "", Topic.Of(10113, UIUtil.GetCurrRankIcon(level, "")) with { Name = name });

    public void Popup_ExitGame(string message) => Ask(Pop_TwoButton.eType_pop.ExitGame, message);
    public void Popup_GuestMessagebox(string message) => Ask(Pop_TwoButton.eType_pop.Guest, message);
    public void Popup_TrainingRetry(string message) => Ask(Pop_TwoButton.eType_pop.TrainingRestart, message);
    public void Popup_ClanDonation(string message) => Ask(Pop_TwoButton.eType_pop.ClanDonation, message);
    public void Popup_UnlockResouce(string message) => Ask(Pop_TwoButton.eType_pop.UnLock_Recource, message);

    // Something new is open to the player: a weapon, a character, a mode or a map; or it can be bought, for so much of that money.
    public void Popup_UnLockItem(string message_info, string message_info_title, string img, Pop_TwoButton.eType_pop type,
        (string Emblem, string Amount) price = default, string grade = "") =>
        Ask(type, $"{message_info}&{message_info_title}&{img}&{price.Emblem}&{price.Amount}&{grade}");

    void Ask(Pop_TwoButton.eType_pop type, string message) => _pop_TwoBtn.EnterPopUp(type, message, "");

    // Only what merely tells something: the other boxes wait for the player.
    public void Close_Messagebox()
    {
        if (_pop_OneBtn != null && _pop_OneBtn.typePopup is Pop_OneButton.eType_pop.Message or Pop_OneButton.eType_pop.NonButton)
            _pop_OneBtn.ClosePopup();
    }

    // An open question is answered with its left button.
    public void DeclineQuestion()
    {
        if (_pop_TwoBtn != null && _pop_TwoBtn.Object.Active) _pop_TwoBtn.OnClickButton_L();
    }

    public void CloseAllPopups()
    {
        if (_pop_OneBtn != null) _pop_OneBtn.ClosePopup();
        if (_pop_TwoBtn != null) _pop_TwoBtn.ClosePopup();
    }
}
