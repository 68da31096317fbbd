namespace Game;

// The marks of a cell, of which one at most is shown.
[Stored]
public sealed class stBuyEventMarkController
{
    public List<stMarketEventStyle> eventStyle = [];

    public eMarketEventStyle GetEventStyle(stStoreInfo row) => StyleAmong(eventStyle, row);
    public void SetEventMark(stStoreInfo row, eMarketEventStyle style) => ShowAmong(eventStyle, row, style);

    // Never one for which there is no mark.
    internal static eMarketEventStyle StyleAmong(List<stMarketEventStyle> marks, stStoreInfo row) =>
        row.TopStyle(style => marks.Exists(mark => mark.evtStyle == style && mark.objMark != null));

    internal static void ShowAmong(List<stMarketEventStyle> marks, stStoreInfo row, eMarketEventStyle style)
    {
        foreach (var mark in marks)
        {
            mark.objMark.Show(mark.evtStyle == style);
            if (mark.evtStyle == style) mark.uiText.Show(row.MarkText(style));
        }
    }
}

[Stored]
public sealed class stMarketEventStyle
{
    public eMarketEventStyle evtStyle;
    public SceneObject? objMark;
    public Label? uiText;
    public SceneObject[] objActiveObjects = [];     // shown together with the mark
}
