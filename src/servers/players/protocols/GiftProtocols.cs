/*
 * Hands out free jewels, gold, coupon items and rewards for invitations, each guarded against
 * being taken twice. The methods share one order: first a conditional write records the taking,
 * and the gift follows only if that write changed a row. Daily gifts compare a stored date with
 * today, coupons leave a claim that is not renewed, and invitations move a counter on by one step.
 */
using System;
using System.Collections.Generic;
using Game;
using static Game.eErrorCode;
using static Game.eProtocol;

namespace Servers;

/// What is given for nothing: once, or once a day.
static class GiftProtocols
{
    const int FreeJewels = 5, MonthJewels = 30;
    const string JewelMonth = "FF009998", Jewels = "FJ05801", Gold = "FG05701";

    /// <summary>
    /// Each coupon has its code, the item and the count. The code has to be in capitals, as Redeem
    /// turns what was typed into capitals before comparing.
    /// </summary>
    static readonly List<string[]> coupons = Lists.Read("Coupons");

    public static readonly Protocols All = new()
    {
        [PROTOCOL_FREE_GET_ITEM] = TakeFreeJewels,
        [PROTOCOL_REWARD_DATEITEM] = TakeMonthJewels,
        [PROTOCOL_REWARD_VIP] = TakeVipGold,
        [PROTOCOL_REWARD_COUPON_ITEM] = Redeem,
        [PROTOCOL_KAKAO_ADD_INVITE_COUNT] = call => call.Run($"update accounts set kakao_invite = kakao_invite + 1 where usn = {call.Me}"),
        [PROTOCOL_KAKAO_REWARD_INVITE] = RewardInvitations,
        [PROTOCOL_GET_KAKAO_INVITE_LIST] = call =>
            call.Rows($"select kakao_invite, kakao_invite_reward from accounts where usn = {call.Me}"),
        [PROTOCOL_GET_QRB_PUSH_REWARD_INFO] = call => throw new Refusal(ERR_NO_DATA),       // nobody sends messages to this device
        [PROTOCOL_RECV_QRB_PUSH_REWARD] = call => throw new Refusal(ERR_NO_DATA),
    };

    static void TakeFreeJewels(Call call)
    {
        Call.Need(call.Run($"update accounts set free_give_date = {call.Now} where usn = {call.Me} and free_give_date < today()") > 0);
        call.Give(call.Me, Jewels, FreeJewels);
    }

    static void TakeMonthJewels(Call call)
    {
        // The month must still be running. Several of them running at once are all marked by the
        // one statement, and still bring MonthJewels once.
        Call.Need(call.Run($"""
            update items set daily_effect_date = {call.Now}
            where usn = {call.Me} and itemcode = {JewelMonth} and enddate >= {call.Now} and daily_effect_date < today()
            """) > 0);
        call.Give(call.Me, Jewels, MonthJewels);
    }

    static void TakeVipGold(Call call)
    {
        long me = call.Me, level = call.Get<long>($"select vip_level from accounts where usn = {me}");
        Call.Need(level > 0);
        Claim(call, me, "vip", daily: true);
        // The gold grows with the level: level 3 gets 6000.
        call.Post(me, call.Item(Gold), (int)level * 2000, "vip 일일 지급");
    }

    /// <summary>
    /// The first claim of a name inserts its row. Later a daily one passes if its date lies before
    /// today, and then takes the new date; any other meets its old row, changes nothing and is
    /// refused with otherwise.
    /// </summary>
    static void Claim(Call call, long me, string name, bool daily, eErrorCode otherwise = ERR_UNKNOWN_DATA) => Call.Need(call.Run($"""
        insert into claims values ({me}, {name}, {call.Now}) on conflict do update set date = excluded.date
        where {daily} = 'Y' and date < today()
        """) > 0, otherwise);

    static void Redeem(Call call)
    {
        string code = Uri.UnescapeDataString(call.Raw(3)).Trim().ToUpperInvariant();
        var words = coupons.Find(words => words[0] == code);
        Call.Need(words != null, ERR_UNKNOWN_COUPON);
        // The prefix keeps coupons apart from other claims, so a coupon named VIP does not clash
        // with the daily gold.
        Claim(call, call.Me, "coupon " + code, daily: false, ERR_USED_COUPON);
        call.Post(call.Me, call.Item(words![1]), int.Parse(words[2]), "쿠폰지급");
    }

    // One step after the other.
    static void RewardInvitations(Call call)
    {
        long me = call.Me;
        var step = call.Content.Find<ovInviteMission>(call.Number(3));
        Call.Need(step != null);
        // Step 3 needs the counter at exactly 2 and enough invitations, then sets it to 3. So no
        // step can be skipped or paid again.
        Call.Need(call.Run($"""
            update accounts set kakao_invite_reward = {step!.iFactoryIndex}
            where usn = {me} and kakao_invite_reward = {step.iFactoryIndex - 1} and kakao_invite >= {step.iInviteFriend}
            """) > 0);
        // A step has up to three rewards; an item index of 0 marks a place without one.
        foreach (var (item, count) in ((int, int)[])[(step.iReward1_Item_Index, step.iReward1_Item_Count),
            (step.iReward2_Item_Index, step.iReward2_Item_Count), (step.iReward3_Item_Index, step.iReward3_Item_Count)])
            if (item != 0) call.Post(me, call.Item(item), count, "카카오친구초대보상");
    }
}
