/*
 * Turns XML into the field values of objects. Fill matches each attribute and child element to a
 * member of the target's MemberTable, and Set reads and stores the value through FromText or
 * FromElement. These two call each other, the list and map readers and, for nested records, Fill
 * again. A converter that can't go on throws a FormatException, which Set, ReadItem or
 * ItemFromText turns into an entry in the shared error list, so that reading continues with the
 * next field or item. References go through the Scope or the ContentLibrary, which may build
 * another template or data asset in the middle of a read.
 */
using System.Collections;
using System.Linq;
using System.Runtime.CompilerServices;
using System.Xml.Linq;

namespace Brisvale.Engine;

/// <summary>Fills components, records and data assets from their elements. What it can't read, it names and leaves out.</summary>
sealed class ContentReader(ContentLibrary library, List<ContentError> errors)
{
    /// <summary>
    /// Only collects. ContentLibrary hands in its own list, and its Tell later logs the entries or
    /// passes them to a check, then empties the list.
    /// </summary>
    public void Report(Scope scope, XObject place, string text) => errors.Add(ContentError.At(scope.File, place, text));

    /// <summary>Attributes and child elements, each to the field of its name.</summary>
    /// <param name="target">What they belong to.</param>
    /// <param name="xml">Its element.</param>
    /// <param name="scope">Where the element stands.</param>
    /// <param name="except">An attribute with another meaning.</param>
    public void Fill(object target, XElement xml, Scope scope, string except = "")
    {
        var members = MemberTable.Of(target.GetType());
        // Attributes come before child elements, so when both name the same field the element is
        // read last and gets the attribute's value as its old one.
        foreach (var attribute in xml.Attributes())
        {
            var name = attribute.Name.LocalName;
            if (name == except) continue;
            if (members.Find(name) is { } member) Set(target, member, attribute, scope, old => FromText(member.Type, attribute.Value, attribute, scope, old));
            else if (name == "name" && target is DataAsset data) data.Name = attribute.Value;
            else Report(scope, attribute, $"{target.GetType().Name} has no field \"{name}\" for templates");
        }

        foreach (var child in xml.Elements())
        {
            var name = child.Name.LocalName;
            if (members.Find(name) is { } member) Set(target, member, child, scope, old => FromElement(member.Type, child, scope, old));
            else Report(scope, child, $"{target.GetType().Name} has no field \"{name}\" for templates");
        }

        // Also one that was left out, if the class has none that would do.
        foreach (var member in members.Numbers) CheckNumbers(target, member, text => ReportOf(member, text));
        foreach (var member in members.Lists) FillUp(target, member, text => ReportOf(member, text));

        // Points at the first attribute that sets the member. A field written as a child element,
        // or not written at all, is reported with the line of the whole element.
        void ReportOf(Member member, string text) => Report(scope, xml.Attributes().FirstOrDefault(x => members.Find(x.Name.LocalName) == member) ?? (XObject)xml, text);
    }

    /// <summary>A new object of the class that the element is named after.</summary>
    public object? Make(XElement xml, Type wanted, Scope scope, string except = "")
    {
        // An unknown class is reported here and gives null, not an exception, so callers have to
        // expect null.
        if (ContentTypes.Find(xml.Name.LocalName, wanted, out var error) is not { } type)
        {
            Report(scope, xml, error);
            return null;
        }

        var made = New(type);
        Fill(made, xml, scope, except);
        return made;
    }

