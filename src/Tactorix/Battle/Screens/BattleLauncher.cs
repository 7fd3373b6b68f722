/*
 * Takes a match from the player's choice of mode to a visible battle. OnStartFight loads the
 * arena, then starts a match or restores the running one, shows it, and finally sets up the board,
 * quests and music. A single promise, named shown, links this chain with the lobby: once it is
 * settled, the launch counts as over and a match found later is disposed of. The controller and
 * the subscribers are static and last until Reset.
 */
using Tactorix.Assets;
using Tactorix.Assets.Loaders;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Lobby;
using Tactorix.Battle.View;
using Tactorix.Battle.View.Board;
using Tactorix.Battle.View.Effects;
using Tactorix.Match;
using Tactorix.Match.Tutorial;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Quests;
using Tactorix.Player.Arenas;
using Tactorix.Ui.Framework.Portraits;
using Tactorix.Ui.Framework.Windows.Covers;

namespace Tactorix.Battle.Screens;

/// <summary>Starts matches from screens outside battles. All launchers share one battle controller.</summary>
public sealed class BattleLauncher
{
    /// <summary>
    /// Static, so a subscriber hears launches from any launcher and stays referenced until it
    /// unsubscribes or Reset runs.
    /// </summary>
    private static readonly List<Action<ModeType>> OnFightStarted = [];
    private static BattleController? _normalBattleController;

    private readonly float _fadeOutTime = 0.5f;

    /// <summary>
    /// Falls back to the default arena when there is no customization service or no arena is
    /// selected.
    /// </summary>
    public static string CurrentArena => CurrentItem(CustomizationType.Arena)?.Id ?? ArenaDataHelper.GetDefaultArena().Id;

    /// <summary>Subscribes to launches. Each callback is only added once.</summary>
    public static void Subscribe(Action<ModeType> onFightStarted)
    {
        if (!OnFightStarted.Contains(onFightStarted))
            OnFightStarted.Add(onFightStarted);
    }

    public static void Unsubscribe(Action<ModeType> onFightStarted) => OnFightStarted.Remove(onFightStarted);

    public static void InvokeFightStarted(ModeType modeType)
    {
        // Iterates over a copy, because a callback may subscribe or unsubscribe, and changing the
        // list during the loop would throw.
        foreach (var callback in OnFightStarted.ToArray())
            callback(modeType);
    }

    public static void PlayBattleMusic() => Locator.GetService<IBattleMusic>()?.PlayRandomBattleMusic();

    /// <summary>Preloads lobby, arena and effects for the first match. Also resolves if something cannot be loaded.</summary>
    public static IPromise Preload()
    {
        var (arena, background) = (new Deferred(), new Deferred());
        new FieldVisualFabric().LoadBattlefield(CurrentArena, async: true).Always(() => arena.Resolve());
        FieldEffectsController.PreloadEffects();
        _ = MonsterPortraitsLoaderWDGT.Instance;
        BackgroundAssetManager.Instance.GetElement(LobbyWindow.instance.spriteLoadName, (_, _) => background.Resolve(), async: true);
        // Waits for the arena and the background only. The effects and portraits requested above
        // are not awaited.
        return Deferred.All(arena, background);
    }

    /// <summary>Starts a match in the newest unlocked mode of that type.</summary>
    /// <inheritdoc cref="OnStartFight(IMatchType, int, bool, Action?)"/>
    public IPromise OnStartFight(IMatchType matchType, ModeType modeType) =>
        OnStartFight(
            matchType, Locator.Require<IModeDataHelper>().GetModeDataByTypeLast(modeType, false)?.Id ?? -1,
            showLobby: true, matchStartedAction: null);

