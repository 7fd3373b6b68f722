/*
 * Shows a monster's souls as a bar with a label and, once a promotion can be made, swaps that view
 * for one with a stretching arrow. Init and AnimateReward both go through Show, which sets the
 * target and the label's key before SetSouls and UpdateContainers read them. AnimateReward shows
 * the count from before the reward, lets a tween call SetSouls up to the present count and ends
 * with UpdateContainers, so a promotion reached by the reward appears only when the bar has
 * arrived.
 */
using System.Globalization;
using System.Numerics;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Config.Texts;

namespace Tactorix.Journey.Rewards;

/// <summary>A monster's souls against those of its next promotion.</summary>
public sealed class PromoteContainer : SceneNode
{
    private const int Thousand = 1000, Ticks = 5, MostPulses = 5;

    // From the blueprint.
    private CanvasText _promoteLevelLabel = null!, _soulsLabel = null!;
    private CanvasImage _progressImage = null!;
    private SceneItem _promoteContainer = null!, _fullPromoteContainer = null!, _promoteArrow = null!;
    private PromoteContainerSettings _settings = null!;

    private Tween? _tweenSequence, _arrowSequence;
    private int _soulsCount, _nextCount;
    private string _soulsKey = "";

    public void Init(IMonsterData data) => Show(data, data.Souls);

    /// <summary>Runs the bar up by the souls that have just been received. A run that is under way is completed first.</summary>
    public IPromise AnimateReward(IMonsterData data, int count)
    {
        // Comes before Show, because completing the old run moves the label and bar to that run's
        // end and would overwrite the new start.
        _tweenSequence?.Kill(complete: true);
        var start = data.Souls - count;
        Show(data, start);
        // Zero must not reach Rise, which divides by count, or JoinPulse, which would get zero
        // loops.
        if (count == 0)
            return Steps.None;
        float souls = start, lastTick = start;
        var run = new Sequence().Join(Tween.Float(() => souls, Rise, data.Souls, _settings.SliderTweenTime));
        if (start >= Thousand) // the label counts thousands then, and may not change at all
            JoinPulse(run, count);
        _tweenSequence = run.PrependInterval(_settings.InitialDelay).SetTarget(this);
        return run.Finished().Done(() =>
        {
            _tweenSequence = null;
            if (this != null)
                UpdateContainers(data);
        });

        void Rise(float value)
        {
            souls = value;
            // Sounds when the bar has moved by more than a fifth of the reward since the last
            // sound: for 50 souls, more than 10. The comparison is strict, so a steady rise gives
            // at most four sounds.
            if ((value - lastTick) * Ticks / count > 1)
            {
                lastTick = value;
                AudioLibrary.GameUiSounds.ProgressBar();
            }
            SetSouls((int)value);
        }
    }

    /// <summary>
    /// Whole thousands are cut off, not rounded: 999 stays 999, 1999 becomes 1 with the localized
    /// suffix.
    /// </summary>
    private static string SoulsText(int souls) =>
        souls < Thousand ? souls.ToString(CultureInfo.InvariantCulture) : souls / Thousand + Localization.Localize("#price_thousand");

    private void Show(IMonsterData data, int souls)
    {
        // Without a further promotion the target is the souls owned, so the bar ends full: 100
        // souls with 20 just received run from 0.8 to 1.
        _nextCount = data.CanPromote ? data.SoulsToPromote : data.Souls;
        _soulsKey = data.CanPromote ? "#card_souls_progress" : "#card_souls_max";
        _promoteLevelLabel.Text = (data.PromoteNum + 1).ToString(CultureInfo.InvariantCulture);
        Owner.SetActive((data.CanPromote ? data.SoulsToPromote : data.TotalPromoteUpgradeSouls) > 0);
        SetSouls(souls);
        UpdateContainers(data);
    }

    private void SetSouls(int soulsCount)
    {
        _soulsCount = soulsCount;
        _progressImage.FillAmount = _nextCount == 0 ? 0 : Math.Min(1, (float)soulsCount / _nextCount);
        Localization.Localize(
            _soulsLabel,
            Localization.Localize(_soulsKey).Replace("%cur_souls%", SoulsText(soulsCount)).Replace("%next_souls%", SoulsText(_nextCount)));
    }

    private void UpdateContainers(IMonsterData data)
    {
        // The data already holds the whole reward during a run, so the count on show is tested
        // too.
        var isFull = _soulsCount >= _nextCount && data.CanPromoteNow;
        _fullPromoteContainer.SetActive(isFull);
        _promoteContainer.SetActive(!isFull);
        _arrowSequence?.Kill();
        if (!isFull)
            return;
        var arrow = _promoteArrow.Transform;
        // Kill can stop the arrow in mid-stretch, so its scale is reset before the next loop
        // starts from it.
        arrow.LocalScale = Vector3.One;
        _arrowSequence = new Sequence()
            .Append(Tween.ScaleY(arrow, _settings.ArrowYScaleMult, _settings.ArrowTweenTime).SetEase(_settings.ArrowTweenEase))
            .Append(Tween.ScaleY(arrow, 1, _settings.ArrowTweenTime).SetEase(_settings.ArrowTweenBackEase))
            .SetLoops(-1)
            .SetTarget(this);
    }

    private void JoinPulse(Sequence run, int count)
    {
        // Each pulse is two loops, out and back, so the even number leaves the label at its own
        // size and colour. With the default settings 2 souls make 4 loops of 0.1 s, and 10 souls
        // make 6 loops that share the same 0.4 s.
        var loops = 2 * (count > MostPulses ? _settings.SoulsTimesToPlayAnim : count);
        var time = _settings.SoulsTweenTime / loops;
        run.Join(Tween.Scale(_soulsLabel.Transform, new(_settings.SoulsMaxSize), time)
            .SetEase(_settings.SoulsEase)
            .SetLoops(loops, backAndForth: true));
        run.Join(Tween.Color(() => _soulsLabel.Color, color => _soulsLabel.Color = color, _settings.SoulsColorOnMidAnim, time)
            .SetLoops(loops, backAndForth: true));
    }
}

/// <summary>Times are seconds.</summary>
public sealed class PromoteContainerSettings : SettingsAsset
{
    public float InitialDelay { get; set; } = 0.5f;
    public float SliderTweenTime { get; set; } = 0.8f;
    public float SoulsMaxSize { get; set; } = 1.2f;

    /// <summary>Of all pulses together.</summary>
    public float SoulsTweenTime { get; set; } = 0.4f;
    public Ease SoulsEase { get; set; } = Ease.InCirc;
    /// <summary>
    /// Used for rewards of more than five souls. It must be above zero, as the pulse time is
    /// divided by twice this number.
    /// </summary>
    public int SoulsTimesToPlayAnim { get; set; } = 3;
    public Color SoulsColorOnMidAnim { get; set; } = Color.White;
    public Ease ArrowTweenEase { get; set; } = Ease.InCubic;
    public Ease ArrowTweenBackEase { get; set; } = Ease.OutCubic;
    public float ArrowTweenTime { get; set; } = 0.5f;
    public float ArrowYScaleMult { get; set; } = 1.1f;
}
