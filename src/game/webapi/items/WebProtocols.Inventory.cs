using System.Globalization;
using static Game.eProtocol;

namespace Game;

// The player's items, and the skills among them that he takes into each mode of play.
public sealed partial class WebProtocols
{
    // Adds to the inventory, after the practice skill that everybody has: whoever loads it anew empties it first.
    public Steps GetInvenInfo(long usn, OnProtocolComplete onComplete) => Ask(new(PROTOCOL_INVENTORY) { usn }, answer =>
    {
        if (answer.WasAsked) Registry.InitUserItemSkill(Me, null, false);      // how many of each may be used is known once a mode is chosen
        onComplete(answer.Ok);
    }, reply =>
    {
        Me.SetItemInvenData(PracticeSkill(), 0);
        Rows(Me.SetItemInvenData)(reply);
    });

    static WebProcessor.JSResult PracticeSkill()
    {
        var row = new WebProcessor.JSResult(1);
        row.Add("isn", long.MaxValue.ToString(CultureInfo.InvariantCulture), 0);
        row.Add("itemcode", "KZ200002", 0);
        row.Add("startdate", "20000101000000", 0);
        row.Add("enddate", "30000101000000", 0);
        row.Add("use_cnt", "1000000", 0);
        return row;
    }

    public Steps UseItem(long usn, string itemCode, long isn, int useCount, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_USE_ITEM) { usn, Util.GetSaveSkillIndex(), itemCode, isn, useCount }, onComplete);

    // Needs the equipment: the sets belong to the character in the player's own slot.
    public Steps GetSkillEquipInfo(long usn, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_SKILL_EQUIPINFO) { usn }, onComplete, Rows((reply, i) =>
        Registry.GetLobbyPlayer(UserSlotType.Master)?.EquipData.SetItemSkillData(reply, reply.GetValue<int>("playtype", i), i)));

    public Steps SaveSkillEquipInfo(long usn, int saveSkillIndex, string skill_01, long skill_isn_01, string skill_02, long skill_isn_02,
        string skill_03, long skill_isn_03, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_SAVE_SKILL_EQUIP)
            { usn, saveSkillIndex, skill_01, skill_isn_01, skill_02, skill_isn_02, skill_03, skill_isn_03 }, onComplete);
}