    /// <summary>
    /// The reader gets the field's present value, so a signal or record that is there already can
    /// be filled in place instead of being replaced. Only FormatException and
    /// TargetInvocationException are caught; anything else ends the whole read.
    /// </summary>
    void Set(object target, Member member, XObject place, Scope scope, Func<object?, object?> read)
    {
        try
        {
            var old = member.Get(target);
            var value = read(old);
            // A fixed member keeps its own list or map, and only the contents are exchanged.
            // Otherwise a value that was filled in place needs no storing, except for a structure:
            // Get gave a boxed copy, so changes to it are lost unless they are written back.
            if (member.IsFixed && value is IList or IDictionary) Cloning.Refill(value, old);
            else if (!ReferenceEquals(value, old) || member.Type.IsValueType) member.Set(target, value);
            if (member.Names is { } kind && value is string { Length: > 0 } name && library.Knows?.Invoke(target, kind, name) == false)
                Report(scope, place, $"{member.Name}: there is no {kind.Name} \"{name}\"");
        }
        catch (FormatException e)
        {
            Report(scope, place, $"{member.Name}: {e.Message}");
            if (Assets.StandIn(member.Type) is { } standIn) member.Set(target, standIn);
        }
        catch (System.Reflection.TargetInvocationException e)
        {
            // Reflection wraps what a constructor throws; the inner exception holds the message
            // that helps.
            Report(scope, place, $"{member.Name}: {e.InnerException!.Message}");
        }
    }

    /// <summary>
    /// Replaces each number outside of its bounds by the nearest one that they allow, and reports
    /// it. In a list the order is checked after that, on the corrected numbers, and a wrong order
    /// is only reported.
    /// </summary>
    void CheckNumbers(object target, Member member, Action<string> report)
    {
        var value = member.Get(target);
        if (value is IList list)
        {
            for (var i = 0; i < list.Count; i++) list[i] = Check(list[i]!);
            if (member.Bounds?.IsInOrder(list) == false) report($"{member.Name}: these have to {member.Bounds.Order} from one to the next");
        }
        else
        {
            member.Set(target, Check(value!));
        }

        object Check(object number)
        {
            // A whole number 0 may stand for no name at all and isn't looked up. Outside of a
            // check Knows is null, and the comparison with false then fails, so nothing is
            // reported.
            if (member.Names is { } kind && !number.Equals(0) && library.Knows?.Invoke(target, kind, $"{number}") == false)
                report($"{member.Name}: there is no {kind.Name} {number}");
            if (member.Bounds is not { } bounds || bounds.Holds(number)) return number;
            report(bounds.Tell(member.Name, number));
            return bounds.Nearest(number);
        }
    }

    static void FillUp(object target, Member member, Action<string> report)
    {
        var (list, item) = ((IList)member.Get(target)!, ItemType(member.Type)!);
        if (list.Count >= member.Entries) return;
        report($"{member.Name}: has {list.Count} entries, and needs {member.Entries}");
        member.Set(target, ToList(member.Type, item, [.. list.Cast<object?>(), .. Enumerable.Repeat(Assets.StandIn(item), member.Entries - list.Count)]));
    }

    /// <summary>
    /// The order of the cases counts: IBindable has to come before IsReference, which would also
    /// accept that interface. What no case knows is read as a list with semicolons, where empty
    /// parts are dropped: "a;;b" gives two items.
    /// </summary>
    object? FromText(Type type, string text, XObject place, Scope scope, object? old = null)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (typeof(IBindable).IsAssignableFrom(type)) return Bind(old ?? New(type), text, scope);
        if (IsReference(type)) return Refer(type, text, scope);
        if (Values.Knows(type)) return Values.Read(type, text);
        if (type == typeof(object)) return Constant(text, scope);
        if (ItemType(type) is not { } item) throw new FormatException($"a {type.Name} can't be written as text");

