namespace Game;

// The links of a way point. The same numbers count the move keys and buttons.
public enum EWayPointLinkDir { Forward = 0, Left = 1, Right = 2, BackWard = 3, None = 4 }
