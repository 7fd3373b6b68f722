/*
 * Runs the life cycle of the hub window. OnStarted wires the buttons once; OnFocus subscribes to
 * the services, redraws everything and starts the season timer; OnUnfocus and OnDestroyed undo the
 * subscriptions and stop that timer. UpdateNames is the common redraw for focus, a change of
 * language and a new season. Waiting windows are opened by TryShowPopupWindows, one frame after
 * focus and again whenever the battle pass reports an update.
 */
using System.Numerics;
using Tactorix.Assets.Progress;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Config.Currencies;
using Tactorix.Events;
using Tactorix.Events.BattlePass;
using Tactorix.Journey.IdleRewards;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Hub.Castle;
using Tactorix.Meta.Hub.PlayerPanel;
using Tactorix.Meta.Quests;
using Tactorix.Meta.Settings;
using Tactorix.Meta.Tutorial;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Counters;
using Tactorix.Ui.Framework.Layout.SafeAreas;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Hub.Home;

/// <summary>
/// The hub: where the player lands after the start and after every match. Each time it gains focus it refreshes all that it shows.
/// </summary>
public sealed partial class MainWindow : WindowScriptCore<MainWindow>, IMainWindow, IResourceBars
{
    // From the blueprint.
    private PlayerInfoElement _playerElement = null!;
    private AutoResourceContainer _goldResourceContainer = null!, _gemResourceContainer = null!;
    private SceneItem _multichestCounter = null!;
    private SceneItem _settingsButton = null!, _miniEventsButton = null!,
        _battlePassButton = null!, _shopButton = null!, _heroesButton = null!;
    private List<MainWindowRightElement> _rightElements = [];
    private WidgetLayout _rightElementsGrid = null!, _leftElementsGrid = null!, _bottomElementsGrid = null!;
    private IHubOfferButtons? _bundleButtonsController;
    private IdleRewardsButton _idleRewardsButton = null!;
    private SceneItem _idleRewardsButtonContainer = null!;
    private MainWindowModeButton _modeButton = null!;
    private MainWindowPlayButton _playButton = null!;
    private CastleBuildingsController3D _castleBuildings = null!;
    private List<SceneItem> regularShadows = [], shadows21x9 = [];
    private DownloadIndicator _loadingAssetsProgress = null!;
    private Animator _animator = null!;

    /// <summary>
    /// The controller that currently holds our handlers. It is kept here so that they can be
    /// removed from the same object.
    /// </summary>
    private IBattlePassController? _battlePass;

    /// <summary>
    /// Puts the buildings into the same state as a loss of focus, without unfocusing the hub
    /// itself.
    /// </summary>
    public void PrepareForFight() => _castleBuildings.OnUnfocus();

    public void UpdatePlayerInfo() => _playerElement.Init(animateRank: false);

    public void ShowGameModeWindow(Action? showAction = null) => _modeButton.ShowGameModeWindow(showAction);

    /// <summary>Where gold and gems fly to, in world space. False for any other resource.</summary>
    public bool TryGetResourceIconPosition(ResourceType resourceType, out Vector3 position)
    {
        // Without a counter the position is zero and the result false, so the caller has to check
        // the result first.
        var counter = CounterOf(resourceType);
        position = counter != null ? counter.ResourcePosition : Vector3.Zero;
        return counter != null;
    }

    /// <summary>
    /// A number freezes the counter at that amount, and null lets it go again without animation.
    /// HoldResource(gold, 500) keeps showing 500 until a release, which OnFocus also does.
    /// Resources without a counter are ignored.
    /// </summary>
    public void HoldResource(ResourceType resourceType, int? amount)
    {
        if (CounterOf(resourceType).Live() is not { } counter)
            return;
        if (amount is not { } held)
        {
            counter.Release(animate: false, effect: false);
            return;
        }
        counter.Hold();
        counter.SetCount(held);
    }