        var items = new List<object?>();
        foreach (var part in text.Split(';', StringSplitOptions.TrimEntries))
            if (part.Length > 0)
                items.Add(ItemFromText(item, part, place, scope));
        return ToList(type, item, items);
    }

    /// <summary>One missing picture takes no others with it.</summary>
    object? ItemFromText(Type type, string text, XObject place, Scope scope)
    {
        try
        {
            return FromText(type, text, place, scope);
        }
        catch (FormatException e) when (Assets.StandIn(type) is not null)
        {
            Report(scope, place, e.Message);
            return Assets.StandIn(type);
        }
    }

    object? FromElement(Type type, XElement xml, Scope scope, object? old)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        // An element with bare text is read like an attribute. An empty one counts as text only
        // for simple types; for a list it gives an empty list, and for a record one with nothing
        // changed.
        if (!xml.HasAttributes && !xml.HasElements && (xml.Value.Length > 0 || Values.Knows(type))) return FromText(type, xml.Value, xml, scope, old);
        if (MapTypes(type) is var (key, value)) return ReadMap(type, key, value, xml, scope);
        if (ItemType(type) is { } item) return ReadList(type, item, xml, scope);
        if (ClassElement(type, xml) is { } only) return Make(only, type, scope);
        if (type.IsAbstract) throw new FormatException($"write the class of this {type.Name} as an element");

        // Fields that the element doesn't mention keep what the old record had.
        var record = old ?? New(type);
        Fill(record, xml, scope);
        return record;
    }

    /// <summary>
    /// Starts from an empty list, so what the field held before is replaced and not extended.
    /// </summary>
    object ReadList(Type type, Type item, XElement xml, Scope scope)
    {
        var items = new List<object?>();
        HashSet<string>? ids = null;
        foreach (var child in xml.Elements())
        {
            var value = ReadItem(item, child, scope);
            if (value != null && !Values.Knows(item) && MemberTable.Of(value.GetType()).Ids is [_, ..] fields)
            {
                // All id fields together make up the identity, so two items may agree in one of
                // them. A duplicate is reported but stays in the list.
                var id = string.Join(", ", fields.ConvertAll(field => $"{field.Name} \"{field.Get(value)}\""));
                if (!(ids ??= []).Add(id)) Report(scope, child, $"{id} is there already");
            }

            if (items is [.., { } last] && value != null && !IsReference(item)) CheckOrder(last, value, child, scope);
            // An item that names nothing, or nothing known, keeps its place; one that is written out wrongly leaves no hole.
            if (value != null || child is { Name.LocalName: "item", HasAttributes: false, HasElements: false }) items.Add(value);
        }

        return ToList(type, item, items);
    }

    /// <summary>Of two records that follow each other in a list.</summary>
    void CheckOrder(object last, object next, XElement place, Scope scope)
    {
        if (last.GetType() != next.GetType() || Values.Knows(next.GetType())) return;
        foreach (var member in MemberTable.Of(next.GetType()).Numbers)
            if (member.Bounds is { } bounds && Values.Knows(member.Type) && member.Get(last) is var before && member.Get(next) is var now && !bounds.IsInOrder(before, now))
                Report(scope, place, $"{member.Name}: {now} comes after {before}, and these have to {bounds.Order} from one to the next");
    }

    /// <summary>
    /// An item without a key is left out, and for a repeated key the last item wins. A key that
    /// can't be read throws out of here, so the whole map is given up, while a bad value costs only
    /// its own entry.
    /// </summary>
    object ReadMap(Type type, Type key, Type value, XElement xml, Scope scope)
    {
        var map = (IDictionary)New(type);
        foreach (var child in xml.Elements())
        {
            if (child.Attribute("key") is not { } name)
            {
                Report(scope, child, "an item of a map needs a key");
                continue;
            }

            var id = FromText(key, name.Value, name, scope)!;
            if (map.Contains(id)) Report(scope, child, $"key \"{id}\" is there already");
            map[id] = ReadItem(value, child, scope, "key");
        }

        return map;
    }

    /// <summary>
    /// Reads one entry of a list or map. An element not called "item" is named after the class to
    /// make; "item" itself takes the type that the list or map declares.
    /// </summary>
    object? ReadItem(Type type, XElement xml, Scope scope, string except = "")
    {
        try
        {
            if (xml.Name.LocalName != "item") return Make(xml, type, scope, except);
            if (IsReference(type) && (xml.HasElements || xml.Attributes().Any(x => x.Name.LocalName != except)))
                throw new FormatException($"write the class of this {type.Name} in place of \"item\"");
            if (IsReference(type) || Values.Knows(type) || type == typeof(object)) return FromText(type, xml.Value, xml, scope);
            // In a map the key attribute is still on the element. FromElement would take it for a
            // field and report it as unknown, so the record is filled here with the key excepted.
            if (except.Length == 0) return FromElement(type, xml, scope, null);
            var record = New(type);
            Fill(record, xml, scope, except);
            return record;
        }
        catch (FormatException e)
        {
            Report(scope, xml, e.Message);
            // A structure can't be null, so a failed one becomes a new one with its defaults.
            return type.IsValueType ? New(type) : null;
        }
    }

    object? Refer(Type type, string text, Scope scope)
    {
        if (text.Length == 0) return null;
        // What it leads to is read at once, and may lead on.
        if (!RuntimeHelpers.TryEnsureSufficientExecutionStack()) throw new FormatException($"\"{text}\" stands at the end of too long a chain");
        if (text[0] == '#')
        {
            if (scope.Find(text[1..]) is not { } x) throw new FormatException($"nothing here is called \"{text}\"");
            // What a later template took away is no fault of the one that refers to it.
            if (Part(x, type) is { } part) return part.gone ? null : part;
            throw new FormatException($"\"{text}\" has no {type.Name}");
        }

        // Interfaces are looked for among the components of a template, not among assets. The
        // library registers what it makes before reading its fields, so two that refer to each
        // other don't recurse forever, but the object returned may still be unfilled.
        if (type != typeof(SceneObject) && !typeof(Component).IsAssignableFrom(type) && !type.IsInterface) return library.Asset(type, text);
        if (library.Template(text) is not { } template) throw new FormatException($"unknown template \"{text}\"");
        if (library.IsShared(text)) throw new FormatException($"several templates are called \"{text}\": write the path");
        return Part(template, type) ?? throw new FormatException($"template \"{text}\" has no {type.Name}");
    }

    /// <summary>
    /// A living component goes before one that was taken away. The latter is returned only when
    /// there is no other, so that Refer can tell "was removed", which gives null, from "was never
    /// there", which is an error.
    /// </summary>
    static EngineObject? Part(SceneObject x, Type type)
    {
        if (type.IsInstanceOfType(x)) return x;
        Component? struck = null;
        foreach (var component in x.components)
        {
            if (!type.IsInstanceOfType(component)) continue;
            if (!component.gone && !x.gone) return component;
            struck ??= component;
        }

        return struck;
    }

    /// <summary>"#object.Method", "#object.Class.Method" or "#object.Method(x)", several with semicolons between them.</summary>
    object Bind(object signal, string text, Scope scope)
    {
        var bindings = new List<Binding>();
        // Each call is read before Bind runs, so one bad call leaves the signal with the bindings
        // it had.
        foreach (var part in SplitCalls(text)) bindings.Add(ReadBinding(part, scope));
        ((IBindable)signal).Bind(bindings);
        return signal;
    }

    Binding ReadBinding(string text, Scope scope)
    {
        var open = text.IndexOf('(');
        // The argument is cut off before the split, so its dots don't count as names:
        // "#lamp.Dim(0.5)" gives "#lamp" and "Dim", with "0.5" as argument.
        var path = open < 0 ? text : text[..open];
        var names = path.Split('.');
        if (path.Length == 0 || path[0] != '#' || names.Length is < 2 or > 3 || open > 0 && text[^1] != ')')
            throw new FormatException($"\"{text}\" is no call: write #object.Method");
        if (scope.Find(names[0][1..]) is not { } target) throw new FormatException($"nothing here is called \"{names[0]}\"");

        Type? type = null;
        if (names.Length == 3) type = ContentTypes.Find(names[1], typeof(Component), out var error) ?? throw new FormatException(error);
        // The component found serves only to prove that the method exists and to learn what it
        // takes; the binding keeps the object, the class and the method's name.
        if (target.components.Find(x => (type == null || type.IsInstanceOfType(x)) && Messages.Has(x.GetType(), names[^1])) is not { } hearer)
            throw new FormatException($"\"{path}\": no component has this method");
        return new Binding(target, type, names[^1], open > 0, open > 0 ? Constant(text[(open + 1)..^1].Trim(), scope, Messages.Takes(hearer.GetType(), names[^1])) : null);
    }

    /// <summary>For a call, the type that its method takes tells which part of an object is meant, or a picture in place of a text.</summary>
    object? Constant(string text, Scope scope, Type? wanted = null)
    {
        // Quotes around the name of an asset or template are optional here. This has to come
        // before the test for quoted text, which would give a string.
        if (wanted is not null && IsReference(wanted)) return Refer(wanted, text.Trim('\''), scope);
        if (text.StartsWith('#')) return Refer(typeof(SceneObject), text, scope);
        if (text.Length > 1 && text[0] == '\'' && text[^1] == '\'') return text[1..^1];
        // Whole numbers go first: "3" becomes an int, and "0.5" fails here and is read as a float.
        if (int.TryParse(text, System.Globalization.CultureInfo.InvariantCulture, out var whole)) return whole;
        return text is "true" or "false" ? text == "true" : Values.Read<float>(text);
    }

    /// <summary>
    /// Semicolons inside single quotes don't split: "#a.Say('x;y'); #b.Stop" gives two calls. The
    /// loop runs one step past the end to add the last part, even when a quote is still open.
    /// </summary>
    static List<string> SplitCalls(string text)
    {
        var parts = new List<string>();
        var start = 0;
        var quoted = false;
        for (var i = 0; i <= text.Length; i++)
        {
            if (i < text.Length && text[i] == '\'') quoted = !quoted;
            if (i < text.Length && (quoted || text[i] != ';')) continue;
            if (text[start..i].Trim() is { Length: > 0 } part) parts.Add(part);
            start = i + 1;
        }

        return parts;
    }

    /// <summary>
    /// A field declared as a generic interface gets a List of the item type, since an interface
    /// can't be created.
    /// </summary>
    static object ToList(Type type, Type item, List<object?> items)
    {
        if (type.IsArray)
        {
            var array = Array.CreateInstance(item, items.Count);
            for (var i = 0; i < items.Count; i++) array.SetValue(items[i], i);
            return array;
        }

        var list = (IList)New(type.IsInterface ? typeof(List<>).MakeGenericType(item) : type);
        foreach (var x in items) list.Add(x);
        return list;
    }

    /// <summary>
    /// Generic interfaces are left out because they stand for lists, which ItemType handles.
    /// </summary>
    static bool IsReference(Type type) =>
        typeof(EngineObject).IsAssignableFrom(type) || type.IsInterface && !type.IsGenericType;

    /// <summary>The only element inside, when it is named after the value's class.</summary>
    static XElement? ClassElement(Type type, XElement xml)
    {
        if (xml.HasAttributes) return null;
        XElement? only = null;
        foreach (var child in xml.Elements())
        {
            if (only != null) return null;
            only = child;
        }

        // An only child that bears the name of a member is that field, not a class. A misspelled
        // field that stands alone is therefore taken for a class, and Make reports it.
        return only != null && MemberTable.Of(type).Find(only.Name.LocalName) == null ? only : null;
    }

    /// <summary>
    /// Null for whatever isn't a list, including maps, which have two type arguments.
    /// </summary>
    static Type? ItemType(Type type)
    {
        if (type.IsArray) return type.GetElementType();
        if (!type.IsGenericType || type.GetGenericArguments().Length != 1) return null;
        return typeof(IEnumerable).IsAssignableFrom(type) ? type.GetGenericArguments()[0] : null;
    }

    static (Type Key, Type Value)? MapTypes(Type type) =>
        typeof(IDictionary).IsAssignableFrom(type) && type.GetGenericArguments() is [var key, var value] ? (key, value) : null;

    /// <summary>
    /// A class without a parameterless constructor is made without running any, so its field
    /// initializers don't run either, and fields that the XML leaves out are null or zero.
    /// </summary>
    static object New(Type type) =>
        type.IsValueType || type.GetConstructor(System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.Public | System.Reflection.BindingFlags.NonPublic, []) != null
            ? Activator.CreateInstance(type, nonPublic: true)!
            : RuntimeHelpers.GetUninitializedObject(type);
}
