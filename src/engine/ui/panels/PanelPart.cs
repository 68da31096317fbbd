namespace Engine;

/// What a panel puts in order: widgets and touch areas. Higher depth lies above; equal depths follow the tree.
public abstract class PanelPart : Component
{
    [Stored] int depth;

    internal Panel? home;
    internal int seenPose = -1;
    internal bool changed = true;

    /// The panel that draws it, or none.
    public Panel? Panel => home == null ? null : home;

    /// Its place among the parts of the same panel.
    public int Depth
    {
        get => depth;
        set
        {
            if (depth == value) return;
            depth = value;
            if (home != null) home.Reorder();
        }
    }

    /// Something that it shows has changed without its knowledge.
    internal virtual bool Stale => false;

    /// What counts for the order; a touch area follows the widget beside it.
    internal virtual int OwnDepth => depth;

    /// Has it drawn anew. Needed only where something changes that the widget cannot know of.
    public void MarkChanged() => changed = true;

    protected override void Activated() => FindHome();

    protected override void Deactivated()
    {
        if (home != null) home.Remove(this);
        home = null;
    }

    protected override void TreeChanged()
    {
        if (IsOn) FindHome();
    }

    internal void FindHome()
    {
        var now = Object.InParents<Panel>();
        if (home != null && now != home) home.Remove(this);
        if (now != null && now != home) now.Add(this);
        home = now;
        if (now != null) now.Reorder();
        changed = true;
    }
}
