/*
 * Gives an engine test an empty scene, files made of plain text and a record of what was logged.
 * The engine's state is static, so making a World resets whatever an earlier one had set up, and
 * disposing of it resets again. A test adds its content, steps the loop with Frames and then looks
 * at Problems or at what Witness noted.
 */
using System;
using System.Collections.Generic;
using System.IO;
using Engine;

namespace Engine.Tests;

/// A fresh, empty scene for one test; errors that it logs are collected.
public sealed class World : IDisposable
{
    /// The game's own, as it lies in the repository.
    public static readonly string ContentFolder = FindContent();

    public readonly List<string> Problems = [];

    public World()
    {
        Art.GameArt.Install();
        DataType.Know(typeof(World).Assembly);
        Statics.Reset();
        Log.OnTerminal = false;
        // Ordinary messages are let go; all other kinds count as problems.
        Log.Sink = (message, _, kind) => { if (kind != LogKind.Message) Problems.Add(message); };
        Loop.Install();   // the modules tell which files they read
    }

    /// <summary>
    /// Steps are of fixed length, so 50 frames make one second whatever the machine's speed.
    /// </summary>
    public void Frames(int count = 1, float seconds = 1 / 50f) { for (int i = 0; i < count; i++) Loop.Step(seconds); }

    /// Content that a test writes in place.
    public World Content(params (string Name, string Text)[] files)
    {
        Assets.Sources.Add(new Texts(files));
        return this;
    }

    public void Dispose() => Statics.Reset();

    static string FindContent()
    {
        // Climbs from the build folder to the one with the solution. If none has it, the path
        // becomes null above the root and Path.Combine throws.
        string folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Client.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return Path.Combine(folder, "content");
    }

    public sealed class Texts((string Name, string Text)[] files) : IAssetSource
    {
        /// <summary>
        /// Names in files include the extension: "a.txt" answers to "a" with ".txt". The first
        /// match wins.
        /// </summary>
        public AssetFile? Find(string name, string extension)
        {
            foreach (var (key, text) in files)
                if (key == name + extension) return new(name, key, () => System.Text.Encoding.UTF8.GetBytes(text));
            return null;
        }
    }
}

/// Writes down which hooks run.
public class Witness : Component
{
    public static readonly List<string> Seen = [];
    /// <summary>
    /// Kept for its side effect, and placed after Seen because static initialisers run in textual
    /// order.
    /// </summary>
    static readonly bool reset = Statics.OnReset(Seen.Clear);
    [Stored] public string Says = "";

    void Note(string hook) => Seen.Add((Says == "" ? Object.Name : Says) + "." + hook);
    protected override void Created() => Note("created");
    protected override void Activated() => Note("on");
    protected override void Deactivated() => Note("off");
    protected override void Started() => Note("started");
    protected override void Tick() => Note("tick");
    protected override void LateTick() => Note("late");
    protected override void Destroyed() => Note("destroyed");
}
