namespace Tactorix.Battle.Data.Monsters;

/// <summary>Whether a monster can be collected, or only appears in events or special fights.</summary>
public enum Availability
{
    Available = 0,
    NotAvailable = 1,
    ForEvent = 2,
    Special = 3,
}
