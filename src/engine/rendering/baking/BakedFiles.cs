/*
 * Keeps byte arrays as Brotli-packed files in the folders that Scenery lists. Read looks for a
 * file under several possible names and unpacks it, and Write packs and stores one; both report
 * the path to Scenery.Used.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.IO.Compression;

namespace Engine;

/// Results of long calculations, by a key that tells what went into them.
static class BakedFiles
{
    public static byte[]? Read(List<string> names, string ending)
    {
        // Folders come before names: the last name in the first folder wins over the first name in
        // the second.
        foreach (string folder in Scenery.Folders)
            foreach (string name in names)
            {
                if (Files.ReadBytes(Path.Combine(folder, name + ending)) is not { } known) continue;
                Scenery.Used?.Invoke(Path.Combine(folder, name + ending));
                return Unpack(known);
            }
        return null;
    }

    public static void Write(string name, byte[] bytes)
    {
        // Falls back to the last folder when none is in a checkout. The name must already carry
        // its ending, which Read adds itself.
        string file = Path.Combine(Array.Find(Scenery.Folders, IsInCheckout) ?? Scenery.Folders[^1], name);
        if (Files.Write(file, Pack(bytes))) Scenery.Used?.Invoke(file);
    }

    // An installed program is left as it came.
    static bool IsInCheckout(string folder) => Directory.Exists(folder) && Directory.Exists(Path.Combine(folder, "..", "content"));

    static byte[] Pack(byte[] bytes)
    {
        var packed = new MemoryStream();
        // Must be closed before ToArray, as Brotli writes its last bytes only then.
        using (var stream = new BrotliStream(packed, CompressionLevel.Optimal)) stream.Write(bytes);
        return packed.ToArray();
    }

    // None when the file is damaged.
    static byte[]? Unpack(byte[] packed)
    {
        try
        {
            using var stream = new BrotliStream(new MemoryStream(packed), CompressionMode.Decompress);
            var bytes = new MemoryStream();
            stream.CopyTo(bytes);
            return bytes.ToArray();
        }
        catch (Exception e) when (e is InvalidDataException or InvalidOperationException) { return null; }
    }
}
