using System.Numerics;

namespace Game;

// The two weapons, and where they aim.
public sealed partial class GameUI
{
    public struct WeaponSlotData
    {
        public string strWeaponName;
        public int iWeaponImage;        // the weapon's key in its table
    }

    [Stored] public InGameWeaponSlot[] uiWeaponSlot = [];       // the first shows the weapon in hand
    [Stored] public Button uiChangeWeapon, uiGunSlotB;
    [Stored] public SceneObject objAim, objDroneAim, objAimGuide, objAimGuide_IdlePosition;
    [Stored] public SceneObject objCover;                       // offers to lower a weapon that stays at the eye
    [Stored] public SceneObject[] objHideOnSniperZoom = [];
    [Stored] public int iSelectWeaponIndex;                     // which effect the fire button has

    public readonly WeaponSlotData[] weaponSlotData = new WeaponSlotData[2];
    bool canChangeWeapon;
    public int iCurrentWeaponIndex;                             // the key of my weapon in its table

    public void SetWeaponSlot(EWeaponSlot slot, string weaponName, int weaponType, int weaponImage)
    {
        int index = (int)slot;
        if (index < 0 || index >= uiWeaponSlot.Length) return;
        uiWeaponSlot[index].SetWeaponSlot(weaponName, weaponType, weaponImage);
        if (index >= weaponSlotData.Length) return;
        weaponSlotData[index] = new() { strWeaponName = weaponName, iWeaponImage = weaponImage };
        ShowOtherWeapon();
    }

    public void SetUI_BulletRemain(int currentRemain, int fullAmmo) => uiWeaponSlot[0].SetUI_BulletRemain(currentRemain, fullAmmo);

    public void ChangeWeaponSlot_MyPlayer(GameCharacter myCharacter)
    {
        if (!myCharacter.IsMyPlayerActor()) return;
        int inHand = SlotInHand(myCharacter);
        ShowWeapon(0, weaponSlotData[inHand]);
        ShowWeapon(1, weaponSlotData[1 - inHand]);
        iCurrentWeaponIndex = weaponSlotData[inHand].iWeaponImage;
        preGunSkillGage = NotShownYet;
    }

    public void ChangeWeaponSlot_TargetPlayer(GameCharacter target)
    {
        if (target != SpectatingHelper.GetCameraTarget()) return;
        var his = target.currentWeapon != null ? GameFactory.Find<ovWeaponInfo>(target.currentWeapon.iFactoryIndex) : null;
        ShowWeapon(0, his != null ? new() { strWeaponName = his.WeaponName, iWeaponImage = his.iFactoryIndex } : weaponSlotData[0]);
    }

    static int SlotInHand(GameCharacter character) => character.GetCurrWeaponIndex() == 0 ? 0 : 1;

    void ShowWeapon(int display, WeaponSlotData weapon) =>
        uiWeaponSlot[display].SetWeaponSlot(weapon.strWeaponName, 0, weapon.iWeaponImage);

    public void SetShowChangeWeaponSlot(bool bShow)
    {
        canChangeWeapon = bShow;
        ShowOtherWeapon();
    }

    // Who carries a single weapon has no empty cell for another.
    void ShowOtherWeapon()
    {
        bool isThere = canChangeWeapon && weaponSlotData[0].iWeaponImage != 0 && weaponSlotData[1].iWeaponImage != 0;
        uiGunSlotB.Enabled = uiGunSlotB.Object.Active = isThere;
        uiChangeWeapon.Enabled = uiChangeWeapon.Object.Active = isThere;
    }

    public void InitAimUIPosition() => objAim.Position = default;

    public void UpdateAimUIPosition(Vector3 targetPos) => objAim.LocalPosition = UIUtil.ConvertPosToUI(targetPos);

    // The hint where to swipe, which goes while a finger is on the screen.
    public void SetAimGuide(Vector2 screenPos, bool set)
    {
        objAimGuide.Active = !set;
        objAimGuide.LocalPosition = set ? new(screenPos.X - Screen.Width / 2f, screenPos.Y, 0) : objAimGuide_IdlePosition.LocalPosition;
    }

    // What is in the picture of the scope alone is painted before it is first raised, and if that has been lost, now: the world is enlarged in this
    // frame already, and without the glass nobody would know why.
    public void SetZoomPanel(bool set)
    {
        objZoomPanel.Active = set;
        if (set) objZoomPanel.InChildren<Sprite>()!.PaintAtOnce();
    }

    // So are the signs of danger: the badge stood bare when it was first needed.
    public void PaintSignsAhead()
    {
        foreach (var sign in (ReadOnlySpan<SceneObject>)[objZoomPanel, objCovered, objUncovered, objWayMark, objPeril, objBeside, objAid, objDrum, objFoe])
            foreach (var part in sign.AllInChildren<Sprite>(true)) part.PaintAhead();
    }

    // False while the scope is at the eye.
    public void SetGameControlVisibleForSniper(bool bShow)
    {
        if (SpectatingHelper.IsSpectating) return;
        foreach (var part in objHideOnSniperZoom) part.Active = bShow;
        InitAimUIPosition();
        var weapon = GameFactory.Find<ovWeaponInfo>(iCurrentWeaponIndex);
        if (!bShow) objCover.Active = weapon != null && weapon.Status.eShotMode == EShotMode.Burst;
    }
}
