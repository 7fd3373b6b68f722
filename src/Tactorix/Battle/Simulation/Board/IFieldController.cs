using System.Collections.Immutable;
using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.Simulation.Skills.Triggers;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Board;

/// <summary>The board of one match: the units on their cells, and the fights between them.</summary>
public interface IFieldController
{
    /// <summary>The unit has died and left the board.</summary>
    event Action<IFieldUnit> OnUnitDie;

    /// <summary>The unit has joined a running fight.</summary>
    event Action<IFieldUnit> OnUnitAppear;

    event Action<BattlePosition, IFieldUnit> OnUnitMove;

    /// <summary>The unit has used its skill.</summary>
    event Action<IFieldUnit> OnSkillActivated;

    event Action WillBattleFinish;

    /// <summary>The result is known, but the fight's promise is not settled yet.</summary>
    event Action PreBattleFinished;

    event Action OnWillBattleStart;

    /// <summary>Raised when everything is set up, before the first step.</summary>
    event Action OnBattleStarted;

    /// <summary>The units on the board without the tokens, in an order that is part of the fight.</summary>
    ImmutableArray<IFieldUnit> GetAllUnits();

    /// <summary>The units row by row, from the highest column down, or from column 0 up when mirrored.</summary>
    IEnumerable<IFieldUnit> GetUnitsByPosition(bool mirror);

    IFieldUnit? GetUnitAtPosition(BattlePosition position);

    /// <summary>Whether a unit is on its way to the cell.</summary>
    bool IsReserved(BattlePosition position);

    /// <summary>Called by a unit that has died.</summary>
    void OnUnitDead(IFieldUnit unit);

    /// <summary>Reserves the cell for a moving unit. Throws when it is already reserved.</summary>
    void ReservePosition(BattlePosition position);

    /// <summary>Releases a reservation whose unit will not arrive.</summary>
    void ReleasePosition(BattlePosition position);

    /// <summary>Called by a unit that has reached the cell. The unit then updates its own position.</summary>
    void MoveUnit(IFieldUnit unit, BattlePosition destination);

    FieldSize GetSize();

    /// <summary>Whether the running fight is over.</summary>
    bool ShouldEnd();

    IRandomProvider GetRandom();

    IBattlefieldVisual GetVisual();

    /// <summary>Places a monster on a free cell, shown by the given animator when there is one.</summary>
    void PlaceUnit(BattlePosition position, IHandMonster unitData, ArmySide side, IUnitAnimator? animator, bool actInstantly);

    /// <summary>
    /// Takes a unit off the board. Returns its animator when <paramref name="removeVisual"/> is false, so that its
    /// replacement can use it.
    /// </summary>
    IUnitAnimator? RemoveUnit(BattlePosition position, bool removeVisual);

    IFieldUnit PlaceToken(BattlePosition position, IFieldElement parentElement, StopTrigger stopTrigger);

    /// <summary>Removes every token on the cell.</summary>
    void RemoveToken(BattlePosition position);

    /// <summary>Removes the tokens of all cells.</summary>
    void RemoveTokens();

    void ClearBattlefield();

    void SwapPlaces(BattlePosition place1, BattlePosition place2);

    /// <summary>Starts a fight. The promise is rejected when the board is cleared before the end.</summary>
    IPromise<IBattleResult> StartBattle(IFightDataProvider fightDataProvider);

    bool InBattle();

    /// <summary>The army that is processed first wherever the order matters. It is the same army on both players' devices.</summary>
    ArmySide FirstSide { get; }

    void InformSkillUsed(IFieldUnit unit);

    ITimeProvider GetTimeProvider { get; }

    IBattleTimeline GetBattleTimeline();

    ISynergyController GetSynergyController();

    /// <summary>Recounts the synergies; ignored during a fight.</summary>
    void UpdateSynergies();

    /// <summary>The fraction by which the side with more might deals more damage and takes less; 0 for the other side.</summary>
    float GetBoostByMight(ArmySide side);

    FightVisualType FightVisualType { get; }

    /// <summary>Starts and stops synergy skills that are previewed while the player arranges the board.</summary>
    SynergyPreview SynergyPreview { get; }

    /// <summary>Limits on what skills may do in the running fight.</summary>
    SkillBudget SkillBudget { get; }
}
