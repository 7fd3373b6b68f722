using System.Numerics;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.View.Effects.Skills;

/// <summary>Places effects on units and cells. The tag of an effect's root can change the default placement.</summary>
public static class EffectAnimationUtils
{
    public const float EFFECT_POS_OFFSET = 20;

    private const string NotRotate = "fx_not_rotate", NotRotateAndScale = "fx_not_rotate_and_scale",
        PivotScale = "fx_pivot_scale", AngleRotate = "fx_angle_rotate";

    private static CachedService<IEffectManager> _effects;

    /// <summary>Places a one-shot effect on a unit. Returns null if the effect or the unit is not available.</summary>
    /// <param name="stayInWorld">The effect stays behind when the unit moves.</param>
    /// <param name="source">The unit that caused the effect. The effect faces away from it.</param>
    public static SceneItem? PlaceStandardEffect(string effectName, bool stayInWorld, IFieldUnit unit, IFieldElement? source)
    {
        if (!TryGetPicture(unit, out var picture) || _effects.Value?.GetEffect(effectName, useDummy: true).Live() is not { } effect)
            return null;
        var rotatable = CanParentByRotatableContainer(effect.Tag);
        var container = picture.GetEffectContainer(rotatable)!.Transform;
        var place = Place(effect, container, stayInWorld ? picture.transform!.Parent! : container, picture);
        if (rotatable)
            place.LocalRotation = Quaternion.Identity;
        var scale = stayInWorld ? Vector3.Abs(container.LossyScale) : Vector3.One;
        var mirrored = !rotatable && ShouldRotateEffect(effect.Tag) && source is { } from && from.GetPosition().isValid
            && (ReferenceEquals(unit, from) ? picture.facing == Facing.Left : unit.GetPosition().x < from.GetPosition().x);
        place.LocalScale = mirrored ? scale * new Vector3(-1, 1, 1) : scale;
        return effect;
    }

    /// <summary>Places an effect that stays on the unit until its handler is disposed or another effect of that name replaces it.</summary>
    public static EffectHandler? PlaceBuffEffect(string effectName, IFieldUnit unit, IFieldElement source)
    {
        if (!TryGetPicture(unit, out var picture) || _effects.Value?.GetEffect(effectName, useDummy: true).Live() is not { } effect)
            return null;
        var rotatable = CanParentByRotatableContainer(effect.Tag);
        var container = picture.GetEffectContainer(rotatable)!.Transform;
        var place = Place(effect, container, container, picture);
        if (rotatable)
            place.LocalRotation = Quaternion.Identity;
        var mirrored = !rotatable && ShouldRotateEffect(effect.Tag) && unit.GetPosition().x > source.GetPosition().x;
        place.LocalScale = new(mirrored ? -1 : 1, 1, 1);
        var handler = new EffectHandler(effect);
        picture.AddActiveBuffEffect(effectName, handler);
        return handler;
    }

    /// <summary>Places an effect on a cell.</summary>
    public static SceneItem? PlaceFieldEffect(string effectName, Transform parent, BattlePosition position, IBattlefieldVisual fieldVisual)
    {
        if (_effects.Value?.GetEffect(effectName, useDummy: true).Live() is not { } effect)
            return null;
        effect.Transform.SetParent(parent, keepWorld: false);
        effect.Transform.Position = fieldVisual.GetCellPosition(position);
        return effect;
    }

    /// <summary>Returns the vertical offset, which is higher on larger units.</summary>
    public static float GetYOffsetByScale(float scale, string tag) =>
        tag is PivotScale or NotRotateAndScale ? -EFFECT_POS_OFFSET : (scale - 1) * EFFECT_POS_OFFSET;

    public static bool ShouldRotateEffect(string tag) => tag is not (NotRotate or NotRotateAndScale);

    public static bool CanParentByRotatableContainer(string tag) => tag == AngleRotate;

    public static FreezeShaderType GetFreezeTypeByString(string text) => text switch
    {
        "stun" => FreezeShaderType.Stun,
        "poison" => FreezeShaderType.Poison,
        _ => FreezeShaderType.Freeze,
    };

    /// <summary>Returns whether the name of a status animation is a tint rather than an effect.</summary>
    public static bool IsTint(string animationName) => !animationName.StartsWith("fx_", StringComparison.Ordinal);

    internal static bool TryGetPicture(IFieldUnit unit, out IUnitAnimator picture)
    {
        picture = unit.GetAnimator()!;
        return !FightUtils.IsNull(picture) && picture.transform != null;
    }

    private static Transform Place(SceneItem effect, Transform at, Transform parent, IUnitAnimator picture)
    {
        var place = effect.Transform;
        place.SetParent(parent, keepWorld: false);
        place.Position = at.Position + new Vector3(0, GetYOffsetByScale(picture.transform!.LocalScale.Y, effect.Tag), 0);
        return place;
    }
}
