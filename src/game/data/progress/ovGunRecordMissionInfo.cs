/*
 * Presents a step of a gun record as a quest, by answering the properties of
 * ovQuestFactoryItemBase from its own stored fields. The value to clear is the index of the record
 * it belongs to, so iClearValue yields that one number.
 */
using System.Globalization;

namespace Game;

// A step of a gun record.
[Stored]
public sealed class ovGunRecordMissionInfo : ovQuestFactoryItemBase
{
    public ENewCondition eNewClearCondition;
    public int value;
    public eAccrueType eAccrueType;
    [Refer(typeof(ovGunRecordInfo))] public int related_index;
    public int mission_num;
    public string reward_type = "";                         // a currency: "G", "J"
    public int reward_value;
    [RunTime] string _related_index = "";

    public override ENewCondition ClearCondition => eNewClearCondition;
    /// <summary>
    /// The text is made at the first reading and kept, so a later change of related_index does not
    /// show. Empty can stand for "not made yet", as the text of a number is never empty.
    /// </summary>
    public override string ClearValue =>
        _related_index == "" ? _related_index = related_index.ToString(CultureInfo.InvariantCulture) : _related_index;
    public override int ClearCount => value;
    public override eAccrueType AccrueType => eAccrueType;
    public override string RewardItemCode => reward_type;
    public override int RewardItemNumber => reward_value;
}

[FactoryMenu("GunRecordMission Table", 485000)]
public sealed class ovGunRecordMissionFactory() : ovFactory<ovGunRecordMissionInfo>("ovGunRecordMissionFactory");
