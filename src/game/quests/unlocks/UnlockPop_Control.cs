using System.Globalization;

namespace Game;

// What opens to the player as he gets on, step by step, and the news of it.
public sealed partial class UnlockPop_Control
{
    const int LastStep = 49, BeginnersStep = 10;        // new accounts begin with the first ten
    const int OpenText = 20081, ForSaleText = 20084;

    static UnlockPop_Control? live;

    // The step that was looked at last, and the rows that lists have asked for: all lists share these.
    public static readonly List<UnLockTableInfo> ListUnLockTabel = [], UnLockMissionTable = [];

    static readonly bool reset = Statics.OnReset(() =>
    {
        live = null;
        ListUnLockTabel.Clear();
        UnLockMissionTable.Clear();
        NewGun = ToldGun = "";
        hasOffered = false;
    });

    // The code of the gun that has opened last, until he has been in the shop for it.
    public static string NewGun { get; set; } = "";

    // Of the last announcement.
    public static string ToldGun { get; private set; } = "";

    static bool hasOffered;                         // something for sale, in this sitting

    int reached;                                    // the last step that news came of
    readonly List<UnLockTableInfo> news = [];       // waits until the player has time for it

    public static UnlockPop_Control Instance => live ??= new();

    public void GetUnLockTable(int index, XML_TYPE type)
    {
        if (index > LastStep) return;
        var list = type == XML_TYPE.Normal ? ListUnLockTabel : UnLockMissionTable;
        list.Clear();
        list.AddRange(Choose(index, type));
    }

    // Whether the player has reached steps beyond his own. The server then hears of the last one, and all that they open is news.
    public bool CheckUnLockIndex(int idx, int Exp, int Matach)
    {
        int last = idx;
        while (TakeStepAfter(last, Exp, Matach) is { } next && next > last) last = next;
        if (last == idx) return false;
        Data.Save_Unlock_Index(last);
        return true;
    }

    // None when it is not reached.
    int? TakeStepAfter(int idx, int experience, int matches)
    {
        if (idx >= LastStep) return null;
        var step = Choose(idx == 1 ? 6 : idx + 1, XML_TYPE.Normal);
        if (step.Count == 0 || !IsNumber(step[0].ConditionValue, out int needed) || !IsNumber(step[0].LastIndex, out int last)) return null;
        if ((step[0].IsByMatches ? matches : experience) < needed) return null;
        ListUnLockTabel.Clear();
        ListUnLockTabel.AddRange(step);
        if (last <= reached) return last;       // the server has not heard of it yet
        reached = last;
        news.AddRange(step);
        return last;
    }

    static bool IsNumber(string text, out int number) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);

    public bool HasNews => news.Count > 0;

    // Announces the next thing that has opened, in place of the last. Whether there was one.
    // Of all that has come into the shop only the last is told, and once in a sitting: window after window kept the player from his next match.
    public bool UnLockPopUp()
    {
        news.RemoveAll(static row => !CanTell(row));
        if (news.FindLast(IsGun) is { } gun) NewGun = gun.ContentID;
        var last = news.FindLast(IsForSale);
        news.RemoveAll(row => (row != last || hasOffered) && IsForSale(row));
        if (news.Find(static row => MayOffer || !IsForSale(row)) is not { } next) return false;
        hasOffered |= IsForSale(next);
        Announce(next);
        news.Remove(next);
        return true;
    }

    // An advert over the page where he gets ready for his next match was only in his way. The shop's button shows the gun meanwhile.
    static bool MayOffer => LobbyUI.instance == null
        || LobbyUI.instance.GetCurrentPage() is ELobbyPage.MainLobby or ELobbyPage.None && !LobbyUI.LeadsToGifts;

    // Not what he has bought already: the shop may sell it before its step is told.
    static bool CanTell(UnLockTableInfo row)
    {
        if (UnlockContent.Of(row) != null) return !IsForSale(row) || !Belongings.OwnsWeapon(row.ContentID) && !Belongings.OwnsCharacter(row.ContentID);
        Log.Warn($"아이템 정보값 없음: {row.Type} {row.ContentID}");
        return false;
    }

    // What a rise from one level to another has brought into the shop, and he has not bought yet.
    public static List<UnLockTableInfo> OpenedByLevels(int from, int to) =>
        Choose(BeginnersStep, XML_TYPE.Mission).FindAll(row => row.Level > from && row.Level <= to && CanTell(row));

    static bool IsForSale(UnLockTableInfo row) => PriceOf(row.ContentID) != null;
    static bool IsGun(UnLockTableInfo row) => UnlockContent.Of(row)?.Kind == Pop_TwoButton.eType_pop.UnLock_Weapon;

    static void Announce(UnLockTableInfo row)
    {
        var content = UnlockContent.Of(row)!.Value;
        if (IsGun(row)) ToldGun = row.ContentID;
        var price = PriceOf(row.ContentID);
        string name = Text(price == null ? OpenText : ForSaleText, $"[{content.Name}]");        // what has to be bought is not his yet
        Boxes.Popup_UnLockItem(Util.GetIntLanguageTable(20082, content.Description), name, content.Image, content.Kind, price ?? default,
            content.Record is ovItemInfo item ? item.itemgradecolor : "");
    }

    // With the emblem of its money.
    public static (string Emblem, string Amount)? PriceOf(string code)
    {
        var row = GameFactory.FindItem(code) is var item && item != null ? QZManager.GetShopInfo(item.iFactoryIndex) : null;
        return row != null && row.Store() is { } store ? (Money.Emblem(row.iSellType), StoreEvents.PriceText(store.DiscountedPrice())) : null;
    }
}
