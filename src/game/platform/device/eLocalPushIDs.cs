/*
 * Numbers the notices about dispatches; Max lies one past the last.
 */
namespace Game;

public enum eLocalPushIDs
{
    Dispatch_1 = 10001,
    Dispatch_2 = 10002,
    Dispatch_3 = 10003,
    Max = 10004,
}
