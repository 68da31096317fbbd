using System.Globalization;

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

    int Count;                  // rows of the step that have been announced
    string announced = "";      // the step that was announced last
    readonly Queue<UnLockTableInfo> kept = [];      // of steps that wait until the player has time for them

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
        if (step[0].StartIndex != announced) Count = 0;
        ListUnLockTabel.Clear();
        ListUnLockTabel.AddRange(step);
        Data.Save_Unlock_Index(last);
        return true;
    }

    static bool IsNumber(string text, out int number) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);

    public bool HasKeptNews => kept.Count > 0;

    // He goes on to the next match at once: the news of the last one waits.
    public void KeepNews()
    {
        if (InGameScene.UnLockPopUpCheck && ListUnLockTabel.Count > 0 && ListUnLockTabel[0].StartIndex != announced)
        {
            ListUnLockTabel.ForEach(kept.Enqueue);
            announced = ListUnLockTabel[0].StartIndex;
            ListUnLockTabel.Clear();
        }
        InGameScene.UnLockPopUpCheck = false;
    }

    // Announces the next thing that has opened; each announcement's button calls this again. The promotion that has opened it comes first.
    // A step is announced once, also when the server has not heard of it yet. Whether there was anything to announce.
    public bool UnLockPopUp()
    {
        if (Data.IsRankUp)
        {
            UIUtil.ShowRankUpUI(() => UnLockPopUp());
            return false;
        }
        while (kept.TryDequeue(out var row))
            if (Announce(row)) return true;
        while (true)
        {
            if (Count >= ListUnLockTabel.Count)
            {
                Count = 0;
                InGameScene.GameEnd_IndexCheck();
                if (!InGameScene.UnLockPopUpCheck || ListUnLockTabel.Count == 0) return false;
                InGameScene.UnLockPopUpCheck = false;
            }
            if (Count == 0 && ListUnLockTabel[0].StartIndex == announced) return false;
            announced = ListUnLockTabel[0].StartIndex;
            if (Announce(ListUnLockTabel[Count++])) return true;
        }
    }

    static bool Announce(UnLockTableInfo row)
    {
        if (UnlockContent.Of(row) is not { } content)
        {
            Log.Warn($"아이템 정보값 없음: {row.Type} {row.ContentID}");
            return false;
        }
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
