/*
 * Shows one tab of the events' window, with its icon, title, notification dot, selection look and
 * countdown. Initialize fills it from the button data, and a tab of offers is told apart by Offers
 * not being null. The countdown runs only while the tab is active: OnEnabled starts it and
 * OnDisabled stops it, using the model and timer that Initialize stored. Selection goes through
 * SetSelectionState, which SetChosenState also calls for offers after marking their groups as
 * seen.
 */
using System.Globalization;
using Tactorix.Config.Texts;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Offers.Views;
using Tactorix.Events.MiniEvents;
using Tactorix.Events.Timers;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.EventLooks;
using Tactorix.Ui.Framework.Motion;
using Tactorix.Ui.Framework.Scrolling;

namespace Tactorix.Events.Views;

/// <summary>A tab on the left of the events' window: an event, an article, or groups of offers.</summary>
public sealed class MiniEventPageButton : SceneNode, ITimerListener, IRecyclingCell
{
    private static readonly int ShowTrigger = Animator.Hash("ShowTrigger");

    // From the blueprint.
    private CanvasText titleText = null!;
    private CanvasText titleTimer = null!;
    private CNVSButtonListener button = null!;
    private SceneItem highlightedBackground = null!;
    private SceneItem normalBackground = null!;
    private CanvasImage icon = null!;
    private Color baseColor;
    private Color chosenColor;
    private CanvasImage pimp = null!;
    private float pimpHideDelay = 0.5f;
    private float pimpHideDuration = 0.5f;
    private Animator _animator = null!;
    private CanvasGroup _canvasGroup = null!;
    [Data] private CnvsSpriteLoader? _iconLoader;

    private IMiniEventButtonWithPimp _buttonData = null!;
    private FadingBadge? _badge;
    private ITimerModel? _timerModel;
    /// <summary>
    /// Kept after registration so that the countdown can be started again each time the tab is
    /// enabled; null when the tab has none.
    /// </summary>
    private TimerInfo? _timer;
    private string _idTimer = "";

    public IMiniEventButtonWithPimp ButtonData => _buttonData;

    public int DataId => _buttonData.Id;

    public int Order => _buttonData.Order;

    /// <summary>Whether something waits there, even if the dot is still fading.</summary>
    public bool PimpIsShown => _buttonData.ShowPimp;

    /// <summary>
    /// Created on first use, because the image and the two durations have to be filled in from the
    /// blueprint before they are passed on.
    /// </summary>
    private FadingBadge Badge => _badge ??= new(pimp, pimpHideDelay, pimpHideDuration);

    private IReadOnlyList<IBundleGroupData>? Offers => (_buttonData as BundleButtonData)?.BundleGroupData;

    /// <param name="timerInfo">What its countdown leads to; null without one.</param>
    public void Initialize(
        IMiniEventButtonWithPimp buttonData, ITimerModel? timerModel, TimerInfo? timerInfo, IMiniEventIconsPreset iconsPreset)
    {
        _buttonData = buttonData;
        var hasTimer = timerInfo != null && buttonData.HasTimer;
        titleTimer.Owner.SetActive(hasTimer);
        // Without a sprite name the icon is left as it is.
        if (!buttonData.CurrentButtonSprite.IsNullOrEmpty())
            EventIcons.Set(icon, _iconLoader, buttonData.CurrentButtonSprite, iconsPreset);
        Localization.Localize(titleText, buttonData.ButtonLocalizationId);
        SetSelectionState(false);
        Badge.Set(buttonData.ShowPimp);
        // Has to run before _timerModel is replaced, since the listener must be removed from the
        // model that holds it.
        StopTimer();
        _timerModel = timerModel;
        _timer = hasTimer ? timerInfo : null;
        // An inactive tab registers nothing yet; OnEnabled does it when the tab is switched on.
        if (Owner.ActiveInHierarchy)
            StartTimer();
    }

    public void SetOnClickEvent(Action action) => ButtonEventListener.SetFunctionToButton(button, action);

    /// <summary>Clicks it, and scrolls to it.</summary>
    public void ForceToOpen(ScrollRect scrollRect)
    {
        button.onClick?.Invoke();
        CNVSCenterOnElement.CenterOnItem(scrollRect, (RectTransform)Transform);
    }

