/*
 * Fetches go through Ask, which supplies the player's account number, or through InTurn when
 * several must follow each other. The equipment overloads all end in Save, which turns an
 * EquipData into one protocol call and refuses when there is none. Some methods change the local
 * lobby data as soon as they are called, while the web request starts only when the returned steps
 * are run.
 */
namespace Game;

// Fetches a part of the player's state anew, and saves what he changes of his equipment.
public sealed partial class QZManager
{
    public Steps GetUserInfo(OnWebNetworkComplete onComplete) =>
        Ask(_protocol.GetUserInfo, onComplete, "GetUserInfo(OnWebNetworkComplete onComplete) Error.");
    public Steps GetInvenInfo(OnWebNetworkComplete onComplete) =>
        Ask(_protocol.GetInvenInfo, onComplete, "GetInvenInfo(OnWebNetworkComplete onComplete) Error.");
    public Steps GetCharacterInfo(OnWebNetworkComplete onComplete) =>
        Ask(_protocol.GetCharacterInfo, onComplete, "GetCharacterInfo(OnWebNetworkComplete onComplete) Error.");
    /// <summary>
    /// Given no error text, so a failure reaches only onComplete and leaves no line in the log
    /// here.
    /// </summary>
    public Steps GetWeaponInfo(OnWebNetworkComplete onComplete) => Ask(_protocol.GetWeaponInfo, onComplete);
    public Steps GetEquipInfo(OnWebNetworkComplete onComplete) => Ask(_protocol.GetEquipInfo, onComplete, "_GetEquipInfo() Error.");

    // Who carries what, and the skills.
    public Steps ReloadLoadouts(OnWebNetworkComplete onComplete) => InTurn(onComplete,
    [
        Equipment,
        done => _protocol.GetSkillEquipInfo(Me.USN, ok =>
        {
            // Rebuilt before done, so that whoever waits finds the skills ready; this happens even
            // when the fetch has failed.
            Registry.InitUserItemSkill(Me, Registry.ModeInfo, false);
            done(ok);
        }),
    ]);

    // Unlike GetInvenInfo, which only adds to what is there.
    public Steps ReloadItems(OnWebNetworkComplete onComplete) => Ask(Items, onComplete);

    /// <summary>
    /// Null when nobody sits in the slot; callers rely on that to refuse a save or to fall back.
    /// </summary>
    static EquipData? EquipmentOf(UserSlotType type) => Registry.GetLobbyPlayer(type)?.EquipData;

    public Steps SaveEquipInfo(OnWebNetworkComplete onComplete) => SaveEquipInfo(UserSlotType.Master, onComplete);
    public Steps SaveEquipInfo(UserSlotType type, OnWebNetworkComplete onComplete) =>
        Save(EquipmentOf(type), onComplete, "UserSlotType type, ");

    public Steps SaveEquipInfo(EquipData data, OnWebNetworkComplete onComplete)
    {
        // The account number is set on a clone, so the caller's record keeps its own. It comes
        // from the master's equipment, or from the player if there is no master.
        var own = data.Clone();
        own.usn = EquipmentOf(UserSlotType.Master)?.usn ?? Me.USN;
        return Save(own, onComplete);
    }

    /// <summary>
    /// Damage, defence and cartridges are not parameters here: they are sent with the values that a
    /// new EquipData starts with.
    /// </summary>
    public Steps SaveEquipInfo(long usn, int slot, string a_itemcode, long a_isn,
        string b_itemcode, long b_isn, long c_isn, char helper, OnWebNetworkComplete onComplete) =>
        Save(new()
        {
            usn = usn, slot_no = slot, a_itemcode = a_itemcode, a_isn = a_isn, b_itemcode = b_itemcode, b_isn = b_isn,
            c_isn = c_isn, helper_f = helper,
        }, onComplete);

