using System;
using System.Collections.Generic;

namespace Engine;

/// Shows one of several texts; a press opens the list of them all.
[Order(Order.Interface)]
public class DropDown : Component, IClicked
{
    const int MostRows = 7;
    const float Gap = 4, Edge = 8, BarRoom = 12;

    /// Happens whenever another text is chosen, by a press or by code.
    [Stored("change")] public Signal Change = new();

    [Stored] List<string> items = [];
    [Stored] int index = -1;
    [Stored] bool notifyAtStart;
    [Stored] Label? label;
    [Stored] SceneObject? list, entry;   // what opens, and the pattern of its rows

    /// The one whose change is being told; code that plays events by itself may set it, and puts the old one back.
    public static DropDown? Notifying;
    static readonly bool reset = Statics.OnReset(() => Notifying = null);

    public IReadOnlyList<string> Items => items;

    /// The chosen place; -1 for none. A place outside the list changes nothing.
    public int Index
    {
        get => index;
        set
        {
            if (value == index || value < -1 || value >= items.Count) return;
            index = value;
            ShowChosen();
            Tell();
        }
    }

    /// The chosen text; a text that is not in the list changes nothing.
    public string Text
    {
        get => index >= 0 ? items[index] : "";
        set
        {
            if (value != Text && items.IndexOf(value) is >= 0 and var place) Index = place;
        }
    }

    /// How the chosen text is written.
    public TextStyle Style => label == null ? TextStyle.Body : label.Style;

    public bool IsOpen => list != null && list.Active;

    public void Add(string text) => items.Add(text);

    /// Takes all texts away; nobody is told.
    public void Clear()
    {
        Close();
        items.Clear();
        index = -1;
        ShowChosen();
    }

    void Tell()
    {
        var before = Notifying;
        Notifying = this;
        Change.Fire(this, Text);
        Notifying = before;
    }

    void ShowChosen()
    {
        if (label != null) label.Text = Text;
    }

    public void OnClick()
    {
        if (!IsOn) return;
        if (IsOpen) Close(); else Show();
    }

    /// Opens the list, below the control or, where there is no room, above.
    public virtual void Show()
    {
        var own = Object.Get<Widget>();
        var root = UIRoot.Of(Object);
        if (IsOpen || list == null || entry == null || own == null || root == null || items.Count == 0) return;
        var (grid, ground) = (entry.InParents<Grid>(), list.Get<Widget>());
        if (grid == null || ground == null) return;
        while (grid.Object.Children.Count <= items.Count) Scene.Create(entry, grid.Object).Name = "Entry";

        list.SetParent(root.Object);   // nothing clips it there
        var box = own.Region;
        ground.Size = new(own.Width, Math.Min(items.Count, MostRows) * grid.CellHeight + Edge);
        var at = root.Object.ToLocal(Object.ToWorld(new(box.Centre.X, box.Low.Y - Gap - ground.Height / 2, 0)));
        if (at.Y - ground.Height / 2 < -root.manualHeight / 2f)
            at = root.Object.ToLocal(Object.ToWorld(new(box.Centre.X, box.High.Y + Gap + ground.Height / 2, 0)));
        list.LocalPosition = at;
        list.Active = true;
        var area = grid.Object.InParents<ScrollArea>();
        float bar = items.Count > MostRows ? BarRoom : 0, width = area == null ? own.Width : area.Panel.BaseClip.Size.X - bar;
        grid.Object.LocalPosition = new(-bar / 2, 0, 0);
        for (int i = 1; i < grid.Object.Children.Count; i++) Fill(grid.Object.Children[i], i - 1, width);
        grid.Reposition();
        if (area != null)
        {
            area.ResetPosition();
            area.SetDragAmount(0, items.Count > MostRows ? Math.Clamp((index - MostRows / 2f) / (items.Count - MostRows), 0, 1) : 0, true);
        }
    }

    void Fill(SceneObject row, int place, float width)
    {
        row.Active = place < items.Count;
        if (!row.Active) return;
        if (row.Get<Widget>() is var ground && ground != null) ground.Width = width;
        if (row.InChildren<Label>(true) is var text && text != null)
        {
            text.Text = items[place];
            text.Color = place == index ? Theme.Signal : Theme.Paper;
        }
        if (row.Get<Button>() is var button && button != null) button.Click.Did = () => { Close(); Index = place; };
    }

    /// Closes the list; the choice stays.
    public void Close()
    {
        if (!IsOpen) return;
        list!.Active = false;
        list.SetParent(Object);
    }

    protected override void Created()
    {
        if (list != null) list.Active = false;
        if (entry != null) entry.Active = false;
        ShowChosen();
    }

    protected override void Started()
    {
        if (notifyAtStart && index >= 0) Tell();
    }

    protected override void Deactivated() => Close();

    protected override void Destroyed()
    {
        if (list != null) list.Destroy();
    }

    protected override void Tick()
    {
        if (!IsOpen) return;
        if (Input.TakeBack()) { Close(); return; }
        foreach (var touch in Input.Touches)
            if (touch.Phase == TouchPhase.Began && !IsOwn(Pointing.At(touch.Position))) { Close(); return; }
    }

    bool IsOwn(TouchArea? area)
    {
        for (var o = area == null ? null : area.Object; o != null; o = o.Parent) if (o == Object || o == list) return true;
        return false;
    }
}
