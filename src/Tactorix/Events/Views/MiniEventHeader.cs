/*
 * Fills the banner over an event's page or an article: title, description, countdown, counter and
 * resource bars. An Init overload sets the look and texts; for an event it also keeps the data and
 * registers a timer listener. From then on the timer model drives the countdown through
 * UpdateTime, OnEnd and OnSwitchNearestTime, under the id held in _idTimer. Pages refresh the rest
 * when a quest is done, by calling TryAnimateDescription and AnimateCounter after Init. Dispose
 * unloads the sprites, while the timer listener is released in OnDestroyed or by the next event
 * Init.
 */
using System.Globalization;
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Events.MiniEvents;
using Tactorix.Events.News;
using Tactorix.Events.Timers;
using Tactorix.Ui.Framework.Counters;
using Tactorix.Ui.Framework.EventLooks;
using Tactorix.Ui.Framework.Lists;
using Tactorix.Ui.Tooltips;
using Tactorix.Ui.Tooltips.Views;

namespace Tactorix.Events.Views;

/// <summary>The banner over an event's page or an article, in the colours of its background.</summary>
public sealed partial class MiniEventHeader : SceneNode, ITimerListener
{
    private static readonly int TextChange = Animator.Hash("EventsQuestTextChange");
    private static readonly int CountChange = Animator.Hash("EventsQuestCountChange");

    // From the blueprint.
    private CanvasText _title = null!;
    /// <summary>
    /// The nullable parts may be absent from a banner, so code checks them before use. The title
    /// and the two timer labels have to be there.
    /// </summary>
    [Data] private CanvasText? _newsDate;
    [Data] private CanvasText? _description;
    [Data] private CanvasText? _counter;
    [Data] private Animator? _descriptionAnimator;
    [Data] private Animator? _counterAnimator;
    private CanvasText _timerDescription = null!;
    private CanvasText _timer = null!;
    [Data] private List<ResourceContainerCNVS> _resourceBars = [];
    [Data] private SceneItem? _resourceContainer;
    [Data] private HintSource? _infoHint;
    /// <summary>
    /// Seconds from the start of the counter's animation until the number is swapped.
    /// </summary>
    private float _delaySwitchCounter = 0.33f;

    private HintTitleTextModel _hintModel = new("", "");
    private MiniEventData? _miniEventData;
    private ITimerModel? _timerModel;
    private string _idTimer = "";

    /// <summary>For an event that is paid for with these resources.</summary>
    public void Init(
        IMiniEventColorsPreset visualHelper, ITimerModel timerModel, MiniEventData eventData,
        IReadOnlyList<ResourceType> resourceTypes, TimerInfo? timerInfo, bool isShowHint)
    {
        // This only fills the bars. Whether their container is visible is decided in the other
        // overload by the event's type, not by the resources passed here.
        CreateResourceBars(resourceTypes);
        Init(visualHelper, timerModel, eventData, timerInfo, isShowCounter: false, isShowHint);
    }

    public void Init(
        IMiniEventColorsPreset visualHelper, ITimerModel timerModel,
        MiniEventData eventData, TimerInfo? timerInfo, bool isShowCounter, bool isShowHint)
    {
        // The old listener has to be removed before _timerModel and _idTimer are overwritten,
        // since both are needed to find it. On the first call the model is null and nothing
        // happens.
        _timerModel?.UnregisterTimerListener(_idTimer);
        _timerModel = timerModel;
        // Must be set before UpdateCounter and SetDescription run below, as both return at once
        // without it.
        _miniEventData = eventData;
        var config = eventData.MiniEventConfigData;
        // An ExchangeCode event shows no countdown even when a timer is passed. The null check
        // here is also what makes timerInfo! valid further down.
        var hasTimer = timerInfo != null && config.EventType != MiniEventType.ExchangeCode;
        _timer.Owner.SetActive(hasTimer);
        if (hasTimer)
        {
            // The id is kept because the same string is needed to unregister. For event 7 the text
            // given to TimerId.Unique is "Header_7".
            _idTimer = TimerId.Unique(string.Create(CultureInfo.InvariantCulture, $"Header_{eventData.Id}"));
            timerModel.RegisterTimerListener(_idTimer, timerInfo!, this);
        }
        SetLook(visualHelper, config.Background);
        SetSticker(visualHelper.GetTopElementStyle(config.Background));
        _resourceContainer.Live()?.SetActive(config.EventType is MiniEventType.ShopMiniEvent or MiniEventType.ChainMiniEvent);
        // Without a counter label isShowCounter has no effect, and IsCounterActive then returns
        // false.
        if (_counter != null)
        {
            _counter.Owner.SetActive(isShowCounter);
            if (isShowCounter)
                UpdateCounter();
        }
        _infoHint.Live()?.Owner.SetActive(isShowHint);
        SetDescription();
        SetTitle(string.Create(CultureInfo.InvariantCulture, $"#mini_event_top_element_{eventData.Id}_title"));
    }

