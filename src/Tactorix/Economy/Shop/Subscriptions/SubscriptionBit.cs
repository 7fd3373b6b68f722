using System.Globalization;
using System.Text.Json.Serialization;
using Tactorix.Player.SaveBits;

namespace Tactorix.Economy.Shop.Subscriptions;

public interface ISubscriptionSaveData
{
    /// <summary>When its chests were last collected, or when it began.</summary>
    DateTime LastTimeCollected { get; }

    DateTime FinishTimeSubscription { get; }

    /// <summary>Chests that are owed besides those of the days since the last collection.</summary>
    int CountRewardsToCollect { get; }
}

public interface ISubscriptionBit
{
    bool ContainsSubscription(int id);

    ISubscriptionSaveData? GetSubscriptionSaveData(int id);

    /// <summary>Moves the end of one that runs, and owes a chest for it.</summary>
    void ExtendSubscription(int id, int duration);

    /// <summary>Begins a period now. What an earlier period owes stays owed.</summary>
    void NewSubscription(int id, int duration, int countRewards);

    /// <summary>Nothing is owed up to that time. One that has ended by then is forgotten.</summary>
    void UpdateCollected(int id, DateTime time);
}

/// <summary>The subscriptions that run, or still owe chests.</summary>
public sealed class SubscriptionBit : UserDataSaveBit, ISubscriptionBit
{
    public override string name => "SubscriptionBit";

    public Dictionary<string, SubscriptionSaveData> subscriptions { get; set; } = [];

    public bool ContainsSubscription(int id) => subscriptions.ContainsKey(KeyOf(id));

    public ISubscriptionSaveData? GetSubscriptionSaveData(int id) => subscriptions.GetValueOrDefault(KeyOf(id));

    public void ExtendSubscription(int id, int duration)
    {
        var entry = subscriptions[KeyOf(id)];
        entry.CountRewardsToCollect++;
        entry.FinishTimeSubscription = entry.FinishTimeSubscription.AddSeconds(duration);
    }

    public void NewSubscription(int id, int duration, int countRewards)
    {
        var now = DateTimeModule.ServerNow;
        subscriptions[KeyOf(id)] = new()
        {
            CountRewardsToCollect = (GetSubscriptionSaveData(id)?.CountRewardsToCollect ?? 0) + countRewards,
            FinishTimeSubscription = now.AddSeconds(duration),
            LastTimeCollected = now,
        };
    }

    public void UpdateCollected(int id, DateTime time)
    {
        var entry = subscriptions[KeyOf(id)];
        entry.CountRewardsToCollect = 0;
        entry.LastTimeCollected = time;
        if (time >= entry.FinishTimeSubscription)
            subscriptions.Remove(KeyOf(id));
    }

    private static string KeyOf(int id) => id.ToString(CultureInfo.InvariantCulture);
}

public sealed class SubscriptionSaveData : ISubscriptionSaveData
{
    [JsonPropertyName("last_applied")]
    public DateTime LastTimeCollected { get; set; }

    [JsonPropertyName("finish")]
    public DateTime FinishTimeSubscription { get; set; }

    [JsonPropertyName("rewards_to_collect")]
    public int CountRewardsToCollect { get; set; }
}
