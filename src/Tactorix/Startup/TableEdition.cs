using System.Reflection;
using Tactorix.Config.Pve;
using Tactorix.Config.Tables;

namespace Tactorix.Startup;

/// <summary>
/// All tables as they have been read. The readers keep them for the whole process; a server whose matches have begun by different tables
/// changes between them.
/// </summary>
public sealed class TableEdition
{
    private const BindingFlags OwnStatics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly FieldInfo[] Variables =
        [.. ReaderTypes.Append(typeof(BattleWarlordsDataHelper))
            .SelectMany(type => type.GetFields(OwnStatics))
            .Where(field => field is { IsLiteral: false, IsInitOnly: false })];

    private readonly object?[] _values = [.. Variables.Select(field => field.GetValue(null))];
    private readonly IReadOnlyDictionary<Type, object?> _services = Locator.Copy();

    /// <summary>The readers' classes. Those of a generic base count too: each reader has its own.</summary>
    internal static IEnumerable<Type> ReaderTypes => typeof(XMLHandler).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(XMLHandler)) && !type.ContainsGenericParameters)
        .SelectMany(type => type.BaseType is { IsGenericType: true } parent ? [type, parent] : new[] { type });

    /// <summary>Uses these tables again.</summary>
    public void Restore()
    {
        for (var i = 0; i < Variables.Length; i++)
            Variables[i].SetValue(null, _values[i]);
        Locator.Restore(_services);
    }
}
