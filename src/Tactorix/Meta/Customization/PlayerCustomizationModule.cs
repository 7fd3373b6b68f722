/*
 * Works out which arenas and warlords the player may use, which are new and which is chosen, by
 * joining the items of config with what userData records. A claim or a reward is written to
 * userData first; then the list of available items is refilled, the quests are told, and OnUpdated
 * is raised last, so a listener that reads back gets the new state. Lists are cached by type and
 * built when first asked for. UpdateUnlocks refills the available ones without raising OnUpdated.
 */
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Quests;
using Tactorix.Net;

namespace Tactorix.Meta.Customization;

/// <summary>The rules for getting hosts and arenas.</summary>
public sealed class PlayerCustomizationModule(ICustomizationConfig config, ICustomizationUserData userData, IProfileHandler profile)
    : ICustomizationModule
{
    public const string LogPrefix = "[Customization]";

    private static readonly CustomizationType[] Types = [CustomizationType.Arena, CustomizationType.Warlord];

    /// <summary>
    /// A missing key means that the list for this type has not been built yet.
    /// RecalculateAvailableItems refills the first cache in place; the lists of the other two are
    /// built once and then kept.
    /// </summary>
    private readonly Dictionary<CustomizationType, List<ICustomizationItem>> _cachedAvailableItems = [],
        _allCustomizationItems = [], _shownItems = [];

    public event Action? OnUpdated;

    public ICustomizationConfig GetConfig() => config;

    public IReadOnlyList<ICustomizationItem> GetAvailableItems(CustomizationType type) =>
        _cachedAvailableItems.GetValueOrDefault(type) ?? RecalculateAvailableItems(type);

    /// <summary>
    /// A hidden item gets in only if the player has received it or an event unlocks it.
    /// </summary>
    public IReadOnlyList<ICustomizationItem> GetAllShownItems(CustomizationType type) =>
        _shownItems.GetValueOrDefault(type) ?? (_shownItems[type] = [.. config.GetAllItems(type)
            .Where(item => !item.IsHidden || IsItemReceived(item) || item.IsEventUnlocked)]);

    public IReadOnlyList<ICustomizationItem> GetAllItems(CustomizationType type) =>
        _allCustomizationItems.GetValueOrDefault(type) ?? (_allCustomizationItems[type] = [.. config.GetAllItems(type)]);

    public bool IsItemReceived(ICustomizationItem item) => IsItemReceived(item.Id, item.Type);

    public bool IsItemReceived(string id, CustomizationType type) => userData.IsItemApplied(id, type);

    /// <summary>
    /// Returns true only if the item is now the player's. An item already received or reserved for
    /// a reward is refused with an error in the log; when userData refuses, the method ends before
    /// anything is refilled or reported.
    /// </summary>
    public bool ClaimCustomizationItem(ICustomizationItem item)
    {
        if (IsItemReceived(item) || item.LockedByReward)
        {
            Log.Error($"{LogPrefix} Item {item.Id} is already applied/locked by reward!");
            return false;
        }
        if (!userData.ClaimCustomizationItem(item.Id, item.Type, item.GemCost, item.IsUnlocked))
            return false;
        RecalculateAvailableItems(item.Type);
        // The quest signal is collected in an action of its own, which is opened before the report
        // and finished after it. ApplyCustomizationReward has no such step, as it reports into the
        // update its caller passes in.
        var action = profile.InitAction(UpdateActionType.QuestUpdate);
        SignalUnlock(item.Type, action);
        profile.TryToFinishQuestUpdateAction(action);
        OnUpdated?.Invoke();
        return true;
    }

    public void ClaimUnlockedCustomizations()
    {
        // Takes free, visible items into the player's possession. The list is copied before the
        // first claim, and each successful claim raises OnUpdated by itself.
        foreach (var item in Types.SelectMany(config.GetAllItems).ToList())
        {
            if (!item.IsHidden && IsForFree(item) && !IsItemReceived(item))
                ClaimCustomizationItem(item);
        }
    }

    public void ApplyCustomizationReward(CustomizationType type, string id, ProfileUpdateData updateData)
    {
        if (IsItemReceived(id, type))
            return;
        var item = config.GetItemById(type, id); // what no table knows yet is kept all the same
        // These checks only log; the reward is applied in any case. With an unknown id item is
        // null, both patterns fail and nothing is logged.
        if (item is { LockedByReward: false } && (item.IsFree || !item.IsUnlocked))
            Log.Warning($"{LogPrefix} Applying free or locked item!");
        if (item is { IsHidden: true })
            Log.Warning($"{LogPrefix} Applying hidden item!");
        userData.ApplyCustomizationReward(id, type, updateData);
        RecalculateAvailableItems(type);
        SignalUnlock(type, updateData);
        OnUpdated?.Invoke();
    }

    /// <summary>
    /// Reading can also write: if the stored choice is unknown or no longer usable, a fallback is
    /// stored through SetCurrentItem, which may raise OnUpdated before this returns.
    /// </summary>
    public ICustomizationItem GetCurrentItem(CustomizationType type)
    {
        if (config.GetItemById(type, userData.GetCurrentItemId(type)) is { } chosen
            && (chosen is { IsUnlocked: true, LockedByReward: false } || IsItemReceived(chosen)))
            return chosen;
        // A visible default wins even if a free item precedes it in the list; the first free item
        // counts only when there is no such default.
        var usual = GetAllItems(type).FirstOrDefault(item => item is { IsDefault: true, IsHidden: false })
            ?? GetAllItems(type).FirstOrDefault(IsForFree);
        SetCurrentItem(usual);
        return usual!; // the check of the content demands a default
    }

    public void SetCurrentItem(ICustomizationItem? item)
    {
        // The null test comes first, so the item's properties are read only when there is one.
        if (item == null || !IsItemReceived(item) && !item.IsUnlocked)
        {
            Log.Error($"{LogPrefix} Trying to set {(item == null ? "NULL" : "locked")} item as current!");
            return;
        }
        if (item.IsHidden)
            Log.Warning($"{LogPrefix} Setting hidden item as current!");
        // Choosing the current item again neither writes nor raises OnUpdated, so listeners are
        // not called for nothing.
        if (userData.GetCurrentItemId(item.Type) == item.Id)
            return;
        userData.SetCurrentItemId(item.Type, item.Id);
        OnUpdated?.Invoke();
    }

    /// <summary>
    /// New items the player can do something with: one locked by a reward counts only once
    /// received, and one not unlocked only if it is available, for instance because it was
    /// received.
    /// </summary>
    public IReadOnlyList<ICustomizationItem> GetNewItems(CustomizationType type) =>
    [
        .. GetAllItems(type).Where(item => userData.IsItemNew(type, item.Id) && (!item.LockedByReward || IsItemReceived(item))
            && (item.IsUnlocked || GetAvailableItems(type).Contains(item))),
    ];

    public void SetItemsSeen(IReadOnlyList<ICustomizationItem> items)
    {
        if (userData.SetItemsSeen(items))
            OnUpdated?.Invoke();
    }

    public void UpdateUnlocks() => Array.ForEach(Types, type => RecalculateAvailableItems(type));

    private static bool IsForFree(ICustomizationItem item) => item is { IsFree: true, LockedByReward: false, IsUnlocked: true };

    /// <summary>
    /// Without a quest service nothing is reported. Any type other than Arena counts as a warlord.
    /// </summary>
    private static void SignalUnlock(CustomizationType type, ProfileUpdateData action) =>
        Locator.GetService<IQuestSignals>()
            ?.Report(type == CustomizationType.Arena ? QuestType.UnlockArena : QuestType.UnlockWarlord, action, 1);

    // The list stays the same object, for those who hold it.
    private List<ICustomizationItem> RecalculateAvailableItems(CustomizationType type)
    {
        var available = _cachedAvailableItems.GetValueOrDefault(type) ?? (_cachedAvailableItems[type] = []);
        // Emptying and refilling changes the list under its holders, so a loop over it must not
        // claim items on the way; copy it first.
        available.Clear();
        available.AddRange(config.GetAllItems(type).Where(item => IsForFree(item) || IsItemReceived(item)));
        return available;
    }
}
