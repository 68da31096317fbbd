using System.Numerics;

namespace Game;

// When my player's shots are relayed, and what a soldier's copy does on hearing from his client.
public sealed partial class CharacterHuman
{
    const float _fireSyncInterval = .2f;

    float _fireSyncElapse;

    bool _AvailableSending(bool bSendNow, float seconds)
    {
        if (!IsMine || Util.IsSinglePlay()) return false;
        _fireSyncElapse += seconds;
        if (!bSendNow && _fireSyncElapse <= _fireSyncInterval) return false;
        _fireSyncElapse = 0;
        return true;
    }

    void RelayShot(Weapon weapon, bool starts)
    {
        var aim = Rotations.ToEuler(GetAimRotation());
        _SendShootInfo(aim.X, aim.Y, weapon.vFireDest, rAimOffset.Pitch, rAimOffset.Yaw, starts);
    }

    public void OnRecvP2P_Assist_PVP(short assist) => this.assist = assist;

    public void OnRecvP2P_ResurrectPosition_PVP(byte playerStartIndex, byte teamID)
    {
        if (Team(teamID)?.GetPlayerStart(playerStartIndex) is var start && start != null) Resurrect(start, false);
    }

    public void ProcessActionEventByNet(EActionState state)
    {
        if (state is < EActionState.Idle or >= EActionState.None) return;
        // After a stall of the line, the end of a change comes before the copy's clip has reached the swap.
        if (eActionState == EActionState.ChangeWeapon && state != eActionState) SwapWeapons();
        if (skillManager.currentSkill is ovSkillThrow { bThrowTargeting: true }) skillManager.ForceSkillEnd();      // he has put it back
        SwitchAction(eActionState, state);
    }

    public void OnHandleChangeActionState(string netSyncState, Vector3 position, float faceAngle, Vector3 AimDirection)
    {
        if (IsMaster()) return;
        OnChangeActionState(netSyncState);
        SetWeaponDirection(AimDirection);
    }
}
