/*
 * Turns XML attributes and child elements into typed values and sets them on an object's members
 * by name. Fill sends each name through Set, which finds the member and passes its type to
 * ReadText or ReadElement, so the member's type decides how the input is read. ReadElement
 * branches into maps, lists and records, and a record comes back to Fill, which is how nesting
 * works. Bad input travels as a FormatException to the nearest catch, in Set or ReadMap, and is
 * reported there.
 */
using System.Xml.Linq;

namespace Enginekit;

/// <summary>Sets the members of components, assets and records from a file's attributes and child elements.</summary>
internal sealed class ValueReader(BlueprintReader reader)
{
    /// <summary>Gives the members that the element names. Mistakes are reported, the other members are set.</summary>
    public List<Member> Fill(object target, XElement e, params ReadOnlySpan<string> reserved)
    {
        var named = new List<Member>();
        foreach (var attribute in e.Attributes())
        {
            if (!reserved.Contains(attribute.Name.LocalName))
                Set(target, attribute, attribute.Name.LocalName, named, type => ReadText(attribute.Value, type));
        }
        // Elements come after attributes, so a name given both ways is set twice and the element
        // comes last. Reserved names hold back attributes only.
        foreach (var child in e.Elements())
            Set(target, child, child.Name.LocalName, named, type => ReadElement(child, type));
        return named;
    }

    private void Set(object target, XObject at, string name, List<Member> named, Func<Type, object?> read)
    {
        if (Member.Find(target.GetType(), name) is not { } member)
        {
            reader.Refuse(at, $"{target.GetType().Name} has no '{name}'");
            return;
        }
        try
        {
            // The value is read before the member is touched, so a failed read changes nothing and
            // keeps the member out of the list that ReadRecord checks for required ones.
            member.Set(target, read(member.Type));
            named.Add(member);
        }
        catch (FormatException x)
        {
            reader.Refuse(at, $"{name}: {x.Message}");
        }
        catch (Exception x)
        {
            reader.Refuse(at, $"{name}: {x}");
        }
    }

    private object? ReadText(string text, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        // Empty text means an empty list or a null reference; strings and value types go on to the
        // steps below.
        if (text.Length == 0 && !type.IsValueType && type != typeof(string))
            return Collections.ItemType(type) is { } none ? Collections.MakeList(type, none, []) : null;
        if (text.Length > 1 && text[0] is '@' or '#'
            && (typeof(SceneObject).IsAssignableFrom(type) || type.IsInterface && Collections.ItemType(type) == null))
            return reader.Find(text, type);
        if (Collections.ItemType(type) is not { } item)
            return ValueForms.Read(text, type);
        // "1 2 3" splits at blanks unless the item's own form has blanks or a ';' occurs.
        // Splitting at ';' keeps empty parts, so "a;;b" has three items.
        var parts = ValueForms.HasBlanks(item) || text.Contains(';')
            ? text.Split(';')
            : text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        return Collections.MakeList(type, item, [.. parts.Select(p => ReadText(p.Trim(), item))]);
    }

    private object? ReadElement(XElement e, Type type, bool inMap = false)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (ValueForms.TryElement(type, out var read))
            return read(e, reader);
        if (Collections.MapTypes(type) is var (key, value))
            return ReadMap(e, type, key, value);
        // Children or a self-closed tag make a list here, while "1 2 3" between tags falls through
        // to ReadText. One bad item refuses the whole list, as nothing below Set catches it.
        if (Collections.ItemType(type) is { } item && (e.HasElements || e.IsEmpty))
            return AfterLoad(Collections.MakeList(type, item, [.. Entries(e).Select(x => ReadElement(x, item))]));
        // An attribute marks a record, except for the "key" that a map entry carries for ReadMap.
        if (!e.HasElements && e.Attributes().All(a => inMap && a.Name == "key"))
            return ReadText(e.Value.Trim(), type);
        return ReadRecord(e, type, inMap);
    }

    private object ReadMap(XElement e, Type type, Type key, Type value)
    {
        var map = Collections.MakeMap(type, key, value);
        foreach (var entry in Entries(e))
        {
            try
            {
                var name = entry.Attribute("key")?.Value ?? throw new FormatException("an entry needs a 'key'");
                // Caught for each entry, so a bad value or a duplicate key costs only that entry
                // and the rest of the map still loads.
                map.Add(ReadText(name, key)!, ReadElement(entry, value, inMap: true));
            }
            catch (Exception x) when (x is FormatException or ArgumentException)
            {
                reader.Refuse(entry, x.Message);
            }
        }
        return AfterLoad(map);
    }

    /// <summary>A field of a base class says with "type" which record it holds.</summary>
    private object ReadRecord(XElement e, Type type, bool inMap)
    {
        // Interfaces count as abstract, too. Only in this case is "type" reserved, so a concrete
        // class can have a member of that name.
        var choose = type.IsAbstract || type == typeof(object);
        if (choose)
            type = TypeNames.Find(e.Attribute("type")?.Value ?? throw new FormatException($"{type.Name} needs a 'type'"), type);
        if (typeof(SceneObject).IsAssignableFrom(type))
            throw new FormatException($"{type.Name} must be a reference");
        object record;
        try
        {
            // Held as an object, so that a struct stays in one box while Fill sets its members.
            record = Activator.CreateInstance(type, nonPublic: true)!;
        }
        catch (MissingMethodException)
        {
            throw new FormatException($"{type.Name} has no constructor without arguments");
        }
        var named = Fill(record, e, inMap ? "key" : "", choose ? "type" : "");
        // A required member whose value could not be read is reported here as well, and the record
        // is still returned.
        foreach (var missing in Member.Required(type).Where(r => named.All(m => m.Name != r)))
            reader.Refuse(e, $"{type.Name} needs '{missing}'");
        // Runs after Fill, so nested records have had their own AfterLoad before the one that
        // holds them.
        return AfterLoad(record);
    }

    private IEnumerable<XElement> Entries(XElement e)
    {
        foreach (var child in e.Elements())
        {
            if (child.Name == "e")
                yield return child;
            else
                reader.Refuse(child, $"a list has <e> entries, no <{child.Name}>");
        }
    }

    private static object AfterLoad(object o)
    {
        if (o is IAfterLoad loaded)
            loaded.AfterLoad();
        return o;
    }
}
