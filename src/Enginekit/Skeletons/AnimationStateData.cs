namespace Enginekit;

/// <summary>The mix times between animations.</summary>
public sealed class AnimationStateData(SkeletonData skeleton)
{
    private readonly Dictionary<(string, string), float> _mixes = new(skeleton.Mixes);

    public SkeletonData SkeletonData => skeleton;

    /// <summary>Seconds, for pairs that have no time of their own.</summary>
    public float DefaultMix { get; set; } = skeleton.DefaultMix;

    public void SetMix(string from, string to, float seconds) => _mixes[(from, to)] = seconds;

    public float GetMix(string from, string to) => _mixes.TryGetValue((from, to), out var seconds) ? seconds : DefaultMix;
}
