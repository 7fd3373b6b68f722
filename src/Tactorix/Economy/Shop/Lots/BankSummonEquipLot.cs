using Tactorix.Economy.Shop.Tables;
using Tactorix.Meta.Equipment;
using Tactorix.Serialization.Tables;

namespace Tactorix.Economy.Shop.Lots;

/// <summary>A summon of equipment: a row of the table "SummonEquip".</summary>
public sealed class BankSummonEquipLot : BankSummonLot
{
    private readonly SummonEquipDropData? _equipDropData;

    public BankSummonEquipLot(SummonEquipLotConfigData table, int i)
    {
        ReadRow(table.id[i], table.group[i], table.buy_times[i], table.unlock_type[i], table.unlock_value[i], table.summon_bar_value[i]);
        _equipDropData = new(table, i);
    }

    private BankSummonEquipLot()
    {
    }

    public override SummonGroupType SummonGroupType => SummonGroupType.equip;

    public override SummonPageType SummonPageType => SummonPageType.equip;

    public override char GetLotPrefix() => 'E';

    /// <summary>The weights follow the grades that are current for the player, whatever league is asked for.</summary>
    public override int GetChanceForDrop(int rarity, int league) =>
        _equipDropData?.RandomRarityWeights.GetValueOrDefault((ItemRarity)rarity) ?? 0;

    protected override BankSummonLot CreateEmpty() => new BankSummonEquipLot();
}
