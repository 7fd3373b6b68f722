using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One trophy: a campaign reward track that runs for a time.</summary>
[Table("Trophies")]
public sealed class TrophyConfigLoadData
{
    [Cell(Integer, Required = true)] public List<string> id = null!;
    [Cell(Integer, Required = true)] public List<string> duration = null!; // length of the trophy in seconds
    [Cell(Integer, Required = true), RefersTo("BankItems")]
    public List<string> premium_lot_id = null!; // id of the bank lot that sells the trophy's premium track
    public List<string> unlock_type = null!;
    public List<string> unlock_value = null!;
    [Cell(Integer, Default = "86400")]
    public List<string> nearend_duration = null!; // seconds before the trophy's end from which its timer is shown as ending soon
}
