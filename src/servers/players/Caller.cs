namespace Servers;

/// A client of the web server, as one request shows him.
public sealed class Caller(string connection, string host = "", string session = "")
{
    public string Connection => connection;

    /// By which name the client reached the server.
    public string Host => host;

    /// The token of his log-in; with it he speaks for that player, and for no other.
    public string Session { get; internal set; } = session;
}
