using System.Numerics;

namespace Tactorix.Ui.Effects.Cycles;

/// <summary>
/// Moves, turns and stretches an item slightly and back in an endless loop, for example for breathing or leaves in the wind.
/// </summary>
public sealed class Sway : SceneNode
{
    private Vector3 _place, _scale, _angles;

    /// <summary>Seconds per cycle.</summary>
    public float Seconds { get; set; } = 1.2f;

    /// <summary>Phase offset in seconds, so that several items do not move in step.</summary>
    public float Late { get; set; }

    /// <summary>Rotation at the turning point, in degrees.</summary>
    public float Turn { get; set; }

    public Vector2 Shift { get; set; }
    public Vector2 Stretch { get; set; } = Vector2.One;

    protected override void OnCreated() =>
        (_place, _scale, _angles) = (Transform.LocalPosition, Transform.LocalScale, Transform.LocalEuler);

    protected override void OnFrame()
    {
        var far = (1 - MathF.Cos((Time.Now - Late) / Seconds * MathF.Tau)) / 2;
        Transform.LocalPosition = _place + new Vector3(Shift * far, 0);
        Transform.LocalEuler = _angles + new Vector3(0, 0, Turn * far);
        Transform.LocalScale = _scale * new Vector3(Vector2.Lerp(Vector2.One, Stretch, far), 1);
    }
}
