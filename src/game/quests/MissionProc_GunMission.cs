namespace Game;

// The quests of the gun records.
public sealed partial class MissionProc_GunMission : Mission_BaseManager
{
    public override Steps Refresh(bool refresh_UI, Action<bool>? onComplete) => Web.GetGunMissionInfo(User.USN, ok => onComplete?.Invoke(ok));
}
