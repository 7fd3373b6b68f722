namespace Tactorix.Meta.Hub;

/// <summary>Says whether windows may open by themselves now. Without such a service they may.</summary>
public interface IShowPopupsProvider : IService
{
    bool CanShowPopups { get; }
}

/// <summary>Holds the hub's pop-ups back: by a flag, or by lockers that are counted.</summary>
public interface IShowPopupsController : IShowPopupsProvider
{
    /// <summary>The flag alone, whatever the lockers say.</summary>
    bool IsShowPopupsAllowed { get; }

    void SetShowPopupsAllowed(bool allowed);
    void AddShowPopupsLocker();
    void RemoveShowPopupsLocker();
}

/// <summary>The gate of the hub's pop-ups.</summary>
public sealed class ShowPopupsController : IShowPopupsController
{
    private int _lockersCount;

    public bool CanShowPopups => _lockersCount <= 0 && IsShowPopupsAllowed;
    public bool IsShowPopupsAllowed { get; private set; } = true;

    public void SetShowPopupsAllowed(bool allowed) => IsShowPopupsAllowed = allowed;

    public void AddShowPopupsLocker() => _lockersCount++;

    public void RemoveShowPopupsLocker()
    {
        if (--_lockersCount >= 0)
            return;
        Log.Error($"_lockersCount < 0: {_lockersCount}");
        _lockersCount = 0;
    }
}
