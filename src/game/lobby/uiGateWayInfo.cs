namespace Game;

// Marks a way into a page.
public sealed class uiGateWayInfo : Component
{
    [Stored] public EPageGateWay gateway;
}
