namespace Game;

// Presents a weapon that the player has just received.
public sealed class PopGetWeapon : PopUpPage
{
    [Stored] public WeaponView view;
    [Stored] public Tween pictureTween;
    [Stored] public SceneObject objFx;
    [Stored] public Label uiWeaponMaxLevel;

    public override void EnterPopUp()
    {
        view.Show(QZManager.GetWeaponSpec(Lobby.strNewItemcCode));
        uiWeaponMaxLevel.Text = view.Weapon.weaponMaxLevel;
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

    // What waited for it goes on.
    public override void ClosePopUp()
    {
        objFx.Active = Lobby.bIsFxInterrupt = false;
        CloseItself();
        CallAction();
    }
}
