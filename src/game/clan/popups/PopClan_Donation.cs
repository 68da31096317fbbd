namespace Game;

// Gives to the clan.
public sealed partial class PopClan_Donation : PopUpPage
{
    public void OnClick_Donation_OK() { }
}
