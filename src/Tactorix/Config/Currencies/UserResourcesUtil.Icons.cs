/*
 * Chooses sprite names and text tags for resources. A few currencies have fixed sprites; for
 * resources stored as items, Consumable looks up the pictures by the enum member's name. Whatever
 * has neither gets an empty sprite name, and a resource without its own text tag gets "[no]".
 */
using Tactorix.Meta.Equipment;
using static Tactorix.Config.Currencies.ResourceType;

namespace Tactorix.Config.Currencies;

public static partial class UserResourcesUtil
{
    /// <summary>The sprite's name; empty when there is none.</summary>
    public static string GetResourceSprite(ResourceType resource) => resource switch
    {
        gold => "i_res_coin",
        gems => "i_res_gem",
        influence => "i_flag_v",
        contribution => "contribution_big",
        elixir => "GuildPotion",
        coupons => "i_counter",
        star_jewel => "i_res_star_jewel",
        lucky_coin => "i_res_lucky_coin",
        _ => Consumable(resource)?.spriteName ?? "",
    };

    public static string GetSmallResourceSprite(ResourceType resource) => GetResourceSprite(resource);

    /// <summary>
    /// Only resources that Consumable finds have a background; gold, for example, gives an empty
    /// string.
    /// </summary>
    public static string GetResourceBackgroundSprite(ResourceType resource) => Consumable(resource)?.backgroundSpriteName ?? "";

    /// <summary>The tag for the icon in texts of widget labels.</summary>
    public static string GetResourceTextSprite(ResourceType resource_type) => resource_type switch
    {
        gold => "[coin]",
        gems => "[gem]",
        influence => "[influence]",
        contribution => "[contribution]",
        elixir => "[elixir]",
        _ => "[no]",
    };

    /// <summary>Many resources are stored as items, under the resource's name.</summary>
    private static IConsumablePictures? Consumable(ResourceType resource)
    {
        // A new resource stored as an item must be added here, or its sprite stays empty without
        // an error. star_jewel and lucky_coin pass IsItem but aren't listed: their sprites are
        // fixed above.
        if (resource is not (scroll_common or scroll_uncommon or scroll_special
            or summon_key_common or summon_key_uncommon or summon_key_special
            or event_shop_novice or event_shop_new_year or major_summon_resource
            or enchanting_stone_rare or enchanting_stone_epic or enchanting_stone_legendary))
            return null;
        var pictures = Locator.GetService<IConsumables>()?.Find(Enum.GetName(resource)!);
        // Reached when the consumables service is absent as well as when the item is unknown. If
        // the call only logs, null goes back and callers show an empty name.
        if (pictures == null)
            MyUtil.ThrowExceptionOnDevOrLogError("Have no " + resource + " in Consumables");
        return pictures;
    }
}
