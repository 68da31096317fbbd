namespace Game;

// A table kept as XML: every "Node" is a record, found by its number, and each of its elements is a column.
public sealed partial class OV_XmlManager
{
    public static class XML
    {
        public const string Record = "Node", Key = "iFactoryIndex";
        public const char Separator = ';';
        public const int InvalidId = 0, InvalidValue = 0;
    }

    // Of the table that was read last, whoever asks.
    static int NodesCount;
    static readonly bool reset = Statics.OnReset(() => NodesCount = 0);

    static readonly OV_XmlDocument emptyDocument = new();

    readonly List<OV_XmlDocument> docs = [];

    public void Initialize(string path)
    {
        docs.Clear();
        var document = new OV_XmlDocument();
        if (!document.Load(path)) Log.Error("LanguageXML not Load");
        docs.Add(document);
    }

    public OV_XmlDocument GetXmlDoc() => docs.Count > 0 ? docs[0] : emptyDocument;

    public int GetNodesCount() => NodesCount;
}
