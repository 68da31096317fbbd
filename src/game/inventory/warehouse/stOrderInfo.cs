namespace Game;

// The two drop-downs of a list: its order or kind, and whether it shows what is owned.
[Stored]
public sealed class stOrderInfo
{
    public DropDown? uiPopupList, uiHaveList;

    public void ResetDefault()
    {
        if (uiPopupList != null) uiPopupList.Index = 0;
        if (uiHaveList != null) uiHaveList.Index = 0;
    }
}
