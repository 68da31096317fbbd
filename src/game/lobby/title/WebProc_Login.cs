/*
 * Runs the log-in as a chain of steps, with _loginState naming the present one. ProcessLogin asks
 * Work for the step's routine, waits for it and looks at the state again; the step's callback has
 * meanwhile moved the state on or set it to Error. A state without work ends the loop, and only
 * LoginComplete is reported as success. Init must come before ProcessLogin, and a pause keeps the
 * loop from starting another step.
 */
using static Game.eLoginState;

namespace Game;

// Logs the player in and then loads all that is his, one call a step. Only a whole log-in opens the lobby.
public sealed class WebProc_Login : Component
{
    public delegate void OnLoginProcCallback(eLoginState state, bool isSuccess);

    /// <summary>
    /// BeginScene shows this number to the player when the log-in fails.
    /// </summary>
    public int errLoginState = -1;      // the step that failed; -1: none

    WebProtocols _protocol;
    eLoginState _loginState;
    bool isProcComplete, isPauseWebProtocol;

    protected override void Created() => _protocol = Protocols;

    /// <summary>
    /// Clears isProcComplete; without that, a second ProcessLogin would end at once and never call
    /// back.
    /// </summary>
    public void Init() => (_loginState, isProcComplete) = (Start, false);
    public void PauseProtocol() => isPauseWebProtocol = true;
    public void ResumeProtocol() => isPauseWebProtocol = false;
    public void Destroy() => Object.Destroy();

    // A notice that was shown during the log-in has been closed.
    public void OnClick_CloseNotice()
    {
        Boxes.Start_LoadWaitUI(10045, "", false);
        ResumeProtocol();
        // Steps past the one that showed the notice, so that step must pause and leave the state
        // on itself.
        _loginState++;
    }

    public Steps ProcessLogin(OnLoginProcCallback onLoginComplete)
    {
        while (!isProcComplete)
        {
            // Tested between steps only. A step that neither pauses nor moves the state is run
            // again.
            if (isPauseWebProtocol) yield return Wait.Frame;
            else if (Work(_loginState) is { } work) yield return Wait.For(work);
            else
            {
                // Reached on Error as well as on LoginComplete, so the callback comes once for
                // each run that gets here.
                isProcComplete = true;
                Log.Write("The log-in has ended");
                onLoginComplete(_loginState, _loginState == LoginComplete);
            }
        }
    }

    // What a step does; its answer moves the log-in on. Next: whatever came. None at the end.
    Steps? Work(eLoginState state) => state switch
    {
        Start => Begin(),
        LoginRequest => _protocol.LoginRequest_NEW(TakeLogin),
        GetAndroidMetaData => AskDevice(),
        GetGameServerIPInfo => _protocol.GetGameServerIPInfo(OnProtocolComplete),
        GetUserInfo => LoadUser(),
        GetCharacterInfo => _protocol.GetCharacterInfo(Me.USN, TakeCharacters),
        GetWeaponInfo_newf => _protocol.GetWeaponInfo(Me.USN, OnProtocolComplete),
        GetInvenInfo_newf => _protocol.GetInvenInfo(Me.USN, OnProtocolComplete),
        MakeEquipInfo_newf => _protocol.MakeEquipInfo(OnProtocolComplete),
        GetEquipInfo => _protocol.GetEquipInfo(Me.USN, OnProtocolComplete),
        GetSkillEquipInfo => _protocol.GetSkillEquipInfo(Me.USN, OnProtocolComplete),
        GetWeaponInfo => LoadWeapons(),
        GetInvenInfo => LoadItems(),
        GetPvPInfo => Data.GetMyPvPRecord(OnProtocolComplete),
        GetStarCountInfo => _protocol.GetStarCountInfo(Me.USN, OnProtocolComplete),
        GetMissionInfo => MissionCore.Get(eMissionManager.Mission).Refresh(false, OnProtocolComplete),
        GetEventMissionList => _protocol.GetEventMissionList(Next),
        GetEventMissionInfo => MissionCore.Get(eMissionManager.EventMission).Refresh(false, OnProtocolComplete),
        GetGunRecordList => _protocol.GetGunRecordInfo(Me.USN, OnProtocolComplete),
        GetGunRecordMissionList => MissionCore.Get(eMissionManager.GunMission).Refresh(false, OnProtocolComplete),
        GetFriendInfo => LoadFriends(),
        GetMailInfo => LoadMail(),
        GetAttendanceInfo => _protocol.GetAttendanceInfo(Me.USN, Next),
        GetAttendanceContinueInfo => _protocol.GetAttendanceContinueInfo(Me.USN, Me.attendance_event_no, Next),
        GetShopInfo => _protocol.GetStoreList(0, OnProtocolComplete),
        GetPopShopInfo => _protocol.Load_Popup_ShopItems(OnProtocolComplete),
        GetDailyBuyInfo => _protocol.GetDailyBuyInfo(Me.USN, Next),
        GetPlatformFriendInfo => Data.GetPlatformFriendInfo(OnProtocolComplete),
        GetActPlayInfo => _protocol.GetActPlayInfo(Me.USN, Next),
        GetClanInfo => LoadClan(),
        GetDispatchInfo => _protocol.GetSendTroopList(Me.USN, OnProtocolComplete),
        _ => null,
    };

