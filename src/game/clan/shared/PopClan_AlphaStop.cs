namespace Game;

// Keeps the player waiting while a clan request runs. The request closes it, not the player.
public sealed class PopClan_AlphaStop : PopUpPage
{
    public override void ClosePopUp() { }
}
