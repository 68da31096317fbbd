/*
 * Turns a column heading into paths of fields and array places, then writes cells along them. Find
 * parses the heading for a record type, or gives null when it cannot. Set takes a record and a
 * cell and goes one of three ways: a single value, a list split from the cell, or one value in
 * each of several elements. TableReader supplies records and templates and hears of errors,
 * Values.Read handles plain values, and Put stores the result, making what is missing on the way.
 * A column keeps no state between cells, so it serves any number of records.
 */
using System.Globalization;
using System.Reflection;

namespace Game;

// A column of a data table and the field that it fills:
//   Field            a value; of a list, all its elements, parted by ";"
//   Field.Part       a field of the record in a field; Field.0.Part of the first record in a list
//   Field[5].Part    one field of each of five records: "10" fills all, "10;12;15;19;24" each, "10..24" runs evenly from the
// first to the last
//   Field[].Part     the same with as many records as the first such column has values
//   Field(a b)       a list of records, "1 2; 3 4", with the named fields in their order
sealed class TableColumn
{
    // A field of a record, or a place in a list.
    readonly record struct Place(StoredField? Field, int Index, Type? To);

    readonly Place[] way;                       // to the value, or to the list
    readonly Place[] inside = [];               // from an element of the list to the value
    readonly Place[] parts = [];                // of a record in a cell
    readonly Type item;                         // of the value in an element of the list
    /// <summary>
    /// 0 means a heading without square brackets, which keeps Set away from FillEach.
    /// </summary>
    readonly int count;                         // of records to fill; -1: as many as there are values

    public string Name { get; }

    readonly Type end;                          // of the value or of the list

    TableColumn(string name, Place[] way, Type end, Place[] inside, Type item, Place[] parts, int count) =>
        (Name, this.way, this.end, this.inside, this.item, this.parts, this.count) = (name, way, end, inside, item, parts, count);

    /// <summary>
    /// Splits the heading before resolving it: "Guns[5].Power" gives the path "Guns", the count 5
    /// and the inner path "Power"; "Guns(a b)" gives the path "Guns" and the fields "a b".
    /// </summary>
    public static TableColumn? Find(Type record, string name, Action<string> fail)
    {
        string path = name, inner = "", fields = "";
        int count = 0;
        if (name.IndexOf('[') is > 0 and var open)
        {
            int close = name.IndexOf(']', open);
            if (close == open + 1) count = -1;
            else if (close < 0 || !int.TryParse(name[(open + 1)..close], out count)
                || count < 1) { fail($"'{name}' is no column: write Field[5].Part."); return null; }
            (path, inner) = (name[..open], name[(close + 1)..].TrimStart('.'));
        }
        else if (name.IndexOf('(') is > 0 and var bracket) (path, fields) = (name[..bracket], name[(bracket + 1)..].TrimEnd(')'));
        var way = Follow(record, path, name, fail, out var end);
        if (way == null) return null;
        var item = ItemOf(end);
        // Brackets of either kind need an array at the end of the path; past this check item may
        // be used as not null wherever inner or fields is set.
        if (item == null && (count != 0 || fields != "")) { fail($"'{path}' is no list."); return null; }
        var value = item ?? end;
        // The inner path replaces value with the type at its own end, so that cells are read as
        // that field's type and not as the element's.
        var inside = inner == "" ? [] : Follow(item!, inner, name, fail, out value);
        var parts = fields == "" ? [] : Parts(item!, fields, name, fail);
        return inside == null || parts == null ? null : new(name, way, end, inside, value, parts, count);
    }

    static Place[]? Parts(Type record, string fields, string name, Action<string> fail)
    {
        var names = fields.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var parts = new Place[names.Length];
        for (int i = 0; i < parts.Length; i++)
        {
            // Each name must be a single step, because Element sets the parts directly on the
            // record.
            if (Follow(record, names[i], name, fail, out _) is not [var place]) return null;
            parts[i] = place;
        }
        return parts;
    }