    public void SetSelectionState(bool isSelected)
    {
        // For an event or article, selecting the tab brings the dot up to date. Offers are left
        // out because their dot depends on which groups have been seen, which UpdateBundlePimp
        // handles.
        if (isSelected && Offers == null)
            UpdatePimp();
        titleText.Color = isSelected ? chosenColor : baseColor;
        highlightedBackground.SetActive(isSelected);
        normalBackground.SetActive(!isSelected);
    }

    /// <summary>Marks a tab of offers as chosen if it has the same look as the given groups.</summary>
    public bool SetChosenState(IReadOnlyList<IBundleGroupData> groups)
    {
        if (Offers is not { } own)
            return false;
        // Only the first group on each side is compared, so neither list may be empty.
        var isChosen = own[0].StaticData.VisualType == groups[0].StaticData.VisualType;
        button.SetChosen(isChosen);
        if (isChosen)
        {
            UpdateBundlePimp();
            SetSelectionState(true);
        }
        return isChosen;
    }

    public void UpdatePimp() => Badge.Show(_buttonData.ShowPimp);

    public void HidePimp() => Badge.Show(false);

    /// <summary>The player looks at the offers: they are no longer new. A free one keeps the dot.</summary>
    public void UpdateBundlePimp()
    {
        if (_buttonData is not BundleButtonData offers || Locator.GetService<IBundleServerDataController>() is not { } saved)
            return;
        // The list is built before the groups are saved as shown, as the filter asks the same
        // service that is about to change.
        var unseen = offers.BundleGroupData.Select(group => group.StaticData.Id).Where(saved.BundleGroupNotShown).ToList();
        if (unseen.Count == 0)
            return;
        saved.SetBundleGroupShown(unseen);
        // With two unseen groups and a free offer, both groups are saved as seen but the dot
        // remains.
        if (!offers.HasFreeOffer)
            HidePimp();
    }

    /// <summary>Shows a text in place of the countdown.</summary>
    public void OverrideTimerText(string text)
    {
        // Initialize hides this label on a tab without a countdown, so it has to be switched on
        // for the text to be seen.
        titleTimer.Owner.SetActive(true);
        Localization.Localize(titleTimer, text);
    }

    public void PrepareForShowAnimation()
    {
        // The animator is off so that it can't drive the tab while the alpha is 0. The tab stays
        // invisible until AnimateShow turns the animator on and triggers it.
        _animator.Enabled = false;
        _canvasGroup.Alpha = 0;
    }

    public void AnimateShow()
    {
        _animator.Enabled = true;
        _animator.SetTrigger(ShowTrigger);
    }

    public void Dispose() => _iconLoader.Live()?.UnloadSprite();

    public void UpdateTime(string id, TimeSpan leftTime) => Localization.Localize(titleTimer, DateTimeModule.GetTimeSpanString(leftTime));

    public void OnEnd(string id)
    {
        Localization.Localize(titleTimer, Offers == null ? "#event_time_is_up" : "#bundle_force_time_is_up");
        // When offers run out the groups themselves change, so their controller is asked to work
        // them out again.
        if (Offers != null)
            Locator.GetService<IBundleGroupsController>()?.UpdateActualGroups();
    }

    protected override void OnEnabled() => StartTimer(); // again, when another window has covered this one

    protected override void OnDisabled() => StopTimer();

    private void StartTimer()
    {
        // Initialize and OnEnabled can both lead here, and removing the old listener first keeps
        // the tab to a single one.
        StopTimer();
        if (_timerModel == null || _timer == null)
            return;
        _idTimer = TimerId.Unique(string.Create(CultureInfo.InvariantCulture, $"PageButton_{DataId}"));
        _timerModel.RegisterTimerListener(_idTimer, _timer, this);
    }

    private void StopTimer()
    {
        // An empty id means that nothing is registered, so this can be called repeatedly.
        if (_idTimer.Length > 0)
            _timerModel?.UnregisterTimerListener(_idTimer);
        _idTimer = "";
    }
}
