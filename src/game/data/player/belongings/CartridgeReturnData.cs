/*
 * Carries the new grade, level and experience of one cartridge out of a reply row, with its isn to
 * find the owned one; SetData always reports success.
 */
namespace Game;

// A cartridge after its evolution.
public sealed class CartridgeReturnData : IReplyRow
{
    public long usn, isn;
    public int cgrade, clevel, cexp;

    public bool SetData(WebProcessor.JSResult result, int index)
    {
        usn = result.GetValue<long>("usn", index);
        isn = result.GetValue<long>("isn", index);
        cgrade = result.GetValue<int>("cgrade", index);
        clevel = result.GetValue<int>("clevel", index);
        cexp = result.GetValue<int>("cexp", index);
        return true;
    }
}
