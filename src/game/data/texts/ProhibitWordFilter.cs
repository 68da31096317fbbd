namespace Game;

// Words that neither names nor chat lines may hold: one list for each.
public static class ProhibitWordFilter
{
    public enum EFilterType
    {
        Nick = 0,       // names and what clans write of themselves
        Chat = 1,
    }

    static readonly string[] FilterPathFileName = ["ETC/Filter_Nick", "ETC/Filter_Chat"];

    static WordList[]? ProhibitWordList;
    static readonly bool reset = Statics.OnReset(() => ProhibitWordList = null);

    public static void LoadProhibitWordList_TextAsset() => ProhibitWordList ??= Array.ConvertAll(FilterPathFileName, static path =>
    {
        var list = Assets.Get<PlainText>(path);
        if (list == null) Log.Error("There is no word list " + path);
        return new WordList(list == null ? "" : list.Text);
    });

    // The first pattern that the text holds.
    public static string? CheckProhibitWord(string sentences, EFilterType filterType) =>
        ProhibitWordList?[(int)filterType].FindIn(sentences)?.Line;

    public static bool IsContainProhibitWord(string sentences, EFilterType filterType) => CheckProhibitWord(sentences, filterType) != null;

    public static string ModifyProhibitWord(string sentences, EFilterType filterType) =>
        ProhibitWordList?[(int)filterType].Mask(sentences) ?? sentences;
}
