/*
 * Fills its slots from the RewardStepInfo that the opener hands over, and closes at once if it
 * gets anything else. The info is kept after drawing, because OK passes its rewardIndex on to the
 * friends page.
 */
using System.Globalization;

namespace Game;

// The rewards of one step of a ladder.
public sealed class PopRewardStep : PopUpPage
{
    [Stored]
    public sealed class RewardItem
    {
        public SceneObject objItem;
        public Sprite uiItemImg, uiItemGrade;
        public Label uiItemCount;
    }

    const string ITEMGRADE = "C_f_AuniversalC04";      // the ground of items without a grade

    [Stored] public Label uiTitle, uiMessage;
    [Stored] public Grid itemGrid;
    [Stored] public RewardItem[] item = [];

    public RewardStepInfo? info;

    public override void EnterPopUp<T>(T type)
    {
        info = type as RewardStepInfo;
        if (info == null)
        {
            ClosePopUp();
            return;
        }
        ActionFunc = info.action;
        uiTitle.Text = info.title;
        uiMessage.Text = info.message;
        for (int i = 0; i < item.Length; i++)
        {
            // Slots left over are hidden, and items beyond the last slot are not shown: with 5
            // slots and 3 items, slots 0 to 2 are drawn and 3 and 4 switched off.
            item[i].objItem.Active = i < info.items.Count;
            if (i < info.items.Count) Draw(item[i], info.items[i]);
        }
        itemGrid.Reposition();
    }

    static void Draw(RewardItem slot, RewardStepItem reward)
    {
        var record = GameFactory.Find<ovItemInfo>(reward.itemindex);
        slot.uiItemImg.SpriteName = record == null ? "" : record.itemimage;
        // An item that is not in the tables gets this ground too, with an empty picture, but its
        // count still appears.
        slot.uiItemGrade.SpriteName = record == null || record.itemgradecolor == "" ? ITEMGRADE : record.itemgradecolor;
        slot.uiItemCount.Text = reward.itemcnt.ToString(CultureInfo.InvariantCulture);
    }

    [Handler]
    public void Click_OK()
    {
        ClosePopUp();
        var friends = Main_Friend.Instance;
        if (friends != null && info != null) friends.Click_KakaoInviteReward(info.rewardIndex);
    }
}
