namespace Tactorix.Battle.Data.Monsters;

/// <summary>The race of a monster. The values are stored and sent.</summary>
public enum Race
{
    No = 0,
    Empire = 1,
    Drifter = 2,
    Tribe = 3,
    Plant = 4,
    Beast = 5,
    Reptile = 6,
    Gnome = 7,
    Elemental = 8,
    Elf = 9,
    Undead = 10,
    Demon = 11,
    Summon = 12,
}
