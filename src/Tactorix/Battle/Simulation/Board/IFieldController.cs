using System.Collections.Immutable;
using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.Simulation.Skills.Triggers;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Board;

/// <summary>The board of one match: who stands where, and the fights on it.</summary>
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

    /// <summary>The result stands, but nobody has heard it yet.</summary>
    event Action PreBattleFinished;

    event Action OnWillBattleStart;

    /// <summary>All is set up; the first step comes next.</summary>
    event Action OnBattleStarted;

    /// <summary>The units on the board without the tokens, in an order that is part of the fight.</summary>
    ImmutableArray<IFieldUnit> GetAllUnits();

    /// <summary>The units row by row, from the highest column down, or from column 0 up when mirrored.</summary>
    IEnumerable<IFieldUnit> GetUnitsByPosition(bool mirror);

    IFieldUnit? GetUnitAtPosition(BattlePosition position);

    /// <summary>Whether a unit is on its way to the cell.</summary>
    bool IsReserved(BattlePosition position);

    /// <summary>A unit reports its death.</summary>
    void OnUnitDead(IFieldUnit unit);

    /// <summary>Keeps the cell for a unit on its way. Throws when it is reserved already.</summary>
    void ReservePosition(BattlePosition position);

    /// <summary>Gives up a reservation whose unit will not arrive.</summary>
    void ReleasePosition(BattlePosition position);

    /// <summary>A unit reports that it has reached the cell; it then takes the position itself.</summary>
    void MoveUnit(IFieldUnit unit, BattlePosition destination);

    FieldSize GetSize();

    /// <summary>Whether the running fight is over.</summary>
    bool ShouldEnd();

    IRandomProvider GetRandom();

    IBattlefieldVisual GetVisual();

    /// <summary>Places a monster on a free cell, shown by the given animator when there is one.</summary>
    void PlaceUnit(BattlePosition position, IHandMonster unitData, ArmySide side, IUnitAnimator? animator, bool actInstantly);

    /// <summary>Takes a unit off the board. Answers its animator when the picture is to stay for a successor.</summary>
    IUnitAnimator? RemoveUnit(BattlePosition position, bool removeVisual);

    IFieldUnit PlaceToken(BattlePosition position, IFieldElement parentElement, StopTrigger stopTrigger);

    /// <summary>Removes every token on the cell.</summary>
    void RemoveToken(BattlePosition position);

    void ClearBattlefield();

    void SwapPlaces(BattlePosition place1, BattlePosition place2);

    /// <summary>Starts a fight. The promise is rejected when the board is cleared before the end.</summary>
    IPromise<IBattleResult> StartBattle(IFightDataProvider fightDataProvider);

    bool InBattle();

    /// <summary>The army that comes first wherever the order of the two matters. It is the same army for both players.</summary>
    ArmySide FirstSide { get; }

    void InformSkillUsed(IFieldUnit unit);

    ITimeProvider GetTimeProvider { get; }

    IBattleTimeline GetBattleTimeline();

    ISynergyController GetSynergyController();

    /// <summary>Counts the synergies anew; ignored during a fight.</summary>
    void UpdateSynergies();

    /// <summary>The fraction by which the side, being the mightier one, hits harder and is hurt less; otherwise 0.</summary>
    float GetBoostByMight(ArmySide side);

    FightVisualType FightVisualType { get; }

    /// <summary>Lets synergy skills show themselves while the board is arranged.</summary>
    SynergyPreview SynergyPreview { get; }

    /// <summary>What the skills of the running fight may still do.</summary>
    SkillBudget SkillBudget { get; }
}
