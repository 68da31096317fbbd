namespace Game;

// A notice about a dispatch that is on its way.
public readonly record struct LocalPushData(eLocalPushIDs id, string remainTime, string mapName);
