using System.Collections.Concurrent;
using System.Threading;

namespace Engine;

/// Makes samples on one thread beside the game, the last wanted first: a level wants dozens of sounds at once, and one that
/// plays cannot wait for them.
static class SoundWorker
{
    static readonly BlockingCollection<SoundClip> wanted = new(new ConcurrentStack<SoundClip>());
    static int started;

    /// Has a clip's samples made. May be called again to hurry.
    public static void Want(SoundClip clip)
    {
        wanted.Add(clip);
        if (Interlocked.Exchange(ref started, 1) == 0)
            new Thread(Work) { IsBackground = true, Name = "Sound worker", Priority = ThreadPriority.BelowNormal }.Start();
    }

    static void Work()
    {
        foreach (var clip in wanted.GetConsumingEnumerable()) clip.Make();
    }
}
