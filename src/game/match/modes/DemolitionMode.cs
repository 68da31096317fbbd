namespace Game;

// Rounds of two teams about a bomb. The host judges; all others follow what he relays. The rounds themselves are not there yet.
public partial class DemolitionMode : Mode
{
    public enum eRoundResult { Unknown, AllDeath, BombExplosion, BombDefused, TimeOver }

    public virtual void OnRecvP2P_GameEnd(byte winTeam) { }
    public virtual void OnRecvP2P_RoundInit() { }
    public virtual void StartRound() { }
    public virtual void OnRecvP2P_RoundEnd(byte winTeam, byte result, byte bombId) { }
    public virtual void OnRecvP2P_BombInteractionReq(byte bombId, Player sender) { }
    public virtual void OnRecvP2P_BombInteractionAck(Player sender, byte bombId, bool bInstall) { }
}
