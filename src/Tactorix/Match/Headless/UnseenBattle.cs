/*
 * Stands in for the match's views by answering with resolved promises or doing nothing, so the
 * controller that awaits them goes on without delay. Only the end of a match resolves later, on
 * the next update. The one thing with state is the board, which GetBattlefieldVisual creates on
 * demand for the current match.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Headless;
using Tactorix.Battle.View;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Player;

namespace Tactorix.Match.Headless;

/// <summary>Replaces the views of a match that isn't shown: every animation ends at once.</summary>
public sealed class UnseenBattle(IBattleController battleController) : IBattleVisualController
{
    /// <summary>
    /// One resolved promise serves all callers, since it carries no data and its state no longer
    /// changes.
    /// </summary>
    private static readonly IPromise Shown = new Deferred().Resolve();

    private BattlefieldVisualForLauncher? _board;
    private IMatch? _match;

    public IPromise ShowMatch(Deferred showMatchLoadingPromise) => showMatchLoadingPromise.Resolve();

    public IPromise StartArenaLoading(string arenaId, bool async) => Shown;

    public void ShowReconnectFade(bool active)
    {
    }

    public IPromise RestoreMatchVisual(IBattlefieldVisual? battlefieldVisual) => Shown;

    /// <summary>Resolves a moment later, as views would.</summary>
    public IPromise OnMatchComplete(
        ModeType mode, int place, FameChangeData fameChange, MatchRewardInputProvider? matchRewardInputProvider,
        IMatchRewardController? multichestController, int firstChestRewardCount)
    {
        var seen = new Deferred();
        Initializer.OnNextUpdate(() => seen.Resolve());
        return seen;
    }

    /// <summary>
    /// The board lives as long as its match: repeated calls return the same one, a different match
    /// gets a new one with that match's time provider, and without a match the result is null.
    /// </summary>
    public IBattlefieldVisual? GetBattlefieldVisual()
    {
        var match = battleController.GetCurrentMatch();
        if (match != _match)
            _board = match == null ? null : new(match.GetTimeProvider());
        _match = match;
        return _board;
    }

    public IBattleController GetBattleController() => battleController;

    public void DisposeOnError()
    {
    }
}
