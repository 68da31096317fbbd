namespace Game;

public partial class WebProcessor
{
    // What became of the request in hand. The table is the engine's own: the next request empties it.
    public struct RecvStatus()
    {
        public eProtocol protocol = eProtocol.PROTOCOL_UNKNOWN;
        public short requestCount;                              // 1 for the first send
        public eReturnCode code = eReturnCode.NR_Success;
        public eErrorCode logicErrorCode = eErrorCode.SUCCESS;
        public JSResult result = new(1);
    }
}
