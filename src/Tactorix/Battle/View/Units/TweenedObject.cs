namespace Tactorix.Battle.View.Units;

/// <summary>Something on the board that one movement carries at a time.</summary>
public abstract class TweenedObject : SceneNode
{
    protected Tween? _currentTween;
    protected Sequence? _currentSequence;

    /// <summary>Ends the movements where they stand.</summary>
    public virtual void StopAllTweens()
    {
        _currentTween?.Kill();
        _currentSequence?.Kill();
    }

    /// <summary>Ends the movements at their end, as if they had been played.</summary>
    public void CompleteAllTweens()
    {
        _currentTween?.Complete();
        _currentSequence?.Complete();
    }
}
