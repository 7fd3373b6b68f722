using Tactorix.Economy.Rewards;
using Tactorix.Net;
using Tactorix.Net.Rewards;
using Tactorix.Player.Army;

namespace Tactorix.Player.Rewards;

/// <summary>The rewards that the game server keeps for the player.</summary>
public sealed partial class ServerRewardModule : PlayerModule<ServerRewardModule>
{
    private readonly HashSet<string> _claimedIds = [];

    private List<ServerReward>? _rewards;
    private int _requestedCardId = -1;

    /// <summary>The rewards that the player can claim, and those claimed recently.</summary>
    public IReadOnlyList<ServerReward> Rewards => _rewards ?? [];

    public bool RewardsLoaded => _rewards != null;

    /// <summary>Server time of the last request.</summary>
    public DateTime LastRewardsUpdate { get; private set; }

    /// <summary>The monster whose souls the player requests from friends; a random owned one until the player chooses.</summary>
    public int RequestedCardId
    {
        get
        {
            if (_requestedCardId < 0 && UserArmyModule.instance.GetCollection() is { Count: > 0 } monsters)
                _requestedCardId = monsters[Common.GetRandomInt(0, monsters.Count)].monsterId;
            return _requestedCardId;
        }
        set => _requestedCardId = value;
    }

    /// <summary>Whether the player has claimed this part of a reward since the game's start.</summary>
    public bool CheckClaimed(string id) => _claimedIds.Contains(id);

    /// <summary>Asks the server for them.</summary>
    /// <param name="callback">Runs in any case; after a failure there are none.</param>
    public void RequestRewards(Action? callback = null)
    {
        LastRewardsUpdate = DateTimeModule.ServerNow;
        RewardsHandler.Instance.GetRewards(rewards =>
        {
            HandleRewards(rewards);
            callback?.Invoke();
        });
    }

    public List<ServerReward> GetRewardsForShow() =>
        [.. Rewards.Where(reward => reward is { Source: RewardSource.custom, IsClaimed: false })];

    /// <summary>What the player has still to claim of the last season that has ended.</summary>
    public List<ServerReward> GetLastSeasonRewards()
    {
        var open = Rewards.Where(reward => reward is { Source: RewardSource.season_end, IsClaimed: false }).ToList();
        return open.FindAll(reward => reward.Extra.season == open.Max(other => other.Extra.season));
    }

    public bool LastSeasonRewardsExists() => GetLastSeasonRewards().Count > 0;

    // The player's result in that season; -1 without a reward for it.
    public int GetLastSeasonPlace() => GetLastSeasonRewards().FirstOrDefault()?.Extra.place ?? -1;

    public int GetLastSeasonLeague() => GetLastSeasonRewards().FirstOrDefault()?.Extra.league ?? -1;

    public int GetLastSeasonfame() => GetLastSeasonRewards().FirstOrDefault()?.Extra.fame ?? -1;

    /// <summary>Claims a reward in an update action of its own, and returns what the player got.</summary>
    /// <param name="complete">Adds to that action before it is sent.</param>
    internal static List<IReward> Claim(ServerReward reward, Action<ProfileUpdateData>? complete = null)
    {
        var action = StartClaim(reward.Source.ToString(), reward.serverRewardId);
        var claimed = reward.Claim(action);
        complete?.Invoke(action);
        Profile.FinishAction(action);
        return claimed;
    }

    /// <summary>Remembers what was claimed: the server may list it once more before it has processed the claim.</summary>
    internal void SendClaimed(IEnumerable<string> ids) => _claimedIds.UnionWith(ids);

    /// <summary>Takes over the server's list and claims the automatic rewards at once.</summary>
    internal void HandleRewards(IReadOnlyList<ServerReward> rewards)
    {
        foreach (var reward in rewards)
            reward.SetClaimed(_claimedIds);
        foreach (var reward in rewards.Where(reward => reward is { IsAutoClaim: true, IsClaimed: false }).Reverse())
            Claim(reward);
        _rewards = [.. rewards.Where(reward => !reward.IsAutoClaim)];
    }

    protected override void Init() { }
}
