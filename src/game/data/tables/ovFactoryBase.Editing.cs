namespace Game;

// What a tool that edits tables needs; the game itself reads none of it.
public abstract partial class ovFactoryBase
{
    public const int LABEL_WIDTH = 150, LAYOUT_WIDTH = 400, BUTTON_WIDTH = 150;
    public static string lastSuccessDirectoryName = "";
    static readonly bool reset = Statics.OnReset(() => lastSuccessDirectoryName = "");

    public EFactoryViewMode eViewMode;
    public ovFactoryItemBase? currentSelectedItem;
    public string excelImportpath = "";         // of the spreadsheet that the table came from

    public string FactoryName => name;
    public string importpath => excelImportpath;
    public string strTypeFactory => GetBaseTypeFactory().FullName!;
    public string strTypeFactoryAssembly => GetBaseTypeFactory().Assembly.GetName().Name!;

    // What new records are made as.
    public virtual Type GetInstaceTypeFactory() => GetBaseTypeFactory();

    // The first record with that key, also before the table is indexed.
    public ovFactoryItemBase? GetItemInEditor(int index) => listItems.Find(item => item != null && item.iFactoryIndex == index);

    // A new record, not yet in the list; none when the table holds no such type.
    public ovFactoryItemBase? CreateNewItem(Type? type)
    {
        if (type == null || type.IsAbstract || !type.IsAssignableTo(GetBaseTypeFactory())) return null;
        var item = (ovFactoryItemBase)DataType.Of(type).Make();
        item.TellRead();
        return item;
    }
}

// How a table is shown for editing.
public enum EFactoryViewMode { ItemFoldOut, ExcelType }
