namespace Game;

// A word about the party that goes by itself, or at a touch.
public sealed class PopInviteCheck_Obtain : PopUpPage
{
    public const float AUTO_DESTROY_TIME = 3;

    [Stored] public Label message;

    public float fAutoDestroyTime = AUTO_DESTROY_TIME;

    protected override void Created() => bPopUpOpen = true;

    public override void EnterPopUp(string type) => (message.Text, fAutoDestroyTime) = (type, AUTO_DESTROY_TIME);

    protected override void Tick()
    {
        fAutoDestroyTime -= Clock.Delta;
        if (fAutoDestroyTime < 0 || Tapped()) ClosePopUp();
    }

    public override void ClosePopUp() => CloseItself();
}
