using Tactorix.Ui.Effects.Skeletons;

namespace Tactorix.Meta.Tutorial.Elements;

/// <summary>The animated speaker of a bubble. A new speaker fades in.</summary>
public sealed class AnimatedHead : LoadedFigure
{
    [Data] private float showAlphaTime = 0.1f;
    private Tween? _fading;

    public void TweenAlpha(float start, float end, float seconds)
    {
        _fading?.Kill();
        _fading = Tween.Float(() => start, ApplyAlpha, end, seconds).SetTarget(this);
    }

    /// <summary>The end of a match unloads all figures, including this one.</summary>
    protected override void OnEnabled()
    {
        if (Inited && Skeleton is { } skeleton && skeleton.SkeletonDataAsset.Live() == null)
            Init(CurrentAnimation, AnimateIdleLooped);
    }

    private protected override void HideWhileLoading()
    {
        base.HideWhileLoading();
        ApplyAlpha(0);
    }

    private protected override void OnReady() => TweenAlpha(Skeleton!.Alpha, 1, showAlphaTime);

    private protected override void OnLoadedAtStart() => AnimateIdleLooped();
}
