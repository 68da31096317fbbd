namespace Game;

public static partial class UIUtil
{
    public const string Affordable = "1";

    // The first known letter counts.
    public static int SellTypeToInt(string? sellType) => sellType == null ? -1
        : sellType.Contains('G') ? 1 : sellType.Contains('J') ? 2 : sellType.Contains('C') ? 3 : sellType.Contains('F') ? 4 : -1;

    // "1", or what the player has too little of. What costs cash is paid in gems here.
    public static string CheckUserCash(int sellType, double price)
    {
        var user = Me;
        return sellType switch
        {
            1 when user.GOLD < price => "Gold",
            2 or 3 when user.JEWEL < price => "Gem",
            4 when user.friend_point < price => "Point",
            _ => Affordable,
        };
    }

    public static string CheckUserCash(string? sellType, double price) =>
        CheckUserCash(sellType is { Length: 1 } ? SellTypeToInt(sellType) : 0, price);
}
