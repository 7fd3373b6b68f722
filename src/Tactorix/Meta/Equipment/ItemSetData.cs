using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Meta.Equipment;

/// <summary>Items that give more when a monster wears all of them.</summary>
public sealed partial class ItemSetData
{
    public required string ID { get; init; }

    /// <summary>The items of the set, at any grade.</summary>
    public IReadOnlyList<string> setRequirements { get; init; } = [];

    public IReadOnlyList<IPromoteEntity<float>> Boosts { get; init; } = [];

    /// <summary>The factor that the whole set gives the might.</summary>
    public MightPromote Might { get; init; } = new(1);

    public bool CanApplySet(MonsterData monster) =>
        setRequirements.All(id => monster.AppliedEquipItems.Any(item => item?.Id == id));

    public void ApplySet(MonsterData monster)
    {
        foreach (var boost in Boosts)
            monster.ApplyPromoteStat(boost);
        monster.ApplyMightMult(Might);
    }

    public void RemoveSet(MonsterData monster)
    {
        foreach (var boost in Boosts)
            monster.RemovePromoteStat(boost);
        monster.RemoveMightMult(Might);
    }
}
