namespace Game;

// A notice that the device is to show later. Travels as JSON, with the members in this order.
public sealed class stLocalPushInfo
{
    public int id;
    public string title = "";
    public string message = "";
    public int remainTimeSec;
}
