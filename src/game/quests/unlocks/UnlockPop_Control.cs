using System.Globalization;
using System.Linq;

namespace Game;

// What opens to the player as he gets on, step by step, and the news of it.
public sealed partial class UnlockPop_Control
{
    const int LastStep = 49;

    static UnlockPop_Control? live;

    // The step that was looked at last, and the rows that lists have asked for: all lists share these.
    public static readonly List<UnLockTableInfo> ListUnLockTabel = [], UnLockMissionTable = [];

    static readonly bool reset = Statics.OnReset(() =>
    {
        live = null;
        ListUnLockTabel.Clear();
        UnLockMissionTable.Clear();
        NewGun = ToldGun = "";
    });

    // The code of the gun that has opened last, until he has been in the shop for it.
    public static string NewGun { get; set; } = "";

    // Of the last announcement.
    public static string ToldGun { get; private set; } = "";

    string reached = "";                            // the last step that news came of
    readonly Queue<UnLockTableInfo> news = [];      // waits until the player has time for it

    public static UnlockPop_Control Instance => live ??= new();

    public void GetUnLockTable(int index, XML_TYPE type)
    {
        if (index > LastStep) return;
        var list = type == XML_TYPE.Normal ? ListUnLockTabel : UnLockMissionTable;
        list.Clear();
        list.AddRange(Choose(index, type));
    }

    // Whether the player has reached the step after his own; the server then hears of it, and the step can be announced.
    public bool CheckUnLockIndex(int idx, int Exp, int Matach)
    {
        if (idx >= LastStep) return false;
        var step = Choose(idx == 1 ? 6 : idx + 1, XML_TYPE.Normal);
        if (step.Count == 0 || !IsNumber(step[0].ConditionValue, out int needed) || !IsNumber(step[0].LastIndex, out int last))
            return false;
        if ((step[0].IsByMatches ? Matach : Exp) < needed) return false;
        ListUnLockTabel.Clear();
        ListUnLockTabel.AddRange(step);
        Data.Save_Unlock_Index(last);
        if (step[0].StartIndex == reached) return true;     // the server has not heard of it yet
        reached = step[0].StartIndex;
        step.ForEach(news.Enqueue);
        return true;
    }

    static bool IsNumber(string text, out int number) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);

    public bool HasNews => news.Count > 0;

    // Each announcement's buttons lead to the next one.
    public void TellNews()
    {
        if (HasNews && !Boxes.IsTellingNews && !(Lobby != null && Lobby.IsAtFreeWeapon)) UnLockPopUp();
    }

    // Announces the next thing that has opened, in place of the last. The promotion that has opened it comes first, then a free weapon.
    // Of all that has come into the shop only the last is told: window after window kept him from his next match.
    // Whether there was anything to announce.
    public bool UnLockPopUp()
    {
        if (Data.IsRankUp)
        {
            UIUtil.ShowRankUpUI(() => UnLockPopUp());
            return false;
        }
        do
        {
            if (HasNews && Lobby != null && Lobby.OfferFreeWeapon()) return false;
            while (news.TryDequeue(out var row))
                if (!(IsForSale(row) && news.Any(IsForSale)) && Announce(row)) return true;
            InGameScene.GameEnd_IndexCheck();
        }
        while (HasNews);
        return false;
    }

    static bool IsForSale(UnLockTableInfo row) => PriceOf(row.ContentID) != null && !Owns(row.ContentID);

    static bool Owns(string code) => Belongings.OwnsWeapon(code) || Belongings.OwnsCharacter(code);

    // Not what he has bought already: the shop may sell it before its step is told.
    static bool Announce(UnLockTableInfo row)
    {
        if (UnlockContent.Of(row) is not { } content)
        {
            Log.Warn($"아이템 정보값 없음: {row.Type} {row.ContentID}");
            return false;
        }
        if (PriceOf(row.ContentID) != null && Owns(row.ContentID)) return false;
        if (content.Kind == Pop_TwoButton.eType_pop.UnLock_Weapon) NewGun = ToldGun = row.ContentID;
        Boxes.Popup_UnLockItem(Util.GetIntLanguageTable(20082, content.Description), NewsOf(row.ContentID, $"[{content.Name}]"), content.Image, content.Kind);
        return true;
    }

    // What has to be bought is not his yet, and the news say so, with its price.
    static string NewsOf(string code, string name) => PriceOf(code) is { } price ? Text(20084, name, price) : Text(20081, name);

    public static string? PriceOf(string code)
    {
        var row = GameFactory.FindItem(code) is var item && item != null ? QZManager.GetShopInfo(item.iFactoryIndex) : null;
        return row != null && row.Store() is { } store ? StoreEvents.PriceText(store.DiscountedPrice()) : null;
    }
}
