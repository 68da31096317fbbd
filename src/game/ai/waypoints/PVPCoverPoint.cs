/*
 * Links opposing covers both ways and switches them as soldiers come and go. At GameStart each
 * cover enters itself in checkCovers of those it names; entering then closes along opponentCovers,
 * while leaving or dying makes the same covers ask their checkCovers whether they may open.
 */
namespace Game;

// While somebody stands here, the covers that face this one are closed.
public sealed partial class PVPCoverPoint : CoverPoint
{
    [Stored] public PVPCoverPoint[] opponentCovers = [];
    public readonly List<PVPCoverPoint> checkCovers = [];       // those that name this one
    readonly ActorEvent eventBuffer = new();

    public override void StartActor()
    {
        base.StartActor();
        ActorEventListener.RegisterListener(EActorEvent.GameStart, this);
        ActorEventListener.RegisterListener(EActorEvent.Dead, this);
    }

    public override void OnActorEvent(ActorEvent acEvent)
    {
        base.OnActorEvent(acEvent);
        if (acEvent.eEventID == EActorEvent.GameStart)
            foreach (var cover in opponentCovers) cover.InformLinked(this);
        else if (acEvent.eEventID == EActorEvent.Dead && acEvent.senderActor is GameActor fallen && actorOccupied.Contains(fallen))
            OnLeaveActor(fallen);
    }

    public void InformLinked(PVPCoverPoint pt)
    {
        if (!checkCovers.Contains(pt)) checkCovers.Add(pt);
    }

    public override void OnEnterActor(GameActor ac)
    {
        base.OnEnterActor(ac);
        // Who enters a closed cover closes nothing, so the opponent taken first stays open.
        if (!Usable) return;
        foreach (var cover in opponentCovers) cover.SetUsable(false);
    }

    public override void OnLeaveActor(GameActor ac)
    {
        base.OnLeaveActor(ac);
        // After the base call, or the one leaving would still count as occupying.
        foreach (var cover in opponentCovers) cover.CheckUsable();
    }

    public void CheckUsable()
    {
        SetUsable(!checkCovers.Exists(static cover => cover.IsOccupied));
        // If A and B name each other and B was entered while closed, A's leaving opens B, which
        // then closes the empty A.
        if (!Usable || !IsOccupied) return;
        foreach (var cover in opponentCovers)
            if (!cover.IsOccupied) cover.SetUsable(false);
    }

    public void SetUsable(bool flag)
    {
        // Without a change no event goes out.
        if (!IsMaster() || flag == Usable) return;
        Usable = flag;
        eventBuffer.eEventID = flag ? EActorEvent.Activate : EActorEvent.DeActivate;
        OnActorEvent(eventBuffer);
    }
}
