/*
 * Flies a burst of pooled icons: they spring from a common start to random hovering points,
 * bounce, then move to a world position. Prepare must run before Fly, because it stores the preset
 * and count and readies the clones of Example. Fly inserts one Flight per icon, and optionally a
 * Turn, at time 0 of a single sequence. When that sequence is killed, Complete clears the
 * callbacks, pushes the effect back to the pool and reports the end.
 */
using System.Numerics;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Motion;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Ui.Effects.Flights;

/// <summary>One burst of icons, started by <see cref="ResourceFlyController"/>.</summary>
[DefaultBlueprint("Blueprints/UIElements/ResourceFlyEffect"), PoolSize(3)]
public sealed class ResourceFlyEffect : SceneNodeExt
{
    private const float BounceHeight = 5;

    /// <summary>
    /// Kept between uses and only ever grown, so after a burst of 10 a burst of 4 reuses the first
    /// four and hides six.
    /// </summary>
    private readonly List<SpriteWidget> _items = [];

    private SpriteWidget Example = null!; // template of the icons
    private ResourceFlyEffectPreset _preset = null!;
    /// <summary>
    /// At least 1 after Prepare; ChoosePlace divides by it when the preset has no lanes.
    /// </summary>
    private int _count;

    /// <summary>Runs when the first icon arrives.</summary>
    public Action? FirstComplete { get; set; }

    /// <summary>Runs when all icons have arrived or the flight was cancelled.</summary>
    public Action? OnFlyComplete { get; set; }

    public void Prepare(string spriteName, int count, ResourceFlyEffectPreset preset)
    {
        if (count < 1)
            Log.Error($"ResourceFlyEffect count was {count}, it can't be less than 1");
        // A count below 1 is logged and then flown as one icon, so both callbacks still have a
        // flight to report.
        _count = Math.Max(1, count);
        _preset = preset;
        Example.Owner.SetActive(false);
        while (_items.Count < _count)
            _items.Add(Blueprint.Clone(Example, Example.Transform.Parent));
        for (var i = 0; i < _items.Count; i++)
        {
            var icon = _items[i];
            icon.Owner.SetActive(i < _count);
            // The previous use left the icons at its target and at their final scale, so both are
            // reset here.
            icon.Transform.LocalPosition = Vector3.Zero;
            icon.Transform.LocalScale = Example.Transform.LocalScale;
            icon.SpriteName = spriteName;
            icon.Width = (int)preset.Size.X;
            icon.Height = (int)preset.Size.Y;
        }
    }

    /// <param name="endPos">In the world.</param>
    /// <param name="scale">Final scale of the icons; 1 if null.</param>
    public void Fly(Vector3 endPos, Vector2? scale = null)
    {
        var flights = new Sequence();
        var size = new Vector3(scale ?? Vector2.One, 0);
        // Leaves out Delay and the start delay of each icon. With the default timings it is 0.15 +
        // 0.1 + 2 * 0.05 + 0.3 = 0.65 s, while icon 0 needs 0.85 s to arrive.
        var time = _preset.Step1 + _preset.Step2 + 2 * _preset.BounceHalftime + _preset.FlyTime;
        for (var i = 0; i < _count; i++)
        {
            var icon = _items[i].Transform;
            // Undoes any turn left from an earlier use.
            icon.Rotation = Quaternion.Identity;
            var place = ChoosePlace(i);
            flights.Insert(0, Flight(icon, i, place, endPos));
            Tween.Scale(icon, size, time).SetEase(Ease.InQuint);
            if (_preset.EnableRotation)
                flights.Insert(0, Turn(icon, place.X < 0 && _preset.NegateRotationIfXIsLowerThanZero));
        }
        flights.OnKill(Complete);
    }

    /// <summary>Returns a random point in the icon's lane, in the upper half of the ring around the start.</summary>
    private Vector2 ChoosePlace(int icon)
    {
        var (min, max) = (_preset.MinRadius, _preset.MaxRadius);
        var lanes = _preset.Lanes > 0 ? _preset.Lanes : _count;
        // With MaxRadius 200 and 4 lanes each lane is 100 wide: icon 0 gets x from -200 to -100,
        // icon 3 from 100 to 200, and icon 4 starts again at the left.
        var width = 2 * max / lanes;
        var left = -max + width * (icon % lanes);
        var x = EngineRandom.Float(left, left + width);
        // Height of the inner circle at x: for MinRadius 100 and x = 60 it is 80. Beyond the inner
        // circle the root would be negative, so the lower limit becomes 0.
        var inner = _preset.IgnoreDoubleTraceFly ? 0 : MathF.Sqrt(MathF.Max(0, min * min - x * x));
        return new(x, EngineRandom.Float(inner, MathF.Sqrt(MathF.Max(0, max * max - x * x))));
    }

    private Sequence Flight(Transform icon, int index, Vector2 place, Vector3 target)
    {
        var peak = place * _preset.PeakMult;
        // Neighbouring icons take different curves: one eases horizontally, the next vertically.
        var (across, up) = _preset.IgnoreDoubleTraceFly ? (_preset.FlyEase, _preset.FlyEase)
            : index % 2 == 1 ? (_preset.FlyEase, Ease.Linear) : (Ease.Linear, _preset.FlyEase);
        // The burst uses local positions, the last leg world positions. The first interval
        // staggers the icons: with the default 0.02 s, icon 3 starts after 0.06 s.
        var flight = new Sequence()
            .AppendInterval(_preset.Step1ItemDelay * index)
            .Append(Tween.LocalMoveX(icon, peak.X, _preset.Step1).SetEase(Ease.Linear))
            .Join(Tween.LocalMoveY(icon, peak.Y, _preset.Step1).SetEase(_preset.Step1Ease))
            .Append(Tween.LocalMoveX(icon, place.X, _preset.Step2).SetEase(Ease.Linear))
            .Join(Tween.LocalMoveY(icon, place.Y, _preset.Step2).SetEase(_preset.Step2Ease))
            .Append(Tween.LocalMoveY(icon, place.Y + BounceHeight, _preset.BounceHalftime).SetEase(Ease.Linear))
            .Append(Tween.LocalMoveY(icon, place.Y, _preset.BounceHalftime).SetEase(Ease.Linear))
            .AppendInterval(_preset.Delay)
            .Append(Tween.MoveX(icon, target.X, _preset.FlyTime).SetEase(across))
            .Join(Tween.MoveY(icon, target.Y, _preset.FlyTime).SetEase(up));
        // Icon 0 has no start delay, so with a positive Step1ItemDelay it arrives first.
        flight.AppendCallback(() => Arrive(icon, index == 0));
        return flight;
    }

    /// <summary>Hides an icon that has arrived, so that it does not cover the target while others still fly.</summary>
    private void Arrive(Transform icon, bool isFirst)
    {
        icon.Live()?.Owner.SetActive(false); // its parent may have been destroyed during the flight
        if (isFirst)
            FirstComplete?.Invoke();
    }

    private Tween Turn(Transform icon, bool mirrored) => TransformAnimationExtensions
        .Spin(icon, _preset.XRotationCurve, _preset.YRotationCurve, _preset.ZRotationCurve, _preset.Step1 + _preset.Step2, mirrored)
        .SetEase(Ease.Linear);

    private void Complete()
    {
        // Copied before the push, since the pool may then hand this instance to a user who sets
        // new callbacks. The handler runs last, so it can start another burst.
        var onFlyComplete = OnFlyComplete;
        FirstComplete = null;
        OnFlyComplete = null;
        if (this != null)
            InstantiateHelper.Push(this);
        onFlyComplete?.Invoke();
    }
}
