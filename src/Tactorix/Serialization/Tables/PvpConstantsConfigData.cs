namespace Tactorix.Serialization.Tables;

/// <summary>Named constants of matches between players; unknown names are ignored.</summary>
[Table("PvPConst")]
public sealed class PvpConstantsConfigData
{
    [Cell(Required = true)] public List<string> name = null!;
    public List<string> value = null!;
}
