namespace Game;

// Takes a coupon's code.
public sealed class PopCoupon : PopUpPage
{
    [Stored] public TextField uiinput;

    readonly Errand errand = new();

    public bool isProccessing => errand.Busy;

    public override void EnterPopUp()
    {
        uiinput.Text = "";
        uiinput.Focused = true;
    }

    [Handler] public void Click_OK() => errand.Start(Data.Reward_ConpunItem(uiinput.Text, Tell));

    // After the message the player can write on at once.
    void Tell(bool sent, string message)
    {
        if (message == "") message = Outcome(Protocols.ErrorCode);
        if (sent && Protocols.ErrorCode == eErrorCode.SUCCESS) PopUps.PopUpClick(EPopUpMenu.POP_Message, WriteOn, message);
        else Refuse(message, WriteOn);
    }

    void WriteOn() => uiinput.Focused = true;

    // What the server leaves to the client to say.
    static string Outcome(eErrorCode code) => code switch
    {
        eErrorCode.SUCCESS => Text(21030),
        eErrorCode.ERR_UNKNOWN_COUPON => Text(21031),
        eErrorCode.ERR_USED_COUPON => Text(21032),
        _ => UIUtil.ParseErrCode((int)code),
    };
}
