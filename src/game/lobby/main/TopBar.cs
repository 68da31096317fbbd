/*
 * Writes the player's profile, balances and VIP level into the bar, and plays the back button's
 * tween either way. Nothing here watches the values, so RefreshUI_UserInfo has to be called again
 * after they change.
 */
namespace Game;

// Above every page: who the player is, what he has, and the way back.
public sealed class TopBar : Component
{
    [Stored] public ProfileSlotInfo TopProfile;
    [Stored] public SceneObject BackBtnEffectGroup;
    [Stored] public Label uiCurrentGold, uiCurrentGem, uiCurrentMedal, uiVIPLevel;
    [Stored] public Sprite uiCrown;

    public void Init() => RefreshUI_UserInfo();

    public void RefreshUI_UserInfo()
    {
        TopProfile.SetProfileSlotInformation(EUIProfileSlot.None);
        var user = Me;
        uiCurrentGold.Text = Amount(user.GOLD);
        uiCurrentGem.Text = Amount(user.JEWEL);
        uiCurrentMedal.Text = Amount(user.friend_point);
        uiVIPLevel.Text = "VIP " + user.VIP_Level;
        // Label and crown share one colour: Signal from level 1 up, Fog at 0.
        uiVIPLevel.Color = uiCrown.Color = user.VIP_Level > 0 ? Theme.Signal : Theme.Fog;
    }

    static string Amount(long amount) => amount.Written();

    public void PlayBackBtnTween() => Slide(true);
    public void RewindBackBtnTween() => Slide(false);

    void Slide(bool forward)
    {
        // The group is switched on for the way back too, and stays on afterwards.
        BackBtnEffectGroup.Active = true;
        var tween = BackBtnEffectGroup.Get<Tween>();
        if (tween != null) tween.Play(forward);
    }
}
