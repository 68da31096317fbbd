/*
 * Shows a given text, or the text that UIUtil.ParseErrCode finds for an error code; its handler
 * then quits the application.
 */
namespace Game;

// A message after which the game can only end.
public sealed class PopMessageOut : PopUpPage
{
    [Stored] public Label uiMsg;

    static PopMessageOut? first;
    static readonly bool reset = Statics.OnReset(() => first = null);
    public static PopMessageOut? instance => first == null ? null : first;

    protected override void Created()
    {
        // A later page does not replace the first while that one exists.
        if (first == null) first = this;
    }

    public override void EnterPopUp(string type) => uiMsg.Text = type;
    public override void EnterPopUp(int errcode) => uiMsg.Text = UIUtil.ParseErrCode(errcode);

    [Handler] public void ExitApp() => App.Quit();
}
