namespace Tactorix.Battle.Data.Modes;

/// <summary>
/// The monsters of a side that count for its synergies. The enumeration of the same name in Battle.View.Hints says where a hint's badge is.
/// </summary>
public enum SynergyType
{
    No = 0,
    OnDesk = 1,
    WithHand = 2,
}
