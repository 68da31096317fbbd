/*
 * Chooses the drawing qualities for this device from a table in JSON. Initialize loads the table,
 * then SetCurrentGraphicDeviceInfo compares its keywords with the device's names and gathers the
 * ids that fit. SetCurrentGraphicDeviceInfoFromID copies the chosen entry's texts and turns them
 * into the enum fields that GetDefaultGraphicLevel reads. The table must be loaded before the
 * comparison, and the outcome is also written to a file.
 */
using System.Globalization;

namespace Game;

// Knows what this device can draw: finds it in a table by the names of its graphics processor and its model.
public sealed class GraphicDeviceInfoManager() : BaseApp(_WRITE_FILE_NAME)
{
    const string _FILE_NAME = "ETC/graphicDeviceInfo", _WRITE_FILE_NAME = "graphicDeviceInfo.txt";
    const int Unknown = 1;      // the entry for all that no keyword fits

    public readonly GraphicDeviceInfo _CurrentGraphicDeviceInfo = new();
    readonly List<GraphicDeviceInfo> _graphicDeviceInfoList = [];
    // Entries whose keyword fits: of the processor, and also of the model.
    readonly List<int> _extractGraphicDevice = [], _extranctdeviceModel = [];

    /// <summary>
    /// These values hold until an entry is found, so also when the table cannot be read.
    /// </summary>
    public eGraphicQuality eCurrentGraphicLowLevelQuality = eGraphicQuality.Low;
    public eGraphicQuality eCurrentGraphicDefaultQuality = eGraphicQuality.Nomal;
    public eGraphicQuality eCurrentGraphicMaxQuality = eGraphicQuality.Nomal;

    public override void Initialize()
    {
        LoadGraphicDeviceInfo();
        SetCurrentGraphicDeviceInfo();
    }

    /// <summary>
    /// A missing asset is passed on as an empty text.
    /// </summary>
    public void LoadGraphicDeviceInfo() =>
        LoadGraphicDeviceInfo(Assets.Get<PlainText>(_FILE_NAME) is var file && file != null ? file.Text : "");

    public void LoadGraphicDeviceInfo(string table)
    {
        // Cleared before reading: a second load replaces the first, and a failed one leaves no old
        // entries.
        _graphicDeviceInfoList.Clear();
        if (JsonRecord.Read(table, out List<GraphicDeviceInfo> entries)) _graphicDeviceInfoList.AddRange(entries);
        else Log.Error("The table of graphics devices cannot be read.");
    }

    public void SetCurrentGraphicDeviceInfo()
    {
        // The first id in each list decides, so ids from an earlier call must not remain.
        _extractGraphicDevice.Clear();
        _extranctdeviceModel.Clear();
        // The names are put in lower case but the keywords are not, so a keyword with a capital
        // letter never fits.
        _CurrentGraphicDeviceInfo.deviceModel = Device.Current.Model.ToLowerInvariant();
        _CurrentGraphicDeviceInfo.graphicsDeviceName = Device.Current.Graphics.ToLowerInvariant();
        foreach (var entry in _graphicDeviceInfoList)
        {
            // The model is compared only for entries whose processor fits.
            if (!FitsProcessor(entry.graphicsDeviceKey)) continue;
            _extractGraphicDevice.Add(entry.id);
            ExtractDeviceModel(entry);
        }
        bool model = _extranctdeviceModel.Count > 0, processor = _extractGraphicDevice.Count > 0;
        // A model goes before a processor, and within each list the order of the table decides. If
        // entries 5 and 9 fit the processor and 9 also the model, 9 is taken; without the model it
        // would be 5.
        SetCurrentGraphicDeviceInfoFromID(model ? _extranctdeviceModel[0] : processor ? _extractGraphicDevice[0] : Unknown,
            processor, model);
        Files.Write(mFilePath, JsonRecord.Write(_CurrentGraphicDeviceInfo));
    }

    void ExtractDeviceModel(GraphicDeviceInfo entry)
    {
        // An empty keyword would be found in every name, so those shorter than two characters are
        // passed over.
        if (entry.deviceModelKey.Length > 1 && _CurrentGraphicDeviceInfo.deviceModel.Contains(entry.deviceModelKey))
            _extranctdeviceModel.Add(entry.id);
    }

    // The letters and the digits may stand apart in the name: "Family(TM) 530".
    bool FitsProcessor(string keyword)
    {
        // "family 530" becomes "family" and "530", and each is looked for by itself. Digits also
        // fit inside a longer number: "family 53" fits the same name, so the more exact entry must
        // stand first in the table.
        string name = _CurrentGraphicDeviceInfo.graphicsDeviceName, letters = "", digits = "";
        foreach (char c in keyword)
            if (char.IsAsciiDigit(c)) digits += c;
            else if (c != ' ') letters += c;
        // A keyword without digits fits by its letters alone; one without letters never fits.
        return letters != "" && name.Contains(letters) && name.Contains(digits);
    }

    public GraphicDeviceInfo? GetGraphicDeviceInfo(int id) => _graphicDeviceInfoList.Find(entry => entry.id == id);
    /// <summary>
    /// When an id occurs twice this takes the last entry, while GetGraphicDeviceInfo takes the
    /// first.
    /// </summary>
    public string GetGraphicDeviceKey(int id) => _graphicDeviceInfoList.FindLast(entry => entry.id == id)?.graphicsDeviceKey ?? "";

    public void SetCurrentGraphicDeviceInfoFromID(int id, bool bfindGraphicDevice, bool bfindModel)
    {
        // An id that is not in the table leaves all values as they were, the found marks included.
        if (GetGraphicDeviceInfo(id) is not { } entry) return;
        var current = _CurrentGraphicDeviceInfo;
        (current.foundGragphicDeviceKey, current.foundModelKey) = (bfindGraphicDevice, bfindModel);
        (current.graphicsLowLevelQuality, current.graphicsDefaultQuality) = (entry.graphicsLowLevelQuality, entry.graphicsDefaultQuality);
        (current.graphicsMinQuality, current.graphicsMaxQuality) = (entry.graphicsMinQuality, entry.graphicsMaxQuality);
        current.graphicsPostEffect = entry.graphicsPostEffect;
        eCurrentGraphicLowLevelQuality = Quality(entry.graphicsLowLevelQuality);
        eCurrentGraphicDefaultQuality = Quality(entry.graphicsDefaultQuality);
        eCurrentGraphicMaxQuality = Quality(entry.graphicsMaxQuality);
    }

    /// <summary>
    /// An empty text means Low. Any other must be a whole number, or int.Parse throws; whether
    /// eGraphicQuality names that number is not checked.
    /// </summary>
    static eGraphicQuality Quality(string number) =>
        number == "" ? eGraphicQuality.Low : (eGraphicQuality)int.Parse(number, CultureInfo.InvariantCulture);

    // The step in the settings that stands for the default quality; 0 for those between the steps.
    public int GetDefaultGraphicLevel() => eCurrentGraphicDefaultQuality switch
    {
        eGraphicQuality.High => 3,
        eGraphicQuality.Nomal => 2,
        eGraphicQuality.Low => 1,
        _ => 0,
    };
}
