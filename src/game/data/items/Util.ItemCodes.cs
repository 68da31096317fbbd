using System.Globalization;

namespace Game;

// Item codes: two letters for the kind, then the number of the item in its table.
public static partial class Util
{
    const int PracticeSkill = 200002;

    // 0 without a code, -1 for one that ends in no number.
    public static int GetFactoryIndexFromItemCode(string? code) => code is not { Length: >= 2 } ? 0
        : int.TryParse(code.AsSpan(2), NumberStyles.Integer, CultureInfo.InvariantCulture, out int index) ? index : -1;

    public static T? ItemCodeToFactoryItem<T>(string? code) where T : ovFactoryItemBase =>
        GetFactoryIndexFromItemCode(code) is var index && index == -1 ? null : GameFactory.Find<T>(index);

    // Whether the item is lent for a time.
    public static bool IsExpiryItem(string? code) => !string.IsNullOrEmpty(code) && IsExpiryItem(GetFactoryIndexFromItemCode(code));
    public static bool IsExpiryItem(int factoryIndex) => IsExpiryItem(GameFactory.Find<ovItemInfo>(factoryIndex));
    public static bool IsExpiryItem(ovItemInfo? info) => info != null && info.usetype == EDurationType.P;

    public static bool IsBuffItem(string? code)
    {
        if (code == null || !code.StartsWith("FZ", StringComparison.Ordinal)) return false;
        var info = GameFactory.FindItem(code);
        return info != null && info.iFactoryIndex > 20000;
    }

    public static bool IsPracticeSkill(int factoryIndex) => factoryIndex == PracticeSkill;
    public static bool IsPracticeSkill(string? code) => IsPracticeSkill(GetFactoryIndexFromItemCode(code));
}
