namespace Game;

// Words in the chat that switch developers' cheats. There are none yet.
public static partial class GameCheat
{
    public static void EnterCheat(string text) { }
}
