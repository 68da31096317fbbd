using System.IO;
using System.Text.RegularExpressions;
using Game;

namespace Servers.Tests;

public sealed class StrangerTests
{
    [Fact]
    public void Without_a_session_no_account_can_be_read()
    {
        DataType.Know(typeof(Core).Assembly);
        string file = Path.Combine(Directory.CreateTempSubdirectory().FullName, "players.db");
        using var server = new WebServer(file, new(BuiltIn.PackedFolder), () => DateTime.Now);
        Caller player = new("player"), stranger = new("stranger");
        string usn = Regex.Match(Ask("138&u2=D&u3=somebody", player), "\"usn\":\"?(\\d+)").Groups[1].Value;
        Assert.Contains("gold", Ask($"2&u2={usn}&u3=1", player));
        foreach (int protocol in (int[])[2, 3, 4, 5, 17])
            Assert.Equal($$"""{"result":{{(int)eErrorCode.ERR_INVALID_USER_TOKEN}},"rows":[]}""",
                Ask($"{protocol}&u2={usn}&u3=1", stranger));

        string Ask(string query, Caller caller) => server.Serve("u1=" + query, caller);
    }
}
