/*
 * Takes the view through a match: it loads the battle scene, puts up the arena, queues the result
 * windows at the end and returns to the other screens. StartArenaLoading must come before
 * ShowMatch, which replaces any old scene and resolves its promise once the arena stands.
 * OnMatchComplete queues the results and, as the last step, HideMatch, which removes windows,
 * scene and assets; DisposeOnError does that clean-up at once. These paths share the preloader,
 * the unclaimed cards and the flag that the end has been told.
 */
using Tactorix.Assets.Loaders;
using Tactorix.Assets.Sounds;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens;
using Tactorix.Battle.Screens.Lobby;
using Tactorix.Battle.View.Board;
using Tactorix.Battle.View.Units.Overlays;
using Tactorix.Battle.View.VisualActions;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Match;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Quests;
using Tactorix.Meta.Results;
using Tactorix.Meta.Tutorial;
using Tactorix.Player;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Effects.Pools;
using Tactorix.Ui.Framework.EventLooks;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Dialogs;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Battle.View;

/// <inheritdoc cref="IBattleVisualController"/>
public sealed class BattleVisualController(IBattleController battleController) : IBattleVisualController
{
    private const string BATTLE_SCENE_NAME = "BattleScene";
    /// <summary>
    /// Seconds between the loading of the battle scene and the unloading of assets that only the
    /// other screens need.
    /// </summary>
    private const float BeforeMetaScreensGo = 1;

    private static readonly IPromise Done = new Deferred().Resolve();
    private static string _arenaId = ""; // after a reconnect there is a new controller, but the same arena

    private FieldVisualFabric? _fieldVisualFabric;
    private IBattlefieldVisual? _battlefieldVisual;
    private FightAssetPreloader? _fightAssetPreloader;
    private VisualActionQueue? _visualQueue;
    /// <summary>
    /// The free cards of the last match until they are claimed; null when none are left to claim.
    /// </summary>
    private IMatchRewardController? _cards;
    private bool _behavioursUnregistered;

    private FieldVisualFabric FieldVisualFabric => _fieldVisualFabric ??= new();

    /// <summary>
    /// The visual can be destroyed along with its scene while the field still refers to it, so
    /// callers get null instead of a dead object.
    /// </summary>
    public IBattlefieldVisual? GetBattlefieldVisual() => SceneObject.Gone(_battlefieldVisual) ? null : _battlefieldVisual;

    public IBattleController GetBattleController() => battleController;

    public IPromise StartArenaLoading(string arenaId, bool async)
    {
        _arenaId = arenaId;
        return FieldVisualFabric.LoadBattlefield(arenaId, async);
    }

    public IPromise ShowMatch(Deferred showMatchLoadingPromise)
    {
        // A preloader exists while a match is being followed. Without one there must be an active
        // match; if not, the promise is still resolved, so that nobody waits for it forever.
        if (_fightAssetPreloader == null)
        {
            if (!battleController.IsInMatch())
            {
                Log.Error("Have no active match");
                return showMatchLoadingPromise.Resolve();
            }
            FollowMatch();
        }
        _battlefieldVisual = null;
        _behavioursUnregistered = false;
        Locator.GetService<IDialogSystem>()?.HideAllDialogs();
        HintHider.HideAllActiveHints();
        // The old battle scene has to go first, because FindScene looks scenes up by name and two
        // of the same name could not be told apart. Without an old scene, loading starts at once.
        UnloadScene(() => LoadScene(showMatchLoadingPromise));
        return showMatchLoadingPromise;
    }

    public void ShowReconnectFade(bool active)
    {
        if (active)
            Locator.GetService<IBattleWindow>()?.ClearVisualQueue();
        else
            FollowMatch(); // a new object after a reconnect
        GetBattlefieldVisual()?.ShowReconnectFade(active);
    }

    public IPromise RestoreMatchVisual(IBattlefieldVisual? battlefieldVisual)
    {
        // If the battle scene is gone, the arena is loaded again from the remembered id and the
        // match shown anew; otherwise the given visual is adopted and nothing has to be awaited.
        if (FindScene() == null)
            return StartArenaLoading(_arenaId, async: false).Then(() => ShowMatch(new()));
        _battlefieldVisual = battlefieldVisual;
        return Done;
    }

