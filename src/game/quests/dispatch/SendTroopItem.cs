/*
 * Draws one row of the dispatch list and hands its presses to the window. Draw keeps the row's
 * place in the list and picks one of three looks: a dispatch that is away or back, a free slot, or
 * an offer to buy one. While the window's first page is open, its Tick calls UpdateTimer about
 * twice a second, which turns the row from away to back once the time is up. Claims go to the
 * window's Click_Reward, and a purchase ends in its UpdateInfo, which fetches the slots anew.
 */
using System.Globalization;

namespace Game;

// A slot for a dispatch: one to be bought, a free one, or one whose soldier is away or back.
public sealed class SendTroopItem : JX_ScrollObject
{
    public const int Bt_Immediate = 0, Bt_Complete = 1, Bt_Entry = 2, Bt_Buy = 3;
    public const string buySlotCode = "FZ010001";
    const int TitleText = 7026, BackText = 7022, AwayText = 7077, PassText = 7078;
    const string PlainColor = "ffffff", MarkedColor = "0e82ff";

    [Stored] public Label uiTitle, uiTimerText, uiTimerSubText;
    [Stored] public Sprite uiMapImage, uiCharIcon, uiWeaponIcon;
    [Stored] public Gauge uiTimerSlider;
    [Stored] public Toggle toggleState;                 // on: the slot is in use
    [Stored] public SceneObject[] btGroup = [];
    [Stored] public UI_BuyEventButton btBuySlot = new();

    public int dataIndex = -1;                          // the place in User.sendTroopData

    static POP_SendTroopsMain? Window => POP_SendTroopsMain.instance;

    /// <summary>
    /// Null also for a slot that exists but has no dispatch under way, so one null test covers
    /// both.
    /// </summary>
    stSendTroopInfo? Dispatch => stSendTroopInfo.At(dataIndex) is { isActiveTroop: true } slot ? slot : null;

    public override void Draw(object? data, poolingInfo drawData)
    {
        dataIndex = drawData.dataIndex;
        toggleState.Value = Dispatch != null;
        if (Dispatch is { } slot) SetItem(slot);
        else if (dataIndex < Me.troopsNum) btGroup.ShowOnly(Bt_Entry);
        else OfferSlot();
    }

    void OfferSlot()
    {
        btGroup.ShowOnly(Bt_Buy);
        // An empty money array marks a button not yet set up; a cell that is drawn again skips
        // Init.
        if (btBuySlot.money.Length == 0) btBuySlot.Init();
        if (Data.GetStoreInfo(buySlotCode, 1) is { } offer) btBuySlot.Setbutton(offer);
    }

    // What is not known stays blank, for the cell may have shown another dispatch. It can always be brought to its end.
    void SetItem(stSendTroopInfo slot)
    {
        UpdateTimer();
        var map = slot.Map;
        uiTitle.Text = map == null ? "" : Text(TitleText, PlainColor, Text(map.iMapNameLanguageTable), MarkedColor);
        uiMapImage.SpriteName = map == null ? "" : map.strMapImage;
        uiCharIcon.SpriteName = slot.Soldier?.CharacterInvenData is { } soldier ? UIUtil.GetCharIcon(soldier.itemcode, "Slot") : "";
        uiWeaponIcon.Object.Parent!.Active = slot.Weapon != null;       // an empty cell would seem to wait for one
        uiWeaponIcon.SpriteName = slot.Weapon is { } weapon ? UIUtil.GetGunIcon(weapon.itemcode, "") : "";
    }

    public void UpdateTimer()
    {
        // The window calls this for all its rows, also those without a dispatch, which have no
        // time to show.
        if (Dispatch is not { } slot) return;
        var left = slot.endTime - Registry.nowTime;
        bool isBack = left < TimeSpan.Zero;
        var map = slot.Map;
        // The share of time gone by: 30 of 120 minutes left gives 0.75. Without a map there is no
        // length to divide by, so the bar is full.
        uiTimerSlider.Begin(isBack || map == null ? 1 : 1 - (float)left.TotalMinutes / map.iTimeCost);
        uiTimerText.Text = isBack ? "" : left.ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture);
        uiTimerSubText.Text = Text(isBack ? BackText : AwayText);
        btGroup.ShowOnly(isBack ? Bt_Complete : Bt_Immediate);
    }

    [Handler]
    public void Click_Entry()
    {
        if (Window != null) Window.Click_slot(dataIndex);
    }

    [Handler] public void Click_Reward() => Claim(pass_f: false);

    [Handler]
    public void Click_PassReward()
    {
        if (Dispatch is not { } slot) return;
        // Nothing is claimed here: _Click_PassReward is handed to the pop-up as its callback and
        // makes the claim.
        PopUps.PopUpClick(EPopUpMenu.POP_MessageStep, _Click_PassReward, Text(PassText, slot.PassPrice));
        PopMessageStep.About(Topic.Of(27106, Money.Emblem(Money.Jewels)));
    }

    public void _Click_PassReward() => Claim(pass_f: true);

    void Claim(bool pass_f)
    {
        if (Window != null) Window.Click_Reward(dataIndex, pass_f);
    }

    [Handler]
    public void Click_buy()
    {
        var item = GameFactory.FindItem(buySlotCode);
        var row = item == null ? null : QZManager.GetShopInfo(item.iFactoryIndex);
        // Without a known item and its shop row there is nothing to sell, so no pop-up opens.
        if (row == null) return;
        row.Select();
        PopUps.PopUpClick(EPopUpMenu.POP_Buy, _Click_buy);
    }

    public void _Click_buy()
    {
        // The window may be gone when the callback comes; then there is no list to refresh.
        if (Window != null) Window.UpdateInfo();
    }
}
