namespace Game;

// Marks a way into a page.
public sealed class uiGateWayInfo : Component
{
    [Stored] public EPageGateWay gateway;
}

public enum EPageGateWay
{
    Origin = 0,
    A = 1,
    B = 2,
    C = 3,
    D = 4,
    E = 5,
    F = 6,
    G = 7,
}
