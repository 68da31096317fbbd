namespace Game;

// The maps that a dispatch may go to; one at most is chosen.
public sealed class stSendTroopMapList
{
    public readonly List<stSendTroopMapData> list = [];
}