    // Puts a mercenary into a slot, without weapons.
    public Steps SaveEquipInfo(int slot, long isn, OnWebNetworkComplete onComplete)
    {
        // The mercenary is seated at the call, before the request is run, and a failed request
        // does not undo it here.
        var seated = Registry.SetLobbyPlayer((UserSlotType)slot, isn)?.EquipData;
        // The master's record serves as the template: whatever is not overwritten below is sent as
        // the clone has it. Without a master this is null, and Save then refuses.
        var data = EquipmentOf(UserSlotType.Master)?.Clone();
        if (data != null)
        {
            // The server counts on.
            (data.slot_no, data.c_isn, data.helper_f) = (slot == (int)UserSlotType.Mercenary2 ? 2 : slot, isn, 'Y');
            (data.a_itemcode, data.a_isn, data.b_itemcode, data.b_isn) = ("", 0, "", 0);
            // Brings the seated mercenary's own record in line with what is sent, slot number
            // included. His weapon fields are not touched here, though the request sends them
            // empty.
            if (seated != null) (seated.usn, seated.slot_no, seated.c_isn, seated.helper_f) = (data.usn, data.slot_no, isn, 'Y');
        }
        // Only Mercenary2 is translated, to slot 2; another slot number is sent as it came.
        return Save(data, onComplete, "int slot, long isn, ");
    }

    // An empty slot has nothing to save, which is a failure.
    Steps Save(EquipData? data, OnWebNetworkComplete onComplete, string overload = "") => data == null ? Refuse(onComplete)
        : Ask(done => _protocol.SaveEquipInfo(data.usn, data.slot_no, data.a_itemcode, data.a_isn, data.b_itemcode, data.b_isn,
                data.damage_p, data.defense_p, data.a_cartridge, data.b_cartridge, data.a_cartridge_isn, data.b_cartridge_isn,
                data.c_isn, data.helper_f, done),
            onComplete, $"SaveEquipInfo({overload}OnWebNetworkComplete onComplete) Error.");

    // The device keeps the choice at once, whatever becomes of the request.
    public Steps SaveSkillEquipInfo(int saveSkillIndex, string skillCD1, string skillCD2, string skillCD3, OnWebNetworkComplete onComplete)
    {
        // Looked up before anything changes, since both the local record and the request below use
        // these serials.
        long isn1 = IsnOf(skillCD1), isn2 = IsnOf(skillCD2), isn3 = IsnOf(skillCD3);
        // Without a master or his skill record the local part is skipped, but the request is still
        // made.
        if (EquipmentOf(UserSlotType.Master)?.GetItemSkillData(0) is { } skills)
        {
            skills.SetSkill(0, skillCD1, isn1);
            skills.SetSkill(1, skillCD2, isn2);
            skills.SetSkill(2, skillCD3, isn3);
            // Must follow the three SetSkill calls, so that it works from the new choice.
            Registry.InitUserItemSkill(Me, Registry.ModeInfo, false);
        }
        return Ask(done => _protocol.SaveSkillEquipInfo(Me.USN, saveSkillIndex, skillCD1, isn1, skillCD2, isn2, skillCD3, isn3, done),
            onComplete, "SaveSkillEquipInfo() Error.");

        // 0 stands for a code that the player has no item for, such as that of an empty place.
        static long IsnOf(string code) => Me.GetItemFromItemcode(code)?.isn ?? 0;
    }

    public Steps SaveSkinEuqip(long skin_isn, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.SaveSkin(Me.USN, skin_isn, done), onComplete, "_SaveSkinEuqip() Error.");

    // In the background: nobody waits for these.
    public void Save_Review_Count(int cnt) => Run(_protocol.Save_Review_Count(Me.USN, cnt, Ignore));
    public void Save_Unlock_Index(int cnt) => Run(_protocol.Save_UnLcok_Index(Me.USN, cnt, Ignore));
    public void Save_Resources_Index(int cnt) => Run(_protocol.Save_Resources_Index(Me.USN, cnt, Ignore));
}