    /// <summary>
    /// Walks types only, with no record at hand, and leaves in end the type reached.
    /// "Waves.0.Power" becomes a field, the place 0 and a field again; the number counts as a place
    /// only where the type so far is an array.
    /// </summary>
    static Place[]? Follow(Type type, string path, string name, Action<string> fail, out Type end)
    {
        var names = path.Split('.');
        var places = new Place[names.Length];
        end = type;
        for (int i = 0; i < names.Length; i++)
            if (ItemOf(end) is { } item && int.TryParse(names[i], NumberStyles.None, CultureInfo.InvariantCulture, out int index))
            {
                places[i] = new(null, index, null);
                end = item;
            }
            else if (DataType.Of(end).Field(names[i]) is { } field)
            {
                places[i] = new(field, 0, field.Info.GetCustomAttribute<ReferAttribute>()?.To);
                end = field.Type;
            }
            else
            {
                fail($"There is no column '{name}': {end.Name} has no field '{names[i]}'.");
                return null;
            }
        return places;
    }

    static Type? ItemOf(Type type) => type.IsArray ? type.GetElementType() : null;

    /// <summary>
    /// A value that cannot be read comes back as null and is not stored, so a field keeps what it
    /// had and a new list its default at that place.
    /// </summary>
    public void Set(object record, string cell, TableReader reader)
    {
        var element = ItemOf(end);
        if (element == null) Put(record, way, 0, Value(way[^1].To, end, cell, reader));
        else if (count != 0) FillEach(record, element, cell, reader);
        else
        {
            string[] texts = cell.Split(';', StringSplitOptions.TrimEntries);
            var list = Array.CreateInstance(element, texts.Length);
            for (int i = 0; i < texts.Length; i++)
                if ((parts.Length > 0 ? Element(element, texts[i], reader) : Value(way[^1].To, element, texts[i], reader)) is { } value)
                    list.SetValue(value, i);
            Put(record, way, 0, list);
        }
    }

    object Element(Type type, string text, TableReader reader)
    {
        var element = DataType.Of(type).Make();
        string[] texts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (texts.Length != parts.Length) reader.Fail($"'{text}' does not have the {parts.Length} parts of {Name}.");
        // The shorter of the two lengths bounds the loop, so a wrong number of parts cannot run
        // past either array.
        for (int i = 0; i < Math.Min(texts.Length, parts.Length); i++)
            if (Value(parts[i].To, parts[i].Field!.Type, texts[i], reader) is { } value) parts[i].Field!.Info.SetValue(element, value);
        return element;
    }

    void FillEach(object record, Type type, string cell, TableReader reader)
    {
        string[] texts = cell.Split(';', StringSplitOptions.TrimEntries);
        var list = (Array?)Get(record);
        // Without a fixed count, a list that already has elements sets the number. If one column
        // gave three values, a later one with the single text "7" fills all three.
        int count = this.count > 0 ? this.count : list is { Length: > 0 } ? list.Length : texts.Length;
        // A list of the right length is kept, since other columns may have filled its records; any
        // other length is replaced by a new list.
        if (list == null || list.Length != count) Put(record, way, 0, list = Array.CreateInstance(type, count));
        // Only numbers can run as a span; for other types two dots are part of the text.
        int dots = item == typeof(int) || item == typeof(float) ? cell.IndexOf("..", StringComparison.Ordinal) : -1;
        float first = 0, last = 0;
        if (dots > 0 && !(Number(cell.AsSpan(0, dots), out first) && Number(cell.AsSpan(dots + 2), out last)))
            reader.Fail($"'{cell}' is no span of numbers for {Name}.");
        if (dots < 0 && texts.Length != 1 && texts.Length != count) reader.Fail($"{Name} needs one value or {count}, not {texts.Length}.");
        var to = inside.Length > 0 ? inside[^1].To : way[^1].To;
        // The first text is read once and stays in value, so a lone text is repeated for each
        // element.
        object? value = dots < 0 ? Value(to, item, texts[0], reader) : null;
        for (int i = 0; i < count; i++)
        {
            // The share runs from 0 to 1 over the elements; a single element takes the first
            // number, which also avoids dividing by zero.
            if (dots > 0) value = Between(item, first, last, count > 1 ? (float)i / (count - 1) : 0);
            else if (i > 0 && i < texts.Length) value = Value(to, item, texts[i], reader);
            if (inside.Length == 0) list.SetValue(value, i);
            else
            {
                // An existing record is taken up again, so that several columns can each fill
                // their own field of it.
                var element = list.GetValue(i) ?? DataType.Of(type).Make();
                Put(element, inside, 0, value);
                list.SetValue(element, i);
            }
        }
    }