    public IPromise OnMatchComplete(
        ModeType mode, int place, FameChangeData fameChange, MatchRewardInputProvider? matchRewardInputProvider,
        IMatchRewardController? multichestController, int firstChestRewardCount)
    {
        // Claims what is left of an earlier match before the field is overwritten, or those cards
        // would be lost.
        GrantCardsLeft();
        _cards = mode == ModeType.PVE ? null : multichestController; // the campaign grants its prize itself
        // With a battle window, the end is handed to its visual queue; without one, it runs
        // immediately.
        if (Locator.GetService<IBattleWindow>() is { } window)
            return window.ProcessVisualQueue(EndMatchVisual);
        EndMatchVisual();
        return Done;

        void EndMatchVisual()
        {
            TellMatchEnded();
            WindowManager.HideAllWindows();
            if (NetworkErrorWindow.IsInstantiatedAndShown())
                return; // this restarts the game
            _visualQueue = new(); // the old queue may still wait for a window that a restart has removed
            // A negative place means that the match never began: one message replaces the results,
            // but the step that leaves the battle is still queued.
            if (place < 0)
                ShowThatMatchCouldNotBegin();
            else if (Locator.GetService<IResultScreens>() is { } screens)
                AppendResults(screens, mode, place, fameChange, matchRewardInputProvider, multichestController, firstChestRewardCount);
            Append(() =>
            {
                // Runs after the result windows, so the player has had the chance to turn the
                // cards over; the rest is claimed before the battle is left.
                GrantCardsLeft();
                return HideMatch(mode);
            });
        }
    }

    public void DisposeOnError()
    {
        // Shows no results and changes no screen. The windows are released without waiting for the
        // scene, whose unloading finishes later.
        GrantCardsLeft();
        TellMatchEnded();
        UnloadAssets();
        UnloadScene(LetQuestsPopUp);
        ReleaseWindows();
    }

    /// <summary>Leaves the battle and returns to the previous screen. Resolves when the battle is completely removed.</summary>
    public IPromise HideMatch(ModeType modeType)
    {
        TellMatchEnded();
        var hidden = new Deferred();
        // The scene is removed whether or not the change of screen succeeds, but not before that
        // change has ended.
        GoOn(modeType).Always(() =>
        {
            if (Locator.GetService<IBattleObjectEssentials>()?.GetCameraProvider() is { } cameras)
            {
                cameras.battle3DCamera.Enabled = false;
                cameras.battleUICamera.Enabled = false;
            }
            ReleaseWindows();
            UnloadScene(() =>
            {
                LetQuestsPopUp();
                hidden.Resolve();
            });
        });
        // Does not wait for the change of screen, and the returned promise does not wait for it.
        Initializer.WaitForOneFrame(UnloadAssets);
        HintHider.HideAllActiveHints();
        return hidden;
    }

    private static IPromise GoOn(ModeType mode) => Locator.GetService<IMainScreens>() switch
    {
        null => Done,
        var screens when mode == ModeType.PVE => screens.GoToJourney(fromMainWindow: false),
        var screens => screens.GoToMainWindow(showFade: true, showClouds: false),
    };

    private static void ReleaseWindows() => Locator.GetService<IBattleWindow>()?.Release();

    private static void LetQuestsPopUp() => Locator.GetService<IQuestPopUps>()?.SetBattleOngoing(false);

    private static Scene? FindScene()
    {
        for (var i = 0; i < Scenes.Count; i++)
        {
            // A scene that is still loading does not count, so null does not prove that no battle
            // scene is on its way.
            if (Scenes.At(i) is { Name: BATTLE_SCENE_NAME, IsLoaded: true } scene)
                return scene;
        }
        return null;
    }

    private static void UnloadScene(Action onUnloaded)
    {
        if (FindScene() is not { } scene)
        {
            onUnloaded();
            return;
        }
        Log.Info("[BattleVisualController] start unload scene");
        // Must happen before the unloading: LoadScene waits until this service is registered and
        // would otherwise go on with the essentials of the old scene.
        Locator.Unregister<IBattleObjectEssentials>();
        Scenes.Unload(scene).Completed += _ => onUnloaded();
    }

    private void FollowMatch()
    {
        _fightAssetPreloader?.Dispose();
        // The preloader is bound to the turn controller and shop of one match object, so it is
        // replaced along with it. Without a match it becomes null, and the next ShowMatch checks
        // again.
        _fightAssetPreloader = battleController.GetCurrentMatch() is { } match ? new(match.GetTurnController(), match.GetShop()) : null;
    }

