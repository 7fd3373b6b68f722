using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Meta.Equipment;

/// <summary>An outfit on trial: measures what a monster would gain without dressing it. Changes the list that it is given.</summary>
public sealed class MonsterEquipDummy(List<IEquipData> items, MonsterData monsterData) : IStatBoostProvider
{
    private static readonly MagicEquipMightCalculator MightCalculator = new();

    /// <summary>Takes the place of the item in the same slot.</summary>
    public void AddItem(IEquipData item)
    {
        if (items.FindIndex(other => other.SlotId == item.SlotId) is >= 0 and var taken)
            items.RemoveAt(taken);
        items.Add(item);
    }

    public int GetTotalMightGain() => MightCalculator.CalculateEquipMight(this, monsterData);

    /// <summary>The monster's whole might in this outfit, with the sets that it completes and without foil.</summary>
    public int GetMightWithSets()
    {
        var sets = new ItemSetMightGain();
        foreach (var item in items)
            if (!item.IsMagical)
                foreach (var set in EquipDataHelper.Items[item.Id].boundSets)
                    if (set.setRequirements[0] == item.Id && set.setRequirements.All(id => items.Exists(other => other.Id == id)))
                        sets.AddCoeff(set.GetSetMightGain());
        return (int)Math.Floor(sets.TotalMult * (monsterData.GetRawMight() + GetTotalMightGain()));
    }

    public IReadOnlyList<IStatBoost> GetBoosts() => [.. items.SelectMany(item => item.ToEquipDataProvider().BoostProvider.GetBoosts())];
}
