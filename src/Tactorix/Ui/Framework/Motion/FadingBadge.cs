namespace Tactorix.Ui.Framework.Motion;

/// <summary>A tab's red dot: it comes at once, and fades a moment after nothing waits there any more.</summary>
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

    /// <summary>For a tab that shows something else now: what was fading belongs to its predecessor.</summary>
    public void Set(bool isShown)
    {
        _fade?.Kill();
        _fade = null;
        dot.Color = dot.Color.WithAlpha(1);
        dot.Owner.SetActive(isShown);
    }
}
