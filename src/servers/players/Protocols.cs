using System;
using System.Collections.Generic;
using Game;

namespace Servers;

/// Calls by their numbers, each with what the server does: it checks (Need), changes (Run) and answers (Rows).
/// The client's side stands in WebProtocols.
sealed class Protocols : Dictionary<eProtocol, Action<Call>>
{
    public static Protocols Join(params ReadOnlySpan<Protocols> families)
    {
        var all = new Protocols();
        foreach (var family in families)
            foreach (var (protocol, work) in family) all.Add(protocol, work);
        return all;
    }

    /// For calls of which the server needs to keep nothing, and whose answer the client does not read.
    public static void Nothing(Call call) { }
}
