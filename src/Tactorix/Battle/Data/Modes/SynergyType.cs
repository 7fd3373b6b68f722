namespace Tactorix.Battle.Data.Modes;

/// <summary>The monsters of a side that count for its synergies.</summary>
public enum SynergyType
{
    No = 0,
    OnDesk = 1,
    WithHand = 2,
}