    /// <summary>
    /// The tutorial compares conditions as text, hence the strings instead of a bool.
    /// </summary>
    public override Dictionary<string, string> GetTutorFocusConditions() =>
        new() { [TutorialStartConditions.HasBankPimp] = HasBankPimp() ? "true" : "false" };

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        base.Show(onAnimation, onHideAction);
        // Show runs many times, but the controller is initialised only while it reports that it is
        // not. It receives SetUiState so that it can fade the interface itself.
        if (_bundleButtonsController is { Inited: false })
            _bundleButtonsController.Init(SetUiState);
    }

    public override void Hide()
    {
        SetUiState(true); // so that all elements are visible when the hub is shown again
        base.Hide();
    }

    /// <summary>
    /// The order matters in places: WatchBattlePass fills _battlePass, which the premium
    /// subscription further down reads, and the pop-ups come last of all, a frame later, when the
    /// redraw is done.
    /// </summary>
    public override void OnFocus()
    {
        _loadingAssetsProgress.Resume();
        WatchBattlePass();
        WatchDailyBonus(true);
        UpdateActivities();
        if (Locator.GetService<ICustomizationModule>() is { } customization)
        {
            customization.UpdateUnlocks();
            _playerElement.UpdateCustomizationPimp(customization);
        }
        UpdateBottomElements();
        UpdateNames();
        AudioLibrary.GameMusic.MainMenuMusic();
        CheckShopPimp();
        CheckMetaPimps();
        // Ends any hold left by HoldResource, so the counters follow the real amounts again.
        _goldResourceContainer.Release(animate: false, effect: false);
        _gemResourceContainer.Release(animate: false, effect: false);
        _multichestCounter.SetActive(GameModeUtils.RankedModeIsUnlocked);
        Locator.GetService<IQuestModule>()?.GenerateNewQuestsByMetatype(QuestMetatype.Epic, null);
        base.OnFocus();
        // TryShowPopupWindows returns at once unless the hub is focused, so it waits a frame until
        // base.OnFocus has taken effect.
        Initializer.WaitForOneFrame(TryShowPopupWindows);
        Locator.GetService<IMiniEventModule>()?.UpdateNewsData();
        // WatchBattlePass has just removed the earlier handler through StopWatchingBattlePass, so
        // gaining focus again does not add a second one.
        if (_battlePass?.GetPremiumController() is { } premium)
            premium.OnBundleChange += CheckBattlePassPimp;
        _castleBuildings.OnFocus();
        // Starts the timer anew with the time now left, as OnUnfocus has stopped the previous one.
        WatchSeason();
    }

    /// <summary>
    /// Mirrors OnFocus: what is subscribed or started there has to be released here, or the hub
    /// would react behind other windows.
    /// </summary>
    public override void OnUnfocus()
    {
        base.OnUnfocus();
        StopWatchingBattlePass();
        WatchDailyBonus(false);
        _seasonEnd?.Stop();
        _cachedBankPimpIsActive = null;
        _castleBuildings.OnUnfocus();
    }

    protected override void OnStarted()
    {
        // The mode button raises false before its window opens and true after it closes, which is
        // just what SetUiState expects.
        _modeButton.OnGameModeChangeState += SetUiState;
        ButtonEventListener.AddFunctionToButton(_settingsButton, SettingsWindow.ShowWindow);
        ButtonEventListener.AddFunctionToButton(_miniEventsButton, () => Locator.GetService<IMiniEventModule>()?.OpenMiniEventsWindow());
        ButtonEventListener.AddFunctionToButton(_battlePassButton, () => WindowSwitcher.GoToBattlePass());
        ButtonEventListener.AddFunctionToButton(_shopButton, () => WindowSwitcher.GoToBankPageWithPimp());
        ButtonEventListener.AddFunctionToButton(_heroesButton, () => WindowSwitcher.GoToMeta(closeOther: false));
        _castleBuildings.OnStart();
        _castleBuildings.InitAllBuildings();
        var hasSafeArea = UIScalerUtils.HasSafeArea();
        // Exactly one of the two sets of shadows is visible, depending on the safe area of the
        // screen.
        shadows21x9.ForEach(shadow => shadow.SetActive(hasSafeArea));
        regularShadows.ForEach(shadow => shadow.SetActive(!hasSafeArea));
    }

    /// <summary>
    /// Also exchanges the castle if the event began or ended while the hub was disabled.
    /// </summary>
    protected override void OnEnabled() => Check3DCastle();

    protected override void OnDisabled()
    {
        _animator.Rebind();
        // Reads the field and not Castle3D, since the property could build a new castle while the
        // hub is being disabled.
        _castle3D.Live()?.ResetAnimation();
    }

    protected override void OnFrame()
    {
        // The focus is tested first, so the back key is not asked for while another window lies on
        // top.
        if (isFocused && BackKey.IsPressedFor(NAME))
            TwoButtonWindow.ShowWarningWindow(WarningState.ExitGame, Engine.Quit, null, null);
    }

    protected override void OnAppFocusChanged(bool focused)
    {
        // The parameter is the focus of the application, isFocused that of the hub. Only when both
        // hold is the shop's mark checked again.
        if (focused && isFocused)
            CheckShopPimp();
    }

    /// <summary>
    /// Repeats the cleanup of OnUnfocus for a hub that is destroyed while focused. After an unfocus
    /// it does no harm, as removing an absent handler has no effect.
    /// </summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        StopWatchingBattlePass();
        WatchDailyBonus(false);
        _seasonEnd?.Stop();
    }

    /// <summary>
    /// Null means that the hub has no counter for the resource; both callers rely on it.
    /// </summary>
    private AutoResourceContainer? CounterOf(ResourceType resource) => resource switch
    {
        ResourceType.gold => _goldResourceContainer,
        ResourceType.gems => _gemResourceContainer,
        _ => null,
    };

    private static void UpdateActivities()
    {
        if (Locator.GetService<IActivitiesController>() is not { } activities)
            return;
        activities.UpdateChainActivitiesDataFromServer();
        activities.UpdateActivities();
    }

    private static void Arrange(WidgetLayout layout)
    {
        // A negative result puts a first: sibling 2 against sibling 5 gives -3. The order has to
        // be set before Reposition uses it.
        layout.CustomOrder = (a, b) => a.SiblingIndex - b.SiblingIndex; // as in the blueprint, not by their names
        layout.Reposition();
        layout.RepositionNext = true;
    }

    private void WatchBattlePass()
    {
        // Must come before the field is overwritten, or the handlers on the former controller
        // could no longer be removed.
        StopWatchingBattlePass();
        _battlePass = Locator.GetService<IBattlePassController>();
        if (_battlePass == null)
            return;
        // Subscribed before ForceUpdate, so that an update raised during that call is heard.
        _battlePass.OnUpdated += OnBattlePassUpdated;
        _battlePass.ForceUpdate();
    }

    private void StopWatchingBattlePass()
    {
        if (_battlePass == null)
            return;
        _battlePass.OnUpdated -= OnBattlePassUpdated;
        if (_battlePass.GetPremiumController() is { } premium)
            premium.OnBundleChange -= CheckBattlePassPimp;
    }

    /// <summary>
    /// The pass itself is not used. The update is only an occasion to look for waiting windows, and
    /// TryShowPopupWindows checks the focus itself.
    /// </summary>
    private void OnBattlePassUpdated(IBattlePass? pass) => TryShowPopupWindows();

    /// <summary>The settings change the language while the hub lies behind them.</summary>
    private void OnLocalize() => UpdateNames();

    /// <summary>Everything with a text.</summary>
    private void UpdateNames()
    {
        // Comes before the play button, which asks the mode button for the newcomer's flow.
        // Passing the current mode again also replaces it if it is locked.
        _modeButton.Init(_modeButton.CurrentGameMode);
        _castleBuildings.UpdateLockStates();
        _castleBuildings.UpdateElements();
        UpdatePlayerInfo();
        UpdateRightElements();
        CheckDailyBonus();
        _playButton.UpdatePlayButton();
    }

    private void UpdateRightElements()
    {
        foreach (var element in _rightElements)
        {
            element.RefreshUnlocks();
            element.RefreshName();
            element.RefreshPimp();
        }
        // Once, after the loop, because refreshing the unlocks may change which elements take up
        // room.
        Arrange(_rightElementsGrid);
    }

    private void UpdateBottomElements()
    {
        UpdateIdleRewardsState();
        Arrange(_bottomElementsGrid);
    }

    private void UpdateIdleRewardsState()
    {
        var isOpen = IdleRewardsUtils.IsUnlocked;
        // The controller is created before the button is initialised further down.
        IdleRewardsUtils.CreateControllerIfUnlocked();
        _idleRewardsButtonContainer.SetActive(isOpen);
        if (isOpen)
            _idleRewardsButton.Init(); // its gift grows with the player's league
    }
}
