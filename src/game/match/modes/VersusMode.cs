namespace Game;

// A fight for a number of kills. The game server says when it is over; without one the kills and the clock do.
public abstract class VersusMode : Mode
{
    public const int LastKills = 5;         // so many before the goal each one is called out
    const float MostKillsASecond = 1 / 6f;

    public abstract int GoalScore { get; }
    protected abstract int BestScore { get; }
    protected abstract eResult ResultByScore();

    // If it ended now.
    public eResult Standing => ResultByScore();

    // Nobody will reach the goal any more: the better score wins.
    public bool IsDecidedByTime => Time.Remain < Time.Limit * 2 / 3 && BestScore + Time.Remain * MostKillsASecond < GoalScore;

    // Alone against all: whoever leads alone, and needs the last kills only.
    public static bool IsAboutToWin(CharacterHuman leader)
    {
        var mode = Util.IsIndividualPlay() ? Util.GetGameMode<VersusMode>() : null;
        if (mode == null || leader.kill < mode.GoalScore - LastKills) return false;
        foreach (var player in Registry.BattleRoom.Players)
            if (player.GameCharacter is CharacterHuman other && other != leader && other.kill >= leader.kill) return false;
        return true;
    }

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

    public override void CallbackTimeover()
    {
        base.CallbackTimeover();
        if (Util.IsNotConnectPlay()) EndWithoutServer(ResultByScore());
    }

    // After each death of a match without a server.
    public void EndAtGoal()
    {
        if (BestScore >= GoalScore) EndWithoutServer(ResultByScore());
    }
}
