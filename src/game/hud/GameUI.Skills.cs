/*
 * Shows the player's two item slots and the ring of the weapon's skill. SetSkillSlot fills the
 * slots from the equipment, and later calls find a slot again by its skillISN to change its count
 * or start its rest. UpdateSkillCooltimes then runs each rest down by the time of the frame. The
 * weapon's ring is fed by polling the soldier's skill manager instead, and is redrawn only while
 * the skill runs or after its gauge has changed.
 */
using System.Numerics;

namespace Game;

// The two skills out of the inventory, and the one of the weapon.
public sealed partial class GameUI
{
    const float NotShownYet = 1e8f;

    [Stored]
    public sealed class SkillSlot
    {
        const float UsedUpAlpha = .45f;

        public SceneObject objSlot;
        public Sprite uiSkillImage, uiSkillCount, uiSkillCooltime;
        public Label uiSkillCountEx;
        public Button uiSkillBtn;
        [RunTime] public long skillISN;                 // 0: empty
        [RunTime] public float skillCooltimeRatio;      // the share of the rest that passes in a second

        public void Clear()
        {
            uiSkillImage.SpriteName = "";
            ShowCount(0, 0);
            uiSkillBtn.Enabled = objSlot.Active = false;
            uiSkillCooltime.Object.Active = false;
            (skillCooltimeRatio, skillISN) = (0, 0);
        }

        // There is room for one digit.
        public void ShowCount(int count, int countEx)
        {
            // Only the last digit shows, so 12 appears as 2; a negative count appears as 0.
            uiSkillCount.SpriteName = QZManager.GetImageFontString(Math.Max(count, 0) % 10, EImageFontSize.SkillRemain);
            uiSkillCountEx.Text = "+" + countEx;
            uiSkillCountEx.Object.Active = countEx > 0;
            objSlot.Get<Panel>()!.Alpha = count + countEx > 0 ? 1 : UsedUpAlpha;
        }

        /// <summary>
        /// A rest of 4 seconds starts at a full 1 and loses .25 a second. Zero or less hides the
        /// overlay and avoids the division.
        /// </summary>
        public void StartCooltime(float seconds)
        {
            uiSkillCooltime.Object.Active = seconds > 0;
            (uiSkillCooltime.FillAmount, skillCooltimeRatio) = seconds > 0 ? (1, 1 / seconds) : (0, 0);
        }

        public void Cool()
        {
            if (uiSkillCooltime.FillAmount <= 0) return;
            uiSkillCooltime.FillAmount -= Clock.Delta * skillCooltimeRatio;
            if (uiSkillCooltime.FillAmount <= 0) uiSkillCooltime.Object.Active = false;
        }
    }

    [Stored]
    public sealed class UI_GunSkillSlot : ControlHelper
    {
        public Sprite skillIcon, skillGage;
        public Button btn_Normal;
        public SceneObject skillReady;

        /// <summary>
        /// Looks its parts up under mainGO, which must be set before this runs.
        /// </summary>
        public override void Init()
        {
            (skillIcon, skillGage, skillReady) = (Part<Sprite>("Icon"), Part<Sprite>("Skill_Gage"), Part("Skill_Ready"));
            btn_Normal = mainGO.Get<Button>()!;
        }
    }

    [Stored] public SkillSlot[] uiSkillSlot = [];
    [Stored] public UI_GunSkillSlot uiGunSkillSlot = new();

    float preGunSkillGage = NotShownYet;
    /// <summary>
    /// The first slot's own place, kept before CloseGap first moves it; null until then.
    /// </summary>
    Vector3? firstSlot;

    public void SkillSlotInit()
    {
        foreach (var slot in uiSkillSlot) slot.Clear();
    }

    /// <summary>
    /// Each slot is cleared first, so one without a code, or whose item the player does not own,
    /// stays hidden. CloseGap comes after the loop because it asks whether the second slot is in
    /// use.
    /// </summary>
    public void SetSkillSlot(EquipItemSkill skills)
    {
        for (int i = 0; i < uiSkillSlot.Length; i++)
        {
            uiSkillSlot[i].Clear();
            if (skills.GetSkillCode(i) is { Length: > 0 } code && Me.GetItemFromItemcode(code) is { } item)
                _SetSkillSlot(item.itemCode, i, skills.GetSkillCount(i), 0, skills.GetSkillIsn(i));
        }
        if (!Device.Current.Handheld) CloseGap();
    }

    // A single item lies beside the weapon's skill.
    void CloseGap()
    {
        // Needs at least two slots.
        var (first, second) = (uiSkillSlot[0].objSlot, uiSkillSlot[1].objSlot);
        firstSlot ??= first.LocalPosition;
        first.LocalPosition = second.Active ? firstSlot.Value : second.LocalPosition;
    }

    public void _SetSkillSlot(string itemCode, int slotNum, int count, int countEx, long isn)
    {
        var slot = uiSkillSlot[slotNum];
        if (GameFactory.FindItem(itemCode) is not ovItemInfo item)
        {
            slot.Clear();
            return;
        }
        slot.uiSkillImage.SpriteName = item.itemimage;
        slot.ShowCount(count, countEx);
        slot.uiSkillBtn.Enabled = slot.objSlot.Active = true;
        slot.skillISN = isn;
    }

    public void SetSkillCount(long skillISN, int count, int countEx)
    {
        // Empty slots carry 0 too, so without this check the count would land on the first of
        // them.
        if (skillISN != 0) Array.Find(uiSkillSlot, slot => slot.skillISN == skillISN)?.ShowCount(count, countEx);
    }

    public void StartSkillCooltime(long skillISN, float cooltime)
    {
        foreach (var slot in uiSkillSlot)
            if (slot.skillISN == skillISN) slot.StartCooltime(cooltime);
    }

    void UpdateSkillCooltimes()
    {
        foreach (var slot in uiSkillSlot) slot.Cool();
    }

    // While the skill is at work its ring runs off, and fills again after that.
    void UpdateGunSkillSlot()
    {
        if (MySoldier is not CharacterHuman me || me.gunSkillManager is not { } skill) return;
        var running = skill.Running;
        uiGunSkillSlot.skillGage.Color = running != null ? Theme.Leaf : Theme.Signal;
        // An unchanged gauge ends it here, so icon and button are not refreshed either.
        if (running == null && skill.GunSkillGage == preGunSkillGage) return;
        // While the skill runs no real gauge is remembered, so the first look after it redraws the
        // ring even if the gauge is what it was before.
        preGunSkillGage = running != null ? NotShownYet : skill.GunSkillGage;
        uiGunSkillSlot.skillIcon.SpriteName = skill.GetIconName();
        // After 2 of 8 seconds .75 is left; Max holds it at 0 if the state outlasts its duration.
        // At rest a gauge of 40 fills .4, but in training the ring keeps its fill.
        if (running != null) uiGunSkillSlot.skillGage.FillAmount = MathF.Max(0, 1 - running.fStateTime / running.SkillDuration);
        else if (!Util.IsTrainingModePlay()) uiGunSkillSlot.skillGage.FillAmount = skill.GunSkillGage * .01f;
        uiGunSkillSlot.btn_Normal.Enabled = skill.IsEnableGunSkill();
    }

    // Once it has been explained it glows only while there is somebody to shoot at, or while a line speaks of it.
    void GlowWhenGunSkillHelps() => uiGunSkillSlot.skillReady.Active = uiGunSkillSlot.btn_Normal.Enabled
        && (!Util.IsMultiPlay() || InPlainView != null || TellsGunSkill || !Knows("GunSkillHelp"));
}
