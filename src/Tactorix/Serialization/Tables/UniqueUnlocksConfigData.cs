namespace Tactorix.Serialization.Tables;

/// <summary>A named unlock condition, built from others with "&amp;", "|" and brackets.</summary>
[Table("UniqueUnlocks")]
public sealed class UniqueUnlocksConfigData
{
    [Cell(Required = true)] public List<string> id { get; set; } = null!;
    [Cell(Required = true)] public List<string> unlock_type { get; set; } = null!; // the unlock types as an expression
    [Cell(Required = true)] public List<string> unlock_value { get; set; } = null!;
}
