/*
 * Keeps the kind, the period and the percentages of one bonus, and builds the texts that describe
 * it. Both Set overloads end in SetDesc, so values and texts are filled together. The texts are
 * more than display: stBuffInfo counts a percentage only where its description is not empty.
 */
namespace Game;

// A bonus that runs: a hot time of the server's, or an item of the player's. Bonuses in per cent.
public sealed class stBuffData
{
    public EHotTimeType type = EHotTimeType.None;       // EventBuff or ItemBuff
    public int itemBuff, goldBuff, expBuff;
    public DateTime st_date, end_date;
    public string goldDescription = "", expDescription = "";

    public stBuffData() { }

    public stBuffData(EHotTimeType type)
    {
        this.type = type;
        // A period of no length, until Set brings the real dates.
        st_date = end_date = Clock.Local;
    }

    public stBuffData(EHotTimeType type, DateTime st_date, DateTime end_date, int itembuff, int goldbuff, int expbuff)
    {
        // Has to come before Set, which ignores the type it is given, while SetDesc picks the
        // label by the field.
        this.type = type;
        Set(type, st_date, end_date, itembuff, goldbuff, expbuff);
    }

    public void SetDesc()
    {
        string label = type switch
        {
            EHotTimeType.EventBuff => Text(7143),
            EHotTimeType.ItemBuff => Text(7141),
            _ => "",
        };
        // Only a percentage above 0 gets a text.
        if (expBuff > 0) expDescription = $"{label} {Text(240)} {expBuff}%";
        if (goldBuff > 0) goldDescription = $"{label} {Text(2262)} {goldBuff}%";
    }

    // "(2d 5h 7m)"
    public string remain
    {
        get
        {
            // Measured by the server's time, not the device's. With 53 hours and 7 minutes left it
            // shows 2 days, 5 hours and 7 minutes; seconds are dropped.
            var left = end_date - GameRegistry.ServerNow;
            // A bonus that is over shows zeros instead of negative numbers.
            if (left < TimeSpan.Zero) left = default;
            return $"({left.Days}{Text(9060)} {left.Hours}{Text(9061)} {left.Minutes}{Text(9062)})";
        }
    }

    public void Set(stHotTime hottime) => Set(type, hottime.startdate, hottime.enddate, hottime.up_count, hottime.up_gold, hottime.up_exp);

    // The kind stays.
    public void Set(EHotTimeType type, DateTime st_date, DateTime end_date, int itembuff, int goldbuff, int expbuff)
    {
        (this.st_date, this.end_date) = (st_date, end_date);
        (itemBuff, goldBuff, expBuff) = (itembuff, goldbuff, expbuff);
        SetDesc();
    }
}
