/*
 * Tests that the client's web calls come to an end whatever the reply contains. Run draws a call
 * and lets it go through the real WebProtocols, but WebProcessor.Post is replaced: Bend fetches
 * the true answer from the server, damages it and hands it back as a finished Reply. Frames then
 * run until the call reports. It needs a started client, since both web classes come from
 * Core.Presenter.
 */
using System;
using System.Collections.Generic;
using Engine;
using Game;

namespace Servers.Tests;

/// Replies as a broken or hostile web server sends them: real ones with changed, lost and strange pieces, in clear or in cipher.
public sealed class ReplyStorm(WebServer server, int seed = 1)
{
    const int MostFrames = 2000;

    // For a whole value, and for any place.
    static readonly string[] values =
    [
        "null", "true", "-1", "0", "7", "1e999", "2147483648", "99999999999999999999", "\"\"", "\"Y\"", "\"AR00501\"", "\"ZZ\"", "\"1_2\"", "\"2026-13-45 25:61:00\"", "\"00000000000000\"", "\"\\ud800\"", "\"가\"", "[]", "{}", "[1,{\"a\":2}]",
    ];
    /// <summary>
    /// These may land anywhere, even inside a name or in cipher text.
    /// </summary>
    static readonly string[] pieces = ["\"", "{", "}", "[", "]", ",", ":", "\\u0000", "%"];

    /// <summary>
    /// All have one shape so that they can be drawn by index; those that need no user ignore the
    /// number. Adding or moving one changes what a seed plays.
    /// </summary>
    static readonly Func<WebProtocols, long, WebProtocols.OnProtocolComplete, Steps>[] calls =
    [
        (web, usn, done) => web.GetUserInfo(usn, done), (web, usn, done) => web.GetCharacterInfo(usn, done), (web, usn, done) => web.GetWeaponInfo(usn, done),
        (web, usn, done) => web.GetInvenInfo(usn, done), (web, usn, done) => web.GetEquipInfo(usn, done), (web, usn, done) => web.GetSkillEquipInfo(usn, done),
        (web, usn, done) => web.GetStarCountInfo(usn, done), (web, usn, done) => web.GetAttendanceInfo(usn, done), (web, usn, done) => web.GetEventMissionList(done),
        (web, usn, done) => web.GetEventMissionInfo(usn, done), (web, usn, done) => web.GetSendTroopList(usn, done), (web, usn, done) => web.Read_Hot_Time(done),
        (web, usn, done) => web.GetFriendList(usn, FriendTab.Normal, done), (web, usn, done) => web.Get_RecommandList(usn, 1, done), (web, usn, done) => web.GetSeasonInfo(done),
        (web, usn, done) => web.GetClanRecommandList(done), (web, usn, done) => web.GetClanRanking(eClanRankingType.Weekly, done), (web, usn, done) => web.GetPvP_RankingTop100(true, done),
        (web, usn, done) => web.GetPvPInfo(usn, 3, done), (web, usn, done) => web.ResearchItem("0", true, done), (web, usn, done) => web.LoginRequest_NEW(done),
    ];

    /// <summary>
    /// The single source of chance: one more draw anywhere shifts everything after it for the same
    /// seed.
    /// </summary>
    readonly Random random = new(seed);
    readonly Caller caller = new("storm");
    /// <summary>
    /// Undamaged replies by the query as it was sent, so a repeated query starts from the same
    /// sound text.
    /// </summary>
    readonly Dictionary<string, string> clean = [];

    /// Each reply is read to its end, whatever is in it.
    public void Run(int replies, Action frame)
    {
        JsonTree.Read(server.Serve("u1=138&u2=D&u3=storm", caller), out var login);
        long usn = login["rows"][0]["usn"].Number();
        var web = Core.Presenter.Get<WebProtocols>()!;
        WebProcessor.Post = url => new Reply(Bend(url[(url.IndexOf('?') + 1)..]));
        for (int i = 0; i < replies; i++)
        {
            bool told = false;
            var call = calls[random.Next(calls.Length)];
            // Success and failure count alike; only the callback matters.
            web.Run(call(web, usn, _ => told = true));
            for (int frames = 0; !told; frames++)
            {
                if (frames > MostFrames) throw new TimeoutException($"Reply {i} was never read to its end.");
                frame();
            }
        }
    }

    string Bend(string query)
    {
        string key = Core.Presenter.Get<WebProcessor>()!.GetEncryptKey();
        if (!clean.TryGetValue(query, out string? reply)) clean[query] = reply = server.Serve(key == "" ? query : CryptoAES256.AES_decrypt(query, key), caller);
        // With a key, one reply in four is encrypted first and damaged afterwards, which tries the
        // decryption. The others are damaged in clear and encrypted at the end, so the damage gets
        // through to the reader of the JSON.
        bool inCipher = key != "" && random.Next(4) == 0;
        if (inCipher) reply = CryptoAES256.AES_encrypt(reply, key);
        for (int hits = random.Next(4); hits > 0; hits--)
        {
            // Replaces what lies between a colon and the next comma or brace. In {"a":1,"b":2} a
            // start at 3 gives at 5 and end 6, and "null" makes it {"a":null,"b":2}. With no colon
            // ahead, at is 0 and the hit is skipped.
            int at = reply.IndexOf(':', random.Next(reply.Length)) + 1, end = reply.IndexOfAny([',', '}'], at);
            if (at > 0 && end > 0) reply = reply[..at] + values[random.Next(values.Length)] + reply[end..];
        }
        if (random.Next(4) == 0)
        {
            // The division makes short cuts common and long ones rare: a draw of 400 divided by 50
            // removes 8 characters. The cut cannot pass the end of the text.
            int at = random.Next(reply.Length), length = random.Next(reply.Length - at + 1) / (1 + random.Next(100));
            reply = reply[..at] + pieces[random.Next(pieces.Length)] + reply[(at + length)..];
        }
        return key == "" || inCipher ? reply : CryptoAES256.AES_encrypt(reply, key);
    }

    /// <summary>
    /// Done from the start and without an error, so only the content is put to the test, not the
    /// transport.
    /// </summary>
    sealed class Reply(string text) : IWebCall
    {
        public bool Done => true;
        public string? Error => null;
        public string Text => text;
        public void Abandon() { }
    }
}
