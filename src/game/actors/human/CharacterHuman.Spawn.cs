/*
 * Brings the soldier into the match and takes him out when his player leaves. EnterMatch goes
 * through SpawnPlayerStartAndMove, which finds the nearest start of his team and sends him running
 * from there to a way point. DrawStart picks a start for a given player by the respawn mode, and
 * FindPlayerStart turns its answer into the start itself. OnEscape runs Escape over several
 * frames, which first cuts his controls and later his body.
 */
namespace Game;

// Where the soldier enters the match, and how he leaves it for good.
public sealed partial class CharacterHuman
{
    const float EscapeTime = 3;

    public PlayerStart? plrStart;

    static TeamInfo? Team(int teamID) => GameInfo.Current is var match && match != null ? match.GetTeam(teamID) : null;

    public PlayerStart? FindClosestPlayerStart() => teamInfo?.GetClosestPlayerStart(position, userSlotType);
    public PlayerStart? FindFixedPlayerStart() => teamInfo?.GetPlayerStart_MultiPlayGameStart(playerSeatIndex);

    /// <summary>
    /// A missing team makes DrawStart null, which the tuple pattern does not match, so the result
    /// is null as well.
    /// </summary>
    public PlayerStart? FindPlayerStart(Player player) => DrawStart(player) is var (team, index) ? team.GetPlayerStart(index) : null;

    // For who comes back. Where all are enemies the first team's starts serve everybody.
    public (TeamInfo Team, byte Index)? DrawStart(Player player)
    {
        var mode = Registry.ModeInfo;
        // Without mode information the free-for-all way applies. A player of team 1 draws from
        // team 1 in the team mode, and otherwise from team 0.
        bool isForTeams = mode != null && mode.respawnType == ERespawnType.PlayerStart_Team_Random;
        if (Team(isForTeams ? player.TeamID : 0) is not { } team) return null;
        return (team, isForTeams ? FindPlayerStartIndex_Team_Random(player) : FindPlayerStartIndex_FFA_Safezone(player));
    }

    /// <summary>
    /// Index 0 is also the answer when the player or the team is missing.
    /// </summary>
    public byte FindPlayerStartIndex_FFA_Safezone(Player? respawnPlayer) =>
        respawnPlayer == null ? default : Team(0)?.GetPlayerStartIndex_FFA_Safezone(respawnPlayer) ?? 0;

    public byte FindPlayerStartIndex_Team_Random(Player? respawnPlayer) =>
        respawnPlayer == null ? default : Team(respawnPlayer.TeamID)?.GetPlayerStartIndex_Team_Random(respawnPlayer) ?? 0;

    WayPoint? NearestWayPoint(int team) => GetLevelInfo() is var level && level != null ? level.FindClosestWayPoint(position, team) : null;

    void EnterMatch()
    {
        pvp_CheckTeamID_UseWaypoint = Util.IsTeamPlay() ? TeamID : -1;
        SpawnPlayerStartAndMove();
        if (!bMercenaryAIControlled || Controller is not MercenaryAIController mercenary) return;
        mercenary.Hold = false;
        // Hold is lifted in every mode, but the pause in attacking is for single play alone.
        if (Util.IsSinglePlay()) mercenary.Run(mercenary.PauseAttacking());
    }

    // Until he is at his first way point he can be neither steered nor hurt.
    public void SpawnPlayerStartAndMove()
    {
        if (IsDead()) return;
        plrStart = FindClosestPlayerStart();
        if (plrStart != null) HoldView(InputHold.Run, plrStart.DisableRotateCamera);
        // The way point named by the start goes first, then the nearest one. Without a level there
        // may be neither.
        var goal = plrStart != null && plrStart.waypointToMove != null ? plrStart.waypointToMove : NearestWayPoint(-1);
        bStartFirstMove = bGodMode = true;
        HoldInput(InputHold.Run);
        if (goal == null)
        {
            // With nowhere to run he would never come to cover, where OnEnterMovingState lifts the
            // locks, so he counts as arrived and they are lifted here.
            bFirstMoveArrived = true;
            LiftMoveLocks();
            return;
        }
        if (IsMine && goal is MultyCoverPoint) StartIndicatorMode(goal);
        MoveTo(goal);
    }

    void StartIndicatorMode(WayPoint first)
    {
        if (GameUI.instance != null) GameUI.instance.SetMoveButtonColor();
        AddLineRendererOnVirtualWayPoint(first);
        bDrawIndigatorMode = true;
    }

    /// <summary>
    /// Needs plrStart: without it he is not moved, and nothing is sent even if bSend is set.
    /// </summary>
    public void SetNewPlayerStartInformation(bool bSend)
    {
        if (plrStart == null) return;
        plrStart.SetChildInfomation();
        WarpPosition(plrStart.Object.Position);
        if (naviAgent != null) Object.Rotation = plrStart.Object.LocalRotation;
        if (bSend) SendSetPlayerStartInformation();
    }

    // His player has left the match.
    public void OnEscape() => Run(Escape());

    Steps Escape()
    {
        IsEscaped = true;
        userSlotType = UserSlotType.AI_Player;
        if (Controller != null) Controller.Enabled = false;
        // Switched off before the references are dropped, since afterwards nothing here could
        // reach them.
        if (physComp != null) physComp.Enabled = false;
        (GameInput, Controller, physComp) = (null, null, null);
        wayPointListOnMove.Clear();
        ClearAnimatorTransition();
        fHealth_s = -1000;
        // His agent and animator stay for these three seconds, and only then is he put at -100 on
        // each axis and made inactive.
        yield return Wait.Seconds(EscapeTime);
        if (naviAgent != null) naviAgent.Enabled = false;
        if (Animator != null) Animator.Enabled = false;
        (naviAgent, Animator) = (null, null);
        Object.Position = new(-100);
        Object.Active = false;
    }
}
