using System.Xml;
using System.Xml.Linq;

namespace Enginekit;

/// <summary>
/// Reads one file: a template, the root items of a scene, or an asset. First the whole tree is made, then its values are set,
/// so that any value may refer to any item. A mistake is reported and left out; the rest is read.
/// </summary>
internal sealed class BlueprintReader(string file)
{
    private static readonly HashSet<SceneItem> Unfinished = [];

    private readonly ItemNames _names = new();
    private readonly List<(object Target, XElement Element)> _values = [];
    private readonly Dictionary<SceneNode, XElement> _places = [];

    /// <summary>Reads a resource. It is kept under its path as soon as it stands, since others that it names may name it too.</summary>
    public static SceneObject? Read(ResourceFile file)
    {
        var reader = new BlueprintReader(file.FileName);
        using var stream = file.Open();
        return reader.Parse(stream) switch
        {
            null => null,
            { Name.LocalName: "item" } root => reader.ReadTemplate(root, file),
            { Name.LocalName: "asset" } root => reader.ReadAsset(root, file),
            var root => reader.Refuse(root, $"a resource is an <item> or an <asset>, not a <{root.Name}>"),
        };
    }

    /// <summary>Adds the file's items to the scene; nothing of them runs yet.</summary>
    public static void ReadScene(Scene scene, string file, Stream stream)
    {
        var reader = new BlueprintReader(file);
        if (reader.Parse(stream) is not { } root)
            return;
        var items = new List<SceneItem>();
        foreach (var child in root.Elements())
        {
            if (reader.MakeChild(child, null) is { } item)
                items.Add(item);
        }
        reader.SetValues(items);
        foreach (var item in items)
            item.MoveTo(scene);
    }

    /// <summary>Reports a mistake at its place in the file.</summary>
    public SceneObject? Refuse(XObject at, string text)
    {
        BlueprintProblem.Report(file, at, text);
        return null;
    }

    /// <summary>The item or component that a reference in this file means.</summary>
    public object Find(string reference, Type wanted) => _names.Find(reference, wanted);

    private XElement? Parse(Stream stream)
    {
        try
        {
            return XDocument.Load(stream, LoadOptions.SetLineInfo).Root;
        }
        catch (XmlException e)
        {
            BlueprintProblem.Report(file, new Place(e.LineNumber), e.Message);
            return null;
        }
    }

    private SceneItem ReadTemplate(XElement e, ResourceFile kept)
    {
        var root = new SceneItem(kept.Name, null, null, active: true);
        Unfinished.Add(root);
        try
        {
            FillItem(root, e, () => kept.Keep(root));
            SetValues([root]);
        }
        finally
        {
            Unfinished.Remove(root);
        }
        return root;
    }

    private SceneObject? ReadAsset(XElement e, ResourceFile kept)
    {
        try
        {
            var type = TypeNames.Find(e.Attribute("type")?.Value ?? "", typeof(SceneObject));
            if (ValueForms.TryElement(type, out var read))
            {
                var own = (SceneObject)read(e, this);
                own.Name = kept.Name;
                return own;
            }
            if (type.IsAbstract || !typeof(SettingsAsset).IsAssignableFrom(type))
                return Refuse(e, $"{type.Name} is no settings asset");
            var asset = (SettingsAsset)Activator.CreateInstance(type, nonPublic: true)!;
            asset.Name = kept.Name;
            kept.Keep(asset);
            new ValueReader(this).Fill(asset, e, "type");
            asset.AfterLoad();
            return asset;
        }
        catch (Exception x)
        {
            return Refuse(e, x is FormatException ? x.Message : x.ToString());
        }
    }

    private SceneItem? MakeChild(XElement e, SceneItem? parent)
    {
        switch (e.Name.LocalName)
        {
            case "item":
                var item = new SceneItem("Item", parent, null, active: true);
                FillItem(item, e);
                return item;
            case "use":
                return Use(e, parent);
            default:
                Refuse(e, $"<{e.Name}> means nothing here");
                return null;
        }
    }

    private void FillItem(SceneItem item, XElement e, Action? standing = null)
    {
        _names.Add(item);
        SetOwn(item, e, "blueprint");
        foreach (var node in e.Elements("node"))
            AddNode(item, node);
        standing?.Invoke();
        foreach (var child in e.Elements())
        {
            if (child.Name == "set" && e.Name == "use")
                Change(item, child);
            else if (child.Name != "node")
                MakeChild(child, item);
        }
    }

