namespace Game;

// The dead come back, or watch the living.
public abstract partial class Mode
{
    // The game server's word. Where a start has to be chosen the host does it, and tells the others.
    public virtual void RespawnCharacter(uint playerID, uint spawnIndex)
    {
        var player = Util.GetPlayer(playerID);
        if (player?.GameCharacter is not CharacterHuman soldier || soldier == null || soldier.IsEscaped) return;
        var rule = Registry.ModeInfo!.respawnType;
        if (rule is not (ERespawnType.PlayerStart_FFA_Safezone or ERespawnType.PlayerStart_Team_Random)) soldier.Resurrect(null, false);
        else if (Util.IsHost()) PlaceAndTell(player, soldier);
    }

    static void PlaceAndTell(Player player, CharacterHuman soldier)
    {
        if (soldier.DrawStart(player) is not var (team, index)) return;
        NetUtil.OnSendP2P_Broadcast(Registry.MyPlayer, (ushort)PTP_ID.RESURRECT_POSITION_PVP, player.NetID, index, (byte)team.iTeamID);
        soldier.Resurrect(team.GetPlayerStart(index), false);
    }

    public virtual void StartSpectating() { }           // mine has fallen
    public virtual void CheckNextSpectating() { }       // somebody else has
    public virtual void StopSpectating() { }            // mine is back

    // For how many seconds one who has fallen is looked at, at most.
    protected virtual float LongestGlance => float.PositiveInfinity;

    Steps LookAtFallen(float seconds)
    {
        for (float time = 0; time < MathF.Min(seconds, LongestGlance); time += Clock.Delta) yield return Wait.Frame;
    }

    protected Steps _StartSpectating(float delayTime, bool bEnableWatchingAllPlayer)
    {
        yield return Run(LookAtFallen(delayTime));
        SpectatingHelper.StartSpectating(bEnableWatchingAllPlayer);
    }

    protected Steps _CheckNextSpectating(float delayTime)
    {
        yield return Run(LookAtFallen(delayTime));
        SpectatingHelper.CheckNextSpectating();
    }

    protected void _StopSpectating()
    {
        Stop(nameof(_StartSpectating));     // who is back before he began to watch does not begin
        SpectatingHelper.StopSpectating();
    }

    protected override void Destroyed() => SpectatingHelper.IsSpectating = false;
}
