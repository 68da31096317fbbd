/*
 * Puts a yes-or-no question and acts on the answer. An opener passes an action together with a
 * number, which picks text, button, heading and picture, or with a text of its own. OK runs the
 * action; any other way of closing counts as a refusal, and for some numbers that sets off
 * something else. msgtype carries the number from opening to answer, and both answers set it back
 * to 0.
 */
namespace Game;

// Asks before something is done. The opener names the question by its number, or writes it.
public sealed class PopMessageStep : PopUpPage
{
    const int OK = 323, Cancel = 350;
    const int AfterMatch = 7, TakeBuff = 8, BuyBuff = 9;      // questions whose refusal has consequences

    [Stored] public Label uiText, uiText_BB;
    [Stored] public Label uiCancelText, uiOKText;
    [Stored] public TouchArea cancleButtonCollider, closeButtonCollider;
    [Stored] MessageFrame frame;

    public int msgtype;

    public override void EnterPopUp(ProcessAction? Func, int msgType)
    {
        ActionFunc = Func;
        SetText(msgType);
        cancleButtonCollider.Enabled = true;
        closeButtonCollider.Enabled = true;
    }

    public override void EnterPopUp(ProcessAction? Func, string type)
    {
        ActionFunc = Func;
        SetButtons(OK);
        SetText(type);
        frame.Show(Topic.Of(28411, "Sign/Next"));
    }

    public void SetText(int msgType)
    {
        msgtype = msgType;
        var (message, ok, heading, picture) = msgType switch
        {
            1 => (7079, OK, 28411, "Sign/Next"),
            4 => (7080, OK, 25524, "Emblem/Jewel"),
            5 => (7081, OK, 25522, "Emblem/Coin"),
            6 => (7082, OK, 459, "Sign/Soldier"),
            AfterMatch => (0, 513, 26059, "Sign/Friends"),
            TakeBuff => (7151, 434, 434, "Sign/Clock"),
            BuyBuff => (7152, 221, 221, "Sign/Clock"),
            _ => (0, OK, 28411, "Sign/Next"),
        };
        SetButtons(ok);
        MessageLabels.Show(message == 0 ? "" : MessageLabels.Lines(Text(message)), false, uiText, uiText_BB);
        frame.Show(Topic.Of(heading, picture));
    }

    /// <summary>
    /// Leaves msgtype and the buttons alone, so a numbered question that gets its own text keeps
    /// what follows from refusing it.
    /// </summary>
    public void SetText(string msg)
    {
        MessageLabels.Show(MessageLabels.Lines(msg), msg.Contains("[-]"), uiText, uiText_BB);
        frame.Fit();
    }

    // Says what the question that was just opened is about.
    public static void About(Topic topic)
    {
        // Only after opening, since both EnterPopUp methods set the frame's topic themselves.
        if (PopUps.FindPopup(EPopUpMenu.POP_MessageStep) is PopMessageStep question) question.frame.Show(topic);
    }

    void SetButtons(int ok)
    {
        uiCancelText.Text = Text(Cancel);
        uiOKText.Text = Text(ok);
    }

    [Handler]
    public void OkBtnClick()
    {
        // The base version, because this class's ClosePopUp would treat the answer as a refusal.
        // msgtype is cleared before the action, so a question opened by the action keeps its
        // number.
        base.ClosePopUp();
        msgtype = 0;
        CallAction();
    }

    [Handler] public void ClosePopUpForClick() => ClosePopUp();

    // The player does not want to.
    public override void ClosePopUp()
    {
        base.ClosePopUp();
        // Kept aside, since msgtype must be 0 again before the calls below, which may lead to
        // another question.
        int refused = msgtype;
        msgtype = 0;
        if (refused is TakeBuff or BuyBuff && GlobalUI.instance != null) PopUps.PopUpClose();  // what the buff item was to be taken from
        if (refused == AfterMatch && LobbyUI.instance != null) LobbyUI.instance.ProcecssShowPopups();
    }
}
