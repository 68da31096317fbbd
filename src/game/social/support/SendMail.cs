/*
 * Lets the player write a letter to the support and sends it in one of two ways. If the mailbox
 * has a server, Send runs Submit as an errand and Submitted reports the result; otherwise
 * OnClickEvnet builds a mailto address for the device's mail program. Both need a subject and
 * content, and clear the form through SendCancel once the letter has gone out or been handed over.
 */
using System.Net;

namespace Game;

// A letter to the support: the game sends it itself, or hands it to the device's mail program.
public sealed class SendMail : PopUpPage
{
    const int FillAllText = 25070, SentText = 25071, FailedText = 25072, FillLetterText = 10090;

    [Stored] public TextField MailAddress, SubJect, Content;
    [Stored] public Label CodeName, TextCount;
    [Stored] public TextList Textlist;
    [Stored] public SceneObject objDirect, objByProgram;        // the buttons for either way

    readonly Errand errand = new(EPopUpMenu.POP_Stop);

    /// <summary>
    /// The sender's address is left out because the mail program uses its own; only Send asks for
    /// it.
    /// </summary>
    bool HasLetter => CodeName.Text != "" && SubJect.Text != "" && Content.Text != "";

    static string Paragraphs(params string[] texts) => string.Join(Environment.NewLine + Environment.NewLine, texts);

    public override void EnterPopUp()
    {
        CodeName.Text = Me.NickName;
        // Just one of the two buttons shows, depending on whether the settings name an address, a
        // server and a password.
        objDirect.Active = SupportMailbox.OfSettings.HasServer;
        objByProgram.Active = !objDirect.Active;
        UpdateTextCount();
    }

    public void Init()
    {
        MailAddress.Text = SubJect.Text = Content.Text = "";
        Textlist.list.Clear();
        Textlist.AddText();
    }

    [Handler] public void UpdateTextCount() => TextCount.Text = Content.Text.Length.ToString();

    public override void ClosePopUp() => SendCancel();

    [Handler]
    public void SendCancel()
    {
        Init();
        CloseItself();
    }

    [Handler]
    public void Send()
    {
        if (!HasLetter || MailAddress.Text == "") Boxes.Popup_Messagebox(Text(FillAllText));
        else errand.Start(Submit, Submitted);
    }

    // The support's tools know the one system only.
    public string Body =>
        Paragraphs("OS : Android", $"ID : {CodeName.Text}", $"Email : {MailAddress.Text}",
            $"USN : {Me.USN}", "[Mail Content]", Content.Text);

    Steps Submit(QZManager.OnWebNetworkComplete done)
    {
        // The letter's texts are read here, before the task starts, so later edits do not reach
        // it. The loop gives the frame back until the task is done, so reading Result does not
        // block; the mailbox turns a failed sending into false.
        var sending = SupportMailbox.OfSettings.Submit(MailAddress.Text, SubJect.Text, Body);
        while (!sending.IsCompleted) yield return Wait.Frame;
        done(sending.Result);
    }

    void Submitted(bool ok)
    {
        Log.Write(ok ? "success" : "메일오류");
        // The page may be gone by the time the answer comes, so it is checked before its fields
        // are touched. The message box appears either way.
        if (ok && this != null) SendCancel();       // what was not sent stays
        Boxes.Popup_Messagebox(Text(ok ? SentText : FailedText));
    }

    [Handler]
    public void OnClickEvnet()
    {
        if (!HasLetter)
        {
            Boxes.Popup_Messagebox(Text(FillLetterText));
            return;
        }
        var device = Device.Current;
        string about = $"********\nDevice Model : {device.Model}\n\nDevice OS : {device.System}\n\n"
            + $"Device Language : {device.Language}\n\n********";
        string body = Paragraphs($"ID :{CodeName.Text}", $"USN :{Me.USN}", "[Mail Content]", Content.Text, about);
        App.OpenMail($"mailto:{SupportMailbox.Address}?subject={EscapeURL(SubJect.Text)}&body={EscapeURL(body)}");
        SendCancel();
    }

    /// <summary>
    /// UrlEncode writes a space as a plus, which mail programs may show as it stands. A real plus
    /// has become %2B by then, so the replacement touches spaces only: "a+b c" gives "a%2Bb%20c".
    /// </summary>
    public static string EscapeURL(string text) => WebUtility.UrlEncode(text).Replace("+", "%20");
}
