namespace Enginekit;

/// <summary>Code that belongs to a state of an animator. One object serves all animators, so it keeps nothing.</summary>
public abstract class StateBehaviour
{
    /// <summary>Called when the animator changes to another state, but not when it is disabled.</summary>
    public virtual void OnExit(Animator animator, int state)
    {
    }
}

/// <summary>What an animator plays. <see cref="NormalizedTime"/> counts whole loops too.</summary>
public readonly record struct StateInfo(string Name, int ShortNameHash, float Length, float NormalizedTime);
