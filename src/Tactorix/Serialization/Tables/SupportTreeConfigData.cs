namespace Tactorix.Serialization.Tables;

/// <summary>One subject of the support window.</summary>
[Table("SupportTree")]
public sealed class SupportTreeConfigData
{
    [Cell(Required = true)] public List<string> name = null!;
    [Cell(Default = "0")] public List<string> parent_name = null!; // "0" is the top of the tree
    public List<string> link = null!;
}
