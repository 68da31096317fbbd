namespace Game;

// An owned cartridge, to be mounted in a weapon.
public struct CartridgeInven : IReplyRow
{
    public long usn;
    public string itemcode = "";
    public int cgrade, clevel;
    public string cattr = "", ctype = "";     // these and the value come with other players' weapons only
    public int cvalue;
    public int cexp;
    public int cset_no;             // 1 to 6
    public string option = "";           // option numbers, separated by commas
    public long isn;                // 0: no cartridge

    public CartridgeInven() { }

    public bool SetData(WebProcessor.JSResult result, int index)
    {
        usn = result.GetValue<long>("usn", index);
        itemcode = result.GetValue("itemcode", index);
        cgrade = result.GetValue<int>("cgrade", index);
        clevel = result.GetValue<int>("clevel", index);
        cexp = result.GetValue<int>("cexp", index);
        cset_no = result.GetValue<int>("cset_no", index);
        option = result.GetValue("coption", index);
        isn = result.GetValue<long>("isn", index);
        return true;
    }

    public readonly CartridgeInven Clone() => this;
}
