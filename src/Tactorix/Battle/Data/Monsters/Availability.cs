namespace Tactorix.Battle.Data.Monsters;

/// <summary>Whether players can collect a monster, or meet it only in an event or a special fight.</summary>
public enum Availability
{
    Available = 0,
    NotAvailable = 1,
    ForEvent = 2,
    Special = 3,
}
