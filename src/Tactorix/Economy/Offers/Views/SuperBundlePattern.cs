using Tactorix.Assets.Packages;
using Tactorix.Ui.Framework.Atlases;

namespace Tactorix.Economy.Offers.Views;

/// <summary>The backdrop that a special offer shows behind its page.</summary>
/// <param name="BackgroundName">The name of the offer's look: "winter_sale" uses the backdrop of "winter".</param>
public readonly record struct SuperBundleInfo(bool IsActive, string BackgroundName)
{
    public const string SpriteNamePrefix = "bg_uniq_for_super_bundles_";

    public static SuperBundleInfo Empty => new(false, "");

    public string GetSpriteName() => SpriteNamePrefix + BackgroundName.Split('_')[0];
}

/// <summary>Shows the backdrop.</summary>
public sealed class SuperBundlePattern : SceneNode
{
    private CnvsSpriteLoader _loader = null!; // from the blueprint

    public void Init(SuperBundleInfo info)
    {
        Owner.SetActive(info.IsActive);
        if (!info.IsActive || info.BackgroundName.Length == 0)
            return;
        var name = info.GetSpriteName();
        _loader.LoadSprite(name, usePlaceholder: false, async: Locator.GetService<IBundleManager>()?.IsBundleLoadedToStorage(name) != true);
    }
}
