using System.Text.Json.Serialization;

namespace Tactorix.Player.SaveBits;

public interface IRankBit
{
    int CurrentExperience { get; }

    int CurrentRank { get; }

    void Load();

    /// <param name="rank">The number of ranks gained.</param>
    void ApplyExperience(int experience, int rank);
}

/// <summary>The account rank and all experience collected for it.</summary>
public sealed class RankBit : UserDataSaveBit, IRankBit
{
    public override string name => "RankBit";

    [JsonPropertyName("exp")]
    public int CurrentExperience { get; set; }

    [JsonPropertyName("rank")]
    public int CurrentRank { get; set; } = 1;

    public void ApplyExperience(int experience, int rank)
    {
        CurrentExperience += experience;
        CurrentRank += rank;
    }
}
