/*
 * Turns the session type into an array index; a slot not yet filled reads as null.
 */
namespace Game;

// The connections by their kind.
public sealed class NetIndexer
{
    readonly NetContent?[] _contents = new NetContent?[(int)NetManager.eSessionType.Count];

    public NetContent? this[NetManager.eSessionType type] { get => _contents[(int)type]; set => _contents[(int)type] = value; }
}