    /// <summary>For an article.</summary>
    public void Init(IMiniEventColorsPreset visualHelper, NewsArticleData articleData)
    {
        // An article sets neither event data nor a timer, so on a header that has only shown
        // articles SetDescription, TryAnimateDescription and UpdateCounter do nothing.
        var article = articleData.NewsArticleConfigData;
        if (_newsDate != null)
        {
            // An article with an empty date hides the label.
            _newsDate.Owner.SetActive(article.HeaderDate.Length > 0);
            Localization.Localize(_newsDate, article.HeaderDate);
        }
        SetLook(visualHelper, article.HeaderBackground);
        SetTitle(article.HeaderText);
    }

    /// <summary>One counter for each resource.</summary>
    public void CreateResourceBars(IReadOnlyList<ResourceType> resourceTypes)
    {
        _resourceBars.GrowTo(resourceTypes.Count);
        ReInitResources(resourceTypes);
    }

    /// <summary>Shows what the player has now of resources that have their counters.</summary>
    public void ReInitResources(IReadOnlyList<ResourceType> resourceTypes) =>
        _resourceBars.Fill(resourceTypes, (bar, resource) => bar.Init(resource));

    public void InitHint(string titleKey, string descriptionKey) => _hintModel = new(titleKey, descriptionKey);

    public void SetDescription()
    {
        if (_miniEventData == null)
            return;
        // The key comes from the event data and may differ between calls, which is what
        // TryAnimateDescription looks for. The sticker's key depends only on the id, such as
        // "#mini_event_top_element_7_descr" for event 7.
        if (_description != null)
            Localization.Localize(_description, _miniEventData.GetHeaderDescriptionKey());
        if (_descriptionSticker != null)
            Localization.Localize(
                _descriptionSticker, string.Create(CultureInfo.InvariantCulture, $"#mini_event_top_element_{_miniEventData.Id}_descr"));
    }

    public bool IsCounterActive() => _counter != null && _counter.Owner.ActiveSelf;

    /// <summary>Changes the description if the event has another one by now.</summary>
    public void TryAnimateDescription()
    {
        // Compares the text on screen with the translation of the current key, so nothing plays
        // while they agree. The text is not changed here: the animation does that through
        // MarkerAnimateDescription.
        if (_descriptionAnimator != null && _description != null && _miniEventData != null
            && _description.Text != Localization.Localize(_miniEventData.GetHeaderDescriptionKey()))
            _descriptionAnimator.Play(TextChange, -1, 0);
    }

    /// <summary>The animation calls it when the old text is gone.</summary>
    public void MarkerAnimateDescription() => SetDescription();

    /// <summary>
    /// A normalized time of 1 jumps to the end of the state, so the banner rests in its final pose;
    /// the 0 used in TryAnimateDescription plays it from the start.
    /// </summary>
    public void ResetHeaderDescriptionAnimation() => _descriptionAnimator.Live()?.Play(TextChange, -1, 1);

    public void AnimateCounter()
    {
        if (_counterAnimator == null)
            return;
        // The wait and the animation start together, so the number changes partway through the
        // movement. Without an animator the method has already returned and the number stays as it
        // was.
        if (_counter != null)
            Initializer.WaitForSeconds(_delaySwitchCounter, UpdateCounter);
        _counterAnimator.Play(CountChange, -1, 0);
    }

    public void Dispose()
    {
        _bgGirlLoader.Live()?.UnloadSprite();
        _stickerLoader.Live()?.UnloadSprite();
        RestoreLayout();
    }

    public void UpdateTime(string id, TimeSpan leftTime) => SetTimer(DateTimeModule.GetTimeSpanString(leftTime));

    public void OnEnd(string id) => SetTimer("#event_time_is_up");

    public void OnSwitchNearestTime(string id, TimerNextType nearestTime)
    {
        // Any value other than NextRefresh gets the text for the event's finish.
        var text = nearestTime == TimerNextType.NextRefresh ? "#refresh_soon" : "#event_timer_finish_description";
        Localization.Localize(_timerDescription, text);
        if (_timerDescriptionSticker != null)
            Localization.Localize(_timerDescriptionSticker, text);
    }

    /// <summary>
    /// The hint gets a function and not the model itself, so InitHint may replace _hintModel before
    /// or after this runs.
    /// </summary>
    protected override void OnStarted() => _infoHint.Live()?.SetModelProvider<HintResourceView, HintTitleTextModel>(() => _hintModel);

    protected override void OnDestroyed() => _timerModel?.UnregisterTimerListener(_idTimer);

    private void SetTimer(string text)
    {
        Localization.Localize(_timer, text);
        if (_timerSticker != null)
            Localization.Localize(_timerSticker, text);
    }

    private void SetTitle(string key)
    {
        Localization.Localize(_title, key);
        if (_titleSticker != null)
            Localization.Localize(_titleSticker, key);
    }

    private void UpdateCounter()
    {
        if (_counter == null || _miniEventData == null)
            return;
        // The text is assigned directly and not through Localization.Localize, so the label's font
        // is checked against the current language as a separate step.
        _counter.Text = _miniEventData.GetCounterLocalize();
        LocalizationFonts.Instance.Live()?.CheckAndChangeLabelFontCNVS(_counter, Localization.instance.currentLanguage);
    }
}
