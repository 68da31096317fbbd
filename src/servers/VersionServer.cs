using System.Text.Json;
using System.Threading.Tasks;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Servers;

/// The first server that a client asks: it tells where the others are, and which key their calls go by.
public static class VersionServer
{
    const string Version = "1.0.0";
    const int SecondsBetweenChecks = 60;        // of the session's token

    /// The lobby's port is asked for each time: a lobby server may start anew.
    public static void Map(WebApplication app, int keyNumber, System.Func<int> lobbyPort) =>
        app.MapMethods("/version.aspx", ["GET", "POST"], context => Answer(context, keyNumber, lobbyPort()));

    static Task Answer(HttpContext context, int keyNumber, int lobbyPort)
    {
        string row = (string?)context.Request.Query["u1"] switch
        {
            "0" => JsonSerializer.Serialize(new
            {
                key_no = keyNumber, server_url = context.Request.Host.Value, session_check_time = SecondsBetweenChecks,
                version_no = Version, item_version_no = Version,
            }),
            "99" => JsonSerializer.Serialize(new
            {
                version_no = Version,
                chat_ip = "127.0.0.1", chat_port = lobbyPort,
                co_ip = "127.0.0.1", co_port = lobbyPort,
                pvp_ip = "127.0.0.1", pvp_port = lobbyPort,
            }),
            _ => "",
        };
        return context.Response.WriteAsync(row == "" ? """{"result":-101,"rows":[]}""" : $$"""{"result":1,"rows":[{{row}}]}""");
    }
}
