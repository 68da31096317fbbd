namespace Game;

// Switches some sprites between their own colour and another, and may show other parts with it.
public sealed class ColorHelper : Component
{
    [Stored] public Sprite[] uiSprite = [];
    [Stored] public Color targetColor = Color.White;
    [Stored] SceneObject[] usually = [], onTarget = [];

    Color? myColor;

    [Handler]
    public void SetSpriteColor(bool set)
    {
        foreach (var sprite in uiSprite)
        {
            myColor ??= sprite.Color;
            sprite.Color = set ? targetColor : myColor.Value;
        }
        foreach (var part in usually) part.Active = !set;
        foreach (var part in onTarget) part.Active = set;
    }
}
