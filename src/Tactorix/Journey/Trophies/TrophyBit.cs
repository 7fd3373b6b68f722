using System.Text.Json.Serialization;
using Tactorix.Player.SaveBits;

namespace Tactorix.Journey.Trophies;

/// <summary>The player's running trophy.</summary>
public sealed class TrophyBit : UserDataSaveBit
{
    public override string name => "TrophyBit";

    /// <summary>Campaign fights won while it ran.</summary>
    [JsonPropertyName("progress")]
    public int Progress { get; set; }

    /// <summary>0 while none runs.</summary>
    [JsonPropertyName("trophy_id")]
    public int TrophyId { get; set; }

    [JsonPropertyName("is_premium")]
    public bool IsPremium { get; set; }

    /// <summary>Step numbers, in the order of their claims.</summary>
    [JsonPropertyName("claimed_free_steps")]
    public List<int> ClaimedFreeSteps { get; set; } = [];

    /// <inheritdoc cref="ClaimedFreeSteps"/>
    [JsonPropertyName("claimed_premium_steps")]
    public List<int> ClaimedPremiumSteps { get; set; } = [];

    [JsonPropertyName("start_datetime")]
    public DateTime StartDateTime { get; set; }

    [JsonPropertyName("is_premium_last_shown")]
    public bool IsPremiumLastShown { get; set; }

    /// <summary>Nothing of the previous trophy carries over.</summary>
    public void Start(int trophyId, DateTime now)
    {
        TrophyId = trophyId;
        StartDateTime = now;
        Progress = 0;
        IsPremium = IsPremiumLastShown = false;
        ClaimedFreeSteps.Clear();
        ClaimedPremiumSteps.Clear();
    }
}
