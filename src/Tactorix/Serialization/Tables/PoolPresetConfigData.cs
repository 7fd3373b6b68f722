namespace Tactorix.Serialization.Tables;

/// <summary>How many monsters of each race and rarity the shop of a campaign round holds.</summary>
[Table("PoolPresets")]
public sealed class PoolPresetConfigData
{
    [Cell(Required = true)] public List<string> uid = null!;
    [Cell(List = ';', Required = true)] public List<string> fraction_pool_amounts = null!;
    [Cell(List = ';', Required = true)] public List<string> rarity_pool_amounts = null!;
}
