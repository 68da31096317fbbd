namespace Game;

// Tells whose effect this is: shows one of two children, by whether the owner fights with my player or against him.
public sealed class SideColors : Component
{
    [Stored] SceneObject friend, enemy;

    // Unless set, the character that it hangs on.
    public GameActor? Owner;

    protected override void Activated() => Show();
    protected override void Started() => Show();        // a summoned body joins its team after it has appeared
    protected override void TreeChanged() => Show();

    void Show()
    {
        var (owner, me) = (Owner != null ? Owner : Object.InParents<GameActor>(), GameRegistry.Current?.MyCharacter);
        bool hostile = owner != null && me != null && !me.IsSameTeam(owner);
        (friend.Active, enemy.Active) = (!hostile, hostile);
    }
}
