namespace Game;

// Sends its object along a path whenever it is shown, facing the way, a target or the boss.
public sealed class MovingPath : Component
{
    [Stored] public MoveByMakePath? movePath;
    [Stored] public float speed = 5;
    [Stored] public SceneObject? lookTarget;
    [Stored] public bool isFindBoss;        // it waits until there is one

    protected override void Activated()
    {
        if (movePath == null) return;
        movePath.CalcuratePathLength();
        StopAll();
        Run(isFindBoss ? FindBoss(movePath) : StartMove(movePath));
    }

    Steps StartMove(MoveByMakePath mover)
    {
        yield return Wait.Frame;
        if (lookTarget != null) mover.LookTargetMove(Object, lookTarget, speed, false, false);
        else mover.StartMove(Object, speed, false, true, false);
    }

    Steps FindBoss(MoveByMakePath mover)
    {
        while ((lookTarget = FirstBoss()) == null) yield return Wait.Frame;
        mover.LookTargetMove(Object, lookTarget, speed, false, false);
    }

    static SceneObject? FirstBoss()
    {
        var battle = GameActor.GetGameInfo();
        return battle != null && battle.Boss != null ? battle.Boss.Object : null;
    }

    public void Pause(bool bPause)
    {
        if (movePath != null) movePath.bPause = bPause;
    }
}
