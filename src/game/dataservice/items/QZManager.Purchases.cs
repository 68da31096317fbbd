/*
 * Keeps the chosen purchase in shared fields, sends it to the server and refetches what it may
 * have changed. A SetBuyItemId overload must run before a request, because the steps read the item
 * and count from the fields only when they run; changing the choice in between changes what is
 * bought. BuyItem handles ordinary goods and refreshes by item type, while the random draws have
 * their own calls and share AfterDraw. The film variants pass the same work through AfterFilm.
 */
namespace Game;

// What the player buys. The shop first says what it is about, then a box asks him, and then one of these requests runs.
public sealed partial class QZManager
{
    const int MultiDraw = 1000, Draws = 10;     // the number of the box with many draws, and how many were paid for

    /// <summary>
    /// Leaves the shop row and box text as they were; the overload with a count clears both.
    /// </summary>
    public void SetBuyItemId(int itemid) => (iBuyItemId, iBuyItemCnt) = (itemid, 1);
    public void SetBuyItemId(int itemid, int cnt) => (SelectShopInfo, selectBuyInfo, iBuyItemId, iBuyItemCnt) = (null, null, itemid, cnt);

    // What the server does not sell now leaves the older purchase waiting.
    public void SetBuyItemId(ovShopInfo info, int itemid, int cnt)
    {
        // Stored before the check, so GetBuyItemShopInfo returns this row even when the rest of
        // the choice stays as it was.
        SelectShopInfo = info;
        if (GetStoreInfo(info.strItemCode, info.iItemCount) == null) return;
        selectBuyInfo = new(info.strDescription, itemid, info.iItemCount, info.iSellPrice);
        (iBuyItemId, iBuyItemCnt) = (itemid, cnt);
    }

    // For an offer; false when the server does not sell it now.
    public bool SetBuyItemId(stPromotionItem info, int itemid, int cnt)
    {
        // Checked before anything is stored, so false leaves the former choice whole.
        if (GetStoreInfo(itemid, cnt) is not { } entry) return false;
        var row = GetShopInfo(itemid, cnt);
        var item = GameFactory.Find<ovItemInfo>(itemid);
        // The name comes from the shop row, else from the item table, else from a general text
        // that carries the item number.
        string name = row != null ? row.strDescription : item != null ? item.strRepresentName : Shared.Text(24024, $"{itemid}");
        // Price and effect come from the server's entry, not from the shop row, so the box shows
        // what the server lists now.
        selectBuyInfo = new(name, entry.itemid, entry.effect, entry.price);
        (iBuyItemId, iBuyItemCnt) = (itemid, cnt);
        return true;
    }

    public ovShopInfo? GetBuyItemShopInfo() => SelectShopInfo;
    public int GetBuyItemId() => iBuyItemId;
    public int GetBuyItemCnt() => iBuyItemCnt;
    public stBuyInfo? GetBuyItemInfo() => selectBuyInfo;
    public void SetBuyItemSelltype(int selltype) => iSellType = selltype;
    public int GetBuyItemSelltype() => iSellType;
    public void SetBuyItemAreaCode(int cd) => iAreaCD = cd;
    public int GetBuyItemAreaCode() => iAreaCD;

    public Steps RequestBuyItem(OnWebNetworkComplete onComplete) => BuyItem(onComplete);

    // For a film that the player has watched; the server has counted it by then.
    public Steps RequestBuyAdItem(OnWebNetworkComplete onComplete) => AfterFilm(BuyItem(onComplete));

    static Steps AfterFilm(Steps request)
    {
        // The wait stands before the request, to give the server its time to count the film.
        yield return Wait.Seconds(1);
        yield return Wait.For(request);
    }

