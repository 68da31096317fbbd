using System;
using System.Collections.Generic;

namespace Engine;

/// Writes down what the game asks for: "quit", "restart", "open ADDRESS". For tests.
public sealed class RecordedApplication : IApplication
{
    /// What was asked for, in its order.
    public List<string> Events { get; } = [];

    public void Quit() => Events.Add("quit");

    public void Restart() => Events.Add("restart");

    public void Open(Uri address) => Events.Add("open " + address.AbsoluteUri);
}
