using System.Numerics;
using Tactorix.Ui.Effects.Cameras;

namespace Tactorix.Ui.Effects.DevTools;

/// <summary>Plays a shake preset on its own item, for testing.</summary>
public sealed class CameraShakeTester : SceneNode
{
    [Data] public string shake_id = "";

    private Vector3? _defaultPos;

    /// <exception cref="ArgumentException">There is no preset with this id.</exception>
    public Tween Shake()
    {
        var rest = _defaultPos ??= Transform.LocalPosition;
        var preset = CameraShakePreset.GetPresetById(shake_id) ?? throw new ArgumentException($"There is no shake \"{shake_id}\".");
        return Tween.Float(
            () => 0, time => Transform.LocalPosition = rest + preset.Evaluate(time), preset.Duration, preset.Duration).SetRealTime()
            .SetTarget(this);
    }

    /// <summary>Stores the current position as the rest position.</summary>
    public void UpdateDefault() => _defaultPos = Transform.LocalPosition;
}
