/*
 * Gathers what a match gave: experience, gold and perhaps an item. SetData may run for several
 * rows, MakeItemInven turns the item into an inventory entry, and Clear empties the record for the
 * next match.
 */
namespace Game;

// What a match has brought.
public sealed class ItemReward : IReplyRow
{
    public long usn;
    public string itemCode = "";
    public string itemType = "";
    public string endDate = "";
    public DateTime endDate_dateTime;
    public long isn;
    public int use_cnt;
    public int give_exp, give_gold;

    // A row without an item keeps the one read before.
    public bool SetData(WebProcessor.JSResult result, int index)
    {
        // Both keys must be there for the item to be replaced; experience and gold are overwritten
        // by each row that gets past the date.
        if (result.ContainsKey("usn", index) && result.ContainsKey("itemcode", index))
        {
            usn = result.GetValue<long>("usn", index);
            itemCode = result.GetValue("itemcode", index);
            itemType = result.GetValue("itemtype", index);
            endDate = result.GetValue("enddate", index);
            if (!result.ReadStamp("enddate", index, ref endDate_dateTime)) return false;
            isn = result.GetValue<long>("isn", index);
            use_cnt = result.GetValue<int>("use_cnt", index);
        }
        give_exp = result.GetValue<int>("give_exp", index);
        give_gold = result.GetValue<int>("give_gold", index);
        return true;
    }

    /// <summary>
    /// Leaves use_cnt and the parsed end date alone; the empty code and the zero isn are what make
    /// MakeItemInven give null, and it uses the parsed date only beside a non-empty text.
    /// </summary>
    public void Clear()
    {
        usn = isn = 0;
        give_exp = give_gold = 0;
        itemCode = itemType = endDate = "";
    }

    public ItemReward Clone() => (ItemReward)MemberwiseClone();

    public ItemInven? MakeItemInven() => itemCode.Length == 0 || isn == 0 ? null : new()
    {
        isn = isn, itemCode = itemCode, use_cnt = use_cnt,
        endDate = endDate, endDate_dateTime = endDate.Length > 0 ? endDate_dateTime : default,
    };
}
