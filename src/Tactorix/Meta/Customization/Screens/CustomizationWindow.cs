/*
 * Runs the profile window and the switching between its tabs. ShowCustomization stores the
 * request; a focused window changes tab at once, otherwise the window is shown and Show selects
 * the tab. A switch hides the old tab and shows the new one, and further switches are ignored
 * until the old one has turned itself off. While shown, the window follows the customization
 * module to update its markers for new items. Closing hides the current tab and unloads the
 * warlord figures once the window is gone.
 */
using System.Collections;
using Tactorix.Assets.Loaders;
using Tactorix.Assets.Packages;
using Tactorix.Battle.Data.Warlords;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Tutorial;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Customization.Screens;

/// <summary>A player's profile; for the own one also the choice of host and arena.</summary>
public sealed class CustomizationWindow : WindowScriptCore<CustomizationWindow>
{
    /// <summary>
    /// In seconds.
    /// </summary>
    private const float PreloadDelay = 1;

    // From the blueprint.
    private SceneItem _backButton = null!, _warlordsPimp = null!, _arenasPimp = null!;
    private List<TabButtonElement> _tabButtons = [];

    private CustomizationBaseTab? _currentTab;
    private CustomizationTabType _tabToShow;
    private CustomizationTabParameters _parameters = new(null, null);
    private ICustomizationModule? _customizationModule;
    /// <summary>
    /// Ids of warlords; null keeps none.
    /// </summary>
    private IReadOnlyList<string>? _warlordsToKeep;
    private Routine? _preloadStepper;

    internal CustomizationBaseTab? CurrentTab => _currentTab;

    private static IEnumerable<WarlordData> Warlords => WarlordsDataHelper.Warlords.Where(warlord => !warlord.IsInvalidWarlord());

    /// <summary>Whether the previous tab is still being hidden.</summary>
    private bool TabButtonsLocked => _tabButtons.Exists(entry => entry.tabElement != _currentTab && entry.tabElement.Owner.ActiveSelf);

