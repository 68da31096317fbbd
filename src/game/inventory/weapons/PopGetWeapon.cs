namespace Game;

// Presents a weapon that the player has just received.
public sealed class PopGetWeapon : PopUpPage
{
    [Stored] public WeaponView view;
    [Stored] public Tween pictureTween;
    [Stored] public SceneObject objFx;
    [Stored] public Label uiWeaponMaxLevel, heading;
    [Stored] public SceneObject objTopLevel;                    // not for a lent gun: its time is shown in that place
    [Stored] public SceneObject objOK, objEquip, objLater;      // the last two in place of the first, for a gun that can be equipped

    const int NewWeaponText = 23055;

    long bought;

    public static void Present(WeaponInven gun, int headingText)
    {
        Lobby.strNewItemcCode = gun.itemcode;
        PopUps.PopUpClick(EPopUpMenu.POP_GetWeapon);
        if (PopUps.FindPopup(EPopUpMenu.POP_GetWeapon) is PopGetWeapon window) window.OfferToEquip(Util.IsEquip(gun.isn) ? 0 : gun.isn, headingText);
    }

    void OfferToEquip(long isn, int headingText)
    {
        bought = isn;
        heading.Text = Text(headingText);
        objOK.Active = isn == 0;
        objEquip.Active = objLater.Active = isn != 0;
    }

    public override void EnterPopUp()
    {
        string code = Lobby.strNewItemcCode;
        bool isLent = Util.IsExpiryItem(code);
        var owned = isLent ? QZManager.GetWeaponSpec(Me.WeaponInvenData.FindLast(gun => gun.itemcode == code).isn, 0) : new();
        view.Show(owned.itemcode == "" ? QZManager.GetWeaponSpec(code) : owned);
        objTopLevel.Active = !isLent;
        uiWeaponMaxLevel.Text = view.Weapon.weaponMaxLevel;
        OfferToEquip(0, NewWeaponText);
        objFx.Active = true;
        objFx.Get<Particles>()!.Restart();
        pictureTween.Rewind();
        pictureTween.PlayForward();
    }

    public override void EnterPopUp(ProcessAction? Func)
    {
        ActionFunc = Func;
        EnterPopUp();
    }

    [Handler]
    public void EquipBtnClick()
    {
        ClosePopUp();
        Lobby.iViewWeaponIsn = bought;
        PopUps.PopUpClick(EPopUpMenu.POP_WeaponDirectChange);
    }

    // What waited for it goes on.
    public override void ClosePopUp()
    {
        objFx.Active = Lobby.bIsFxInterrupt = false;
        CloseItself();
        CallAction();
    }
}
