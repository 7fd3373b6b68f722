namespace Tactorix.Ui.Framework.Atlases;

/// <summary>Finds canvas sprites by name in the built-in atlases.</summary>
public static class AtlasesCollectionLoader
{
    private static AtlasesCollection? Collection => Resources.Load<AtlasesCollection>("Blueprints/UIElements/AtlasesCollection");

    /// <summary>Null if there is no such sprite: an image then shows nothing.</summary>
    public static Sprite? GetSpriteByName(string spriteName) => Collection.Live()?.GetAnySprite(spriteName);

    public static SpriteAtlas? GetAtlasByAnySprite(string spriteName) => Collection.Live()?.GetAtlasByAnySprite(spriteName);
}
