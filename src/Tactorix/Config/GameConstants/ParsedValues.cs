namespace Tactorix.Config.GameConstants;

/// <summary>Values that have been converted from a table's texts, by the name of their accessor.</summary>
internal sealed class ParsedValues
{
    private readonly Dictionary<string, object?> _values = [];

    public bool TryGet<T>(string accessor, out T value)
    {
        var found = _values.TryGetValue(accessor, out var kept);
        value = found ? (T)kept! : default!;
        return found;
    }

    public void Keep<T>(string accessor, T value) => _values[accessor] = value;

    public void Clear() => _values.Clear();
}
