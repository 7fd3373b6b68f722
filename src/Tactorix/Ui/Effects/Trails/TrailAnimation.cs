using System.Numerics;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.View;
using Tactorix.Ui.Effects.Particles;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Ui.Effects.Trails;

/// <summary>
/// Flies volleys of trails along curved paths to a destination. An instance can be reused for further volleys of its preset.
/// </summary>
public sealed class TrailAnimation
{
    private const string PresetFolder = "TrailPresets/";

    private readonly TrailPreset _preset;
    private readonly IEffectManager _effects;

    /// <param name="effectsStartPoolSize">Number of trails that usually fly at once.</param>
    /// <exception cref="ArgumentException">The preset does not exist or has no path.</exception>
    public TrailAnimation(string preset_id, int effectsStartPoolSize)
    {
        _preset = GetPreset(preset_id);
        _effects = Locator.GetService<IEffectManager>() ?? throw new InvalidOperationException("Nobody has effects to lend");
        foreach (var effect in new[] { _preset.startEffect, _preset.trailEffect, _preset.reachDestinationEffect })
        {
            if (effect.Length > 0)
                _effects.LoadEffect(effect, effectsStartPoolSize);
        }
    }

    /// <summary>Flies one trail from each start point. The preset defines the coordinate spaces.</summary>
    /// <param name="destinationParent">
    /// Parent of the arrival effect. If null, the trails' parent; the same holds for <paramref name="startParent"/>.
    /// </param>
    /// <param name="onEachArrival">Runs for each trail that arrives.</param>
    /// <returns>Resolves when the last trail has arrived.</returns>
    public IPromise Animate(
        IReadOnlyList<Vector3> startPoints, Vector3 destinationPoint, Transform trailParent,
        Transform? destinationParent = null, Transform? startParent = null, Action? onEachArrival = null)
    {
        var arrived = new Deferred();
        if (startPoints.Count == 0)
            return arrived.Resolve();
        var destination = ConvertPoint(destinationPoint, _preset.targetPointSpace, _preset.effectSpace);
        var (left, curves) = (startPoints.Count, _preset.traectoryCurves);
        var curve = EngineRandom.Int(0, curves.Count);
        foreach (var point in startPoints)
        {
            var start = ConvertPoint(point, _preset.inputPointSpace, _preset.effectSpace);
            Place(_preset.startEffect, start, startParent.Live() ?? trailParent);
            Fly(Place(_preset.trailEffect, start, trailParent), start, destination, curves[curve], () =>
            {
                onEachArrival?.Invoke();
                if (--left > 0)
                    return;
                Place(_preset.reachDestinationEffect, destination, destinationParent.Live() ?? trailParent);
                PlaySound();
                arrived.Resolve();
            });
            curve = _preset.cycleCurves ? (curve + 1) % curves.Count : EngineRandom.Int(0, curves.Count);
        }
        return arrived;
    }

    /// <summary>Returns the point at the same screen position and camera depth in the other space.</summary>
    internal static Vector3 ConvertPoint(Vector3 point, CoordSpace from, CoordSpace to) =>
        from == to ? point : GetCamera(to).ScreenToWorld(GetCamera(from).WorldToScreen(point));

    /// <summary>Returns the unit vector to the left of the flight direction.</summary>
    internal static Vector3 GetNormal(Vector3 start, Vector3 destination)
    {
        var side = Vector3.Cross(destination - start, new(0, 0, -1));
        return side.LengthSquared() > 0 ? Vector3.Normalize(side) : Vector3.Zero;
    }

    private static TrailPreset GetPreset(string id)
    {
        var preset = Resources.Load<TrailPreset>(PresetFolder + id) ?? throw new ArgumentException($"Failed to load preset {id}");
        return preset.traectoryCurves.Count > 0 ? preset : throw new ArgumentException($"The trails of {id} have no path");
    }

    private static Camera GetCamera(CoordSpace space) => space switch
    {
        CoordSpace.Window => WindowManager.instance.windowCamera,
        CoordSpace.Battle3D => Locator.Require<IBattleObjectEssentials>().GetCameraProvider().battle3DCamera,
        _ => throw new ArgumentException($"No camera for space {space}"),
    };

    private void Fly(SceneItem? trail, Vector3 start, Vector3 destination, Curve curve, Action onArrived)
    {
        var (progress, time, normal) = (0f, MyUtil.GetDuration(curve), GetNormal(start, destination));
        Tween.Float(() => progress, Move, 1, time).SetDelay(_preset.startDelay).SetEase(_preset.animationEase).OnKill(() =>
        {
            if (_preset.disappearDelay > 0)
                Initializer.WaitForSeconds(_preset.disappearDelay, () => _effects.PushEffect(trail));
            else
                _effects.PushEffect(trail);
            onArrived();
        });

        void Move(float value)
        {
            progress = value;
            if (trail != null)
                trail.Transform.Position = Vector3.Lerp(start, destination, value) + normal * curve.At(value * time);
        }
    }

    /// <summary>Returns null without an effect, or when the parent was destroyed during the flight.</summary>
    private SceneItem? Place(string effect, Vector3 at, Transform parent)
    {
        if (effect.Length == 0 || parent == null || _effects.GetEffect(effect, useDummy: true).Live() is not { } item)
            return null;
        item.Transform.SetParent(parent, keepWorld: true);
        item.Transform.Position = at;
        MyUtil.SetLayerRecursively(item, parent.Owner.Layer);
        item.SetActive(true);
        if (_preset.effectSpace == CoordSpace.Window)
            PanelOrder.PutOver(item);
        return item;
    }

    private void PlaySound()
    {
        if (_preset.soundPlayDelay > 0)
            Initializer.WaitForSeconds(_preset.soundPlayDelay, () => AudioLibrary.TrailSounds.PlayTrailSound(_preset.soundName));
        else
            AudioLibrary.TrailSounds.PlayTrailSound(_preset.soundName);
    }
}
