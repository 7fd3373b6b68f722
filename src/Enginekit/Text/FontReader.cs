using System.Xml.Linq;

namespace Enginekit;

/// <summary>
/// Reads fonts: a font file as it is, or a description that names one and adds looks and fallbacks:
/// <c>&lt;asset type="Font" face="Roboto-Black"&gt;&lt;look name="Title" outline="#2b1238" width="0.1" lip="0.05"/&gt;&lt;/asset&gt;</c>.
/// Blueprints name a look as "look:", the font's path, "/" and the look's name.
/// </summary>
internal static class FontReader
{
    public static void Register()
    {
        ResourceSet.Add(new(typeof(Font), ".ttf", ReadFile));
        ResourceSet.Add(new(typeof(Font), ".otf", ReadFile));
        ValueForms.AddElement((e, _) => ReadDescription(e));
        ValueForms.AddPrefix("look", static (path, _) => FindLook(path));
    }

    private static Font ReadFile(ResourceFile file) =>
        new(file.Name, FontFace.Read(file.Bytes(), isHeavy: file.Name.EndsWith("_heavy", StringComparison.Ordinal)));

    private static Font ReadDescription(XElement e)
    {
        var face = (string?)e.Attribute("face");
        var font = new Font("", face == null ? null : FaceOf(face))
        {
            Fallbacks = [.. ((string?)e.Attribute("fallbacks") ?? "").Split(
                ';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Select(Named)],
        };
        foreach (var look in e.Elements("look"))
            font.AddLook(ReadLook(look));
        return font;
    }

    private static Material ReadLook(XElement e)
    {
        var material = new Material(Shader.Find("Widgets/TransparentColoured")!)
        {
            Name = (string?)e.Attribute("name") ?? throw new FormatException("a look needs a 'name'"),
        };
        if ((string?)e.Attribute("outline") is { } outline)
            material.Set(Outline.ColorProperty, (Color)ValueForms.Read(outline, typeof(Color))!);
        material.Set(Outline.WidthProperty, (float?)e.Attribute("width") ?? 0);
        material.Set(Outline.LipProperty, (float?)e.Attribute("lip") ?? 0);
        return material;
    }

    private static Material FindLook(string path)
    {
        var slash = Math.Max(0, path.LastIndexOf('/'));
        return Named(path[..slash]).Materials.FirstOrDefault(m => m.Name == path[(slash + 1)..]).Live() is { } look
            ? look
            : throw new FormatException($"no look '{path}'");
    }

    /// <summary>A file of the program's fonts, or a font resource.</summary>
    private static FontFace FaceOf(string name) =>
        Font.BuiltInFace(name) ?? Named(name).Face ?? throw new FormatException($"the font '{name}' has no letters of its own");

    private static Font Named(string path) => Resources.Load<Font>(path) ?? throw new FormatException($"no font '{path}'");
}
