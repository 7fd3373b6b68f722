namespace Tactorix.Battle.View.Units;

/// <summary>Base of objects on the board that are moved by one tween at a time.</summary>
public abstract class TweenedObject : SceneNode
{
    protected Tween? _currentTween;
    protected Sequence? _currentSequence;

    /// <summary>Stops the movements at their current position.</summary>
    public virtual void StopAllTweens()
    {
        _currentTween?.Kill();
        _currentSequence?.Kill();
    }

    /// <summary>Completes the movements immediately.</summary>
    public void CompleteAllTweens()
    {
        _currentTween?.Complete();
        _currentSequence?.Complete();
    }
}
