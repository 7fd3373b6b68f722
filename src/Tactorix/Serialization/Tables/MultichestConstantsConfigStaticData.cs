namespace Tactorix.Serialization.Tables;

/// <summary>Named constants of the cards after a match; unknown names are ignored.</summary>
[Table("MultichestConst")]
public sealed class MultichestConstantsConfigStaticData
{
    [Cell(Required = true)] public List<string> const_id = null!;
    public List<string> const_value = null!;
}
