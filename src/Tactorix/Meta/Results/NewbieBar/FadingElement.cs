namespace Tactorix.Meta.Results.NewbieBar;

/// <summary>A part of the bar that comes and goes by an animator of its own.</summary>
public abstract class FadingElement : SceneNode
{
    private static readonly int ShowTrigger = Animator.Hash("ShowTrigger");
    private static readonly int HideTrigger = Animator.Hash("HideTrigger");

    private Animator _animator = null!; // from the blueprint

    public void PlayShow()
    {
        _animator.ResetTrigger(HideTrigger);
        _animator.SetTrigger(ShowTrigger);
    }

    public void PlayHide() => _animator.SetTrigger(HideTrigger);

    /// <summary>Lets the frame of an opened step appear.</summary>
    internal static void FadeIn(CanvasImage frame, Color color, float seconds)
    {
        frame.Color = color.WithAlpha(0);
        frame.Owner.SetActive(true);
        Tween.Color(() => frame.Color, value => frame.Color = value, color.WithAlpha(1), seconds).SetTarget(frame);
    }
}
