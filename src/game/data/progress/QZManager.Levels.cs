namespace Game;

// Levels out of experience. These rules keep nothing and need no service.
public sealed partial class QZManager
{
    // A kind without a table takes the weapons' one.
    public static int GetLevelFromExp(EExpType exptype, int exp)
    {
        var rows = Rows(exptype);
        if (rows.Length == 0) rows = Rows(EExpType.Gun1Grade);
        int level = 1;
        foreach (var row in rows)
        {
            if (row.exp > exp) break;
            level = row.level;
        }
        return level;
    }

    // How far the level has come, 0 to 100.
    public static int GetExpPercentFromExp(EExpType exptype, int exp)
    {
        if (exp < 0) return 1;
        var rows = Rows(exptype);
        if (rows.Length == 0) return 0;
        int next = Array.FindIndex(rows, row => row.exp > exp);
        if (next < 0) return 100;
        int start = next > 0 ? rows[next - 1].exp : 0, progress = exp - start, span = rows[next].exp - start;
        return progress == 0 || span == 0 ? 0 : (int)((float)progress / span * 100);
    }

    // What is missing to the row of that number, counted from 0: to the next level, for the level that one has.
    public static int GetLeftExpFromExpTable(EExpType exptype, int exp, int level)
    {
        var rows = Rows(exptype);
        return rows.Length == 0 || exp > rows[^1].exp || (uint)level >= (uint)rows.Length ? 0 : rows[level].exp - exp;
    }

    public static int GetLeftExpFromExpTable(EExpType exptype, int exp) => Math.Max(0, GetMaxLevelExp(exptype) - exp);

    public static int GetMaxLevelFromExp(EExpType exptype) => Rows(exptype).Length;
    public static int GetMaxLevelExp(EExpType exptype) => Rows(exptype) is { Length: > 0 } rows ? rows[^1].exp : 0;

    public static int GetExpFromLevel_forDev(EExpType expType, int level) =>
        level <= 0 ? 0 : Array.Find(Rows(expType), row => row.level == level)?.exp ?? 0;

    static ovExpTableInfo.TableInfo[] Rows(EExpType exptype) =>
        GameFactory.Find<ovExpTableInfo>((int)exptype) is var table && table != null ? table.Table : [];
}
