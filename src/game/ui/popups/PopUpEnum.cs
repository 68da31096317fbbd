namespace Game;

// The pop-up that an object of a template stands for.
public sealed class PopUpEnum : Component
{
    [Stored] public EPopUpMenu pop = EPopUpMenu.None;
}
