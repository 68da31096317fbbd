namespace Game;

// What one weapon has done in a match.
public sealed class GunScoreReportData(string weaponItemCode)
{
    readonly int[] data = new int[(int)eData.Count];

    public string weaponItemCode { get; set; } = weaponItemCode;
    public int factoryIndex { get; set; } = Util.GetFactoryIndexFromItemCode(weaponItemCode);

    // Takes pairs of a counter and what to add to it.
    public void SetData(object[]? arg)
    {
        if (arg == null || arg.Length < 2 || arg.Length % 2 != 0) return;
        for (int i = 0; i < arg.Length; i += 2)
            if (arg[i] is eData type and < eData.Count && arg[i + 1] is int amount) data[(int)type] += amount;
    }

    public int GetData(eData type) => type < eData.Count ? data[(int)type] : 0;

    public void Clear() => Array.Clear(data);
}
