/*
 * Keeps one dispatch slot, filled from a server row by SetItem or emptied by Init. The remaining
 * times are not stored: each read works them out from endTime and the server's clock.
 */
namespace Game;

// A dispatch: who is away, with what, and until when.
public sealed class stSendTroopInfo : IReplyRow
{
    public int mapNum;                          // 0: the slot is free
    public int slotNum;
    public DateTime endTime;
    public long c_isn, g_isn;

    public bool isActiveTroop => mapNum > 0;
    /// <summary>
    /// Cut down to whole seconds: with half a second left this is 0, while Remaining_time_Min is
    /// still above zero.
    /// </summary>
    public int Remaining_time => (int)Left.TotalSeconds;
    public double Remaining_time_Min => Left.TotalMinutes;

    TimeSpan Left => endTime - GameRegistry.ServerNow is var left && left > TimeSpan.Zero ? left : TimeSpan.Zero;

    public void Init(int slotNum)
    {
        mapNum = 0;
        this.slotNum = slotNum;
        endTime = Clock.Local;
        c_isn = g_isn = 0;
    }

    public bool SetItem(WebProcessor.JSResult result, int row)
    {
        mapNum = result.GetValue<int>("mercenary_idx", row);
        c_isn = result.GetValue<long>("char_isn", row);
        g_isn = result.GetValue<long>("arms_isn", row);
        slotNum = result.GetValue<int>("slot_no", row);
        // The result speaks for the date alone; the other fields are overwritten by now.
        return result.ReadDate("end_date", row, ref endTime);
    }

    bool IReplyRow.SetData(WebProcessor.JSResult result, int index) => SetItem(result, index);
}
