namespace Enginekit;

/// <summary>The mix times between animations.</summary>
public sealed class AnimationStateData(SkeletonData skeleton)
{
    public SkeletonData SkeletonData => skeleton;

    /// <summary>Seconds, for pairs that have no time of their own.</summary>
    public float DefaultMix { get; set; } = skeleton.DefaultMix;

    public float GetMix(string from, string to) => skeleton.Mixes.TryGetValue((from, to), out var seconds) ? seconds : DefaultMix;
}
