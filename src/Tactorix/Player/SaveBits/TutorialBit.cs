using System.Text.Json.Serialization;

namespace Tactorix.Player.SaveBits;

/// <summary>How far the player is with the lessons, as those who save it see it.</summary>
public interface ITutorialBit
{
    /// <summary>By their ids.</summary>
    Dictionary<string, TutorialSaveData> Tutorials { get; }

    /// <summary>The whole tutorial is behind the player.</summary>
    bool TutorialCompleted { get; set; }
}

public sealed class TutorialBit : UserDataSaveBit, ITutorialBit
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
    /// <summary>The last checkpoint's position among the steps; -1 before the tutorial has started.</summary>
    [JsonPropertyName("current_step")]
    public int CurrentStep { get; set; }

    [JsonPropertyName("is_complete")]
    public bool IsCompleted { get; set; }

    /// <summary>Its gift has been given.</summary>
    [JsonPropertyName("is_applied")]
    public bool IsApplied { get; set; }
}
