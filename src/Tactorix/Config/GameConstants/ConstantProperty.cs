namespace Tactorix.Config.GameConstants;

/// <summary>One constant that is converted at its first reading. A missing key throws and leaves it unread.</summary>
public sealed class ConstantProperty<T>(Func<string, T> parseDel, Func<IReadOnlyDictionary<string, string>> inputDel, string keyName)
{
    private bool _inited;
    private T _value = default!;

    public T Value
    {
        get
        {
            if (_inited)
                return _value;
            _value = parseDel(inputDel()[keyName]);
            _inited = true;
            return _value;
        }
    }
}
