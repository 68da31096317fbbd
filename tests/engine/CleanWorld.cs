using System;
using Xunit;

namespace Engine.Tests;

/// Each test has a world of its own, and fails if that logs an error.
public abstract class CleanWorld : IDisposable
{
    protected readonly World world = new();

    public void Dispose()
    {
        Assert.Empty(world.Problems);
        world.Dispose();
    }
}
