namespace Game;

// A notice that the device is to show later. Travels as JSON, with the members in this order.
public sealed class stLocalPushInfo
{
    public enum Type { _TYPE_LOCAL_PUSH_STAMINA = 0, _TYPE_LOCAL_PUSH_GOLD_GACHA = 1 }

    public int id;
    public string title = "";
    public string message = "";
    public int remainTimeSec;
}
