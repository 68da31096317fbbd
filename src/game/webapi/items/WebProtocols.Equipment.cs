/*
 * Rebuilds the lobby's players and their equipment from the server's rows, sends equipment back to
 * be saved, and fits out a new player. GetEquipInfo empties the registry and lets TakeEquipment
 * place each row in the master's slot, in a mercenary's, or in store. MakeEquipInfo works on
 * weapons and lobby players that are loaded already; it saves through SaveEquipInfo, and its steps
 * share one flag, ok, which each answer overwrites.
 */
using static Game.eProtocol;

namespace Game;

// What each character carries.
public sealed partial class WebProtocols
{
    public Steps GetEquipInfo(long usn, OnProtocolComplete onComplete) => Call(new(PROTOCOL_EQUIPINFO) { usn }, onComplete, reply =>
    {
        // Taken before the registry is emptied: the skill sets come by another request,
        // GetSkillEquipInfo, so the new master gets those of the old one at the end. Without a
        // master before, nothing is handed on.
        var before = Registry.GetLobbyPlayer(UserSlotType.Master);
        Registry.ClearLobbyPlayers();
        Registry.ClearEquipData();
        Rows(TakeEquipment)(reply);
        if (Registry.GetLobbyPlayer(UserSlotType.Master) is { } master) before?.EquipData.HandSkillsTo(master.EquipData);
    });

    static void TakeEquipment(WebProcessor.JSResult reply, int row)
    {
        // Read here only to learn where the row belongs; Equip has the slot's player read the same
        // row again.
        var equipment = new EquipData();
        equipment.SetData(reply, row);
        if (equipment.c_isn == 0) return;
        // For example ('N', 0) is the master and ('N', 3) is dropped, while ('Y', 2) is the second
        // mercenary and ('Y', 0) goes into store.
        switch (equipment.helper_f, equipment.slot_no)
        {
            case ('N', 0): Equip(UserSlotType.Master); break;
            case ('N', _): break;
            case (_, 1): Equip(UserSlotType.Mercenary1); break;
            case (_, 2): Equip(UserSlotType.Mercenary2); break;
            default: Registry.SaveEquipData(equipment); break;      // a character in none of the slots
        }

        void Equip(UserSlotType slot) => Registry.SetLobbyPlayer(slot, equipment.c_isn)?.SetEquipData(Me, reply, row);
    }

    public Steps SaveEquipInfo(long usn, int slot, string itemcode_a, long isn_a, string itemcode_b, long isn_b, int damage, int armor,
        string cartridge_a,
        string cartridge_b, long cartridge_a_isn, long cartridge_b_isn, long main_character_isn, char helper_f,
        OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_SAVE_EQUIP)
        {
            usn, slot, itemcode_a, isn_a, itemcode_b, isn_b, damage, armor,
            cartridge_a, cartridge_b, cartridge_a_isn, cartridge_b_isn, main_character_isn, helper_f,
        }, onComplete);

    // What a new player begins with: the soldier with two weapons, his skin and the same skills in every mode, and the
    // mercenary with one weapon.
    // A soldier's equipment that could not be saved does not stop it, but is told at the end.
    public Steps MakeEquipInfo(OnProtocolComplete onComplete)
    {
        const int Modes = 9;
        bool any = false, all = true, ok = false;
        if (Me.WeaponInvenData.Count <= 2) Log.Warn("MakeEquipInfo() WeaponData Wrong");
        WeaponInven rifle = new(), sniper = new(), mercenarys = new();
        QZManager.FindWeaponEquipInfo(Me.WeaponInvenData, ref rifle, ref sniper, ref mercenarys);
        // Goes through a copy, since SetLobbyPlayer is called inside the loop and a dictionary
        // that gains an entry while it is enumerated throws.
        foreach (var (isn, player) in new Dictionary<long, LobbyPlayer>(Registry.GetAllLobbyPlayers()))
        {
            string code = player.GetCharacterItemCode();
            // The second letter tells the kind: 'Z', as in CZ00001, is a soldier and 'Y' a
            // mercenary.
            if (code.Length < 2 || code[1] is not ('Z' or 'Y')) continue;
            any = true;
            if (code[1] == 'Y')
            {
                Registry.SetLobbyPlayer(UserSlotType.Mercenary1, isn);
                yield return Wait.For(Save(1, mercenarys, new(), isn, 'Y'));
                if (!ok) Log.Error("MakeEquipInfo() Failed. - SaveEquipInfo() Check Error Code");
            }
            else
            {
                Registry.SetLobbyPlayer(UserSlotType.Master, isn);
                yield return Wait.For(Save(0, rifle, sniper, isn, 'N'));
                // Kept here because the answer about the skin overwrites ok in the next step.
                all &= ok;
                yield return Wait.For(Data.SaveSkinEuqip(isn, Take));
                // Starts only if the skin was saved. A refusal in mode 3 still leaves ok true, as
                // 3 < 9; one in mode 9 makes it false and ends the loop over the characters.
                for (int mode = 1; ok && mode <= Modes; mode++)
                    // The last one counts.
                    yield return Wait.For(Data.SaveSkillEquipInfo(mode, "KZ200002", "KZ200001", "", done => ok = done || mode < Modes));
            }
            if (ok) continue;
            all = false;
            break;
        }
        // False also when no character had a fitting code.
        onComplete(any && all);

        void Take(bool done) => ok = done;

        Steps Save(int slot, WeaponInven a, WeaponInven b, long character, char helper) =>
            SaveEquipInfo(Me.USN, slot, a.itemcode, a.isn, b.itemcode, b.isn, 0, 0, "", "", 0, 0, character, helper, Take);
    }
}
