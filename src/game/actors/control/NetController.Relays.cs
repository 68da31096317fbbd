/*
 * Applies relayed messages to characters, triggers and props on this client. ProcessData picks a
 * reader by protocol and drops the packet if this controller has no character. Messages about the
 * level pass only when the sender is the host; those that name a player are matched with the
 * sender through ReadOwnCharacter or in _InverseDir. Each reader takes its fields in the order
 * they were written, so a read that is moved or left out shifts all that follow it.
 */
using System.Numerics;

namespace Game;

// What other clients relay through the game server. A player speaks for his own character; only the host for the level and the bots.
public partial class NetController
{
    const float FarthestDrift = 5;              // a copy that is farther from its original is put there

    // The packet stands behind the envelope, which named the sender.
    public void ProcessData(ushort protocol, Packet packet, uint senderID)
    {
        var character = controlledCharacter;
        if (character == null) return;
        // A case whose host test fails matches nothing further down, so the packet is dropped
        // without a word, as is an unknown protocol.
        switch ((PTP_ID)protocol)
        {
            case PTP_ID.PLAYER_FIREINFO: _PlayerShootInfo(character, packet); break;
            case PTP_ID.PLAYER_THROWINFO: _PlayerThrowInfo(character, packet); break;
            case PTP_ID.ACTOR_ACTION: _ActorAction(character, packet); break;
            case PTP_ID.MONSTER_SKILL: _MonsterSkillInfo(character, packet); break;
            case PTP_ID.TRIGGERCONDITION when IsHost(senderID): _TriggerCondition(character, packet); break;
            case PTP_ID.INTERACTIVEOBJECT_FIRSTSPAWN when IsHost(senderID): _InteractiveObject_FirstSpawn(packet); break;
            case PTP_ID.IN_GAMENETWORK_LATENCY: _InGameNetworkLatency(senderID, packet); break;
            case PTP_ID.INVERSE_DIR: _InverseDir(senderID, packet); break;
            case PTP_ID.SET_PLAYER_START_INFO: _SetPlayerStartInformation(packet); break;
            case PTP_ID.RESURRECT_POSITION_PVP when IsHost(senderID): _ResurrectPosition_PVP(packet); break;
            case PTP_ID.ASSIST_PVP: _Assist_PVP(senderID, packet); break;
            case PTP_ID.IMMEDIATE_RESURRECT_PVP: OnRecv_ImmediateResurrect_PvP(senderID, packet); break;
        }
    }

    /// <summary>
    /// An id that belongs to no player gives null, which fails the pattern and so counts as not the
    /// host.
    /// </summary>
    static bool IsHost(uint netID) => Util.GetPlayer(netID) is { IsHost: true };

    // The character that the data names, if it is the sender's own.
    static GameCharacter? ReadOwnCharacter(uint senderID, Packet packet)
    {
        // Takes the id off the packet even when it does not match, so a caller that gets a
        // character reads on from the field after it. Sender 7 naming 7 gets his character; sender
        // 7 naming 9 gets null.
        packet.Read(out uint netID);
        return netID == senderID ? CharacterOf(netID) : null;
    }

    static void _PlayerShootInfo(GameCharacter character, Packet packet)
    {
        var shot = PlayerFireInfo.Read(packet);
        character.SyncFireInfo(shot.AimOffset, shot.Target, shot.Pitch, shot.Yaw, shot.SnipeStart);
    }

    static void _PlayerThrowInfo(GameCharacter character, Packet packet)
    {
        packet.Read(out int skill);
        packet.Read(out Vector3 target);
        character.SyncThrowInfo(skill, target);
    }

