using System.Globalization;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using static Tactorix.Config.Currencies.ResourceType;

namespace Tactorix.Config.Currencies;

/// <summary>Names, icons, amounts and gem prices of the player's resources.</summary>
public static partial class UserResourcesUtil
{
    private static readonly List<ResourceType> _AllResourceTypes = MyUtil.GetAllEnumValues<ResourceType>();
    private static readonly Dictionary<string, ResourceType> ByName = _AllResourceTypes.ToDictionary(
        type => type.ToString(), StringComparer.OrdinalIgnoreCase);

    public static List<ResourceType> GetAllResourceTypes() => _AllResourceTypes;

    /// <summary>Whether the amount is stored among the player's items, under the resource's name.</summary>
    public static bool IsItem(this ResourceType resource) => resource is (>= scroll_common and <= scroll_special)
        or (>= summon_key_common and <= event_shop_new_year) or (>= major_summon_resource and <= enchanting_stone_legendary);

    public static string GetStringByResourceType(ResourceType resource_type) => resource_type.ToString();

    /// <summary>The resource of this name, in any letter case; <see cref="ResourceType.no"/> for any other text.</summary>
    public static ResourceType GetResourceTypeByString(string resource_type) =>
        ByName.GetValueOrDefault(resource_type);

    public static string GetResourceName(ResourceType resource) => Localization.Localize("#resource_" + resource + "_name");

    /// <summary>The icon, as a tag for label texts, and the amount: whole or in its short form.</summary>
    public static string GetResourceString(ResourceType resource, int count, bool full) =>
        GetResourceTextSprite(resource) + " " + GetResourceStringNoIcon(resource, count, full);

    public static string GetResourceStringNoIcon(ResourceType resource, int count, bool full) =>
        full ? count.ToString(CultureInfo.InvariantCulture) : MyUtil.GetShortNumberString(count);

    public static string GetPlusResourceString(ResourceType resource, int count) => $"+{count}{GetResourceTextSprite(resource)}";

    public static string GetMinusResourceString(ResourceType resource, int count) => $"-{count}{GetResourceTextSprite(resource)}";

    /// <summary>
    /// The gems that buy this much of a resource. Throws for one that gems can't buy: check <see cref="Constants.CanChangeForGems"/> first.
    /// </summary>
    public static int GetGemsForResourceCount(ResourceType resType, int resCount) => (int)decimal.Ceiling(resCount / ForOneGem(resType));

    /// <summary>How much of a resource these gems buy. Throws for one that gems can't buy.</summary>
    public static int GetResourcesForGemsCount(ResourceType resType, int gems) => (int)decimal.Ceiling(ForOneGem(resType) * gems);

    // A decimal is the rate as the table writes it: a float's 0.7 is a little less, and rounding up would add a gem.
    private static decimal ForOneGem(ResourceType resource) => Constants.CanChangeForGems(resource)
        ? (decimal)Constants.GetResCountForOneGem(resource)
        : throw new InvalidOperationException($"{resource} cannot be bought with gems");
}
