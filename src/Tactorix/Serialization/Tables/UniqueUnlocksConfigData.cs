namespace Tactorix.Serialization.Tables;

/// <summary>A named unlock condition, built from others with "&amp;", "|" and brackets.</summary>
[Table("UniqueUnlocks")]
public sealed class UniqueUnlocksConfigData
{
    [Cell(Required = true)] public List<string> id = null!;
    [Cell(Required = true)] public List<string> unlock_type = null!; // the unlock types as an expression
    [Cell(Required = true)] public List<string> unlock_value = null!;
}