    static void _ActorAction(GameCharacter character, Packet packet)
    {
        if (character.IsDecidedHere) return;        // the echo of what the host has told of a bot
        var action = ActorActionInfo.Read(packet);
        character.SetWeaponDirection(action.Aim);
        // The next weapon is set before the action itself runs in the last line, so that the
        // change already knows what to change to.
        if (action.State == EActionState.ChangeWeapon && character.InventoryManager != null)
            character.InventoryManager.SetNextWeapon(GameInfo.FindActor(action.WeaponId) as Weapon);
        // Smaller gaps are left alone, so that the copy does not jump with each action: at 4.9
        // away it stays, at 5.1 it is moved.
        if (Vector3.Distance(character.position, action.Position) > FarthestDrift) character.Object.Position = action.Position;
        if (character is CharacterHuman human) human.ProcessActionEventByNet(action.State);
    }

    static void _MonsterSkillInfo(GameCharacter character, Packet packet)
    {
        packet.Read(out int skill);
        character.skillManager.StartSkillbySkillFactoryIndex(skill, false, ActorMessages.ReadSkillParam(packet));
    }

    static void _TriggerCondition(GameCharacter character, Packet packet)
    {
        packet.Read(out int triggerID);
        packet.Read(out int instigatorID);
        // The host skips the trigger, but the reset below still runs on it, and also where the
        // trigger is not found.
        if (!Util.IsHost() && GameInfo.FindActor(triggerID) is GameTrigger trigger) trigger.OnCondition_NetworkReceive(instigatorID);
        if (character.inGameScene is var scene && scene != null) (scene.CoopTriggerCheckActorID, scene.CoopTriggerCheckAccumTime) = (0, 0);
    }

    static void _InteractiveObject_FirstSpawn(Packet packet)
    {
        packet.Read(out int uniqueID);
        // Goes through them all without stopping at the first match; if none has the id, nothing
        // happens.
        foreach (var prop in Scene.All<InteractiveObject>())
            if (prop.uniqueID == uniqueID) prop.SetPresent(true);
    }

    static void _InGameNetworkLatency(uint senderID, Packet packet)
    {
        var character = ReadOwnCharacter(senderID, packet);
        // The value is read straight into the character's field, and only once the id has proved
        // to be the sender's.
        if (character != null) packet.Read(out character.InGameNetworkLatency);
    }

    static void _InverseDir(uint senderID, Packet packet)
    {
        packet.Read(out uint netID);
        packet.Read(out bool inverse);
        // The type pattern has already ruled out a null reference, so the comparison after it asks
        // the engine's own operator whether the object still counts as there.
        if (Util.GetPlayer(netID) is not { GameCharacter: CharacterHuman human } player || human == null) return;
        // And binds tighter than or: a player may turn himself, and the host may turn a bot as
        // well. With host 1 and bot 9, sender 1 may name 9, but sender 7 may not.
        if (netID == senderID || player.IsAI && IsHost(senderID)) human.SetInverseByPacket(inverse);
    }

    // Its envelope holds an actor id, so the sender is not known.
    static void _SetPlayerStartInformation(Packet packet)
    {
        packet.Read(out int actorID);
        if (GameInfo.FindActor(actorID) is CharacterHuman human) human.SetNewPlayerStartInformation(false);
    }

    static void _ResurrectPosition_PVP(Packet packet)
    {
        packet.Read(out uint netID);
        packet.Read(out byte start);
        packet.Read(out byte team);
        if (CharacterOf(netID) is CharacterHuman human && human != null) human.OnRecvP2P_ResurrectPosition_PVP(start, team);
    }

    static void _Assist_PVP(uint senderID, Packet packet)
    {
        // Leaves before the count is read, since nothing else reads this packet afterwards.
        if (ReadOwnCharacter(senderID, packet) is not CharacterHuman human || human == null) return;
        packet.Read(out short assists);
        human.OnRecvP2P_Assist_PVP(assists);
    }

    static void OnRecv_ImmediateResurrect_PvP(uint senderID, Packet packet)
    {
        // The id is the whole message here; the character is revived on the spot, with no position
        // read.
        if (ReadOwnCharacter(senderID, packet) is CharacterHuman human && human != null) human.Resurrect(null, false);
    }
}
