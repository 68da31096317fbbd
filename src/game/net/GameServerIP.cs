namespace Game;

// Where the real-time servers are. The client uses the address for PvP alone: the lobby server's.
public sealed class GameServerIP : IReplyRow
{
    public string version_no = "";
    public string chat_ip = "", co_ip = "", pvp_ip = "";
    public int chat_port, co_port, pvp_port;

    public bool SetData(WebProcessor.JSResult result, int index)
    {
        version_no = result.GetValue("version_no", index);
        (chat_ip, chat_port) = (result.GetValue("chat_ip", index), result.GetValue<int>("chat_port", index));
        (co_ip, co_port) = (result.GetValue("co_ip", index), result.GetValue<int>("co_port", index));
        (pvp_ip, pvp_port) = (result.GetValue("pvp_ip", index), result.GetValue<int>("pvp_port", index));
        return true;
    }
}