    /// <returns>Resolves when the arena is loaded, or immediately if there is no such mode.</returns>
    /// <param name="matchStartedAction">Runs when the match has been created, before it is shown.</param>
    public IPromise OnStartFight(IMatchType matchType, int modeId, bool showLobby, Action? matchStartedAction)
    {
        // The overload that takes a mode type passes -1 when it finds no mode, which is meant to
        // end here. No subscriber is told about such a launch.
        if (Locator.Require<IModeDataHelper>().GetModeDataById(modeId) is not { } mode)
        {
            Log.Error($"Attempting to start fight with invalid mode id {modeId}!");
            return new Deferred().Resolve();
        }
        // Created at the first launch and reused by later ones, which is how IsInMatch below can
        // notice a match that is still running.
        var battles = _normalBattleController ??= new(controller => new BattleVisualController(controller));
        Locator.Register<IBattleController>(battles);
        var visual = battles.GetBattleVisualController();
        var arenaLoaded = visual.StartArenaLoading(CurrentArena, async: true);
        // A running match is shown again and restored instead of starting a second one. The match
        // type and matchStartedAction play no part in this branch.
        if (battles.IsInMatch())
        {
            arenaLoaded.Then(() => visual.ShowMatch(new())).Done(() => battles.RestoreBattleController(visual));
        }
        else
        {
            // Without a lobby a fresh promise takes its place, so the steps below can test for a
            // pending promise in both cases.
            var shown = showLobby ? LobbyWindow.ShowMatchLoading(battles, modeId, matchType) : new Deferred();
            // The promise is tested twice, since the lobby can settle it while the arena loads or
            // while the match is being found. In the first case no match is started, in the second
            // ShowUnlessLeft disposes of it.
            arenaLoaded
                .Then(() => BaseDeferred.IsPending(shown) ? Start(battles, matchType, modeId, matchStartedAction) : shown)
                .Then(() => ShowUnlessLeft(battles, shown))
                .Done(() => OnBattleShown(battles, matchType, showLobby))
                .Fail(() => GiveUp(shown));
            Locator.GetService<IMainWindow>()?.PrepareForFight();
        }
        // Runs as soon as the launch is under way, for new and restored matches alike, and does
        // not wait for the match to be found or shown.
        InvokeFightStarted(mode.ModeType);
        return arenaLoaded;
    }

    /// <summary>
    /// Drops the shared state. The next launch creates a new controller, and former subscribers
    /// have to subscribe again.
    /// </summary>
    internal static void Reset()
    {
        OnFightStarted.Clear();
        _normalBattleController = null;
    }

    private static IPromise Start(IBattleController battles, IMatchType matchType, int modeId, Action? matchStartedAction)
    {
        var started = battles.StartMatch(matchType, modeId, ignoreLockIfNeeded: false);
        // Attached before the caller chains the step that shows the match, so the action gets its
        // turn first.
        if (matchStartedAction != null)
            started.Done(_ => matchStartedAction());
        return started;
    }

    /// <summary>Leaves a match that was found after the lobby had given up.</summary>
    private static IPromise ShowUnlessLeft(IBattleController battles, Deferred shown)
    {
        if (BaseDeferred.IsPending(shown))
            return battles.GetBattleVisualController().ShowMatch(shown);
        // Nobody waits for this match any more. Returning the settled promise passes the lobby's
        // outcome on to the rest of the chain.
        battles.DisposeOnError();
        return shown;
    }

    /// <summary>Rejects the promise for callers that wait for the battle.</summary>
    private static void GiveUp(Deferred shown)
    {
        // The promise is already settled if the lobby gave up by itself, and then there is nothing
        // left to reject.
        if (BaseDeferred.IsPending(shown))
            shown.Reject();
    }

    private static ICustomizationItem? CurrentItem(CustomizationType type) =>
        Locator.GetService<ICustomizationModule>()?.GetCurrentItem(type);

    private void OnBattleShown(IBattleController battles, IMatchType matchType, bool withLobby)
    {
        // Only launches without a lobby fade and open the battlefield window here.
        if (!withLobby)
        {
            FadeManager.GetFadeOut(null, _fadeOutTime);
            BattlefieldWindow.ShowBattle(battles, showfade: false, reinit: false);
        }
        // If the match or its board is gone by now, board setup, quests and music are all skipped.
        if (battles.GetCurrentMatch() is not { } match || battles.GetBattleVisualController().GetBattlefieldVisual() is not { } board)
            return;
        board.Init(
            battles.GetFieldController()!, match.GetTurnController(),
            match.GetParticipants(), match.GetModeDataProvider(), match.GetShop());
        // Tutorial matches do not count towards quests.
        if (matchType is not TutorialMatchType)
            TellQuests(match.GetModeDataProvider());
        PlayBattleMusic();
    }

    internal static void TellQuests(IModeDataProvider mode)
    {
        if (Locator.GetService<IBattleQuests>() is not { } quests)
            return;
        quests.RegisterDelayed(QuestType.EnterBattle, 1, mode);
        // A quest for playing with an item is only reported if such an item is currently selected.
        // The default arena that CurrentArena falls back to is not reported.
        if (CurrentItem(CustomizationType.Arena) is { } arena)
            quests.RegisterDelayed(QuestType.PlayWithArena, 1, arena, mode);
        if (CurrentItem(CustomizationType.Warlord) is { } warlord)
            quests.RegisterDelayed(QuestType.PlayWithWarlord, 1, warlord, mode);
    }
}
