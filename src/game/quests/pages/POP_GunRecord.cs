namespace Game;

// The window of the weapons' records.
public sealed partial class POP_GunRecord : PopUpPage
{
    public void RefreshPage() { }
}
