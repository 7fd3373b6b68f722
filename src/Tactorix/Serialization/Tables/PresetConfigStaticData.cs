using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>A curve of numbers that quantities, prices and targets refer to.</summary>
[Table("Presets")]
public sealed class PresetConfigStaticData
{
    [Cell(Required = true)] public List<string> id = null!;
    [Cell(Number, List = ',', Required = true)] public List<string> key_values = null!;
    [Cell(Default = "1")]
    public List<string> levels_between = null!; // how many steps lie between two key values: one number, or "key value index:number" pairs
    [Cell(Default = "100%")]
    public List<string> linear_percent = null!; // how straight the curve runs between two key values: one number, or pairs
}
