using static Game.eErrorCode;

namespace Game;

// A new player chooses his name.
public sealed class PopNickname : PopUpPage
{
    const int NotReloaded = -999;
    const string WordColour = "e3a51a";

    public static PopNickname? instance => Only<PopNickname>.Live;

    [Stored] public TextField uiinput;
    [Stored] public Button bt_ok;
    [Stored] public SceneObject description, warningdescription, warningBG;
    [Stored] public Label uiOffer;      // why another name stands in the field than he wrote

    public bool bUserInputted { get; private set; }      // the server has taken the name

    string nick = "";
    RunningTask? request;

    protected override void Created()
    {
        Only<PopNickname>.Live = this;
        bPopUpOpen = true;
    }

    public override void EnterPopUp()
    {
        ChangeDescription(false);
        bUserInputted = false;
        ChangeName();
        uiinput.Focused = true;
    }

    // What the player writes has changed.
    [Handler]
    public void ChangeName()
    {
        bt_ok.Enabled = uiinput.Text.Length >= NameRule.Shortest;
        if (uiOffer.Object.Active) ChangeDescription(false);
    }

    [Handler]
    public void EnterInput()
    {
        if (request is { Ended: false } || !bt_ok.Enabled) return;
        ChangeDescription(false);
        nick = uiinput.Text;
        if (UIUtil.IsCheckKorean(nick)) Refuse(20408);
        else if (!NameRule.HasGoodLength(nick)) Refuse(137);
        else if (UIUtil.IsPossibleNick(nick)) request = Run(_Wait());
        else Tell(Text(20409));
    }

    void Refuse(int text)
    {
        ChangeDescription(true);
        Tell(Text(text));
    }

    // The field lets go of the keys, or it would take the message's back key. Afterwards the player can write on at once.
    void Tell(string text, Action? then = null)
    {
        uiinput.Focused = false;
        PopUps.PopUpClick(EPopUpMenu.POP_Message, () =>
        {
            uiinput.Focused = true;
            then?.Invoke();
        }, text);
    }

    // Which names there can be: said as advice, or as a warning.
    public void ChangeDescription(bool iswarning)
    {
        description.Active = !iswarning;
        uiOffer.Object.Active = false;
        warningdescription.Active = warningBG.Active = iswarning;
    }

    Steps _Wait()
    {
        (bool ok, int error, string word) = (false, 0, "");
        yield return Wait.For(Data.ResultNickName(nick, (done, code, banned) =>
            (ok, error, word) = (done, code, banned != "" ? UIUtil.BBColor(banned, WordColour) : "")));
        if (ok)
        {
            bUserInputted = true;
            ClosePopUp();
        }
        else if (error == NotReloaded) Boxes.Popup_Restart(Text(7057));
        else if ((eErrorCode)error is ERR_OVERLAP_AI_NICKNAME or ERR_OVERLAP_USER_NICKNAME) OfferAnother(nick);
        else if (error < 0) Tell((eErrorCode)error == ERR_BAN_NICKNAME ? Text(138, Text(10048), word) : Text(141));
    }

    // It stands in the field, and he can write another in its place. The message passes; then the reason stands there until he writes.
    public void OfferAnother(string taken)
    {
        uiinput.Text = NameRule.Like(taken);
        uiOffer.Text = Text(20410, Label.Escape(taken), UIUtil.BBColor(uiinput.Text, WordColour));
        Tell(uiOffer.Text, () =>
        {
            (description.Active, uiOffer.Object.Active) = (false, true);
            uiinput.Selection = (0, uiinput.Text.Length);
        });
    }
}
