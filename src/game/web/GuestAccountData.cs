namespace Game;

// The account of a player who logs in without any provider: a text that only this installation knows.
public static class GuestAccountData
{
    public const string FileName = "GuestAccountInfo";

    public static bool IsFileExists() => Files.Exists(FileName);
    public static void CreateGeustAccountData() => Files.Write(FileName, Device.Current.InstallationId, Files.Utf16);
    public static string LoadGuestAccountData() => Files.ReadText(FileName, Files.Utf16) ?? "";
}
