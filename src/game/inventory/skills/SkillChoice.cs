namespace Game;

// The skills that the player takes into his next match: one choice for the whole program, whichever screen shows it. It is read from the
// loadout of a mode, and saved by whoever shows it.
public static class SkillChoice
{
    public const int Slots = 2;

    static readonly Skill_Tab.UseSkillData[] chosen = [new(), new()];
    static ovModeInfo? chosenFor;
    static string justTaken = "";       // along by itself, when it was bought
    static float takenAt;
    static readonly List<(string Code, List<ovModeInfo> Offered)> wanted = [];      // the last first, and in which modes it has been taken along
    static readonly bool reset = Statics.OnReset(() =>
    {
        wanted.Clear();
        Array.Fill(chosen, new());
        (chosenFor, justTaken, takenAt) = (null, "", 0);
    });

    public static Skill_Tab.UseSkillData[] All => chosen;

    public static bool IsFull => FreeSlot < 0;
    public static bool IsEmpty => !Array.Exists(chosen, skill => !skill.IsFree && skill.skillCount > 0);
    public static bool IsUsable => Array.TrueForAll(chosen, skill => skill.IsFree || skill.bPracticeSkill || skill.skillCount > 0);

    static int FreeSlot => Array.FindIndex(chosen, skill => skill.IsFree);
    static int UsesOf(string code, ovModeInfo mode) => Math.Min(mode.GetLimitItemCount(code), Me.GetItemCount(code));

    // -1 for a skill that stays at home.
    public static int SlotOf(string code) => Array.FindIndex(chosen, skill => skill.itemCode == code);

    public static void Load()
    {
        (chosenFor, justTaken) = (Registry.ModeInfo, "");
        Array.Fill(chosen, new());
        if (Registry.GetLobbyPlayer(UserSlotType.Master)?.EquipData.GetItemSkillData(0) is not { } saved) return;
        saved.CalcSkillItemCount(Me, Registry.ModeInfo, false);
        for (int i = 0; i < Slots; i++)
        {
            chosen[i].SetData(saved.GetSkillCode(i), saved.GetSkillCount(i));
            if (IsUsedUp(saved, i)) Free(i);        // or it would keep him from his next match
        }
        TakeWanted();
        if (chosen[0].bPracticeSkill && !chosen[1].IsFree) Array.Reverse(chosen);      // the first key throws in earnest, as he has learned it
    }

    // Each mode has its own choice. What he has bought or picked for one he would look for in vain in the next: once in each it comes along by itself.
    static void TakeWanted()
    {
        if (chosenFor is var mode && mode == null) return;
        foreach (var (code, offered) in wanted)
        {
            if (offered.Contains(mode) || UsesOf(code, mode) == 0) continue;
            offered.Add(mode);
            if (SlotOf(code) < 0 && MakeRoom()) chosen[FreeSlot].SetData(code, UsesOf(code, mode));
        }
    }

    // The free practice grenade makes room.
    static bool MakeRoom()
    {
        if (IsFull) Free(Array.FindIndex(chosen, skill => skill.bPracticeSkill));
        return !IsFull;
    }

    // He had it: one that he has yet to buy has no serial.
    static bool IsUsedUp(EquipItemSkill saved, int slot) =>
        saved.GetSkillIsn(slot) != 0 && Me.GetItemCount(saved.GetSkillCode(slot)) == 0 && !chosen[slot].bPracticeSkill;

    // The mode can change behind a screen's back. The choice for another one must then be neither checked nor saved in its name.
    public static void FollowMode()
    {
        if (chosenFor != Registry.ModeInfo) Load();
    }

    // After a purchase.
    public static void Recount()
    {
        if (Registry.ModeInfo is var mode && mode == null) return;
        foreach (ref var skill in chosen.AsSpan())
            if (Me.GetItemFromItemcode(skill.itemCode) != null) skill.skillCount = UsesOf(skill.itemCode, mode);
    }

    public static void Free(int slot)
    {
        if (slot is >= 0 and < Slots) chosen[slot].Init();
    }

    // Takes a chosen skill out, and another one into the first free slot, also one that the player has yet to buy. The first press on what
    // he has just bought is meant to take it along, and it is there already.
    public static void Toggle(string code)
    {
        const float Afterthought = 10;      // seconds: he has yet to close the window that shows what he has bought
        bool isThereAlready = code == justTaken && SlotOf(code) >= 0 && Clock.RealNow < takenAt + Afterthought;
        justTaken = "";
        if (isThereAlready) return;
        var mode = Registry.ModeInfo;
        if (SlotOf(code) is >= 0 and var slot)
        {
            Free(slot);
            wanted.RemoveAll(one => one.Code == code);
        }
        else if (!IsFull && mode != null)
        {
            chosen[FreeSlot].SetData(code, UsesOf(code, mode));
            Want(code);
        }
    }

    // Who has bought something before a match wants it there, if there is room.
    public static void TakeAlong(string code)
    {
        Want(code);
        if (Registry.ModeInfo == null || SlotOf(code) >= 0) return;
        MakeRoom();
        Toggle(code);
        (justTaken, takenAt) = (code, Clock.RealNow);
    }

    static void Want(string code)
    {
        wanted.RemoveAll(one => one.Code == code);
        wanted.Insert(0, (code, Registry.ModeInfo is var mode && mode != null ? [mode] : []));
    }

    public static Steps Save(Action<bool> onComplete) =>
        Lobby.EquipSkill(chosen[0].itemCode, chosen[1].itemCode, "", ok => onComplete(ok));
}
