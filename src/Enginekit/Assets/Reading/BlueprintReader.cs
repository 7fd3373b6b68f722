using System.Xml;
using System.Xml.Linq;

namespace Enginekit;

/// <summary>
/// Reads one file: a template, the root items of a scene, or an asset. A mistake is reported and left out; the rest is read.
/// </summary>
internal sealed class BlueprintReader(string file)
{
    private readonly ItemNames _names = new();

    /// <summary>Reads a resource. It is cached as soon as it exists, since other resources that it names may refer back to it.</summary>
    public static SceneObject? Read(ResourceFile file)
    {
        var reader = new BlueprintReader(file.FileName);
        using var stream = file.Open();
        return reader.Parse(stream) switch
        {
            null => null,
            { Name.LocalName: "item" or "use" } root => new TreeReader(reader, reader._names).ReadTemplate(root, file),
            { Name.LocalName: "asset" } root => reader.ReadAsset(root, file),
            var root => reader.Refuse(root, $"a resource is an <item>, a <use> or an <asset>, not a <{root.Name}>"),
        };
    }

    /// <summary>Adds the file's items to the scene; nothing of them runs yet.</summary>
    public static void ReadScene(Scene scene, string file, Stream stream)
    {
        var reader = new BlueprintReader(file);
        if (reader.Parse(stream) is not { } root)
            return;
        foreach (var item in new TreeReader(reader, reader._names).ReadRoots(root))
            item.MoveTo(scene);
    }

    /// <summary>Reports a mistake at its place in the file.</summary>
    public SceneObject? Refuse(XObject? at, string text)
    {
        BlueprintProblem.Report(file, at, text);
        return null;
    }

    /// <summary>The item or component that a reference in this file means.</summary>
    public object Find(string reference, Type wanted) => _names.Find(reference, wanted);

    /// <summary>The file's root; null if it is no XML.</summary>
    public XElement? Parse(Stream stream)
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

    private sealed class Place(int line) : IXmlLineInfo
    {
        public int LineNumber => line;
        public int LinePosition => 0;
        public bool HasLineInfo() => true;
    }
}