    Steps BuyItem(OnWebNetworkComplete onComplete)
    {
        const string NoWeapons = "RequestBuyItem() - GetWeaponInfo() or GetInvenInfo() Error.";
        Step characters = Anyway(Logged(NoWeapons, Characters)), weapons = Logged(NoWeapons, Weapons);
        Step items = Logged("RequestBuyItem() - GetInvenInfo() or GetInvenInfo() Error.", Items);
        // Filled by the first step's callback and read by the later steps when they run, so the
        // purchase must stay first. "A" leads to NewWeapon and a weapon fetch, "C" to characters
        // and items, and other types to items only.
        string type = "";
        return InTurn(onComplete,
        [
            done => _protocol.GetBuyItemInfo(Me.USN, iBuyItemId, iBuyItemCnt, (ok, item) =>
            {
                if (!ok) Log.Error("RequestBuyItem() - GetBuyItemInfo() Error.");
                // An answer without an item counts as a failure, even when the call itself went
                // well.
                type = item?.itemType.ToUpperInvariant() ?? "";
                done(ok && item != null);
            }),
            done => type == "A" ? NewWeapon(done) : Say(true, done),
            Anyway(Counters),
            done => type == "C" ? characters(done) : Say(true, done),
            done => type == "A" ? weapons(done) : items(done),
            Logged("RequestBuyItem() - GetUserInfo() or GetInvenInfo() Error.", Profile),
            done =>
            {
                // Stands last, so that the offer is put to rest only after the purchase and its
                // fetches.
                CloseOffer();
                return Say(true, done);
            },
        ]);
    }

    // An offer that was taken up rests for a while.
    public void CloseOffer()
    {
        // The flag is cleared at once, so a second call for the same purchase does nothing.
        if (!isBuyPromotion) return;
        isBuyPromotion = false;
        // As uint, -1 becomes 4294967295, so one comparison turns away both negative places and
        // those past the end of the list.
        if ((uint)promotionIndex < (uint)promotionlist.Count && promotionlist[promotionIndex] is var offer)
            Promotions.SetNextDate(offer.itemid, offer.itemid, offer.view_interval_time_buy);
        // GetShowPromotionPopup answers -1 to a negative number, so no further offer comes up for
        // this match.
        promotionID = -1;
    }

    public Steps RequestBuyMaterialItem(OnWebNetworkComplete onComplete) => InTurn(onComplete,
    [
        Logged(nameof(RequestBuyMaterialItem), nameof(RequestBuyMaterialItem), DrawOne),
        .. AfterDraw(nameof(RequestBuyMaterialItem)),
        Count(new Quest_CountData(ENewCondition.Buy_RandomBox, 1, eMissionLayer.ALL)),
    ]);

    /// <summary>
    /// One request counts as ten boxes for the quests, since Draws goes into the count.
    /// </summary>
    public Steps RequestBuyMaterialItemMulti(OnWebNetworkComplete onComplete) => InTurn(onComplete,
    [
        Logged(nameof(RequestBuyMaterialItemMulti), nameof(RequestBuyMaterialItemMulti), DrawMany),
        .. AfterDraw(nameof(RequestBuyMaterialItemMulti)),
        Count(new Quest_CountData(ENewCondition.Buy_RandomBox, Draws, eMissionLayer.ALL)),
    ]);

    /// <summary>
    /// Counts for the film quest instead of the purchase quest, and does so before the fetches
    /// rather than after them.
    /// </summary>
    public Steps RequestBuyAdMaterialItem(OnWebNetworkComplete onComplete) => AfterFilm(InTurn(onComplete,
    [
        Logged(nameof(RequestBuyAdMaterialItem), "_RequestBuyAdMaterialItem", DrawOne),
        Count(new Quest_ADRandomBox(ENewCondition.Ad_RandomBox, 1, eMissionLayer.ALL)),
        .. AfterDraw(nameof(RequestBuyAdMaterialItem)),
    ]));

    /// <summary>
    /// Shared by the three draws; the request's name serves only the log.
    /// </summary>
    Step[] AfterDraw(string request) =>
        [Logged(request, request, Items), Logged(request, request, Weapons), Logged($"{request}() Error.", Profile)];

    /// <summary>
    /// The box number is derived from the item: item 24 asks for box 1024. The chosen count is not
    /// sent.
    /// </summary>
    Steps DrawMany(WebProtocols.OnProtocolComplete done) =>
        _protocol.GetBuyGachaMulti(Me.USN, iBuyItemId, iBuyItemId, iBuyItemId + MultiDraw, done);

    Steps DrawOne(WebProtocols.OnProtocolComplete done) => _protocol.GetBuyMaterialItem(Me.USN, iBuyItemId, iBuyItemId, done);
}
