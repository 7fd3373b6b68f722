using System.Numerics;
using Tactorix.Ui.Effects.Cameras;

namespace Tactorix.Ui.Effects.DevTools;

/// <summary>Shakes its item, to try a preset out.</summary>
public sealed class CameraShakeTester : SceneNode
{
    [Data] public string shake_id = "";

    private Vector3? _defaultPos;

    /// <exception cref="ArgumentException">No preset has the id.</exception>
    public Tween Shake()
    {
        var rest = _defaultPos ??= Transform.LocalPosition;
        var preset = CameraShakePreset.GetPresetById(shake_id) ?? throw new ArgumentException($"There is no shake \"{shake_id}\".");
        return Tween.Float(() => 0, time => Transform.LocalPosition = rest + preset.Evaluate(time), preset.Duration, preset.Duration).SetRealTime().SetTarget(this);
    }

    /// <summary>Takes the present place as the one at rest.</summary>
    public void UpdateDefault() => _defaultPos = Transform.LocalPosition;
}
