using Tactorix.Economy.Rewards;
using Tactorix.Net;

namespace Tactorix.Player.Rewards;

/// <summary>
/// A reward that waits for the player on the game server. It may have come in several parts of one kind, as from several friends: they
/// are shown as one, with what is not claimed yet.
/// </summary>
/// <param name="source">Where it comes from.</param>
/// <param name="serverRewardId">By this the server knows it.</param>
public sealed class ServerReward(RewardSource source, string serverRewardId)
{
    private readonly OrderedDictionary<string, Part> _rewards = [];

    public RewardSource Source { get; } = source;

    public string serverRewardId { get; } = serverRewardId;

    public ExtraData Extra { get; init; } = new();

    /// <summary>Whether the player gets it without being asked.</summary>
    public bool IsAutoClaim { get; init; }

    /// <summary>The reward as it is shown; null without parts.</summary>
    public IReward? Reward { get; private set; }

    public bool IsClaimed => _rewards.Values.All(part => part.IsClaimed);

    /// <summary>When its latest part was sent.</summary>
    public DateTime SendTime => _rewards.Values.Select(part => part.SendTime).DefaultIfEmpty().Max();

    /// <summary>When its latest part was claimed.</summary>
    public DateTime ClaimTime => _rewards.Values.Select(part => part.AcceptTime).DefaultIfEmpty().Max();

    public Dictionary<string, IReward> RewardsById => _rewards.ToDictionary(part => part.Key, part => part.Value.Reward);

    /// <summary>How much each has sent, by name.</summary>
    public Dictionary<string, int> GetSenders(bool excludeClaimed) => _rewards.Values
        .Where(part => !excludeClaimed || !part.IsClaimed)
        .AggregateBy(part => part.SenderName, 0, (sum, part) => sum + part.Reward.Quantity)
        .ToDictionary();

    /// <summary>Adds a part, which must be of the same kind as the others. One that is known already is left out.</summary>
    public void AddReward(
        string id, IReward reward, DateTime sendTime, DateTime acceptedTime = default, bool isAccepted = false, string senderName = "")
    {
        if (_rewards.ContainsKey(id))
            return;
        if (_rewards.Count > 0 && !_rewards.GetAt(0).Value.Reward.IsSameSignature(reward))
            throw new ArgumentException("Rewards has different signature", nameof(reward));
        _rewards.Add(id, new(reward, sendTime, senderName) { AcceptTime = acceptedTime, IsClaimed = isAccepted });
        RecountReward();
    }

    /// <summary>Gives the player the parts not claimed yet. The caller sends the update action to the server.</summary>
    /// <param name="onlySendClaimed">Only marks the parts as claimed, because the player got them in another way.</param>
    /// <returns>The rewards that were given.</returns>
    public List<IReward> Claim(ProfileUpdateData updateData, bool onlySendClaimed = false)
    {
        var claimed = _rewards.Where(part => !part.Value.IsClaimed).ToList();
        var given = onlySendClaimed ? [] : claimed.ConvertAll(part => part.Value.Reward);
        given.ForEach(reward => reward.ApplyReward(updateData));
        SetClaimed();
        ServerRewardModule.instance.SendClaimed(claimed.Select(part => part.Key));
        return given;
    }

    /// <summary>Marks all parts as claimed.</summary>
    public void SetClaimed() => SetClaimed(_rewards.Keys);

    /// <summary>Marks parts as claimed; the ids of other rewards may be among them.</summary>
    public void SetClaimed(IReadOnlyCollection<string> claimedIds)
    {
        foreach (var (id, part) in _rewards)
            if (!part.IsClaimed && claimedIds.Contains(id))
            {
                part.IsClaimed = true;
                part.AcceptTime = DateTimeModule.ServerNow;
            }
        RecountReward();
    }

    private void RecountReward()
    {
        if (_rewards.Count == 0)
            return;
        Reward = _rewards.GetAt(0).Value.Reward.Clone();
        Reward.SetQuantity(new FixedQuantity(_rewards.Values.Where(part => !part.IsClaimed).Sum(part => part.Reward.Quantity)));
    }

    /// <summary>What goes with some rewards; the rest is empty.</summary>
    public sealed record ExtraData
    {
        // Of a season's end:
        public int season { get; init; }
        public int league { get; init; }
        public int place { get; init; }
        public int fame { get; init; }

        // Text keys:
        public string TitleKey { get; init; } = "";
        public string HintTitleKey { get; init; } = "";
        public string HintDescriptionKey { get; init; } = "";

        // Of tournaments:
        public int tournament_id { get; init; }
        public int tournament_league { get; init; }
        public int room_group_number { get; init; }
        public int room_place { get; init; }
        public int points { get; init; }

        // Of friends, guilds and their wars:
        public string FriendId { get; init; } = "";
        public int LearnerRank { get; init; }
        public string MemberName { get; init; } = "";
        public string MemberProfileId { get; init; } = "";
        public int power { get; init; }
        public string war_id { get; init; } = "";
        public int x { get; init; }
        public int y { get; init; }

        // Of anything else:
        public int Day { get; init; }
        public string type { get; init; } = "";
        public int item_id { get; init; }
    }

    private sealed record Part(IReward Reward, DateTime SendTime, string SenderName)
    {
        public DateTime AcceptTime { get; set; }
        public bool IsClaimed { get; set; }
    }
}
