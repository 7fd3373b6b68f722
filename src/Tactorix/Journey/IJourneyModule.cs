using Tactorix.Economy.Rewards;
using Tactorix.Serialization.Tables;

namespace Tactorix.Journey;

/// <summary>A place on the campaign's map.</summary>
public readonly record struct Cell(int Island, int Sector, int Level);

/// <summary>The player's way through the campaign.</summary>
public interface IJourneyModule
{
    Cell CurrentCell { get; }

    /// <summary>How many bosses are beaten.</summary>
    int BeatenCount { get; }

    /// <summary>Whether the next levels can be played now.</summary>
    bool IsCanPlayNextLevels(int countLevels);

    /// <summary>Shows the map behind clouds; nothing happens while it is on its way already.</summary>
    void ShowJourney(bool fromMainWindow, Action? onCompleteShow = null);

    IReadOnlyList<IRewardInfo> ConvertToJourneyRewards(IMatchRewardController? resultRewardController);

    /// <summary>Opens the campaign.</summary>
    void UnlockJourney();

    void SetGemFundBought();

    /// <summary>Opens the premium track of the current trophy.</summary>
    void SetTrophyPremium();

    /// <summary>Whether the jetty should wear a badge.</summary>
    bool ShouldShowPimp();

    /// <summary>How full the idle chest is, 0 to 1.</summary>
    float GetFillPercent();
}
