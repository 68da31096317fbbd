namespace Game;

// A weapon after its evolution; what it took is not in the reply.
public sealed class WeaponEvolutionInfo : IReplyRow
{
    public long isn;
    public string itemcode = "";
    public int gun_star;
    public int evolve_cost, use_count, use_itemid, use_gun_star, all_pass_itemid, all_pass_itemid2;

    public bool SetData(WebProcessor.JSResult result, int index)
    {
        isn = result.GetValue<long>("v_isn", index);
        itemcode = result.GetValue("v_itemcode", index);
        gun_star = result.GetValue<int>("vgun_star", index);
        return true;
    }
}