    /// <summary>
    /// For steps the game can do without: a failed answer also moves on. Like every ++ here, it
    /// follows the numbers of eLoginState and not the order of the lines in Work, and a number
    /// without a line there would end the log-in as failed.
    /// </summary>
    void Next(bool isSuccess) => _loginState++;

    /// <summary>
    /// For steps the log-in cannot do without: a failed answer ends it.
    /// </summary>
    void OnProtocolComplete(bool isSuccess)
    {
        if (isSuccess) _loginState++;
        else Fail();
    }

    void Fail()
    {
        Log.Warn($"Login Failed \nProtocol: {_loginState}\nError code: {WebLine.RecvInfo.logicErrorCode}\n");
        // Must be kept before the next line overwrites the state, or the failed step would be
        // lost.
        errLoginState = (int)_loginState;
        _loginState = Error;
    }

    // A log-in makes an account for a text that the server does not know. So where the player's files may be damaged, it is asked first.
    Steps Begin()
    {
        // A guest is looked up only if his files are in doubt. A provider's player is checked only
        // if he came the same way last time and a guest file lies on the device, for only then can
        // he be that guest.
        if (Me.LoginType == eLoginType.TYPE_DEVICE)
        {
            if (GuestAccountData.IsDoubtful) yield return Wait.For(FindGuest());
        }
        else if (Me.LoginType == PluginManager.LastLoginType && GuestAccountData.IsFileExists()) yield return Wait.For(CheckWayIn());
        // An unanswered question has already set Error, which must not be overwritten.
        if (_loginState != Error) _loginState = LoginRequest;
    }

    // His text stands in two files.
    Steps FindGuest()
    {
        string written = GuestAccountData.LoadGuestAccountData(), own = Device.Current.InstallationId,
            account = GuestAccountData.IsReadable(written) ? written : own;
        // The later known text replaces the earlier. If both are known, the written one wins; if
        // only the device's own is known, that one is taken; if neither is, the choice made above
        // stands.
        foreach (string text in (string[])[own, written])       // what is written counts more
        {
            yield return Wait.For(Ask(text, known => account = known ? text : account));
            if (_loginState == Error) yield break;
        }
        // The file is written only when the choice differs from what was read.
        if (account != written) GuestAccountData.Keep(account);
        Me.Account = account;
    }

    // Who is said to have come by a provider last time, but is known as a guest only, is that guest.
    Steps CheckWayIn()
    {
        // Kept so that they can be put back if the guest is not known either.
        var (type, account) = (Me.LoginType, Me.Account);
        bool isKnown = false;
        yield return Wait.For(Ask(account, known => isKnown = known));
        if (isKnown || _loginState == Error) yield break;
        (Me.LoginType, Me.Account) = (eLoginType.TYPE_DEVICE, GuestAccountData.LoadGuestAccountData());
        // Ask reads Me.LoginType when it is called, so the guest's type has to be set before this.
        yield return Wait.For(Ask(Me.Account, known => isKnown = known));
        if (isKnown) PluginManager.SetLastLoginType(eLoginType.TYPE_GUEST);
        else (Me.LoginType, Me.Account) = (type, account);
    }

    // Without an answer the log-in fails.
    Steps Ask(string account, Action<bool> onAnswer) => _protocol.CheckPlatformUSN(Me.LoginType, account, (ok, usn) =>
    {
        // A number above 0 means that the server knows the account. An answer of "unknown" is
        // still an answer and fails nothing.
        if (ok) onAnswer(usn > 0);
        else Fail();
    });

    // An account that waits for its deletion goes no further, but that is no fault of a step.
    void TakeLogin(bool isSuccess)
    {
        // Sets Error without Fail, so errLoginState stays -1. BeginScene sees isWaitingDropOut and
        // offers to cancel the deletion.
        if (isSuccess && Core.ScenePresenter is BeginScene { isWaitingDropOut: true }) _loginState = Error;
        else OnProtocolComplete(isSuccess);
    }

    Steps AskDevice()
    {
        // This routine ends before the answer may have come, and without the pause the loop would
        // ask again. The pause comes before the request, so an answer that arrives at once can
        // still lift it.
        PauseProtocol();
        Platform.GetAndroidMetaData((ok, _) =>
        {
            if (ok) _loginState = GetGameServerIPInfo;
            else Fail();
            // Only after the state is set, or the loop could repeat this step.
            ResumeProtocol();
        });
        yield break;
    }

