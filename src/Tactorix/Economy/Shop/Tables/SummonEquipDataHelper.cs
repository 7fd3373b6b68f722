/*
 * Loads the lots of equipment summons and works out how likely a summon is to draw a rarity. The
 * helper keeps its newest instance in a static field, through which SummonData reads the lots. The
 * drop data keeps the weights of one row and turns them into weights by rarity on demand, with the
 * help of the forge.
 */
using Tactorix.Config.Tables;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Meta.Equipment;
using Tactorix.Serialization.Tables;

namespace Tactorix.Economy.Shop.Tables;

/// <summary>The table "SummonEquip".</summary>
public sealed class SummonEquipDataHelper : XMLHandler
{
    private static SummonEquipDataHelper? _instance;

    private List<BankSummonEquipLot> _lots = [];

    public SummonEquipDataHelper(bool read_xml)
    {
        _initPaths("SummonEquip");
        _instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    public static IReadOnlyList<BankSummonEquipLot> SummonData => _instance?._lots ?? [];

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        // Filled aside and assigned at the end: if a row throws, the lots read before stay in
        // place.
        var lots = new List<BankSummonEquipLot>();
        if (ReadXmlObjectFromZipFile<SummonEquipLotConfigData>() is { } table)
            ReadRows(table.id, "SummonEquipLot", i => lots.Add(new(table, i)));
        _lots = lots;
    }
}

/// <summary>What an equipment summon draws: weights for the grades that are current in the forge, from the lowest on.</summary>
public sealed class SummonEquipDropData(SummonEquipLotConfigData table, int i)
{
    private readonly List<int> _itemsGradeWeights = MyUtil.StringToStringList(table.items_grade_weights[i]).ConvertAll(Cells.Int);

    /// <summary>The weights summed up by rarity, for the player's monsters.</summary>
    public IReadOnlyDictionary<ItemRarity, int> RandomRarityWeights
    {
        // Computed anew at each access, because the forge decides which rarity a grade stands for
        // now. It throws while no forge is registered.
        get
        {
            var forge = Locator.GetService<IForgeModule>() ?? throw new InvalidOperationException("The forge has not been made");
            var weights = SummonUtils.ItemRarityList.ToDictionary(rarity => rarity, _ => 0);
            for (var grade = 0; grade < _itemsGradeWeights.Count; grade++)
            {
                // The list counts from 0, the forge's grades from 1. With the weights 0, 5, 3 the
                // first grade is skipped, 5 goes to the rarity of grade 2 and 3 to that of grade
                // 3; if both have the same rarity, it gets 8.
                if (_itemsGradeWeights[grade] > 0)
                    weights[forge.GetCurrentActualGrade(grade + 1).rarity] += _itemsGradeWeights[grade];
            }
            return weights;
        }
    }
}
