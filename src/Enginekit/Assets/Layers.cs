/*
 * Translates between layer numbers and names through one table, which Read fills from the content
 * folder at the first lookup and keeps until Reset. The engine's settings must be in place by
 * then, since they name that folder.
 */
using System.Globalization;

namespace Enginekit;

/// <summary>The 32 layers by which cameras and rays choose, named in the content's "layers.xml".</summary>
public static class Layers
{
    /// <summary>
    /// Layers without a name hold "" once read, so Number turns an empty name away before it
    /// searches.
    /// </summary>
    private static readonly string[] Names = new string[32];
    private static bool _read;

    /// <summary>-1 for an unknown name.</summary>
    public static int Number(string name) => name.Length == 0 ? -1 : Array.IndexOf(Read(), name);

    /// <summary>Empty for a layer without name.</summary>
    public static string Name(int number) => number is >= 0 and < 32 ? Read()[number] : "";

    internal static void Reset() => _read = false;

    private static string[] Read()
    {
        if (_read)
            return Names;
        // Set before the file is opened, so a missing or faulty file isn't tried again at each
        // lookup.
        _read = true;
        // Also removes names that were read before a Reset.
        Array.Fill(Names, "");
        Names[0] = "Default";
        var file = Path.Combine(Engine.Settings.ContentFolder, "layers.xml");
        if (!File.Exists(file))
            return Names;
        using var stream = File.OpenRead(file);
        var reader = new BlueprintReader("layers.xml");
        foreach (var layer in reader.Parse(stream)?.Elements() ?? [])
        {
            if (!int.TryParse((string?)layer.Attribute("number"), CultureInfo.InvariantCulture, out var number) || number is < 0 or > 31)
                reader.Refuse(layer, "a layer needs a 'number' from 0 to 31");
            else if ((string?)layer.Attribute("name") is not { Length: > 0 } name)
                reader.Refuse(layer, "a layer needs a 'name'");
            else
                Names[number] = name;
        }
        return Names;
    }
}
