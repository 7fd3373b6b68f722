using Tactorix.Meta.Heroes;

namespace Tactorix.Events.Unlocks;

/// <summary>Asks each item's event once, so that a sorting sees the same answers throughout.</summary>
public sealed class CustomizationEventUnlockHelper
{
    private readonly Dictionary<string, bool> _unlockData = [];

    /// <summary>True also for an item that needs no event.</summary>
    public bool IsUnlocked(ICustomizationItem item)
    {
        if (!_unlockData.TryGetValue(item.Id, out var isUnlocked))
            _unlockData[item.Id] = isUnlocked = item.EventUnlock?.IsUnlocked ?? true;
        return isUnlocked;
    }
}
