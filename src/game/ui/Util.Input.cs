namespace Game;

public static partial class Util
{
    // Whether the player's own character listens to him. False when there is none.
    public static bool EnableMyPlayerInput(bool enable)
    {
        bool running = GameEngine.instance != null && GameEngine.instance!.currentGameinfo != null;
        var character = running ? GameRegistry.Current?.MyCharacter : null;
        if (character == null) return false;
        character!.bLockInput = !enable;
        return true;
    }
}
