/*
 * Describes one dispatch slot, which Init makes free and SetItem fills from a row of the server's
 * reply. It keeps only keys: place, soldier and weapon are looked up at each reading and may be
 * null. The remaining times and the price for an early return follow from Left, so they change as
 * the server's time moves on.
 */
namespace Game;

// A dispatch: who is away, with what, and until when.
public sealed class stSendTroopInfo : IReplyRow
{
    /// <summary>
    /// The price is rounded up: 10.5 minutes make 3.15, so 4 jewels. With no time left it is 0.
    /// </summary>
    const float JewelsPerMinute = .3f;

    public int mapNum;                          // 0: the slot is free
    public int slotNum;
    public DateTime endTime;
    public long c_isn, g_isn;

    public bool isActiveTroop => mapNum > 0;
    /// <summary>
    /// Whole seconds, cut and not rounded: 59.9 gives 59.
    /// </summary>
    public int Remaining_time => (int)Left.TotalSeconds;
    public double Remaining_time_Min => Left.TotalMinutes;

    // The jewels for having it back at once.
    public int PassPrice => (int)Math.Ceiling(Remaining_time_Min * JewelsPerMinute);

    public ovSendTroopInfo? Map => GameFactory.Find<ovSendTroopInfo>(mapNum);
    public LobbyPlayer? Soldier => Registry.GetLobbyPlayer(c_isn);
    public WeaponInven? Weapon => Me.WeaponInvenData.Find(weapon => weapon.isn == g_isn);

    // The player's slot at a place in his list.
    public static stSendTroopInfo? At(int index) => (uint)index < (uint)Me.sendTroopData.Count ? Me.sendTroopData[index] : null;

    /// <summary>
    /// Never negative, so a dispatch that is over has no time left and costs nothing.
    /// </summary>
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
        // The result tells only whether the date could be read; the other fields have been
        // overwritten by then.
        return result.ReadDate("end_date", row, ref endTime);
    }

    bool IReplyRow.SetData(WebProcessor.JSResult result, int index) => SetItem(result, index);
}
