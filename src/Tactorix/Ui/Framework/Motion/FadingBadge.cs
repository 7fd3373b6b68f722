namespace Tactorix.Ui.Framework.Motion;

/// <summary>A tab's red dot: it appears at once, and fades out a moment after nothing new is left.</summary>
public sealed class FadingBadge(CanvasImage dot, float delay = 0.5f, float duration = 0.5f)
{
    private Tween? _fade;

    /// <summary>Shows it, or lets it fade.</summary>
    public void Show(bool isShown)
    {
        if (isShown)
        {
            Set(true);
        }
        else if (dot.Owner.ActiveSelf && _fade is not { IsActive: true })
        {
            _fade = Tween.Float(() => 1, alpha => dot.Color = dot.Color.WithAlpha(alpha), 0, duration)
                .SetEase(Ease.Linear).SetDelay(delay).SetTarget(dot).OnComplete(() => Set(false));
        }
    }

    /// <summary>Sets it without fading, for a tab whose content has been replaced.</summary>
    public void Set(bool isShown)
    {
        _fade?.Kill();
        _fade = null;
        dot.Color = dot.Color.WithAlpha(1);
        dot.Owner.SetActive(isShown);
    }
}
