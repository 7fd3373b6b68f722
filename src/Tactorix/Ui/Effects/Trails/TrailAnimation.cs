using System.Numerics;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.View;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Ui.Effects.Trails;

/// <summary>Lets effects fly from many places to one.</summary>
public sealed class TrailAnimation
{
    private readonly TrailPreset _preset;
    private readonly IEffectManager? _effectManager = Locator.GetService<IEffectManager>();

    /// <param name="preset_id">A file of "TrailPresets".</param>
    /// <param name="effectsStartPoolSize">How many trails usually fly at once.</param>
    public TrailAnimation(string preset_id, int effectsStartPoolSize)
    {
        _preset = Resources.Load<TrailPreset>("TrailPresets/" + preset_id) ?? throw new ArgumentNullException(null, $"Failed to load preset {preset_id}");
        foreach (var effect in new[] { _preset.startEffect, _preset.trailEffect, _preset.reachDestinationEffect })
        {
            if (effect.Length > 0)
                _effectManager?.LoadEffect(effect, effectsStartPoolSize);
        }
    }

    /// <summary>Resolves when the last trail has arrived.</summary>
    /// <param name="destinationParent">Of the effect there; <paramref name="trailParent"/> when missing, as for the starts.</param>
    public IPromise Animate(
        IReadOnlyList<Vector3> startPoints, Vector3 destinationPoint, Transform trailParent, Transform? destinationParent = null, Transform? startParent = null)
    {
        var arrived = new Deferred();
        if (startPoints.Count == 0)
            return arrived.Resolve();
        var destination = ConvertPoint(destinationPoint, _preset.targetPointSpace, _preset.effectSpace);
        var (left, curve) = (startPoints.Count, EngineRandom.Int(0, _preset.traectoryCurves.Count));
        foreach (var point in startPoints)
        {
            var start = ConvertPoint(point, _preset.inputPointSpace, _preset.effectSpace);
            Place(_preset.startEffect, start, startParent.Live() ?? trailParent);
            Fly(start, destination, _preset.traectoryCurves[curve], trailParent).Done(() =>
            {
                if (--left > 0)
                    return;
                Place(_preset.reachDestinationEffect, destination, destinationParent.Live() ?? trailParent);
                PlaySound();
                arrived.Resolve();
            });
            curve = _preset.cycleCurves ? (curve + 1) % _preset.traectoryCurves.Count : EngineRandom.Int(0, _preset.traectoryCurves.Count);
        }
        return arrived;
    }

    /// <summary>To the point that is seen at the same spot of the screen.</summary>
    public static Vector3 ConvertPoint(Vector3 point, CoordSpace from, CoordSpace to) =>
        from == to || GetCamera(from).Live() is not { } here || GetCamera(to).Live() is not { } there ? point : there.ScreenToWorld(here.WorldToScreen(point));

    /// <summary>To the left of a flight, as it is seen.</summary>
    public static Vector3 GetNormal(Vector3 start, Vector3 destination)
    {
        var way = destination - start;
        return way.X == 0 && way.Y == 0 ? Vector3.Zero : Vector3.Normalize(new(-way.Y, way.X, 0));
    }

    private static Camera? GetCamera(CoordSpace space) => space switch
    {
        CoordSpace.Window => WindowManager.instance.windowCamera,
        CoordSpace.Battle3D => Locator.GetService<IBattleObjectEssentials>()?.GetCameraProvider().battle3DCamera,
        _ => throw new ArgumentException($"No camera for space {space}", nameof(space)),
    };

    /// <summary>Resolves also when the trail is lost on its way, with the scene for instance.</summary>
    private IPromise Fly(Vector3 start, Vector3 destination, Curve curve, Transform parent)
    {
        var arrived = new Deferred();
        if (Place(_preset.trailEffect, start, parent).Live() is not { } trail)
            return arrived.Resolve();
        var (aside, progress) = (GetNormal(start, destination), 0f);
        Tween.Float(() => 0, share => progress = share, 1, curve.Length).SetDelay(_preset.startDelay).SetEase(_preset.animationEase).SetTarget(trail)
            .OnStep(() => trail.Transform.Position = Vector3.Lerp(start, destination, progress) + aside * curve.At(progress * curve.Length))
            .OnKill(() =>
            {
                if (_preset.disappearDelay > 0)
                    Initializer.WaitForSeconds(_preset.disappearDelay, () => _effectManager?.PushEffect(trail));
                else
                    _effectManager?.PushEffect(trail);
                arrived.Resolve();
            });
        return arrived;
    }

    private SceneItem? Place(string effectName, Vector3 at, Transform parent)
    {
        if (effectName.Length == 0 || _effectManager?.GetEffect(effectName, useDummy: true).Live() is not { } effect)
            return null;
        effect.Transform.SetParent(parent, keepWorld: false);
        MyUtil.SetLayerRecursively(effect, parent.Owner.Layer);
        effect.Transform.Position = at;
        return effect;
    }

    private void PlaySound()
    {
        if (_preset.soundName.Length == 0)
            return;
        if (_preset.soundPlayDelay > 0)
            Initializer.WaitForSeconds(_preset.soundPlayDelay, () => AudioLibrary.TrailSounds.PlayTrailSound(_preset.soundName));
        else
            AudioLibrary.TrailSounds.PlayTrailSound(_preset.soundName);
    }
}
