/*
 * Holds the looks and voice of each host by column, one host per index. Only id, image and rarity
 * must be filled; the two effects fall back to a default name.
 */
namespace Tactorix.Serialization.Tables;

/// <summary>The host of an enemy army in the campaign.</summary>
[Table("Bosses")]
public sealed class BossesConfigData
{
    [Cell(Required = true)] public List<string> id = null!;
    [Cell(Required = true), PackageName] public List<string> image = null!;
    /// <summary>
    /// Neither required nor given a default, so a host may come without a portrait.
    /// </summary>
    [SpriteName] public List<string> portrait_image = null!;
    [Cell(Default = "fx_host_come"), PackageName] public List<string> appear_effect = null!;
    [Cell(Default = "fx_host_go"), PackageName] public List<string> disappear_effect = null!;
    /// <summary>
    /// The four sound columns take comma lists, so one occasion can have several sounds.
    /// </summary>
    [Cell(List = ','), PackageName("host_")] public List<string> greet_sounds = null!;
    [Cell(List = ','), PackageName("host_")] public List<string> victory_sounds = null!;
    [Cell(List = ','), PackageName("host_")] public List<string> farewell_sounds = null!;
    [Cell(List = ','), PackageName("host_")] public List<string> new_slot_sounds = null!;
    [Cell(Required = true), OneOf(CellWords.Rarities)] public List<string> rarity = null!;
}
