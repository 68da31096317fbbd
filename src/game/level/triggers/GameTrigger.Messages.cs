namespace Game;

// Where several clients play one level, the host's triggers count.
public sealed partial class GameTrigger
{
    void AskForItemBox(int receiverIndex)
    {
        if (Util.IsHost()) NetUtil.OnSendPacket((ushort)WYUSER_GAMESERVER_PROTOCOL.WY_PLAY_SPAWN_ITEM_REQ, (uint)receiverIndex, iActorID);
    }

    public void OnNoticeSpawnGameItemBox(uint receiverIndex)
    {
        if (receivers == null || receiverIndex >= receivers.Length) return;
        if (receivers[receiverIndex].eReceiverType == ETriggerEventReceiverType.specific) DeliverToOne(receivers[receiverIndex], null);
    }

    // The host tells of his firing and goes on; a guest goes on only with what the host has told.
    bool WaitsForTheHost(GameActor? instigator)
    {
        bool relayed = _isNetworkReceiveOnCondition;
        _isNetworkReceiveOnCondition = false;
        if (Util.IsHost()) ActorMessages.SendTriggerCondition(iActorID, instigator != null ? instigator.iActorID : 0);
        if (Util.IsHost() || relayed) return false;
        if (inGameScene != null) (inGameScene.CoopTriggerCheckActorID, inGameScene.CoopTriggerCheckAccumTime) = (iActorID, 0);
        return true;
    }

    public void OnCondition_NetworkReceive(int instigatorActorID)
    {
        _isNetworkReceiveOnCondition = true;
        OnCondition(GameInfo.FindActor(instigatorActorID));
    }
}
