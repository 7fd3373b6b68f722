using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Data.Monsters;

/// <summary>
/// A bonus that can be applied to a monster, with its texts for the item and promotion screens. It is immutable: all
/// monsters that have the bonus share it.
/// </summary>
public interface IPromoteEntity<T>
{
    /// <summary>What the bonus adds to a monster whose own value is <paramref name="baseValue"/>.</summary>
    T GetPromoteValue(T baseValue);

    StatType GetPromoteStat();

    T MainValue();

    string DescriptionValue(bool usePrefix);

    string SecondValue();

    string Description(bool shorter);

    string FullDescription();

    string GetName();

    string GetIcon(bool isMelee);

    bool IsPercentileBased { get; }
}
