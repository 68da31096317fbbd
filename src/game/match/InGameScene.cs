namespace Game;

// Runs a battle level.
public sealed partial class InGameScene : BaseScene
{
    public static bool IsServerDisconnected;        // the line to the game server broke during the match
    static readonly bool reset = Statics.OnReset(() => IsServerDisconnected = false);

    public Mode? GameMode { get; set; }
}
