namespace Game;

public static partial class GLOBAL
{
    // The lobby has no constants of its own.
    public static class LOBBY;
}
