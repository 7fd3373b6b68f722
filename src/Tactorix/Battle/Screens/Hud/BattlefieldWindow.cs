using System.Numerics;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens.Rounds;
using Tactorix.Battle.Screens.Settings;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Battle.Screens.UnitInfo;
using Tactorix.Battle.View.VisualActions;
using Tactorix.Match;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Tutorial;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Covers;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Battle.Screens.Hud;

/// <summary>
/// The frames around a running battle: phase, players, coins, slots, synergies. The end of each round is shown step by step in a queue;
/// other updates wait for it.
/// </summary>
public sealed partial class BattlefieldWindow : WindowScriptCore<BattlefieldWindow>
{
    // From the blueprint.
    public CNVSButtonListener settingsButton = null!;
    public PhaseTimer timer = null!;
    public PlayerSquadFrame playerSquad = null!;
    public PlayerShopFrame shopFrame = null!;
    public SynergyFrame synergyFrame = null!;
    public PlayerList playerList = null!;
    public SceneItem backButton = null!;
    private PlayerFrame players = null!;
    private TickerElement tickerElement = null!;
    private SynergyFrame _pveSynergyGrid = null!;
    private SceneItem? _pveSynergyGridMockForWDGT;
    private CanvasText? _pveRound;
    private SceneItem _playersContainer = null!;
    private CNVSButtonListener skipPrepareButton = null!;
    private Animator? _settingsAnimator;
    private CanvasText roundTextNew = null!;
    private float sessionWindowDelay = 1.3f;

    private static Routine? _opening;

    private VisualActionQueue _fightVisualQueue = new();
    private IBattleController? _battleController;
    private bool _isInited;
    private bool _isPve;
    private bool _canConcede;

    public override WindowType UIType => WindowType.CNVS;

    private IMatch CurrentMatch => _battleController!.GetCurrentMatch()!;

    /// <summary>Opens the window as soon as the match has a board, and the player has answered an open question, which it would hide.</summary>
    /// <param name="reinit">Initialises the window again even if it is open.</param>
    public static void ShowBattle(IBattleController battleController, bool showfade, bool reinit)
    {
        var window = instance;
        var hadShop = reinit && BattleShopWindow.IsOpen;
        if (reinit)
            window.OnReset();
        window._isInited &= battleController == window._battleController;
        window._fightVisualQueue.Clear();
        window._battleController = battleController;
        if (BattleShopWindow.IsInstantiated())
            BattleShopWindow.instance.SetLockedByAnimation(false);
        _opening?.Stop();
        _opening = Initializer.WaitForCondition(
            () => battleController.GetCurrentMatch() != null && battleController.GetBattleVisualController().GetBattlefieldVisual() != null
                && Locator.GetService<IWarnings>() is not { IsShown: true },
            () => Open(battleController, showfade, hadShop));
    }

    /// <summary>Runs the action after the queued animations of the round, or immediately if there are none.</summary>
    public static IPromise ProcessVisualQueue(Action action) =>
        (IsInstantiated() && !instance._fightVisualQueue.IsEmpty()
            ? instance._fightVisualQueue.GetPromise()
            : new Deferred().Resolve()).Done(action);

    public static void ClearVisualQueue()
    {
        if (IsInstantiated())
            instance._fightVisualQueue.Clear();
        SessionWindow.Dismiss(); // otherwise hidden by the queue
    }

    /// <summary>Destination of flying coins.</summary>
    public Transform GetCoinsTransform() => shopFrame.GetCoinsTransform();

    public PlayerShopFrame GetShopFrame() => shopFrame;

    /// <summary>Returns whether a world position of the window camera is inside a frame that belongs to the shop.</summary>
    public bool SafeCollidedForBehaviour(Vector3 globalPos) =>
        synergyFrame.SafeCollidedForBehaviour(globalPos) || shopFrame.SafeCollidedForBehaviour(globalPos)
        || playerSquad.SafeCollidedForBehaviour(globalPos);

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        if (_battleController?.GetCurrentMatch() is not { } match)
        {
            Log.Error("Exception: currentMatch() == null");
            return;
        }
        AndroidBackButtonGlobalListener.RemoveFunctionFromBackButton(OnBack); // after a reconnect the window is still shown
        AndroidBackButtonGlobalListener.AddFunctionToBackButton(OnBack);
        _canConcede = match.GetModeDataProvider().CanConcede;
        base.Show(onAnimation, onHideAction);
        if (!_isInited && match.GetParticipants().GetLocalParticipantController() is { } local)
            Init(local);
    }

    public override void Hide()
    {
        AndroidBackButtonGlobalListener.RemoveFunctionFromBackButton(OnBack);
        base.Hide();
        _fightVisualQueue.Clear();
    }

    public override void OnFocus()
    {
        base.OnFocus();
        if (_isPve)
            Locator.GetService<ITutorialController>()?.ReceiveTrigger($"{TutorialTriggers.WindowFocused}_{NAME}_{ModeType.PVE}");
    }

    public override void OnUnfocus()
    {
        base.OnUnfocus();
        Hint.Hide();
        HintHider.HideAllActiveHints();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ButtonEventListener.SetFunctionToButton(skipPrepareButton, OnSkipPrepare);
        ButtonEventListener.SetFunctionToButton(settingsButton, OnSettings);
    }

    protected override void OnDestroyed()
    {
        OnReset();
        base.OnDestroyed();
    }

    /// <param name="withShop">Reopens the shop, which is closed together with all other windows.</param>
    private static void Open(IBattleController battleController, bool showfade, bool withShop)
    {
        if (battleController.GetCurrentMatch() is not { } match)
        {
            Log.Error($"Cannot show {NAME}, CurrentMatch is null");
            return;
        }
        WindowManager.ShowWindow(NAME, () =>
        {
            if (match.GetModeDataProvider().modeType == ModeType.PVE)
                CloudsManager.SimpleHideClouds();
            if (withShop)
                instance._fightVisualQueue.Append(instance.shopFrame.GetShowShopAction());
        }, hide_other_windows: true, showFade: showfade);
    }

    private void OnSkipPrepare()
    {
        CurrentMatch.GetParticipants().GetLocalParticipantController()?.SkipPhase_PVE();
        skipPrepareButton.Owner.SetActive(false);
    }

    private void OnSettings()
    {
        BattleShopWindow.HideBattleShopWindow(); // the board closes it at the same tap, but ignores a press that was held
        BattleSettingsWindow.ShowSettingsWindow(_battleController!, backButton, _settingsAnimator);
    }

    /// <summary>Closes what is open in front of the board before it asks whether to leave.</summary>
    private void OnBack()
    {
        if (Locator.GetService<IMatchWindows>() is { IsBusyWithError: true })
            return; // its window lies in front of all others
        if (TwoButtonWindow.IsInstantiatedAndShown())
            TwoButtonWindow.Dismiss();
        else if (BattleMonsterInfo.IsInstantiatedAndShown())
            WindowManager.HideWindow(BattleMonsterInfo.NAME);
        else
            OnSurrenderClick();
    }

    private void OnSurrenderClick()
    {
        if (_canConcede && _battleController?.GetCurrentMatch() != null)
            LeaveQuestion.Ask(_battleController);
    }
}
