/*
 * Builds a tree of items from XML in two phases. FillItem, MakeChild, Copy and Change create items
 * and nodes recursively and only queue the nodes' elements in _values; SetValues then fills the
 * nodes in that order, validates them and, while problems are collected, checks them. ReadTemplate
 * reads a blueprint and ReadRoots a scene, both through these phases. The queue is not cleared, so
 * a second read on the same instance would fill the first one's nodes again. Unfinished and
 * Partials are static and tell readers about one another's templates.
 */
using System.Runtime.CompilerServices;
using System.Xml.Linq;

namespace Enginekit;

/// <summary>
/// Reads items with all that hangs on them. First the whole tree is made, then its values are set, so that any value may refer
/// to any item.
/// </summary>
internal sealed class TreeReader(BlueprintReader reader, ItemNames names)
{
    // Compared with a text, a name would be looked up each time.
    private static readonly XName Item = "item", Use = "use", Node = "node", Set = "set",
        Id = "id", At = "at", Type = "type", UsedBlueprint = "blueprint", Partial = "partial";

    /// <summary>
    /// Templates whose reading has begun but not ended. Copy refuses them: if A uses B and B uses
    /// A, reading B meets A here instead of copying a half-made tree.
    /// </summary>
    private static readonly HashSet<SceneItem> Unfinished = [];
    /// <summary>
    /// Only the key's presence counts; weak keys let a template be collected although it is listed.
    /// </summary>
    private static readonly ConditionalWeakTable<SceneItem, object?> Partials = [];

    private readonly List<(SceneNode Node, XElement Element)> _values = [];
    private readonly Dictionary<SceneNode, XElement> _places = [];
    private readonly List<SceneNode> _unchecked = []; // written here, or in a partial blueprint that is used here
    private bool _isPartial; // completed by the blueprints that use it, and checked there

    /// <summary>A file whose root is a <c>use</c> is a variant of another blueprint.</summary>
    public SceneItem ReadTemplate(XElement e, ResourceFile kept)
    {
        // If the used blueprint can't be copied, an empty item takes its place so that the rest of
        // the file can still be read.
        var root = e.Name == Use && Copy(e, null) is { } variant ? variant : new SceneItem(kept.Name, null, null, active: true);
        root.Name = kept.Name;
        _isPartial = e.Attribute(Partial)?.Value == "true";
        // Taken away before FillItem, since SetOwn would refuse it as an unknown attribute.
        e.Attribute(Partial)?.Remove();
        if (_isPartial && BlueprintProblem.Collecting)
            Partials.Add(root, null);
        Unfinished.Add(root);
        try
        {
            // Keep runs once the root has its own nodes but before its children, so that a child
            // leading back to this file can meet the root in Unfinished.
            FillItem(root, e, () => kept.Keep(root));
            SetValues([root]);
        }
        finally
        {
            Unfinished.Remove(root);
        }
        return root;
    }

    /// <summary>The items of a scene; they are in none yet.</summary>
    public IReadOnlyList<SceneItem> ReadRoots(XElement e)
    {
        var items = e.Elements().Select(child => MakeChild(child, null)).OfType<SceneItem>().ToList();
        SetValues(items);
        return items;
    }

    private SceneItem? MakeChild(XElement e, SceneItem? parent)
    {
        if (e.Name != Item && e.Name != Use)
        {
            reader.Refuse(e, e.Name == Set ? "<set> belongs inside the <use> whose copy it changes" : $"<{e.Name}> means nothing here");
            return null;
        }
        var item = e.Name == Use ? Copy(e, parent) : new SceneItem("Item", parent, null, active: true);
        if (item != null)
            FillItem(item, e);
        return item;
    }

    private void FillItem(SceneItem item, XElement e, Action? standing = null)
    {
        names.Add(item);
        SetOwn(item, e, UsedBlueprint);
        foreach (var node in e.Elements(Node))
            AddNode(item, node);
        standing?.Invoke();
        foreach (var child in e.Elements())
        {
            if (child.Name == Set && e.Name == Use)
                Change(item, child);
            else if (child.Name != Node)
                MakeChild(child, item);
        }
    }

    /// <summary>Sets the item's own attributes: name, place, layer and so on.</summary>
    private void SetOwn(SceneItem item, XElement e, XName reserved)
    {
        // Applied in the order of the forms, not of the file; the second loop then handles ids and
        // refuses names that no form knows.
        foreach (var (name, apply) in ItemForms.All)
        {
            if (e.Attribute(name) is { } attribute)
                Try(attribute, () => apply(item, attribute.Value));
        }
        foreach (var attribute in e.Attributes())
        {
            var name = attribute.Name;
            if (name == Id)
            {
                if (!names.AddId(attribute.Value, item))
                    reader.Refuse(attribute, $"a second item with id '{attribute.Value}'");
            }
            else if (name != reserved && !ItemForms.Has(name))
            {
                reader.Refuse(attribute, $"an item has no '{name}'");
            }
        }
    }

