/*
 * Adds up the gold and experience percentages of a list of bonuses. The list is the caller's own,
 * not a copy, so CalcPct must run again after a change to it or to a bonus in it.
 */
namespace Game;

// All bonuses that run for the player.
public sealed class stBuffInfo
{
    public readonly List<stBuffData> data;
    public int goldPct { get; private set; }
    public int expPct { get; private set; }

    public stBuffInfo(List<stBuffData> list)
    {
        data = list;
        CalcPct();
    }

    public void CalcPct()
    {
        goldPct = expPct = 0;
        foreach (var buff in data)
        {
            // Percentages are summed, not compounded: 10 and 20 make 30.
            if (buff.goldDescription.Length > 0) goldPct += buff.goldBuff;
            if (buff.expDescription.Length > 0) expPct += buff.expBuff;
        }
    }
}
