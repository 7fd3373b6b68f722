/*
 * Keeps the parts of a monster's might separately and combines them only when a getter is called.
 * UpdateMight takes the own value and the foil factor from the monster and leaves applied bonuses
 * alone, so it has to run again after the monster's growth changes. Item bonuses and set
 * multipliers come in and go out through the Apply and Remove pairs.
 */
namespace Tactorix.Battle.Data.Monsters;

/// <summary>A monster's might: its own, which grows with the square of its stats, and the bonuses of items, item sets and foil.</summary>
public sealed class MonsterMightData
{
    private readonly List<MightPromote> _mightPromote = [];
    private readonly ItemSetMightGain _itemSetMightGain = new();
    private double _selfValue;
    private double _equippedValue;
    private double _foilMightGain = 1;

    public MonsterMightData(MonsterData monster) => UpdateMight(monster);

    public void UpdateMight(MonsterData monster)
    {
        // With Grown(1) = 1.5 and a mightBase of 100, the own might is 1.5 * 1.5 * 100 = 225.
        var growth = monster.Grown(1);
        _selfValue = Math.Floor(growth * growth * monster.staticData.mightBase);
        UpdateFoilMult(monster);
    }

    public void UpdateFoilMult(MonsterData monster) => _foilMightGain = monster.IsFoiled ? monster.RarityPattern.foilMight : 1;

    public void ApplyMightPromote(MightPromote entity)
    {
        _mightPromote.Add(entity);
        UpdateMightPromote();
    }

    public void RemoveMightPromote(MightPromote entity)
    {
        _mightPromote.Remove(entity);
        UpdateMightPromote();
    }

    public void ApplyMightMultiplier(IPromoteEntity<double> entity) => _itemSetMightGain.AddCoeff(entity.MainValue());

    public void RemoveMightMultiplier(IPromoteEntity<double> entity) => _itemSetMightGain.RemoveCoeff(entity.MainValue());

    /// <summary>
    /// The fraction is dropped after adding, so 225 and 10.6 give 235; the multipliers in
    /// GetFullValue then work on that whole number.
    /// </summary>
    public int GetSelfEquipValue() => (int)(_equippedValue + _selfValue);

    public int GetFullValue() => (int)Math.Floor(_foilMightGain * _itemSetMightGain.TotalMult * GetSelfEquipValue());

    public int GetNoFoilValue() => (int)Math.Floor(_itemSetMightGain.TotalMult * GetSelfEquipValue());

    public int GetSelfValue() => (int)_selfValue;

    public int GetEquipValue() => (int)_equippedValue;

    public double GetItemSetMightMult() => _itemSetMightGain.TotalMult;

    public double GetFoilMightMult() => _foilMightGain;

    /// <summary>The might added by item sets.</summary>
    public int GetItemSetMightGain() => GetNoFoilValue() - GetSelfEquipValue();

    private void UpdateMightPromote()
    {
        // Summing again from zero keeps rounding errors from building up over many additions and
        // removals.
        _equippedValue = 0;
        foreach (var entity in _mightPromote)
            _equippedValue += entity.MainValue();
    }
}
