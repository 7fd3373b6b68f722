using System.Numerics;

namespace Tactorix.Ui.Framework.Motion;

/// <summary>Predefined animations. Those named "relative" use local positions, the others world positions.</summary>
public static class TransformAnimationExtensions
{
    /// <summary>A curved way: sideways with one ease, upwards with another.</summary>
    public static Sequence GetDoubleTween(Transform target, Vector2 endPosition, Ease xEase, Ease yEase, float time, bool relative)
    {
        var x = relative ? Tween.LocalMoveX(target, endPosition.X, time) : Tween.MoveX(target, endPosition.X, time);
        var y = relative ? Tween.LocalMoveY(target, endPosition.Y, time) : Tween.MoveY(target, endPosition.Y, time);
        return new Sequence().Insert(0, x.SetEase(xEase)).Insert(0, y.SetEase(yEase));
    }

    /// <summary>The same way, spinning as in <see cref="GetTweenCurveRotation"/>.</summary>
    public static Sequence GetDoubleTweenWithRotation(
        Transform target, Vector2 endPosition, Ease xEase, Ease yEase,
        Curve xCurve, Curve yCurve, Curve zCurve, float time, bool relative) =>
        GetDoubleTween(
            target, endPosition, xEase, yEase, time, relative).Insert(0, Spin(target, xCurve, yCurve, zCurve, time, negate: false));

    /// <summary>Spins in the world. The curves run from 0 to 1 and count whole turns around their axes.</summary>
    /// <param name="negate">For the back of a thing: around the upright axis it turns backwards, and half a turn ahead.</param>
    public static Sequence GetTweenCurveRotation(
        Transform target, Curve xCurve, Curve yCurve, Curve zCurve, float time, bool negate = false) =>
        new Sequence().Append(Spin(target, xCurve, yCurve, zCurve, time, negate));

    /// <param name="saveZ">Ends as far back as the target is now.</param>
    public static Tween GetMoveTween(Transform target, Vector3 endPosition, Ease ease, float time, bool relative, bool saveZ = false)
    {
        if (saveZ)
            endPosition.Z = relative ? target.LocalPosition.Z : target.Position.Z;
        return (relative ? Tween.LocalMove(target, endPosition, time) : Tween.Move(target, endPosition, time)).SetEase(ease);
    }

    /// <param name="endRotation">Degrees below the parent, reached the shortest way.</param>
    public static Tween GetRotateTween(Transform target, Vector3 endRotation, float time) =>
        Tween.Rotation(target, endRotation, time).SetEase(Ease.InCubic);

    /// <inheritdoc cref="GetRotateTween(Transform, Vector3, float)"/>
    public static Tween GetRotateTween(Transform target, Vector3 endRotation, float time, Curve curve) =>
        GetRotateTween(target, endRotation, time).SetEase(curve);

    public static Tween GetScaleTween(Transform target, Vector3 scale, Ease ease, float time) =>
        Tween.Scale(target, scale, time).SetEase(ease);

    /// <summary>Fades each active panel on the target and below it, from its own alpha.</summary>
    public static void TweenPanelsAlpha(Transform target, float targetAlpha, float time)
    {
        var panels = new List<Panel>();
        target.GetAllInChildren(panels, inactive: false);
        foreach (var panel in panels)
            panel.FadeTo(targetAlpha, time);
    }

    /// <summary>Shakes an item around its position, and restores it at the end.</summary>
    /// <param name="shakePower">1 reaches 10 units to the sides, 4 up and down.</param>
    /// <param name="lengthModifier">How many thousand jumps there are; the ease spreads them over the time.</param>
    public static Tween GetShakeTween(
        Transform target, float time, Ease ease, float shakePower, float lengthModifier, Action? onComplete = null) =>
        Jitter(target, time, shakePower, lengthModifier, onComplete).SetEase(ease);

    /// <inheritdoc cref="GetShakeTween(Transform, float, Ease, float, float, Action?)"/>
    public static Tween GetShakeTween(
        Transform target, float time, Curve curve, float shakePower, float lengthModifier, Action? onComplete = null) =>
        Jitter(target, time, shakePower, lengthModifier, onComplete).SetEase(curve);

    /// <summary>Shakes items sideways, every second one in the opposite direction. They end where the swing leaves them.</summary>
    /// <param name="period">How far the swing goes: 2π is there and back once.</param>
    public static Sequence GetShakeTween(IReadOnlyList<Transform?> items, float amplitude, float period, float time, Ease ease)
    {
        var all = new Sequence();
        for (var i = 0; i < items.Count; i++)
        {
            if (items[i].Live() is not { } item)
                continue;
            var (start, swing, angle) = (item.LocalPosition.X, i % 2 == 0 ? (Func<float, float>)MathF.Sin : MathF.Cos, 0f);
            all.Insert(0, Tween.Float(() => angle, Shake, period, time).SetEase(ease).SetTarget(item));

            void Shake(float to)
            {
                angle = to;
                item.LocalPosition = item.LocalPosition with { X = start + amplitude * swing(to) };
            }
        }
        return all;
    }

    internal static Tween Spin(Transform target, Curve x, Curve y, Curve z, float time, bool negate) =>
        Tween.Float(() => 0, t => target.Euler = 360 * new Vector3(x.At(t), negate ? y.At(1 - t) + 0.5f : y.At(t), z.At(t)), 1, time)
            .SetTarget(target);

    private static Tween Jitter(Transform target, float time, float power, float lengthModifier, Action? onComplete)
    {
        var (place, jumps) = (target.LocalPosition, (int)MathF.Round(lengthModifier * 1000));
        return Tween.Int(() => 0, Jump, jumps, time).SetTarget(target).OnStart(() => place = target.LocalPosition).OnComplete(() =>
        {
            target.LocalPosition = place;
            onComplete?.Invoke();
        });

        void Jump(int n)
        {
            if (jumps != 0)
                target.LocalPosition = place + power * new Vector3(10 * MathF.Sin(n), 4 * MathF.Cos(n), 0);
        }
    }
}
