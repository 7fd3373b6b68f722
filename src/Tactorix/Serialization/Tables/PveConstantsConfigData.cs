namespace Tactorix.Serialization.Tables;

/// <summary>Named constants of campaign fights.</summary>
[Table("PveConstants")]
public sealed class PveConstantsConfigData
{
    [Cell(Required = true)] public List<string> name = null!;
    public List<string> value = null!;
}
