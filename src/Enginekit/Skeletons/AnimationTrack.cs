namespace Enginekit;

/// <summary>One track of an <see cref="AnimationState"/>: the current animation, the queued ones, and the pose to mix from.</summary>
internal sealed class AnimationTrack
{
    private const int Numbers = 5; // of each bone
    private float[] _pose = [];
    private float _mixed;
    private bool _keep;

    public TrackEntry? Current { get; private set; }

    /// <summary>The current entry, or the last one before the track was cleared: the figure keeps its pose.</summary>
    public TrackEntry? Last { get; private set; }

    public List<TrackEntry> Waiting { get; } = [];

    public void Begin(TrackEntry? entry)
    {
        Current = entry;
        Last = entry ?? Last;
        _mixed = 0;
        _keep = entry is { MixDuration: > 0 };
    }

    public void Advance(float dt)
    {
        Current!.Advance(dt);
        _mixed += dt;
    }

    /// <summary>Before a new entry's first pose: stores the figure's current pose, even in the middle of another mix.</summary>
    public void KeepPose(Skeleton skeleton)
    {
        if (!_keep)
            return;
        _keep = false;
        if (_pose.Length != skeleton.Bones.Count * Numbers)
            _pose = new float[skeleton.Bones.Count * Numbers];
        for (var i = 0; i < skeleton.Bones.Count; i++)
        {
            var bone = skeleton.Bones[i];
            var pose = _pose.AsSpan(i * Numbers, Numbers);
            (pose[0], pose[1], pose[2], pose[3], pose[4]) = (bone.LocalX, bone.LocalY, bone.Rotation, bone.ScaleX, bone.ScaleY);
        }
    }

    public void MixWithKeptPose(Skeleton skeleton)
    {
        var entry = Current!;
        if (_mixed >= entry.MixDuration || entry.IsMoved || _pose.Length != skeleton.Bones.Count * Numbers)
            return;
        var share = _mixed / entry.MixDuration;
        for (var i = 0; i < skeleton.Bones.Count; i++)
        {
            var bone = skeleton.Bones[i];
            var pose = _pose.AsSpan(i * Numbers, Numbers);
            bone.LocalX = pose[0] + (bone.LocalX - pose[0]) * share;
            bone.LocalY = pose[1] + (bone.LocalY - pose[1]) * share;
            bone.Rotation = pose[2] + MathF.IEEERemainder(bone.Rotation - pose[2], 360) * share; // the shorter way round
            bone.ScaleX = pose[3] + (bone.ScaleX - pose[3]) * share;
            bone.ScaleY = pose[4] + (bone.ScaleY - pose[4]) * share;
        }
    }
}
