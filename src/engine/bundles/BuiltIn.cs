using System;
using System.IO;

namespace Engine;

/// The assets that come with the program and are there before any bundle: "Hud/LoadWait" and its like.
public static class BuiltIn
{
    /// Where the build puts packed content: beside the program, or in the checkout that the program was built in.
    public static string PackedFolder { get; } = FindPacked();

    static Bundle? bundle;   // read once in a process, however often the game begins anew

    internal static void Install()
    {
        if (Whole() is var whole && whole != null) whole.Open();
    }

    /// Without them not even a message can be shown.
    public static bool AreDamaged => Whole() == null;

    static Bundle? Whole() => bundle != null ? bundle : bundle = Read(Path.Combine(PackedFolder, nameof(BuiltIn) + Bundle.Extension));

    static Bundle? Read(string file)
    {
        try
        {
            return File.Exists(file) ? Bundle.Unpack("", File.ReadAllBytes(file)) : null;
        }
        catch (Exception e)
        {
            Log.Error($"{file}: {e.Message}");
            return null;
        }
    }

    static string FindPacked()
    {
        for (var folder = new DirectoryInfo(Files.ProgramFolder); folder != null; folder = folder.Parent)
            if (Path.Combine(folder.FullName, "packed") is var packed && Directory.Exists(packed)) return packed;
        return Path.Combine(Files.ProgramFolder, "packed");
    }
}
