namespace Enginekit;

/// <summary>A bone as it rests: place, turn (degrees, counter-clockwise) and scale relative to its parent.</summary>
public sealed record SkeletonBoneData(string Name, int Parent, float X, float Y, float Rotation, float ScaleX, float ScaleY);

/// <summary>A place on a bone that shows one picture at a time.</summary>
public sealed record SkeletonSlotData(string Name, int Bone, string? Attachment, Color Color, bool Additive);

/// <summary>Which pictures the slots can show, by slot and name.</summary>
public sealed class SkeletonSkin
{
    internal readonly Dictionary<(int Slot, string Name), SkeletonRegion> Regions = [];

    internal SkeletonSkin(string name)
    {
        Name = name;
    }

    public string Name { get; }
}

/// <summary>Everything about a figure that its many copies share.</summary>
public sealed class SkeletonData
{
    internal SkeletonData(string name)
    {
        Name = name;
    }

    public string Name { get; }

    /// <summary>Parents come before their children.</summary>
    public IReadOnlyList<SkeletonBoneData> Bones { get; internal init; } = [];

    /// <summary>In the order of drawing.</summary>
    public IReadOnlyList<SkeletonSlotData> Slots { get; internal init; } = [];

    /// <summary>The first one is the default: what another skin lacks comes from it.</summary>
    public IReadOnlyList<SkeletonSkin> Skins { get; internal init; } = [];

    public IReadOnlyList<SkeletonAnimationData> Animations { get; internal init; } = [];

    internal IReadOnlyDictionary<(string From, string To), float> Mixes { get; init; } = new Dictionary<(string, string), float>();
    internal float DefaultMix { get; init; }

    public SkeletonAnimationData? FindAnimation(string name)
    {
        for (var i = 0; i < Animations.Count; i++) // fights ask with every blow: an enumerator would litter
        {
            if (Animations[i].Name == name)
                return Animations[i];
        }
        return null;
    }

    internal SkeletonRegion? FindRegion(SkeletonSkin? skin, int slot, string name)
    {
        if (skin != null && skin.Regions.TryGetValue((slot, name), out var own))
            return own;
        return Skins.Count > 0 ? Skins[0].Regions.GetValueOrDefault((slot, name)) : null;
    }
}
