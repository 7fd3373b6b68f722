using System.Numerics;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View.Units;
using Tactorix.Match;

namespace Tactorix.Battle.View;

/// <summary>The picture of the player's hand: a row of cells under the board.</summary>
public interface IHandVisualController : ILockableVisual, IMonsterLockable
{
    /// <summary>The number of cells has changed; tells the new size of the whole.</summary>
    event Action<Vector2> OnChangeHandSize;

    void Init(IFieldController field, IModeDataProvider modeDataProvider, IBattleShopController shopController);

    /// <summary>Follows this participant's hand from now on.</summary>
    void SetParticipant(IParticipantController participant);

    bool HasPlaceInHand { get; }

    /// <summary>Shows these monsters by their place in the hand.</summary>
    void InitHand(IReadOnlyDictionary<int, IHandMonster> hand);

    /// <summary>Removes the monster with its picture.</summary>
    void RemoveFromHand(IHandMonster monsterForRemove);

    /// <summary>Forgets the monster; its picture stays in the scene.</summary>
    void RemoveRefOnMonster(IHandMonster monsterForRemove);

    /// <summary>Destroys every picture in the hand.</summary>
    void Clear();

    void UpdateTileHighlight(int index, bool isActive);

    void UpdateTilesHighlight(bool isActive);

    /// <summary>Lets the units glow that count for the synergy.</summary>
    void SetSynergyHighlighted(bool active, SynergyData synergy);

    /// <summary>In units of the world.</summary>
    Vector2 GetHandVisualSize();

    /// <summary>Where a cell lies in the world.</summary>
    Vector3 GetCellPos(int index);

    /// <summary>The pictures in the hand, in the order of the cells.</summary>
    IEnumerable<BattleUnitAnimator> GetBattleUnitAnimators { get; }
}
