/*
 * Gives the heartbeat's request and its answer their 16-bit message numbers.
 */
namespace Game;

public enum SYSTEM_PROTOCOLLIST : ushort
{
    WY_HEARTBEAT_REQ = 60000,
    WY_HEARTBEAT_ACK = 60001,
}
