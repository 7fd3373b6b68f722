using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One trophy: a campaign reward track that runs for a time.</summary>
[Table("Trophies")]
public sealed class TrophyConfigLoadData
{
    [Cell(Integer, Required = true)] public List<string> id { get; set; } = null!;
    [Cell(Integer, Required = true)] public List<string> duration { get; set; } = null!; // length of the trophy in seconds
    [Cell(Integer, Required = true), RefersTo("BankItems")] public List<string> premium_lot_id { get; set; } = null!; // id of the bank lot that sells the trophy's premium track
    public List<string> unlock_type { get; set; } = null!;
    public List<string> unlock_value { get; set; } = null!;
    [Cell(Integer, Default = "86400")] public List<string> nearend_duration { get; set; } = null!; // seconds before the trophy's end from which its timer is shown as ending soon
}
