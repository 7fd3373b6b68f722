using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;

namespace Tactorix.Journey;

/// <summary>The campaign, as the rest of the game uses it.</summary>
public interface IJourneyModule : IService
{
    /// <summary>The cell to be played next; beyond the last island when the campaign is finished.</summary>
    Cell CurrentCell { get; }

    /// <summary>The promotion that is recommended for the next fight.</summary>
    int CurrentAveragePromote { get; }

    /// <summary>How many cells are won.</summary>
    int BeatenCount { get; }

    /// <summary>Lets the idle chest begin to fill.</summary>
    void UnlockJourney();

    /// <summary>Shows the map behind clouds. A call while it is on its way joins that one.</summary>
    /// <param name="onCompleteShow">Runs when the map is shown, or can't be.</param>
    void ShowJourney(bool fromMainWindow, Action? onCompleteShow = null);

    /// <summary>Shows a dialog of the story, and saves that once it has been read to its end.</summary>
    void ShowDialog(int id);

    /// <summary>How full the idle chest is; 1 and more is full.</summary>
    float GetFillPercent();

    /// <summary>Opens the premium track of the current trophy.</summary>
    void SetTrophyPremium();

    IReadOnlyList<IPurchaseLotData> GemFundLots();

    IReadOnlyList<IPurchaseLotData> GetPremiumTrophyLots();

    IReadOnlyList<IRewardInfo> ConvertToJourneyRewards(IMatchRewardController? resultRewardController);

    /// <summary>Takes the reward elements out of the windows.</summary>
    void Reset();

    /// <summary>Shows the map, and over it the window of the next fight.</summary>
    void ShowStartFight(bool fromMainWindow);

    void ShowSectorWithClouds(bool fromMainWindow);

    void SetGemFundBought();

    /// <summary>Whether the campaign's building should wear a badge.</summary>
    bool ShouldShowPimp();

    /// <summary>Starts the fight of the current cell, without its window.</summary>
    void StartFight();

    /// <summary>Whether so many cells, beginning with the current one, exist and are unlocked.</summary>
    bool IsCanPlayNextLevels(int countLevels);
}
