namespace Game;

// Shows what lies below its object some time after the object itself.
public sealed class DelayTimer : Component
{
    [Stored] public float delayTime;

    readonly List<SceneObject> tr = [];
    float tt;
    bool excuted;

    protected override void Activated()
    {
        tt = 0;
        excuted = false;
        foreach (var child in Object.Children) Collect(child);
        Show(false);

        void Collect(SceneObject node)
        {
            if (!node.Active) return;
            tr.Add(node);
            foreach (var child in node.Children) Collect(child);
        }
    }

    protected override void Tick()
    {
        if (excuted) return;
        tt += Clock.Delta;
        if (tt < delayTime) return;
        tt = 0;
        Show(true);
    }

    // Cut short: next time there must be something to show.
    protected override void Deactivated()
    {
        Show(true);
        tr.Clear();
    }

    void Show(bool on)
    {
        excuted = on;
        foreach (var node in tr) if (node != null) node.Active = on;
    }
}
