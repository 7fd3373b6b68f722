namespace Tactorix.Battle.Data.Monsters;

/// <summary>The state of a monster on its info screen.</summary>
public enum MonsterInfoState
{
    Promote = 0,
    NotAvailableToPromote = 1,
    Locked = 2,
}
