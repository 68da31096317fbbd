/*
 * Lets the player choose how many pieces of one item to buy, and sends the purchase. EnterPopUp
 * finds the item whose id is kept in Data, sets the count back to 1 and draws everything. The plus
 * and minus handlers go through Count, which redraws just the number, the total and the buy
 * buttons. A press on buy leads to OnSend_BuyItem, whose errand ends in Bought: the window closes,
 * and the result is told.
 */
namespace Game;

// Buys several pieces of an item for gold.
public sealed class PopBuyCount : PopUpPage
{
    [Stored]
    public sealed class UI_BasicInfo : ControlHelper
    {
        [RunTime] public Sprite itemIcon;
        [RunTime] public Label itemName, have_Count, price_One, itemDesc, buy_Count, price_All;
        [RunTime] public SceneObject buy_Bt_On, buy_Bt_Off;
        [RunTime] public Button minus_bt, plus_bt;

        public override void Init()
        {
            itemIcon = Part<Sprite>("ItemInfo/Item/Image");
            (itemName, itemDesc) = (Part<Label>("ItemInfo/Name_Txt"), Part<Label>("ItemInfo/Desc_Txt"));
            (have_Count, price_One) = (Part<Label>("ItemInfo/current_Txt"), Part<Label>("ItemInfo/price_Txt"));
            (buy_Count, price_All) = (Part<Label>("Amount_G/bg_Number/Count_Txt"), Part<Label>("Buy_Bt/bg_Number/Money_Txt"));
            (buy_Bt_On, buy_Bt_Off) = (Part("Buy_Bt/On"), Part("Buy_Bt/Off"));
            (minus_bt, plus_bt) = (Part<Button>("Amount_G/Minus_Bt"), Part<Button>("Amount_G/Plus_Bt"));
        }
    }

    public const int MIN_VALUE = 1, MAX_VALUE = 100;
    const int BoughtText = 7053, FailedText = 7054;

    [Stored] public UI_BasicInfo uiBasicInfo = new();

    public ovItemInfo? itemInfo;
    public readonly AutoCounter autoCounter = new();
    public int BuyCount { get; set; } = MIN_VALUE;

    readonly Errand errand = new();

    protected override void Created()
    {
        uiBasicInfo.Init();
        // The counter takes the buttons that uiBasicInfo.Init has just looked up, so these two
        // calls must keep their order.
        autoCounter.Init(uiBasicInfo.minus_bt, uiBasicInfo.plus_bt, OnClick_MinusItem, OnClick_PlusItem, 1, 30, MIN_VALUE, MAX_VALUE);
    }

    protected override void Tick() => autoCounter.Update();

    public override void EnterPopUp()
    {
        (itemInfo, BuyCount) = (GameFactory.Find<ovItemInfo>(Data.GetBuyItemId()), MIN_VALUE);
        RefreshUI();
    }

    public void RefreshUI()
    {
        RefreshUI_ItemInfo();
        RefreshUI_BuyInfo();
    }

    public void RefreshUI_ItemInfo()
    {
        if (itemInfo == null) return;
        uiBasicInfo.itemName.Text = Text(itemInfo.strRepresentNameLanguageTable);
        uiBasicInfo.itemDesc.Text = Text(itemInfo.strDescriptionLanguageTable);
        uiBasicInfo.itemIcon.SpriteName = itemInfo.itemimage;
        uiBasicInfo.price_One.Text = itemInfo.gold_price.Written();
        uiBasicInfo.have_Count.Text = Me.GetItemCount(itemInfo.itemcode).Written();
    }

    public void RefreshUI_BuyInfo()
    {
        if (itemInfo == null) return;
        // The cast comes before the multiplication, so the product is made as a long: 30,000,000
        // gold times 100 pieces is 3,000,000,000, more than an int holds. Gold equal to the total
        // is enough to turn the buy button on.
        long total = (long)itemInfo.gold_price * BuyCount;
        (uiBasicInfo.buy_Count.Text, uiBasicInfo.price_All.Text) = (BuyCount.ToString(), total.Written());
        (uiBasicInfo.buy_Bt_On.Active, uiBasicInfo.buy_Bt_Off.Active) = (Me.GOLD >= total, Me.GOLD < total);
    }

    /// <summary>
    /// Both handlers wrap around at the ends: minus at 1 gives 100, and plus at 100 gives 1.
    /// </summary>
    [Handler] public void OnClick_MinusItem() => Count(BuyCount > MIN_VALUE ? BuyCount - 1 : MAX_VALUE);
    [Handler] public void OnClick_PlusItem() => Count(BuyCount < MAX_VALUE ? BuyCount + 1 : MIN_VALUE);

    void Count(int pieces)
    {
        BuyCount = pieces;
        RefreshUI_BuyInfo();
    }

    [Handler]
    public void OnClick_BuyItem()
    {
        // The state of the grey button is the answer of the last RefreshUI_BuyInfo, so the gold is
        // not compared again here.
        if (!uiBasicInfo.buy_Bt_Off.Active) OnSend_BuyItem();
    }

    public void OnSend_BuyItem()
    {
        if (itemInfo == null || errand.Busy) return;
        // The request is handed over without item or count, so both must stand in Data before the
        // errand starts.
        Data.SetBuyItemId(itemInfo.iFactoryIndex, BuyCount);
        errand.Start(Data.RequestBuyItem, Bought);
    }

    void Bought(bool ok)
    {
        ClosePopUp();
        if (!ok)
        {
            Refuse(FailedText);
            return;
        }
        Lobby.MatchingUserInfo();
        // The item cannot have been null when the errand started, because OnSend_BuyItem returns
        // early without one.
        SkillChoice.TakeAlong(itemInfo!.itemcode);
        if (MultiPvP.instance != null && MultiPvP.instance.Object.Active) MultiPvP.instance.RefreshUI();
        if (POP_SkillSetting.instance != null && POP_SkillSetting.instance.IsShow()) POP_SkillSetting.instance.RefreshUI();
        Pop_SingleGetWnd.PresentOne(BoughtText, itemInfo!.itemcode, BuyCount);
    }

    public override void ClosePopUp() => CloseItself();
}
