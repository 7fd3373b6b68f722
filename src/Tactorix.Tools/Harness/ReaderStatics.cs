using System.Collections;
using System.Reflection;
using Tactorix.Config.Tables;
using Tactorix.Startup;

namespace Tactorix.Tools.Harness;

/// <summary>What the table readers keep for the whole process. It is found by reflection, so that no reader can be forgotten.</summary>
internal static class ReaderStatics
{
    private const BindingFlags OwnStatics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Action[] Steps = [.. Fields.Select(StepFor).OfType<Action>()];

    public static IEnumerable<FieldInfo> Fields => TableEdition.ReaderTypes
        .SelectMany(type => type.GetFields(OwnStatics))
        .Where(member => !member.IsLiteral);

    public static void Clear()
    {
        foreach (var step in Steps)
            step();
    }

    /// <summary>A variable gets its first value back. A collection that began empty is a cache; one that didn't is a constant.</summary>
    private static Action? StepFor(FieldInfo field)
    {
        var first = field.FieldType.IsAssignableTo(typeof(XMLHandler)) ? null : field.GetValue(null);
        var isConstant = first is IEnumerable items && items.Cast<object>().Any();
        var clear = isConstant ? null : first?.GetType().GetMethod("Clear", [])?.CreateDelegate<Action>(first);
        return field.IsInitOnly ? clear : clear + (() => field.SetValue(null, first));
    }
}
