/*
 * Shows who takes part while a match is being prepared, then hands over to the battle window.
 * ShowMatchLoading passes controller, mode and promise to Open, which stores them before the
 * window is shown; Show then prepares the places and starts two routines. LoadMatch waits in turn
 * for a match, the promise, the progress bars and the players, while ReportDelay measures the time
 * and gives up when it runs out. They are linked by _matchLoading, which is null once the battle
 * is opening or loading has been stopped.
 */
using System.Collections;
using System.Globalization;
using Tactorix.Analytics;
using Tactorix.Assets.Loaders;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.View.Effects;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using Tactorix.Match;
using Tactorix.Match.Modes;
using Tactorix.Match.Tutorial;
using Tactorix.Player;
using Tactorix.Player.Identity;
using Tactorix.Ui.Framework.Lists;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Battle.Screens.Lobby;

/// <summary>Shows the players of a match while it loads, and opens the battle when all places are taken.</summary>
public sealed class LobbyWindow : WindowScriptCore<LobbyWindow>
{
    private const string HintLocalization = "#lobby_window_hint_";
    private const string TimeIsOver = "Couldn't start match. Time is over!";

    /// <summary>The background, which stays loaded during battles.</summary>
    public readonly string spriteLoadName = "";

    // These are from the blueprint, too. The first place is the local player's.
    private readonly List<LobbyPlayerElement> playerElements = [];
    private WidgetGrid playerGrid = null!;
    private LabelWidget titleLabel = null!;
    private LabelWidget hintLabel = null!;
    private SpriteAtlasLoader spriteLoader = null!;

    private readonly Action _updatePlayers;
    private List<string> _initedPlayers = [];
    private IPromise? _coming; // these are set by Open
    private Deferred _showMatchPromise = null!;
    private IBattleController _battleController = null!;
    private IParticipantsContainer? _participantContainer;
    private IMatch? _match;
    private Routine? _matchLoading;
    private ModeType _currentModeType;
    private int _currentCount;
    private int _maxHintNumber = -1;
    private int _playerCount = -1;
    private bool _matchLoaded;
    private bool _isReady;

    public LobbyWindow() => _updatePlayers = UpdatePlayers;

    /// <summary>From the moment it is asked for, while the screen is still fading, until it is hidden.</summary>
    public static bool IsOpen =>
        IsInstantiated() && (instance.isShown || (instance._coming is { } coming && BaseDeferred.IsPending(coming)));

    private bool IsTutorial => _currentModeType == ModeType.Tutorial;

    /// <returns>Resolved by the battle when it is shown, and rejected if it cannot be shown or there is no such mode.</returns>
    public static Deferred ShowMatchLoading(IBattleController battleController, int modeId, IMatchType matchType)
    {
        if (Locator.Require<IModeDataHelper>().GetModeDataById(modeId) is { } mode)
            return ShowMatchLoading(battleController, mode.ModeType, matchType);
        Log.Error($"Attempting to start fight with invalid mode id {modeId}!");
        var none = new Deferred();
        none.Reject();
        return none;
    }

