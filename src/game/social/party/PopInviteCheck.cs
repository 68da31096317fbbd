/*
 * Asks whether the player accepts an invitation and counts down from thirty seconds. Yes, no, the
 * end of the time and any other closing lead to Answer, where bSendPacket lets only the first
 * answer through. That is why ClosePopUp can try a refusal each time.
 */
using static Game.PARTY_INVITE_RESULT;

namespace Game;

// An invitation into a party. However the window closes, the inviter gets one answer.
public sealed class PopInviteCheck : PopUpPage
{
    const int Seconds = 30;

    [Stored] public Label message, remainTime;

    public int showTime;
    public bool bSendPacket;

    RunningTask? countdown;

    protected override void Created() => bPopUpOpen = true;

    public override void EnterPopUp(string type)
    {
        (message.Text, showTime, bSendPacket) = (type, Seconds, false);
        // A countdown left from an earlier showing would lower the same showTime, and the seconds
        // would run twice as fast.
        countdown?.Stop();
        countdown = Run(CountDown());
    }

    Steps CountDown()
    {
        for (; showTime > 0; showTime--)
        {
            remainTime.Text = showTime.ToString();
            yield return Wait.Seconds(1);
        }
        Answer(PIR_UNABLE_AFK);
        ClosePopUp();
    }

    [Handler]
    public void OnClick_Yes()
    {
        var equipment = Util.Check_MyEquipState();
        if (equipment == ECEquipState.Clear)
        {
            // Has to come before ClosePopUp, or the refusal sent there would be the one answer.
            Answer(PIR_SUCCESS);
            ClosePopUp();
            PopUps.AllClosePopup();
            return;
        }
        // With unfit equipment nothing has been answered yet, so closing refuses the invitation.
        ClosePopUp();
        Util.ShowEquipStateErrorMessage(equipment);
    }

    [Handler] public void OnClick_No() => ClosePopUp();

    public override void ClosePopUp()
    {
        Answer(PIR_REFUSE);
        CloseItself();
    }

    void Answer(PARTY_INVITE_RESULT answer)
    {
        if (!bSendPacket) NetUtil.OnSend_WY_PARTY_RESPONSE_REQ((byte)answer);
        bSendPacket = true;
    }
}
