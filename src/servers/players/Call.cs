using System;
using System.Buffers;
using System.Collections.Generic;
using System.Globalization;
using System.Text;
using System.Text.Json;
using Game;
using static Game.eErrorCode;

namespace Servers;

/// One question of a client: what it says, and the rows of the answer.
/// A protocol reads its parameters by their numbers in the query: u2 is Number(2).
public sealed partial class Call(Database players, ServerContent content, eProtocol protocol, string[] parameters, DateTime now,
    Caller caller)
{
    static readonly JsonWriterOptions options = new() { Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly ArrayBufferWriter<byte> answer = new(1024);
    Utf8JsonWriter? rows;
    string? session;

    string Session => session ??= LoginProtocols.Hash(caller.Session);

    public eProtocol Protocol => protocol;
    public DateTime Now => now;
    public ServerContent Content => content;
    public Database Players => players;

    public Caller Caller => caller;

    /// The player who asks: u2, if nothing else is said. Only the client that has logged in as him is served.
    public long Me => Player(2);

    public long Player(int parameter)
    {
        long usn = Long(parameter);
        Need(players.Get<string>($"select token from sessions where usn = {usn}") == Session, ERR_INVALID_USER_TOKEN);
        return usn;
    }

    /// Who is logged in, for calls that do not name him.
    public long Asker => players.Get<long>($"select usn from sessions where token = {Session}") is not 0 and var usn
        ? usn : throw new Refusal(ERR_INVALID_USER_TOKEN);

    public void NeedLogIn() => _ = Asker;

    /// The account in u2, whoever it belongs to.
    public long Anybody
    {
        get
        {
            long usn = Long(2);
            Need(players.Get<long>($"select count(*) from accounts where usn = {usn}") > 0);
            return usn;
        }
    }

    public string Raw(int parameter) => parameter <= parameters.Length ? parameters[parameter - 1] : "";

    /// A text that came with its bytes escaped.
    public string Text(int parameter) => MailInfo.DecodeUTF_8(Raw(parameter));

    public bool Flag(int parameter) => Raw(parameter) is "Y" or "1";

    public long Long(int parameter) =>
        long.TryParse(Raw(parameter), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long number)
            ? number : throw new Refusal(ERR_UNKNOWN_DATA);

    public int Number(int parameter) =>
        Long(parameter) is >= int.MinValue and <= int.MaxValue and var number ? (int)number : throw new Refusal(ERR_UNKNOWN_DATA);

    /// The numbers of a list with commas, as JSON for json_each.
    public string List(int parameter)
    {
        var numbers = new List<long>();
        foreach (string part in Raw(parameter).Split(',', StringSplitOptions.RemoveEmptyEntries))
            if (long.TryParse(part, NumberStyles.None, CultureInfo.InvariantCulture, out long number)) numbers.Add(number);
        return JsonSerializer.Serialize(numbers);
    }

    /// The call goes on only if this holds.
    public static void Need(bool condition, eErrorCode otherwise = ERR_UNKNOWN_DATA)
    {
        if (!condition) throw new Refusal(otherwise);
    }

    /// The same for a word that players may not use: it is named in the answer.
    public static void Allow(string forbidden)
    {
        if (forbidden != "") throw new Refusal(ERR_BAN_NICKNAME, forbidden);
    }

    public int Run(Sql sql) => players.Run(sql);
    public T Get<T>(Sql sql) => players.Get<T>(sql);
    public List<T> All<T>(Sql sql, Func<Microsoft.Data.Sqlite.SqliteDataReader, T> read) => players.All(sql, read);

    /// Answers with what the statement finds: its columns bear the names that the client reads. Those withheld are blank.
    public void Rows(Sql sql, params string[] withheld) => players.All(sql, row =>
    {
        var json = Begin();
        for (int i = 0; i < row.FieldCount; i++)
        {
            object value = row.IsDBNull(i) ? "" : row.GetValue(i);
            if (Array.IndexOf(withheld, row.GetName(i)) >= 0) value = value is string ? "" : 0;
            Write(json, row.GetName(i), value);
        }
        json.WriteEndObject();
        return 0;
    });

    /// Answers with one more row.
    public void Row(params ReadOnlySpan<(string Name, object Value)> columns)
    {
        var json = Begin();
        foreach (var (name, value) in columns) Write(json, name, value);
        json.WriteEndObject();
    }

    Utf8JsonWriter Begin()
    {
        if (rows == null) (rows = new(answer, options)).WriteStartArray();
        rows.WriteStartObject();
        return rows;
    }

    static void Write(Utf8JsonWriter json, string name, object value)
    {
        switch (value)
        {
            case long number: json.WriteNumber(name, number); break;
            case int number: json.WriteNumber(name, number); break;
            case double number: json.WriteNumber(name, number); break;
            case bool flag: json.WriteString(name, flag ? "Y" : "N"); break;
            case DateTime date: json.WriteString(name, date.ToString(Database.DateForm, CultureInfo.InvariantCulture)); break;
            default: json.WriteString(name, value.ToString()); break;
        }
    }

    /// The whole answer as the client reads it.
    public string Answer()
    {
        if (rows == null) return """{"result":1,"rows":[]}""";
        rows.WriteEndArray();
        rows.Flush();
        return $$"""{"result":1,"rows":{{Encoding.UTF8.GetString(answer.WrittenSpan)}}}""";
    }

    public static string Answer(Refusal refusal) =>
        $$"""{"result":{{(int)refusal.Code}},"rows":[{{SlangRow(refusal.Word)}}]}""";

    static string SlangRow(string word) => word == "" ? "" : JsonSerializer.Serialize(new { slang = word });
}
