namespace Game;

// Once activated, drops bombs on a level for the rest of it: now and then, here and there.
public sealed class FallBombControl : GameActor
{
    [Stored] public float minCoolTime, maxCoolTime;         // seconds from one to the next
    [Stored] public SceneObject? fallBombObject;            // each bomb is a copy of this
    [Stored] public SceneObject[] fallBombPosition = [];
    bool bEnable;
    float coolTimeInc, coolTime;

    public override void AwakeActor()
    {
        base.AwakeActor();
        if (fallBombObject != null) fallBombObject.Active = false;
    }

    public override void OnActorEvent(ActorEvent eventfromactor)
    {
        base.OnActorEvent(eventfromactor);
        if (eventfromactor.eEventID == EActorEvent.Activate) InitialFallBomb();
    }

    public void InitialFallBomb() => (bEnable, coolTimeInc, coolTime) = (true, 0, Chance.Game.Range(minCoolTime, maxCoolTime));

    public override void ActorTick(float timeDelta, float timeCurrent)
    {
        if (bEnable) BombControl(timeDelta);
    }

    void BombControl(float timeDelta)
    {
        coolTimeInc += timeDelta;
        if (coolTimeInc < coolTime) return;
        FallBombOccur();
        InitialFallBomb();
    }

    public void FallBombOccur()
    {
        if (fallBombObject == null || fallBombPosition.Length == 0) return;
        var from = fallBombPosition[Chance.Game.Range(0, fallBombPosition.Length)];
        Scene.Create(fallBombObject, from.Position, from.Rotation).Active = true;
    }
}
