using System.Globalization;

namespace Game;

// When each offer may show itself again, by the device's clock.
public sealed partial class PromotionData() : BaseApp("PromotionPackageList.dat")
{
    const int LastViewType = 5;         // older files have an entry for each kind of view; it counts for the offer that it names

    public sealed class _promotiondata
    {
        public int itemid;
        public string date = "";
    }

    public Dictionary<int, _promotiondata> PromotionLists { get; } = [];      // by an offer's item number

    public override void Initialize()
    {
        PromotionLists.Clear();
        Load();
    }

    // False when there was no good file; one with what could be read then takes its place.
    public bool Load()
    {
        string? text = Files.ReadText(mFilePath);
        bool good = JsonTree.Read(text, out var file) && file.IsObject && (file.Count > 0 || text!.Length <= 2);
        foreach (var (name, entry) in file.Members)
        {
            good = int.TryParse(name, NumberStyles.Integer, CultureInfo.InvariantCulture, out int key) && entry.IsObject;
            if (!good) break;
            int itemid = (int)entry["itemid"].Number();
            PromotionLists[key <= LastViewType ? itemid : key] = new() { itemid = itemid, date = entry["date"].Text };
        }
        if (!good) Save();
        return good;
    }

    public bool Save()
    {
        var members = new Dictionary<string, _promotiondata>();
        foreach (var (key, entry) in PromotionLists) members[key.ToString(CultureInfo.InvariantCulture)] = entry;
        return Files.Write(mFilePath, JsonRecord.Write(members));
    }

    // An entry keeps the item that it was made for.
    public void InputData(int key, int itemid, DateTime time)
    {
        if (!PromotionLists.TryGetValue(key, out var entry)) PromotionLists[key] = entry = new() { itemid = itemid };
        entry.date = time.ToString(CultureInfo.InvariantCulture);
    }

    public void SetNextDate(int key, int itemid, int minute)
    {
        InputData(key, itemid, Clock.Local.AddMinutes(minute));
        Save();
    }

    public void SetNextTomorrow(int key, int itemid)
    {
        InputData(key, itemid, Clock.Local.Date.AddDays(1));
        Save();
    }
}
