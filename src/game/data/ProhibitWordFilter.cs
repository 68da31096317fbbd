/*
 * Gives callers a load step that does nothing and returns at once.
 */
namespace Game;

public static partial class ProhibitWordFilter
{
    public static void LoadProhibitWordList_TextAsset() { }
}