    private void AddNode(SceneItem item, XElement e) => Try(e, () =>
    {
        var node = item.AddQuietly(TypeNames.Find(e.Attribute(Type)?.Value ?? "", typeof(SceneNode)));
        _values.Add((node, e));
        _unchecked.Add(node);
    });

    /// <summary>Inserts a copy of another blueprint. Its items without their own layer get the layer of the parent.</summary>
    private SceneItem? Copy(XElement e, SceneItem? parent)
    {
        var path = e.Attribute(UsedBlueprint)?.Value ?? "";
        if (ResourceSet.LoadNamed(path, typeof(SceneItem)) is not SceneItem template)
        {
            reader.Refuse(e, $"no blueprint '{path}'");
            return null;
        }
        if (Unfinished.Contains(template))
        {
            reader.Refuse(e, $"'{path}' would contain itself");
            return null;
        }
        var copy = new Copier().CopyTree(template, parent);
        // A partial blueprint was not checked for empty fields when it was read, so its nodes join
        // those to be checked with this file.
        if (Partials.TryGetValue(template, out _))
        {
            var nodes = new List<SceneNode>();
            copy.GetAllInChildren(nodes, inactive: true);
            _unchecked.AddRange(nodes);
        }
        if (parent != null)
            copy.InheritLayer(parent.Layer);
        return copy;
    }

    /// <summary>
    /// <c>&lt;set at="Icon" type="SpriteWidget" SpriteName="i_x"/&gt;</c>. Without a type it changes the item itself, and adds the nodes
    /// and items written inside it.
    /// </summary>
    private void Change(SceneItem used, XElement e) => Try(e, () =>
    {
        var at = e.Attribute(At)?.Value;
        var item = at == null ? used
            : used.Transform.Child(at) is { } t ? t.Owner
            : throw new FormatException($"no item '{at}' in {used.Name}");
        // Values for a copied node are queued in file order, so of two sets that give the same
        // member the later one wins.
        if (e.Attribute(Type)?.Value is not { } name)
            Extend(item, e);
        else if (item.NodeOf(TypeNames.Find(name, typeof(SceneNode))) is { } node)
            _values.Add((node, e));
        else
            throw new FormatException($"{item.Name} has no {name}");
    });

    private void Extend(SceneItem item, XElement e)
    {
        // The copied item is not added to names, so path searches still treat it as a used one,
        // while items written inside it count as written.
        SetOwn(item, e, At);
        foreach (var child in e.Elements())
        {
            if (child.Name == Node)
                AddNode(item, child);
            else
                MakeChild(child, item);
        }
    }

    private void SetValues(IReadOnlyList<SceneItem> roots)
    {
        var values = new ValueReader(reader);
        foreach (var (node, e) in _values)
        {
            // A union, because several sets may queue the same node and a later one must not drop
            // the names of an earlier one.
            node.Named = [.. node.Named.Union(values.Fill(node, e, "type", "at").Where(m => m.NeedsCopy))];
            _places[node] = e;
        }
        var all = new List<SceneNode>();
        foreach (var root in roots)
            root.GetAllInChildren(all, inactive: true);
        // Runs only after the whole queue is filled, and on copied and inactive nodes too.
        foreach (var node in all)
            node.Validated();
        if (BlueprintProblem.Collecting && !_isPartial)
            CheckNodes(all);
    }

    private void CheckNodes(List<SceneNode> all)
    {
        // Covers copied nodes too, as their settings may refer to parts changed here; the second
        // loop is limited to _unchecked. A node that was never queued has no element, so its
        // refusal gets a null place.
        foreach (var node in all)
        {
            if (node is IChecked check)
                check.Check(text => reader.Refuse(_places.GetValueOrDefault(node), $"{node.Describe()}: {text}"));
        }
        foreach (var node in _unchecked)
        {
            foreach (var name in EmptyReferences.Of(node))
                reader.Refuse(
                    _places.GetValueOrDefault(node), $"{node.Describe()}: '{name}' is empty; fill it, or declare it nullable if it may be");
        }
    }

    /// <summary>
    /// Turns an exception into a refusal at the given place. Format and argument errors show just
    /// their message, others their full text with the stack trace.
    /// </summary>
    private void Try(XObject at, Action work)
    {
        try
        {
            work();
        }
        catch (Exception x)
        {
            reader.Refuse(at, x is FormatException or ArgumentException ? x.Message : x.ToString());
        }
    }
}
