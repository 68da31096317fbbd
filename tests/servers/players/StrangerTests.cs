/*
 * Logs one caller in, then sends the protocols outside door as a second caller who has no session
 * but names the first one's usn. Each answer must be exactly one of two refusals with empty rows,
 * so knowing a usn opens nothing.
 */
using System.IO;
using System.Linq;
using System.Text.RegularExpressions;
using Game;
using static Game.eProtocol;

namespace Servers.Tests;

public sealed class StrangerTests
{
    static readonly eProtocol[] door =
        [PROTOCOL_GET_SEASON_INFO, PROTOCOL_LOGIN_NEW, PROTOCOL_LOGIN, PROTOCOL_CHECK_USER_TOKEN, PROTOCOL_CHECK_PLATFORM_USN,
            PROTOCOL_ITEM_RESEARCH];

    [Fact]
    public void Without_a_session_nothing_but_the_door_answers()
    {
        DataType.Know(typeof(Core).Assembly);
        string file = Path.Combine(Directory.CreateTempSubdirectory().FullName, "players.db");
        using var server = new WebServer(file, new(BuiltIn.PackedFolder), () => DateTime.Now);
        Caller player = new("player"), stranger = new("stranger");
        string usn = Regex.Match(Ask("138&u2=D&u3=somebody", player), "\"usn\":\"?(\\d+)").Groups[1].Value;
        // Shows that the usn was read correctly and works for its owner; otherwise the refusals
        // below would prove nothing.
        Assert.Contains("gold", Ask($"2&u2={usn}&u3=1", player));
        foreach (var protocol in Enum.GetValues<eProtocol>().Except(door))
            Assert.Contains(Ask($"{(int)protocol}&u2={usn}&u3=1", stranger),
                (string[])[Refusal(eErrorCode.ERR_INVALID_USER_TOKEN), Refusal(eErrorCode.ERR_WEBSERVER)]);

        static string Refusal(eErrorCode code) => $$"""{"result":{{(int)code}},"rows":[]}""";
        string Ask(string query, Caller caller) => server.Serve("u1=" + query, caller);
    }
}
