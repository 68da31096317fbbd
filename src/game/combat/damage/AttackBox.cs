/*
 * Finds whom a blow reaches, by a trigger that is active only while the blow lasts. StartAttackBox
 * forgets the earlier victims, activates the object and sets the time that Tick counts down.
 * Meanwhile each contact goes through CheckAttack to the owner's NotifyAttackBoxTouched; until
 * Init has named an owner, contacts are ignored.
 */
using System.Numerics;

namespace Game;

// The reach of a blow: switched on for a moment, it tells its owner once of each enemy that it touches.
public sealed class AttackBox : Component
{
    public bool bUsable;
    public GameActor? ownerActor;
    public float fRemainTime;
    public readonly List<Collider> collidedlist = [];
    public readonly List<GameActor> attackedActor = [];

    // Its size is the object's scale.
    protected override void Started()
    {
        var collider = Object.Get<Collider>();
        bUsable = collider != null;
        if (collider != null) collider.Trigger = true;
        switch (collider)
        {
            case BoxCollider box: box.Size = Vector3.One; break;
            case SphereCollider sphere: sphere.Radius = 1; break;
            case CapsuleCollider capsule: capsule.Radius = capsule.Height = 1; break;
        }
        if (fRemainTime <= 0) Object.Active = false;       // else this is its first blow already
    }

    public void Init(GameActor owner) => ownerActor = owner;
    public void SetAttackBoxSize(Vector3 size) => Object.LocalScale = size;
    public void SetAttackBoxOffset(Vector3 offset) => Object.LocalPosition = offset;

    public void StartAttackBox(float Duration)
    {
        ResetAttacked();
        Object.Active = true;
        fRemainTime = Duration;
    }

    public void EndAttackBox() => Object.Active = false;

    public void ResetAttacked()
    {
        collidedlist.Clear();
        attackedActor.Clear();
    }

    protected override void Tick()
    {
        fRemainTime -= Clock.Delta;
        // The time must fall below zero, so even a Duration of 0 lasts until the next Tick.
        if (fRemainTime < 0) EndAttackBox();
    }

    protected override void LateTick()
    {
        if (ownerActor != null) Object.Rotation = ownerActor.rotation;
    }

    protected override void TriggerEntered(Collider other) => CheckAttack(other);

    public void CheckAttack(Collider collider)
    {
        var struck = HitBox.ActorAt(collider.Object, out var box);
        if (struck == null || ownerActor == null || collidedlist.Contains(collider)) return;
        // Noted before the team is checked, so a collider that is turned down is not looked at
        // again in this blow. The second list is by actor: when an arm is touched after the head,
        // the blow still counts once, with the head as its part.
        collidedlist.Add(collider);
        if (attackedActor.Contains(struck) || ownerActor.IsSameTeam(struck)) return;
        attackedActor.Add(struck);
        ownerActor.NotifyAttackBoxTouched(struck, HitBox.PartOf(box));
    }
}
