using System.Linq;

namespace Game;

// Passes what the lobby server says about the party on to its room, if the player has been there.
public sealed partial class LobbyUI
{
    // The player is in the room, or "back" leads there.
    public bool IsPartyRoomOpen => GetCurrentPage() == ELobbyPage.MultiPVP_Party || PageStack.Contains(ELobbyPage.MultiPVP_Party);

    void LeavePartyRoom()
    {
        NetUtil.OnSend_WY_PARTY_LEAVE_REQ();
        Clear_Chat_MultiParty();
    }

    public MultiPvP_Party? GetMultiPartyPage() =>
        objLobbyPage.ElementAtOrDefault((int)ELobbyPage.MultiPVP_Party) is var place && place != null
        && place.Get<MultiPvP_Party>() is var room && room != null && room.pageOpen ? room : null;

    public void RefreshUI_MultiParty() => TellParty(static room =>
    {
        room.RefreshUI();
        room.RefreshUI_FriendList(Multi_FriendInviteTab.Everybody);
    });

    public void RefreshUI_MultiParty_PartyList()
    {
        TellParty(static room => room.RefreshUI());
        LoadObjLobbyPage((int)ELobbyPage.MultiStart);
    }

    public void RefreshUI_MultiParty_FriendList(long usn) => TellParty(room => room.RefreshUI_FriendList(usn));
    public void OnRecv_Chat_MultiParty(string nickname, string text) => TellParty(room => room.OnRecv_Chat(nickname, text));
    public void Clear_Chat_MultiParty() => TellParty(static room => room.ClearChattingMessage());

    // A fault of the room must not keep the messages behind this one from being read.
    void TellParty(Action<MultiPvP_Party> tell)
    {
        try
        {
            if (GetMultiPartyPage() is var room && room != null) tell(room);
        }
        catch (Exception e)
        {
            Log.Error(e);
        }
    }
}
