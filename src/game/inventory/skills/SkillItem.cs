/*
 * Fills a cell from a catalogue item and hands presses on to its Skill_Tab, which reads and
 * changes the choice in SkillChoice. SetItem must come before a press, since it stores the tab,
 * code and id that the mark and both buttons use. It may run again on the same cell when the tab
 * refreshes its list in place.
 */
namespace Game;

// A skill that the mode allows: a press takes it along or leaves it behind, its button buys more.
public sealed class SkillItem : Component
{
    const int Practice = 0, Bought = 1;

    [Stored] public Sprite uiItemImage, uiPriceImage;
    [Stored] public Label uiItemName, uiItemDesc, uiItemCnt, uiPrice;
    [Stored] public SceneObject[] uiType = [];
    [Stored] public SceneObject uiSelected;

    public string strItemCode = "";
    public int iItemId;
    public Skill_Tab parent_SkillTab;

    public void SetItem(ovItemInfo item, Skill_Tab tab)
    {
        (parent_SkillTab, strItemCode, iItemId) = (tab, item.itemcode, item.iFactoryIndex);
        InitSelectMark();
        uiItemName.Text = Text(item.strRepresentNameLanguageTable);
        uiItemDesc.Text = Text(item.strDescriptionLanguageTable);
        uiItemImage.SpriteName = item.itemimage;
        if (item.selltype == ESellType.J) ShowPrice(item.jewel_price, "T_i_Cash");
        else if (item.selltype == ESellType.G) ShowPrice(item.gold_price, "T_i_Fame");
        uiType.ShowOnly(Util.IsPracticeSkill(iItemId) ? Practice : Bought);
        uiItemCnt.Text = Me.GetItemCount(strItemCode).Written();
    }

    void ShowPrice(int price, string money) => (uiPrice.Text, uiPriceImage.SpriteName) = (price.Written(), money);

    public void InitSelectMark() => ShowSelectUI(parent_SkillTab.IsInEquipSlot(strItemCode));
    public void ShowSelectUI(bool bShow) => uiSelected.Active = bShow;

    [Handler] public void SkillItemBtnClik() => SkillSlotCheck();

    public void SkillSlotCheck()
    {
        if (parent_SkillTab == null) return;
        // A skill that already sits in a slot gets past this even when the slots are full, because
        // its press takes it out.
        if (parent_SkillTab.IsEquipSlotFull() && !parent_SkillTab.IsInEquipSlot(strItemCode)) parent_SkillTab.RefuseAnother();
        parent_SkillTab.ClickSkillBtn(strItemCode);
        // Asks the tab again instead of flipping the mark, so it shows what the press really left
        // in the slots.
        InitSelectMark();
    }

    [Handler]
    public void SkillBuyItemBtnClik()
    {
        // The pop-up takes no argument, so the id has to be in Data before it opens.
        Data.SetBuyItemId(iItemId);
        PopUps.PopUpClick(EPopUpMenu.POP_Buy_Count);
    }
}
