/*
 * Holds the data of one campaign fight: a level has rounds, and a round may have an army of enemy
 * units. JourneyLevelsDataHelper takes the level's own values from table columns and calls
 * PveRoundData.Read for each round, which calls EnemyMonsterData.Read for each unit. Consumers can
 * use the read-only interfaces, but the objects behind them are shared by all who fetch the same
 * level.
 */
using System.Text.Json;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Foundation.Json;
using Tactorix.Match;

namespace Tactorix.Config.Pve;

/// <summary>One campaign fight.</summary>
public interface ILevelData
{
    /// <summary>"journey_2_7": type, sector and level.</summary>
    string Uid { get; }
    string SectorType { get; }
    int Sector { get; }
    int Level { get; }

    /// <summary>The arena.</summary>
    string Setting { get; }
    int PveRecommendedPromote { get; }
    IReadOnlyList<IPveRoundData> Rounds { get; }
}

public interface IPveRoundData
{
    /// <summary>Names the shop's pool.</summary>
    string PoolPreset { get; }

    /// <summary>Seconds.</summary>
    int PreparePhaseDuration { get; }

    /// <summary>Seconds.</summary>
    int FightPhaseDuration { get; }
    int Coins { get; }
    int Slots { get; }

    /// <summary>Weight in the shop of monsters that the player has already.</summary>
    float DropMultiplier { get; }
    string EnemyWarlord { get; }
    /// <summary>
    /// Null when the script names no army, so callers must allow for it, as the check in
    /// JourneyLevelsDataHelper does.
    /// </summary>
    IReadOnlyList<EnemyMonsterData>? EnemyArmy { get; }
}

public interface IEnemyMonsterData
{
    int MonsterId { get; }
    int StarGrade { get; }
    int PromoteGrade { get; }

    /// <summary>Names the unit's equipment.</summary>
    string EquipPresetId { get; }
    /// <summary>
    /// Null when the script gives no position, which keeps that case apart from the cell 0, 0.
    /// </summary>
    PositionSaveData? Position { get; }
}

public sealed record LevelData(
    string SectorType, int Sector, int Level, string Setting, int PveRecommendedPromote, IReadOnlyList<IPveRoundData> Rounds) : ILevelData
{
    /// <summary>
    /// Set once when the level is created. A copy made with "with" keeps this text even if it
    /// changes the type, sector or level.
    /// </summary>
    public string Uid { get; } = $"{SectorType}_{Sector}_{Level}";
}

/// <summary>A round of a fight script. Its JSON has the same member names; missing and null members stay empty.</summary>
public sealed class PveRoundData : IPveRoundData
{
    public string PoolPreset { get; set; } = "";
    public int PreparePhaseDuration { get; set; }
    public int FightPhaseDuration { get; set; }
    public int Coins { get; set; }
    public int Slots { get; set; }
    public float DropMultiplier { get; set; }
    public string EnemyWarlord { get; set; } = "";
    public List<EnemyMonsterData>? EnemyArmy { get; set; }

    /// <summary>
    /// Needed because the property above has the type List, and a class member implements an
    /// interface property only if the types are the same.
    /// </summary>
    IReadOnlyList<EnemyMonsterData>? IPveRoundData.EnemyArmy => EnemyArmy;

    /// <summary>
    /// The JSON names come from nameof, so renaming a property also changes the name that is looked
    /// up, and existing scripts would no longer fill it.
    /// </summary>
    internal static PveRoundData Read(JsonElement json) => new()
    {
        PoolPreset = json.Text(nameof(PoolPreset)),
        PreparePhaseDuration = json.Int(nameof(PreparePhaseDuration)),
        FightPhaseDuration = json.Int(nameof(FightPhaseDuration)),
        Coins = json.Int(nameof(Coins)),
        Slots = json.Int(nameof(Slots)),
        DropMultiplier = json.Float(nameof(DropMultiplier)),
        EnemyWarlord = json.Text(nameof(EnemyWarlord)),
        EnemyArmy = json.Has(nameof(EnemyArmy), out var army) ? army.ReadList(EnemyMonsterData.Read) : null,
    };
}

/// <summary>An enemy unit of a fight script.</summary>
public sealed class EnemyMonsterData : IEnemyMonsterData
{
    /// <summary>
    /// The setters work on the object that the level table holds, so a change shows up for everyone
    /// who uses this level until the table is read again.
    /// </summary>
    public int MonsterId { get; set; }
    public int StarGrade { get; set; }
    public int PromoteGrade { get; set; }
    public string EquipPresetId { get; set; } = "";
    public PositionSaveData? Position { get; set; }

    /// <summary>
    /// The members of Position are looked up as lower-case "x" and "y", unlike the others.
    /// </summary>
    internal static EnemyMonsterData Read(JsonElement json) => new()
    {
        MonsterId = json.Int(nameof(MonsterId)),
        StarGrade = json.Int(nameof(StarGrade)),
        PromoteGrade = json.Int(nameof(PromoteGrade)),
        EquipPresetId = json.Text(nameof(EquipPresetId)),
        Position = json.Has(nameof(Position), out var cell) ? new() { x = cell.Int("x"), y = cell.Int("y") } : null,
    };

    /// <summary>The unit as a monster, without its equipment.</summary>
    public MonsterData CreateMonsterData() => MonsterDataUtils.CreateMonster(MonsterId, StarGrade, PromoteGrade, useFoil: false);
}
