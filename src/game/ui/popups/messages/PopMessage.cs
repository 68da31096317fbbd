namespace Game;

// A short message that closes by itself, or when the player touches the screen.
public sealed class PopMessage : PopUpPage
{
    const float AUTO_DESTROY_TIME = 3, Deaf = .1f;      // seconds; the touch that led here does not close it

    [Stored] public Label uiMsg;

    public float fAutoDestroyTime = AUTO_DESTROY_TIME;

    public static PopMessage? instance => Only<PopMessage>.Live;

    protected override void Created()
    {
        Only<PopMessage>.Offer(this);
    }

    public override void EnterPopUp() => EnterPopUp("");
    public override void EnterPopUp(int errcode) => Show(UIUtil.ParseErrCode(errcode));
    public override void EnterPopUp(string type) => Show(MessageLabels.Lines(type));

    public override void EnterPopUp(ProcessAction? Func, string type)
    {
        ActionFunc = Func;
        EnterPopUp(type);
    }

    void Show(string text)
    {
        fAutoDestroyTime = AUTO_DESTROY_TIME;
        uiMsg.Text = text;
    }

    protected override void Tick()
    {
        fAutoDestroyTime -= Clock.Delta;
        if (fAutoDestroyTime < 0 || fAutoDestroyTime < AUTO_DESTROY_TIME - Deaf && Tapped()) ClosePopUp();
    }

    public override void ClosePopUp()
    {
        CloseItself();
        CallAction();
    }
}
