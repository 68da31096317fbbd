/*
 * Writes one weapon's name, picture and ammunition into the parts held by SlotInfo. SetWeaponSlot
 * fills in the weapon and SetUI_BulletRemain the rounds; neither calls the other, so a change of
 * weapon needs both.
 */
namespace Game;

// A weapon on the match display. Only the one in hand shows its name and its rounds.
public sealed class InGameWeaponSlot : Component
{
    [Stored]
    public sealed class WeaponSlot
    {
        public SceneObject objSlot;
        public Label? uiWeaponName;
        public Sprite uiWeaponImage;
        public Button? uiWeaponBtn;
        public SceneObject? objEmpty;
        public Sprite[] uiBulletRemain = [], uiBulletFull = [];
        public Sprite? uiMagazine;      // as full as the magazine
    }

    [Stored] public WeaponSlot SlotInfo = new();

    public Button? WeaponBtn => SlotInfo.uiWeaponBtn;

    public void SetWeaponSlot(string weaponName, int weaponType, int weaponImage)
    {
        if (SlotInfo.uiWeaponName != null) SlotInfo.uiWeaponName.Text = weaponName;
        SlotInfo.uiWeaponImage.SpriteName = UIUtil.GetGunIcon(weaponImage, "_m");
    }

    public void SetUI_BulletRemain(int currentRemain, int fullAmmo)
    {
        // A negative count is written as 0.
        QZManager.SetImageFont(SlotInfo.uiBulletRemain, Math.Max(currentRemain, 0), EImageFontSize.BulletRemain);
        QZManager.SetImageFont(SlotInfo.uiBulletFull, Math.Max(fullAmmo, 0), EImageFontSize.BulletFull);
        // With 15 of 30 rounds the gauge is half full; a capacity of 0 or less empties it without
        // a division.
        if (SlotInfo.uiMagazine != null) SlotInfo.uiMagazine.FillAmount = fullAmmo > 0 ? (float)currentRemain / fullAmmo : 0;
    }
}
