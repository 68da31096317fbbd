/*
 * Runs the web server within this process and calls Serve directly, so the times hold no network.
 * Start gives each measurement a server on a fresh database with one account, whose number goes
 * into the queries. One figure replays a log-in, one hands over to Customer.Survive, and one sends
 * a million damaged queries and stops at the first bad answer.
 */
using System;
using System.IO;
using System.Text;
using Engine;
using Servers;
using Servers.Tests;

namespace Figures;

/// The web server: how fast it answers, and what it survives.
static class PlayerFigures
{
    // What a client asks from its log-in to the lobby.
    const string LogIn = """
        40;138&u2=D&u3=figure;142&u2=#&u3=0;2&u2=#&u3=12;3&u2=#;17&u2=#;31&u2=#;4&u2=#;5&u2=#;47&u2=#&u3=6002;47&u2=#&u3=6003;47&u2=#&u3=6004;47&u2=#&u3=6005;47&u2=#&u3=6006;47&u2=#&u3=6007;47&u2=#&u3=6008;47&u2=#&u3=6009;
        29&u2=#;44&u2=#;321;322&u2=#;75&u2=#&u3=N;75&u2=#&u3=A;75&u2=#&u3=R;35&u2=#&u3=N;42&u2=#;114&u2=#&u3=1;93&u2=0;116;123&u2=#;50&u2=#;219&u2=#&u3=N;301&u2=#;139;61&u2=#&u3=x
        """;

    public static readonly Figure[] All =
    [
        new("web.login.ms", "ms", () =>
        {
            using var server = Start(out var line, out long usn);
            // Semicolons part the queries and # stands for the user number. Line ends are simply
            // dropped, so each line but the last must end in a semicolon, or two queries would run
            // together.
            string[] queries = LogIn.ReplaceLineEndings("").Replace("#", usn.ToString()).Split(';');
            return Figure.Milliseconds(() => Array.ForEach(queries, query => server.Serve("u1=" + query, line)));
        }),
        new("kills50.lost", "lost or doubled", () =>
        {
            // The figure is only 0 or 1: whatever Survive reports is printed, not counted.
            string wrong = Customer.Survive(50, typeof(PlayerFigures).Assembly.Location);
            if (wrong != "") Console.WriteLine(wrong);
            return wrong == "" ? 0 : 1;
        }, Long: true),
        new("queries1million.s", "s", Storm, Long: true),
    ];

    static WebServer Start(out Caller line, out long usn)
    {
        line = new("line");
        DataType.Know(typeof(Game.Core).Assembly);
        var server = new WebServer(Path.Combine(Directory.CreateTempSubdirectory("figures").FullName, "players.db"),
            new(BuiltIn.PackedFolder), () => DateTime.Now);
        // This query makes the account known, and the first row of its reply carries the number.
        // The caller must dispose of the server.
        JsonTree.Read(server.Serve("u1=138&u2=D&u3=figure", line), out var reply);
        usn = reply["rows"][0]["usn"].Number();
        return server;
    }

    // Right queries with letters changed, lost and doubled: each gets an answer, and none an exception.
    static double Storm()
    {
        using var server = Start(out var line, out long usn);
        // A fixed seed, so every run sends the same queries and a failure comes back.
        var chance = new Random(1);
        var query = new StringBuilder();
        long start = System.Diagnostics.Stopwatch.GetTimestamp();
        for (int i = 0; i < 1_000_000; i++)
        {
            query.Clear().Append("u1=").Append(chance.Next(0, 340)).Append("&u2=").Append(usn);
            // The limit is drawn anew before each parameter, so long queries are rare and u13 is
            // the last possible.
            for (int u = 3; u < 3 + chance.Next(0, 12); u++)
                query.Append("&u").Append(u).Append('=')
                    .Append(chance.Next(8) switch { 0 => "AR00501", 1 => "%27%3B", 2 => "9223372036854775807",
                        3 => "2147483647", 4 => "1,2,x", _ => chance.Next(-3, 6000).ToString() });
            // Up to three characters are overwritten, also within names, & and =, some with codes
            // beyond ASCII.
            for (int hits = chance.Next(0, 4); hits > 0; hits--) query[chance.Next(query.Length)] = (char)chance.Next(32, 300);
            // An answer must begin with a result, and -100 counts as a failure. The exception
            // carries the query, to be tried alone.
            if (server.Serve(query.ToString(), line) is var answer
                && (!answer.StartsWith("{\"result\":") || answer.StartsWith("{\"result\":-100,")))
                throw new InvalidOperationException(query.ToString());
        }
        return System.Diagnostics.Stopwatch.GetElapsedTime(start).TotalSeconds;
    }
}
