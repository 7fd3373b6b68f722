using Tactorix.Net;

namespace Tactorix.Assets.Loaders;

/// <summary>Loads the picture of the sprite widget on its item from a package.</summary>
public class SpriteAtlasLoader : SceneNode
{
    [Data] private bool dontLoadOnStart;

    /// <summary>Name of the picture; if empty, the widget's sprite name is used.</summary>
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

    /// <summary>Waits for the list of packages if necessary. If loading fails, the widget keeps its current sprite.</summary>
    /// <param name="onComplete">Runs in both cases, unless this component is destroyed or another picture is requested meanwhile.</param>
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

    /// <summary>Unloads the picture. Call it when the window closes.</summary>
    public void UnloadElement(string spriteName) => BackgroundAssetManager.Instance.UnloadElement(spriteName);

    protected override void OnStarted()
    {
        if (!dontLoadOnStart)
            LoadAtlas(loadSpriteName);
    }
}
