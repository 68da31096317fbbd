namespace Game.Tests;

/// Stands in for the web servers: keeps what is asked, and answers within a frame. What no script names is a success without rows.
public sealed class ScriptedWeb
{
    public const string? Silence = null;                    // no answer at all
    public const string Broken = "the line is broken";

    readonly List<Script> scripts = [];
    readonly List<Answer> held = [];

    /// The queries in their order, from "u1=" on.
    public readonly List<string> Queries = [];

    /// Answers wait until Release.
    public bool Holds;

    public ScriptedWeb() => WebProcessor.Post = WebProcessor.PostAside = Take;

    /// The replies to all queries that begin so, one after another; the last one stays.
    public ScriptedWeb On(string begin, params string?[] replies)
    {
        scripts.Insert(0, new(begin, new(replies)));
        return this;
    }

    public static string Rows(params string[] rows) => $$"""{"result":1,"rows":[{{string.Join(',', rows)}}]}""";
    public static string Refusal(int code, params string[] rows) => Rows(rows).Replace("\"result\":1", $"\"result\":{code}");

    public void Release()
    {
        Holds = false;
        held.ForEach(answer => answer.Done = true);
        held.Clear();
    }

    IWebCall Take(string url)
    {
        string query = url[(url.IndexOf('?') + 1)..];
        Queries.Add(query);
        var script = scripts.Find(entry => query.StartsWith(entry.Begin, StringComparison.Ordinal));
        string? reply = script == null ? Rows() : script.Replies.Count > 1 ? script.Replies.Dequeue() : script.Replies.Peek();
        var answer = new Answer(reply) { Done = reply != Silence && !Holds };
        if (Holds) held.Add(answer);
        return answer;
    }

    sealed record Script(string Begin, Queue<string?> Replies);

    sealed class Answer(string? reply) : IWebCall
    {
        public bool Done { get; set; }
        public string? Error => reply == Broken ? "ConnectionError" : null;
        public string Text => reply ?? "";
        public void Abandon() { }
    }
}
