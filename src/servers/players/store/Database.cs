using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using Microsoft.Data.Sqlite;

namespace Servers;

/// The file with all players' progress. One thread at a time may use it.
public sealed class Database : IDisposable
{
    /// Dates as they are kept, and as most replies have them.
    public const string DateForm = "yyyy-MM-dd HH:mm:ss";

    readonly Keeper keeper;
    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> prepared = [];

    /// What became of a damaged file, or null.
    public Rescue? Rescue => keeper.Rescue;

    /// Statements can ask the clock: today(), monday() and season() are the days on which day, week and season began.
    /// level(exp) is a player's level.
    public Database(string file, Func<DateTime> now, Func<long, int> level)
    {
        keeper = new(file);
        connection = new(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        connection.CreateFunction("today", () => Day(now()));
        connection.CreateFunction("monday", () => Day(now().AddDays(-((int)now().DayOfWeek + 6) % 7)));
        connection.CreateFunction("season", () => Day(Season.At(now()).Start));
        connection.CreateFunction("level", level, isDeterministic: true);
        try
        {
            connection.Open();
            Schema.Apply(connection);
        }
        catch (SqliteException e)
        {
            throw new IOException($"{file}: {e.Message}");      // SQLite names no file
        }
    }

    static string Day(DateTime date) => date.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    /// Does all of the work or, when it throws, nothing.
    public void Whole(Action work)
    {
        Run($"begin immediate");
        try
        {
            work();
            Run($"commit");
        }
        catch
        {
            RollBack();
            throw;
        }
    }

    void RollBack()
    {
        try { Run($"rollback"); }
        catch (SqliteException) { }     // on a full disk SQLite has done so itself
    }

    /// How many rows have been changed since the file was opened.
    public long Changes => Get<long>($"select total_changes()");

    /// How many rows the statement has changed.
    public int Run(Sql sql) => Prepare(sql).ExecuteNonQuery();

    /// The first value of the first row; the type's zero value when there is none.
    public T Get<T>(Sql sql)
    {
        using var rows = Prepare(sql).ExecuteReader();
        return rows.Read() && !rows.IsDBNull(0) ? rows.GetFieldValue<T>(0) : typeof(T) == typeof(string) ? (T)(object)"" : default!;
    }

    /// What the reader makes of each row.
    public List<T> All<T>(Sql sql, Func<SqliteDataReader, T> read)
    {
        var list = new List<T>();
        using var rows = Prepare(sql).ExecuteReader();
        while (rows.Read()) list.Add(read(rows));
        return list;
    }

    SqliteCommand Prepare(Sql sql)
    {
        if (!prepared.TryGetValue(sql.Text, out var command))
        {
            command = connection.CreateCommand();
            command.CommandText = sql.Text;
            for (int i = 0; i < sql.Values.Count; i++) command.Parameters.Add(new() { ParameterName = "@p" + i });
            prepared[sql.Text] = command;
        }
        for (int i = 0; i < sql.Values.Count; i++) command.Parameters[i].Value = sql.Values[i] switch
        {
            null => DBNull.Value,
            DateTime date => date.ToString(DateForm, CultureInfo.InvariantCulture),
            bool flag => flag ? "Y" : "N",
            Enum member => Convert.ToInt64(member, CultureInfo.InvariantCulture),
            var value => value,
        };
        return command;
    }

    public void Dispose()
    {
        foreach (var command in prepared.Values) command.Dispose();
        keeper.Dispose();
        bool isSound = keeper.Copy();
        connection.Dispose();
        if (isSound) keeper.Seal();
    }
}
