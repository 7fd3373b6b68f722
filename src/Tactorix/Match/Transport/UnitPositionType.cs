namespace Tactorix.Match.Transport;

/// <summary>The two places where a player's units are. The desk is the board.</summary>
public enum UnitPositionType
{
    Hand = 0,
    Desk = 1,
}
