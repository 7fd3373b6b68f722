namespace Tactorix.Battle.Simulation.Board;

/// <summary>Whether a fight is drawn or only computed.</summary>
public enum FightVisualType
{
    WithVisual = 0,
    NoVisual = 1,
}
