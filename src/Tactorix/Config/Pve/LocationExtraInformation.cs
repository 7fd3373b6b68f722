namespace Tactorix.Config.Pve;

/// <summary>How a place of the map looked in the older form of sectors. Its sprite is not kept.</summary>
/// <remarks>Not used yet. For tools that read such sectors.</remarks>
public sealed class LocationExtraInformation(string background, string blueprints, bool hidden)
{
    public const string defaultBlueprintName = "", defaultBlueprintBG = "", defaultLocSprite = "";

    public string locationSprite = defaultLocSprite;
    public string locationBG = background;
    public string locationBlueprints = blueprints;
    public bool isHided = hidden;
}
