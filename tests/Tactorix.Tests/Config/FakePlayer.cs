/*
 * Gives fixed answers about a player's progress, to be used wherever an IPlayerProgress is asked
 * for. Just the current league and the opened features can change: UnlockFeature adds to the list
 * that FeatureIsUnlocked searches, and a test can also fill that list directly.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Config.Currencies;
using Tactorix.Config.Unlocks;
using Tactorix.Player;

namespace Tactorix.Tests.Config;

/// <summary>A player in league 3 with 100 gems and a few matches.</summary>
internal sealed class FakePlayer : IPlayerProgress
{
    public List<string> Opened { get; } = [];

    public int CurLeagueNum { get; set; } = 3;
    public int MaxReachedLeagueEver => 5;
    public DateTime RateWindowLastShown => default;
    public bool GameIsRated => false;
    public bool HasAnyMagicEquips => false;

    public string GetLeagueDescription(int league) => $"league {league}";
    public int GetResourceCount(ResourceType resource) => resource == ResourceType.gems ? 100 : 0;
    public int GetMatchesPlayed(ModeType mode) =>
        mode switch { ModeType.Ranked => 10, ModeType.Casual => 5, ModeType.Tutorial => 3, _ => 0 };
    public bool FeatureIsUnlocked(string feature) => Opened.Contains(feature);
    /// <summary>
    /// Kept under the name of the enum member, so FeatureIsUnlocked finds it only by that exact
    /// spelling, case included.
    /// </summary>
    public void UnlockFeature(FeatureUnlockData.FeatureType feature) => Opened.Add(feature.ToString());
}
