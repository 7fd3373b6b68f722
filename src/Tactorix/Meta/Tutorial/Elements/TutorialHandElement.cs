using System.Numerics;
using Tactorix.Meta.Tutorial.Actions;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Meta.Tutorial.Elements;

/// <summary>The hand that shows what to press. The tip of its finger is its place.</summary>
[DefaultBlueprint("Blueprints/Tutorial/TutorialHandElement"), PoolSize(1)]
public sealed class TutorialHandElement : SceneNodeExt
{
    [Data] private Transform _transform = null!; // the picture; from the blueprint

    private Func<Vector3?>? _positionGetter;

    /// <summary>False while its target is hidden or covered.</summary>
    public bool IsPointing => _transform.Owner.ActiveInHierarchy;

    /// <param name="getter">Asked in each frame. While it knows no place, the hand hides.</param>
    public void SetPositionGetter(Func<Vector3?> getter)
    {
        _positionGetter = getter;
        Follow();
    }

    /// <summary>Mirrors the hand; false restores it.</summary>
    public void FlipSprite(bool flip)
    {
        if (flip)
            _transform.LocalScale *= new Vector3(-1, 1, 1);
    }

    protected override void OnFrame() => Follow();

    private void Follow()
    {
        var place = _positionGetter?.Invoke();
        _transform.Owner.SetActive(place != null);
        if (place is { } at)
            Transform.Position = at;
    }
}

/// <summary>What the actions that show a hand know of it.</summary>
public interface IHandData
{
    ObjectRelativePosition RelativePosition { get; set; }

    /// <summary>A hand without a scale can't be seen.</summary>
    Vector3 Scale { get; set; }

    bool ShouldFlip { get; set; }
}

/// <summary>Places the hand so that it points at an item, whichever camera draws the item.</summary>
public sealed class TutorialHandElementSpawner
{
    public TutorialHandElement? SpawnHandBlueprint(Transform root, IHandData data)
    {
        var hand = BlueprintCreator.CreateDefault<TutorialHandElement>(root, "tutorial_hand", usePool: true);
        if (hand == null)
            return null;
        var target = new TutorialTarget(data.RelativePosition, null, "Tutorial_TutorialHandElementSpawner");
        hand.SetPositionGetter(() => target.Find().Live() is { } item && CameraTools.FindCamera(item.Layer) != null
            ? CameraTools.ConvertCameraCoordinates(
                item.Layer, hand.Owner.Layer, item.Transform.Position + data.RelativePosition.Shift) with { Z = 0 }
            : null);
        hand.Transform.LocalScale = data.Scale;
        return hand;
    }
}

/// <summary>The hand that shows how to drag.</summary>
[DefaultBlueprint("Blueprints_A/Elements_A/TutorTrailHandElement"), PoolSize(1)]
public sealed class TutorialTrailHandElement : SceneNodeExt
{
    [Data] private Transform _transform = null!; // the picture; from the blueprint

    /// <inheritdoc cref="TutorialHandElement.FlipSprite"/>
    public void FlipSprite(bool flip)
    {
        if (flip)
            _transform.LocalScale *= new Vector3(-1, 1, 1);
    }
}
