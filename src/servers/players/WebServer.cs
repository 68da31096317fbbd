using System;
using System.Threading;
using System.Threading.Tasks;
using Engine;
using Game;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.Data.Sqlite;
using static Game.eErrorCode;

namespace Servers;

/// Keeps all players' progress and answers the client's web calls. The form of both is told in WebProcessor.
public sealed partial class WebServer : IDisposable
{
    public const string Path = "/USER/udata.aspx";

    static readonly Protocols protocols = Protocols.Join(LoginProtocols.All, PlayerProtocols.All, EquipmentProtocols.All, ShopProtocols.All, MailProtocols.All,
        WorkshopProtocols.All, MatchProtocols.All, QuestProtocols.All, EventProtocols.All,
        DispatchProtocols.All, GiftProtocols.All, FriendProtocols.All, ClanProtocols.All, RankingProtocols.All);

    readonly ServerContent content;
    readonly Database players;
    readonly Answers answers;
    readonly Lock gate = new();
    readonly string key;

    /// The server's time; tests may turn the clock.
    public Func<DateTime> Now = () => DateTime.Now;

    /// The key belongs to the number that the version server tells; empty: all travels in clear.
    public WebServer(string file, ServerContent content, string key = "")
    {
        this.content = content;
        this.key = key;
        players = new(file, () => Now(), exp => content.Level(EExpType.User, exp));
        answers = new(players);
        players.Whole(() => World.Make(new(players, content, eProtocol.PROTOCOL_UNKNOWN, [], Now())));
    }

    public void Map(WebApplication app) => app.MapPost(Path, Answer);

    public void Dispose()
    {
        lock (gate) players.Dispose();
    }

    async Task Answer(HttpContext context)
    {
        string query = context.Request.QueryString.Value is { Length: > 1 } text ? text[1..] : "";
        try
        {
            if (key != "") query = CryptoAES256.AES_decrypt(query, key);
        }
        catch (Exception e) when (e is FormatException or System.Security.Cryptography.CryptographicException)
        {
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
            return;
        }
        string answer = Serve(query, context.Connection.Id);
        await context.Response.WriteAsync(key == "" ? answer : CryptoAES256.AES_encrypt(answer, key));
    }

    /// The answer to a query in clear. A call is done whole or not at all.
    public string Serve(string query, string connection)
    {
        try
        {
            var parameters = Array.ConvertAll(query.Split('&'), part => part[(part.IndexOf('=') + 1)..]);
            if (!int.TryParse(parameters[0], out int number) || !protocols.TryGetValue((eProtocol)number, out var work)) throw new Refusal(ERR_WEBSERVER);
            lock (gate)
            {
                var now = Now();
                if (answers.Find(connection, query, now) is { } before) return before;
                var call = new Call(players, content, (eProtocol)number, parameters, now);
                string answer = "";
                players.Whole(() =>
                {
                    long changes = players.Changes;
                    work(call);
                    answer = call.Answer();
                    if (players.Changes != changes) answers.Keep(connection, query, answer, now);
                });
                return answer;
            }
        }
        catch (Refusal refusal)
        {
            return Call.Answer(refusal);
        }
        catch (SqliteException e)
        {
            Loop.Post(() => Log.Warn($"The players' file: {e.Message}"));
            return Call.Answer(new Refusal(ERR_INTERNAL_MYSQL));   // the client tries again
        }
    }
}
