using System.Globalization;
using System.Numerics;

namespace Game;

public partial class WebProcessor
{
    // The rows of a web reply: texts by their column. A look-up never fails.
    public sealed class JSResult
    {
        const string Stamp = "yyyyMMddHHmmss";

        Dictionary<string, string>[] rows = [];

        public JSResult(int indexCnt) => Init(indexCnt);

        public void Init(int indexCnt)
        {
            rows = new Dictionary<string, string>[indexCnt];
            for (int i = 0; i < indexCnt; i++) rows[i] = [];
        }

        // Empties the rows; their number stays.
        public void Clear()
        {
            foreach (var row in rows) row.Clear();
        }

        // Takes the "rows" of a reply: an array of flat objects.
        public void Fill(JsonTree reply)
        {
            if (reply.Count == rows.Length) Clear();
            else Init(reply.Count);
            int index = 0;
            foreach (var row in reply.Items)
            {
                foreach (var (name, value) in row.Members) rows[index][name] = value.Text;
                index++;
            }
        }

        public void Add(string key, string value, int index) => rows[index].Add(key, value);

        public int GetIndexLength() => rows.Length;

        public string GetValue(string key, int index) =>
            (uint)index < (uint)rows.Length && rows[index].TryGetValue(key, out string? value) ? value : "";

        public bool ContainsKey(string key, int index) => (uint)index < (uint)rows.Length && rows[index].ContainsKey(key);

        // 0 for a text that is no such number.
        public T GetValue<T>(string key, int index) where T : struct, INumberBase<T>
        {
            var style = typeof(T) == typeof(float) ? NumberStyles.Float : NumberStyles.Integer;
            return T.TryParse(GetValue(key, index), style, CultureInfo.InvariantCulture, out var value) && T.IsFinite(value)
                ? value : default;
        }

        public bool IsYes(string key, int index) => GetValue(key, index) == "Y";

        // The zero date for an empty text; one of another form than Stamp is an error. Records use ReadStamp.
        public DateTime GetDateTime(string key, int index) =>
            GetValue(key, index) is { Length: > 0 } text ? DateTime.ParseExact(text, Stamp, CultureInfo.InvariantCulture) : default;

        // Reads a date in the form of Stamp, if there is one.
        // False when the column holds anything else: the field stays, the log names the column.
        public bool ReadStamp(string key, int index, ref DateTime field)
        {
            if (GetValue(key, index).Length == 0) return true;
            if (!DateTime.TryParseExact(GetValue(key, index), Stamp, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date))
                return Unreadable(key);
            field = date;
            return true;
        }

        // Reads a date as people write it, the zero date when empty. False as above.
        public bool ReadDate(string key, int index, ref DateTime field)
        {
            if (!UIUtil.TryParseDate(GetValue(key, index), out var date)) return Unreadable(key);
            field = date;
            return true;
        }

        // Never with the text itself: replies hold what only the player may know.
        public static bool Unreadable(string key)
        {
            Log.Warn($"Unreadable column \"{key}\"");
            return false;
        }

        // Makes one record of each row, up to so many rows; those that cannot be read are left out.
        public void ReadRows<T>(List<T> list, int most = int.MaxValue) where T : IReplyRow, new()
        {
            for (int i = 0; i < rows.Length && i < most; i++)
            {
                var record = new T();
                if (record.SetData(this, i)) list.Add(record);
            }
        }

        public void GetRaw(out Dictionary<string, string>[] rows) => rows = this.rows;

        public string Serialize() => JsonRecord.Write(rows);
    }
}
