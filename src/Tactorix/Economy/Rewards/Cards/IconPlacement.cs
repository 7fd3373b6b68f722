/*
 * Finds the setting for a sprite by name and applies it to an icon, falling back to the caller's
 * defaults value by value. Apply sets the size of a canvas image and passes the rest to Place,
 * which works on any transform.
 */
using System.Numerics;
using static Tactorix.Ui.Framework.Atlases.UIUtils;

namespace Tactorix.Economy.Rewards.Cards;

/// <summary>Places a card's icon by the setting for its sprite. Size, position and rotation each use their default when zero.</summary>
internal static class IconPlacement
{
    public static SpriteResizeInfoCnvs? Find(List<SpriteResizeInfoCnvs> settings, string spriteName)
    {
        // The first entry with the name wins; later duplicates are ignored.
        foreach (var setting in settings)
            if (setting.spriteName == spriteName)
                return setting;
        return null;
    }

    public static void Apply(CanvasImage icon, SpriteResizeInfoCnvs? setting, Vector2 size, Vector3 position, Quaternion rotation)
    {
        icon.Rect.SizeDelta = setting != null && setting.size != default ? setting.size : size;
        Place(icon.Transform, setting?.pos ?? default, setting?.rotation ?? default, position, rotation);
    }

    public static void Place(Transform icon, Vector3 position, Vector3 degrees, Vector3 defaultPosition, Quaternion defaultRotation)
    {
        // A setting moves the icon only in X and Y: (5, -3, 9) on an icon at Z 2 gives (5, -3, 2).
        // The default position is taken whole, with its own Z.
        icon.LocalPosition = position != default ? position with { Z = icon.LocalPosition.Z } : defaultPosition;
        icon.LocalRotation = degrees != default ? Angles.ToRotation(degrees) : defaultRotation;
    }
}
