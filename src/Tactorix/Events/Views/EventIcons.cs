using Tactorix.Assets.Packages;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.EventLooks;

namespace Tactorix.Events.Views;

/// <summary>The icons of the events' tabs.</summary>
internal static class EventIcons
{
    /// <summary>Shows an icon from the built-in atlases, or otherwise from a package, where the preset places it.</summary>
    public static void Set(CanvasImage image, CnvsSpriteLoader? loader, string name, IMiniEventIconsPreset preset)
    {
        var sprite = AtlasesCollectionLoader.GetSpriteByName(name);
        image.Sprite = sprite;
        if (sprite == null && loader != null)
        {
            image.Owner.SetActive(false);
            loader.LoadSprite(name, usePlaceholder: true, async: !IsStored(name)).Done(() => image.Live()?.Owner.SetActive(true));
        }
        var place = preset.GetIconData(name);
        image.Rect.AnchoredPosition = place.position;
        image.Rect.SizeDelta = place.size;
    }

    /// <summary>Whether a package is on the device, so that its picture can be had at once.</summary>
    public static bool IsStored(string name) => Locator.GetService<IBundleManager>()?.IsBundleLoadedToStorage(name) == true;
}
