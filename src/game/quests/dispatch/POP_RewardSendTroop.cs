/*
 * Shows the reward of a claimed dispatch and runs up both experience gains. EnterPopUp finds the
 * slot by its index and the reward in Data.rewardDispatch, works back to the totals before the
 * gain, and starts the two bars. Tick then moves both by the same share of the elapsed time until
 * EndAnimation sets the final values. The slot must still hold its soldier and weapon when the
 * page opens.
 */
namespace Game;

// What a dispatch has brought home: experience for the soldier and his weapon, which runs up while the player looks, and a find.
public sealed class POP_RewardSendTroop : PopUpPage
{
    public const float pSpeed = 2;          // seconds that the bars run

    [Stored] public Sprite uiCharIcon, uiWeaponIcon;
    [Stored] public ExperienceGain character, weapon;
    [Stored] public JX_ScrollView uiScrollview;
    [Stored] public SceneObject objCloseBtn;

    public float time;
    public bool bAnimation;

    static bool IsClaiming => POP_SendTroopsMain.instance != null && POP_SendTroopsMain.instance.isProcess;

    public override void EnterPopUp(int slotindex)
    {
        // Hidden first, so that the early return below leaves no stale bars; Tick still brings the
        // close button.
        objCloseBtn.Active = character.Object.Active = weapon.Object.Active = false;
        uiScrollview.Fill(0);
        var slot = stSendTroopInfo.At(slotindex);
        if (Data.rewardDispatch is not { } reward || slot?.Soldier is not { } soldier || slot.Weapon is not { } gun) return;
        character.Object.Active = weapon.Object.Active = true;
        uiCharIcon.SpriteName = UIUtil.GetCharIcon(soldier.CharacterInvenData?.itemcode, "Slot");
        uiWeaponIcon.SpriteName = UIUtil.GetGunIcon(gun.itemcode, "");

        // The totals were fetched after the claim, so they hold the gain already.
        int charBefore = Math.Max(0, soldier.PlayerEXP - reward.char_exp), gunBefore = Math.Max(0, gun.exp - reward.gun_exp);
        // With a total of 500 and a gain of 120 the bar starts at 380; a gain above the total
        // starts it at 0.
        SetAnimationValue(charBefore, gunBefore, reward.char_exp, reward.gun_exp);
        var finds = GetRewardList(reward);
        uiScrollview.Fill(finds.Count, finds);
        StartAnimation();
    }

    /// <summary>
    /// An empty item code means no find, and the list then stays empty.
    /// </summary>
    public static List<stRewardItemInfo> GetRewardList(stRewardSendTroopInfo info) =>
        new stRewardItemInfo(info.itemID, info.itemCount) is { itemCode.Length: > 0 } known ? [known] : [];

    public void SetAnimationValue(int c_exp, int w_exp, int c_addExp, int w_addExp)
    {
        character.Set(EExpType.Character1, c_exp, c_addExp);
        weapon.Set(EExpType.Gun1Grade, w_exp, w_addExp);
    }

    public void StartAnimation()
    {
        Util.PlaySound(Cue.GaugeRuns, UISound.Trigger.Custom);
        (bAnimation, time) = (true, 0);
        character.Begin();
        weapon.Begin();
    }

    protected override void Tick()
    {
        // The button waits until the claim has fetched the slots anew, which goes on behind this
        // page.
        if (!objCloseBtn.Active && !IsClaiming) objCloseBtn.Active = true;
        if (!bAnimation) return;
        UpdateAnimation();
        if (time + Clock.Delta > pSpeed) Util.PlaySound(Cue.Enchant, UISound.Trigger.Custom);
        if (time > pSpeed) EndAnimation();
    }

    public void UpdateAnimation()
    {
        time += Clock.Delta;
        // The last frame may overshoot pSpeed, hence the cap: 1 second gives 0.5, 2.1 seconds give
        // 1.
        float share = Math.Min(1, time / pSpeed);
        character.Advance(share);
        weapon.Advance(share);
    }

    public void EndAnimation()
    {
        (bAnimation, time) = (false, 0);
        character.End();
        weapon.End();
        Util.StopSound(Cue.GaugeRuns);
    }

    public override void ClosePopUp()
    {
        // Closing midway has to end the run, or the gauge's sound would not be stopped.
        if (bAnimation) EndAnimation();
        base.ClosePopUp();
    }
}
