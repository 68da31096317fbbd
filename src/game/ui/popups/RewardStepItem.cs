namespace Game;

// An item of a reward and how many of it.
public sealed class RewardStepItem(int itemindex, int itemcnt)
{
    public readonly int itemindex = itemindex, itemcnt = itemcnt;
}
