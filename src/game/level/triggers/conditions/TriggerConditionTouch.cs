namespace Game;

// Somebody crosses the edge of the volume on its object. "Enter" fires on the way in and on the way out, "Exit" only on the way out.
[TriggerConditionName("Volume Touch")]
public sealed class TriggerConditionTouch : TriggerCondition
{
    public enum VolumeCheck { Enter, Exit }

    [Stored] public VolumeCheck eVolumeCheck;
    [Stored] public bool bDetectPlayer, bDetectBoss;
    [Stored] public LayerSet DetectMask;        // with neither of the two: actors of that team on these layers
    [Stored] public int CheckTeamID;

    protected override void Created() => Restart();

    public override void StartChecking() => Sense(true);
    public override void Restart() => Sense(false);

    public override bool StopChecking()
    {
        Sense(false);
        return true;
    }

    void Sense(bool on)
    {
        if (Object.Get<Collider>() is Collider volume) volume.Enabled = on;
    }

    protected override void TriggerEntered(Collider other)
    {
        if (eVolumeCheck == VolumeCheck.Enter) TriggerLeft(other);
    }

    protected override void TriggerLeft(Collider other)
    {
        if (other.Object.Get<GameActor>() is GameActor actor && Detects(actor)) Fire(actor);
    }

    // While the computer plays for him, the player is tagged as a mate.
    bool Detects(GameActor actor) =>
        bDetectPlayer ? actor.objectTag is "Player" or "TeamMate" && actor.IsMyPlayerActor()
        : bDetectBoss ? actor.eActorRole == ActorRole.BossMonster
        : (DetectMask >> actor.Object.Layer & 1) != 0 && actor.teamInfo?.iTeamID == CheckTeamID;
}
