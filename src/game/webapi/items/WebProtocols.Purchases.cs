using System.Runtime.CompilerServices;
using static Game.eProtocol;

namespace Game;

// What the shop sells for the game's own money. The server charges, and decides what is given.
public sealed partial class WebProtocols
{
    // The purchase itself. There is no record when nothing could be sent; after a refusal it is empty.
    public Steps GetBuyItemInfo(long usn, int itemid, int cnt, Action<bool, NewItemInfo?> onComplete)
    {
        var item = new NewItemInfo();
        return Ask(new(PROTOCOL_BUYITEM) { usn, itemid, cnt },
            answer => onComplete(answer.Ok, answer.WasAsked ? item : null), reply => item.SetData(reply, 0));
    }

    public Steps GetBuyMaterialItem(long usn, int area_cd, int itemid, OnProtocolComplete onComplete) =>
        Draw(new(PROTOCOL_PULLOUT_ITEMMATERIAL) { usn, area_cd, itemid }, onComplete, TakeItem);

    public Steps GetBuyMaterialItemMulti(long usn, int area_cd, int itemid, int count, OnProtocolComplete onComplete) =>
        Draw(new(PROTOCOL_PULLOUT_MULTI_ITEMMATERIAL) { usn, area_cd, itemid, count }, onComplete, TakeItems);

    public Steps GetBuyGachaMulti(long usn, int area_cd, int itemid, int select_area_cd, OnProtocolComplete onComplete) =>
        Draw(new(PROTOCOL_PULLOUT_MULTI) { usn, area_cd, itemid, select_area_cd }, onComplete, TakeItems);

    // New weapons count for quests, also those of an earlier draw when this one failed.
    Steps Draw(ParamList query, OnProtocolComplete onComplete, Action<WebProcessor.JSResult> read, [CallerMemberName] string name = "") =>
        Ask(query, CountWeaponsAnd(onComplete, WeaponCountType.Gacha), read, name: name);

    // The quest engine may ask the server at once.
    Action<Answer> CountWeaponsAnd(OnProtocolComplete onComplete, WeaponCountType type) => answer =>
    {
        CountWeapons(type, null);
        Tell(given => onComplete(given.Ok), answer, true);
    };

    // One thing was given, whatever the reply tells of it.
    static void TakeItem(WebProcessor.JSResult reply)
    {
        var item = new NewItemInfo();
        item.SetData(reply, 0);
        Data.ClearGachaItemInfo();
        Data.SetGachaItemInfo(item);
    }

    void TakeItems(WebProcessor.JSResult reply)
    {
        Data.ClearGachaItemInfo();
        Each<NewItemInfo>(reply, Data.SetGachaItemInfo);
    }

    // Tells the quest engine how many weapons the player has just been given.
    public Steps Check_WeaponCount(WeaponCountType type, Dictionary<string, int>? itemcodes)
    {
        CountWeapons(type, itemcodes);
        yield break;
    }

    static void CountWeapons(WeaponCountType type, Dictionary<string, int>? itemcodes)
    {
        int count = 0;
        switch (type)
        {
            case WeaponCountType.Gacha:
                for (int i = 0; Data.GetGachaItemInfo(i) is { } item; i++)
                    if (item.itemType.ToUpperInvariant() == "A") count += item.use_cnt;
                break;
            case WeaponCountType.Mail:
                foreach (var (code, given) in itemcodes ?? []) if (IsWeapon(code)) count += given;
                break;
            case WeaponCountType.GameResult:
                foreach (var item in Data.InGameRewardData?.rewardItems ?? []) if (IsWeapon(item.itemCode)) count += item.use_cnt;
                break;
        }
        if (count > 0) Report(new Quest_CountData(ENewCondition.WeaponCollect, count, eMissionLayer.ALL));

        static bool IsWeapon(string code) => code.StartsWith("A", StringComparison.OrdinalIgnoreCase);
    }
}
