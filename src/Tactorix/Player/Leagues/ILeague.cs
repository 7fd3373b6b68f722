using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Economy.Rewards;

namespace Tactorix.Player.Leagues;

/// <summary>One league. Ten leagues each share a name; their ids rise by one from league to league.</summary>
public interface ILeague
{
    /// <summary>The chest that a ranked victory wins once a day.</summary>
    string DailyChestId { get; }

    /// <summary>The players' fame at the start of the next season.</summary>
    int FameOnNewSeason { get; }

    int GetId();

    string GetIcon();

    string GetSmallIcon();

    /// <summary>Its name with its number among the ten.</summary>
    string GetDescription();

    /// <summary>The change of fame after a match.</summary>
    /// <param name="place">From 1.</param>
    int GetFameByPlace(int place);

    /// <summary>From 1 to 10.</summary>
    int GetLeagueInnerGrade();

    /// <summary>The fame that reaches it.</summary>
    int GetFameNeeded();

    /// <summary>How far its players' monsters should be promoted.</summary>
    int GetRecommendedPromote();

    /// <summary>The promotion that makes a monster a foil here.</summary>
    int GetRecommendedPromoteWithOffset();

    int GetMaxPromote();

    /// <summary>Whether the league allows the monster's next promotion.</summary>
    bool CanPromote(MonsterData monsterData);

    /// <summary>The contents of the season's final chest.</summary>
    List<IReward> GetSeasonRewards();

    /// <summary>The possible contents of the daily chest.</summary>
    List<IReward> GetDailyRewards();

    /// <summary>The rewards for reaching the league.</summary>
    IReadOnlyList<IReward> GetLeagueUpRewards();

    /// <summary>The reward for having played a match of that mode, or null.</summary>
    IReward? GetMatchReward(ModeType modeType, int modeId);

    int GetFreeRewardCountByPlace(int place);

    /// <summary>What is in the daily chest; null when the table "Rewards" lacks it.</summary>
    IRewardContainer? GetDailyChest();
}
