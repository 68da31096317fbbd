using System;
using System.IO;

namespace Engine;

/// The assets that come with the program and are there before any bundle: "Hud/LoadWait" and its like.
public static class BuiltIn
{
    /// Where the build puts packed content: beside the program, or in the checkout that the program was built in.
    public static string PackedFolder { get; } = FindPacked();

    /// Opens them.
    internal static void Install()
    {
        var file = Path.Combine(PackedFolder, nameof(BuiltIn) + Bundle.Extension);
        try
        {
            if (File.Exists(file)) Bundle.Unpack("", File.ReadAllBytes(file)).Open();
        }
        catch (Exception e)
        {
            Log.Error($"{file}: {e.Message}");
        }
    }

    static string FindPacked()
    {
        for (var folder = new DirectoryInfo(Files.ProgramFolder); folder != null; folder = folder.Parent)
            if (Path.Combine(folder.FullName, "packed") is var packed && Directory.Exists(packed)) return packed;
        return Path.Combine(Files.ProgramFolder, "packed");
    }
}
