namespace Game;

// Gives widgets beside drop-down lists their width. Our letters are drawn in any size, so nothing is scaled.
public sealed class ReSizePopupList : Component
{
    const float Least = 2;

    [Stored]
    public sealed class ResizeObj
    {
        public DropDown? uiPopuplist;
        public Widget? BaseSize, ConvertSize;
    }

    [Stored] public ResizeObj[] ResizeList = [];

    protected override void Started() => ReSize();

    // The lists place themselves.
    public void SettingPosition(DropDown popuplist) { }

    public void ReSize()
    {
        foreach (var entry in ResizeList)
            if (entry.BaseSize != null && entry.ConvertSize != null) entry.ConvertSize.Width = (int)MathF.Max(entry.BaseSize.Width, Least);
    }
}
