/*
 * Turns a row of the monster summon table into a lot, and tells the odds and soul counts of its
 * drops for display. The constructor lets the base class read the shared columns, then keeps the
 * drop data and the lists of races and classes. Queries by rarity go through DropOf, which checks
 * the range. A lot from a parameterless constructor, as CreateEmpty makes for the multiplied twin,
 * has no drop data, so for it chance, souls and scatter are 0.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Economy.Shop.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Economy.Shop.Lots;

/// <summary>A summon of monsters: a row of the table "SummonMonsters".</summary>
public class BankSummonMonsterLot : BankSummonLot
{
    private readonly SummonMonstersDropData? _monstersDropData;

    public BankSummonMonsterLot(BankSummonMonsterConfigData table, int i)
    {
        // ReadRow finds the lot's group by SummonPageType, which is virtual: for a derived lot its
        // override already runs here, before the derived constructor's body, so it must not rely
        // on fields set there.
        ReadRow(table.id[i], table.group[i], table.buy_times[i], table.unlock_type[i], table.unlock_value[i], table.summon_bar_value[i]);
        _monstersDropData = new(table, i);
        racesInSummon = Names<Race>(table.summon_races[i]);
        classesInSummon = Names<Class>(table.summon_classes[i]);
    }

    protected BankSummonMonsterLot()
    {
    }

    /// <summary>Empty when it draws from all, like <see cref="classesInSummon"/>.</summary>
    public IReadOnlyList<Race> racesInSummon { get; } = [];

    public IReadOnlyList<Class> classesInSummon { get; } = [];

    public override SummonGroupType SummonGroupType => SummonGroupType.monster;

    public override SummonPageType SummonPageType => SummonPageType.monster;

    public override char GetLotPrefix() => 'U';

    public override int GetGuaranteedSouls(int rarity, int league)
    {
        if (DropOf(rarity) is not { } drop)
            return 0;
        var guaranteed = drop.Guaranteed.GetValueRoundedDown(league);
        // The random amount stands in when nothing is guaranteed: guaranteed 0 and random 5 give
        // 5, guaranteed 3 and random 5 give 3.
        return guaranteed > 0 ? guaranteed : drop.Random.GetValueRoundedDown(league);
    }

    public override int GetChanceForDrop(int rarity, int league) => DropOf(rarity)?.Chance.GetValueRoundedDown(league) ?? 0;

    public override float GetDropValueScatter() => _monstersDropData?.ScatterPercent ?? 0;

    protected override BankSummonLot CreateEmpty() => new BankSummonMonsterLot();

    private static List<T> Names<T>(string list)
        where T : struct, Enum =>
        [.. list.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(name => MyUtil.ParseEnum<T>(name))];

    private SummonMonstersDropData.Drop? DropOf(int rarity)
    {
        // The range is checked before the drop data, so a bad rarity throws even for a lot that
        // has none.
        ArgumentOutOfRangeException.ThrowIfLessThan(rarity, (int)Rarity.COMMON);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(rarity, (int)Rarity.DIVINE);
        return _monstersDropData?.Of((Rarity)rarity);
    }
}

/// <summary>A summon among the monsters of some races and classes. It is never free.</summary>
public sealed class BankMajorSummonMonsterLot : BankSummonMonsterLot
{
    public BankMajorSummonMonsterLot(BankSummonMonsterConfigData table, int i)
        : base(table, i)
    {
    }

    private BankMajorSummonMonsterLot()
    {
    }

    public override SummonPageType SummonPageType => SummonPageType.majormonster;

    /// <summary>
    /// With no free summons the price is never waived, and every Apply moves the lot one step along
    /// its chain of prices.
    /// </summary>
    public override int FreeBuyTimesLeft => 0;

    protected override BankSummonLot CreateEmpty() => new BankMajorSummonMonsterLot();
}
