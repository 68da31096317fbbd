namespace Game;

// The kinds of money, by the numbers that the shop's rows have for them.
public static class Money
{
    public const int Gold = 1, Jewels = 2, Points = 4;
    const int LeftText = 23102, MostText = 24050;

    public static string Emblem(int kind) =>
        kind switch { Gold => "Emblem/Coin", Jewels => "Emblem/Jewel", Points => "Emblem/Friendship", _ => "" };

    public static string Name(int kind) => kind switch { Gold => Text(30545), Jewels => Text(30546), Points => Text(30579), _ => "" };

    public static long Held(int kind) => kind switch { Gold => Me.GOLD, Jewels => Me.JEWEL, Points => Me.friend_point, _ => 0 };

    public static bool CanPay(int kind, float price) => UIUtil.CheckUserCash(kind, (int)price) == UIUtil.Affordable;

    // What a price leaves him with, before he pays it.
    public static string LeftAfter(int kind, long price) => Text(LeftText, (Held(kind) - price).Written());

    // The warning before a price of more than half of what he has; empty for a lower one, or one that he cannot pay.
    public static string Warning(int kind, long price) => price <= Held(kind) && price * 2 > Held(kind) ? Text(MostText) : "";
}
