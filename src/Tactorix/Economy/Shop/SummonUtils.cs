/*
 * Prepares what the shop shows about summons: percentages per rarity, titles, descriptions and
 * names of chest animations. Numbers come from the BankSummonLot, for monsters by the player's
 * current league, and texts from Localization. GetSummonDescr lists rarities by weight for
 * ordinary equipment lots, and for others fills a range of souls into the text that TextOf finds.
 */
using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Texts;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Meta.Equipment;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Economy.Shop;

/// <summary>Texts and numbers that the screens show about a summon.</summary>
public static class SummonUtils
{
    /// <summary>From this weight on, a rarity of equipment is listed as guaranteed.</summary>
    private const int EquipChanceGuaranteedThreshold = 20;

    /// <summary>
    /// Leaves out the NO value. The order matters: callers match the percents of GetSumChance to
    /// these entries by index.
    /// </summary>
    public static IReadOnlyList<Rarity> RarityList { get; } = [.. Enum.GetValues<Rarity>().Where(rarity => rarity != Rarity.NO)];

    public static IReadOnlyList<ItemRarity> ItemRarityList { get; } = [.. Enum.GetValues<ItemRarity>()
        .Where(rarity => rarity != ItemRarity.No)];

    /// <summary>
    /// Whole percents in the order of <see cref="RarityList"/>. They add up to 100, or are all 0 for a lot without weights.
    /// </summary>
    public static List<int> GetSumChance(BankSummonLot bankSummonLot)
    {
        var weights = RarityList.Select(rarity => bankSummonLot.GetChanceForDrop((int)rarity, LeagueModule.instance.CurLeagueNum)).ToList();
        // At least 1, so a lot without weights doesn't divide by zero.
        var sum = Math.Max(1, weights.Sum());
        var percents = weights.ConvertAll(weight => weight * 100 / sum);
        // Integer division rounds down, so the missing points go to the first rarity above 0:
        // weights 1, 1, 1 give 33 each, and the first becomes 34. If all are 0 nothing is found,
        // and they stay 0.
        if (percents.FindIndex(percent => percent > 0) is >= 0 and var first)
            percents[first] += 100 - percents.Sum();
        return percents;
    }

    public static string GetChestAnimationByItemRarity(ItemRarity rarity) => rarity switch
    {
        ItemRarity.Common => "chest_common",
        ItemRarity.Uncommon => "chest_uncommon",
        ItemRarity.Rare => "chest_rare",
        ItemRarity.Epic => "chest_epic",
        ItemRarity.Legendary => "chest_legend",
        ItemRarity.Relic => "chest_relic",
        ItemRarity.Divine => "chest_divine",
        _ => "",
    };

    public static string GetSummonTitle(BankSummonLot lot) => TextOf("title", lot);

    public static string GetSummonDescr(BankSummonLot lot)
    {
        if (lot is { SummonPageType: SummonPageType.equip, IsSpecialSummon: false })
        {
            // A weight of 20 goes into the first list, 19 into the second, and 0 into neither. The
            // line break stays even if a list is empty.
            return ListRarities(lot, "#summon_lot_descr_equip_guaranteed", weight => weight >= EquipChanceGuaranteedThreshold) + "\n"
                + ListRarities(lot, "#summon_lot_descr_equip_chance", weight => weight is > 0 and < EquipChanceGuaranteedThreshold);
        }
        var text = TextOf("descr", lot);
        var souls = RarityList.Select(rarity => lot.GetGuaranteedSouls((int)rarity, LeagueModule.instance.CurLeagueNum))
            .Where(count => count > 0).ToList();
        // With no more than one soul there is no range to show, so the text is returned as it is.
        if (souls.Count == 0 || souls.Max() <= 1)
            return text;
        // Widens the range from the smallest to the largest count by the scatter, and cuts off
        // fractions: counts of 10 and 40 with a scatter of 0.25 give 7 and 50.
        var scatter = lot.GetDropValueScatter();
        return text
            .Replace("%min%", ((int)((1 - scatter) * souls.Min())).ToString(CultureInfo.InvariantCulture))
            .Replace("%max%", ((int)((1 + scatter) * souls.Max())).ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Case is ignored, and an unknown string gives no.
    /// </summary>
    public static SummonPageType GetSummonTypeByString(string summonType) => summonType.ToLowerInvariant() switch
    {
        "monster" => SummonPageType.monster,
        "major_monster" => SummonPageType.majormonster,
        "equip" => SummonPageType.equip,
        _ => SummonPageType.no,
    };

    /// <summary>The lot's own text, otherwise that of its group.</summary>
    private static string TextOf(string kind, BankSummonLot lot)
    {
        // For the title of monster lot 7 in group Gold, this tries "#summon_lot_title_monster_7",
        // then "#summon_lot_title_monster_gold". Only the group's key is put in lower case.
        var key = string.Create(CultureInfo.InvariantCulture, $"#summon_lot_{kind}_{lot.SummonPageType}_{lot.Id}");
        return Localization.Localize(
            Localization.instance.HasKey(key) ? key : $"#summon_lot_{kind}_{lot.SummonPageType}_{lot.Group}".ToLowerInvariant());
    }

    /// <summary>
    /// Equipment weights are read for league 1, whatever league the player is in. If no rarity
    /// fits, the heading is left out as well.
    /// </summary>
    private static string ListRarities(BankSummonLot lot, string headingKey, Func<int, bool> hasWeight)
    {
        var names = ItemRarityList.Where(rarity => hasWeight(lot.GetChanceForDrop((int)rarity, league: 1))).Select(ColoredName).ToList();
        return names.Count == 0 ? "" : $"{Localization.Localize(headingKey)} {string.Join(", ", names)}";
    }

    private static string ColoredName(ItemRarity rarity)
    {
        var color = RarityColorsController.GetColor(rarity);
        var name = Localization.Localize("#item_rarity_" + rarity.ToString().ToLowerInvariant()).ToUpperInvariant();
        // Wraps the name in colour markup with two hex digits per channel: 1, 0.5 and 0 become
        // FF8000. Channels must lie between 0 and 1, as a larger one could yield three digits.
        return $"[C][{Hex(color.R)}{Hex(color.G)}{Hex(color.B)}]{name}[-][/C]";

        static string Hex(float channel) => ((int)MathF.Round(channel * 255)).ToString("X2", CultureInfo.InvariantCulture);
    }
}
