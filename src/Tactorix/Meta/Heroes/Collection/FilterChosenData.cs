using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Meta.Heroes.Collection;

public enum EquipState
{
    NotSelected = 0,
    Equipped = 1,
    NotEquipped = 2,
    EquipBest = 3,
}

/// <summary>Values for the collection's filters; null leaves one unset, and the first value of each enumeration means any.</summary>
public sealed record FilterChosenData(Class? @class = null, Rarity? rarity = null, Race? race = null, EquipState? equipState = null);
