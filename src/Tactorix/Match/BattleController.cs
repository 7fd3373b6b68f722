/*
 * Holds the current match with its field and view, and takes them through start, restore and
 * departure. Starting by mode type looks up a mode and continues with its id; that path creates
 * the match, leaves the previous one and then installs the new one. Restoring sends the lost
 * match's id down the same path and builds a new view afterwards. Departures end in Leave, which
 * ends the turns, forgets the match and clears the board.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Battle.View;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Pve;
using Tactorix.Match.Transport.Online;
using Tactorix.Net;

namespace Tactorix.Match;

/// <inheritdoc cref="IBattleController"/>
public sealed class BattleController : IBattleController, IFieldDataProvider
{
    private readonly Func<IBattleController, IBattleVisualController> _createVisual;
    private readonly ConfigMightBoostHandler _boostHandler = new();
    /// <summary>
    /// Replaced when a match is restored, so ask for it again rather than keep a reference.
    /// </summary>
    private IBattleVisualController _visualController;
    private IMatch? _currentMatch;
    /// <summary>
    /// Stays set after Leave, which only clears its board; use IsInMatch to learn whether a match
    /// is running.
    /// </summary>
    private FieldController? _currentField;

    /// <param name="createVisual">Creates the view of a match: once at first, and again for each match that is rejoined.</param>
    public BattleController(Func<IBattleController, IBattleVisualController> createVisual)
    {
        _createVisual = createVisual;
        // The factory gets this controller before the field is assigned, so it must not ask it for
        // its view yet.
        _visualController = createVisual(this);
    }

    public string LastCountedBattle { get; set; } = "";

    public IBattleVisualController GetBattleVisualController() => _visualController;

    public IFieldController? GetFieldController() => _currentField;

    public IMatch? GetCurrentMatch() => _currentMatch;

    public bool IsInMatch() => _currentMatch != null;

    public IMightBoostHandler GetBoostHandler() => _boostHandler;

    /// <summary>
    /// Needs a current match, as does GetRandom; without one the call throws.
    /// </summary>
    public ITimeProvider GetTimeProvider() => _currentMatch!.GetTimeProvider();

    public IRandomProvider GetRandom() => _currentMatch!.GetRandomProvider();

    public IBattlefieldVisual? GetVisual() => _visualController.GetBattlefieldVisual();

    public IPromise<IMatch> StartMatch(IMatchType type, ModeType modeType, bool ignoreLockIfNeeded)
    {
        var modes = Locator.Require<IModeDataHelper>();
        // Asks with false first, and repeats the search with true only if the caller allows locked
        // modes to be ignored.
        var mode = modes.GetModeDataByTypeLast(modeType, false)
            ?? (ignoreLockIfNeeded ? modes.GetModeDataByTypeLast(modeType, true) : null);
        if (mode != null)
            return StartMatch(type, mode.Id, ignoreLockIfNeeded);
        Log.Error($"There is no open mode of type {modeType}");
        return new Deferred<IMatch>().Reject();
    }

    public IPromise<IMatch> StartMatch(IMatchType type, int modeId, bool ignoreLockIfNeeded)
    {
        // An unknown id gives null, which InitBoostHandler treats like any mode other than PVE.
        InitBoostHandler(Locator.Require<IModeDataHelper>().GetModeDataById(modeId)?.ModeType);
        var started = new Deferred<IMatch>();
        type.CreateMatch(this, _visualController, modeId, ignoreLockIfNeeded)
            .Done(match =>
            {
                if (Locator.GetService<MvlClient>() is { blockRequests: true })
                {
                    // The returned promise stays pending in this case, and the previous match
                    // remains the current one.
                    match.Dispose(); // an error was shown meanwhile, after which the game restarts
                    return;
                }
                // Must precede the assignment below, or it would end the new match. As it waits
                // for a successful creation, a failed start leaves the old match untouched.
                Leave(isSurrender: false, isError: true, releaseQuests: false); // the previous match, if it is still there
                _currentMatch = match;
                _currentField = new(
                    this, new SynergyControllerFabric(match.GetTurnController(), match.GetModeDataProvider()),
                    new DefaultTimeline(new ConfigTimescaleProvider()), FightVisualType.WithVisual);
                // Resolved last, so that handlers already find the new match and its field in this
                // controller.
                started.Resolve(match);
            })
            .Fail(() => started.Reject());
        return started;
    }

    public IPromise TryRestoreMatch()
    {
        if (_currentMatch is not { } lost)
            return new Deferred().Reject();
        // Also when the mode has been closed since. Until then the battle, which may just be opening, needs the board that it has.
        return StartMatch(new OnlineMatchType(lost.GetId()), lost.GetModeDataProvider().GetId(), false)
            .Done(_ => _visualController = _createVisual(this));
    }

    public IPromise RestoreBattleController(IBattleVisualController visualController)
    {
        if (_currentMatch is not { } match)
            return new Deferred().Reject();
        // The pattern also holds when no IMatchWindows is found, so only a lobby known to be open
        // keeps the battle from being shown here.
        if (Locator.GetService<IMatchWindows>() is not { IsInLobby: true }) // which opens the battle itself
            Locator.GetService<IBattleWindow>()?.ShowBattle(this, showfade: false, reinit: true);
        _visualController = visualController;
        visualController.GetBattlefieldVisual()?.Init(
            _currentField!, match.GetTurnController(), match.GetParticipants(), match.GetModeDataProvider(), match.GetShop());
        return new Deferred().Resolve();
    }

    public IPromise LeaveMatch(bool isSurrender, bool releaseQuests)
    {
        // Tries again as soon as IsLineLost turns false, be it that the line is back or that the
        // match is over or gone. The caller's promise resolves at once, while the match stays
        // current until then.
        if (isSurrender && IsLineLost()) // a server that doesn't hear of it would lead the player back into the match
            Initializer.WaitForCondition(() => !IsLineLost(), () => LeaveMatch(isSurrender, releaseQuests));
        else
            Leave(isSurrender, isError: false, releaseQuests);
        return new Deferred().Resolve();
    }

    /// <summary>
    /// The error flag makes Leave dispose of the match immediately, although it also counts as a
    /// surrender.
    /// </summary>
    public void DisposeOnError() => Leave(isSurrender: true, isError: true, releaseQuests: true);

    /// <summary>Not when it was closed because the match is over.</summary>
    private bool IsLineLost() => _currentMatch is ServerMatch { MatchSide: var side } match
        && !side.CheckConnectionState() && BaseDeferred.IsPending(match.GetTurnController().OnMatchComplete());

    private void Leave(bool isSurrender, bool isError, bool releaseQuests)
    {
        if (_currentMatch is { } match)
        {
            match.GetTurnController().EndMatch(isSurrender, isError, releaseQuests);
            // Cleared after EndMatch but before disposal, so IsInMatch is already false while the
            // match waits for its result or is torn down.
            _currentMatch = null;
            if (isSurrender && !isError)
                match.GetTurnController().OnMatchComplete().Done(match.Dispose); // it still has to receive its result
            else
                match.Dispose();
        }
        _currentField?.ClearBattlefield();
    }

    private void InitBoostHandler(ModeType? mode)
    {
        if (mode == ModeType.PVE)
            _boostHandler.Init(PveConstants.JourneyMightRangeBoost, PveConstants.JourneyMightPercentBoost);
        else
            _boostHandler.Init(PvpConstantsDataHelper.GetMightBoostRangeData, PvpConstantsDataHelper.GetMightBoostValueData);
    }
}
