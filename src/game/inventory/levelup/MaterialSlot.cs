namespace Game;

// A place for one kind of material. A press moves a piece; held down, it moves one after another.
public sealed class MaterialSlot : Component
{
    [Stored] public SceneObject objGroup, objVacant;
    [Stored] public Sprite uiGround, uiImage;
    [Stored] public Label uiCuCount;
    [Stored] public Button uiBtn;
    [Stored] public BtnPressState press;

    Action? move;

    public void Link(BtnPressState.ProcessAction action, int slot)
    {
        press.SetProcessing(action, slot);
        move = () => action(slot);
    }

    [Handler] public void Click() => move?.Invoke();

    public void Show(List<MaterialPile.VirtualData> kinds, int slot, bool withStock)
    {
        Object.Active = slot <= kinds.Count;        // one empty place tells that there is room
        objGroup.Active = uiBtn.Enabled = slot < kinds.Count;
        objVacant.Active = !objGroup.Active;
        uiGround.SpriteName = "Cell_0";
        if (slot >= kinds.Count) return;
        var kind = kinds[slot];
        uiGround.SpriteName = GameFactory.FindItem(kind.itemcode)!.itemgradecolor;
        uiImage.SpriteName = kind.image;
        uiCuCount.Text = withStock ? $"{kind.count.Written()}/{kind.maxcount.Written()}" : kind.count.Written();
    }
}
