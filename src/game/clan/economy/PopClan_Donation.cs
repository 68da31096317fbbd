/*
 * Takes a donation in two steps: a click stores the size and asks for confirmation, and the
 * confirmation sends the stored size. After a success the purse and both forms of the clan's data
 * are read again, one after the other, before the home page is redrawn.
 */
namespace Game;

// Gold for the clan, in three sizes. The figures stand in the template; the server charges.
public sealed class PopClan_Donation : ClanPopUp
{
    /// <summary>
    /// The number is sent to the server as it is, 0 to 2, so the order must not change. Count means
    /// that nothing is chosen.
    /// </summary>
    public enum eDonationType { NormalType, PremiumType, SuperPremiumType, Count }

    const int QuestionText = 9204, ThanksText = 9206, FailedText = 9207, NoGoldText = 123;

    public static PopClan_Donation? instance => Only<PopClan_Donation>.Live;

    public eDonationType SelectedType { get; private set; } = eDonationType.Count;

    protected override void Created()
    {
        Only<PopClan_Donation>.Offer(this);
        WriteFigures();
    }

    /// <summary>
    /// Forgets the size chosen last time, so a confirmation without a new choice sends nothing.
    /// </summary>
    public override void EnterPopUp() => SelectedType = eDonationType.Count;

    [Handler]
    public void OnClick_Donation(int n)
    {
        if (n is < 0 or >= (int)eDonationType.Count) return;
        SelectedType = (eDonationType)n;
        Boxes.Popup_ClanDonation(Text(QuestionText));
    }

    public void OnClick_Donation_OK() => OnSend_Donation();

    public void OnSend_Donation()
    {
        if (SelectedType < eDonationType.Count) errand.Start(_OnSend_Donation(SelectedType));
    }

    Steps _OnSend_Donation(eDonationType kind)
    {
        // Carries the result out of the callback, which cannot itself wait for the reloads below.
        bool given = false;
        yield return Wait.For(Protocols.ClanDonation((int)kind, ok =>
        {
            given = ok;
            if (ok) Say(ThanksText);
            else ClanUtil.SayRefusal(ClanUtil.LastCode == eErrorCode.ERR_LACK_GOLD ? NoGoldText : FailedText);
        }));
        if (!given) yield break;
        AnnounceChange();
        yield return Wait.For(ReloadPurse());
        yield return Wait.For(Protocols.GetMyClanInfo_Simple(_ => { }));
        yield return Wait.For(Protocols.GetMyClanInfo(_ => RedrawHome()));
    }
}