    /// <inheritdoc cref="ShowMatchLoading(IBattleController, int, IMatchType)"/>
    public static Deferred ShowMatchLoading(IBattleController battleController, ModeType modeType, IMatchType matchType)
    {
        var shown = new Deferred();
        // A tutorial match overrides the given mode, so IsTutorial holds whatever mode was asked
        // for.
        instance.Open(battleController, matchType is TutorialMatchType ? ModeType.Tutorial : modeType, shown);
        return shown;
    }

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        spriteLoader.LoadAtlas(spriteLoadName);
        base.Show(onAnimation, onHideAction);
        // Cleared before the handlers are attached, since a promise that is already resolved may
        // run them at once and a later reset would lose the result.
        _matchLoaded = false;
        _showMatchPromise.Done(() => _matchLoaded = true).Fail(OnMatchLoadFailed);
        Localization.Localize(titleLabel, "#lobby_window_title");
        PreparePlaces();
        ShowHint();
        _matchLoading = RunRoutine(LoadMatch());
        RunRoutine(ReportDelay());
    }

    public override void Hide()
    {
        base.Hide();
        // Ends the subscription, so that a hidden window no longer reacts to participant updates.
        Follow(null);
        // The next FollowMatch then sees whatever match it finds as new and subscribes again.
        _match = null;
        StopLoading();
    }

    public override void Dispose()
    {
        base.Dispose();
        BackgroundAssetManager.Instance.UnloadElement(spriteLoadName);
        spriteLoader.Sprite.Atlas = null;
    }

    private void Open(IBattleController battleController, ModeType modeType, Deferred shown)
    {
        _showMatchPromise = shown;
        _battleController = battleController;
        _currentModeType = modeType;
        _currentCount = 0;
        _initedPlayers = [];
        var mode = new ConfigModeDataProvider();
        mode.Init(modeType, ignoreLockIfNeeded: true);
        // The count comes from the mode's configuration because the places are laid out before a
        // match exists. LoadMatch later replaces it with the match's own count.
        _playerCount = mode.GetParticipantCount();
        // Comes last, because Show relies on the promise, the mode and the player count set above.
        _coming = WindowManager.ShowWindow(NAME);
    }

    private void PreparePlaces()
    {
        // Places are freed first, because InitSelf would otherwise leave an earlier occupant in
        // the first one.
        playerElements.ForEach(element => element.Reset());
        playerElements.ShowFirst(_playerCount);
        playerElements[0].InitSelf(new LocalParticipantInfo(), activateLoadingContainer: false, IsTutorial);
        playerGrid.Reposition();
    }

    private void ShowHint()
    {
        // Hints are counted once, by probing keys from 1 up to the first missing one. With keys 1
        // to 3 the result is 4, and the draw below, whose upper bound is exclusive, gives 1 to 3.
        // With no keys it stays 1 and the fallback text is shown.
        if (_maxHintNumber < 0)
        {
            _maxHintNumber = 1;
            while (Localization.instance.HasKey(HintKey(_maxHintNumber)))
                _maxHintNumber++;
        }
        if (_maxHintNumber < 2)
            hintLabel.Text = "HINT LOCALIZATION NOT FOUND";
        else
            Localization.Localize(hintLabel, HintKey(EngineRandom.Int(1, _maxHintNumber)));
    }

    private static string HintKey(int number) => HintLocalization + number.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Each wait is polled until its condition holds, and the order matters: FollowMatch sets
    /// _match, which the later steps use without a null check.
    /// </summary>
    private IEnumerator LoadMatch()
    {
        yield return Wait.Until(FollowMatch);
        yield return Wait.Until(() => _matchLoaded);
        _playerCount = _match!.GetModeDataProvider().GetParticipantCount();
        FieldEffectsController.PreloadEffects();
        UpdatePlayers();
        yield return Wait.Until(AllPlacesLoaded);
        // CanBegin also reports the local player as ready, so this happens only after the bars of
        // the taken places are full.
        yield return Wait.Until(CanBegin);
        // Held in a local because Hide clears _match, and the statistics below still need the
        // match if the window is hidden while the battle opens.
        var match = _match;
        BattlefieldWindow.ShowBattle(_battleController, showfade: true, reinit: false);
        ThirdStatisticHandler.statisticsHandler?.SendPlayerMatch(
            false, 0, match.GetId(), match.GetModeDataProvider(), match.GetParticipants(),
            new(Locator.GetService<ILeagueModule>()?.leaguePoints ?? 0));
        _matchLoading = null;
    }

    /// <summary>False while there is none. After a reconnect the match is a new object.</summary>
    private bool FollowMatch()
    {
        if (_battleController.GetCurrentMatch() is not { } match)
            return false;
        if (match == _match)
            return true;
        _match = match;
        // A new match object has not been told that the local player is ready, so CanBegin has to
        // report it again.
        _isReady = false;
        Follow(match.GetParticipants());
        UpdatePlayers();
        return true;
    }

    /// <summary>The match also begins without those who have left it or load too slowly.</summary>
    private bool CanBegin()
    {
        if (!FollowMatch())
            return false;
        // CanBegin is polled, so the flag limits the report to one for each match object.
        if (!_isReady)
            _match!.GetParticipants().GetLocalParticipantController()!.SetReadyToStartMatch();
        _isReady = true;
        // A phase other than Empty means that the match is already running, which ends the wait
        // even if somebody is not online.
        return AllPlayersReady() || _match!.GetTurnController().GetCurrentPhase().PhaseType != PhaseType.Empty;
    }

    private bool AllPlacesLoaded()
    {
        for (var i = 0; i < Math.Min(_playerCount, playerElements.Count); i++)
        {
            // Only taken places hold up the start. A place whose player has not appeared counts as
            // done.
            if (playerElements[i] is { IsInited: true, IsLoaded: false })
                return false;
        }
        // At least one participant and the local controller must exist, because CanBegin uses that
        // controller without checking it.
        return _currentCount > 0 && _participantContainer?.GetLocalParticipantController() != null;
    }

    private bool AllPlayersReady()
    {
        var ready = 0;
        foreach (var participant in _participantContainer!.GetParticipantControllers())
        {
            if (participant.GetParticipant().GetCurrentPlayerStatus == PlayerStatus.Online)
                ready++;
        }
        // Being online counts as ready, and the number has to match the expected players exactly.
        // With 4 expected and 3 online the wait goes on.
        return _currentCount > 0 && ready == _playerCount;
    }

    private void Follow(IParticipantsContainer? participants)
    {
        // The old container is released before the new one is stored, or it would keep calling
        // UpdatePlayers after a reconnect.
        if (_participantContainer != null)
            _participantContainer.OnUpdated -= _updatePlayers;
        _participantContainer = participants;
        if (participants != null)
            participants.OnUpdated += _updatePlayers;
    }

    /// <summary>
    /// Runs on participant updates and directly from the loading steps, so it must cope with
    /// repeated calls: the list of user ids keeps a player from getting a second place.
    /// </summary>
    private void UpdatePlayers()
    {
        if (_participantContainer == null)
            return;
        var participants = _participantContainer.GetParticipantControllers();
        _currentCount = participants.Count;
        foreach (var participant in participants)
        {
            // The local player already has the first place. Somebody without info is skipped
            // without being recorded, so a later update tries again.
            if (participant.IsLocal() || participant.GetParticipant().GetInfo() is not { } info
                || _initedPlayers.Contains(participant.GetParticipant().GetUid()))
                continue;
            _initedPlayers.Add(participant.GetParticipant().GetUid());
            // The search starts behind the local player's place and gives -1 if nothing is free,
            // which the next check rejects together with places beyond the player count.
            var place = playerElements.FindIndex(1, element => !element.IsInited);
            // Later places appear later: with 4 elements, places 1, 2 and 3 get 0.5, 0.75 and 1.
            if (place > 0 && place < _playerCount)
                playerElements[place].Init(info, activateLoadingContainer: true, (place + 1f) / playerElements.Count, IsTutorial);
        }
        foreach (var element in playerElements)
            element.Owner.SetActive(element.IsInited);
        playerGrid.Reposition();
    }

    /// <summary>Leaves the lobby if the match cannot be started.</summary>
    private IEnumerator ReportDelay()
    {
        for (var waited = 0f; waited < InfraConstants.send_logs_if_battle_didnt_start_after_seconds; waited += Time.Delta)
        {
            // While the connection is down the count restarts, so the limit applies to an unbroken
            // stretch with a connection.
            if (_match is ServerMatch { MatchSide: var side } && !side.CheckConnectionState())
                waited = 0; // the match will be joined again
            yield return null;
        }
        if (_matchLoading == null)
            yield break; // the battle is opening
        Locator.GetService<IErrorReports>()?.SendReportLogs(
            $"{TimeIsOver} {NameModule.MyProfileId}_{EngineRandom.Int(0, 100000)}",
            TimeIsOver, NameModule.MyProfileId, sendToBugsnag: true, checkTime: false);
        // Rejecting runs OnMatchLoadFailed through the handler attached in Show. A promise that is
        // already settled would not run it, so then it is called directly.
        if (BaseDeferred.IsPending(_showMatchPromise))
            _showMatchPromise.Reject(); // so that the match is not started later
        else
            OnMatchLoadFailed();
    }

    /// <summary>
    /// Stops loading, leaves through the match windows and then disposes of the match. Without that
    /// service an already resolved promise stands in, so the disposal still takes place.
    /// </summary>
    private void OnMatchLoadFailed()
    {
        StopLoading(); // the match may become ready while the screen fades out
        (Locator.GetService<IMatchWindows>()?.LeaveBattleWithError() ?? new Deferred().Resolve()).Always(() =>
        {
            // Checked only after leaving has finished, since the controller may no longer be in a
            // match by then.
            if (!_battleController.IsInMatch())
                return;
            _battleController.DisposeOnError();
            _battleController.GetBattleVisualController().DisposeOnError();
        });
    }

    private void StopLoading()
    {
        _matchLoading?.Stop();
        _matchLoading = null;
    }
}
