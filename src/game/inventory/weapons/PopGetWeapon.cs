namespace Game;

// Presents a weapon that the player has just received: beside the one that it would replace, unless he carries it already.
public sealed class PopGetWeapon : PopUpPage
{
    const int NewWeaponText = 23055;

    [Stored] public WeaponView view;
    [Stored] public Tween pictureTween;
    [Stored] public SceneObject objFx;
    [Stored] public Label uiWeaponMaxLevel, heading;
    [Stored] public SceneObject objTopLevel;                    // not for a lent gun: its time is shown in that place
    [Stored] public SceneObject objOK, objEquip, objLater;      // the last two in place of the first, for a gun that can be equipped
    [Stored] public GunComparison guns;                         // for that one, too

    long received;

    public static void Present(string code, int headingText)
    {
        Lobby.strNewItemcCode = code;
        PopUps.PopUpClick(EPopUpMenu.POP_GetWeapon);
        if (PopUps.FindPopup(EPopUpMenu.POP_GetWeapon) is PopGetWeapon window) window.heading.Text = Text(headingText);
    }

    public override void EnterPopUp()
    {
        string code = Lobby.strNewItemcCode;
        received = Me.WeaponInvenData.FindLast(gun => gun.itemcode == code).isn;
        var owned = QZManager.GetWeaponSpec(received, 0);
        bool isLent = Util.IsExpiryItem(code);
        view.Show(isLent && owned.itemcode != "" ? owned : QZManager.GetWeaponSpec(code));
        objTopLevel.Active = !isLent;
        uiWeaponMaxLevel.Text = view.Weapon.weaponMaxLevel;
        heading.Text = Text(NewWeaponText);
        OfferToEquip(owned);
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

    void OfferToEquip(WeaponSpec owned)
    {
        bool canEquip = owned.itemcode != "" && !Util.IsEquip(received);
        objOK.Active = !canEquip;
        guns.Show(canEquip ? owned : new(), window: this);
        objEquip.Active = objLater.Active = canEquip;
        if (canEquip) Commend(guns.IsBetter);
    }

    // What is better than his own is to be equipped; with anything else he goes on.
    void Commend(bool isBetter)
    {
        Light(objEquip, isBetter);
        Light(objLater, !isBetter);
    }

    [Handler]
    public void EquipBtnClick()
    {
        CloseItself();
        Lobby.iViewWeaponIsn = received;
        PopUps.PopUpClick(EPopUpMenu.POP_WeaponDirectChange);
        Lobby.Run(GoOnAfterTheChange());
    }

    Steps GoOnAfterTheChange()
    {
        while (PopUps.IsShow(EPopUpMenu.POP_WeaponDirectChange)) yield return Wait.Frame;
        GoOn();
    }

    public override void ClosePopUp()
    {
        CloseItself();
        GoOn();
    }

    // With what has waited for this window.
    void GoOn()
    {
        objFx.Active = Lobby.bIsFxInterrupt = false;
        CallAction();
    }
}
