using System.Numerics;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View.Units;
using Tactorix.Match;

namespace Tactorix.Battle.View;

/// <summary>The view of the player's hand: a row of cells below the board.</summary>
public interface IHandVisualController : ILockableVisual, IMonsterLockable
{
    /// <summary>Raised with the new total size when the number of cells has changed.</summary>
    event Action<Vector2> OnChangeHandSize;

    void Init(IFieldController field, IModeDataProvider modeDataProvider, IBattleShopController shopController);

    /// <summary>Shows this participant's hand.</summary>
    void SetParticipant(IParticipantController participant);

    bool HasPlaceInHand { get; }

    /// <summary>Shows these monsters by their place in the hand.</summary>
    void InitHand(IReadOnlyDictionary<int, IHandMonster> hand);

    /// <summary>Removes the monster and its picture.</summary>
    void RemoveFromHand(IHandMonster monsterForRemove);

    /// <summary>Removes the monster but keeps its picture in the scene.</summary>
    void RemoveRefOnMonster(IHandMonster monsterForRemove);

    /// <summary>Destroys every picture in the hand.</summary>
    void Clear();

    void UpdateTileHighlight(int index, bool isActive);

    void UpdateTilesHighlight(bool isActive);

    /// <summary>Highlights the units that count towards the synergy.</summary>
    void SetSynergyHighlighted(bool active, SynergyData synergy);

    /// <summary>Size in world units.</summary>
    Vector2 GetHandVisualSize();

    /// <summary>Returns the world position of a cell.</summary>
    Vector3 GetCellPos(int index);

    /// <summary>The pictures in the hand, in the order of the cells.</summary>
    IEnumerable<BattleUnitAnimator> GetBattleUnitAnimators { get; }
}