    /// <param name="warlordsToKeep">Hosts whose figures stay loaded when the window closes.</param>
    public static void ShowCustomization(
        CustomizationTabType type, string? profileId = null,
        IReadOnlyList<string>? warlordsToKeep = null, string? customizationId = null) =>
        instance.Request(type, new(profileId, customizationId), warlordsToKeep);

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        base.Show(onAnimation, onHideAction);
        // UpdatePimps reads the module stored here, so following has to come first.
        Follow(Locator.GetService<ICustomizationModule>());
        UpdatePimps();
        // The warlord tab needs its figures at once, so the slow loading in the background is only
        // started for the others.
        if (_tabToShow != CustomizationTabType.Warlord)
            _preloadStepper = RunRoutine(PreloadWarlords());
        // Forgets the tab of the last opening; otherwise OnTabSelected would take the same type
        // for already shown and return.
        _currentTab = null;
        OnTabSelected(_tabToShow);
    }

    public override void Hide()
    {
        base.Hide();
        Follow(null);
    }

    public override void OnFocus()
    {
        base.OnFocus();
        if (isShown)
            _currentTab.Live()?.OnFocus();
    }

    /// <summary>
    /// Does nothing while a tab is still being hidden. The figures are unloaded only when the
    /// window has finished hiding, so they do not vanish while it is still visible.
    /// </summary>
    public void OnClose()
    {
        if (TabButtonsLocked)
            return;
        StopRoutine(_preloadStepper);
        _currentTab.Live()?.Hide();
        WindowManager.HideWindow(NAME, onComplete: Unload);
    }

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(_backButton, OnClose);
        foreach (var entry in _tabButtons)
            ButtonEventListener.AddFunctionToButton(entry.button, () => OnTabSelected(entry.tabElement.Type));
    }

    /// <summary>
    /// Covers a window destroyed without Hide, which would otherwise stay subscribed to the module.
    /// </summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Follow(null);
    }

    /// <summary>
    /// Loads one bundle at a time and waits a frame between looks at isDone. Always sets the flag
    /// on failure too, so one bad bundle does not hold up the rest.
    /// </summary>
    private static IEnumerator PreloadWarlords()
    {
        yield return Wait.Seconds(PreloadDelay);
        foreach (var warlord in Warlords)
        {
            var isDone = false;
            Locator.Require<IBundleManager>().PreloadBundle(warlord.Image).Always(() => isDone = true);
            while (!isDone)
                yield return null;
        }
    }

    private void Request(CustomizationTabType type, CustomizationTabParameters parameters, IReadOnlyList<string>? warlordsToKeep)
    {
        _parameters = parameters;
        _warlordsToKeep = warlordsToKeep;
        // Another player's profile has only the Profile tab: the requested type is ignored and the
        // other buttons are hidden.
        _tabToShow = parameters.isMine ? type : CustomizationTabType.Profile;
        _tabButtons.ForEach(entry =>
            entry.button.Owner.SetActive(parameters.isMine || entry.tabElement.Type == CustomizationTabType.Profile));
        if (isFocused)
        {
            OnTabSelected(_tabToShow);
            return;
        }
        // Show starts with no current tab, so any tab left active would count as still being
        // hidden and TabButtonsLocked would block the first selection.
        _tabButtons.ForEach(entry => entry.tabElement.Owner.SetActive(false));
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false);
    }

    private void OnTabSelected(CustomizationTabType type)
    {
        if (TabButtonsLocked || _currentTab.Live()?.Type == type)
            return;
        if (type == CustomizationTabType.Warlord)
            StopRoutine(_preloadStepper);
        // The old tab stays active until its animation ends. Once _currentTab points to the new
        // one, that makes TabButtonsLocked true, and clicks are ignored until OnHidden.
        _currentTab.Live()?.Hide();
        _tabButtons.ForEach(entry => entry.button.SetChosen(entry.tabElement.Type == type));
        _currentTab = _tabButtons.First(entry => entry.tabElement.Type == type).tabElement;
        _currentTab.Show(_parameters);
        _parameters = _parameters with { customizationId = null }; // it is brought into view once only
    }

    /// <summary>
    /// Leaves the old module before joining the new one, so passing the same module twice does not
    /// subscribe twice. Null only unsubscribes.
    /// </summary>
    private void Follow(ICustomizationModule? module)
    {
        _customizationModule?.OnUpdated -= UpdatePimps;
        _customizationModule = module;
        _customizationModule?.OnUpdated += UpdatePimps;
    }

    /// <summary>
    /// The markers stay off until the main tutorial is completed, even if there are new items.
    /// </summary>
    private void UpdatePimps()
    {
        _warlordsPimp.SetActive(HasNew(CustomizationType.Warlord));
        _arenasPimp.SetActive(HasNew(CustomizationType.Arena));

        bool HasNew(CustomizationType type) => TutorialUtils.IsMainTutorialCompleted() && _customizationModule!.GetNewItems(type).Count > 0;
    }

    private void Unload()
    {
        // Without a list Contains yields null, which is not true, so all warlords are unloaded.
        // With a list holding one id, that warlord alone is skipped.
        foreach (var warlord in Warlords.Where(warlord => _warlordsToKeep?.Contains(warlord.Id) != true))
        {
            AnimationAssetManager.Instance.UnloadElement(warlord.Image);
            AnimationAssetManager.Instance.UnloadElement(UnlockMonsterBigPresets.GetAnimationId(warlord.Image));
        }
        _tabButtons.ForEach(entry => entry.tabElement.Dispose());
    }

    public sealed record TabButtonElement
    {
        public required ChangeStateButton button { get; init; }

        public required CustomizationBaseTab tabElement { get; init; }
    }
}

/// <summary>Lets other features open the window without knowing it.</summary>
internal sealed class CustomizationWindowOpener : ICustomizationWindow
{
    public bool IsShown => CustomizationWindow.IsInstantiatedAndShown();

    public void ShowCustomization(
        CustomizationTabType type, string? profileId = null,
        IReadOnlyList<string>? warlordsToKeep = null, string? customizationId = null) =>
        CustomizationWindow.ShowCustomization(type, profileId, warlordsToKeep, customizationId);
}
