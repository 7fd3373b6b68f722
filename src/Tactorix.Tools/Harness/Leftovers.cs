using System.Collections;
using System.Reflection;
using Tactorix.Startup;

namespace Tactorix.Tools.Harness;

/// <summary>
/// Counts what a running game accumulates: listeners of static events, entries of static collections, and components in the scenes.
/// </summary>
internal static class Leftovers
{
    private const BindingFlags Statics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>By the name of the field, or of the component's class.</summary>
    public static Dictionary<string, int> Count()
    {
        var counts = new Dictionary<string, int>();
        var types = typeof(GameServices).Assembly.GetTypes().Concat(typeof(Engine).Assembly.GetTypes());
        // New texts bring new letters.
        types = types.Where(type => !type.ContainsGenericParameters && !type.Name.StartsWith('<') && type != typeof(GlyphPages));
        foreach (var field in types.SelectMany(type => type.GetFields(Statics)))
        {
            if (field.FieldType.IsAssignableTo(typeof(Delegate)) || field.FieldType.IsAssignableTo(typeof(IEnumerable)))
                counts[$"{field.DeclaringType!.Name}.{field.Name}"] = SizeOf(field.GetValue(null));
        }
        var nodes = new List<SceneNode>();
        foreach (var root in Scenes.All.SelectMany(scene => scene.Roots))
        {
            nodes.Clear();
            root.GetAllInChildren(nodes, inactive: true);
            foreach (var name in nodes.Select(node => node.GetType().Name))
                counts[name] = counts.GetValueOrDefault(name) + 1;
        }
        return counts;
    }

    /// <summary>The entries that have grown by at least one in each of so many rounds.</summary>
    public static List<string> Grown(Dictionary<string, int> before, int rounds) =>
        [.. Count().Where(now => now.Value >= before.GetValueOrDefault(now.Key) + rounds)
            .Select(now => $"{now.Key}: {before.GetValueOrDefault(now.Key)} to {now.Value}")];

    private static int SizeOf(object? value) => value switch
    {
        Delegate listeners => listeners.GetInvocationList().Length,
        null or Array or string => 0,
        _ => value.GetType().GetProperty("Count")?.GetValue(value) as int? ?? 0,
    };
}