    /// <summary>Sets the item's own attributes: name, place, layer and so on.</summary>
    private void SetOwn(SceneItem item, XElement e, string reserved)
    {
        foreach (var (name, apply) in ItemForms.All)
        {
            if (e.Attribute(name) is { } attribute)
                Try(attribute, () => apply(item, attribute.Value));
        }
        foreach (var attribute in e.Attributes())
        {
            var name = attribute.Name.LocalName;
            if (name == "id")
            {
                if (!_names.AddId(attribute.Value, item))
                    Refuse(attribute, $"a second item with id '{attribute.Value}'");
            }
            else if (name != reserved && !ItemForms.All.Any(f => f.Name == name))
            {
                Refuse(attribute, $"an item has no '{name}'");
            }
        }
    }

    private void AddNode(SceneItem item, XElement e) => Try(e, () =>
    {
        var node = item.AddQuietly(TypeNames.Find(e.Attribute("type")?.Value ?? "", typeof(SceneNode)));
        _values.Add((node, e));
    });

    /// <summary>Puts a copy of another blueprint here. Its items without a layer of their own take the one of this place.</summary>
    private SceneItem? Use(XElement e, SceneItem? parent)
    {
        var path = e.Attribute("blueprint")?.Value ?? "";
        if (ResourceSet.LoadNamed(path, typeof(SceneItem)) is not SceneItem template)
        {
            Refuse(e, $"no blueprint '{path}'");
            return null;
        }
        if (Unfinished.Contains(template))
        {
            Refuse(e, $"'{path}' would contain itself");
            return null;
        }
        var copy = new Copier().CopyTree(template, parent);
        if (parent != null)
            InheritLayer(copy, parent.Layer);
        FillItem(copy, e);
        return copy;
    }

    /// <summary><c>&lt;set at="Icon" type="SpriteWidget" SpriteName="i_x"/&gt;</c>: without a type it changes the item itself.</summary>
    private void Change(SceneItem used, XElement e) => Try(e, () =>
    {
        var at = e.Attribute("at")?.Value;
        var item = at == null ? used : used.Transform.Child(at) is { } t ? t.Owner : throw new FormatException($"no item '{at}' in {used.Name}");
        if (e.Attribute("type")?.Value is not { } name)
            SetOwn(item, e, "at");
        else if (item.NodeOf(TypeNames.Find(name, typeof(SceneNode))) is { } node)
            _values.Add((node, e));
        else
            throw new FormatException($"{item.Name} has no {name}");
    });

    private void SetValues(IReadOnlyList<SceneItem> roots)
    {
        var values = new ValueReader(this);
        foreach (var (target, e) in _values)
        {
            var node = (SceneNode)target;
            node.Named = [.. node.Named.Union(values.Fill(node, e, "type", "at").Where(m => m.NeedsCopy))];
            _places[node] = e;
        }
        var all = new List<SceneNode>();
        foreach (var root in roots)
            root.GetAllInChildren(all, inactive: true);
        foreach (var node in all)
            node.Validated();
        if (BlueprintProblem.Collecting)
            CheckNodes(all);
    }

    private void CheckNodes(List<SceneNode> all)
    {
        foreach (var node in all)
        {
            if (node is IChecked check)
                check.Check(text => BlueprintProblem.Report(file, _places.GetValueOrDefault(node), $"{node.Describe()}: {text}"));
        }
    }

    private static void InheritLayer(SceneItem item, int layer)
    {
        if (item.HasOwnLayer)
            return; // and all below have theirs from it
        item.Layer = layer;
        for (var i = 0; i < item.Transform.ChildCount; i++)
            InheritLayer(item.Transform[i].Owner, layer);
    }

    private void Try(XObject at, Action work)
    {
        try
        {
            work();
        }
        catch (Exception x)
        {
            Refuse(at, x is FormatException or ArgumentException ? x.Message : x.ToString());
        }
    }

    private sealed class Place(int line) : IXmlLineInfo
    {
        public int LineNumber => line;
        public int LinePosition => 0;
        public bool HasLineInfo() => true;
    }
}
