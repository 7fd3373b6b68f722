/*
 * Base for a grid element that displays one reward, with tweens that run its number up, lift the
 * label and make the element vanish. It keeps the reward together with the number now displayed,
 * and ShowCount changes that number and the label as one. Init takes back what the tweens have
 * changed, so an element can be used again after Animate.
 */
using System.Numerics;
using Tactorix.Journey.Services;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Journey.Rewards;

/// <summary>Shows one reward, can count it up, and can vanish.</summary>
public abstract class AbstractRewardElement : SpritedGridElement<IRewardInfo, IJourneyAssetManager>
{
    // From the blueprint.
    protected CanvasImage? _bgImage, _glowImage;
    protected CanvasText _quantityLabel = null!;
    protected RectTransform _quantityParent = null!;
    private RewardElementIncreaseAnimationSettings _animationSettings = null!;
    private RewardElementHideAnimationSettings _hideAnimation = null!;
    private CanvasGroup _mainCanvasGroup = null!;

    /// <summary>
    /// The number on display, and the start of the next run in IncreaseCount.
    /// </summary>
    private int _currentCount;
    private Tween? _increaseSizeSeq;

    public IRewardInfo? Reward { get; private set; }

    public override void Init(
        IRewardInfo initData, IJourneyAssetManager assetManager,
        IGridElementEventReceiver<IRewardInfo>? eventReceiver, VisualOptions options)
    {
        // Stores the count without writing the label; a subclass does that through ShowCount.
        SetReward(initData, initData.RewardCount);
        // A lift leaves the label's parent enlarged, and Animate leaves alpha and scale at zero.
        // Without these resets a reused element would stay invisible.
        _quantityParent.SizeDelta = Vector2.Zero;
        _mainCanvasGroup.Alpha = 1;
        Transform.LocalScale = Vector3.One;
    }

    /// <summary>
    /// Both tweens start at the delay and run side by side, so the longer one sets the end: delay
    /// 0.5, scale 0.2 and alpha 0.3 finish at 0.8 seconds.
    /// </summary>
    public override IPromise Animate(float delay) => new Sequence()
        .Insert(delay, Tween.Scale(Transform, Vector3.Zero, _hideAnimation.ScaleTime).SetEase(_hideAnimation.ScaleCurve))
        .Insert(delay, Tween.Float(() => _mainCanvasGroup.Alpha, alpha => _mainCanvasGroup.Alpha = alpha, 0, _hideAnimation.AlphaTime)
            .SetEase(_hideAnimation.AlphaHideCurve))
        .SetTarget(this)
        .Finished();

    /// <summary>Runs the number up; resolves a moment after it has arrived.</summary>
    public virtual IPromise IncreaseCount(int newCount) =>
        Tween.Int(() => _currentCount, ShowCount, newCount, _animationSettings.CountIncreaseTime)
            .SetTarget(this)
            .Finished()
            .Then(() => Steps.When(done => JourneyModuleUtils.WaitForProcedure(_animationSettings.ShowWaitTime, done)));

    /// <summary>Lifts the number. A lift that is still under way ends, and resolves, where it is.</summary>
    public virtual IPromise IncreaseCountSize()
    {
        _increaseSizeSeq?.Kill();
        // The target is a fixed height and not a distance added on, so a lift restarted halfway
        // still ends at LabelMoveDistance.
        var lift = Tween.Vector2(
            () => _quantityParent.SizeDelta, size => _quantityParent.SizeDelta = size,
            new(0, _animationSettings.LabelMoveDistance), _animationSettings.SizeIncreaseTime);
        _increaseSizeSeq = new Sequence().Append(lift.SetEase(_animationSettings.SizeIncreaseEase))
            .AppendInterval(_animationSettings.ShowWaitTime)
            .SetTarget(this);
        return _increaseSizeSeq.Finished();
    }

    /// <param name="shownCount">Where the next run of the number begins.</param>
    protected void SetReward(IRewardInfo reward, int shownCount)
    {
        // The label stays as it is. To run from 10 to 25, pass 10 here and then call
        // IncreaseCount(25).
        Reward = reward;
        _currentCount = shownCount;
    }

    protected void ShowCount(int count)
    {
        _currentCount = count;
        JourneyModuleUtils.SetShortNumberString(_quantityLabel, count, isVeryShort: false);
    }
}

/// <summary>Times are seconds.</summary>
public sealed class RewardElementIncreaseAnimationSettings : SettingsAsset
{
    public float SizeIncreaseTime { get; set; }
    public Ease SizeIncreaseEase { get; set; }
    public float CountIncreaseTime { get; set; }
    /// <summary>
    /// Used twice: as the pause after the number has arrived and as the one after the lift.
    /// </summary>
    public float ShowWaitTime { get; set; }
    public float LabelMoveDistance { get; set; }
}

/// <summary>Times are seconds.</summary>
public sealed class RewardElementHideAnimationSettings : SettingsAsset
{
    public float AlphaTime { get; set; }
    public Ease AlphaHideCurve { get; set; }
    public float ScaleTime { get; set; }
    public Ease ScaleCurve { get; set; }
}
