using Tactorix.Player.SaveBits;

namespace Tactorix.Meta.Results.Ranks;

/// <summary>The saved rank and experience.</summary>
public interface IRankServerDataController
{
    int CurrentRank { get; }

    int CurrentExperience { get; }

    /// <param name="rank">The number of ranks gained.</param>
    void ApplyExperience(int experience, int rank);
}

/// <inheritdoc/>
public sealed class RankServerDataController : IRankServerDataController
{
    private readonly IRankBit _rankBit;

    /// <summary>Loads the bit, so the profile must be there. An unreadable bit throws rather than pass for a new player's.</summary>
    public RankServerDataController(IRankBit rankBit)
    {
        _rankBit = rankBit;
        _rankBit.Load();
    }

    public int CurrentRank => _rankBit.CurrentRank;

    public int CurrentExperience => _rankBit.CurrentExperience;

    public void ApplyExperience(int experience, int rank) => _rankBit.ApplyExperience(experience, rank);
}
