/*
 * Reads one row about a dismantled weapon; the amount comes from the column give_cnt, though the
 * field is called use_cnt.
 */
namespace Game;

// What a dismantled weapon has left.
public sealed class WeaponDisassembleInfo : IReplyRow
{
    public long isn;
    public string itemcode = "";
    public int use_cnt;

    public bool SetData(WebProcessor.JSResult result, int index)
    {
        isn = result.GetValue<long>("isn", index);
        itemcode = result.GetValue("itemcode", index);
        use_cnt = result.GetValue<int>("give_cnt", index);
        return true;
    }
}
