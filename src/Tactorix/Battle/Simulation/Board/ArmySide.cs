namespace Tactorix.Battle.Simulation.Board;

/// <summary>The two armies of a fight. <c>Left</c> is the local player's, on columns 0 to 3.</summary>
public enum ArmySide
{
    NoSide = 0,
    Left = 1,
    Right = 2,
}
