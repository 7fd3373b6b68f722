namespace Tactorix.Battle.Data.Modes;

/// <summary>Which of a side's monsters count for its synergies.</summary>
public enum SynergyType
{
    No = 0,
    OnDesk = 1,
    WithHand = 2,
}
