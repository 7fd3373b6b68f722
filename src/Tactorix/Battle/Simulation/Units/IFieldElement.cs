using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.Simulation.Units;

/// <summary>Anything on the board or belonging to it: a unit, a skill token, the owner of a side's synergy skills.</summary>
public interface IFieldElement : ITimelineElement
{
    ArmySide GetSide();

    BattlePosition GetPosition();

    IFieldController GetController();

    /// <summary>Moves the element to another cell immediately.</summary>
    void ChangePosition(BattlePosition newPosition) { }

    void Dispose() { }
}
