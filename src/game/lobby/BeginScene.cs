namespace Game;

// Runs the start level: intro, patch and log-in.
public sealed partial class BeginScene : BaseScene
{
    public bool isWaitingDropOut;       // the account is about to be deleted; the player may still change his mind
}
