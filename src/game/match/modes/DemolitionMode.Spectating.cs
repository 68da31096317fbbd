namespace Game;

// Whoever has fallen watches his living mates until the next round. The round's closing shot has the picture to itself.
public partial class DemolitionMode
{
    const float FallenSeconds = 3, Glance = .5f;

    RunningTask? leavesFallen;

    bool IsRoundOn => playState == eGameState.RoundStart;

    // While the last man fights or the bomb burns, nobody is kept from seeing it; but first he sees who has killed him.
    protected override float LongestGlance =>
        SpectatingHelper.IsSpectating && (CountdownTime > 0 || LastOfMine != null) ? Glance : FallenSeconds;

    public override void StartSpectating()
    {
        if (IsRoundOn) Run(_StartSpectating(FallenSeconds, false));
    }

    // Whoever else falls meanwhile does not put it off.
    public override void CheckNextSpectating()
    {
        var watched = SpectatingHelper.GetCameraTarget();
        if (IsRoundOn && watched != null && watched.IsDead() && leavesFallen is not { Ended: false }) leavesFallen = Run(_CheckNextSpectating(FallenSeconds));
    }

    public override void StopSpectating() => _StopSpectating();

    void CallOffSpectating()
    {
        Stop(nameof(_StartSpectating));
        Stop(nameof(_CheckNextSpectating));
    }
}
