/*
 * Finds camera shakes by their id in a settings asset and turns the three curves of each into an
 * offset for a given time. The asset is loaded on the first lookup and shared through a static
 * field.
 */
using System.Numerics;

namespace Tactorix.Ui.Effects.Cameras;

public sealed class CameraShakePresets : SettingsAsset
{
    public List<CameraShakePreset> presets = [];
}

/// <summary>A named shake: how far it moves along each axis, in units over seconds.</summary>
public sealed class CameraShakePreset
{
    private static CameraShakePresets? _shakePresets;

    public string id = "";
    public Curve xAnimationCurve = new(), yAnimationCurve = new(), zAnimationCurve = new();

    /// <summary>Seconds.</summary>
    public float Duration => MathF.Max(xAnimationCurve.Length, MathF.Max(yAnimationCurve.Length, zAnimationCurve.Length));

    /// <summary>
    /// Null without the asset or a match; of presets with the same id, the first wins.
    /// </summary>
    public static CameraShakePreset? GetPresetById(string id)
    {
        if (_shakePresets == null)
            _shakePresets = Resources.Load<CameraShakePresets>("CameraShakePresets");
        return _shakePresets.Live()?.presets.Find(preset => preset.id == id);
    }

    public Vector3 Evaluate(float time) => new(xAnimationCurve.At(time), yAnimationCurve.At(time), zAnimationCurve.At(time));
}
