using System.Text.Json.Serialization;

namespace Tactorix.Economy.Rewards;

public interface IRewardSaveData
{
    RewardType type { get; }
    int quantity { get; }
    string id { get; }
}

/// <summary>A reward as profiles and requests hold it. Copy one with <c>with</c>.</summary>
public sealed record RewardSaveData() : IRewardSaveData
{
    public RewardSaveData(RewardType type, string id, int quantity)
        : this()
    {
        this.type = type;
        this.id = id;
        this.quantity = quantity;
    }

    public RewardSaveData(RewardType type, int quantity, string id)
        : this(type, id, quantity)
    {
    }

    [JsonConverter(typeof(JsonStringEnumConverter<RewardType>))]
    public RewardType type { get; init; }

    public int quantity { get; init; }
    public string id { get; init; } = "";

    /// <summary>The parameters by which a random reward was chosen.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public IReadOnlyList<string>? meta { get; init; }
}
