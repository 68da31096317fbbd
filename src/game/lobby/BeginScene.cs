namespace Game;

// Runs the start level: intro, patch and log-in.
public sealed partial class BeginScene : BaseScene
{
    public bool isWaitingDropOut;       // the account is about to be deleted; the player may still change his mind

    // Takes back the player's wish to delete the account.
    public void CancelDropOut() { }

    public void OnClick_LoginButton(eLoginType type, bool flag, string text) { }

    // The notice that the log-in has shown is closed.
    public void OnClick_Close_Notice_UI() { }
}
