/*
 * Keeps one connection state for the whole process, which a reset returns to Not_Connected.
 */
namespace Game;

public static partial class GLOBAL
{
    public enum NetworkState
    {
        /// <summary>
        /// Numbering starts at 1, so an unset 0 is none of these states.
        /// </summary>
        Not_Connected = 1,
        Wifi = 2,
        Mobile = 3,
    }

    public static NetworkState networkState = NetworkState.Not_Connected;
    static readonly bool resetNetwork = Statics.OnReset(() => networkState = NetworkState.Not_Connected);
}
