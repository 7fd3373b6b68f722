namespace Tactorix.Foundation.Services;

/// <summary>
/// Remembers one look-up in the <see cref="Locator"/> and renews it when registrations change. Keep it in a field that is
/// not readonly.
/// </summary>
public struct CachedService<T>
    where T : class
{
    private T? _value;
    private int _version;

    public T? Value
    {
        get
        {
            if (!SceneObject.Gone(_value) && _version == Locator.Version)
                return _value;
            _value = Locator.GetService<T>();
            _version = Locator.Version;
            return _value;
        }
    }
}
