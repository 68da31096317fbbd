namespace Game;

public static partial class Util
{
    // The text of that id in the player's language; empty when there is none.
    public static string GetStringLanguageTable(int index) => "";
}
