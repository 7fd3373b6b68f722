/*
 * Loads the monster summons and divides them into ordinary and major lots by the page of their
 * group. The groups must therefore be loaded before this table is read, or the lookup throws. The
 * static properties read the newest instance, and both lists are replaced together once all rows
 * are through. The drop data holds what a row says about the souls and weights of the five
 * rarities, and its scatter percentage.
 */
using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Presets;
using Tactorix.Config.Tables;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Serialization.Tables;

namespace Tactorix.Economy.Shop.Tables;

/// <summary>The table "SummonMonsters". A row's group decides on which page it is offered.</summary>
public sealed class SummonMonstersDataHelper : XMLHandler
{
    private static SummonMonstersDataHelper? _instance;

    private List<BankSummonMonsterLot> _lots = [];
    private List<BankMajorSummonMonsterLot> _majorLots = [];

    public SummonMonstersDataHelper(bool read_xml)
    {
        _initPaths("SummonMonsters");
        _instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    public static IReadOnlyList<BankSummonMonsterLot> SummonData => _instance?._lots ?? [];

    public static IReadOnlyList<BankMajorSummonMonsterLot> MajorSummonData => _instance?._majorLots ?? [];

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        var lots = new List<BankSummonMonsterLot>();
        var majorLots = new List<BankMajorSummonMonsterLot>();
        var table = ReadXmlObjectFromZipFile<BankSummonMonsterConfigData>();
        // The ids may be null when the table is missing; the callback's table! relies on ReadRows
        // making no call in that case.
        ReadRows(table?.id, "BankSummonLot", i =>
        {
            // The row names its group by id alone, and the group supplies the page. An unknown
            // group throws, and so does a page other than the two below, so a wrong row stops the
            // loading instead of vanishing from the shop.
            var page = SummonGroupsDataHelper.GetSummonGroup(table!.group[i]).PageType;
            if (page == SummonPageType.monster)
                lots.Add(new(table, i));
            else if (page == SummonPageType.majormonster)
                majorLots.Add(new(table, i));
            else
                throw new InvalidDataException($"Unknown group.PageType {page}");
        });
        // Assigned after the last row, so a failed read leaves both former lists as they were.
        _lots = lots;
        _majorLots = majorLots;
    }
}

/// <summary>What a monster summon draws, by rarity and league.</summary>
public sealed class SummonMonstersDropData(BankSummonMonsterConfigData table, int i)
{
    /// <summary>
    /// The three arguments of a Drop have the same type, so the compiler won't notice a swapped
    /// order: guaranteed, random, chance. A rarity without an entry here makes Of return null.
    /// </summary>
    private readonly Dictionary<Rarity, Drop> _drops = new()
    {
        [Rarity.COMMON] = new(new(table.guaranteed_common[i]), new(table.random_common[i]), new(table.chance_common[i])),
        [Rarity.UNCOMMON] = new(new(table.guaranteed_uncommon[i]), new(table.random_uncommon[i]), new(table.chance_uncommon[i])),
        [Rarity.RARE] = new(new(table.guaranteed_rare[i]), new(table.random_rare[i]), new(table.chance_rare[i])),
        [Rarity.EPIC] = new(new(table.guaranteed_epic[i]), new(table.random_epic[i]), new(table.chance_epic[i])),
        [Rarity.LEGENDARY] = new(new(table.guaranteed_legendary[i]), new(table.random_legendary[i]), new(table.chance_legendary[i])),
    };

    /// <summary>A fraction: 0.1 for "10%".</summary>
    public float ScatterPercent { get; } = float.Parse(
        table.scatter_percent[i].Replace("%", ""), NumberStyles.Float, CultureInfo.InvariantCulture) / 100;

    /// <summary>Null for the rarities that no summon draws.</summary>
    public Drop? Of(Rarity rarity) => _drops.GetValueOrDefault(rarity);

    /// <param name="Guaranteed">The souls of one draw.</param>
    /// <param name="Random">The souls where none are guaranteed.</param>
    /// <param name="Chance">The rarity's weight.</param>
    public sealed record Drop(PresetInfo Guaranteed, PresetInfo Random, PresetInfo Chance);
}
