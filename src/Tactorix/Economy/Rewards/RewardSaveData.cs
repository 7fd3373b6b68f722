using System.Text.Json.Serialization;

namespace Tactorix.Economy.Rewards;

/// <summary>A reward as profiles and requests hold it.</summary>
public sealed record RewardSaveData
{
    [JsonConverter(typeof(JsonStringEnumConverter<RewardType>))]
    public RewardType type { get; init; }

    public int quantity { get; init; }
    public string id { get; init; } = "";

    /// <summary>What some kinds say besides.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public IReadOnlyList<string>? meta { get; init; }
}
