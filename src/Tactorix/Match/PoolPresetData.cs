using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Serialization.Tables;

namespace Tactorix.Match;

/// <summary>How many monsters of each race and rarity the shop of a campaign fight draws from.</summary>
public interface IPoolPresetData
{
    string Uid { get; }
    IReadOnlyDictionary<Race, int> FractionPoolAmounts { get; }
    IReadOnlyDictionary<Rarity, int> RarityPoolAmounts { get; }
}

/// <summary>One row of the table "PoolPresets". Amounts are written "beast:6;undead:4".</summary>
public sealed class PoolPresetData(PoolPresetConfigData configData, int index) : IPoolPresetData
{
    public string Uid { get; } = configData.uid[index];

    public IReadOnlyDictionary<Race, int> FractionPoolAmounts { get; } =
        Read(configData.fraction_pool_amounts[index], MonsterDataUtils.GetRaceByString);

    public IReadOnlyDictionary<Rarity, int> RarityPoolAmounts { get; } =
        Read(configData.rarity_pool_amounts[index], MonsterDataUtils.GetRarityByFullName);

    private static Dictionary<T, int> Read<T>(string amounts, Func<string, T> named) where T : struct, Enum => amounts
        .Split(';')
        .Select(entry => entry.Split(':'))
        .ToDictionary(entry => named(entry[0]), entry => int.Parse(entry[1], NumberStyles.Integer, CultureInfo.InvariantCulture));
}
