using System.Xml.Linq;

namespace Enginekit;

/// <summary>The 32 layers that sort items to cameras; their names stand in the content's "layers.xml".</summary>
public static class Layers
{
    private static string[]? _names;

    private static string[] Names => _names ??= Read(Path.Combine(Engine.Settings.ContentFolder, "layers.xml"));

    /// <summary>-1 for an unknown name.</summary>
    public static int Number(string name) => name.Length == 0 ? -1 : Array.IndexOf(Names, name);

    /// <summary>Empty for a layer without a name.</summary>
    public static string Name(int number) => number is >= 0 and < 32 ? Names[number] : "";

    internal static void Reset() => _names = null;

    private static string[] Read(string file)
    {
        var names = Enumerable.Repeat("", 32).ToArray();
        if (!File.Exists(file))
            return names;
        foreach (var layer in XDocument.Load(file).Root!.Elements("layer"))
            names[(int)layer.Attribute("number")!] = (string)layer.Attribute("name")!;
        return names;
    }
}
