using System.Linq;

namespace Game;

// Reads a data table: README.md beside the tables tells their form.
// It goes on after a mistake, so that one look shows them all.
public sealed class TableReader
{
    // Told of every value that names something else, with its line and its record.
    public static Action<AssetFile, int, ovFactoryItemBase, Type, object>? Referred;

    readonly AssetFile file;
    readonly ovFactoryBase table;
    readonly string[] lines;
    readonly Dictionary<int, int> lineOfKey = [];
    Type record;
    ovFactoryItemBase? item;                    // the one being read
    TableColumn?[]? columns;
    int line, head;                             // counted from 1

    public static void Install()
    {
        DataType.Know(typeof(TableReader).Assembly);    // the files name types of this assembly
        Assets.Register(".table", Read);
        Values.Register<s_Recoil>(text => s_Recoil.Parse(text));
    }

    public static ovFactoryBase Read(AssetFile file)
    {
        string[] lines = file.Text.Split('\n');
        int first = Array.FindIndex(lines, text => !IsEmpty(text));
        string[] words = first < 0 ? [] : lines[first].Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        if (words.Length is not (2 or 4) || words[0] != "table"
            || DataType.Named(words[1]) is not { } type || !type.IsSubclassOf(typeof(ovFactoryBase)))
            throw file.Fail(first + 1, "Expected: table TYPE [network ID]");
        var table = (ovFactoryBase)DataType.Of(type).Make();
        table.Name = file.Name;
        if (words.Length == 4)
        {
            if (words[2] != "network" || !int.TryParse(words[3], out table.netPackageID))
                throw file.Fail(first + 1, "Expected: table TYPE [network ID]");
            table.bIncludeNetPackageBuild = true;
        }
        new TableReader(file, table, lines).Read(first + 1);
        return table;
    }

    TableReader(AssetFile file, ovFactoryBase table, string[] lines) =>
        (this.file, this.table, this.lines, record) = (file, table, lines, table.GetBaseTypeFactory());

    void Read(int from)
    {
        table.listItems.Capacity = lines.Length - from;
        for (int i = from; i < lines.Length; i++)
        {
            line = i + 1;
            if (IsEmpty(lines[i])) continue;
            if (lines[i].StartsWith("record ")) Begin(lines[i]["record ".Length..].Trim());
            else if (columns == null) (columns, head) = (ReadHead(lines[i]), line);
            else ReadRow(lines[i]);
        }
    }

    static bool IsEmpty(string text) => text.StartsWith('#') || string.IsNullOrWhiteSpace(text);

    // What follows are records of a more special type, with a head line of their own.
    void Begin(string name)
    {
        columns = null;
        if (DataType.Named(name) is { } type && type.IsAssignableTo(table.GetBaseTypeFactory())) record = type;
        else Fail($"'{name}' is no record of this table.");
    }

    TableColumn?[] ReadHead(string text)
    {
        string[] names = text.Split('|', StringSplitOptions.TrimEntries);
        for (int i = 1; i < names.Length; i++)
            // Beside the one before it.
            if (names[i].StartsWith('.')) names[i] = names[i - 1][..Math.Max(0, names[i - 1].LastIndexOf('.'))] + names[i];
        var head = Array.ConvertAll(names, name => TableColumn.Find(record, name, Fail));
        foreach (var twice in head.Where(column => column != null).GroupBy(column => column!.Name).Where(group => group.Count() > 1))
            Fail($"There are two columns '{twice.Key}'.");
        return head;
    }

    void ReadRow(string text)
    {
        item = (ovFactoryItemBase)DataType.Of(record).Make();
        int number = 0;
        foreach (var range in text.AsSpan().Split('|'))
        {
            if (number == columns!.Length) { Fail($"There are more cells than the {number} columns."); break; }
            var cell = text.AsSpan(range).Trim();
            if (cell.StartsWith('=')) cell = Above(cell[1..], number);
            if (columns[number++] is { } column && cell.Length > 0) column.Set(item, cell.ToString(), this);
        }
        if (number < columns!.Length) Fail($"There are {number} cells for {columns.Length} columns.");
        if (!lineOfKey.TryAdd(item.iFactoryIndex, line))
            Fail($"The key {item.iFactoryIndex} stands in line {lineOfKey[item.iFactoryIndex]} already.");
        item.OwnerFactory = table;
        item.TellRead();
        item.Name = item.strRepresentName;
        table.listItems.Add(item);
    }

    // What stands in this column in the row of that key.
    ReadOnlySpan<char> Above(ReadOnlySpan<char> key, int column)
    {
        if (!int.TryParse(key, out int index) || !lineOfKey.TryGetValue(index, out int row) || row < head)
        {
            Fail($"'={key}' names no row above this one.");
            return "";
        }
        string cell = lines[row - 1].Split('|', StringSplitOptions.TrimEntries)[column];
        return cell.StartsWith('=') ? Above(cell.AsSpan(1), column) : cell;
    }

    internal void Fail(string message) => Log.Error(file.Fail(line, message).ToString());

    // A record of another table; the tables lie side by side and bear the names of their records.
    internal ovFactoryItemBase? Record(Type type, string key)
    {
        var found = int.TryParse(key, out int index) && Assets.Get(typeof(ovFactoryBase), type.Name[2..], file) is ovFactoryBase other
            ? other.listItems.Find(item => item.iFactoryIndex == index) : null;
        if (found == null) Fail($"There is no {type.Name} {key}.");
        return found;
    }

    // One that comes with the program: a table outlives the bundles of a match.
    internal object? Template(string name)
    {
        object? found = Assets.Get(typeof(SceneObject), name, file);
        if (found == null) Fail($"There is no template '{name}'.");
        return found;
    }

    internal void Refer(Type to, object value) => Referred?.Invoke(file, line, item!, to, value);
}
