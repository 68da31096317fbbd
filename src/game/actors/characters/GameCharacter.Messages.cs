/*
 * Packs this character's moves, skills, healing and latency into network messages, and acts out on
 * a copy what other clients report. A sender opens a packet with Begin or BeginRelay, writes its
 * fields in a fixed order and closes with Send or SendRelay; when opening fails, the message is
 * dropped. OnCheckLatency adds up the time it is given and drives both the probe and the sharing
 * of its result. SyncFireInfo and SyncThrowInfo can bring a copy to a halt through StandStill,
 * which asks ChangeMoving for the state None.
 */
using System.Numerics;
using static Game.WYUSER_GAMESERVER_PROTOCOL;

namespace Game;

// What keeps the character's copies on other clients in step, and what such a copy does when told.
public partial class GameCharacter
{
    public const float ThrowBegins = -999;      // as the x of a throw's target: the arm goes up, nothing flies yet
    const float LatencyProbeSeconds = 1;

    public int InGameNetworkLatency;            // milliseconds
    public float LatencyCheckAccumTime;

    public void _SendMoveState(EMovingState eState, NetStateParam? param)
    {
        if (ActorMessages.Begin(out var packet))
        {
            packet.Write(uNetId);
            packet.Write((byte)eState);
            // A null param adds nothing: the packet then ends after the state byte, and the reader
            // has to cope with both lengths.
            if (param != null) ActorMessages.Write(packet, param);
            ActorMessages.Send(WY_PLAY_MOVE_REQ);
        }
        // Outside the block above, so the target marker goes off even when no packet could be
        // opened.
        if (eState != EMovingState.MoveWayPoint && this is CharacterHuman human) human.SetShowTargetWaypoint(false);
    }

    public void _SendHpRecover(float curHealth)
    {
        if (!ActorMessages.Begin(out var packet)) return;
        packet.Write(uNetId);
        packet.Write(curHealth);
        ActorMessages.Send(WY_PLAY_HP_RECOVER_REQ);
    }

    public void SendSkillInfo(uint useSkillCharNetID, int skillFactoryIndex, SkillParam? param)
    {
        if (!ActorMessages.Begin(out var packet)) return;
        // The caster comes from the caller and need not be this character.
        packet.Write(useSkillCharNetID);
        packet.Write(skillFactoryIndex);
        if (param != null) ActorMessages.Write(packet, param);
        ActorMessages.Send(WY_PLAY_SKILL_REQ);
    }

    // A monster has no net id of its own. Whether the skill was forced does not travel.
    public void SendMonsterSkillInfo(int skillFactoryIndex, bool bStartForce, SkillParam? param)
    {
        // The actor id, cast to uint, takes the net id's place, so the receiver has to look it up
        // as an actor id.
        if (!ActorMessages.BeginRelay((uint)iActorID, PTP_ID.MONSTER_SKILL, out var packet)) return;
        packet.Write(skillFactoryIndex);
        if (param != null) ActorMessages.Write(packet, param);
        ActorMessages.SendRelay();
    }

    public void OnSend_ImmediateResurrect()
    {
        if (!IsMyPlayerActor() || !Util.IsPVPModePlay()) return;
        if (!ActorMessages.BeginRelay(uNetId, PTP_ID.IMMEDIATE_RESURRECT_PVP, out var packet)) return;
        packet.Write(uNetId);
        ActorMessages.SendRelay();
    }

    // With each probe the others learn what the last one measured.
    public void OnCheckLatency(float timeDelta)
    {
        if (!IsMyPlayerActor() || !Util.IsMultiPlay()) return;
        LatencyCheckAccumTime += timeDelta;
        // Steps of 0.4 add up to 0.4, 0.8 and 1.2; the third one probes. The 0.2 left over is
        // dropped, so one long frame makes one probe, not several.
        if (LatencyCheckAccumTime <= LatencyProbeSeconds) return;
        LatencyCheckAccumTime = 0;
        CheckMyInGameNetworkLatency();
        if (Registry.IsMultiGamePlayStart) SendMyInGameNetworkLatency();
    }

    public void CheckMyInGameNetworkLatency()
    {
        // Begin is tested last, so that no packet is opened when another condition fails. The
        // request has no body.
        if (!IsMyPlayerActor() || Core.Singleton.Get<GameNet>() is not { } net || !ActorMessages.Begin(out _)) return;
        ActorMessages.Send(WY_PLAY_LATENCY_REQ);
        // The measurement begins only once the request has been handed over.
        net.CheckLatency_Begin();
    }

    public void SendMyInGameNetworkLatency()
    {
        if (IsEscaped || !IsMyPlayerActor() || Core.Singleton.Get<GameNet>() is not { } net) return;
        // Kept here even if the relay then cannot be opened.
        InGameNetworkLatency = net.Latency;
        if (!ActorMessages.BeginRelay(uNetId, PTP_ID.IN_GAMENETWORK_LATENCY, out var packet)) return;
        packet.Write(uNetId);
        packet.Write(InGameNetworkLatency);
        ActorMessages.SendRelay();
    }

    public void SyncFireInfo(Vector2 aimOffset, Vector3 fireTargetPos, float pitch, float yaw, bool bSnipeStartFire)
    {
        AimFromMuzzle(currentWeapon, fireTargetPos);
        // Other shots only set the aim and halt the copy; StartFire is for the sniper's start
        // alone.
        if (bSnipeStartFire && currentWeapon != null) currentWeapon.StartFire();
        rtDesiredViewRotation.SetTargetEuler(new(aimOffset, 0));
        (rAimOffset.Pitch, rAimOffset.Yaw) = (pitch, yaw);
        StandStill();
    }

    public void SyncThrowInfo(int skillFactoryIndex, Vector3 targetPos)
    {
        // The local player and AI players are left out; only the other copies in a multiplayer
        // match react.
        if (!Util.IsMultiPlay() || IsMyPlayerActor() || IsAIPlayerActor()) return;
        // A float holds -999 exactly, so the plain comparison works: x = -999 raises the arm, x =
        // 12 throws at targetPos. A repeated start finds the state None already and does not set
        // the flag again.
        if (targetPos.X != ThrowBegins) skillManager.ThrowSkillbyMultiPlayNotice(skillFactoryIndex, targetPos);
        else if (StandStill()) SetFlag("Throw", true);
    }

    // False when it has been told so already.
    bool StandStill()
    {
        // Also false without an active agent, and then nothing below is touched.
        if (!HasActiveAgent || eMovingState == EMovingState.None) return false;
        naviAgent.Enabled = false;
        // The gate in ChangeMoving sends nothing for an opponent's copy, so the halt is not
        // echoed.
        ChangeMoving(EMovingState.None);
        UpperAnimBlend(true, true);
        SetFlag("Run", false);
        return true;
    }

    public void OnHandle_P2P_UseSkill(int skillFactoryIndex, SkillParam? skillParam)
    {
        // Where IsMaster holds, the message is ignored.
        if (!IsMaster()) skillManager.StartSkillbySkillFactoryIndex(skillFactoryIndex, true, skillParam);
    }
}
