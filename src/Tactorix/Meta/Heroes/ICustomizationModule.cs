using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Unlocks;
using Tactorix.Events;
using Tactorix.Meta.Customization;
using Tactorix.Net;

namespace Tactorix.Meta.Heroes;

public enum CustomizationType
{
    Warlord = 0,
    Arena = 1,
}

/// <summary>The player's hosts and arenas.</summary>
public interface ICustomizationModule : IService
{
    event Action? OnUpdated;

    ICustomizationConfig GetConfig();

    /// <summary>Those that the player may use. The list follows claims, rewards and <see cref="UpdateUnlocks"/>.</summary>
    IReadOnlyList<ICustomizationItem> GetAvailableItems(CustomizationType type);

    /// <summary>All but the hidden ones, as it was at the first call.</summary>
    IReadOnlyList<ICustomizationItem> GetAllShownItems(CustomizationType type);

    IReadOnlyList<ICustomizationItem> GetAllItems(CustomizationType type);

    /// <summary>Buys one for its price in gems. False, with an error in the log, when that is impossible.</summary>
    bool ClaimCustomizationItem(ICustomizationItem item);

    void SetCurrentItem(ICustomizationItem? item);

    void SetItemsSeen(IReadOnlyList<ICustomizationItem> items);

    bool IsItemReceived(ICustomizationItem item);

    /// <summary>Whether the player has it already.</summary>
    bool IsItemReceived(string id, CustomizationType type);

    /// <summary>The player's choice, or else a default item.</summary>
    ICustomizationItem GetCurrentItem(CustomizationType type);

    /// <summary>Grants free items whose conditions are now met.</summary>
    void ClaimUnlockedCustomizations();

    /// <summary>Grants one as a reward inside the caller's action; does nothing when the player has it.</summary>
    void ApplyCustomizationReward(CustomizationType type, string id, ProfileUpdateData updateData);

    void UpdateUnlocks();

    /// <summary>Those that the player has not looked at yet.</summary>
    IReadOnlyList<ICustomizationItem> GetNewItems(CustomizationType type);
}

/// <summary>A host or an arena that players can choose.</summary>
public interface ICustomizationItem
{
    string Id { get; }

    CustomizationType Type { get; }

    Rarity Rarity { get; }

    /// <summary>Whether all conditions are met.</summary>
    bool IsUnlocked { get; }

    /// <summary>Whether a live event opens it now.</summary>
    bool IsEventUnlocked { get; }

    /// <summary>Its price; see <see cref="IsFree"/>.</summary>
    int GemCost { get; }

    /// <summary>Whether every player has it.</summary>
    bool IsDefault { get; }

    bool IsHidden { get; }

    bool IsFree { get; }

    /// <summary>Whether it can't be bought.</summary>
    bool LockedByReward { get; }

    IEventUnlock? EventUnlock { get; }

    string GetName();

    List<IUnlockData> UnlockDataList { get; }
}
