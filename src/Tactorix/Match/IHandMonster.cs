using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Foundation;

namespace Tactorix.Match;

/// <summary>A monster that a participant of a match owns, in the hand or on the board.</summary>
public interface IHandMonster : IUnitDataProvider, IUpdatableObject
{
    /// <summary>The monster's share in the shown army might has changed.</summary>
    event Action OnArmyMightUpdated;

    MonsterData MonsterData { get; }

    /// <summary>Replaces the monster's data; the uid stays.</summary>
    void UpdateMonster(MonsterData newMonsterData);

    string MonsterUid { get; }

    /// <summary>The unique number in the uid, or -1.</summary>
    int NumberUid { get; }

    /// <summary>Takes over the identity of a merge. Evolve the data first: the new uid names its grade.</summary>
    void Merge(IEnumerable<IHandMonster> otherMonsters);

    void CallArmyMightChangedEvent();

    void AddParents(List<string>? parentMonsters);

    /// <summary>Whether the given monster was merged into this one.</summary>
    bool HasInParents(IHandMonster handMonster);
}
