using System.Numerics;
using Tactorix.Battle.View.Units;
using Tactorix.Ui.Effects.Texts;

namespace Tactorix.Ui.Framework.Pools;

/// <summary>Puts copies of a component class's template into the scene.</summary>
public static class BlueprintCreator
{
    /// <summary>
    /// Shows an object below a parent: on its layer, in the place that the template says. Null when the template is missing.
    /// </summary>
    /// <param name="usePool">Takes it from the pool: give it back with <see cref="InstantiateHelper.Push{T}"/>.</param>
    public static T? CreateDefault<T>(SceneNode parent, string? name = null, bool usePool = false)
        where T : SceneNode
    {
        var made = usePool ? InstantiateHelper.GetObject<T>() : InstantiateHelper.InstantiateObject<T>();
        if (made == null)
            return null;
        MyUtil.SetLayerRecursively(made.Owner, parent.Owner.Layer);
        made.Transform.SetParent(parent.Transform, keepWorld: false);
        if (name != null)
            made.Owner.Name = name;
        made.Owner.SetActive(true);
        return made;
    }

    /// <inheritdoc cref="CreateDefault{T}(SceneNode, string?, bool)"/>
    public static T? CreateDefault<T>(SceneItem parent, string? name = null, bool usePool = false)
        where T : SceneNode => CreateDefault<T>(parent.Transform, name, usePool);

    /// <summary>Creates a unit's figure. It takes the parent's layer, except for the elements floating above it.</summary>
    public static BattleUnitAnimator CreateFightMonster(Transform m_parent, string name, Vector3 synergyScaleContainer)
    {
        var picture = InstantiateHelper.GetObject<BattleUnitAnimator>().Live()
            ?? throw new InvalidOperationException("There is no template for units");
        picture.Transform.SetParent(m_parent, keepWorld: false);
        picture.Name = "monster_" + name;
        MyUtil.SetLayerRecursively(picture.Owner, m_parent.Owner.Layer);
        MyUtil.SetLayerRecursively(picture.OverlayContainer, Layers.Number("FieldMonsterElements"));
        picture.SetSynergyScale(synergyScaleContainer);
        return picture;
    }

    /// <summary>
    /// Creates a text that floats over an object, facing the player; it is still empty. Null when the template is missing.
    /// </summary>
    public static FlyText? CreateFlyText(SceneItem parent, Vector3 localPos, Vector3 localScale)
    {
        if (CreateDefault<FlyText>(parent, nameof(FlyText), usePool: true).Live() is not { } notice)
            return null;
        notice.Transform.Rotation = Quaternion.Identity;
        notice.Transform.LocalPosition = localPos;
        notice.Transform.LocalScale = localScale;
        return notice;
    }
}
