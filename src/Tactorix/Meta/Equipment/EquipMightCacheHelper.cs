using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Meta.Equipment;

/// <summary>The might that items and sets give one monster. Gains are slow to compute, and hold until it is promoted or merged.</summary>
internal sealed class EquipMightCacheHelper
{
    private readonly Dictionary<IEquipDataProvider, int> _might = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<ItemSetData, double> _setBonuses = [];
    private (MonsterStaticData? Record, int Promotion) _validFor;

    public int GetMight(IEquipData equipData, MonsterData showData) => GetMight(equipData.ToEquipDataProvider(), showData);

    /// <summary>What the set's factor adds to the monster when it wears the first grade of every piece.</summary>
    public double GetSetBonus(ItemSetData set, MonsterData monster)
    {
        Validate(monster);
        if (!_setBonuses.TryGetValue(set, out var bonus))
            _setBonuses[set] = bonus = (set.GetSetMightGain() - 1) * (monster.GetRawMight() + SumOfPieces(set, monster));
        return bonus;
    }

    private int SumOfPieces(ItemSetData set, MonsterData monster) =>
        set.GetItems(null).Sum(piece => piece == null ? 0 : GetMight(piece, monster));

    private int GetMight(IEquipDataProvider item, MonsterData monster)
    {
        Validate(monster);
        if (!_might.TryGetValue(item, out var gain))
            _might[item] = gain = item.MightGain(monster);
        return gain;
    }

    private void Validate(MonsterData monster)
    {
        if (ReferenceEquals(_validFor.Record, monster.staticData) && _validFor.Promotion == monster.promote_num)
            return;
        _validFor = (monster.staticData, monster.promote_num);
        _might.Clear();
        _setBonuses.Clear();
    }
}
