namespace Game;

// A fight for a number of kills. The game server says when it is over; without one the kills and the clock do.
public abstract class VersusMode : Mode
{
    protected abstract int GoalScore { get; }

    public override void Initialize()
    {
        base.Initialize();
        if (Hud == null) return;
        Hud.UIWnd_SetGoalScore(GoalScore);
        Hud.UIWnd_SetScore(0, 0);
    }

    public override void GameStart()
    {
        base.GameStart();
        if (mIngameScene == null) return;
        mIngameScene.RegistEventListener();
        mIngameScene.StartEvent();
        ShowStartUI();
    }

    protected override void _GameStart() => Time.Reset();
}
