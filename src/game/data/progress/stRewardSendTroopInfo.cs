/*
 * Takes the item and the experience of a dispatch from row 0 of the server's reply; SetItem
 * overwrites all four fields.
 */
namespace Game;

// What a dispatch has brought home.
public sealed class stRewardSendTroopInfo
{
    public int itemID, itemCount;
    public int char_exp, gun_exp;

    public void SetItem(WebProcessor.JSResult result)
    {
        itemID = result.GetValue<int>("itemid", 0);
        itemCount = result.GetValue<int>("give_count", 0);
        char_exp = result.GetValue<int>("give_char_exp", 0);
        gun_exp = result.GetValue<int>("give_gun_exp", 0);
    }
}
