namespace Game;

// Daily and weekly quests, and those that lead through the game.
public sealed partial class MissionProc_Normal : Mission_BaseManager
{
    public override Steps Refresh(bool refresh_UI, Action<bool>? onComplete) => Web.LoadMissionResult(User.USN, ok => onComplete?.Invoke(ok));
}
