using Done = Game.QZManager.OnWebNetworkComplete;

namespace Game;

// Saves what the player's characters carry, and shows the page anew. Each tells its caller once how it went; overlays and messages are his.
public sealed partial class LobbyUI
{
    public const int NotSavedText = 133;

    static EquipData? EquipmentOf(UserSlotType slot) => Registry.GetLobbyPlayer(slot)?.EquipData;

    public Steps SaveEquipInfo(EquipData data, Done onComplete) => Save(done => Data.SaveEquipInfo(data, done), onComplete);
    public Steps SaveEquipInfo(UserSlotType type, Done onComplete) => Save(done => Data.SaveEquipInfo(type, done), onComplete);

    // Seats a mercenary. The server gives him a weapon.
    public Steps SaveEquipInfo(int slot, long isn, Done onComplete)
    {
        return Save(Seat, onComplete);

        Steps Seat(Done done)
        {
            bool ok = false;
            yield return Wait.For(Data.SaveEquipInfo(slot, isn, saved => ok = saved));
            if (ok) yield return Wait.For(Data.ReloadLoadouts(done));
        }
    }

    // Into the weapon slot that the page shows. The caller arms the figure.
    public Steps ChangeWeapon(long isn, string code, UserSlotType userType, Done onComplete)
    {
        EquipmentOf(userType)?.SetWeapon(EWeaponSlot, isn, code);
        yield return Wait.For(SaveEquipInfo(userType, onComplete));
    }

    // Into one of his own two slots.
    public Steps TakeWeapon(EUIWeaponSlot slot, long isn, string code, Done onComplete)
    {
        EquipmentOf(UserSlotType.Master)?.SetWeapon(slot, isn, code);
        yield return Wait.For(SaveEquipInfo(UserSlotType.Master, ok =>
        {
            if (ok) ArmFigure();
            onComplete(ok);
        }));
    }

    // The weapons of slots A and B change places.
    public Steps ExchangeWeapons(Done onComplete)
    {
        if (EquipmentOf(UserSlotType.Master) is { } equip)
            (equip.a_isn, equip.a_itemcode, equip.b_isn, equip.b_itemcode) = (equip.b_isn, equip.b_itemcode, equip.a_isn, equip.a_itemcode);
        yield return Wait.For(SaveEquipInfo(UserSlotType.Master, ok =>
        {
            if (ok) ArmFigure();
            onComplete(ok);
        }));
    }

    // For whomever the inventory edits.
    public Steps ChangeWeapon(long isn, string code, Done onComplete)
    {
        if (EditedSlot(onComplete) is not { } slot) yield break;
        bool isMaster = slot == UserSlotType.Master;
        EquipmentOf(slot)?.SetWeapon(isMaster ? eCurrentSelectedWeaponSlot : EUIWeaponSlot.SlotA, isn, code);
        yield return Wait.For(SaveEquipInfo(slot, ok =>
        {
            if (ok && isMaster) ArmFigure();
            onComplete(ok);
        }));
    }

    public Steps ChangeCharacter(long isn, Done onComplete)
    {
        if (EditedSlot(onComplete) is not { } slot) yield break;
        if (slot == UserSlotType.Master) Registry.SetLobbyPlayerNewIsn(slot, isn);
        else if (slot == UserSlotType.Mercenary2 && EquipmentOf(slot) is { } outgoing) outgoing.a_isn = 0;
        yield return Wait.For(slot == UserSlotType.Master ? SaveEquipInfo(slot, onComplete) : SaveEquipInfo((int)slot, isn, onComplete));
    }

    public Steps ChangeCartridge(long isn, string code, Done onComplete)
    {
        EquipmentOf(UserSlotType.Master)?.SetCartridge(eCurrentSelectedWeaponSlot, isn, code);
        yield return Wait.For(SaveEquipInfo(UserSlotType.Master, onComplete));
    }

    // One of the three places, in the current mode of play.
    public Steps EquipSkill(string code, int slotindex, Done onComplete)
    {
        if (slotindex is < 0 or > 2 || EquipmentOf(UserSlotType.Master)?.GetItemSkillData(0) is not { } skills)
        {
            onComplete(false);
            yield break;
        }
        string[] codes = [skills.skill_01, skills.skill_02, skills.skill_03];
        codes[slotindex] = code;
        yield return Wait.For(EquipSkill(codes[0], codes[1], codes[2], onComplete));
    }

    // An empty code leaves its place empty.
    public Steps EquipSkill(string codeA, string codeB, string codeC, Done onComplete)
    {
        Registry.GetLobbyPlayer(UserSlotType.Master)?.InitUserItemSkill(Me, Registry.ModeInfo, false);
        yield return Wait.For(Save(done => Data.SaveSkillEquipInfo(Util.GetSaveSkillIndex(), codeA, codeB, codeC, done), onComplete));
    }

    // The figure carries the weapon of slot A.
    public void ArmFigure()
    {
        var figure = GetLobbyCharacter;
        if (figure != null && !isFriendPage && EquipmentOf(UserSlotType.Master) is { } equip) figure.AttachWeapon(equip.a_itemcode);
    }

    // None while the inventory edits nobody, which is a failure.
    UserSlotType? EditedSlot(Done onFailure)
    {
        switch (eSavedInvenPhase)
        {
            case EUIInventoryPhase.Master: return UserSlotType.Master;
            case EUIInventoryPhase.Mercenary1: return UserSlotType.Mercenary1;
            case EUIInventoryPhase.Mercenary2: return UserSlotType.Mercenary2;
        }
        UpdatePage();
        onFailure(false);
        return null;
    }

    // The records were changed before the request. After a refusal the server's ones come back, or what it has refused would look equipped,
    // go into the match and be sent again with every later save.
    Steps Save(Func<Done, Steps> request, Done onComplete)
    {
        bool ok = false;
        yield return Run(request(done => ok = done));
        if (!ok)
        {
            yield return Run(Data.ReloadLoadouts(static _ => { }));
            ArmFigure();
        }
        UpdatePage();
        onComplete(ok);
    }
}
