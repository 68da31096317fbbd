namespace Game;

// The server's list of all items on sale, kept until a newer one is announced.
public sealed partial class SellItemList() : BaseApp(_VERSION_FILE_NAME)
{
    const string _VERSION_FILE_NAME = "SellItemList.ver";

    Version _version;

    public int _itemCount { get; private set; }
    public SellItemListData SellItemListData { get; } = new();

    public override void Initialize()
    {
        JsonTree.Read(Files.ReadText(mFilePath), out var file);
        _itemCount = (int)file["count"].Number(-1);
        if (_itemCount < 0 || !SetVersion(file["version"].Text))
        {
            _version.Set("0.0.0");
            _itemCount = 0;
        }
        SellItemListData.Load(_itemCount);
    }

    bool SetVersion(string text)
    {
        try
        {
            _version.Set(text);
            return true;
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            return false;
        }
    }

    // What is no version is no news.
    public bool CheckNewVersion(string version)
    {
        try
        {
            return _version.CheckNewVersion(version);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            return false;
        }
    }

    // The rows first: after a failure in between the list counts as old and comes again.
    public void Save(string version, WebProcessor.JSResult rows)
    {
        if (!SellItemListData.Save(rows)) return;
        _version.Set(version);
        _itemCount = rows.GetIndexLength();
        var members = new Dictionary<string, string> { ["version"] = version, ["count"] = _itemCount.ToString() };
        Files.Write(mFilePath, JsonRecord.Write(members));
    }
}
