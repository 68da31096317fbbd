using Done = Game.QZManager.OnWebNetworkComplete;

namespace Game;

// Changes who the player is, and who stands beside him. Each of these tells him how it went.
public sealed partial class LobbyUI
{
    const int ChangedText = 7139, NoMasterText = 7162, SeatedText = 23026;

    readonly Errand characterChange = new(EPopUpMenu.POP_Stop);

    // The soldier becomes the player's own character, and the one whom he shows.
    public void WearSkin(long isn, Action? then = null)
    {
        if (EquipmentOf(UserSlotType.Master) is not { } master) Say(NoMasterText);
        else Change(done => SaveAndGetUserInfo(master, isn, done), then);
    }

    // The mercenary takes the player's own slot.
    public void MakeMaster(long isn)
    {
        if (Belongings.Carries(UserSlotType.Mercenary1, isn) || Belongings.Carries(UserSlotType.Mercenary2, isn)) Say(SeatedText);
        else if (EquipmentOf(UserSlotType.Master) is { } master) Change(done => SaveAndGetEquipInfo(master, isn, done));
        else Change(done => NewSaveAndGetEquipInfo(isn, done));
    }

    // The mercenary takes the first seat, and the weapon that belongs to it.
    public void SeatMercenary(long isn)
    {
        if (!Belongings.IsInSlot(isn)) Change(done => Seat(isn, done));
    }

    // Whatever part of it the server has taken, the lobby then shows what the server has.
    void Change(Func<Done, Steps> save, Action? then = null)
    {
        characterChange.Start(SaveAndReload, ok =>
        {
            UpdateLobbyCharacter();
            UpdatePage();
            PopPvPUserInfo.PvP_MyInfo.InitMyInfo();
            then?.Invoke();
            Say(ok ? ChangedText : NotSavedText);
        });

        Steps SaveAndReload(Done done)
        {
            bool saved = false;
            yield return Wait.For(save(ok => saved = ok));
            yield return Wait.For(Data.ReloadLoadouts(ok => done(saved && ok)));
        }
    }

    static Steps SaveAndGetUserInfo(EquipData master, long isn, Done done)
    {
        bool ok = false;
        var worn = master.Clone();
        worn.c_isn = isn;
        yield return Wait.For(Data.SaveEquipInfo(worn, Take));
        if (ok) yield return Wait.For(Data.SaveSkinEuqip(isn, Take));
        if (!ok) yield break;
        Me.lSelectedCharacterISN = isn;
        yield return Wait.For(Data.GetUserInfo(Take));
        if (ok) yield return Wait.For(Data.GetCharacterInfo(done));

        void Take(bool result) => ok = result;
    }

    // A mercenary brings the weapon that was put aside with him; one without any takes over weapon A.
    static Steps SaveAndGetEquipInfo(EquipData master, long isn, Done done)
    {
        int serial = unchecked((int)master.c_isn);      // the server's row has no more bits
        var outgoing = new EquipData { slot_no = serial, c_isn = serial, helper_f = 'Y' };
        var (incoming, stored) = (master.Clone(), Registry.GetEquipData(isn));
        incoming.c_isn = isn;
        if (stored.a_isn != 0)
        {
            outgoing.SetWeapon(EUIWeaponSlot.SlotA, master.a_isn, master.a_itemcode);
            incoming.SetWeapon(EUIWeaponSlot.SlotA, stored.a_isn, stored.a_itemcode);
        }
        yield return Wait.For(Data.SaveEquipInfo(outgoing, static _ => { }));
        yield return Wait.For(Data.SaveEquipInfo(incoming, done));
    }

    static Steps NewSaveAndGetEquipInfo(long isn, Done done)
    {
        const int secondSeat = 2;
        Registry.SetLobbyPlayer(UserSlotType.Master, isn);
        var stored = Registry.GetEquipData(isn);
        return Data.SaveEquipInfo(Me.USN, secondSeat, stored.a_itemcode, stored.a_isn, "", 0, isn, 'Y', done);
    }

    static Steps Seat(long isn, Done done)
    {
        if (EquipmentOf(UserSlotType.Mercenary1)?.Clone() is not { } seat)
            return Data.SaveEquipInfo((int)UserSlotType.Mercenary1, isn, done);
        seat.c_isn = isn;
        return Data.SaveEquipInfo(seat, done);
    }
}
