namespace Game;

// What a level tells about itself.
public partial class LevelInfo : GameActor
{
    [Stored] public string ActName = "";        // "Chapter4 Act2", "PvP 3v3"

    // Of the battle that runs.
    public static string[] CurrentActWords() =>
        Scene.First<LevelInfo>() is var level && level != null ? level.ActName.Split(' ', StringSplitOptions.RemoveEmptyEntries) : [];
}
