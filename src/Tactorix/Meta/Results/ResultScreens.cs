/*
 * Passes each request on to the window concerned and keeps no state, so callers need only
 * IResultScreens. The Show methods return the window's promise, on which a caller can wait before
 * the next screen; the Preload methods return nothing to wait for.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Economy.Shop;
using Tactorix.Meta.Results.Leagues;
using Tactorix.Meta.Results.Matches;
using Tactorix.Player;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Results;

/// <inheritdoc/>
public sealed class ResultScreens : IResultScreens
{
    public IPromise ShowMatchResult(int place, ModeType mode) => MatchCompletedWindow.ShowMatchResult(place, mode);

    public void PreloadLevelCompletedWindow(bool isVictory) => LevelCompletedWindow.instance.PreloadWindow(isVictory);

    public IPromise ShowLevelCompletedWindow(int place, bool isVictory, FameChangeData fameChange) =>
        LevelCompletedWindow.ShowLevelCompletedWindow(place, isVictory, fameChange);

    public void PreloadLeagueUpWindow() => WindowManager.instance.PreloadWindow(LeagueUpWindow.NAME);

    public IPromise ShowLeagueUpWindow(ILeague league) => LeagueUpWindow.ShowLeagueUpWindow(league, -1, -1);

    public IPromise ShowMultichestWindow(
        MatchRewardInputProvider provider, IMatchRewardController multichestController, int firstChestRewardCount) =>
        MultichestWindow.ShowMultichestWindow(provider, multichestController, firstChestRewardCount);

    /// <summary>
    /// Without a controller the window receives null for the rewards, not an empty list. No onHide
    /// is given, since the caller has the promise to wait on.
    /// </summary>
    public IPromise ShowPVEResult(IMatchRewardController? multichestController, bool isVictory) =>
        MatchCompletedWindow.ShowPVEResult(multichestController?.GetCurrentRewards(), isVictory, onHide: null);
}
