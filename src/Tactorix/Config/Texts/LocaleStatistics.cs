using Tactorix.Config.GameConstants;

namespace Tactorix.Config.Texts;

/// <summary>Which text keys have been looked up, so that unused ones can be found.</summary>
public sealed class LocaleStatistics
{
    // Without the table nothing is recorded.
    private readonly bool _sendUsageInfo = InfraConstants.Inited && InfraConstants.send_localization_usage_info;
    private readonly TimeSpan _interval = TimeSpan.FromMinutes(InfraConstants.send_localization_usage_info_interval);
    private HashSet<string> _usages = [];

    public void TrackKeyUsage(string key)
    {
        if (_sendUsageInfo)
            _usages.Add(key);
    }

    /// <summary>Returns the recorded keys and clears the record.</summary>
    public HashSet<string> TakeUsages()
    {
        var taken = _usages;
        _usages = [];
        return taken;
    }

    public void ClearUsages() => _usages.Clear();

    public TimeSpan GetInterval() => _interval;
}
