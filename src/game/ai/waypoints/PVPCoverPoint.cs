namespace Game;

// While somebody stands here, the covers that face this one are closed.
public sealed partial class PVPCoverPoint : CoverPoint
{
    [Stored] public PVPCoverPoint[] opponentCovers = [];
    public readonly List<PVPCoverPoint> checkCovers = [];       // those that name this one
    readonly ActorEvent eventBuffer = new();

    public void InformLinked(PVPCoverPoint pt)
    {
        if (!checkCovers.Contains(pt)) checkCovers.Add(pt);
    }

    public override void OnEnterActor(GameActor ac)
    {
        base.OnEnterActor(ac);
        if (!Usable) return;
        foreach (var cover in opponentCovers) cover.SetUsable(false);
    }

    public override void OnLeaveActor(GameActor ac)
    {
        base.OnLeaveActor(ac);
        foreach (var cover in opponentCovers) cover.CheckUsable();
    }

    public void CheckUsable()
    {
        SetUsable(!checkCovers.Exists(static cover => cover.IsOccupied));
        if (!Usable || !IsOccupied) return;
        foreach (var cover in opponentCovers)
            if (!cover.IsOccupied) cover.SetUsable(false);
    }

    public void SetUsable(bool flag) { }
}
