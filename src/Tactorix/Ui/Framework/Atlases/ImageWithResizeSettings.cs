/*
 * Places an icon by its sprite name, from a list of special placements or else from the layout
 * found at the first Init. The canvas class falls back separately for size, position and rotation,
 * the widget class only when the name has no entry at all. The two share no state.
 */
using System.Numerics;

namespace Tactorix.Ui.Framework.Atlases;

/// <summary>A place on a canvas for icons of many shapes: a tall chest needs another size than a coin.</summary>
public sealed class ImageWithResizeSettings : SceneNode
{
    // From the blueprint.
    private readonly List<UIUtils.SpriteResizeInfoCnvs> _iconsInfo = [];
    private CanvasImage image = null!;

    /// <summary>
    /// Taken once, before Init changes anything; taken later, it could hold the previous icon's
    /// placement.
    /// </summary>
    private (Vector2 Size, Vector3 Position, Quaternion Rotation)? _default;

    public CanvasImage Image => image;

    public void Init(string spriteName)
    {
        var rect = (RectTransform)image.Transform;
        var (size, position, rotation) = _default ??= (rect.SizeDelta, rect.LocalPosition, rect.LocalRotation);
        if (AtlasesCollectionLoader.GetSpriteByName(spriteName).Live() is not { } sprite)
        {
            MyUtil.ThrowExceptionOnDevOrLogError(
                $"icon ({spriteName}) is null! exception! path {Transform.GetHierarchyPath()}", showErrorWindow: true);
            // The previous picture and its placement stay.
            return;
        }
        image.Sprite = sprite;
        var own = _iconsInfo.Find(info => info.spriteName == spriteName) ?? new();
        rect.SizeDelta = own.size != default ? own.size : size;
        // Any component other than 0 makes the position count, but its Z is dropped: (0, 0, 5)
        // moves the icon to X 0, Y 0 at its present depth.
        rect.LocalPosition = own.pos != default ? own.pos with { Z = rect.LocalPosition.Z } : position;
        rect.LocalRotation = own.rotation != default ? Angles.ToRotation(own.rotation) : rotation;
    }
}

/// <summary>The same for a sprite widget.</summary>
public sealed class SpriteWithResizeSettings : SceneNode
{
    // From the blueprint.
    private readonly List<UIUtils.SpriteResizeInfo> iconsInfo = [];
    private SpriteWidget sprite = null!;

    private (Vector3 Scale, Vector3 Position)? _default;

    public SpriteWidget Sprite => sprite;

    public void Init(string spriteName)
    {
        var place = sprite.Transform;
        // Must precede the assignment below, which overwrites both values.
        _default ??= (place.LocalScale, place.LocalPosition);
        sprite.SpriteName = spriteName;
        (place.LocalScale, place.LocalPosition) =
            iconsInfo.Find(info => info.spriteName == spriteName) is { } own ? (new(own.scale, 1), own.pos with { Z = 1 }) : _default.Value;
    }
}
