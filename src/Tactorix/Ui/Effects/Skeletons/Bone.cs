namespace Tactorix.Ui.Effects.Skeletons;

/// <summary>An item that follows a bone while it is active.</summary>
public sealed class Bone : SceneNode
{
    private SkeletonBone _sourceBone = null!; // set right after it is made

    public bool IsActive { get; private set; }

    /// <summary>The item takes the bone's name.</summary>
    public void InitRigkitBone(SkeletonBone bone)
    {
        _sourceBone = bone;
        Name = bone.Name;
    }

    /// <summary>Also moves to the bone once, even when deactivated.</summary>
    public void Activate(bool active)
    {
        IsActive = active;
        UpdateTransform();
    }

    public void UpdateTransform() => Transform.LocalPosition = new(_sourceBone.X, _sourceBone.Y, 0);

    public void Remove() => Destroy(Owner);

    protected override void OnFrame()
    {
        if (IsActive)
            UpdateTransform();
    }
}
