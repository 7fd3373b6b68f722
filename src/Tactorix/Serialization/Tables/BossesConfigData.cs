namespace Tactorix.Serialization.Tables;

/// <summary>The host of an enemy army in the campaign.</summary>
[Table("Bosses")]
public sealed class BossesConfigData
{
    [Cell(Required = true)] public List<string> id { get; set; } = null!;
    [Cell(Required = true)] public List<string> image { get; set; } = null!;
    public List<string> portrait_image { get; set; } = null!;
    public List<string> appear_effect { get; set; } = null!;
    public List<string> disappear_effect { get; set; } = null!;
    [Cell(List = ',')] public List<string> greet_sounds { get; set; } = null!;
    [Cell(List = ',')] public List<string> victory_sounds { get; set; } = null!;
    [Cell(List = ',')] public List<string> farewell_sounds { get; set; } = null!;
    [Cell(List = ',')] public List<string> new_slot_sounds { get; set; } = null!;
    [Cell(Required = true), OneOf(CellWords.Rarities)] public List<string> rarity { get; set; } = null!;
}
