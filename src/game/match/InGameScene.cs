namespace Game;

// Runs a battle level.
public sealed partial class InGameScene : BaseScene
{
    public static bool IsServerDisconnected;        // the line to the game server broke during the match
    public static bool UnLockPopUpCheck { get; set; }       // the match has opened something that the lobby is to show
    static readonly bool reset = Statics.OnReset(() => IsServerDisconnected = UnLockPopUpCheck = false);

    public Mode? GameMode { get; set; }
}
