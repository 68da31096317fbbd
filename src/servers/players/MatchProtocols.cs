using static Game.eProtocol;

namespace Servers;

/// Matches: what was played, and what it brings.
static class MatchProtocols
{
    public static readonly Protocols All = new()
    {
        [PROTOCOL_GET_ACTPLAY_INFO] = call => call.Rows($"select * from acts where usn = {call.Me}"),
    };
}