    private void LoadScene(Deferred shown)
    {
        Log.Info("[BattleVisualController] start load scene");
        Scenes.LoadAdditive(BATTLE_SCENE_NAME).Completed += _ =>
        {
            // A loaded scene is not enough: the arena is put into a container of the essentials,
            // so it waits until they are registered.
            Initializer.WaitForCondition(() => Locator.HasService<IBattleObjectEssentials>(), () => PutUpArena(shown));
            Initializer.WaitForSeconds(BeforeMetaScreensGo, DisposeUIObjectsBeforeFight);
        };
    }

    /// <summary>Unloads assets that are only needed outside battles.</summary>
    private static void DisposeUIObjectsBeforeFight()
    {
        if (FindScene() == null)
            return; // the player has left already and sees those screens again
        Locator.GetService<IMiniEventColorsPreset>()?.UnloadAllBundles();
        Locator.GetService<IMiniEventIconsPreset>()?.UnloadAllBundles();
        // Collects the backgrounds to keep; the lobby's is added only if its window exists, and
        // all others are unloaded.
        List<string> lasting = [.. Locator.GetService<IMainScreens>()?.LastingBackgrounds ?? []];
        if (LobbyWindow.IsInstantiated())
            lasting.Add(LobbyWindow.instance.spriteLoadName);
        BackgroundAssetManager.Instance.UnloadAllElements(lasting);
        UiEffectManager.DisposeAll();
        WindowManager.instance.UnloadWindowsBeforeFight();
    }

    private void PutUpArena(Deferred shown)
    {
        _battlefieldVisual = FieldVisualFabric.GetLoadedArena(Locator.Require<IBattleObjectEssentials>().GetContainerProvider());
        Locator.GetService<IQuestPopUps>()?.SetBattleOngoing(true);
        Locator.GetService<ITutorialController>()?.ReceiveTrigger(TutorialTriggers.BattleStarted);
        shown.Resolve();
    }

    /// <summary>Runs once per match, however it ends.</summary>
    private void TellMatchEnded()
    {
        // HideMatch calls this again after OnMatchComplete; the flag stops the second call until
        // ShowMatch clears it.
        if (_behavioursUnregistered)
            return;
        _behavioursUnregistered = true;
        GetBattlefieldVisual()?.MatchEnded();
    }

    /// <summary>
    /// Claims the free cards that the player has not turned over. The server has already granted them, and no values are synchronised
    /// until the client has done so, too.
    /// </summary>
    private void GrantCardsLeft()
    {
        var cards = _cards;
        // Cleared before the claim, so that a further call finds nothing and no card is claimed
        // twice.
        _cards = null;
        cards?.ApplyAll();
    }

    private void Append(Func<IPromise> step) => _visualQueue!.Append(new PromiseAction(step));

    private void ShowThatMatchCouldNotBegin()
    {
        InfoWindow.HideActiveInfoWindow();
        Append(() => InfoWindow.TryShowInfoWindow(InfoWindow.Situation.cant_start_match));
    }

    private void AppendResults(
        IResultScreens screens, ModeType mode, int place, FameChangeData fameChange,
        MatchRewardInputProvider? provider, IMatchRewardController? chests, int firstChestRewardCount)
    {
        // Windows appear in the order of these calls. A ranked match that leads to a new league
        // gives match result, level completed, league up and then the chests, if there are any.
        if (mode != ModeType.PVE)
            Append(() => screens.ShowMatchResult(place, mode));
        if (mode == ModeType.Ranked)
        {
            var isVictory = MatchCompleteInfo.IsVictory(place, mode);
            // Preloading starts right away, while the window itself waits for its turn in the
            // queue.
            screens.PreloadLevelCompletedWindow(isVictory);
            Append(() => screens.ShowLevelCompletedWindow(place, isVictory, fameChange));
            if (Locator.GetService<ILeagueModule>() is { NewLeagueIsFirstTime: true }
                && LeagueDataHelper.GetLeagueByFame(fameChange.NewFame) is { } league)
            {
                screens.PreloadLeagueUpWindow();
                Append(() => screens.ShowLeagueUpWindow(league));
            }
        }
        if (provider != null && chests != null)
            Append(() => screens.ShowMultichestWindow(provider, chests, firstChestRewardCount));
        if (mode == ModeType.PVE)
            Append(() => screens.ShowPVEResult(chests, place == 1));
    }

    private void UnloadAssets()
    {
        AnimationAssetManager.Instance.UnloadAllElements();
        Locator.GetService<IEffectManager>()?.UnloadAllPools();
        SkillIconController.UnloadAllPools();
        _fightAssetPreloader?.Dispose();
        _fightAssetPreloader = null;
        SoundManager.Instance.Live()?.DisposeBattleSounds();
        // Now, while the screen is faded out, rather than during the next fight.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }
}
