/*
 * Answers questions about players and writes down how their matches ended. What touches the
 * database goes through the gate: reads enter it by Ahead, results by Keep, which runs them as one
 * Change. Note ties a result to the player's latest match, and Finish and Abandon build on it.
 * Questions about health, healing, unlocking and levels need only the content tables and take no
 * gate.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using Game;
using Microsoft.Data.Sqlite;

namespace Servers;

// What the lobby and the game server ask.
public sealed partial class WebServer : IAccounts
{
    /// <summary>
    /// For a level without a status, or when the table is missing.
    /// </summary>
    const float PlainHealth = 1000;

    // Everybody in the lobby waits for these answers: a queue of web calls must not come first.
    Lock.Scope Ahead()
    {
        // Counts those who wait for the gate, not the one who holds it: the finally below takes
        // the caller out as soon as he has entered, or if entering fails.
        Interlocked.Increment(ref ahead);
        try
        {
            return gate.EnterScope();
        }
        finally
        {
            Interlocked.Decrement(ref ahead);
        }
    }

    public PlayerCard? Find(long usn, string token)
    {
        // Sessions hold the hash of a token, so the given one is hashed before they are compared.
        // The card is read under the same hold of the gate.
        using (Ahead()) return players.Get<string>($"select token from sessions where usn = {usn}") == LoginProtocols.Hash(token)
            ? Card(usn) : null;
    }

    public PlayerCard? Find(long usn)
    {
        using (Ahead()) return Card(usn);
    }

    public bool AreFriends(long usn, long other)
    {
        // Looks at one direction only: the row in which usn has other as his friend.
        using (Ahead()) return players.Get<long>($"select count(*) from friends where usn = {usn} and f_usn = {other}") > 0;
    }

    public bool HasSoldier(long usn, string code)
    {
        using (Ahead()) return players.Get<long>($"select count(*) from characters where usn = {usn} and itemcode = {code}") > 0;
    }

    public bool Owns(long usn, string code)
    {
        // SQLite answers "in" with 1 or 0. The code may lie in any of the four tables, soldiers
        // included.
        using (Ahead()) return players.Get<long>($"""
            select {code} in (select itemcode from weapons where usn = {usn} union select itemcode from cartridges where usn = {usn}
                union select itemcode from characters where usn = {usn} union select itemcode from items where usn = {usn})
            """) > 0;
    }

    public string SoldierOf(long usn)
    {
        using (Ahead()) return players.Get<string>($"select itemcode from player_rows where usn = {usn}");
    }

    public IReadOnlyList<MatchResult> ResultsOf(long usn)
    {
        const int Last = 20;
        // The inner query takes the latest 20 that have an outcome, the outer one puts them back
        // in order, oldest first. Headshots and foes are not read and stand at 0.
        using (Ahead()) return players.All($"""
            select * from (select gameplay_id, outcome, coalesce(kills, 0), coalesce(deaths, 0) from matches
                where usn = {usn} and outcome is not null order by gameplay_id desc limit {Last}) order by gameplay_id
            """, row => new MatchResult(usn, (MatchOutcome)row.GetInt32(1), row.GetInt32(2), row.GetInt32(3), 0, 0));
    }

    public int DemolitionsOf(long usn)
    {
        const int Kind = GLOBAL.INGAME.PVP_GAMETYPE + (int)eGameMode.Normal_Team_Demolition_Mode;
        // Without any row the sum is null, which coalesce turns into 0.
        using (Ahead()) return (int)players.Get<long>(
            $"select coalesce(sum(win_count + lose_count + draw_count), 0) from plays where usn = {usn} and game_type = {Kind}");
    }

    public float HealthOf(int level) => content.Find<ovCharacterLevelData>(1) is var soldiers && soldiers != null
        && soldiers.GetStatus(level) is { } status ? status.MaxHealth : PlainHealth;

    public bool Heals(int help) => content.All<ovGameItemBoxInfo>().Any(box => box.iHealingFactoryIndex == help);

    /// <summary>
    /// A code that is not in Needed counts as 0 and so is open; that goes also for what only
    /// matches unlock.
    /// </summary>
    public bool IsOpenAt(long exp, string code) => content.Needed.GetValueOrDefault(code) <= exp;

    /// <summary>
    /// With 0 levels the exact experience comes back, otherwise the beginning of the level reached.
    /// Levels outside the table end at its first or last: from level 3, a step of -5 leads to level
    /// 1.
    /// </summary>
    public int ExperienceNear(int exp, int levels) => levels == 0 ? exp : content.ExperienceOf(EExpType.User, content.Level(EExpType.User, exp) + levels);

    public IEnumerable<Announcement> Announcements => Announcement.At(now());

    // For tests: as if the player had taken it out of his mail.
    public void Give(long usn, string code, int count)
    {
        lock (gate) new Call(players, content, default, [], now(), new("")).Give(usn, code, count);
    }

    /// <summary>
    /// Stores the outcomes only; saved and paid stay untouched here.
    /// </summary>
    public void Finish(MatchKind kind, IReadOnlyCollection<MatchResult> results) => Keep(() =>
    {
        foreach (var result in results) Note(kind, result);
    });

    // A loss without reward.
    public void Abandon(MatchKind kind, MatchResult result) => Keep(() =>
    {
        // Without a fitting match there is nothing to close, and Note has already booked a ranked
        // loss, so it must not be booked again.
        if (Note(kind, result) is not var (match, mode)) return;
        // Marked as saved, the match can take no second result, because Note asks for saved = 'N'.
        players.Run($"update matches set saved = 'Y', paid = 'Y' where gameplay_id = {match}");
        MatchProtocols.Book(players, content, mode, result, assists: 0);
    });

    // A result belongs to the match that the player has begun last, if that is of this kind and has none yet.
    (long Match, int Mode)? Note(MatchKind kind, MatchResult result)
    {
        var (usn, outcome, kills, deaths, headshots, foes) = result;
        long match = players.Get<long>($"select coalesce(max(gameplay_id), 0) from matches where usn = {usn}");
        // If the latest match already has an outcome or is saved, no row is found; an older open
        // one is not tried instead.
        int mode = (int)players.Get<long>($"select play_type from matches where gameplay_id = {match} and outcome is null and saved = 'N'");
        if (MatchProtocols.KindOf(content, mode) != kind)
        {
            BookUnannounced(kind, result);
            return null;
        }
        players.Run($"""
            update matches set outcome = {outcome}, kills = {kills}, deaths = {deaths}, headshots = {headshots},
                foes = {foes} where gameplay_id = {match}
            """);
        return (match, mode);
    }

    // Who has not asked for the match's number gets nothing for it, but does not save his rank that way.
    void BookUnannounced(MatchKind kind, MatchResult result)
    {
        const eGameMode Ranked = eGameMode.Rank_Team_DeathMatch_Mode;
        // Wins, draws and other kinds leave no trace. The loss is booked under the ranked game
        // type, without a row in matches.
        if (result.Outcome == MatchOutcome.Lost && kind == MatchKind.Of(Ranked))
            MatchProtocols.Book(players, content, GLOBAL.INGAME.PVP_GAMETYPE + (int)Ranked, result, assists: 0);
    }

    /// <summary>
    /// Only database errors are caught and reported, so a caller cannot tell from the return that
    /// the result was stored; other exceptions reach him.
    /// </summary>
    void Keep(System.Action change)
    {
        try
        {
            using (Ahead()) Change(change);
        }
        catch (SqliteException e)       // the match still has to end
        {
            Tell(e);
        }
    }

    /// <summary>
    /// The caller must hold the gate, as both Find methods do. Null means that the view has no row
    /// for this number.
    /// </summary>
    PlayerCard? Card(long usn)
    {
        List<PlayerCard> found = players.All($"""
            select nick, level, exp, elo_point, clanid, clan_name, clan_mark, leads, place from cards where usn = {usn}
            """, row => new PlayerCard(usn, row.GetString(0), row.GetInt32(1), row.GetInt32(2),
                row.GetInt32(3), (uint)row.GetInt64(4), row.GetString(5), row.GetString(6), row.GetBoolean(7), row.GetInt32(8)));
        return found.Count > 0 ? found[0] : null;
    }
}
