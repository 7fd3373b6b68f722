namespace Tactorix.Config.GameConstants;

/// <summary>One constant, converted when it is first read. A missing key throws, and the next read tries again.</summary>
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
