namespace Game;

// Of the rooms that game servers open.
public static class GameConst
{
    public const int WYB_VERSION = 1;
    public const int COUNT_MAXUSER_GAMEROOM = 16;
    public const int COUNT_MAXTEAMUSER_GAMEROOM = 8;
    public const int COUNT_MAXTEAM_GAMEROOM = 2;
    public const int SIZE_GAMEROOMINFODATA = 128;
    public const int SIZE_USERINFODATA = 128;
}
