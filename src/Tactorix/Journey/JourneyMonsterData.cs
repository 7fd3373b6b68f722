/*
 * Lets the campaign's cards and promotion bar read a battle monster through two small interfaces
 * instead of MonsterData itself. JourneyMonsterData implements both over the monster it is given
 * and works out its values at each access, turning rarity and race into the campaign's own types.
 */
using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Journey;

/// <summary>What the campaign's monster cards show.</summary>
public interface IMonsterInfo
{
    int Id { get; }
    string Image { get; }
    AbstractRarity Rarity { get; }
    AbstractRace JourneyAbstractRace { get; }
    float Might { get; }
    int StarGrade { get; }
}

/// <summary>What the campaign's promotion bar shows.</summary>
public interface IMonsterData
{
    int Souls { get; }
    int SoulsToPromote { get; }
    int PromoteNum { get; }
    int TotalPromoteUpgradeSouls { get; }
    bool CanPromote { get; }
    bool CanPromoteNow { get; }
}

public sealed class JourneyMonsterData(MonsterData data) : IMonsterInfo, IMonsterData
{
    public int Id => data.monsterId;
    public string Image => data.image;
    public AbstractRarity Rarity => InterprojectUtils.ConvertToAbstractRarity(data.rarity);
    public AbstractRace JourneyAbstractRace => InterprojectUtils.ConvertToModuleRace(data.GetRace());
    /// <summary>
    /// Belongs to neither interface and stays the battle's own type, so it can be read only through
    /// the class itself.
    /// </summary>
    public Class JourneyClass => data.GetClass();
    public float Might => data.GetMight();
    public int StarGrade => data.starGrade;
    public int Souls => data.souls;
    public int SoulsToPromote => data.GetSoulsToPromote();
    public int PromoteNum => data.promote_num;
    /// <summary>
    /// The same for each monster; nothing is read from the data.
    /// </summary>
    public int TotalPromoteUpgradeSouls => 1;
    public bool CanPromote => data.CanPromote();
    public bool CanPromoteNow => data.CanPromoteAndHasSouls();

    /// <summary>
    /// Makes a new wrapper at each call, so compare monsters by Id and not by reference.
    /// </summary>
    public static IMonsterInfo ToMonsterInfo(MonsterData monsterData) => new JourneyMonsterData(monsterData);
}
