/*
 * Runs the fair's window: ShowMiniEventWindow takes a request, brings events and tabs up to date
 * through Initialize and opens the section that holds the requested entry. It also stores the
 * services on which the other methods depend, so it has to run before Events is read. _shown holds
 * the open page and _currentSectionButton the open section's tab; hiding the window clears both.
 * Frames drive the timers only while the window has the focus. The nested Service offers the
 * window to other code by forwarding to instance.
 */
using Tactorix.Config.Currencies;
using Tactorix.Economy.Offers.Views;
using Tactorix.Events.MiniEvents;
using Tactorix.Events.News;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Events.Views;

/// <summary>The fair: sections on top, below them the entries of the open section, and the page of the chosen entry.</summary>
public sealed partial class MiniEventsMainWindow : WindowScriptCore<MiniEventsMainWindow>
{
    private const float PimpDelay = 0.1f;

    private static readonly int EventsWindowShow = Animator.Hash("EventsWindowShow");

    private readonly ShownEntry _shown = new();

    // From the blueprint.
    private CNVSButtonListener _backButton = null!;
    private CanvasGroup _canvasGroup = null!;
    private Animator _animator = null!;
    private MiniEventsOpenPageService _miniEventsOpenPageService = null!;
    private SuperBundlePattern _superBundlePattern = null!;

    private MiniEventServices? _services;
    private MiniEventSectionButton? _currentSectionButton;
    private bool _isUpdate;

    public override WindowType UIType => WindowType.CNVS;

    /// <summary>
    /// Throws until ShowMiniEventWindow has stored the services, whereas News just gives null then.
    /// </summary>
    private IMiniEventDataController Events => _services!.MiniEventsDataController;

    private NewsDataController? News => _services?.NewsDataController;

    public void ShowMiniEventWindow(MiniEventServices services, MiniEventRequest customParameters)
    {
        _services = services;
        if (customParameters.EventEntityType == MiniEventEntityType.News)
        {
            Initialize();
            OpenNewsSection(customParameters.NewsArticleToPush);
            _canvasGroup.Alpha = 0; // the caller shows the window
            return;
        }
        // Worked out before Initialize, which closes the shown entry and so sets its Id to null.
        // An id of -1 accepts whatever page is open: with event 7 open, requests for -1 and for 7
        // keep the page, a request for 8 rebuilds the window.
        var isOpen = isShown && HasOpenPage && customParameters is { EventEntityType: MiniEventEntityType.Event, EventId: var id }
            && (id == -1 || id == _shown.Id);
        if (!isOpen)
            Initialize();
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false);
        if (isOpen)
            return;
        // A bundle request is matched by its activity, so its section is looked up by ActionId;
        // other requests go by EventId.
        OpenCurrentSection(
            customParameters.EventEntityType == MiniEventEntityType.Bundle
                ? FindSectionOfActivity(customParameters.ActionId)
                : FindSectionTypeForCurrentEventOrDefault(customParameters.EventId),
            customParameters.EventId, customParameters.GroupType);
        _miniEventsOpenPageService.AnimateSectionButtons();
    }

    /// <summary>Turns away from a page whose event or offers are over.</summary>
    public void UpdateCurrentPage()
    {
        // Has to come first: the section opened below is read from the first tab, which Initialize
        // has just set up again.
        Initialize();
        _miniEventsOpenPageService.AnimateSectionButtons();
        OpenCurrentSection(_miniEventsOpenPageService.GetFirstSectionButtonSectionType());
    }

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        base.Show(onAnimation, onHideAction);
        SubscribeToOffers();
        OnHide += WindowHidden;
    }

    /// <summary>
    /// Counterpart of Show: the subscription to offers that was made there ends here.
    /// </summary>
    public override void Hide()
    {
        base.Hide();
        UnsubscribeFromOffers();
    }

    public override void OnFocus()
    {
        base.OnFocus();
        // OnFrame advances the timers only while this is set. It passes the current server time
        // rather than an elapsed step, so time spent without focus is not lost.
        _isUpdate = true;
    }

    public override void OnUnfocus()
    {
        base.OnUnfocus();
        _isUpdate = false;
    }

    public override void Dispose()
    {
        base.Dispose();
        _miniEventsOpenPageService.Dispose();
        _activeEventButtons.ForEach(tab => tab.Live()?.Dispose());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _recyclableScrollRect.Source = this;
    }

    protected override void OnStarted() => ButtonEventListener.SetFunctionToButton(_backButton, () => WindowManager.HideWindow(NAME));

    protected override void OnEnabled()
    {
        CheckOffersOnEnable();
        Initializer.WaitForSeconds(PimpDelay, () =>
        {
            // Within the delay the window may have been destroyed, or hidden, which sets the
            // section's tab to null.
            if (this != null && _currentSectionButton != null)
                _miniEventsOpenPageService.UpdateSectionPimp(_currentSectionButton, _activeEventButtons);
        });
    }

    protected override void OnDisabled()
    {
        _animator.Play(EventsWindowShow, 0, 1); // another window has covered it: it reappears without its animation
        StopRoutine(_animateButtonsCoroutine);
    }

    protected override void OnFrame()
    {
        if (_isUpdate)
            _services?.TimerModel.Update(DateTimeModule.ServerNow);
    }

    /// <summary>Brings events and tabs up to date. No page is shown afterwards.</summary>
    private void Initialize()
    {
        InitializeOffers();
        _miniEventsOpenPageService.Init(_services!, this, section => OpenCurrentSection(section));
        // Activities and events are refreshed before InitializeSectionButtons runs, so that the
        // tabs are built from current data.
        RefreshActivities();
        Events.UpdateActualEvents();
        // Needed even if the same event is opened again afterwards: OpenMiniEvent returns early
        // when the shown Id equals the new one, and its page would stay hidden.
        ClearCurrentPage();
        _miniEventsOpenPageService.HideAllPages();
        InitializeSectionButtons();
    }

    private void RefreshActivities()
    {
        var activities = Locator.GetService<IActivitiesController>();
        activities?.UpdateChainActivitiesDataFromServer(OnWeekKnown);
        activities?.UpdateActivities();
    }

    /// <summary>The window may have opened without events, because the game had yet to learn of the new week's.</summary>
    private void OnWeekKnown()
    {
        // The answer may arrive late, when the window is gone or shows something else. Rebuilding
        // closes the open page, so it is done only while RedeemSection is open.
        if (this != null && _currentSectionButton.Live()?.SectionType == RedeemSection)
            UpdateCurrentPage();
    }

    private void ClearCurrentPage()
    {
        _shown.Close();
        ClearOfferPage();
    }

    private void WindowHidden()
    {
        ClearTimers();
        ClearCurrentPage();
        // Null tells the delayed update of OnEnabled, and OnWeekKnown, that no section is open,
        // and both then do nothing.
        _currentSectionButton = null;
    }

    private void EnableSuperBundle(SuperBundleInfo info) => _superBundlePattern.Init(info);

    /// <inheritdoc cref="IMiniEventsWindow"/>
    public sealed class Service : IMiniEventsWindow
    {
        public bool IsShown => IsInstantiatedAndShown();

        public void ShowMiniEventWindow(MiniEventServices services, MiniEventRequest customParameters) =>
            instance.ShowMiniEventWindow(services, customParameters);

        public void ShowBundleGroup(ResourceType resourceType) => instance.ShowBundleGroup(resourceType);

        public void RefreshPageList() => instance.RefreshPageList();
    }
}
