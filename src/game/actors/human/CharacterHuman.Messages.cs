using System.Numerics;

namespace Game;

// What a soldier relays to the other clients; NetController reads it there.
public partial class CharacterHuman
{
    public void _SendShootInfo(float aimX, float aimY, Vector3 firePos, float pitch, float yaw, bool bSnipeStartFire)
    {
        if (IsDead() || !ActorMessages.BeginRelay(uNetId, PTP_ID.PLAYER_FIREINFO, out var packet)) return;
        new PlayerFireInfo(new(aimX, aimY), firePos, pitch, yaw, bSnipeStartFire).Write(packet);
        ActorMessages.SendRelay();
    }

    // Twice a throw: with ThrowBegins when the arm goes up, with the target when it lets go.
    public void _SendThrowInfo(int skillFactoryIndex, Vector3 targetPos)
    {
        if (IsDead() || !ActorMessages.BeginRelay(uNetId, PTP_ID.PLAYER_THROWINFO, out var packet)) return;
        packet.Write(skillFactoryIndex);
        packet.Write(targetPos);
        ActorMessages.SendRelay();
    }

    public void OnSendP2P_ActionState(EActionState state)
    {
        if (IsDead() || !ActorMessages.BeginRelay(uNetId, PTP_ID.ACTOR_ACTION, out var packet)) return;
        var next = state == EActionState.ChangeWeapon && InventoryManager != null ? InventoryManager.weaponToChange : null;
        new ActorActionInfo(state, GetAimDirection(), next == null ? -1 : next.iActorID, position).Write(packet);
        ActorMessages.SendRelay();
    }

    // The host speaks for the computer's players in his own name.
    public void OnSendP2P_InverseDir(bool Inverse)
    {
        if (IsDead() || !Util.IsPVPModePlay() || !IsDecidedHere) return;
        if (!ActorMessages.BeginRelay(IsMyPlayerActor() ? uNetId : Registry.HostID, PTP_ID.INVERSE_DIR, out var packet)) return;
        packet.Write(uNetId);
        packet.Write(Inverse);
        ActorMessages.SendRelay();
    }

    public void SendSetPlayerStartInformation()
    {
        if (!ActorMessages.BeginRelay((uint)iActorID, PTP_ID.SET_PLAYER_START_INFO, out var packet)) return;
        packet.Write(iActorID);
        ActorMessages.SendRelay();
    }

    // To be called on the host's own soldier: the others take it from nobody else.
    public void OnSendP2P_ResurrectPosition_PVP(uint playerID, uint playerStartIndex, uint teamID)
    {
        if (!ActorMessages.BeginRelay(uNetId, PTP_ID.RESURRECT_POSITION_PVP, out var packet)) return;
        packet.Write(playerID);
        packet.Write((byte)playerStartIndex);
        packet.Write((byte)teamID);
        ActorMessages.SendRelay();
    }

    public void OnSendP2P_Assist_PVP(short assist)
    {
        if (!ActorMessages.BeginRelay(uNetId, PTP_ID.ASSIST_PVP, out var packet)) return;
        packet.Write(uNetId);
        packet.Write(assist);
        ActorMessages.SendRelay();
    }
}
