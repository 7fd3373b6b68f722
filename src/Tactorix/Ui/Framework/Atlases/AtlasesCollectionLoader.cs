namespace Tactorix.Ui.Framework.Atlases;

/// <summary>Finds pictures for canvases by name in the atlases that come with the game.</summary>
public static class AtlasesCollectionLoader
{
    private static AtlasesCollection? Collection => Resources.Load<AtlasesCollection>("Blueprints/UIElements/AtlasesCollection");

    /// <summary>Null if there is no such sprite: an image then shows nothing.</summary>
    public static Sprite? GetSpriteByName(string spriteName) => Collection.Live()?.GetAnySprite(spriteName);

    public static SpriteAtlas? GetAtlasByAnySprite(string spriteName) => Collection.Live()?.GetAtlasByAnySprite(spriteName);
}
