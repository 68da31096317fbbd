using System.Linq;

namespace Game;

// The account of a player who logs in without any provider: a text that only this installation knows.
public static class GuestAccountData
{
    public const string FileName = "GuestAccountInfo";

    public static bool IsFileExists() => Files.Exists(FileName);
    public static void CreateGeustAccountData() => Keep(Device.Current.InstallationId);
    public static string LoadGuestAccountData() => Files.ReadText(FileName, Files.Utf16) ?? "";

    // The installation knows its text too. Where the two differ, one of them has been damaged.
    public static bool IsDoubtful => LoadGuestAccountData() is not "" and var text && text != Device.Current.InstallationId;

    public static void Keep(string text) => Files.Write(FileName, text, Files.Utf16);

    public static bool IsReadable(string text) => text.All(letter => char.IsAsciiLetterOrDigit(letter) || letter == '-');
}
