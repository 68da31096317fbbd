/*
 * Turns a column's heading into a path of fields and writes the text of cells through it into
 * records. Find resolves the heading by reflection, reports a bad one through fail and gives null.
 * Set then takes one of three ways: a single value goes through Value and Put, a list in one cell
 * is built anew, and a bracketed column goes to FillEach, which works on a list that several
 * columns may share. The column keeps nothing of a record, so one instance serves any number of
 * rows.
 */
using System.Globalization;
using System.Reflection;

namespace Game;

// A column of a data table and the field that it fills:
//   Field            a value; of a list, all its elements, parted by ";"
//   Field.Part       a field of the record in a field
//   Field[5].Part    one field of each of five records: "10" fills all, "10;12;15;19;24" each, "10..24" runs evenly from the first to the last
//   Field[].Part     the same with as many records as the first such column has values
//   Field(a b)       a list of records, "1 2; 3 4", with the named fields in their order
sealed class TableColumn
{
    /// <summary>
    /// A field on the way, with the type that its ReferAttribute names, or null without one.
    /// </summary>
    readonly record struct Place(StoredField Field, Type? To);

    readonly Place[] way;                       // to the value, or to the list
    readonly Place[] inside = [];               // from an element of the list to the value
    readonly Place[] parts = [];                // of a record in a cell
    readonly int count;                         // of records to fill; -1: as many as there are values

    public string Name { get; }

    TableColumn(string name, Place[] way, Place[] inside, Place[] parts, int count) => (Name, this.way, this.inside, this.parts, this.count) = (name, way, inside, parts, count);

    public static TableColumn? Find(Type record, string name, Action<string> fail)
    {
        string path = name, inner = "", fields = "";
        // Stays 0 without brackets, by which Set tells a list in one cell from a column that fills
        // one field of each record.
        int count = 0;
        if (name.IndexOf('[') is > 0 and var open)
        {
            int close = name.IndexOf(']', open);
            // "Field[]" gives -1 and "Field[5]" gives 5; "Field[0]", "Field[x]" and a bracket that
            // is never closed are refused.
            if (close == open + 1) count = -1;
            else if (close < 0 || !int.TryParse(name[(open + 1)..close], out count) || count < 1) { fail($"'{name}' is no column: write Field[5].Part."); return null; }
            (path, inner) = (name[..open], name[(close + 1)..].TrimStart('.'));
        }
        else if (name.IndexOf('(') is > 0 and var bracket) (path, fields) = (name[..bracket], name[(bracket + 1)..].TrimEnd(')'));
        var way = Follow(record, path, '.', name, fail, out var end);
        if (way == null) return null;
        var item = ItemOf(end);
        // Brackets and parentheses need an array. Past this check item is not null wherever it is
        // used below, since inner is only set along with a count.
        if (item == null && (count != 0 || fields != "")) { fail($"'{path}' is no list."); return null; }
        var inside = inner == "" ? [] : Follow(item!, inner, '.', name, fail, out end);
        var parts = fields == "" ? [] : Parts(item!, fields, name, fail);
        return inside == null || parts == null ? null : new(name, way, inside, parts, count);
    }

    static Place[]? Parts(Type record, string fields, string name, Action<string> fail)
    {
        var names = fields.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var parts = new Place[names.Length];
        for (int i = 0; i < parts.Length; i++)
        {
            if (Follow(record, names[i], '.', name, fail, out _) is not [var place]) return null;
            parts[i] = place;
        }
        return parts;
    }

    static Place[]? Follow(Type type, string path, char by, string name, Action<string> fail, out Type end)
    {
        var names = path.Split(by);
        var places = new Place[names.Length];
        end = type;
        for (int i = 0; i < names.Length; i++)
        {
            // A name is looked up in the type where the one before it ended: for "Stats.Hp", Stats
            // in the record, then Hp in the type of Stats. After the last name, end is the type of
            // the value itself.
            if (DataType.Of(end).Field(names[i]) is not { } field) { fail($"There is no column '{name}': {end.Name} has no field '{names[i]}'."); return null; }
            places[i] = new(field, field.Info.GetCustomAttribute<ReferAttribute>()?.To);
            end = field.Type;
        }
        return places;
    }

    /// <summary>
    /// Only arrays count as lists; a field of another collection type is read as a single value.
    /// </summary>
    static Type? ItemOf(Type type) => type.IsArray ? type.GetElementType() : null;

    public void Set(object record, string cell, TableReader reader)
    {
        var last = way[^1];
        var item = ItemOf(last.Field.Type);
        if (item == null) Put(record, way, 0, Value(last, last.Field.Type, cell, reader));
        else if (count != 0) FillEach(record, item, cell, reader);
        else
        {
            string[] texts = cell.Split(';', StringSplitOptions.TrimEntries);
            var list = Array.CreateInstance(item, texts.Length);
            // A text that gives null leaves its slot at the default, so the other values keep
            // their positions.
            for (int i = 0; i < texts.Length; i++)
                if ((parts.Length > 0 ? Element(item, texts[i], reader) : Value(last, item, texts[i], reader)) is { } value) list.SetValue(value, i);
            Put(record, way, 0, list);
        }
    }

