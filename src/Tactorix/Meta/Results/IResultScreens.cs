using Tactorix.Battle.Data.Modes;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Player;
using Tactorix.Player.Leagues;

namespace Tactorix.Meta.Results;

/// <summary>What follows a match, screen by screen. Each promise resolves when its screen is closed.</summary>
public interface IResultScreens
{
    /// <summary>The place among all players.</summary>
    IPromise ShowMatchResult(int place, ModeType mode);

    /// <summary>Fetches the art of the next screen while the one before it is shown.</summary>
    void PreloadLevelCompletedWindow(bool isVictory);

    /// <summary>The points that a ranked match has brought.</summary>
    IPromise ShowLevelCompletedWindow(int place, bool isVictory, FameChangeData fameChange);

    /// <summary>Creates the window while the screens before it are shown.</summary>
    void PreloadLeagueUpWindow();

    IPromise ShowLeagueUpWindow(ILeague league);

    IPromise ShowMultichestWindow(
        MatchRewardInputProvider provider, IMatchRewardController multichestController, int firstChestRewardCount);

    /// <param name="multichestController">Null when there is nothing to be had.</param>
    IPromise ShowPVEResult(IMatchRewardController? multichestController, bool isVictory);
}
