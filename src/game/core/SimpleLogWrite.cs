using System.IO;

namespace Game;

// Where the game leaves lines for developers' own log files. Nothing is written: who needs them lets them out here.
public static class SimpleLogWrite
{
    public static void LogTextWriteFile(string fileName, string text) { }
    public static void GamePVPSendLog(string fileName, string text) { }
    public static void GamePVPReceiveLog(string fileName, string text) { }

    // Only within the data folder.
    public static void Delete_LogTextWriteFile(string fileName)
    {
        string folder = Path.GetFullPath(Files.DataFolder) + Path.DirectorySeparatorChar, path = Path.GetFullPath(folder + fileName);
        if (path.StartsWith(folder, StringComparison.Ordinal)) Files.Delete(path);
    }
}
