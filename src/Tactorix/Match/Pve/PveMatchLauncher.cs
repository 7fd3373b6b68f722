/*
 * Starts a campaign fight, or picks up the one that is still running, and hands the caller one
 * promise for its end. Follow ties the match's events to that promise, Begin sets up the
 * battlefield once the match is shown, and GiveUp cleans up when a step of the start fails. All
 * endings pass through Settle, so the promise is resolved with a result even on failure, and not
 * rejected.
 */
using Tactorix.Assets;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens;

namespace Tactorix.Match.Pve;

public interface IPveMatchLauncher
{
    /// <summary>Shows a campaign fight and resolves with its result.</summary>
    IPromise<IPveMatchResult> StartPveMatch(PveMatchType matchType);
}

/// <inheritdoc cref="IPveMatchLauncher"/>
public sealed class PveMatchLauncher : IPveMatchLauncher
{
    public IPromise<IPveMatchResult> StartPveMatch(PveMatchType matchType)
    {
        var result = new Deferred<IPveMatchResult>();
        var battles = Locator.GetService<IBattleController>() ?? throw new InvalidOperationException("Nobody owns matches");
        var visual = battles.GetBattleVisualController();
        if (battles.GetCurrentMatch() is { } running)
        {
            Log.Info("Restore PveMatch, ArenaID: " + matchType.GetArenaID());
            // The running match is followed before its arena loads, so an ending during the
            // loading still reaches the caller. The match type passed in serves here just for its
            // arena; no match is created from it.
            Follow(running, result);
            visual.StartArenaLoading(matchType.GetArenaID(), async: true).Done(() => visual.ShowMatch(new()));
            return result;
        }
        Log.Info("Start PveMatch, ArenaID: " + matchType.GetArenaID());
        // The order matters: the arena loads first, then the match starts, and Follow subscribes
        // before ShowMatch, so a match that ends while it is being shown still settles the result.
        visual.StartArenaLoading(matchType.GetArenaID(), async: true)
            .Then(() => battles.StartMatch(matchType, ModeType.PVE, ignoreLockIfNeeded: false))
            .Done(match => Follow(match, result))
            .Then(_ => battles.GetBattleVisualController().ShowMatch(new()))
            .Done(match => Begin(battles, match))
            .Fail(() => GiveUp(battles, result));
        if (BaseDeferred.IsPending(result)) // it waits for the next match otherwise, and opens over its lobby
            Locator.GetService<IBattleWindow>()?.ShowBattle(battles, showfade: true, reinit: false);
        return result;
    }

    private static void Begin(IBattleController battles, IMatch match)
    {
        if (battles.GetCurrentMatch() != match)
            return; // left before it was seen
        battles.GetBattleVisualController().GetBattlefieldVisual()?.Init(
            battles.GetFieldController()!, match.GetTurnController(),
            match.GetParticipants(), match.GetModeDataProvider(), match.GetShop());
        Locator.GetService<IBattleMusic>()?.PlayRandomBattleMusic();
    }

    /// <summary>
    /// A finished and a failed match are treated alike: the result type tells them apart.
    /// </summary>
    private static void Follow(IMatch match, Deferred<IPveMatchResult> result)
    {
        match.OnMatchFinished += Finish;
        match.OnMatchFailed += Finish;

        void Finish(IMatchResult end) => Settle(result, new(end.Result, end.RewardController));
    }

    private static void GiveUp(IBattleController battles, Deferred<IPveMatchResult> result)
    {
        // Settled before the disposal, so an event raised by the clean-up can't supply the result.
        Settle(result, new(ResultType.Failed, null));
        // The start can fail before a match exists, for example while the arena loads; then just
        // the visual needs disposing.
        if (battles.IsInMatch())
            battles.DisposeOnError();
        battles.GetBattleVisualController().DisposeOnError();
        Locator.GetService<IMatchWindows>()?.ReturnToMap();
    }

    /// <summary>The first result counts.</summary>
    private static void Settle(Deferred<IPveMatchResult> result, PveMatchResult end)
    {
        if (BaseDeferred.IsPending(result))
            result.Resolve(end);
    }
}
