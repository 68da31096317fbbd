using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text;
using Engine;
using Microsoft.Data.Sqlite;

namespace Servers;

/// The tables of the players' file. A file that another version of the program has written gets this one's, with all that both know.
static class Schema
{
    /// Up to which step the game is open to a new account.
    public const int FirstStep = 10;

    static readonly string schema = ReadSchema();
    static readonly int version = (int)Checksum.Of(Encoding.UTF8.GetBytes(schema));

    static string ReadSchema()
    {
        using var text = new StreamReader(typeof(Schema).Assembly.GetManifestResourceStream("Schema.sql")!);
        return text.ReadToEnd().Replace("{FirstStep}", $"{FirstStep}");
    }

    public static void Apply(SqliteConnection file)
    {
        bool isKnown = IsOurs(file);
        if (!isKnown) Adapt(file);
        Run(file, schema);
        if (!isKnown) Run(file, $"pragma user_version = {version}");
    }

    static bool IsOurs(SqliteConnection file) => Read(file, "pragma user_version").Single()[0] == version.ToString();

    /// False when a file of this version lacks a table, or has another one in its place: it is damaged.
    public static bool IsWhole(SqliteConnection file)
    {
        if (!IsOurs(file)) return true;
        using var model = Model();
        var tables = Tables(file);
        return Tables(model).All(table => tables.GetValueOrDefault(table.Key) == table.Value);
    }

    static SqliteConnection Model()
    {
        var model = new SqliteConnection("Data Source=:memory:");
        model.Open();
        Run(model, schema);
        return model;
    }

    // Tables that differ are made anew and filled from the old ones, all at once. Indices and views come with the schema.
    static void Adapt(SqliteConnection file)
    {
        using var model = Model();
        var before = Tables(file);
        var steps = new StringBuilder();
        foreach (var (name, create) in Tables(model))
        {
            if (!before.TryGetValue(name, out string? old) || old == create) continue;
            string columns = string.Join(", ", Columns(model, name).Intersect(Columns(file, name)));
            steps.Append($"""
                alter table {name} rename to old_{name};
                {create};
                insert into {name} ({columns}) select {columns} from old_{name};
                delete from sqlite_sequence where name = '{name}';
                update sqlite_sequence set name = '{name}' where name = 'old_{name}';
                drop table old_{name};

                """);
        }
        if (steps.Length == 0) return;
        foreach (string[] view in Read(file, "select name from sqlite_master where type = 'view'"))
            steps.Insert(0, $"drop view {view[0]};\n");
        Run(file, $"""
            pragma foreign_keys = off;
            pragma legacy_alter_table = on;     -- other tables go on to refer to the new one
            begin immediate;
            {steps}
            commit;
            pragma legacy_alter_table = off;
            pragma foreign_keys = on;
            """);
    }

    static Dictionary<string, string> Tables(SqliteConnection file) =>
        Read(file, "select name, sql from sqlite_master where type = 'table' and name not like 'sqlite_%'")
            .ToDictionary(row => row[0], row => row[1]);

    static IEnumerable<string> Columns(SqliteConnection file, string table) =>
        Read(file, $"select name from pragma_table_info('{table}')").Select(row => row[0]);

    static void Run(SqliteConnection file, string sql)
    {
        using var command = file.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }

    static List<string[]> Read(SqliteConnection file, string sql)
    {
        using var command = file.CreateCommand();
        command.CommandText = sql;
        using var rows = command.ExecuteReader();
        var read = new List<string[]>();
        while (rows.Read()) read.Add([.. Enumerable.Range(0, rows.FieldCount).Select(rows.GetString)]);
        return read;
    }
}
