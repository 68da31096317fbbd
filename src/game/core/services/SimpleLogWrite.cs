using System.IO;

namespace Game;

// Where the game leaves lines for developers' own log files. Nothing is written: who needs them lets them out here.
public static class SimpleLogWrite
{
    public static bool isPVPLogWrite;
    public static int sendLog_count, receiveLog_count;
    static readonly bool reset = Statics.OnReset(() => (isPVPLogWrite, sendLog_count, receiveLog_count) = (false, 0, 0));

    public static void LogTextWriteFile(string fileName, string text) { }

    public static void GamePVPSendLog(string fileName, string text)
    {
        if (isPVPLogWrite) LogTextWriteFile(fileName, Line(++sendLog_count, "SEND", text));
    }

    public static void GamePVPReceiveLog(string fileName, string text)
    {
        if (isPVPLogWrite) LogTextWriteFile(fileName, Line(++receiveLog_count, "RECEIVE", text));
    }

    static string Line(int number, string way, string text) => $"[{number}] [{Clock.Local:yyyy/MM/dd HH:mm:ss}] [{way}] - {text}";

    // Only within the data folder.
    public static void Delete_LogTextWriteFile(string fileName)
    {
        string folder = Path.GetFullPath(Files.DataFolder) + Path.DirectorySeparatorChar, path = Path.GetFullPath(folder + fileName);
        if (path.StartsWith(folder, StringComparison.Ordinal)) Files.Delete(path);
    }
}
