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
    const int NoKey = 99;
    const string SessionCookie = "session";

    static readonly Protocols protocols = Protocols.Join(LoginProtocols.All,
        PlayerProtocols.All, EquipmentProtocols.All, ShopProtocols.All, MailProtocols.All,
        WorkshopProtocols.All, MatchProtocols.All, QuestProtocols.All, EventProtocols.All,
        DispatchProtocols.All, GiftProtocols.All, FriendProtocols.All, ClanProtocols.All, RankingProtocols.All);

    readonly ServerContent content;
    readonly Database players;
    readonly Answers answers;
    readonly Lock gate = new();
    readonly SemaphoreSlim door = new(1);       // calls from outside come to the gate one by one, in their order
    volatile int ahead;                         // who waits at the gate and goes before them
    readonly Func<DateTime> now;
    readonly string key = "";
    Season season;

    /// What became of a damaged players' file, or null.
    public Rescue? Rescue => players.Rescue;

    /// Which of the keys this server's calls go by. It stays the same, so that clients can go on when the server starts anew.
    public int KeyNumber { get; } = NoKey;

    /// Goes by the given clock. Without keys all travels in clear.
    public WebServer(string file, ServerContent content, Func<DateTime> now, params string[] keys)
    {
        this.content = content;
        this.now = now;
        players = new(file, now, exp => content.Level(EExpType.User, exp));
        answers = new(players);
        if (keys.Length > 0)
        {
            players.Run($"insert or ignore into counters values ('key', {Random.Shared.Next(keys.Length) + 1})");
            KeyNumber = Math.Clamp((int)players.Get<long>($"select value from counters where name = 'key'"), 1, keys.Length);
            key = keys[KeyNumber - 1];
        }
        players.Whole(() => Residents.Make(new(players, content, eProtocol.PROTOCOL_UNKNOWN, [], now(), new(""))));
    }

    public void Map(WebApplication app)
    {
        app.MapPost(Path, Answer);
        OfferPictures.Map(app, content);
    }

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
        string session = context.Request.Cookies[SessionCookie] ?? "";
        var caller = new Caller(context.Connection.Id, context.Request.Host.Value ?? "", session);
        string answer;
        await door.WaitAsync(context.RequestAborted);
        try
        {
            for (var wait = new SpinWait(); ahead > 0;) wait.SpinOnce();
            answer = Serve(query, caller);
        }
        finally
        {
            door.Release();
        }
        if (caller.Session != session)
            context.Response.Cookies.Append(SessionCookie, caller.Session,
                new() { Path = Path, HttpOnly = true, SameSite = SameSiteMode.Strict });
        await context.Response.WriteAsync(key == "" ? answer : CryptoAES256.AES_encrypt(answer, key));
    }

    // All of it or nothing. The first change of a season comes after the end of the last one.
    void Change(Action work)
    {
        var time = now();
        if (Season.At(time) is var current && current != season)
        {
            players.Whole(() => RankingProtocols.EndSeason(players, content, time));
            season = current;
        }
        players.Whole(work);
    }

    static void Tell(SqliteException problem) => Log.Warn($"The players' file: {problem.Message}");

    // The door, and the price list, which the client fetches on its way there.
    static bool IsForStrangers(eProtocol protocol) =>
        LoginProtocols.All.ContainsKey(protocol) || protocol == eProtocol.PROTOCOL_ITEM_RESEARCH;

    /// The answer to a query in clear. A call is done whole or not at all.
    public string Serve(string query, Caller caller)
    {
        try
        {
            var parameters = Array.ConvertAll(query.Split('&'), part => part[(part.IndexOf('=') + 1)..]);
            if (!int.TryParse(parameters[0], out int number) || !protocols.TryGetValue((eProtocol)number, out var work))
                throw new Refusal(ERR_WEBSERVER);
            lock (gate)
            {
                var time = now();
                string session = caller.Session, asked = LoginProtocols.Hash(session + query);
                if (answers.Find(caller.Connection, asked, time) is not "" and var before) return before;
                var call = new Call(players, content, (eProtocol)number, parameters, time, caller);
                string answer = "";
                Change(() =>
                {
                    long changes = players.Changes;
                    if (!IsForStrangers(call.Protocol)) call.NeedLogIn();
                    work(call);
                    answer = call.Answer();
                    // A log-in can be done again.
                    if (players.Changes != changes && caller.Session == session) answers.Keep(caller.Connection, asked, answer, time);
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
            Tell(e);
            return Call.Answer(new Refusal(ERR_INTERNAL_MYSQL));   // the client tries again
        }
        catch (Exception e)
        {
            Log.Error(e);                                          // a fault of ours; the next call finds all as it was
            return Call.Answer(new Refusal(ERR_UNKNOWN));
        }
    }
}
