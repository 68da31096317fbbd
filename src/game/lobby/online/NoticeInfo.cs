namespace Game;

// An announcement of the lobby server, in the device's time.
public sealed class NoticeInfo
{
    public uint index;
    public DateTime startTime, endTime;
    public string msg = "";

    public void SetData(uint index, DateTime start, DateTime end, string message) =>
        (this.index, startTime, endTime, msg) = (index, start, end, message);
}
