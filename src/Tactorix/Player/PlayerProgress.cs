/*
 * Answers the questions of unlock conditions by passing them on to the player's modules, and keeps
 * no state of its own. A module is looked up anew at the time of a call, so the one object that
 * PlayerServices registers at start can be kept while the modules behind it change. UnlockFeature
 * is the exception among the queries: it changes the profile.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Config.Currencies;
using Tactorix.Config.Unlocks;
using Tactorix.Player.Identity;
using Tactorix.Player.Items;
using Tactorix.Player.Leagues;
using Tactorix.Player.SaveBits;
using Tactorix.Player.Wallet;

namespace Tactorix.Player;

/// <summary>Provides the values that unlock conditions check, from the player's modules.</summary>
internal sealed class PlayerProgress : IPlayerProgress
{
    public int CurLeagueNum => LeagueModule.instance.CurLeagueNum;

    public int MaxReachedLeagueEver => LeagueModule.instance.MaxReachedLeagueEver;

    public DateTime RateWindowLastShown => AttributeModule.instance.RateWindowLastShownTime;

    /// <summary>
    /// Only GoodFeedback counts as rated; after BadFeedback or NewAttempt this stays false.
    /// </summary>
    public bool GameIsRated => AttributeModule.instance.LastWindowCloseState == CloseWindowState.GoodFeedback;

    public bool HasAnyMagicEquips => MagicItemModule.instance.HasAnyMagicEquips;

    public string GetLeagueDescription(int league) => LeagueModule.GetLocalizedLeague(league);

    public int GetResourceCount(ResourceType resource) => UserResourceModule.instance.GetResourceCount(resource);

    public int GetMatchesPlayed(ModeType mode) => LeagueModule.instance.GetMatchesPlayed(mode);

    /// <summary>
    /// The text is compared with names that UnlockFeature stores from the enum, such as "journey".
    /// </summary>
    public bool FeatureIsUnlocked(string feature) => PveActivityServerDataController.instance.FeatureIsUnlocked(feature);

    /// <summary>
    /// Ask FeatureIsUnlocked first: a second unlock is reported as an error and gives no reward.
    /// </summary>
    public void UnlockFeature(FeatureUnlockData.FeatureType feature) => PveActivityServerDataController.instance.UnlockFeature(feature);
}
