namespace Enginekit;

/// <summary>A slot and the picture that it shows now.</summary>
public sealed class SkeletonSlot
{
    internal SkeletonSlot(int index, SkeletonSlotData data, SkeletonBone bone)
    {
        Index = index;
        Data = data;
        Bone = bone;
    }

    public SkeletonSlotData Data { get; }
    public SkeletonBone Bone { get; }
    public Color Color { get; set; }

    /// <summary>Null shows nothing.</summary>
    public SkeletonRegion? Region { get; internal set; }

    internal int Index { get; }
}
