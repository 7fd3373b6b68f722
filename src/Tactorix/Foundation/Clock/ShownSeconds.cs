namespace Tactorix.Foundation.Clock;

/// <summary>Lets a countdown that runs every frame write its text only once a second. The default value has shown nothing yet.</summary>
public struct ShownSeconds
{
    private long? _last;

    /// <summary>Returns true if the whole seconds differ from those of the last call.</summary>
    public bool Change(double seconds)
    {
        var whole = (long)seconds;
        if (_last == whole)
            return false;
        _last = whole;
        return true;
    }

    /// <inheritdoc cref="Change(double)"/>
    public bool Change(TimeSpan time) => Change(time.TotalSeconds);
}
