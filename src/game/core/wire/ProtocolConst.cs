namespace Game;

// Values that the servers reserve. No message of this client carries them.
public static class ProtocolConst
{
    public const byte ResultSuccess = 0, ResultAckWait = 1;
    public const uint PtPBroadCastNetID = uint.MaxValue;
}
