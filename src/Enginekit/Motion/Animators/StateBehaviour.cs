namespace Enginekit;

/// <summary>Code that belongs to a state of an animator. One object serves all animators, so it keeps nothing.</summary>
public abstract class StateBehaviour
{
    /// <summary>The animator has gone on to another state; not called when it is only switched off.</summary>
    public virtual void OnExit(Animator animator, int state)
    {
    }
}

/// <summary>What an animator plays. <see cref="NormalizedTime"/> counts whole loops too.</summary>
public readonly record struct StateInfo(string Name, int ShortNameHash, float Length, float NormalizedTime);
