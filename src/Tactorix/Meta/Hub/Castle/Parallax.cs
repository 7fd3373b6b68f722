namespace Tactorix.Meta.Hub.Castle;

/// <summary>Lets a layer of the castle's picture pass slower or faster than the ground while the camera pans.</summary>
public sealed class Parallax : SceneNode
{
    private CastleBuildingsController3D? _castle;

    /// <summary>1 moves as the ground does, 0 stays with the camera.</summary>
    public float Factor { get; set; } = 1;

    protected override void OnStarted() => _castle = GetInParents<CastleBuildingsController3D>();

    protected override void OnLateFrame()
    {
        if (_castle == null)
            return;
        var x = Transform.Parent!.ToLocal(_castle.castleCamera.Transform.Position).X * (1 - Factor);
        if (x != Transform.LocalPosition.X)
            Transform.LocalPosition = Transform.LocalPosition with { X = x };
    }
}
