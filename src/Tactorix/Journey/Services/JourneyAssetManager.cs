/*
 * Finds the campaign's pictures by name. Backgrounds load asynchronously through
 * BackgroundAssetManager; the other sprites are looked up at once in the atlases, and where the
 * interface wants a promise, FromAtlas wraps the result in one that is already resolved. Warlord
 * ids are first turned into image names by ImageOf.
 */
using System.Globalization;
using Tactorix.Assets.Loaders;
using Tactorix.Battle.Data.Warlords;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.Portraits;

namespace Tactorix.Journey.Services;

/// <summary>
/// Here the promise itself is null, not its result, so a caller has to test it before chaining on
/// it.
/// </summary>
public interface IRewardAssetManager
{
    /// <summary>Always null.</summary>
    IPromise<Sprite?>? GetResourceSprite(AbstractResource resource);

    /// <summary>Always null.</summary>
    IPromise<Sprite?>? GetRaritySprite(AbstractRarity rarity);
}

public interface IMonsterAssetManager : IRewardAssetManager
{
    IPromise<Sprite?> GetMonsterSprite(string monsterName);

    IPromise<Sprite?> GetWarlordSprite(int warlordId);

    /// <summary>Always null.</summary>
    Portrait? GetMonsterPortrait(string monsterName);

    Portrait? GetWarlordPortrait(string warlordName);

    Portrait GetWarlordPortrait(int warlordId);
}

/// <summary>The campaign's pictures. One that can't be had is null, also in a promise: none is rejected.</summary>
public interface IJourneyAssetManager : IMonsterAssetManager
{
    /// <summary>From a package; at once when it has been loaded before.</summary>
    IPromise<Sprite?> GetBackground(string spriteName);

    Sprite? GetResourceIcon(AbstractResource resource);

    Sprite? GetBackgroundLowRes(string sectorBgName);

    IPromise<Sprite?> GetBlurBackground(string sectorBgName);
}

/// <inheritdoc/>
public sealed class JourneyAssetManager : IJourneyAssetManager
{
    public IPromise<Sprite?> GetBackground(string spriteName)
    {
        var loaded = new Deferred<Sprite?>();
        // The loader's callback settles the promise with whatever it brings; a null sprite
        // resolves it as well.
        BackgroundAssetManager.Instance.LoadSprite(spriteName, sprite => loaded.Resolve(sprite), async: true);
        return loaded;
    }

    /// <summary>
    /// The enum member's name is the sprite's name, so renaming a member changes which icon is
    /// looked up.
    /// </summary>
    public Sprite? GetResourceIcon(AbstractResource resource) => AtlasesCollectionLoader.GetSpriteByName(resource.ToString());

    /// <summary>
    /// For "forest" this looks up "forest_lowres"; GetBlurBackground uses the bare name in the same
    /// atlases.
    /// </summary>
    public Sprite? GetBackgroundLowRes(string sectorBgName) => AtlasesCollectionLoader.GetSpriteByName(sectorBgName + "_lowres");

    public IPromise<Sprite?> GetBlurBackground(string sectorBgName) => FromAtlas(sectorBgName);

    public IPromise<Sprite?> GetMonsterSprite(string monsterName) => FromAtlas(monsterName);

    public IPromise<Sprite?> GetWarlordSprite(int warlordId) => FromAtlas(ImageOf(warlordId));

    public Portrait? GetMonsterPortrait(string monsterName) => null;

    public Portrait? GetWarlordPortrait(string warlordName) => JourneyWarlordPortraitsLoader.Instance.Live()?.GetPortrait(warlordName);

    /// <summary>
    /// Only describes the portrait: the sprite is not looked up, so a missing one does not show
    /// here as null.
    /// </summary>
    public Portrait GetWarlordPortrait(int warlordId) => new() { spriteName = ImageOf(warlordId), width = 100, height = 100 };

    public IPromise<Sprite?>? GetResourceSprite(AbstractResource resource) => null;

    public IPromise<Sprite?>? GetRaritySprite(AbstractRarity rarity) => null;

    private static IPromise<Sprite?> FromAtlas(string name) =>
        new Deferred<Sprite?>().Resolve(AtlasesCollectionLoader.GetSpriteByName(name));

    /// <summary>
    /// The helper takes ids as text, so 7 is asked for as "7". It must know the id, as Image is
    /// read straight from its answer.
    /// </summary>
    private static string ImageOf(int warlordId) =>
        WarlordsDataHelper.GetWarlordById(warlordId.ToString(CultureInfo.InvariantCulture)).Image;
}

public interface ICNVSAssetManager
{
    Sprite? GetSpriteByName(string spriteName);

    bool SpriteExists(string spriteName);
}

/// <remarks>Not used yet. For canvases of the campaign that take their sprites from a service.</remarks>
public sealed class CNVSAssetManager : ICNVSAssetManager
{
    public Sprite? GetSpriteByName(string spriteName) => AtlasesCollectionLoader.GetSpriteByName(spriteName);

    /// <summary>
    /// Does the whole lookup, so asking first and then getting the sprite searches twice.
    /// </summary>
    public bool SpriteExists(string spriteName) => GetSpriteByName(spriteName) != null;
}
