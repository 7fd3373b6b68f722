using Tactorix.Net;

namespace Tactorix.Assets.Loaders;

/// <summary>Fetches the picture for the sprite widget on its item from a package.</summary>
public class SpriteAtlasLoader : SceneNode
{
    [Data] private bool dontLoadOnStart;

    /// <summary>The picture; empty for the one that the widget names.</summary>
    [Data] private string customSpriteName = "";

    private SpriteWidget? _sprite;
    private Action? _onComplete;

    public SpriteWidget Sprite
    {
        get
        {
            if (_sprite == null)
                _sprite = Get<SpriteWidget>()!;
            return _sprite;
        }
    }

    public string loadSpriteName => customSpriteName.Length > 0 ? customSpriteName : Sprite.SpriteName;

    /// <summary>Waits for the list of packages, if need be. The widget keeps what it shows when the picture can't be had.</summary>
    /// <param name="onComplete">Runs in either case, unless this is destroyed before or another picture is asked for.</param>
    public void LoadAtlas(string spriteName, bool async = false, Action? onComplete = null)
    {
        customSpriteName = spriteName;
        _onComplete = onComplete;
        if (!StaticContentHandler.instance.IsReady)
        {
            StaticContentHandler.instance.AddCallback(() =>
            {
                if (this != null && customSpriteName == spriteName)
                    LoadAtlas(spriteName, async: false, _onComplete);
            });
            return;
        }
        BackgroundAssetManager.Instance.LoadAtlasForSprite(spriteName, atlas =>
        {
            if (this == null || customSpriteName != spriteName)
                return;
            if (atlas == null)
                Log.Error("OnAtlasLoaded atlas == null for " + spriteName, this);
            else
            {
                Sprite.Atlas = atlas;
                Sprite.SpriteName = spriteName;
            }
            onComplete?.Invoke();
        }, async);
    }

    /// <summary>For windows that close: nobody shows the picture any more.</summary>
    public void UnloadElement(string spriteName) => BackgroundAssetManager.Instance.UnloadElement(spriteName);

    protected override void OnStarted()
    {
        if (!dontLoadOnStart)
            LoadAtlas(loadSpriteName);
    }
}
