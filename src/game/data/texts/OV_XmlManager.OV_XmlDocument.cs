/*
 * Keeps one XML table in memory: records by positive id, each a map from column name to element.
 * Load empties the store, reads the rows and hands each to Add. The getters go through Get, which
 * answers an unknown id or column with one shared empty element, so such a lookup yields an empty
 * text, 0 or false.
 */
using System.Linq;

namespace Game;

public sealed partial class OV_XmlManager
{
    public sealed partial class OV_XmlDocument
    {
        const string UnlockKey = "UnlockIndex";         // of every table but that of the texts

        static readonly OV_XmlElement emptyElement = new("");

        readonly Dictionary<int, Dictionary<string, OV_XmlElement>> records = [];

        // After a mistake the records before it stay.
        public bool Load(string path)
        {
            records.Clear();
            try
            {
                var text = Assets.Get<PlainText>(path);
                if (text == null) throw new System.IO.FileNotFoundException("There is no table " + path);
                // ToList reads the whole text before the first Add, so malformed XML leaves no
                // records at all.
                var nodes = XmlRows.Read(text.Text, XML.Record).ToList();
                NodesCount = nodes.Count;
                string key = path == LanguageManager.TablePath ? XML.Key : UnlockKey;
                foreach (var node in nodes) Add(node, key);
                return true;
            }
            catch (Exception e) when (e is System.IO.IOException or System.Xml.XmlException or ArgumentException)
            {
                Log.Error(path + ": " + e.Message);
                return false;
            }
        }

        void Add(List<(string Name, string Text)> node, string keyColumn)
        {
            int key = XML.InvalidId;
            var columns = new Dictionary<string, OV_XmlElement>(node.Count);
            foreach (var (name, text) in node)
            {
                if (name == keyColumn && !(int.TryParse(text, out key) && key > XML.InvalidId)) return;
                columns[name] = new(text);
            }
            // A row without the key column still has key 0 here and is dropped. A repeated id
            // throws ArgumentException, which ends Load with false.
            if (key > XML.InvalidId) records.Add(key, columns);
        }

        OV_XmlElement Get(int id, string column) =>
            records.TryGetValue(id, out var columns) && columns.TryGetValue(column, out var element) ? element : emptyElement;

        public string GetString(int id, string column) => Get(id, column).stringValue;
        /// <summary>
        /// Goes through float: "2.9" gives 2, and whole numbers above 16777216 may be rounded.
        /// </summary>
        public int GetInt(int id, string column) => (int)GetFloat(id, column);
        public float GetFloat(int id, string column) => Get(id, column).readOnlyValues is [var first, ..] ? first : XML.InvalidValue;
        /// <summary>
        /// The word "true" is no number, so it reads as false.
        /// </summary>
        public bool GetBool(int id, string column) => GetFloat(id, column) != XML.InvalidValue;
        public IReadOnlyList<float> GetValues(int id, string column) => Get(id, column).readOnlyValues;

        public bool Unload() => true;
    }
}
