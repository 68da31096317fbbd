namespace Game;

// The entry of a list of boxes that chooses a chapter.
public sealed class GachaItem : Component
{
    [Stored] public SceneObject? objDropDown;
    [Stored] public Label? uiChapterName;

    public bool bPush;
    public int iSelectedIndex;

    // It is the same for every list.
    public void SetItem() { }

    [Handler] public void PushDropDown() => objDropDown.Show(bPush = !bPush);
    [Handler] public void SetSelectIndex(int index) => MakeText(iSelectedIndex = index);

    public void MakeText(int index) => uiChapterName.Show(Text(24021, index + 1));
}
