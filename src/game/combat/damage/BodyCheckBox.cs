namespace Game;

// The front of a charging body: while shown, it tells its owner once of each enemy that it runs into.
public sealed class BodyCheckBox : Component
{
    [Stored] public GameActor? ownerActor;
    public readonly List<GameActor> attackedList = [];

    public void Init(GameActor owner) => ownerActor = owner;

    protected override void Activated() => attackedList.Clear();

    protected override void TriggerEntered(Collider other)
    {
        var body = Object.Get<Body>();
        if (body != null) body.Wake();
        CheckAttack(other);
    }

    public void CheckAttack(Collider collider)
    {
        var struck = HitBox.ActorAt(collider.Object, out var box);
        if (ownerActor == null || struck == null || ownerActor.IsSameTeam(struck) || attackedList.Contains(struck)) return;
        attackedList.Add(struck);
        ownerActor.NotifyAttackBoxTouched(struck, HitBox.PartOf(box));
    }
}
