using System.IO;

namespace Engine;

/// Results of long calculations, by a key that tells what went into them.
static class BakedFiles
{
    public static byte[]? Read(string name)
    {
        foreach (var folder in Scenery.Folders)
            if (Files.ReadBytes(Path.Combine(folder, name)) is { } known) return known;
        return null;
    }

    /// Into the first folder that exists, else the last one.
    public static void Write(string name, byte[] bytes)
    {
        foreach (var folder in Scenery.Folders)
            if ((Directory.Exists(folder) || folder == Scenery.Folders[^1]) && Files.Write(Path.Combine(folder, name), bytes)) return;
    }
}
