/*
 * Judges whether a quest's goal is still within reach, by comparing what it needs with what the
 * player has left to gain. QuestCouldBeCompleted takes the starting progress from SetOverdoStorage
 * off the target, then picks a check by quest type. Monster quests add up level-ups or missing
 * monsters among those that fit the quest's filters; battle pass quests look at the current pass.
 * Other types count as possible.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Monsters;
using Tactorix.Events.BattlePass;
using Tactorix.Meta.Quests.Modulations;
using Tactorix.Meta.Quests.Tables;
using Tactorix.Player.Army;

namespace Tactorix.Meta.Quests.Dealing;

/// <summary>Keeps quests from being dealt that the player can no longer finish.</summary>
public interface IQuestCompletabilityTester
{
    bool QuestCouldBeCompleted(QuestStaticData staticData);

    /// <summary>Copies the progress that quests will start with, by their ids.</summary>
    void SetOverdoStorage(IReadOnlyDictionary<int, int> storage);
}

public sealed class QuestCompletabilityTester : IQuestCompletabilityTester
{
    /// <summary>
    /// The patterns must be registered before this object is made, or the constructor throws.
    /// </summary>
    private readonly IMonsterPatternsDataHelper _monsterPatternsHelper =
        Locator.GetService<IMonsterPatternsDataHelper>() ?? throw new InvalidOperationException("The monster patterns have not been read");

    private readonly IReadOnlyList<MonsterData> _collectableMonsters = MonsterDataHelper.MonstersCanCollect;
    private Dictionary<int, int> _overdoStorage = [];

    /// <summary>
    /// Looked up at each use, since the current pass can change or be absent.
    /// </summary>
    private static IBattlePass? BattlePass => Locator.GetService<IBattlePassController>()?.GetCurrentBattlePass();

    /// <summary>
    /// Replaces the earlier storage as a whole; ids that are missing in the new one start from 0.
    /// </summary>
    public void SetOverdoStorage(IReadOnlyDictionary<int, int> storage) => _overdoStorage = new(storage);

    public bool QuestCouldBeCompleted(QuestStaticData staticData)
    {
        // A target of 10 with 4 stored leaves 6. With more stored than the target, the result is
        // negative.
        var needed = staticData.TargetValue.GetQuantity() - _overdoStorage.GetValueOrDefault(staticData.Id);
        var filters = staticData.ModulationHandler;
        // The first arm that fits wins, so level-ups of a named monster must stand before the
        // general ones. An id that isn't a number is taken as 1. Reaching a pass level asks just
        // for a pass, whatever the level.
        return staticData.QuestType switch
        {
            QuestType.MonsterLevelUp when filters.HasModulationOfType(QuestModulation.MonsterId) =>
                filters.CustomCheckFitsModulation(
                    QuestModulation.MonsterId, value => CanLevelUp(int.TryParse(value, out var id) ? id : 1, needed)),
            QuestType.MonsterLevelUp =>
                Reaches(Fitting(filters).Select(monster => LevelUpsLeft(monster.monsterId, monster.rarity)), needed),
            QuestType.UnlockMonster => Reaches(
                Fitting(filters).Where(monster => !UserArmyModule.instance.HasInCollection(monster.monsterId)).Select(_ => 1), needed),
            QuestType.GetBattlePassLevels or QuestType.BuyBattlePassLevels =>
                BattlePass is { } pass && pass.MaxLevel - pass.Level >= needed,
            QuestType.GetToBattlePassLevel => BattlePass != null,
            _ => true,
        };
    }

    /// <summary>False without any amount, however little is needed.</summary>
    private static bool Reaches(IEnumerable<int> amounts, int needed)
    {
        // Adds up until the need is met and stops there: for 3, 4, 5 and a need of 6 it ends at 7.
        var sum = 0;
        return amounts.Any(amount => (sum += amount) >= needed);
    }

    private IEnumerable<MonsterData> Fitting(ModulationHandler filters) =>
        _collectableMonsters.Where(monster => filters.ObjectFitsModulation([monster]));

    /// <summary>
    /// An unknown id gives false before its static data is requested.
    /// </summary>
    private bool CanLevelUp(int monsterId, int needed) =>
        MonsterDataHelper.HasMonster(monsterId)
        && LevelUpsLeft(monsterId, MonsterDataHelper.GetMonsterStaticData(monsterId, 1).rarity) >= needed;

    /// <summary>
    /// With 10 promotions in the pattern, a monster at 4 has 6 left; one that the player lacks
    /// counts as 1 and has 9.
    /// </summary>
    private int LevelUpsLeft(int monsterId, Rarity rarity) =>
        _monsterPatternsHelper.GetRarityPattern(rarity).promotesNumber - (UserArmyModule.instance.GetMonster(monsterId)?.promote_num ?? 1);
}
