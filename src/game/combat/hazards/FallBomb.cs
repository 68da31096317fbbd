/*
 * Flies the object along its forward axis until a collider on one of the stopping layers ends the
 * flight. Activated starts it and Tick moves it; the trigger and contact callbacks both lead to
 * Meet, which swaps the bomb for the explosion and starts the delayed switch-off.
 */
namespace Game;

// Falls nose first until it meets something, and shows its explosion there. Any harm is that explosion's own.
public sealed class FallBomb : Component
{
    const float ExplosionSeconds = 3;
    static readonly LayerSet stoppedBy = Layers.Mask("Floor", "LevelObject", "Character", "CharacterHitBox");

    [Stored] public float speed = 1;
    [Stored] public SceneObject? bombObject, explosionObject;
    bool bMove;

    protected override void Activated()
    {
        bMove = true;
        if (bombObject != null) bombObject.Active = true;
    }

    protected override void Tick()
    {
        if (bMove) BombMove();
    }

    void BombMove() => Object.Position += Object.Forward * (speed * Clock.Delta);

    protected override void TriggerEntered(Collider other) => Meet(other);
    protected override void Touched(in Contact contact) => Meet(contact.Other);

    void Meet(Collider other)
    {
        // bMove also guards against a second hit: several colliders may report in turn, and the
        // explosion's timer must start once.
        if (!bMove || !stoppedBy.Has(other.Object.Layer)) return;
        bMove = false;
        if (bombObject != null) bombObject.Active = false;
        if (explosionObject != null) explosionObject.Active = true;
        Run(DisableBomb());
    }

    Steps DisableBomb()
    {
        yield return Wait.Seconds(ExplosionSeconds);
        Object.Active = false;
    }
}
