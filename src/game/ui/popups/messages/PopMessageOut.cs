/*
 * Offers itself as the live instance on creation, fills its label with a given text or one parsed
 * from an error code, and quits from its handler.
 */
namespace Game;

// A message after which the game can only end.
public sealed class PopMessageOut : PopUpPage
{
    [Stored] public Label uiMsg;

    public static PopMessageOut? instance => Only<PopMessageOut>.Live;

    protected override void Created()
    {
        Only<PopMessageOut>.Offer(this);
    }

    public override void EnterPopUp(string type) => uiMsg.Text = type;
    public override void EnterPopUp(int errcode) => uiMsg.Text = UIUtil.ParseErrCode(errcode);

    [Handler] public void ExitApp() => App.Quit();
}
