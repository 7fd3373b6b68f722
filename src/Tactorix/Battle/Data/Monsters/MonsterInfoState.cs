namespace Tactorix.Battle.Data.Monsters;

/// <summary>What the info screen offers for a monster.</summary>
public enum MonsterInfoState
{
    Promote = 0,
    NotAvailableToPromote = 1,
    Locked = 2,
}
