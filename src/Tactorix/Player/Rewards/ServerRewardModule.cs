using Tactorix.Net.Rewards;
using Tactorix.Player.Army;

namespace Tactorix.Player.Rewards;

/// <summary>The rewards that the game server keeps for the player.</summary>
public sealed partial class ServerRewardModule : PlayerModule<ServerRewardModule>
{
    private readonly HashSet<string> _claimedIds = [];

    private List<ServerReward>? _rewards;
    private int _requestedCardId = -1;

    /// <summary>Those that he can claim, and those that he has claimed lately.</summary>
    public IReadOnlyList<ServerReward> Rewards => _rewards ?? [];

    public bool RewardsLoaded => _rewards != null;

    /// <summary>When they were last asked for, by the server's clock.</summary>
    public DateTime LastRewardsUpdate { get; private set; }

    /// <summary>The monster whose souls the player asks his friends for; one of his own until he chooses.</summary>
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

    public List<ServerReward> GetRewardsForShow() => [.. Rewards.Where(reward => reward is { Source: RewardSource.custom, IsClaimed: false })];

    /// <summary>What the player has still to claim of the last season that has ended.</summary>
    public List<ServerReward> GetLastSeasonRewards()
    {
        var open = Rewards.Where(reward => reward is { Source: RewardSource.season_end, IsClaimed: false }).ToList();
        return open.FindAll(reward => reward.Extra.season == open.Max(other => other.Extra.season));
    }

    public bool LastSeasonRewardsExists() => GetLastSeasonRewards().Count > 0;

    // How that season ended for him; -1 without a reward of it.
    public int GetLastSeasonPlace() => GetLastSeasonRewards().FirstOrDefault()?.Extra.place ?? -1;

    public int GetLastSeasonLeague() => GetLastSeasonRewards().FirstOrDefault()?.Extra.league ?? -1;

    public int GetLastSeasonfame() => GetLastSeasonRewards().FirstOrDefault()?.Extra.fame ?? -1;

    /// <summary>Remembers what was claimed: the server may list it once more before it has heard of it.</summary>
    internal void SendClaimed(IEnumerable<string> ids) => _claimedIds.UnionWith(ids);

    /// <summary>Takes over the server's list, and gives the player at once what he needn't be asked for.</summary>
    internal void HandleRewards(IReadOnlyList<ServerReward> rewards)
    {
        foreach (var reward in rewards)
            reward.SetClaimed(_claimedIds);
        foreach (var reward in rewards.Where(reward => reward is { IsAutoClaim: true, IsClaimed: false }).Reverse())
            Claim(reward);
        _rewards = [.. rewards.Where(reward => !reward.IsAutoClaim)];
    }

    protected override void Init() { }

    private static void Claim(ServerReward reward)
    {
        var action = StartClaim(reward.Source.ToString(), reward.serverRewardId);
        reward.Claim(action);
        Profile.FinishAction(action);
    }
}
