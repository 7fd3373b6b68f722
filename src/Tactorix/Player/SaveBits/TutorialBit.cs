using System.Text.Json.Serialization;

namespace Tactorix.Player.SaveBits;

public sealed class TutorialBit : UserDataSaveBit
{
    public override string name => "TutorialBit";

    [JsonPropertyName("tutorials")]
    public Dictionary<string, TutorialSaveData> Tutorials { get; set; } = [];

    /// <summary>How far the player is in the row of first matches.</summary>
    [JsonPropertyName("newbie_step")]
    public int newbieStep { get; set; }

    [JsonPropertyName("newbie_complete")]
    public bool newbieComplete { get; set; }

    [JsonPropertyName("is_completed")]
    public bool TutorialCompleted { get; set; }
}

public sealed class TutorialSaveData
{
    [JsonPropertyName("current_step")]
    public int CurrentStep { get; set; }

    [JsonPropertyName("is_complete")]
    public bool IsCompleted { get; set; }

    [JsonPropertyName("is_applied")]
    public bool IsApplied { get; set; }
}
