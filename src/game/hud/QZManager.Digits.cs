namespace Game;

// Numbers of the match's display, written with one sprite a digit.
public sealed partial class QZManager
{
    static readonly string?[] digitNames = new string?[((int)EImageFontSize.Score + 1) * 10];

    // Made once each: the display changes at every shot.
    public static string GetImageFontString(int number, EImageFontSize eSize) =>
        digitNames[(int)eSize * 10 + number] ??= $"{(int)eSize}_{number}";

    // The first sprite shows the last digit. Those that the number does not reach are empty.
    public static void SetImageFont(Sprite[] sprite, int num, EImageFontSize size)
    {
        long left = Math.Abs((long)num);
        for (int i = 0; i < sprite.Length; i++, left /= 10)
            sprite[i].SpriteName = left > 0 || i == 0 ? GetImageFontString((int)(left % 10), size) : "";
    }
}
