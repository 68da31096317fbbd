/*
 * Answers what the game asks about the real computer through IDevice. The installation id, the
 * model and the language are settled once, while the object is built, so building it may read and
 * write the id's file; the memory is measured anew at each reading. For the language,
 * SystemLanguage asks one source after another and hands each locale to LanguageOf, where null
 * means that the next source is asked. A language given to the constructor spares that search.
 */
using System;
using System.IO;
using System.Linq;
using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Engine;

/// The player's own computer.
public sealed partial class DesktopDevice(DeviceLanguage? language = null) : IDevice
{
    const string IdFile = "Installation";
    /// <summary>
    /// ReadId throws away lines of another length, so a changed IdLength would give existing
    /// installations a new id.
    /// </summary>
    const int IdLength = 32, IdCopies = 3;

    public string InstallationId { get; } = ReadId();
    public DeviceLanguage Language { get; } = language ?? SystemLanguage();
    public string Model { get; } = ReadModel();
    public string System => RuntimeInformation.OSDescription;
    public string Graphics => NativeLog.Graphics;
    public bool Handheld { get; init; }
    public float Dpi => 160;    // the virtual screen is as large as a hand-held one, whatever the monitor

    public MemoryUse Memory
    {
        get
        {
            var heap = GC.GetGCMemoryInfo();
            // Memory can be committed without being resident, so the larger number counts as
            // reserved: with 100 MB resident and 120 MB committed, 20 MB are unused.
            return new()
            {
                ManagedHeap = heap.TotalCommittedBytes,
                ManagedUsed = GC.GetTotalMemory(false),
                Used = Environment.WorkingSet,
                Reserved = Math.Max(Environment.WorkingSet, heap.TotalCommittedBytes),
            };
        }
    }

    /// The language of a locale such as "ko_KR.UTF-8" or "pt-BR"; null when it names none.
    public static DeviceLanguage? LanguageOf(string? locale) => locale?.Split('_', '-', '.', '@')[0].ToLowerInvariant() switch
    {
        "en" or "english" => DeviceLanguage.English,
        "ko" or "korean" => DeviceLanguage.Korean,
        "es" or "spanish" => DeviceLanguage.Spanish,
        "pt" or "portuguese" => DeviceLanguage.Portuguese,
        "ru" or "russian" => DeviceLanguage.Russian,
        "ja" or "japanese" => DeviceLanguage.Japanese,
        "th" or "thai" => DeviceLanguage.Thai,
        "zh" or "chinese" => DeviceLanguage.Chinese,
        null or "" or "c" or "posix" => null,
        _ => DeviceLanguage.Other,
    };

    /// The id in the data folder. Made by chance when the game first runs, it says nothing about the computer or the player.
    /// It is written several times over, so that a damaged one is outvoted: accounts hang on it.
    public static string ReadId()
    {
        // Two whole copies and a damaged one of the same length count 2 to 1, and the first wins.
        // With no usable line the default pair comes out, its Key null and its Value 0.
        var written = (Files.ReadText(IdFile) ?? "").Split('\n', StringSplitOptions.TrimEntries).Where(line => line.Length == IdLength)
            .CountBy(line => line).OrderByDescending(id => id.Value).FirstOrDefault();
        if (written.Value == IdCopies) return written.Key;
        string id = written.Key ?? RandomNumberGenerator.GetHexString(IdLength, lowercase: true);
        // Reached unless exactly three copies agreed: a surviving id is written out afresh, so
        // that later damage is outvoted again.
        Files.Write(IdFile, string.Join('\n', Enumerable.Repeat(id, IdCopies)));
        return id;
    }

    static string ReadModel()
    {
        try
        {
            // The trimmed name must not be empty, or the general name below is used.
            if (OperatingSystem.IsLinux() && File.ReadAllText("/sys/devices/virtual/dmi/id/product_name").Trim() is { Length: > 0 } name)
                return name;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Not every machine tells.
        }
        return OperatingSystem.IsMacOS() ? "Mac" : "PC";
    }

    internal static DeviceLanguage SystemLanguage()
    {
        // A language that is known but not listed comes back as Other, not null, and ends the
        // search too.
        if (OperatingSystem.IsWindows() && LanguageOf(WindowsLocale()) is { } language) return language;
        if (OperatingSystem.IsMacOS() && LanguageOf(MacLocale()) is { } macLanguage) return macLanguage;
        // With LC_ALL "C" and LANG "ko_KR.UTF-8" the first names no language, and Korean is found.
        foreach (string name in (string[])["LC_ALL", "LC_MESSAGES", "LANG"])
            if (LanguageOf(Environment.GetEnvironmentVariable(name)) is { } found) return found;
        return DeviceLanguage.English;
    }

    [LibraryImport("kernel32")] private static unsafe partial int GetUserDefaultLocaleName(char* name, int size);

    static unsafe string WindowsLocale()
    {
        char* name = stackalloc char[85];
        // The call returns 0 when it fails; the empty text then becomes null in LanguageOf.
        return GetUserDefaultLocaleName(name, 85) > 0 ? new string(name) : "";
    }

    const string Foundation = "/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation";
    [LibraryImport(Foundation)] private static partial nint CFLocaleCopyPreferredLanguages();
    [LibraryImport(Foundation)] private static partial nint CFArrayGetValueAtIndex(nint array, nint index);
    [LibraryImport(Foundation)] private static unsafe partial byte CFStringGetCString(nint text, byte* buffer, nint size, uint encoding);
    [LibraryImport(Foundation)] private static partial void CFRelease(nint thing);

    static unsafe string MacLocale()
    {
        const uint Utf8 = 0x08000100;
        byte* name = stackalloc byte[85];
        nint languages = CFLocaleCopyPreferredLanguages();
        bool read = CFStringGetCString(CFArrayGetValueAtIndex(languages, 0), name, 85, Utf8) != 0;
        // The array is ours to release, but its text belongs to it, so the text is copied out
        // before.
        CFRelease(languages);
        return read ? Marshal.PtrToStringUTF8((nint)name)! : "";
    }
}
