namespace Game;

public static partial class UIUtil
{
    static readonly int[] powers = [1, 10, 100, 1000, 10000];

    // One digit of a number, counted from the right.
    public static int DivideNumber(int pos, int number)
    {
        if (pos >= 0 && pos < powers.Length) return number / powers[pos] % 10;
        Log.Warn("DivideNumber() Exeption!! Occur");
        return 0;
    }
}
