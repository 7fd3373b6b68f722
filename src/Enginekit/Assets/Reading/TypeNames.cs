using System.Reflection;
using System.Reflection.Metadata;

namespace Enginekit;

/// <summary>
/// Finds classes by the names that blueprints use: the simple name, with as much of its namespace as is needed to be unique.
/// </summary>
internal static class TypeNames
{
    private static readonly Dictionary<string, List<Named>> Known = [];
    private static readonly HashSet<Assembly> Seen = [];

    /// <summary>Starts to read the names of the loaded classes in the background.</summary>
    public static void ReadAhead() => Task.Run(ReadNewAssemblies);

    /// <exception cref="FormatException">There is none of that kind, or more than one.</exception>
    public static Type Find(string name, Type kind)
    {
        var found = Search(name, kind);
        if (found.Count == 0)
        {
            ReadNewAssemblies(); // or wait for the thread that does
            found = Search(name, kind);
        }
        return found.Count switch
        {
            1 => found[0],
            0 => throw new FormatException($"no {(kind == typeof(SceneNode) ? "component " : "")}class '{name}'"),
            _ => throw new FormatException($"'{name}' is {string.Join(" or ", found.Select(t => t.FullName))}: write its namespace"),
        };
    }

    private static List<Type> Search(string name, Type kind)
    {
        List<Named>? named;
        lock (Known)
            if (!Known.TryGetValue(name[(name.LastIndexOf('.') + 1)..], out named))
                return [];
        return [.. named
            .Where(t =>
                t.FullName == name || !name.Contains('.') || t.FullName.Replace('+', '.').EndsWith("." + name, StringComparison.Ordinal))
            .Select(t => t.Assembly.GetType(t.FullName)!)
            .Where(kind.IsAssignableFrom)];
    }

    /// <summary>Reads names only: loading each class of the game to ask for its name would cost its first frame.</summary>
    private static unsafe void ReadNewAssemblies()
    {
        var engine = typeof(TypeNames).Assembly;
        lock (Known)
            foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
            {
                if (!Seen.Add(assembly) || assembly.IsDynamic)
                    continue;
                if (assembly != engine && !assembly.GetReferencedAssemblies().Any(a => a.Name == engine.GetName().Name))
                    continue;
                if (!assembly.TryGetRawMetadata(out var blob, out var length))
                    continue;
                AddNames(assembly, new(blob, length));
            }
    }

    private static void AddNames(Assembly assembly, MetadataReader reader)
    {
        foreach (var handle in reader.TypeDefinitions)
        {
            var name = reader.GetTypeDefinition(handle).Name;
            if (reader.StringComparer.StartsWith(name, "<"))
                continue; // made by the compiler
            var text = reader.GetString(name);
            if (!Known.TryGetValue(text, out var named))
                Known[text] = named = [];
            named.Add(new(assembly, reader, handle));
        }
    }

    private static string FullName(MetadataReader reader, TypeDefinition type)
    {
        var name = reader.GetString(type.Name);
        if (!type.GetDeclaringType().IsNil)
            return $"{FullName(reader, reader.GetTypeDefinition(type.GetDeclaringType()))}+{name}";
        return type.Namespace.IsNil ? name : $"{reader.GetString(type.Namespace)}.{name}";
    }

    private sealed class Named(Assembly assembly, MetadataReader reader, TypeDefinitionHandle handle)
    {
        public Assembly Assembly => assembly;

        public string FullName => field ??= TypeNames.FullName(reader, reader.GetTypeDefinition(handle));
    }
}
