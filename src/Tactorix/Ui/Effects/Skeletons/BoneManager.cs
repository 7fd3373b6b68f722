using System.Numerics;

namespace Tactorix.Ui.Effects.Skeletons;

/// <summary>
/// Provides child items that follow bones, by name. It must be on the skeleton's own item. After loading another skeleton, call
/// <see cref="ResetBones"/> and <see cref="PrepareBones"/>, since the followers refer to the old bones.
/// </summary>
public sealed class BoneManager : SceneNode
{
    private readonly List<Bone> _bones = [];
    private readonly Dictionary<string, SkeletonBone> _dictBoneBlanks = [];
    private readonly Dictionary<string, Bone> _dictBones = [];
    private bool _isInit;

    [Data] private ISkeletonExtended? SkeletonAnimation; // from the blueprint

    public ISkeletonExtended? Skeleton => Gone(SkeletonAnimation) ? null : SkeletonAnimation;

    /// <summary>The followers created so far.</summary>
    public IReadOnlyList<Bone> Bones
    {
        get
        {
            CheckInit();
            return _bones;
        }
    }

    /// <summary>Returns the follower of a bone, or null if the skeleton has no such bone.</summary>
    public Bone? this[string boneName]
    {
        get
        {
            CheckInit();
            if (_dictBones.TryGetValue(boneName, out var follower))
                return follower;
            return _dictBoneBlanks.TryGetValue(boneName, out var bone) ? BuildBone(bone) : null;
        }
    }

    public void CheckInit()
    {
        if (!_isInit)
            PrepareBones();
    }

    public void PrepareBones()
    {
        if (Skeleton is not { } animated)
        {
            Log.Error("SkeletonAnimation not specified", this);
            return;
        }
        ResetBones();
        foreach (var bone in animated.Skeleton?.Bones ?? [])
            _dictBoneBlanks[bone.Name] = bone;
        _isInit = true;
    }

    public void ResetBones()
    {
        _isInit = false;
        foreach (var bone in _bones)
            bone.Remove();
        _bones.Clear();
        _dictBones.Clear();
        _dictBoneBlanks.Clear();
    }

    public Bone BuildBone(SkeletonBone bone)
    {
        var follower = new SceneItem(bone.Name, Owner).Add<Bone>();
        follower.Transform.Rotation = Quaternion.Identity;
        follower.InitRigkitBone(bone);
        follower.Activate(false);
        _bones.Add(follower);
        _dictBones[bone.Name] = follower;
        return follower;
    }

    public void ActivateAll() => ActivateAll(true);

    public void DeactivateAll() => ActivateAll(false);

    /// <summary>
    /// Returns the nearest follower that passes the filter and leaves it active. Returns the first follower if none passes.
    /// </summary>
    public Bone? GetNearestBone(Vector3 position, Func<Bone, bool> filter)
    {
        if (_bones.Count == 0)
            return null;
        var (nearest, wasActive) = (_bones[0], false);
        var distance = Vector3.Distance(nearest.Transform.Position, position);
        CheckInit();
        foreach (var bone in _bones)
        {
            var before = bone.IsActive;
            bone.Activate(true);
            if (!filter(bone) || Vector3.Distance(bone.Transform.Position, position) is var d && d >= distance)
            {
                bone.Activate(before);
                continue;
            }
            nearest.Activate(wasActive);
            nearest = bone;
            wasActive = before;
            distance = d;
        }
        return nearest;
    }

    private void ActivateAll(bool active)
    {
        CheckInit();
        foreach (var bone in _bones)
            bone.Activate(active);
    }
}
