namespace Tactorix.Serialization.Tables;

/// <summary>Named constants of the game, of its infrastructure and of the campaign.</summary>
[Table("Constants")]
[Table("InfraConstants")]
[Table("JourneyConstants")]
public sealed class ConstantsConfigData
{
    [Cell(Required = true)] public List<string> name = null!;
    public List<string> value = null!;
}
