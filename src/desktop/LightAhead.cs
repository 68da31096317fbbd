using System;
using System.ComponentModel;
using System.Diagnostics;
using System.IO;
using Engine;

namespace Desktop;

/// Has the packer cast the light of all levels while the player reads, learns and looks round, so that his first match in each begins
/// at once. Only in a checkout, and once after each build: a published folder brings its light along.
sealed class LightAhead : IDisposable
{
    static readonly string root = Path.GetDirectoryName(BuiltIn.PackedFolder)!, content = Path.Combine(root, "content"),
        baked = Path.Combine(root, "baked"), done = Path.Combine(baked, "done");

    readonly Process? caster;

    public LightAhead()
    {
        string packer = Path.Combine(root, "tools/Pack/bin/Debug/net10.0/Pack.dll");
        if (!File.Exists(packer) || File.GetLastWriteTimeUtc(done) > File.GetLastWriteTimeUtc(Path.Combine(root, "packed/BuiltIn.uqz"))) return;
        try
        {
            caster = Process.Start("dotnet", [packer, "light", content, baked]);
            caster.PriorityClass = ProcessPriorityClass.Idle;       // the game's own frames come first
        }
        catch (Exception e) when (e is Win32Exception or InvalidOperationException) { }     // then each level casts its own when it is played
    }

    public void Dispose()
    {
        try { caster?.Kill(); }
        catch (InvalidOperationException) { }       // it has finished
    }
}
