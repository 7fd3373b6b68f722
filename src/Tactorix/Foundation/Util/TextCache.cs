namespace Tactorix.Foundation.Util;

/// <summary>Keeps texts that are built from a few numbers, so that a list can refill its cells without allocating.</summary>
/// <param name="build">Must not depend on anything but the key, such as the language.</param>
public sealed class TextCache<TKey>(Func<TKey, string> build)
    where TKey : notnull
{
    private const int Capacity = 512;

    private readonly Dictionary<TKey, string> _texts = [];

    public string this[TKey key]
    {
        get
        {
            if (_texts.TryGetValue(key, out var text))
                return text;
            if (_texts.Count == Capacity)
                _texts.Clear();
            return _texts[key] = build(key);
        }
    }
}
