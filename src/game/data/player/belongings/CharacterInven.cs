/*
 * Holds one owned character with his level, worn armour and expiry, filled from one row of a
 * server reply. SetData reads the columns in order and fails only on the expiry date, which it
 * reads last, so a failed row has already overwritten the other fields.
 */
namespace Game;

// An owned character.
public sealed class CharacterInven : IReplyRow
{
    public long isn;
    public long usn;
    public int exp;
    public uint hp;                 // in matches only
    public int level;
    public string itemcode = "";
    /// <summary>
    /// A struct held in a field, so SetData can write its members in place; behind a property those
    /// assignments would not compile.
    /// </summary>
    public ArmorForm armor = new();
    public DateTime enddate;        // the zero date: owned for good

    public bool SetData(WebProcessor.JSResult result, int index)
    {
        isn = result.GetValue<long>("isn", index);
        usn = result.GetValue<long>("usn", index);
        exp = result.GetValue<int>("exp", index);
        itemcode = result.GetValue("itemcode", index);
        armor.helmet_level = result.GetValue<int>("helmet_level", index);
        armor.body_level = result.GetValue<int>("body_level", index);
        armor.glove_level = result.GetValue<int>("glove_level", index);
        armor.pants_level = result.GetValue<int>("pants_level", index);
        armor.boots_level = result.GetValue<int>("boots_level", index);
        armor.helmet_isn = result.GetValue<long>("helmet_isn", index);
        armor.body_isn = result.GetValue<long>("body_isn", index);
        armor.glove_isn = result.GetValue<long>("glove_isn", index);
        armor.pants_isn = result.GetValue<long>("pants_isn", index);
        armor.boots_isn = result.GetValue<long>("boots_isn", index);
        armor.helmet_itemcode = result.GetValue("helmet_itemcode", index);
        armor.body_itemcode = result.GetValue("body_itemcode", index);
        armor.glove_itemcode = result.GetValue("glove_itemcode", index);
        armor.pants_itemcode = result.GetValue("pants_itemcode", index);
        armor.boots_itemcode = result.GetValue("boots_itemcode", index);
        // The column is named c_level here, unlike the armour levels, which bear the names of
        // their fields.
        level = result.GetValue<int>("c_level", index);
        return result.ReadDate("enddate", index, ref enddate);
    }

    /// <summary>
    /// A shallow copy suffices, since armor is a struct and is copied with its levels and codes.
    /// </summary>
    public CharacterInven Clone() => (CharacterInven)MemberwiseClone();
}
