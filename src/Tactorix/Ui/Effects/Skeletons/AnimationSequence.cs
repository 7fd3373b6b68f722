using System.Collections;
using System.Runtime.CompilerServices;
using Tactorix.Assets.Loaders;

namespace Tactorix.Ui.Effects.Skeletons;

/// <summary>A chain of animations that starts after a delay.</summary>
public sealed class AnimationSequenceElement
{
    public float delay;
    public string[] AnimationChain = [];

    /// <summary>Loops the last animation of a chain of two or more.</summary>
    public bool loopLast;

    /// <summary>The next element waits until the last animation has ended, not just started.</summary>
    public bool waitForLast;
}

/// <summary>Plays a sequence of animation chains on a skeleton. A newer sequence on the same skeleton stops the older one.</summary>
public sealed class AnimationSequence : SceneNode
{
    private const int trackIndex = 0;
    private static readonly ConditionalWeakTable<SkeletonAnimation, AnimationSequence> activeSequences = [];

    // Blueprints fill these by their names.
    [Data] private SkeletonAnimation? skeletonAnimation;
    [Data] private AnimationSequenceElement[] animationSequence = [];
    [Data] private BehaviourType activationType = BehaviourType.Repeat;

    private Routine? _programme;

    public enum BehaviourType
    {
        /// <summary>Starts once, with the component.</summary>
        OneTime,

        /// <summary>Starts whenever the component is enabled.</summary>
        Repeat,
    }

    private AnimationState State => skeletonAnimation!.AnimationState!;

    /// <summary>Restarts the sequence.</summary>
    public void Init()
    {
        if (skeletonAnimation == null)
        {
            Log.Error("Skeleton animation not assigned!", this);
            return;
        }
        StopRoutine(_programme);
        _programme = RunRoutine(Play(skeletonAnimation));
    }

    public void Stop()
    {
        Log.Error("animation has stopped", this);
        StopRoutine(_programme);
        skeletonAnimation.Live()?.AnimationState?.ClearTrack(trackIndex);
    }

    /// <summary>Returns the duration in seconds at the skeleton's speed.</summary>
    /// <exception cref="ArgumentException">The skeleton has no such animation.</exception>
    public float GetAnimationDuration(string animationName) =>
        (State.Data.SkeletonData.FindAnimation(animationName)
            ?? throw new ArgumentException($"There is no animation '{animationName}'.")).Duration / skeletonAnimation!.TimeScale;

    /// <summary>The first of a chain never loops.</summary>
    public void SetAnimation(string name) => State.SetAnimation(trackIndex, name, loop: false);

    public void AddAnimation(string name, bool loop) => State.AddAnimation(trackIndex, name, loop, delay: 0);

    protected override void OnEnabled()
    {
        if (activationType == BehaviourType.Repeat)
            Init();
    }

    protected override void OnStarted()
    {
        if (activationType == BehaviourType.OneTime)
            Init();
    }

    private IEnumerator Play(SkeletonAnimation skeleton)
    {
        if (Get<SkeletonUnloaderScript>() is { } loader)
            yield return Wait.Until(() => loader.Loaded);
        activeSequences.TryGetValue(skeleton, out var older);
        activeSequences.AddOrUpdate(skeleton, this);
        foreach (var element in animationSequence)
        {
            yield return Wait.Seconds(element.delay);
            if (older != null && older != this)
                older.Stop();
            older = null;
            if (element.AnimationChain.Length > 0)
                yield return Wait.Seconds(Begin(element));
        }
        activeSequences.Remove(skeleton);
    }

    /// <summary>Starts the element's chain and returns the seconds until the next element.</summary>
    private float Begin(AnimationSequenceElement element)
    {
        var chain = element.AnimationChain;
        SetAnimation(chain[0]);
        for (var i = 1; i < chain.Length; i++)
            AddAnimation(chain[i], element.loopLast && i == chain.Length - 1);
        return chain.SkipLast(element.waitForLast ? 0 : 1).Sum(GetAnimationDuration);
    }
}
