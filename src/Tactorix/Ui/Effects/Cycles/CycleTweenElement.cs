/*
 * Supplies ToAndFroElement with the vector to tween, which is the local scale or the local
 * position depending on tweenType. The base class drives the loop between DefaultParam and
 * TargetParam, both derived from the rest values that Recalculate stores. Recalculate must
 * therefore run while the item is at rest, or a halfway value becomes the new rest value.
 */
using System.Numerics;

namespace Tactorix.Ui.Effects.Cycles;

/// <summary>Animates an item's position or scale between its rest value and a target while enabled.</summary>
public sealed class CycleTweenElement : ToAndFroElement<Vector3>
{
    // Blueprints fill these by their names.
    [Data] private TweenType tweenType;
    [Data] private Vector3 tweenModifier;

    private Vector3 _defaultPosition, _defaultScale;

    public enum TweenType
    {
        Scale,
        Position,
    }

    public override Vector3 TweenParam
    {
        get => tweenType switch
        {
            TweenType.Scale => Transform.LocalScale,
            TweenType.Position => Transform.LocalPosition,
            _ => Vector3.Zero,
        };
        set
        {
            if (tweenType == TweenType.Scale)
                Transform.LocalScale = value;
            else if (tweenType == TweenType.Position)
                Transform.LocalPosition = value;
        }
    }

    public override Vector3 DefaultParam => tweenType switch
    {
        TweenType.Scale => _defaultScale,
        TweenType.Position => _defaultPosition,
        _ => Vector3.Zero,
    };

    /// <summary>
    /// Scale is multiplied per component and position is added, so "no change" is a modifier of 1
    /// for scale but 0 for position. A modifier of (2, 2, 1) turns scale (1, 1, 1) into (2, 2, 1).
    /// </summary>
    public override Vector3 TargetParam => tweenType switch
    {
        TweenType.Scale => _defaultScale * tweenModifier,
        TweenType.Position => _defaultPosition + tweenModifier,
        _ => Vector3.Zero,
    };

    /// <summary>Stores the current position and scale as the rest values.</summary>
    public void Recalculate() => (_defaultPosition, _defaultScale) = (Transform.LocalPosition, Transform.LocalScale);

    public void ResetParams() => (Transform.LocalPosition, Transform.LocalScale) = (_defaultPosition, _defaultScale);

    /// <summary>
    /// Killing the tween alone would leave the item halfway. StartTween also comes through here, so
    /// a restart begins at rest.
    /// </summary>
    public override void StopTween()
    {
        base.StopTween();
        ResetParams();
    }

    /// <summary>
    /// Must run before the first StartTween, because its reset would otherwise write the initial
    /// zero scale.
    /// </summary>
    protected override void OnCreated() => Recalculate();

    protected override Tween TweenTo(Vector3 value, float time) => Tween.Vector3(() => TweenParam, now => TweenParam = now, value, time);
}
