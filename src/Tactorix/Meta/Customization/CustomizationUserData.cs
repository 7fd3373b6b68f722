/*
 * Reads and changes the player's hosts and arenas through the shared item, name and attribute
 * modules. A claim checks the gems, opens a profile action, records the item and the payment in it
 * and finishes it. Having, wearing and having seen an item are kept apart, so a change to one
 * leaves the others as they are.
 */
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Heroes;
using Tactorix.Net;
using Tactorix.Player.Identity;
using Tactorix.Player.Items;
using Tactorix.Player.Wallet;

namespace Tactorix.Meta.Customization;

/// <summary>Which hosts and arenas the player has, has chosen and has seen.</summary>
public interface ICustomizationUserData
{
    bool IsItemApplied(string id, CustomizationType type);

    string GetCurrentItemId(CustomizationType type);

    void ApplyCustomizationReward(string id, CustomizationType type, ProfileUpdateData updateData);

    /// <summary>False, with nothing changed, when the player lacks the gems.</summary>
    bool ClaimCustomizationItem(string id, CustomizationType type, int cost, bool isUnlocked);

    void SetCurrentItemId(CustomizationType type, string id);

    /// <summary>Whether any of them was new.</summary>
    bool SetItemsSeen(IReadOnlyList<ICustomizationItem> items);

    bool IsItemNew(CustomizationType itemType, string itemId);
}

/// <summary>Keeps nothing itself: all is in the player's modules of items, names and attributes.</summary>
public sealed class ServerCustomizationUserData(IProfileHandler profile) : ICustomizationUserData
{
    /// <summary>
    /// True for an item the player has, whether or not it is the current one; GetCurrentItemId
    /// tells that.
    /// </summary>
    public bool IsItemApplied(string id, CustomizationType type) => ItemModule.instance.HasCustomizationItem(type, id);

    public string GetCurrentItemId(CustomizationType type) => type switch
    {
        CustomizationType.Warlord => NameModule.instance.AvatarId,
        CustomizationType.Arena => NameModule.instance.ArenaId,
        _ => "",
    };

    /// <summary>
    /// Adds to the caller's open action and doesn't finish it, so the caller has to call
    /// FinishAction.
    /// </summary>
    public void ApplyCustomizationReward(string id, CustomizationType type, ProfileUpdateData updateData)
    {
        ItemModule.instance.AddCustomizationItem(type, id);
        profile.AddReward(
            updateData, new() { type = type == CustomizationType.Warlord ? RewardType.avatar : RewardType.arena, id = id, quantity = 1 });
    }

    public bool ClaimCustomizationItem(string id, CustomizationType type, int cost, bool isUnlocked)
    {
        // Checked before an action is opened, so a refusal leaves none unfinished.
        if (!UserResourceModule.instance.IsEnoughResource(ResourceType.gems, cost))
        {
            Log.Error($"{PlayerCustomizationModule.LogPrefix} Not enough resource to buy {id}. Item is unlocked - {isUnlocked}");
            return false;
        }
        // The switch is evaluated before InitAction runs, so an unsupported type throws before an
        // item is added or gems are spent.
        var action = profile.InitAction(type switch
        {
            CustomizationType.Warlord => UpdateActionType.ClaimAvatar,
            CustomizationType.Arena => UpdateActionType.ClaimArena,
            _ => throw new NotSupportedException($"{PlayerCustomizationModule.LogPrefix} CustomizationType {type} not supported!"),
        });
        profile.AddInfo(action, "id", id);
        // Item and payment go into the same action, which is finished only after both.
        ApplyCustomizationReward(id, type, action);
        UserResourceModule.instance.SpendResource(ResourceType.gems, cost, action);
        profile.FinishAction(action);
        return true;
    }

    /// <summary>
    /// Other types are ignored without an error.
    /// </summary>
    public void SetCurrentItemId(CustomizationType type, string id)
    {
        if (type == CustomizationType.Warlord)
            NameModule.instance.ChangeAvatar(id);
        else if (type == CustomizationType.Arena)
            NameModule.instance.ArenaId = id;
    }

    public bool SetItemsSeen(IReadOnlyList<ICustomizationItem> items)
    {
        // Both lists are complete before either is marked as seen. With one new owned host, one
        // arena already seen and one locked arena, they hold 1 and 0 ids, so the result is true.
        var (warlords, arenas) = (NewOf(CustomizationType.Warlord), NewOf(CustomizationType.Arena));
        if (warlords.Count > 0)
            AttributeModule.instance.SetAvatarsSeen(warlords);
        if (arenas.Count > 0)
            AttributeModule.instance.SetArenasSeen(arenas);
        return warlords.Count + arenas.Count > 0;

        // Locked items that the player lacks are left out, so they still count as new once they
        // can be had. The type is compared first, which keeps IsItemNew from throwing on other
        // types.
        List<string> NewOf(CustomizationType type) =>
            [.. items
                .Where(item => item.Type == type && (item.IsUnlocked || IsItemApplied(item.Id, type)) && IsItemNew(type, item.Id))
                .Select(item => item.Id)];
    }

    /// <summary>
    /// Throws for other types, unlike GetCurrentItemId, which returns an empty id.
    /// </summary>
    public bool IsItemNew(CustomizationType itemType, string itemId) => itemType switch
    {
        CustomizationType.Warlord => !AttributeModule.instance.IsAvatarSeen(itemId),
        CustomizationType.Arena => !AttributeModule.instance.IsArenaSeen(itemId),
        _ => throw new NotSupportedException($"Type {itemType} is not supported!"),
    };
}
