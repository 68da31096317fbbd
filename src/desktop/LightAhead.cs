using System;
using System.ComponentModel;
using System.Diagnostics;
using System.IO;
using System.Threading;
using Engine;

namespace Desktop;

/// Has the packer cast the light of all levels while the player is in the lobby, so that his first match in each begins at once.
/// Only in a checkout, and once after each build: a published folder brings its light along.
sealed class LightAhead : IDisposable
{
    const string Lobby = "Lobby";

    static readonly string root = Path.GetDirectoryName(BuiltIn.PackedFolder)!, content = Path.Combine(root, "content"),
        baked = Path.Combine(root, "baked"), done = Path.Combine(baked, "done");

    readonly Timer look;
    Process? caster;

    public LightAhead() => look = new(_ => Look(), null, 1000, 1000);

    void Look()
    {
        if (Level.Current != Lobby) return;
        look.Change(Timeout.Infinite, Timeout.Infinite);
        string packer = Path.Combine(root, "tools/Pack/bin/Debug/net10.0/Pack.dll");
        if (!File.Exists(packer) || File.GetLastWriteTimeUtc(done) > File.GetLastWriteTimeUtc(Path.Combine(root, "packed/BuiltIn.uqz"))) return;
        try
        {
            caster = Process.Start("dotnet", [packer, "light", content, baked]);
            caster.PriorityClass = ProcessPriorityClass.Idle;
        }
        catch (Exception e) when (e is Win32Exception or InvalidOperationException) { }     // then each level casts its own when it is played
    }

    public void Dispose()
    {
        look.Dispose();
        try { caster?.Kill(); }
        catch (InvalidOperationException) { }       // it has finished
    }
}
