namespace Game;

// Marks an object of a page with what its details are about.
[Stored]
public sealed class DetailType : Component
{
    public EDetailType detailType = EDetailType.None;
}
