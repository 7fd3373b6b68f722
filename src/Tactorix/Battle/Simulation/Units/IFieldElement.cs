using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.Simulation.Units;

/// <summary>Anything that stands on the board or belongs to it: a unit, a skill token, the owner of a side's synergy skills.</summary>
public interface IFieldElement : ITimelineElement
{
    ArmySide GetSide();

    BattlePosition GetPosition();

    IFieldController GetController();

    /// <summary>Puts the element on another cell at once, without a walk.</summary>
    void ChangePosition(BattlePosition newPosition);

    void Dispose();
}
