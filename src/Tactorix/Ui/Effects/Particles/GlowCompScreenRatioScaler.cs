using Tactorix.Ui.Framework.Layout;

namespace Tactorix.Ui.Effects.Particles;

/// <summary>Adjusts the board's glow to narrow screens. The board's factory sets the collider.</summary>
public sealed class GlowCompScreenRatioScaler : SceneNode
{
    // Blueprints fill these by their names.
    [Data] private float ratio4X3 = ResizeUtils.NarrowScreenRatio;
    [Data] private float xScale4X3 = 1;
    [Data] private float yScale4X3 = 1;
    [Data] private float zScale4X3 = 1;
    [Data] private float xRotation4X3 = 1;
    [Data] private float yRotation4X3 = 1;
    [Data] private float zRotation4X3 = 1;

    public Transform? GlowCompCollider { get; set; }

    protected override void OnStarted()
    {
        if (ResizeUtils.GetScreenAspectRatio() > ratio4X3)
            return;
        Transform.LocalScale = new(xScale4X3, yScale4X3, zScale4X3);
        Transform.LocalEuler = new(xRotation4X3, yRotation4X3, zRotation4X3);
        if (GlowCompCollider != null)
            GlowCompCollider.LocalRotation = Transform.LocalRotation;
    }
}
