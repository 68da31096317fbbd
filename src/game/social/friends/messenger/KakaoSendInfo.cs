/*
 * Keeps a waiting time for each messenger friend in memory and in a JSON file. Initialize must run
 * first to read the file; after an invitation RefreshData starts the minute's wait, and
 * IsPossibleSend tells whether it is over.
 */
using System.Globalization;

namespace Game;

// When each friend of the messenger may be invited again, by the device's clock.
public sealed partial class KakaoSendInfo() : BaseApp("KakaoSendInfo.dat")
{
    static readonly TimeSpan NextSendTime = TimeSpan.FromMinutes(1);

    readonly Dictionary<string, DateTime> SendInfo = [];

    public override void Initialize()
    {
        SendInfo.Clear();
        Load();
    }

    // A damaged file gives what stands before the damage.
    public bool Load()
    {
        // The first start writes a file without entries.
        if (!Files.Exists(mFilePath))
        {
            Save();
            return false;
        }
        if (!JsonTree.Read(Files.ReadText(mFilePath), out var file) || !file.IsObject) return false;
        foreach (var (id, time) in file.Members)
        {
            if (!DateTime.TryParse(time.Text, CultureInfo.InvariantCulture, out var next)) return false;
            SendInfo[id] = next;
        }
        return true;
    }

    public bool Save()
    {
        var members = new Dictionary<string, string>();
        // This format has whole seconds, so a time read back can be a fraction earlier.
        foreach (var (id, next) in SendInfo) members[id] = next.ToString(CultureInfo.InvariantCulture);
        return Files.Write(mFilePath, JsonRecord.Write(members));
    }

    /// <summary>
    /// A friend without an entry may be invited at once.
    /// </summary>
    public bool IsPossibleSend(string uuid) => !SendInfo.TryGetValue(uuid, out var next) || Clock.Local >= next;

    public void RefreshData(string uuid)
    {
        SendInfo[uuid] = Clock.Local + NextSendTime;
        Save();
    }
}
