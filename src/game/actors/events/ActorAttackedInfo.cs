namespace Game;

// One attack, as its victim remembers it.
public sealed class ActorAttackedInfo
{
    public GameActor? actorAttacker;
    public float DamageAmount;
    public EHitBox HitBoxOn = EHitBox.None;
    public float AttackedTime;
}
