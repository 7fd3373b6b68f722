using Tactorix.Battle.Data.Modes;
using Tactorix.Config.Currencies;
using Tactorix.Config.Unlocks;

namespace Tactorix.Player;

/// <summary>The player's values that unlock conditions check.</summary>
public interface IPlayerProgress
{
    int CurLeagueNum { get; }
    int MaxReachedLeagueEver { get; }

    /// <summary>When the rate-us window was last shown.</summary>
    DateTime RateWindowLastShown { get; }

    /// <summary>Whether that window was last closed with good feedback.</summary>
    bool GameIsRated { get; }
    bool HasAnyMagicEquips { get; }

    string GetLeagueDescription(int league);
    int GetResourceCount(ResourceType resource);

    /// <summary>All matches ever played in a mode.</summary>
    int GetMatchesPlayed(ModeType mode);

    /// <summary>Whether the player's save holds this feature as opened.</summary>
    bool FeatureIsUnlocked(string feature);

    /// <summary>Records a feature as opened and gives its reward.</summary>
    void UnlockFeature(FeatureUnlockData.FeatureType feature);
}