    object Element(Type item, string text, TableReader reader)
    {
        var element = DataType.Of(item).Make();
        string[] texts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (texts.Length != parts.Length) reader.Fail($"'{text}' does not have the {parts.Length} parts of {Name}.");
        // Stays within both arrays should Fail return after a wrong number of parts.
        for (int i = 0; i < Math.Min(texts.Length, parts.Length); i++)
            if (Value(parts[i], parts[i].Field.Type, texts[i], reader) is { } value) parts[i].Field.Info.SetValue(element, value);
        return element;
    }

    void FillEach(object record, Type item, string cell, TableReader reader)
    {
        string[] texts = cell.Split(';', StringSplitOptions.TrimEntries);
        var list = (Array?)Get(record);
        // A number in the brackets decides first, then a list that is already there, then the
        // values in the cell. With "[]", a first cell "1;2;3" makes three records and a next
        // column's "7" fills all three.
        int count = this.count > 0 ? this.count : list is { Length: > 0 } ? list.Length : texts.Length;
        // A list of the right length is kept, because another column may have filled other fields
        // of its records; one of another length is replaced.
        if (list == null || list.Length != count) Put(record, way, 0, list = Array.CreateInstance(item, count));
        // With a part after the brackets the value goes into a field of the element, otherwise it
        // is the element.
        var place = inside.Length > 0 ? inside[^1] : way[^1];
        var type = inside.Length > 0 ? place.Field.Type : item;
        int dots = cell.IndexOf("..", StringComparison.Ordinal);
        float first = 0, last = 0;
        if (dots > 0 && !(Number(cell.AsSpan(0, dots), out first) && Number(cell.AsSpan(dots + 2), out last))) reader.Fail($"'{cell}' is no span of numbers for {Name}.");
        if (dots < 0 && texts.Length != 1 && texts.Length != count) reader.Fail($"{Name} needs one value or {count}, not {texts.Length}.");
        // Read once and carried through the loop, so a lone "10" reaches all records; with "10;12"
        // the second text takes over at i = 1.
        object? value = dots < 0 ? Value(place, type, texts[0], reader) : null;
        for (int i = 0; i < count; i++)
        {
            // The share runs from 0 to 1. A single record takes the first number, which also
            // avoids dividing by zero.
            if (dots > 0) value = Between(type, first, last, count > 1 ? (float)i / (count - 1) : 0);
            else if (i > 0 && i < texts.Length) value = Value(place, type, texts[i], reader);
            if (inside.Length == 0) list.SetValue(value, i);
            else
            {
                // An empty slot gets a new record. The element is stored back afterwards because
                // for a struct GetValue returns a boxed copy, and a change to that would be lost.
                var element = list.GetValue(i) ?? DataType.Of(item).Make();
                Put(element, inside, 0, value);
                list.SetValue(element, i);
            }
        }
    }

    static bool Number(ReadOnlySpan<char> text, out float number) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);

    static object Between(Type type, float first, float last, float part)
    {
        float value = first + (last - first) * part;
        // "10..24" over five records gives 10, 13.5, 17, 20.5, 24. For int fields halves go to the
        // even number, hence 10, 14, 17, 20, 24; otherwise the result is a float with four
        // decimals.
        return type == typeof(int) ? (object)(int)MathF.Round(value) : MathF.Round(value, 4);
    }

    /// <summary>
    /// A record type is handed to the reader, anything else is parsed by Values.Read. Only a failed
    /// parse is reported here; a null from reader.Record is passed on as it is.
    /// </summary>
    object? Value(Place place, Type type, string text, TableReader reader)
    {
        object? value = type.IsSubclassOf(typeof(ovFactoryItemBase)) ? reader.Record(type, text) : Values.Read(type, text);
        if (value == null && !type.IsSubclassOf(typeof(ovFactoryItemBase))) reader.Fail($"'{text}' is no {type.Name} for {Name}.");
        // Tells the reader which type the value refers to, but only when there is a value.
        if (value != null && place.To != null) reader.Refer(place.To, value);
        return value;
    }

    object? Get(object target)
    {
        foreach (var place in way) target = place.Field.Info.GetValue(target)!;
        return target;
    }

    /// <summary>
    /// Goes down the way one field per call, makes records that are missing and sets the value at
    /// the end.
    /// </summary>
    static void Put(object target, Place[] way, int at, object? value)
    {
        var field = way[at].Field.Info;
        if (at < way.Length - 1)
        {
            var inner = field.GetValue(target) ?? DataType.Of(field.FieldType).Make();
            Put(inner, way, at + 1, value);
            // The inner record is set again on the way back up, since a struct was changed in a
            // boxed copy.
            value = inner;
        }
        // A null leaves the field as it was, so a default from the record's making survives.
        if (value != null) field.SetValue(target, value);
    }
}
