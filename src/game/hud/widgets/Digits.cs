namespace Game;

// Numbers of a fixed length, a sprite for each digit.
public static class Digits
{
    // The first sprite shows the units; those that the number does not reach show a nought.
    public static void Write(ReadOnlySpan<Sprite> sprites, int number, EImageFontSize size)
    {
        for (int i = 0; i < sprites.Length; i++)
            sprites[i].SpriteName = QZManager.GetImageFontString(UIUtil.DivideNumber(i, Math.Max(number, 0)), size);
    }
}
