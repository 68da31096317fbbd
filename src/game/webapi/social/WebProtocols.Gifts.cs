using static Game.eErrorCode;
using static Game.eProtocol;

namespace Game;

// Things that are given outside the shop and the mailbox.
public sealed partial class WebProtocols
{
    const int CouponNotSentText = 10092;

    // Hears of a success, and whether the list has been read: without a reward it has not.
    public Steps Get_QRB_PushRewardInfo(Action<bool, bool> onComplete) => Ask(new(PROTOCOL_GET_QRB_PUSH_REWARD_INFO) { Me.USN },
        answer => onComplete(answer.Ok || answer.Code == ERR_NO_DATA, answer.Ok), Into(Me.QRB_PushRewardInfo),
        keepsCode: false, failed: "");

    public Steps Recv_QRB_PushReward(int rewardIdx, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_RECV_QRB_PUSH_REWARD) { Me.USN, rewardIdx }, onComplete, reply =>
        {
            if (reply.ContainsKey("vresult", 0) && reply.GetValue<int>("vresult", 0) == 1) Log.Write("_Recv_QRB_PushReward() - success");
        }, keepsCode: false);

    // Hears whether the code was sent, and what the server says to the player; ErrorCode tells whether it was good.
    public Steps Reward_ConpunItem(long usn, string cID, Action<bool, string> onComplete)
    {
        string message = "";
        return Ask(new(PROTOCOL_REWARD_COUPON_ITEM) { usn, new Verbatim(Uri.EscapeDataString(cID)) },
            answer => onComplete(answer.WasAsked, answer.WasAsked ? message : Text(CouponNotSentText)),
            reply => message = reply.GetValue("msg", 0), failed: "_Reward_ConpunItem");
    }

    public Steps Free_Get_Item(long usn, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_FREE_GET_ITEM) { usn }, onComplete, failed: "_Free_Get_Item");
    public Steps Reward_DateItem(long usn, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_REWARD_DATEITEM) { usn }, onComplete, failed: "_Reward_DateItem");
    public Steps GetItemHistory(long usn, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_GET_ITEM_HISTORY) { usn }, onComplete, Into(Data.itemhistory));

    public Steps GetItemSelect(long usn, int itemid, int give_itemid, int effect, int gun_star, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_ITEM_SELECT) { usn, itemid, give_itemid, effect, gun_star }, onComplete, failed: "_GetItemSelect");
}
