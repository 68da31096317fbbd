namespace Game;

// Keeps my soldier off the other team's points, once the match is under way.
public sealed class TeamMultyWayPointSet : Component
{
    const float Delay = 5;

    protected override void Started() => After(Delay, LimitMySoldier);

    static void LimitMySoldier()
    {
        if (CutSceneControl.instance == null) return;
        if (Registry.MyCharacter is CharacterHuman me && me != null) me.pvp_CheckTeamID_UseWaypoint = me.GetTeamID();
    }
}
