using System;
using System.Collections.Concurrent;
using System.Threading.Tasks;

namespace Engine;

/// Meshes that many things share, each built once, off the game's thread, when it is first wanted.
public static class MeshStore
{
    static readonly ConcurrentDictionary<object, Entry> entries = new();

    /// The mesh for a key; the first call has it built. The entry's mesh is none until that is done.
    public static Entry Order(object key, Func<MeshBuilder> build) => entries.GetOrAdd(key, static (key, build) => new Entry(key, build), build);

    /// Waits until everything ordered is there: for pictures that must be complete.
    public static void Finish()
    {
        foreach (var entry in entries.Values) entry.Work.Wait();
    }

    public sealed class Entry
    {
        public volatile Mesh? Mesh;
        internal readonly Task Work;

        public Entry(object key, Func<MeshBuilder> build) => Work = Task.Run(() =>
        {
            try { Mesh = Engine.Mesh.From(build()); }
            catch (Exception e) { Log.Error(new InvalidOperationException($"{key} could not be built.", e)); }
        });
    }
}
