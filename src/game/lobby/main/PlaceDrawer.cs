namespace Game;

// The lobby's quieter places behind one sign, which is marked while one of them has news. It goes with the next press elsewhere, which does what it
// would have done without it.
public sealed class PlaceDrawer : Component
{
    [Stored] public SceneObject sheet, places, opener, objNewMark;

    const float Around = 20;

    readonly List<SceneObject> marks = [];

    protected override void Created()
    {
        foreach (var place in places.Children)
            if (place.Find("New") is var mark && mark != null) marks.Add(mark);
    }

    [Handler]
    public void Toggle()
    {
        sheet.Active = !sheet.Active;
        if (!sheet.Active) return;
        var grid = places.Get<Grid>()!;
        grid.Reposition();
        int shown = 0;
        foreach (var place in places.Children) if (place.Active) shown++;
        sheet.Get<Widget>()!.Height = Around + shown * grid.CellHeight;
    }

    // False if it was not open.
    public bool Close()
    {
        bool wasOpen = sheet.Active;
        sheet.Active = false;
        return wasOpen;
    }

    protected override void Tick()
    {
        objNewMark.Active = marks.Exists(static mark => mark.Active && mark.Parent!.Active);
        if (!sheet.Active) return;
        if (PopUps.IsAnyShown) Close();
        foreach (var touch in Input.Touches)
            if (touch.Phase == TouchPhase.Began && !IsMine(Pointing.At(touch.Position))) Close();
    }

    bool IsMine(TouchArea? area)
    {
        for (var at = area == null ? null : area.Object; at != null; at = at.Parent)
            if (at == sheet || at == opener) return true;
        return false;
    }
}
