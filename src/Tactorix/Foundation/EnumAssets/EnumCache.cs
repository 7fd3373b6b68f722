namespace Tactorix.Foundation.EnumAssets;

/// <summary>Caches the names and values of enumerations.</summary>
public interface IEnumCache
{
    string GetName<T>(T param)
        where T : struct, Enum;

    /// <summary>Every declared value.</summary>
    IReadOnlyList<T> GetValues<T>()
        where T : struct, Enum;
}

/// <inheritdoc/>
/// <remarks>
/// Not used yet. For assets and sounds that are named by an enumeration, as in the rest of this folder. The game's own go by path.
/// </remarks>
public class EnumCache : IEnumCache
{
    public string GetName<T>(T param)
        where T : struct, Enum
    {
        if (!Known<T>.Names.TryGetValue(param, out var name))
            Known<T>.Names[param] = name = param.ToString();
        return name;
    }

    public IReadOnlyList<T> GetValues<T>()
        where T : struct, Enum => Known<T>.Values;

    private static class Known<T>
        where T : struct, Enum
    {
        public static readonly Dictionary<T, string> Names = [];
        public static readonly T[] Values = Enum.GetValues<T>();
    }
}
