using System.Globalization;

namespace Game;

// Above every page: who the player is, what he has, and the way back.
public sealed class TopBar : Component
{
    [Stored] public ProfileSlotInfo TopProfile;
    [Stored] public SceneObject BackBtnEffectGroup;
    [Stored] public Label uiCurrentGold, uiCurrentGem, uiCurrentMedal, uiVIPLevel;

    public void Init() => RefreshUI_UserInfo();

    public void RefreshUI_UserInfo()
    {
        TopProfile.SetProfileSlotInformation(EUIProfileSlot.None);
        var user = Me;
        Show(uiCurrentGold, Amount(user.GOLD));
        Show(uiCurrentGem, Amount(user.JEWEL));
        Show(uiCurrentMedal, Amount(user.friend_point));
        Show(uiVIPLevel, "VIP " + user.VIP_Level);
    }

    static string Amount(long amount) => amount.ToString("N0", CultureInfo.InvariantCulture);

    static void Show(Label? label, string text)
    {
        if (label != null) label.Text = text;
    }

    public void PlayBackBtnTween() => Slide(true);
    public void RewindBackBtnTween() => Slide(false);

    void Slide(bool forward)
    {
        BackBtnEffectGroup.Active = true;
        var tween = BackBtnEffectGroup.Get<Tween>();
        if (tween != null) tween.Play(forward);
    }
}
