/*
 * Asks the server for stored rewards, either all of them or just the daily chest, and turns the
 * records into ServerReward objects. Both requests end in Take, which sorts, filters and converts
 * the records and also replaces DailyRewardInfo, so a full load refreshes the chest too. Reloads
 * of the chest share one request through _waitingForChest. An answer without a result counts as an
 * empty list of rewards.
 */
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Results;
using Tactorix.Player.Rewards;
using Tactorix.Serialization;

namespace Tactorix.Net.Rewards;

/// <summary>Loads the rewards that the server stores for the player outside the profile.</summary>
public sealed class RewardsHandler : MvlHandler<RewardsHandler>, IDailyPvPChest
{
    private const string RewardsPath = "rewards/get_rewards";

    /// <summary>
    /// Both the order of delivery and a filter: a record whose source isn't listed is dropped
    /// without a log entry. Records A (custom), B (season_end) and C (daily_pvp) come out as B, C,
    /// A. Make parses these names as RewardSource members.
    /// </summary>
    private static readonly string[] SourceOrder = ["season_end", "daily_pvp", "custom", "subscription"];

    private readonly List<Action> _waitingForChest = [];

    /// <summary>The daily chest of ranked matches; null before the first response.</summary>
    public DailyRewardInfo? DailyRewardInfo { get; private set; }

    /// <summary>
    /// Before the first response State is null, which counts as winnable.
    /// </summary>
    bool IDailyPvPChest.CanBeWon => DailyRewardInfo?.State is null or RewardState.Loading or RewardState.FightToGet;

    protected override IReadOnlyDictionary<string, CallRules> Calls { get; } =
        new Dictionary<string, CallRules> { [RewardsPath] = CallRules.Retry | CallRules.IgnoreErrors | CallRules.Awaited };

    /// <param name="callback">Gets all that waits for the player; nothing after a failure.</param>
    public void GetRewards(Action<IReadOnlyList<ServerReward>> callback) =>
        Post<GetRewardsResponse>(RewardsPath, (error, answer) => callback(Take(error, answer)));

    void IDailyPvPChest.UpdateDailyPvPChestReward() => UpdateDailyPvPChestReward(null);

    /// <summary>Reloads <see cref="DailyRewardInfo"/>. Calls in the meantime share one request.</summary>
    /// <param name="onRewardsReceived">Runs when the request has completed, also after a failure.</param>
    public void UpdateDailyPvPChestReward(Action? onRewardsReceived)
    {
        // A caller without a callback still needs an entry, because the count decides who sends.
        // The first call makes it 1 and posts; a second makes it 2 and only waits.
        _waitingForChest.Add(onRewardsReceived ?? (() => { }));
        if (_waitingForChest.Count > 1)
            return;
        Post<GetRewardsRequest, GetRewardsResponse>(RewardsPath, new([nameof(RewardSource.daily_pvp)]), (error, answer) =>
        {
            // Take comes first so that the callbacks find the new DailyRewardInfo.
            Take(error, answer);
            // The list is copied and emptied before anything runs. A callback that asks for
            // another reload then finds it empty and starts a new request; otherwise its entry
            // would join the finished request and never be served.
            List<Action> waiting = [.. _waitingForChest];
            _waitingForChest.Clear();
            waiting.RunAll();
        });
    }

    /// <summary>Removes a callback that waits for the chest.</summary>
    public void RemoveCallback(Action onRewardsReceived)
    {
        // Delegates are equal if they have the same target and method, so pass the one that was
        // added. Only the first match is replaced: a callback added twice still runs once.
        if (_waitingForChest.IndexOf(onRewardsReceived) is >= 0 and var place)
            _waitingForChest[place] = () => { }; // the list's length also shows that a request is running
    }

    private List<ServerReward> Take(MvlError error, GetRewardsResponse? answer)
    {
        var records = answer?.result?.rewards ?? [];
        // OfType drops the nulls that Make returns for rewards it couldn't create. ToList runs
        // Make once for each record, here and not later.
        var rewards = SourceOrder.SelectMany(source => records.Where(record => record.source == source))
            .Where(IsOpen)
            .Select(Make).OfType<ServerReward>().ToList();
        var chests = rewards.FindAll(reward => reward.Source == RewardSource.daily_pvp);
        if (chests.Count > 1)
            Log.Error($"Daily pvp rewards count = {chests.Count}. Expected 1.");
        // Replaced after a failure too, so the flag tells a missing chest from a failed request.
        // Of several chests the first is used.
        DailyRewardInfo = new(chests.FirstOrDefault(), isErrorWithReward: !error.noError);
        return rewards;
    }

    /// <summary>
    /// Accepted records of other sources pass, so an accepted daily chest still reaches
    /// DailyRewardInfo.
    /// </summary>
    private static bool IsOpen(RewardData record) => record.source != "season_end" || !record.accepted;

    private static ServerReward? Make(RewardData record)
    {
        if (RewardFactory.TryCreateExistingReward(record.reward_type, record.reward_id, record.count, out var fault) is not { } content)
        {
            Log.Error($"A reward of the server is left out: {fault}"); // the other rewards must still be delivered
            return null;
        }
        // Make is static, so this name means the type and not the property. The call happens
        // before Take builds the new DailyRewardInfo.
        if (record.source == nameof(RewardSource.daily_pvp))
            DailyRewardInfo.Promise(content, record.created_on);
        // A season_end reward isn't claimed automatically, even if the server sets autoclaim.
        var reward = new ServerReward(MyUtil.ParseEnum<RewardSource>(record.source), record.id)
        {
            IsAutoClaim = record.autoclaim && record.source != "season_end",
            Extra = new()
            {
                season = record.extra.season,
                league = record.extra.league,
                place = record.extra.place,
                fame = record.extra.fame,
                TitleKey = record.extra.title ?? "",
                HintTitleKey = record.extra.hint_title ?? "",
                HintDescriptionKey = record.extra.hint_description ?? "",
            },
        };
        // Without a date of acceptance the default DateTime is passed, so accepted has to be
        // checked before that date is used.
        reward.AddReward(record.id, content, record.created_on, record.accepted_on ?? default, record.accepted, record.friend ?? "");
        return reward;
    }

    private sealed record GetRewardsRequest(IReadOnlyList<string> source);

    private sealed class GetRewardsResponse : MvlResponseError
    {
        public RewardList? result { get; set; }
    }

    private sealed class RewardList
    {
        public List<RewardData> rewards { get; set; } = [];
    }

    private sealed class RewardData
    {
        public string id { get; set; } = "";
        public int count { get; set; }
        public string source { get; set; } = "";
        public string reward_id { get; set; } = "";
        public string reward_type { get; set; } = "";

        /// <summary>The sender's name.</summary>
        public string? friend { get; set; }
        public DateTime created_on { get; set; }
        public DateTime? accepted_on { get; set; }
        public ExtraData extra { get; set; } = new();
        public bool autoclaim { get; set; }
        public bool accepted { get; set; }
    }

    private sealed class ExtraData
    {
        public int season { get; set; }
        public int league { get; set; }
        public int place { get; set; }
        public int fame { get; set; }

        // Text keys:
        public string? title { get; set; }
        public string? hint_title { get; set; }
        public string? hint_description { get; set; }
    }
}
