/*
 * Turns campaign events into analytics calls. Progress events go through SendProgress, which adds
 * the cell's index, the trophy's state and the server time; chest claims and gem fund purchases
 * have calls of their own. The class keeps no state: the cell is read from the user data at the
 * moment of each call.
 */
using Tactorix.Analytics;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Trophies;

namespace Tactorix.Journey.Progress;

/// <summary>Analytics records carry the names.</summary>
public enum JourneyChangeActionType
{
    BattleWon = 0,
    BattleLost = 1,
    SectorStarted = 2,
    SectorFinished = 3,
    TrophiesBought = 4,
    PuzzleBattleWon = 5,
    PuzzleBattleLost = 6,
    PuzzleBattleSkipped = 7,
    PuzzleBattleStarted = 8,
}

/// <summary>Each event is reported for the current cell: call it before the player moves on.</summary>
public interface IJourneyProgressStatisticController
{
    void RegisterWin();

    void RegisterLose();

    void RegisterStartSector();

    void RegisterEndSector();

    /// <param name="lastChance">The trophy belongs to the sector that the player has just left.</param>
    void RegisterBuyPremium(bool lastChance);
}

/// <summary>
/// Covers both the idle chest and fast rewards, told apart by isFastRewardClaim.
/// </summary>
public interface IIdleChestStatisticController
{
    void RegisterClaim(IEnumerable<IRewardInfo> monsterRewards, bool isFastRewardClaim);
}

public interface IGemFundStaticsController
{
    void GemFundBought(int secondsBeforeEnd);
}

/// <summary>Reports the campaign's events to analytics.</summary>
public sealed class JourneyStatisticController(
    IJourneyStatisticsHandler statisticsHandler, IGetSectorUserData sectorUserData, ISectorMapCellsCollection cellsCollection,
    ITrophyGetUserData trophyGetUserData, IJourneyDateTimeModule dateTimeModule)
    : IJourneyProgressStatisticController, IIdleChestStatisticController, IGemFundStaticsController
{
    private Cell Current => sectorUserData.CurrentCell;

    public void RegisterWin() => SendProgress(JourneyChangeActionType.BattleWon, Current);

    public void RegisterLose() => SendProgress(JourneyChangeActionType.BattleLost, Current);

    public void RegisterStartSector() => SendProgress(JourneyChangeActionType.SectorStarted, Current);

    public void RegisterEndSector() => SendProgress(JourneyChangeActionType.SectorFinished, Current);

    /// <summary>
    /// With lastChance the player already stands in the next sector, so the previous cell is
    /// reported to credit the purchase to the sector it belongs to.
    /// </summary>
    public void RegisterBuyPremium(bool lastChance) =>
        SendProgress(JourneyChangeActionType.TrophiesBought, lastChance ? cellsCollection.GetPreviousCell(Current) : Current);

    public void RegisterClaim(IEnumerable<IRewardInfo> monsterRewards, bool isFastRewardClaim) => statisticsHandler.SendJourneyIdleChest(
        Current, cellsCollection.CellIndex(Current), CreateRewardsInfo(monsterRewards), isFastRewardClaim, dateTimeModule.ServerNow);

    public void GemFundBought(int secondsBeforeEnd) =>
        statisticsHandler.SendGemFund(Current, cellsCollection.CellIndex(Current), dateTimeModule.ServerNow, secondsBeforeEnd);

    /// <summary>
    /// Adds up reward amounts per key. Three souls of a rarity printed as Rare add 3 to souls_total
    /// and 3 to souls_rare.
    /// </summary>
    internal static Dictionary<string, int> CreateRewardsInfo(IEnumerable<IRewardInfo> rewards)
    {
        // The two totals start at 0 so that they are in the record even when nothing of the kind
        // was won; other keys appear only with a reward.
        var counts = new Dictionary<string, int> { ["souls_total"] = 0, ["equip_total"] = 0 };
        // Rewards that don't derive from AbstractRewardInfo are left out without notice.
        foreach (var info in rewards.OfType<AbstractRewardInfo>())
        {
            foreach (var key in KeysOf(info))
                counts[key] = counts.GetValueOrDefault(key) + info.RewardCount;
        }
        return counts;
    }

    /// <summary>
    /// Monsters and equipment give two keys, a total and one per rarity in lower case, while an
    /// item's id is used as it stands. Resources other than gold and gems fall through to the empty
    /// list and aren't counted.
    /// </summary>
    private static string[] KeysOf(AbstractRewardInfo info) => info.RewardAbstractType switch
    {
        AbstractRewardType.Rank => ["exp"],
        AbstractRewardType.Resource when info.AbstractResource is AbstractResource.Gold or AbstractResource.Gems =>
            [InterprojectUtils.ConvertToProjectRewardId(info.AbstractResource)],
        AbstractRewardType.Item => [info.Reward.idStr],
        AbstractRewardType.Monster => ["souls_total", $"souls_{info.AbstractRarity}".ToLowerInvariant()],
        AbstractRewardType.Equip => ["equip_total", $"equip_{info.AbstractRarity}".ToLowerInvariant()],
        _ => [],
    };

    /// <summary>
    /// The first flag is negated: it is true while the trophy still has time left. Both flags
    /// describe the trophy at the time of the call, even when the cell is an earlier one.
    /// </summary>
    private void SendProgress(JourneyChangeActionType action, Cell cell) => statisticsHandler.SendJourneyProgress(
        cell, cellsCollection.CellIndex(cell), action.ToString(),
        !trophyGetUserData.OutOfTime(), trophyGetUserData.IsPremium(), dateTimeModule.ServerNow);
}
