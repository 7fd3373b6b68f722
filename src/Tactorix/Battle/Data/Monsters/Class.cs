namespace Tactorix.Battle.Data.Monsters;

/// <summary>The class of a monster. The values are stored and sent.</summary>
public enum Class
{
    NoClass = 0,
    Warrior = 1,
    Slayer = 2,
    Thief = 3,
    Guardian = 4,
    Soaring = 5,
    Warlock = 6,
    Shaman = 7,
    Shooter = 8,
    Healer = 9,
    Mage = 10,
    Summon = 11,
}
