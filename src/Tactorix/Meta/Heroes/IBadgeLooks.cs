using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Meta.Heroes;

/// <summary>The badges of races and classes.</summary>
public interface IBadgeLooks : IService
{
    /// <summary>The badge's sprite; null when the race has none.</summary>
    string? GetSprite(Race race);

    string? GetSprite(Class monsterClass);
}
