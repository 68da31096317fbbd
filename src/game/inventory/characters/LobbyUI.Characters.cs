using Done = Game.QZManager.OnWebNetworkComplete;

namespace Game;

// Changes who the player is, and who stands beside him. Each of these tells him how it went.
public sealed partial class LobbyUI
{
    const int ChangedText = 7139, NoMasterText = 7162, SeatedText = 23026;

    readonly Errand characterChange = new(EPopUpMenu.POP_Stop);

    // The soldier becomes the player's own character, and the one whom he shows. He keeps the weapon of a soldier before him.
    public void WearSkin(long isn, Action? then = null)
    {
        if (EquipmentOf(UserSlotType.Master) is not { } master) Refuse(NoMasterText);
        else Change(done => SaveAndGetUserInfo(master, isn, done), then);
    }

    // The mercenary takes the player's own slot.
    public void MakeMaster(long isn)
    {
        if (Belongings.Carries(UserSlotType.Mercenary1, isn) || Belongings.Carries(UserSlotType.Mercenary2, isn)) Refuse(SeatedText);
        else if (EquipmentOf(UserSlotType.Master) is { } master) Change(done => SaveAndGetEquipInfo(master, isn, done));
        else Change(done => NewSaveAndGetEquipInfo(isn, done));
    }

    // The mercenary takes the first seat, and its weapon if he has none.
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
            Say(ok, ChangedText, NotSavedText);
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
        if (Belongings.IsSoldier(master.c_isn))
        {
            var worn = master.Clone();
            worn.c_isn = isn;
            yield return Wait.For(Data.SaveEquipInfo(worn, Take));
        }
        else yield return Wait.For(TakePlace(master, isn, Belongings.WeaponFor(isn, master), Take));
        if (ok) yield return Wait.For(Data.SaveSkinEuqip(isn, Take));
        if (!ok) yield break;
        Me.lSelectedCharacterISN = isn;
        yield return Wait.For(Data.GetUserInfo(Take));
        if (ok) yield return Wait.For(Data.GetCharacterInfo(done));

        void Take(bool result) => ok = result;
    }

    static Steps SaveAndGetEquipInfo(EquipData master, long isn, Done done) =>
        TakePlace(master, isn, Belongings.WeaponFor(isn, master), done);

    // Weapon A is put aside with whoever leaves the place. If there is none for the one who comes, he takes it over.
    static Steps TakePlace(EquipData place, long isn, WeaponInven own, Done done)
    {
        var (outgoing, incoming) = (PutAside(place.c_isn), place.Clone());
        incoming.c_isn = isn;
        if (own.isn != 0)
        {
            outgoing.SetWeapon(EUIWeaponSlot.SlotA, place.a_isn, place.a_itemcode);
            incoming.SetWeapon(EUIWeaponSlot.SlotA, own.isn, own.itemcode);
            if (Belongings.HolderOf(own.isn) is not 0 and var holder && holder != isn)
                yield return Wait.For(Data.SaveEquipInfo(PutAside(holder), static _ => { }));
        }
        yield return Wait.For(Data.SaveEquipInfo(outgoing, static _ => { }));
        yield return Wait.For(Data.SaveEquipInfo(incoming, done));
    }

    // The server's row has no more bits for the serial.
    static EquipData PutAside(long isn) => new() { slot_no = unchecked((int)isn), c_isn = unchecked((int)isn), helper_f = 'Y' };

    static Steps NewSaveAndGetEquipInfo(long isn, Done done)
    {
        const int secondSeat = 2;
        Registry.SetLobbyPlayer(UserSlotType.Master, isn);
        var stored = Registry.GetEquipData(isn);
        return Data.SaveEquipInfo(Me.USN, secondSeat, stored.a_itemcode, stored.a_isn, "", 0, isn, 'Y', done);
    }

    static Steps Seat(long isn, Done done)
    {
        if (EquipmentOf(UserSlotType.Mercenary1) is { } seat) return TakePlace(seat, isn, Belongings.PutAsideFor(isn), done);
        return Data.SaveEquipInfo((int)UserSlotType.Mercenary1, isn, done);
    }
}
