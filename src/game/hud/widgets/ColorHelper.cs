namespace Game;

// Switches some sprites between their own colour and another.
public sealed class ColorHelper : Component
{
    [Stored] public Sprite[] uiSprite = [];
    [Stored] public Color targetColor = Color.White;

    Color? myColor;

    [Handler]
    public void SetSpriteColor(bool set)
    {
        foreach (var sprite in uiSprite)
        {
            myColor ??= sprite.Color;
            sprite.Color = set ? targetColor : myColor.Value;
        }
    }
}