    static bool Number(ReadOnlySpan<char> text, out float number) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);

    /// <summary>
    /// "10..24" over five places gives 10, 13.5, 17, 20.5, 24. As int these become 10, 14, 17, 20,
    /// 24, because MathF.Round takes a half to the even neighbour.
    /// </summary>
    static object Between(Type type, float first, float last, float part)
    {
        float value = first + (last - first) * part;
        return type == typeof(int) ? (object)(int)MathF.Round(value) : MathF.Round(value, 4);
    }

    static object? Value(Type? to, Type type, string text, TableReader reader, string name)
    {
        // Records and templates are found by the reader and must be tested before the plain
        // values. Only a plain value is passed on to Refer, and only when its field carries a
        // ReferAttribute.
        if (type.IsSubclassOf(typeof(ovFactoryItemBase))) return reader.Record(type, text);
        if (type == typeof(SceneObject)) return reader.Template(text);
        var value = Values.Read(type, text);
        if (value == null) reader.Fail($"'{text}' is no {type.Name} for {name}.");
        else if (to != null) reader.Refer(to, value);
        return value;
    }

    object? Value(Type? to, Type type, string text, TableReader reader) => Value(to, type, text, reader, Name);

    /// <summary>
    /// Follows the way without making anything, unlike Put; the last step may yield null, which
    /// FillEach takes as a missing list.
    /// </summary>
    object? Get(object target)
    {
        foreach (var place in way)
            target = (place.Field != null ? place.Field.Info.GetValue(target) : ((Array)target).GetValue(place.Index))!;
        return target;
    }

    // Sets what lies at the end of the way, and makes what is missing on it.
    static void Put(object target, Place[] way, int at, object? value)
    {
        if (value == null) return;
        var (field, index, _) = way[at];
        if (at < way.Length - 1)
        {
            var type = field != null ? field.Type : target.GetType().GetElementType()!;
            var inner = field != null ? field.Info.GetValue(target) : ((Array)target).GetValue(index);
            // An array on the way must reach the place that the next step names: for place 2, a
            // missing list is made with three places.
            if (type.IsArray) inner = Longer((Array?)inner, type.GetElementType()!, way[at + 1].Index + 1);
            else inner ??= DataType.Of(type).Make();
            Put(inner, way, at + 1, value);
            // The inner object is stored back into its holder at each level, because it may be
            // new, a lengthened copy of the array, or a boxed struct whose change would otherwise
            // be lost.
            value = inner;
        }
        if (field != null) field.Info.SetValue(target, value);
        else ((Array)target).SetValue(value, index);
    }

    /// <summary>
    /// Never shortens: a list that is long enough comes back as it is, otherwise a copy whose added
    /// places hold the default, null for classes, which Put fills when it gets there.
    /// </summary>
    static Array Longer(Array? list, Type item, int length)
    {
        if (list != null && list.Length >= length) return list;
        var longer = Array.CreateInstance(item, length);
        list?.CopyTo(longer, 0);
        return longer;
    }
}
