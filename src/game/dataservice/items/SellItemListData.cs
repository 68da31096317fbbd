/*
 * Keeps the sale rows in memory and in a data file: Save writes a server reply to disk and then
 * copies it, while Load brings the file back.
 */
namespace Game;

public sealed class SellItemListData() : BaseApp(_DATA_FILE_NAME)
{
    const string _DATA_FILE_NAME = "SellItemList.dat";

    public Dictionary<string, string>[] SellItemLists { get; private set; } = [];

    public override void Initialize() { }

    public bool Load(int count)
    {
        if (count == 0 || !JsonRecord.Read<Dictionary<string, string>[]>(Files.ReadText(mFilePath), out var rows)) return false;
        SellItemLists = rows;
        return true;
    }

    // Keeps copies: the next reply takes the table.
    public bool Save(WebProcessor.JSResult rows)
    {
        // After a failed write the old rows stay, and SellItemList.Save keeps its old version too.
        if (!Files.Write(mFilePath, rows.Serialize())) return false;
        rows.GetRaw(out var raw);
        SellItemLists = Array.ConvertAll(raw, row => new Dictionary<string, string>(row));
        return true;
    }
}
