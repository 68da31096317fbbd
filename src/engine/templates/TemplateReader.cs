/*
 * Turns a template's XML into a tree of SceneObjects in two passes. The first walks the elements:
 * Object makes or finds an object, Own sets its attributes, and Component and Fields set values
 * that can be read at once. What refers to other objects, components or handlers is queued in
 * `references`, which Read runs in order once the tree stands. Most mistakes go through Fail to
 * Report or the log while reading goes on; broken XML or a wrong outermost element throws instead.
 * DataType supplies the fields, Values parses texts and Assets loads other content.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// Reads a template: `Object` is an object, every other element a component of the object around it, an attribute a field.
///   use="Common/Window"   starts from a copy of another template; what stands below changes or extends it, matched by name and type
///   "@Body/Label"         an object of this tree, seen from the own one; "@/Body" from the top, "@" the own one, "@.." its parent
///   <On click="Page.Buy(3)" />      ties a control's signal to a handler of a component here or further up ("@Path:Page.Buy" elsewhere)
///   <Open text="@Label.text" />     lets users of the template write text="..." on their Object; "@A.text; @B.text" sets both
///   <Shows another="true" />        a second component of a kind on one object
/// Everything is read to the end, so that one look shows all mistakes.
public sealed class TemplateReader
{
    /// Gets every mistake instead of the log.
    [ThreadStatic] public static Action<ContentError>? Report;

    readonly AssetFile file;
    readonly List<Action> references = [];   // set when the whole tree is there
    SceneObject root;

    TemplateReader(AssetFile file) => this.file = file;

    /// <summary>
    /// The ContentError thrown here ends in Assets.Load, which logs it and remembers the name as
    /// having no asset.
    /// </summary>
    public static SceneObject Read(AssetFile file)
    {
        XElement element;
        // Such a reader refuses to name other files.
        try
        {
            var xml = XmlReader.Create(new MemoryStream(file.Bytes), new() { IgnoreWhitespace = true });
            element = XDocument.Load(xml, LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException e) { throw file.Fail(e.LineNumber, e.Message); }
        var reader = new TemplateReader(file);
        if (element.Name != "Object") throw file.Fail(Line(element), $"The outermost element must be Object, not {element.Name}.");
        var top = reader.Object(element, null, null);
        for (int i = 0; i < reader.references.Count; i++) reader.references[i]();   // what is opened may refer to more
        // Has to come last, as the queued actions have only now set sizes and opened fields.
        Stretch.SettleAll(top);
        return top;
    }

    /// <summary>
    /// Works because Read loads the document with SetLineInfo; without it the number would be 0.
    /// </summary>
    static int Line(XObject at) => ((IXmlLineInfo)at).LineNumber;

    void Fail(XObject at, string message)
    {
        var error = file.Fail(Line(at), message);
        if (Report != null) Report(error); else Log.Error(error.ToString());
    }

    SceneObject Object(XElement element, SceneObject? parent, SceneObject? existing)
    {
        // Without a name, the outermost Object of "Hud/LoadWait" is called LoadWait, and so is a
        // nested one in that file.
        string name = (string?)element.Attribute("name") ?? System.IO.Path.GetFileName(file.Name);
        var o = existing;
        if (element.Attribute("use") is { } use)
        {
            // Passing the file lets the name leave out the bundle: in "Hud/LoadWait", use="Panel"
            // tries "Hud/Panel" before "Panel".
            var source = (SceneObject?)Assets.Get(typeof(SceneObject), use.Value, file);
            if (source == null) Fail(use, $"There is no template '{use.Value}'.");
            else if (o == null) o = Copier.Tree(source, parent, true, name);
            else Fail(use, $"'{name}' comes from the template around it and cannot use another: give it a name of its own.");
        }
        // Also reached when the used template is missing, so that the rest of the element can
        // still be read and checked.
        if (o == null) o = SceneObject.NewTemplate(name, parent);
        // Only the outermost call finds no root yet. The unfinished tree is registered before its
        // children are read, so that a template used below that names this one gets this object
        // and does not read the file again.
        if (root == null)
        {
            root = o;
            Assets.Begin(file, root);   // templates may name each other
        }
        // Attributes come before child elements, so an opened name is looked up in what the used
        // template brought along, not in an Open element written below.
        foreach (var attribute in element.Attributes()) Own(o, attribute);
        foreach (var child in element.Elements())
            switch (child.Name.LocalName)
            {
                case "Object":
                    // A child of that name is changed instead of added, whether it came from the
                    // used template or stands earlier in this file. With several, the last is
                    // taken; an Object without a name is always new.
                    SceneObject? same = null;
                    if (child.Attribute("name") is { } called) foreach (var c in o.Children) if (c.Name == called.Value) same = c;
                    Object(child, o, same);
                    break;
                // Waits for the whole tree, since the handler's component may stand further down.
                case "On": references.Add(() => On(o, child)); break;
                case "Open":
                    var openings = o.GetOrAdd<Openings>();
                    // The target stays text here; Opened looks it up from the object that uses the
                    // template.
                    foreach (var a in child.Attributes()) openings.Fields.Add(new() { Name = a.Name.LocalName, Target = a.Value });
                    break;
                default: Component(o, child); break;
            }
        return o;
    }

    void Own(SceneObject o, XAttribute a)
    {
        // Returns null after reporting the mistake; the type patterns below then fail and the
        // object keeps its value.
        object? Value(Type type)
        {
            var value = Values.Read(type, a.Value);
            if (value == null) Fail(a, $"'{a.Value}' is no {type.Name} for {a.Name}.");
            return value;
        }
        switch (a.Name.LocalName)
        {
            case "name" or "use": break;
            case "tag": o.Tag = a.Value; break;
            case "layer":
                if (Layers.Number(a.Value) is >= 0 and var layer) Lay(o, o.Layer, layer);
                else Fail(a, $"There is no layer '{a.Value}'.");
                break;
            case "active": if (Value(typeof(bool)) is bool active) o.Active = active; break;
            case "at": if (Value(typeof(Vector3)) is Vector3 at) o.LocalPosition = at; break;
            case "turn": if (Value(typeof(Quaternion)) is Quaternion turn) o.LocalRotation = turn; break;
            case "scale": if (Value(typeof(Vector3)) is Vector3 scale) o.LocalScale = scale; break;
            case "size":
                // Going to the front of the queue makes sizes run before opened fields, so an
                // opened width replaces this one. A width written on the component itself is set
                // in the first pass and gives way to the size.
                if (Values.Numbers(a.Value, 2) is not { } size) Fail(a, $"'{a.Value}' is no size: two numbers are needed.");
                else references.Insert(0, () =>   // the widgets may stand further down
                {
                    // The size goes to each component that has both a width and a height, but
                    // passes over a TouchArea if the object has a Widget.
                    foreach (var c in o.Components)
                        if ((c is not TouchArea || o.Get<Widget>() == null)
                            && c.data.Field("width") is { } width && c.data.Field("height") is { } height)
                        {
                            // SetValue does not turn a fractional type into an int, so each number
                            // is first converted to the type of its field.
                            width.Info.SetValue(c, Convert.ChangeType(size[0], width.Type));
                            height.Info.SetValue(c, Convert.ChangeType(size[1], height.Type));
                        }
                });
                break;
            default:
                if (o.Get<Openings>() is var openings && openings != null && openings.Find(a.Name.LocalName) is { } target)
                    foreach (string one in target.Split(';', StringSplitOptions.TrimEntries)) references.Add(() => Opened(o, one, a));
                else Fail(a, $"An Object has no '{a.Name}', and its template opens none.");
                break;
        }
    }

    /// Puts an object on a layer, with all below that followed it so far.
    static void Lay(SceneObject o, int before, int layer)
    {
        // Stops the whole branch: when an object moves from layer 0 to 3, a child on 2 stays
        // there, and so does a grandchild on 0 below it.
        if (o.Layer != before) return;
        o.Layer = layer;
        foreach (var child in o.Children) Lay(child, before, layer);
    }

    void Opened(SceneObject o, string target, XAttribute a)
    {
        int dot = target.LastIndexOf('.');
        var (home, type) = Place(o, target[..dot]);
        string name = target[(dot + 1)..];
        if (home != null)
            foreach (var c in home.Components)
                if ((type == null || c.GetType().Name == type) && c.data.Field(name) is { } field) { Set(c, field, a, a.Value, o); return; }
        Fail(a, $"'{a.Name}' is opened to '{target}', which does not exist.");
    }

    /// "@Path:Type" from an object.
    (SceneObject? Object, string? Type) Place(SceneObject from, string text)
    {
        int colon = text.LastIndexOf(':');
        return (Find(from, colon < 0 ? text : text[..colon]), colon < 0 ? null : text[(colon + 1)..]);
    }

    SceneObject? Find(SceneObject from, string path)
    {
        path = path.TrimStart('@');
        SceneObject? at = from;
        if (path.StartsWith('/')) { at = root; path = path[1..]; }
        // Each "../" climbs one parent: "../../Body" becomes "../Body", then "Body", which is
        // looked up below the grandparent. A lone ".." leaves an empty path and gives the parent;
        // climbing past the top gives null.
        while (at != null && (path == ".." || path.StartsWith("../"))) { at = at.Parent; path = path.Length > 3 ? path[3..] : ""; }
        return path == "" || at == null ? at : at.Find(path);
    }

    void Component(SceneObject o, XElement element)
    {
        var type = DataType.Named(element.Name.LocalName);
        // Named also knows data asset types, which cannot sit on an object, hence the second test.
        if (type == null || !type.IsSubclassOf(typeof(Component))) { Fail(element, $"There is no component '{element.Name}'."); return; }
        bool another = element.Attribute("another") != null;
        // Only reports: the element is still applied to the earlier component, so that its own
        // mistakes show as well.
        if (!another && element.ElementsBeforeSelf(element.Name).Any())
            Fail(element, $"This {type.Name} would change an earlier one of its object. For a second one write another=\"true\".");
        var component = o.Get(type);
        // A component of exactly this type, perhaps from the used template, is changed in place.
        // One of a derived type does not count, and a new component is added next to it.
        if (component == null || component.GetType() != type || another) component = o.Add(type);
        Fields(component, element, o);
    }

    /// <summary>
    /// Serves components and records alike. Attributes are set first, so a child element for the
    /// same field comes after them and has the last word among values that are set at once.
    /// </summary>
    void Fields(object target, XElement element, SceneObject o)
    {
        var type = DataType.Of(target.GetType());
        foreach (var a in element.Attributes())
            if (a.Name == "another") continue;
            else if (type.Field(a.Name.LocalName) is { } field) Set(target, field, a, a.Value, o);
            else Fail(a, $"{type.Type.Name} has no field '{a.Name}'.");
        foreach (var child in element.Elements())
            if (type.Field(child.Name.LocalName) is { } field) SetNested(target, field, child, o);
            else Fail(child, $"{type.Type.Name} has no field '{child.Name}'.");
    }

    void Set(object target, StoredField field, XObject at, string text, SceneObject o) =>
        Later(field.Type, text, at, o, value => field.Info.SetValue(target, value));

    /// Reads a value now, or, where it refers to something, when everything is there.
    void Later(Type type, string text, XObject at, SceneObject o, Action<object?> set)
    {
        if (Item(type) is { } item && !Values.CanRead(type))
        {
            var parts = text.Split(';', StringSplitOptions.TrimEntries);
            // Splitting an empty text gives one empty part, which would make a list of one item
            // instead of none.
            if (text == "") parts = [];
            var list = MakeList(type, parts.Length, out var put);
            // Queued actions run after the loop has ended, so each needs an index of its own; `i`
            // would by then be past the end.
            for (int i = 0; i < parts.Length; i++) { int index = i; Later(item, parts[i], at, o, v => put(index, v)); }
            set(list);
        }
        else if (Values.CanRead(type))
        {
            // Null means that the text could not be read; the field then keeps what it had.
            if (Values.Read(type, text) is { } value) set(value);
            else Fail(at, $"'{text}' is no {type.Name}.");
        }
        else references.Add(() =>
        {
            // An empty text clears the reference, for instance one that came with a used template.
            // A failed search has been reported by Refer and leaves the field alone.
            if (text == "") set(null);
            else if (Refer(type, text, at, o) is { } found) set(found);
        });
    }

    /// <summary>
    /// A text with "@" is searched in this tree, where the first fitting component is taken; any
    /// other text names an asset. Null comes back only after the mistake has been reported.
    /// </summary>
    object? Refer(Type type, string text, XObject at, SceneObject o)
    {
        object? found = null;
        if (text.StartsWith('@'))
        {
            var (home, name) = Place(o, text);
            if (home == null) { Fail(at, $"There is no object '{text}' here."); return null; }
            if (type == typeof(SceneObject) && name == null) return home;
            foreach (var c in home.Components) if (type.IsInstanceOfType(c) && (name == null || c.GetType().Name == name)) return c;
            Fail(at, $"'{text}' has no {name ?? type.Name}.");
            return null;
        }
        // A component that is not an asset type itself is taken from the top object of the named
        // template; if several fit, the last one is used.
        if (type.IsSubclassOf(typeof(Component)) && !Assets.CanRead(type))
        {
            var template = (SceneObject?)Assets.Get(typeof(SceneObject), text, file);
            if (template != null) foreach (var c in template.Components) if (type.IsInstanceOfType(c)) found = c;
        }
        else if (Assets.CanRead(type)) found = Assets.Get(type, text, file);
        else { Fail(at, $"A {type.Name} cannot be written in a template."); return null; }
        if (found == null) Fail(at, $"There is no {type.Name} '{text}'.");
        return found;
    }

    static Type? Item(Type type) => type.IsArray ? type.GetElementType() : StoredField.IsList(type) ? type.GetGenericArguments()[0] : null;

    static object MakeList(Type type, int count, out Action<int, object?> put)
    {
        var items = Array.CreateInstance(Item(type)!, count);
        if (type.IsArray) { put = (i, v) => items.SetValue(v, i); return items; }
        // Starting from the filled array gives the list its full count, so that `put` can write to
        // any index in any order. As `items` is typed Array, it is passed as the one constructor
        // argument and not spread into several.
        var list = (IList)Activator.CreateInstance(type, items)!;
        put = (i, v) => list[i] = v;
        return list;
    }

    /// A list of records or values: one element each; a record: its fields as attributes.
    void SetNested(object target, StoredField field, XElement element, SceneObject o)
    {
        // The new list replaces the old one completely, including items from a used template. The
        // names of the row elements are not looked at, only their order and content.
        if (Item(field.Type) is { } item)
        {
            var rows = new List<XElement>(element.Elements());
            var list = MakeList(field.Type, rows.Count, out var put);
            for (int i = 0; i < rows.Count; i++)
            {
                int index = i;
                // Values and references are read from the text inside the row, records from its
                // attributes and child elements.
                if (Values.CanRead(item) || typeof(EngineObject).IsAssignableFrom(item) || Assets.CanRead(item))
                    Later(item, rows[i].Value, rows[i], o, v => put(index, v));
                else Record(item, rows[i], o, v => put(index, v));
            }
            field.Info.SetValue(target, list);
        }
        else if (Values.CanRead(field.Type)) Set(target, field, element, element.Value, o);
        else Record(field.Type, element, o, v => field.Info.SetValue(target, v), field.Info.GetValue(target));
    }

    void Record(Type type, XElement element, SceneObject o, Action<object> set, object? existing = null)
    {
        if (!type.IsDefined(typeof(StoredAttribute), false))
        {
            Fail(element, $"{type.Name} is no record that can be written here.");
            return;
        }
        // Changing the existing record keeps the fields that the element does not mention. For a
        // struct this is a boxed copy, so the target sees nothing until `set` runs.
        var record = existing ?? DataType.Of(type).Make();
        // Queues the record's own references, which puts them ahead of the `set` that a value type
        // queues below.
        Fields(record, element, o);
        if (type.IsValueType) references.Add(() => set(record)); else set(record);   // a boxed record is complete only then
    }

    void On(SceneObject o, XElement element)
    {
        foreach (var a in element.Attributes())
        {
            // The attribute's name is matched to a Signal field without regard to case, so click
            // finds Click. The first component with such a signal wins.
            Signal? signal = null;
            foreach (var c in o.Components)
                foreach (var field in c.data.Fields)
                    if (field.Type == typeof(Signal) && field.Name.Equals(a.Name.LocalName, StringComparison.OrdinalIgnoreCase))
                        signal ??= (Signal?)field.Info.GetValue(c);
            if (signal == null) { Fail(a, $"Nothing here tells of a '{a.Name}'."); continue; }
            // "Page.Buy(3); Page.Close" makes two bindings, which fire in that order.
            foreach (var call in a.Value.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
                if (Bind(o, a, call) is { } binding) signal.Bindings.Add(binding);
        }
    }

    Binding? Bind(SceneObject o, XAttribute a, string call)
    {
        int open = call.IndexOf('('), end = open < 0 ? call.Length : open;
        int dot = call.LastIndexOf('.', end - 1), colon = call.LastIndexOf(':', end - 1);
        if (dot < 0 || open >= 0 && !call.EndsWith(')'))
        {
            Fail(a, $"'{call}' is no call: write Component.Method or Component.Method(value).");
            return null;
        }
        string type = call[(colon + 1)..dot], method = call[(dot + 1)..end];
        SceneObject? home = colon < 0 ? o : Find(o, call[..colon]);
        Component? target = null;
        // Without a path the search climbs from parent to parent until a component fits; with one,
        // only that object is searched. Base types count, so Page also finds a component derived
        // from it.
        for (; home != null && target == null; home = colon < 0 ? home.Parent : null)
            foreach (var c in home.Components)
                for (var t = c.GetType(); t != null && target == null; t = t.BaseType) if (t.Name == type) target = c;
        if (target == null) { Fail(a, $"There is no {type} here or further up."); return null; }
        var handlers = target.data.Handlers(method);
        if (handlers.Count == 0) { Fail(a, $"{type} has no handler '{method}'."); return null; }
        // Without brackets the choice of handler is left to the moment the signal fires: Buy may
        // then get the control's value, whereas Buy() must have a handler without parameters.
        if (open < 0) return new() { Target = target, Method = method, Free = true };
        var texts = call[(open + 1)..^1].Split(',', StringSplitOptions.TrimEntries);
        if (texts is [""]) texts = [];
        // The first handler whose count and types fit the texts decides how they are read. It is
        // not stored itself: Binding.Invoke searches again by count and, for a single value, by
        // type.
        foreach (var handler in handlers)
            if (handler.Count == texts.Length && Arguments(handler, texts, o) is { } values)
                return new() { Target = target, Method = method, Arguments = values };
        Fail(a, $"{type}.{method} cannot be called with ({string.Join(", ", texts)}).");
        return null;
    }

    /// <summary>
    /// Null says that the texts do not fit this handler, which is no mistake yet: Bind tries the
    /// next one and reports only when none is left.
    /// </summary>
    object?[]? Arguments(Handler handler, string[] texts, SceneObject o)
    {
        var values = new object?[texts.Length];
        for (int i = 0; i < texts.Length; i++)
        {
            var type = handler.Parameter(i);
            string text = texts[i];
            // Quotes mark a text, so '3' fits only a string parameter. The bare words value and
            // self become markers that Binding.Invoke exchanges when the signal fires.
            if (text.Length > 1 && text[0] == '\'' && text[^1] == '\'')
            {
                if (type != typeof(string)) return null;
                values[i] = text[1..^1];
            }
            else if (text == "value") values[i] = Binding.OwnValue;
            else if (text == "self") values[i] = Binding.OwnSelf;
            else if (text.StartsWith('@'))
            {
                var (home, _) = Place(o, text);
                if (home == null) return null;
                values[i] = type == typeof(SceneObject) ? home : home.Get(type);
                if (values[i] == null) return null;
            }
            else if ((values[i] = Values.Read(type, text)) == null) return null;
        }
        return values;
    }
}
