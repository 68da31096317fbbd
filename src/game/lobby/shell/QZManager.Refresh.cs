/*
 * Fetches the player's data again as a chain of web calls, driven by _stateLobbyRefresh.
 * RefreshLobbyData puts up the wait overlay and runs a loop that asks Refresh for the work of the
 * present state and waits for it; the answer to that work sets the next state. Complete_Refresh
 * and Error have no work, so either ends the loop, and only the first counts as success. State and
 * counter are shared fields, so one refresh must end before another begins.
 */
namespace Game;

// Back in the lobby, all that a match may have changed is fetched anew, behind the wait overlay.
public sealed partial class QZManager
{
    /// <summary>
    /// The numbers give the order of the steps, since Next adds 1. There is no 1, which is why
    /// Start names GetUserInfo itself.
    /// </summary>
    public enum eState_LobbyRefresh
    {
        Error = -1,
        Start = 0,
        GetUserInfo = 2,
        GetCharacterInfo = 3,
        GetWeaponInfo = 4,
        GetInvenInfo = 5,
        GetStarPointInfo = 6,
        GetActPlayInfo = 7,
        GetMissionInfo = 8,
        GetPvPInfo = 9,
        Complete_Refresh = 10,
    }

    const int RefreshSteps = 8;

    eState_LobbyRefresh _stateLobbyRefresh;
    int refreshLobbyDataCount;

    public Steps RefreshLobbyData(OnWebNetworkComplete onComplete)
    {
        bool ok = false;
        _stateLobbyRefresh = eState_LobbyRefresh.Start;
        RefreshLobbyDataWaitUIMsg_Start();
        yield return Run(_RefreshLobbyData(done => ok = done));
        if (!ok) Log.Error("RefreshLobbyData() Refresh Lobby Data Failed");
        onComplete(ok);
    }

    Steps _RefreshLobbyData(OnWebNetworkComplete onComplete)
    {
        try
        {
            while (true)
            {
                // A pause holds back only the next step; one that has begun runs on. A step that
                // ended without moving the state would be started again.
                if (isPauseWebProtocol) yield return Wait.Frame;
                else if (Refresh(_stateLobbyRefresh) is not { } work) break;
                else yield return Wait.For(work);
            }
        }
        finally
        {
            // The overlay goes down before onComplete is called, after a failure as well.
            RefreshLobbyDataWaitUIMsg_End();
        }
        onComplete(_stateLobbyRefresh == eState_LobbyRefresh.Complete_Refresh);
    }

    // None at the end. The stars come without a message of their own.
    Steps? Refresh(eState_LobbyRefresh state)
    {
        if (state is >= eState_LobbyRefresh.GetUserInfo and <= eState_LobbyRefresh.GetPvPInfo and not eState_LobbyRefresh.GetStarPointInfo)
            RefreshLobbyDataWaitUIMsg();
        // Items and the PvP record call Next(true) whatever came, so a failure there does not stop
        // the refresh.
        return state switch
        {
            eState_LobbyRefresh.Start => Say(true, _ => _stateLobbyRefresh = eState_LobbyRefresh.GetUserInfo),
            eState_LobbyRefresh.GetUserInfo => Profile(Next),
            eState_LobbyRefresh.GetCharacterInfo => Characters(Next),
            eState_LobbyRefresh.GetWeaponInfo => Weapons(Next),
            eState_LobbyRefresh.GetInvenInfo => Items(_ => Next(true)),
            eState_LobbyRefresh.GetStarPointInfo => _protocol.GetStarCountInfo(Me.USN, Next),
            eState_LobbyRefresh.GetActPlayInfo => _protocol.GetActPlayInfo(Me.USN, Next),
            eState_LobbyRefresh.GetMissionInfo when MissionCore.instance == null => _protocol.LoadMissionResult(Me.USN, Next),
            eState_LobbyRefresh.GetMissionInfo => MissionCore.Get(eMissionManager.Mission).Refresh(false, Next),
            eState_LobbyRefresh.GetPvPInfo => GetMyPvPRecord(_ => Next(true)),
            _ => null,
        };

        void Next(bool isSuccess)
        {
            if (!isSuccess) Log.Error($"RefreshLobbyData() Refresh lobby data Failed. - Lobby state: {state}");
            // Counts from the step that asked, not from the field: GetInvenInfo (5) leads to 6,
            // and GetPvPInfo (9) to 10, the end.
            _stateLobbyRefresh = isSuccess ? state + 1 : eState_LobbyRefresh.Error;
        }
    }

    public void RefreshLobbyDataWaitUIMsg_Start()
    {
        Boxes.Start_LoadWaitUI("", false);
        Boxes.RefreshLobbyData_Loading = true;
        refreshLobbyDataCount = 0;
    }

    public void RefreshLobbyDataWaitUIMsg()
    {
        // Capped, so that a further call at 8 still shows (8/8).
        refreshLobbyDataCount = Math.Min(RefreshSteps, refreshLobbyDataCount + 1);
        Boxes.SetMsg_LoadWaitUI(5002, $"({refreshLobbyDataCount}/{RefreshSteps})", true);
    }

    public void RefreshLobbyDataWaitUIMsg_End()
    {
        Boxes.End_LoadWaitUI();
        Boxes.RefreshLobbyData_Loading = false;
        refreshLobbyDataCount = 0;
    }
}
