using Tactorix.Assets.Loaders;
using Tactorix.Net;
using Tactorix.Startup;

namespace Tactorix.Ui.Framework.Atlases;

/// <summary>Loads a picture from a package into a canvas image: the blueprint's whenever the item is enabled, or one set by code.</summary>
public sealed class CnvsSpriteLoader : SceneNode
{
    // From the blueprint.
    private CanvasImage _targetImage = null!;
    private string _bundleName = "";

    /// <summary>The last requested picture; null before that, and once it is unloaded.</summary>
    private string? _wanted;

    /// <summary>Resolves when the picture is loaded, or can't be loaded; the image then stays unchanged.</summary>
    /// <param name="usePlaceholder">Shows the built-in sprite of that name while loading.</param>
    public IPromise LoadSprite(string bundleName, bool usePlaceholder = false, bool async = false)
    {
        _wanted = bundleName;
        if (usePlaceholder)
            SetSprite(AtlasesCollectionLoader.GetSpriteByName(bundleName));
        var arrived = new Deferred();
        BackgroundAssetManager.Instance.LoadSprite(bundleName, sprite =>
        {
            if (_wanted == bundleName) // otherwise a slow picture would replace a newer one
                SetSprite(sprite);
            arrived.Resolve();
        }, async);
        return arrived;
    }

    public void SetSprite(Sprite? sprite)
    {
        if (this != null && sprite != null)
            _targetImage.Sprite = sprite;
    }

    /// <summary>Empties the image, and releases the picture that the blueprint names.</summary>
    public void UnloadSprite()
    {
        if (_wanted == null)
            return;
        _wanted = null;
        _targetImage.Sprite = null;
        if (_bundleName.Length > 0)
            BackgroundAssetManager.Instance.UnloadElement(_bundleName);
    }

    protected override void OnEnabled()
    {
        if (_bundleName.Length == 0)
            return;
        if (GameSettings.loadFromAssets && StaticContentHandler.instance.IsReady)
            LoadOwn();
        else
            StaticContentHandler.instance.AddCallback(LoadOwn);
    }

    private void LoadOwn()
    {
        if (this != null)
            LoadSprite(_bundleName);
    }
}

public static class CnvsSpriteLoaderExtensions
{
    /// <param name="temporaryImageInAtlas">
    /// One of the game's own sprites, to show meanwhile. Without one the item is switched off, until the caller shows it.
    /// </param>
    public static IPromise LoadSprite(this CnvsSpriteLoader loader, string bundleName, bool async, string? temporaryImageInAtlas)
    {
        loader.Owner.SetActive(!temporaryImageInAtlas.IsNullOrEmpty());
        if (!temporaryImageInAtlas.IsNullOrEmpty())
            loader.SetSprite(AtlasesCollectionLoader.GetSpriteByName(temporaryImageInAtlas));
        return loader.LoadSprite(bundleName, usePlaceholder: false, async);
    }
}
