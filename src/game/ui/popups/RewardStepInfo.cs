namespace Game;

// One step of a ladder of rewards, for the pop-up that shows it.
public sealed class RewardStepInfo
{
    public string title = "", message = "";
    public int rewardIndex;                         // the step's key in its table
    public List<RewardStepItem> items = [];
    public PopUpPage.ProcessAction? action;

    // Steps with fewer items leave the others at 0.
    public void AddItem(RewardStepItem item)
    {
        if (item.itemindex >= 1 && item.itemcnt >= 1) items.Add(item);
    }
}
