using System.Numerics;

namespace Tactorix.Ui.Effects.Cycles;

/// <summary>Moves an item gently out of its place and back, for ever: breathing, leaves in the wind.</summary>
public sealed class Sway : SceneNode
{
    private Vector3 _place, _scale, _angles;

    /// <summary>Length of one breath.</summary>
    public float Seconds { get; set; } = 1.2f;

    /// <summary>By how many seconds the item is behind others.</summary>
    public float Late { get; set; }

    /// <summary>Degrees at the far end.</summary>
    public float Turn { get; set; }

    public Vector2 Shift { get; set; }
    public Vector2 Stretch { get; set; } = Vector2.One;

    protected override void OnCreated() => (_place, _scale, _angles) = (Transform.LocalPosition, Transform.LocalScale, Transform.LocalEuler);

    protected override void OnFrame()
    {
        var far = (1 - MathF.Cos((Time.Now - Late) / Seconds * MathF.Tau)) / 2;
        Transform.LocalPosition = _place + new Vector3(Shift * far, 0);
        Transform.LocalEuler = _angles + new Vector3(0, 0, Turn * far);
        Transform.LocalScale = _scale * new Vector3(Vector2.Lerp(Vector2.One, Stretch, far), 1);
    }
}
