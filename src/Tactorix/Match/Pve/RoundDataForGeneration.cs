/*
 * Reads one table row into a round when constructed, taking the same index from each column.
 * LevelsAutoGenerationDataHelper creates one object per row and groups them by level. The members
 * of IPveRoundData let the row stand in for a campaign round, while the others are limits and
 * choices for generation.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Pve;
using Tactorix.Serialization.Tables;

namespace Tactorix.Match.Pve;

/// <summary>The input from which a tool generates a campaign round. It can be played as it is, without enemies.</summary>
public sealed class RoundDataForGeneration(LevelsAutoGenerationConfigData table, int index) : IPveRoundData
{
    /// <summary>
    /// The id column holds the level, not a unique row key: rows with the same value become the
    /// rounds of one level.
    /// </summary>
    public int Level { get; } = Cells.Int(table.id[index]);
    public int RoundNumber { get; } = Cells.Int(table.rounds[index]);
    public int PreparePhaseDuration { get; } = Cells.Int(table.prepare_phase_duration[index]);
    public int FightPhaseDuration { get; } = Cells.Int(table.fight_phase_duration[index]);
    public int Coins { get; } = Cells.Int(table.coins[index]);
    public int Slots { get; } = Cells.Int(table.slots[index]);
    /// <summary>
    /// The property is a float, but the cell is read as an integer.
    /// </summary>
    public float DropMultiplier { get; } = Cells.Int(table.drop_multiplier[index]);
    public string EnemyWarlord { get; } = table.enemy_warlord[index];
    public string PoolPreset { get; } = table.pool_preset[index];
    public int EnemySlots { get; } = Cells.Int(table.enemy_slots[index]);
    public int EnemyPromote { get; } = Cells.Int(table.enemy_promote[index]);
    public int Might { get; } = Cells.Int(table.might[index]);
    /// <summary>
    /// Split at commas without trimming, so a space after a comma reaches the race lookup as part
    /// of the name.
    /// </summary>
    public IReadOnlyList<Race> AvailableFactions { get; } = [.. table.available_factions[index].Split(',')
        .Select(MonsterDataUtils.GetRaceByString)];
    public IReadOnlyList<Rarity> AvailableRarities { get; } = [.. table.available_rarities[index].Split(',')
        .Select(MonsterDataUtils.GetRarityByFullName)];
    /// <summary>
    /// These stay plain ids and are not looked up here, so an unknown preset is not noticed while
    /// the table is read.
    /// </summary>
    public IReadOnlyList<string> AvailableEquipPresets { get; } = table.available_equip_presets[index].Split(',');

    /// <summary>A fraction.</summary>
    public float Threshold { get; } = (float)MyUtil.StrValueToDecimal(table.threshold[index]);
    public int ReserveSlots { get; } = Cells.Int(table.reserve_slots[index]);
    public int TryCount { get; } = Cells.Int(table.try_count[index]);
    public int MaxRefreshCount { get; } = Cells.Int(table.max_refresh_count[index]);

    /// <summary>
    /// Implemented explicitly, so it is visible just through the interface. The list is empty
    /// rather than null, and code that walks the army places nothing.
    /// </summary>
    IReadOnlyList<EnemyMonsterData> IPveRoundData.EnemyArmy => [];
}
