namespace Game;

public static partial class Util
{
    // Whether the player's own character listens to him. False when there is none.
    public static bool EnableMyPlayerInput(bool enable)
    {
        var character = Battle == null ? null : GameRegistry.Current?.MyPlayer?.GameCharacter;
        if (character == null) return false;
        character.HoldInput(InputHold.Script, !enable);
        return true;
    }
}
