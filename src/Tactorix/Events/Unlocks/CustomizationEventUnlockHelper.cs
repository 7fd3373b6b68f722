using Tactorix.Meta.Heroes;

namespace Tactorix.Events.Unlocks;

/// <summary>Caches whether each item's event is unlocked, so that the result can't change during a sort.</summary>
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
