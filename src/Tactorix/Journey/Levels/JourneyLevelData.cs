/*
 * Turns a level's configuration into what the campaign's screens show before a fight.
 * JourneyLevelData is a view of the level's last round: its properties are worked out again at
 * each read, through the boss and pool helpers. ArmyInfo and BossReward, in contrast, convert
 * their items once, when they are made, while BossInfo passes each read on to the warlord's data.
 */
using Tactorix.Config.Pve;
using Tactorix.Economy.Rewards;
using Tactorix.Match;

namespace Tactorix.Journey.Levels;

/// <summary>What the player sees of a fight in advance, taken from its last round.</summary>
public interface IEnemyLevelInfo
{
    ArmyInfo Army { get; }

    BossInfo BossInfo { get; }

    /// <summary>The races that the fight's shop offers.</summary>
    IReadOnlyList<AbstractRace> AvaliableRaces { get; }

    int RecommendedPromote { get; }

    /// <summary>The arena's name.</summary>
    string BG { get; }
}

/// <inheritdoc/>
public sealed class JourneyLevelData(LevelData level) : IEnemyLevelInfo
{
    /// <summary>
    /// Builds a new ArmyInfo and converts every enemy at each read, so keep the result if it is
    /// needed repeatedly. A round without an army gives an empty list.
    /// </summary>
    public ArmyInfo Army => ArmyInfo.ToArmyInfo(LastRound.EnemyArmy ?? []);

    public BossInfo BossInfo => new(BossesDataHelper.GetBossById(LastRound.EnemyWarlord));

    /// <summary>
    /// Only races with an amount above 0 in the round's pool count: amounts of 3, 0 and 1 give the
    /// first and the third race.
    /// </summary>
    public IReadOnlyList<AbstractRace> AvaliableRaces =>
        [.. Pool.FractionPoolAmounts.Where(race => race.Value > 0).Select(race => InterprojectUtils.ConvertToModuleRace(race.Key))];

    public int RecommendedPromote => level.PveRecommendedPromote;

    public string BG => level.Setting;

    /// <summary>
    /// The level must have at least one round, or the index throws. Army, BossInfo and
    /// AvaliableRaces all depend on it.
    /// </summary>
    private IPveRoundData LastRound => level.Rounds[^1];

    private IPoolPresetData Pool => JourneyServices.Required<IPoolPresetDataHelper>().GetPoolPresetDataViaId(LastRound.PoolPreset);

    public static IEnemyLevelInfo ToEnemyLevelInfo(LevelData levelData) => new JourneyLevelData(levelData);
}

public sealed class ArmyInfo(IEnumerable<EnemyMonsterData> enemies)
{
    public List<IMonsterInfo> EnemyArmy { get; } = [.. enemies.Select(enemy =>
        JourneyMonsterData.ToMonsterInfo(enemy.CreateMonsterData()))];

    public static ArmyInfo ToArmyInfo(IEnumerable<EnemyMonsterData> enemies) => new(enemies);
}

public sealed class BossInfo(IBattleWarlordData warlordData)
{
    public string Id => warlordData.Id;

    public string BossName => warlordData.GetName();

    /// <summary>The name of the boss's figure.</summary>
    public string BossVisual => warlordData.Image;

    public string? Image => warlordData.PortraitImage;

    public AbstractRarity Rarity => InterprojectUtils.ConvertToAbstractRarity(warlordData.Rarity);

    /// <summary>
    /// The same for every boss, whatever its warlord's data says.
    /// </summary>
    public AbstractRace JourneyAbstractRace => AbstractRace.No;
}

/// <summary>
/// The rewards are converted in the constructor, so later reads return the same list.
/// </summary>
public sealed class BossReward(IEnumerable<IReward> rewards)
{
    public IReadOnlyList<IRewardInfo> BeatRewards { get; } = [.. rewards.Select(AbstractRewardInfo.ToAbstractRewardInfo)];

    /// <summary>What the cell's chest holds.</summary>
    public static BossReward Of(ISectorCellData cell) => new(RewardUtils.GetChestRewardsList(cell.GetPrize())!);
}
