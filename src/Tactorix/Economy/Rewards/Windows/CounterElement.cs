using System.Globalization;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Economy.Rewards.Windows;

/// <summary>Shows the player's stock of free cards, and when the next ones come.</summary>
public sealed class CounterElement : SceneNode
{
    // From the blueprint. The first floating label is the template of the others; each switches itself off when it has faded.
    private LabelWidget counterAmountLabel = null!;
    private LabelWidget counterTimerLabel = null!;
    private SceneItem timerContainer = null!;
    private SceneItem hintButton = null!;
    private Transform labelParent = null!;
    private readonly List<LabelWidget> animationLabels = [];
    private Color defaultColor;
    private Color fullColor;
    private bool updatesLocked; // keeps the count that it found when it was switched on, and shows no countdown

    private IMultichestCounter? _counter;
    private NextRefreshParams _next;
    private int _cachedCount;
    private ShownSeconds _shown;

    /// <summary>Added to the count: cards that are paid for but not turned over yet.</summary>
    public int CurrentOffset { get; private set; }

    private TimeSpan TimeLeft =>
        _next.nextRefreshTime > DateTimeModule.ServerNow ? _next.nextRefreshTime - DateTimeModule.ServerNow : TimeSpan.Zero;

    private string TimeText => DateTimeModule.TimeSpanToString(TimeLeft, hideHours: true);

    public void SetOffset(int offset)
    {
        CurrentOffset = offset;
        UpdateVisual();
    }

    /// <summary>Takes cards off the offset and lets their number float away. Shows nothing when that leaves less than none.</summary>
    public void AnimateCounterDown(int delta)
    {
        CurrentOffset -= delta;
        if (CurrentOffset < 0)
            return;
        UpdateVisual();
        AnimateLabel((-delta).ToString(CultureInfo.InvariantCulture));
    }

    public void UpdateVisual()
    {
        if (_counter == null)
            return;
        var count = (updatesLocked ? _cachedCount : _counter.GetCurrentCounter()) + CurrentOffset;
        var max = _counter.GetConstants().MultichestCounterMax;
        counterAmountLabel.Text = string.Create(CultureInfo.InvariantCulture, $"{count}/{max}");
        counterAmountLabel.Color = count < max ? defaultColor : fullColor;
        _next = GetNextRefreshParams(_counter, count);
        timerContainer.SetActive(!updatesLocked && _next.nextRefreshIncrease > 0);
        UpdateTimer();
    }

    public void ShowHint()
    {
        var hint = CreateHintModel();
        HintUtil.ShowMultichestCounterHint(hintButton, hint.title, hint.text);
    }

    public HintTitleTextModel CreateHintModel() => new(
        Localization.Localize("#counter_card_title"),
        _next.nextRefreshIncrease < 1
            ? Localization.Localize("#counter_card_full")
            : Localization.Localize("#counter_card_descr")
                .Replace("%plus_val%", _next.nextRefreshIncrease.ToString(CultureInfo.InvariantCulture))
                .Replace("%plus_time%", TimeText));

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(hintButton, ShowHint);

    protected override void OnEnabled()
    {
        _counter = Locator.GetService<IMultichestCounter>();
        if (_counter == null)
            return;
        if (updatesLocked)
            _cachedCount = _counter.GetCurrentCounter();
        else
            _counter.OnUpdated += UpdateVisual;
        UpdateVisual();
    }

    protected override void OnDisabled() => _counter?.OnUpdated -= UpdateVisual;

    protected override void OnFrame() => UpdateTimer();

    /// <summary>The earlier of the two kinds of refill.</summary>
    private static NextRefreshParams GetNextRefreshParams(IMultichestCounter counter, int count)
    {
        var rules = counter.GetConstants();
        if (count >= rules.MultichestCounterMax)
            return default;
        if (rules.UsePartialRefresh && (!rules.UseFullRefresh || counter.GetNextIncrementTime() < counter.GetNextRefreshTime()))
            return new(counter.GetNextIncrementTime(), rules.MultichestCounterIncrease);
        return rules.UseFullRefresh ? new(counter.GetNextRefreshTime(), rules.MultichestCounterMax - count) : default;
    }

    private void UpdateTimer()
    {
        if (!updatesLocked && _next.nextRefreshTime != DateTime.MinValue && _shown.Change(TimeLeft))
            counterTimerLabel.Text = TimeText;
    }

    private void AnimateLabel(string text)
    {
        if (animationLabels.Find(label => !label.Owner.ActiveSelf).Live() is not { } free)
        {
            animationLabels.Add(free = Blueprint.Clone(animationLabels[0], labelParent));
            free.Owner.SetActive(false);
        }
        Localization.Localize(free, text);
        free.Owner.SetActive(true);
    }

    private readonly record struct NextRefreshParams(DateTime nextRefreshTime, int nextRefreshIncrease);
}
