/*
 * Shows the day's aid points against the daily maximum and the reward boxes, all read from Mine.
 * RefreshUI derives each box's look from its threshold and from the number of rewards already
 * paid. A press goes through OnClick_Reward, which lets only an open, unpaid box send the request.
 * When the server agrees, the window is drawn again from Mine.
 */
using static Game.GLOBAL.CLAN;

namespace Game;

// Three boxes a day, which open with the player's points. Whichever he presses, the server pays the next one.
public sealed class PopClan_PopupReward : ClanPopUp
{
    [Stored]
    public sealed class Box
    {
        public SceneObject receipt, closed, ready;
        public Label desc;
    }

    const int ActivityText = 325, ReceivedText = 9035, FailedText = 9036;

    static readonly int[] opensAt = [MAX_REWARD_AIDPOINT_1, MAX_REWARD_AIDPOINT_2, MAX_REWARD_AIDPOINT_3];

    [Stored] public Label aidPoints;
    [Stored] public Gauge gauge;
    [Stored] public Box[] boxes = [];

    public static PopClan_PopupReward? instance => Only<PopClan_PopupReward>.Live;

    static bool IsOpen(int box) => Mine.daily_AidPoint >= opensAt[box];
    /// <summary>
    /// Rewards are counted, not noted by box: a count of 2 means that boxes 0 and 1 are paid and
    /// box 2 is not.
    /// </summary>
    static bool IsTaken(int box) => Mine.clanRewardCount > box;

    protected override void Created() => Only<PopClan_PopupReward>.Offer(this);

    public override void EnterPopUp() => RefreshUI();

    public void RefreshUI()
    {
        aidPoints.Text = $"{Mine.daily_AidPoint}/{MAX_DAILY_AIDPOINT}";
        gauge.Begin((float)Mine.daily_AidPoint / MAX_DAILY_AIDPOINT);
        for (int i = 0; i < opensAt.Length; i++)
        {
            var box = boxes[i];
            box.desc.Text = $"{Text(ActivityText)} {opensAt[i]}";
            (box.closed.Active, box.receipt.Active, box.ready.Active) = (!IsOpen(i), IsTaken(i), IsOpen(i) && !IsTaken(i));
        }
    }

    [Handler]
    public void OnClick_Reward(int n)
    {
        // As an unsigned number a negative n becomes huge, so one comparison rejects it together
        // with an n past the last box.
        if ((uint)n < (uint)opensAt.Length && IsOpen(n) && !IsTaken(n)) OnSend_AidReward();
    }

    public void OnSend_AidReward() => errand.Start(Protocols.ClanAidReward(ok =>
    {
        if (!ok)
        {
            ClanUtil.SayRefusal(FailedText);
            return;
        }
        RefreshUI();
        Say(ReceivedText);
        if (MainClan_Page.instance != null && !ClanUtil.CheckRemainAidPointRewards()) MainClan_Page.instance.SetNewMark();
    }));
}
