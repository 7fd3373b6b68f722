/*
 * Holds the changeable pose of one figure over a SkeletonData that many figures can share. Callers
 * change the bones' local values and the slots, then call UpdateWorldTransform, which brings the
 * bones' world values up to date. Pictures are looked up by name through Show, which asks the
 * current skin first and the default skin second.
 */
namespace Enginekit;

/// <summary>One figure in its present pose.</summary>
public sealed class Skeleton
{
    private SkeletonSkin? _skin;

    public Skeleton(SkeletonData data)
    {
        Data = data;
        var bones = new List<SkeletonBone>();
        // Parents come first in the data, so bones[bone.Parent] already exists when a child needs
        // it.
        foreach (var bone in data.Bones)
            bones.Add(new(bone, bone.Parent < 0 ? null : bones[bone.Parent]));
        Bones = bones;
        Slots = [.. data.Slots.Select((s, i) => new SkeletonSlot(i, s, bones[s.Bone]))];
        SetToSetupPose();
        UpdateWorldTransform();
    }

    public SkeletonData Data { get; }

    /// <summary>Laid over the whole figure.</summary>
    public Color Color { get; set; } = Color.White;

    public IReadOnlyList<SkeletonBone> Bones { get; }
    public IReadOnlyList<SkeletonSlot> Slots { get; }

    /// <summary>From the back to the front.</summary>
    public IReadOnlyList<SkeletonSlot> DrawOrder => Slots;

    /// <summary>Seconds that the figure has lived.</summary>
    public float Time { get; private set; }

    /// <exception cref="ArgumentException">There is no such skin.</exception>
    public void SetSkin(string name)
    {
        // An unknown name throws before the assignment, so the old skin stays in use.
        _skin = Data.Skins.FirstOrDefault(s => s.Name == name)
            ?? throw new ArgumentException($"The skeleton {Data.Name} has no skin '{name}'.");
        // Each slot looks up its present picture's name again in the new skin; a slot that shows
        // nothing tries its setup picture. Colours and bones keep their pose.
        foreach (var slot in Slots)
            Show(slot, slot.Region?.Name ?? slot.Data.Attachment);
    }

    public SkeletonBone? FindBone(string name)
    {
        foreach (var bone in Bones)
        {
            if (bone.Name == name)
                return bone;
        }
        return null;
    }

    public SkeletonSlot? FindSlot(string name)
    {
        foreach (var slot in Slots)
        {
            if (slot.Data.Name == name)
                return slot;
        }
        return null;
    }

    public void Update(float dt) => Time += dt;

    /// <summary>Carries the bones' local pose into the skeleton's space; may run more than once a frame.</summary>
    public void UpdateWorldTransform()
    {
        // List order matters: a child reads its parent's world values, which must already be
        // renewed.
        for (var i = 0; i < Bones.Count; i++)
            Bones[i].UpdateWorld();
    }

    /// <summary>
    /// Resets local bone values, slot colours and pictures, but not the skin, Color or Time. World
    /// values stay old until UpdateWorldTransform runs.
    /// </summary>
    public void SetToSetupPose()
    {
        for (var i = 0; i < Bones.Count; i++)
            Bones[i].Rest();
        for (var i = 0; i < Slots.Count; i++)
        {
            Slots[i].Color = Slots[i].Data.Color;
            Show(Slots[i], Slots[i].Data.Attachment);
        }
    }

    /// <summary>
    /// A name that neither skin has for this slot gives null, so the slot shows nothing.
    /// </summary>
    internal void Show(SkeletonSlot slot, string? picture) =>
        slot.Region = picture == null ? null : Data.FindRegion(_skin, slot.Index, picture);
}
