/*
 * Turns one row of the league table into an object that answers questions about fame, promotion
 * and rewards. The constructor does all the parsing: column i of each array becomes a field, and
 * comma-separated cells become lookups through Pairs. Reward objects are built last, and only when
 * an IRewardSource is registered; without one the figures still work, while the reward methods
 * return empty lists or null. Chests are opened later, through Open, when their contents are asked
 * for.
 */
using System.Globalization;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Chests;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Serialization.Tables;

namespace Tactorix.Player.Leagues;

/// <summary>A row of the table "Leagues".</summary>
internal sealed class LeagueData : ILeague
{
    private const int Places = 6;

    private readonly int _id;
    private readonly string _icon;
    private readonly string _smallIcon;
    private readonly int _fameNeeded;
    private readonly int _promoteRecommended;
    private readonly int _promoteMax;
    /// <summary>
    /// Index 0 belongs to place 1. A cell with fewer than six values leaves the rest at 0, and one
    /// with more makes the constructor throw.
    /// </summary>
    private readonly int[] _fameForPlace = new int[Places];
    private readonly List<IReward> _leagueUpRewards = [];
    private readonly IReward? _seasonEndReward; // kept, like the daily chest, because a chest draws its contents only once
    private readonly IReward? _dailyChestReward;
    private readonly Dictionary<ModeType, IReward> _modeTypeMatchRewards = [];
    private readonly Dictionary<int, IReward> _modeIdMatchRewards = [];
    private readonly Dictionary<int, int> _placeRewardCount = [];

    public LeagueData(LeagueConfigData table, int i)
    {
        _id = Cells.Int(table.id[i]);
        _icon = table.league_icon[i];
        _smallIcon = table.small_icon[i];
        _fameNeeded = Cells.Int(table.fame_needed[i]);
        _promoteRecommended = Cells.Int(table.promote_recommended[i]);
        _promoteMax = Cells.Int(table.promote_max[i]);
        var fame = table.amount_fame[i].Split(',');
        for (var place = 0; place < fame.Length; place++)
            _fameForPlace[place] = Cells.Int(fame[place]);
        DailyChestId = table.daily_chest[i];
        FameOnNewSeason = Cells.Int(table.new_season_fame[i]);
        // Must stay above the check for a reward source, since the counts are needed without one
        // too.
        ReadPlaces(table.place[i], table.place_free_rewards[i]);
        if (Rewards is not { } rewards)
            return; // a server has no use for them
        _dailyChestReward = rewards.CreateReward(RewardType.chest, DailyChestId, 1);
        _seasonEndReward = rewards.CreateReward(
            RewardUtils.ParseRewardType(table.season_end_reward_type[i]),
            table.season_end_reward_id[i], Cells.Int(table.season_end_reward_value[i]));
        ReadMatchRewards(table.finish_match_mode[i], table.finish_match_multichest[i], rewards);
        // All three cells must be filled; otherwise the list stays empty and reaching the league
        // grants nothing.
        if (table.league_up_reward_type[i].Length > 0 && table.league_up_reward_id[i].Length > 0
            && table.league_up_reward_qty[i].Length > 0)
            _leagueUpRewards = rewards.ParseRewards(
                table.league_up_reward_type[i], table.league_up_reward_id[i], table.league_up_reward_qty[i]);
    }

    public string DailyChestId { get; }

    public int FameOnNewSeason { get; }

    private static IRewardSource? Rewards => Locator.GetService<IRewardSource>();

    public int GetId() => _id;

    public string GetIcon() => _icon;

    public string GetSmallIcon() => _smallIcon;

    /// <summary>
    /// The text key is the icon's name up to the first underscore, so an icon "name_3" looks up
    /// "#name".
    /// </summary>
    public string GetDescription() => Localization.Localize("#" + _icon.Split('_')[0])
        .Replace("%num%", GetLeagueInnerGrade().ToString(CultureInfo.InvariantCulture));

    public int GetFameByPlace(int place) => place is > 0 and <= Places
        ? _fameForPlace[place - 1]
        : throw new ArgumentOutOfRangeException(
            nameof(place), place, $"Invalid place fame distribution from league id{_id}. Check Leagues config.");

    /// <summary>
    /// Ids 1 to 10 give 1 to 10, and 11 starts again at 1. The remainder of 20 is 0, which stands
    /// for the tenth league, hence the special case.
    /// </summary>
    public int GetLeagueInnerGrade() => _id % 10 == 0 ? 10 : _id % 10;

    public int GetFameNeeded() => _fameNeeded;

    public int GetRecommendedPromote() => _promoteRecommended;

    public int GetRecommendedPromoteWithOffset() => _promoteRecommended + Constants.FoilPromoteOffset;

    public int GetMaxPromote() => _promoteMax;

    /// <summary>
    /// With a maximum of 5, a monster at 4 may still be promoted and one at 5 may not.
    /// </summary>
    public bool CanPromote(MonsterData monsterData) => monsterData.promote_num < _promoteMax;

    public List<IReward> GetSeasonRewards() => Open(_seasonEndReward);

    public List<IReward> GetDailyRewards() => Open(_dailyChestReward);

    public IReadOnlyList<IReward> GetLeagueUpRewards() => _leagueUpRewards;

    /// <summary>
    /// A reward set for the exact mode id wins over the one for its type.
    /// </summary>
    public IReward? GetMatchReward(ModeType modeType, int modeId) =>
        _modeIdMatchRewards.GetValueOrDefault(modeId) ?? _modeTypeMatchRewards.GetValueOrDefault(modeType);

    /// <summary>
    /// A place that the table doesn't list gives 0.
    /// </summary>
    public int GetFreeRewardCountByPlace(int place) => _placeRewardCount.GetValueOrDefault(place);

    public IRewardContainer? GetDailyChest() => Locator.GetService<IRewardDataHelper>()?.GetChestByName(DailyChestId);

    /// <summary>
    /// A reward exists only if a source was registered at construction, but the source is looked up
    /// again here, so it must still be registered.
    /// </summary>
    private static List<IReward> Open(IReward? reward) => reward == null ? [] : Rewards!.OpenChest(reward);

    /// <summary>The table names modes by id or by name.</summary>
    private void ReadMatchRewards(string modes, string chests, IRewardSource rewards)
    {
        foreach (var (mode, chest) in Pairs(modes, chests, "match reward element"))
        {
            var reward = rewards.CreateReward(RewardType.chest, chest, 1);
            // A number is taken as a mode id, other text as a ModeType name. Naming the same mode
            // twice makes Add throw.
            if (int.TryParse(mode, NumberStyles.Integer, CultureInfo.InvariantCulture, out var id))
                _modeIdMatchRewards.Add(id, reward);
            else
                _modeTypeMatchRewards.Add(MyUtil.ParseEnum<ModeType>(mode), reward);
        }
    }

    private void ReadPlaces(string places, string counts)
    {
        foreach (var (place, count) in Pairs(places, counts, "match place element"))
            _placeRewardCount.Add(Cells.Int(place), Cells.Int(count));
    }

    private static IEnumerable<(string, string)> Pairs(string first, string second, string what)
    {
        // Splitting an empty text yields one empty element, which would otherwise be read as a
        // pair.
        if (first.Length == 0 || second.Length == 0)
            return [];
        var (left, right) = (first.Split(','), second.Split(','));
        if (left.Length != right.Length)
            Log.Error($"Invalid {what} count: {first} / {second}");
        // Zip stops at the shorter side: "1,2,3" with "5,6" gives (1,5) and (2,6), and the 3 is
        // dropped after the error is logged.
        return left.Zip(right);
    }
}
