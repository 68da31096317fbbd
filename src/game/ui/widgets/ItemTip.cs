using System.Numerics;

namespace Game;

// An item's name and description, while its picture is held down.
public sealed class ItemTip : Component
{
    [Stored] public Label uiTooltipName, uiTooltipDesc;

    public void Show(ovItemInfo item, Vector3 position, bool pressed)
    {
        (uiTooltipName.Text, uiTooltipDesc.Text) = (item.strRepresentName, item.strDescription);
        (Object.LocalPosition, Object.Active) = (position, pressed);
    }
}
