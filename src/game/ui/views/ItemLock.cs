namespace Game;

// Why a weapon or a soldier cannot be used yet; none when it can. Things open step by step, and their content comes in stages.
public static class ItemLock
{
    const int ContentMissing = 23000;

    static List<UnLockTableInfo>? rows;
    static readonly bool reset = Statics.OnReset(() => rows = null);

    // The player has not come far enough.
    public static string? ByProgress(string itemcode) =>
        RowOf(itemcode) is { } row && Me.UserUnlockIndex < StepOf(row) ? row.ConditionText : null;

    // The player's level that opens it. 0 for what is open, or asks for something else.
    public static int LevelFor(string itemcode) =>
        RowOf(itemcode) is { } row && Me.UserUnlockIndex < StepOf(row) ? row.Level : 0;

    // This device lacks the content. For soldiers a stage ends one step earlier.
    public static string? ByContent(string itemcode)
    {
        int last = ContentStage.LastStepOf(ContentStage.Installed) - (itemcode.StartsWith('C') ? 1 : 0);
        return RowOf(itemcode) is { } row && last < StepOf(row) ? ByProgress(itemcode) ?? Text(ContentMissing) : null;
    }

    public static string? ByEither(string itemcode) => ByProgress(itemcode) ?? ByContent(itemcode);

    static int StepOf(UnLockTableInfo row) => int.TryParse(row.Index, out int step) ? step : 0;

    static UnLockTableInfo? RowOf(string itemcode)
    {
        if (GameFactory.FindItem(itemcode) is var item && item == null) return null;
        rows ??= UnlockPop_Control.Choose(0, XML_TYPE.Mission);
        foreach (var row in rows)
            if (row.ContentID == itemcode || row.name == item.strRepresentName) return row;
        return null;
    }
}