    // Also tells the server how much content this device has.
    Steps LoadUser()
    {
        ContentStage.Begin(0);
        // A negative stage is not reported.
        if (ContentStage.Installed >= 0) Data.Save_Resources_Index(ContentStage.Installed);
        return _protocol.GetUserInfo(Me.USN, OnProtocolComplete);
    }

    void TakeCharacters(bool isSuccess)
    {
        // A new account goes through the _newf steps, which prepare weapons, items and equipment;
        // an old one jumps straight to GetEquipInfo.
        if (isSuccess) _loginState = Me.LogInInfo.new_f ? GetWeaponInfo_newf : GetEquipInfo;
        else Fail();
    }

    Steps LoadWeapons()
    {
        Me.ClearWeapon();
        yield return Wait.For(_protocol.GetWeaponInfo(Me.USN, OnProtocolComplete));
        // The callback has already moved the state on, but ProcessLogin still waits for this
        // routine, so the repair ends before the next step begins.
        if (_loginState != Error && !Me.LogInInfo.new_f && ContentStage.Installed < 1) yield return Wait.For(RepairEquipment());
    }

    // Old accounts may lack equipment: they get the weapons and the character that everybody begins with.
    Steps RepairEquipment()
    {
        bool ok = false;
        if (Registry.GetLobbyPlayer(UserSlotType.Master) is not { } master) yield break;
        var (rifle, sniper) = (Free(QZManager.StarterRifle), Free(QZManager.StarterSniper));
        long character = master.DefultCharacterInvensInfo();
        // If either weapon or the character is missing, the repair stops before anything is
        // changed.
        if (rifle.isn == 0 || sniper.isn == 0 || character == 0) yield break;
        var equipment = master.EquipData;
        (equipment.a_itemcode, equipment.a_isn, equipment.b_itemcode, equipment.b_isn, equipment.c_isn) =
            (rifle.itemcode, rifle.isn, sniper.itemcode, sniper.isn, character);

        yield return Wait.For(Data.SaveEquipInfo(UserSlotType.Master, Take));
        // If the equipment is not saved, the log-in goes on without the repair. Once it is saved,
        // a failure with the character below ends the log-in.
        if (!ok) yield break;
        yield return Wait.For(Data.SaveSkinEuqip(character, Take));
        if (!ok)
        {
            _loginState = Error;
            yield break;
        }
        // Reads back what the server now holds. The character is selected only if the user data
        // came; the two answers after that are not checked.
        yield return Wait.For(_protocol.GetUserInfo(Me.USN, Take));
        if (ok) Me.lSelectedCharacterISN = character;
        yield return Wait.For(_protocol.GetCharacterInfo(Me.USN, Take));
        yield return Wait.For(_protocol.GetEquipInfo(Me.USN, Take));

        void Take(bool done) => ok = done;

        // Takes the last weapon of this code that is not with another; with two free ones, the
        // later in the list is chosen.
        static WeaponInven Free(string code) =>
            Me.WeaponInvenData.FindLast(weapon => weapon.itemcode == code && !Belongings.IsWithAnother(weapon.isn));
    }

    Steps LoadItems()
    {
        Me.Clear(InvenDataClearType.Clear_ItemInven);
        // Uses Next, so the log-in goes on even if the items do not come.
        return _protocol.GetInvenInfo(Me.USN, Next);
    }

    Steps LoadFriends()
    {
        yield return Wait.For(_protocol.GetFriendList(Me.USN, FriendTab.Normal, Ignore));
        yield return Wait.For(_protocol.GetFriendList(Me.USN, FriendTab.AnswerList, Ignore));
        // Only the last list moves the state. If the first two did so as well, two steps would be
        // skipped.
        yield return Wait.For(_protocol.GetFriendList(Me.USN, FriendTab.RequestList, Next));
    }

    Steps LoadMail()
    {
        yield return Wait.For(_protocol.ReadMailList(Me.USN, false, Ignore));
        if (Me.VIP_Level > 0) yield return Wait.For(_protocol.GetDailyVIPReward(Me.USN, Ignore));
        // Moves on whatever the mail and the reward brought, since their answers are ignored.
        _loginState++;
    }

    Steps LoadClan()
    {
        bool ok = false;
        yield return Wait.For(_protocol.GetMyClanName(done => ok = done));
        // The clan's details are asked for only after its name was answered with success. Either
        // way the log-in goes on.
        if (ok) yield return Wait.For(_protocol.GetMyClanInfo(Ignore));
        _loginState++;
    }

    static void Ignore(bool isSuccess) { }
}
