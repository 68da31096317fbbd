using System.Numerics;

namespace Game;

// A short message that closes by itself, or when the player touches the screen. One that only confirms what he has done is a line at the
// top, above the titles of windows, and takes no input from what lies below.
public sealed class PopMessage : PopUpPage
{
    const float AUTO_DESTROY_TIME = 3, Deaf = .1f;      // seconds; the touch that led here does not close it

    static readonly Vector2 box = new(528, 132), margin = new(52, 18);      // between the plates at the lobby's foot

    [Stored] public Label uiMsg;
    [Stored] public SceneObject[] objStop = [];     // what holds the player up

    public float fAutoDestroyTime = AUTO_DESTROY_TIME;

    // It only confirms what he has done.
    public bool IsPassing { get; private set; }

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
        Lay(isPassing: false);
    }

    public void LetPass() => Lay(isPassing: true);

    void Lay(bool isPassing)
    {
        const float Top = 357, BesideSign = 12, Line = 410, Question = 306;
        IsPassing = isPassing;
        uiMsg.Width = isPassing ? Line : Question;
        var size = isPassing ? uiMsg.TextSize + margin : box;
        (Object.Get<Sprite>()!.Width, Object.Get<Sprite>()!.Height) = (size.X, size.Y);
        Object.LocalPosition = new(0, isPassing ? Top - size.Y / 2 : 0, 0);
        uiMsg.Object.LocalPosition = isPassing ? Vector3.Zero : new(BesideSign, 0, 0);
        Object.Get<Curtain>()!.Enabled = !isPassing;
        foreach (var part in objStop) part.Active = !isPassing;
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
