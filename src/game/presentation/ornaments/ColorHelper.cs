/*
 * Remembers the colour of the first sprite when created; switching back gives that one colour to
 * all the sprites, whatever each had before.
 */
namespace Game;

// Switches sprites between their own colour and another.
public sealed class ColorHelper : Component
{
    [Stored] public Sprite[] uiSprite = [];
    [Stored] public Color targetColor;

    Color myColor;

    protected override void Created()
    {
        if (uiSprite is [var first, ..]) myColor = first.Color;
    }

    [Handler]
    public void SetSpriteColor(bool set)
    {
        foreach (var sprite in uiSprite) sprite.Color = set ? targetColor : myColor;
    }
}
