namespace Game;

// A line in the list of what a VIP level brings.
public sealed class VipPassiveItem : Component
{
    [Stored] public Label uiText, uiNum;
}
