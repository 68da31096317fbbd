/*
 * Shows one step of the invitation rewards and opens the question for claiming it. SetItem fills
 * the digits, the reward slots and the button from the step's record and the player's progress in
 * Me. Click_Reward looks the record up again by the index kept there, so SetItem has to come
 * first.
 */
namespace Game;

// One step of the rewards for inviting friends of the messenger. The steps are claimed in their order.
public sealed class UIKakaoInviteMission : Component
{
    [Stored]
    public sealed class _UIkakaoInviteMissionItem
    {
        [Stored] public SceneObject objUI;
        [Stored] public Label uiItemCount;
        [Stored] public Sprite uiItemImage, uiItemGrade;
        [Stored] public UITooltipEx objTooltip;

        public ovItemInfo? shown;
        public bool bActive;        // its tip is shown
    }

    const string NormalItemGradeImg = "C_f_AuniversalC04", Digit = "64_";
    const int Claim = 0, Claimed = 1, NoButton = -1;

    [Stored] public Sprite[] uiInviteCount = [];        // the units first
    [Stored] public _UIkakaoInviteMissionItem[] item = [];
    [Stored] public SceneObject[] objButton = [];

    public int index;

    /// <summary>
    /// There are three rewards whatever their counts, so a cell may have at most three slots.
    /// </summary>
    static RewardStepItem[] RewardsOf(ovInviteMission step) =>
    [
        new(step.iReward1_Item_Index, step.iReward1_Item_Count),
        new(step.iReward2_Item_Index, step.iReward2_Item_Count),
        new(step.iReward3_Item_Index, step.iReward3_Item_Count),
    ];

    public void SetItem(ovInviteMission info)
    {
        index = info.iFactoryIndex;
        _SetCount(info.iInviteFriend);
        var rewards = RewardsOf(info);
        for (int slot = 0; slot < item.Length; slot++) _SetItem(item[slot], rewards[slot].itemindex, rewards[slot].itemcnt);
        // Steps are claimed one by one. With 2 as the last claimed step, steps 1 and 2 show as
        // claimed, and step 3 can be claimed once enough friends are invited; step 4 has no button
        // even if its number is reached.
        bool isNext = index == Me.kakao_invite_reward + 1 && Me.kakao_invite >= info.iInviteFriend;
        objButton.ShowOnly(Me.kakao_invite_reward >= index ? Claimed : isNext ? Claim : NoButton);
    }

    void _SetCount(int count)
    {
        // With three sprites 25 gives 5, 2 and 0, which reads 025. Digits beyond the last sprite
        // are dropped.
        foreach (var digit in uiInviteCount)
        {
            digit.SpriteName = Digit + count % 10;
            count /= 10;
        }
    }

    static void _SetItem(_UIkakaoInviteMissionItem slot, int itemIndex, int count)
    {
        // A count of zero or an unknown item hides the slot and leaves it without a tip.
        var record = slot.shown = count > 0 ? GameFactory.Find<ovItemInfo>(itemIndex) : null;
        slot.objUI.Active = record != null;
        if (record == null) return;
        slot.uiItemImage.SpriteName = record.itemimage;
        slot.uiItemGrade.SpriteName = slot.uiItemGrade.HasSprite(record.itemgradecolor) ? record.itemgradecolor : NormalItemGradeImg;
        slot.uiItemCount.Text = count.ToString();
    }

    [Handler]
    public void Click_Reward()
    {
        var step = GameFactory.Find<ovInviteMission>(index);
        if (step == null) return;
        // Nothing is granted here: the pop-up gets the step's index and its rewards.
        var question = new RewardStepInfo { title = Text(7100), message = Text(25040), rewardIndex = index };
        foreach (var reward in RewardsOf(step)) question.AddItem(reward);
        PopUps.PopUpClick(EPopUpMenu.POP_RewardStep, question);
    }

    protected override void Tick()
    {
        // NeedsTip stands first, so that bActive is kept up to date for a slot without an item
        // too. The tip itself belongs to the friends page.
        foreach (var slot in item)
            if (slot.objTooltip.NeedsTip(ref slot.bActive) && slot.shown != null && Main_Friend.Instance != null)
                Main_Friend.Instance.ToolTip(slot.shown, slot.objTooltip.TipPlace, slot.bActive);
    }
}
