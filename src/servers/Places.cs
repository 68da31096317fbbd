using System;

namespace Servers;

/// Where the game's servers are found, however often they stop and start.
public sealed class Places : IDisposable
{
    internal Place Web { get; } = new();
    internal Place Lobby { get; } = new();

    public void Dispose()
    {
        Web.Dispose();
        Lobby.Dispose();
    }
}
