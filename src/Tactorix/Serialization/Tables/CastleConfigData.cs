/*
 * Ties each hub feature, one per index across the columns, to its unlock condition and an optional
 * reward.
 */
namespace Tactorix.Serialization.Tables;

/// <summary>When a feature of the hub opens.</summary>
[Table("Features")]
public sealed class CastleConfigData
{
    /// <summary>
    /// A new feature needs its word in this list.
    /// </summary>
    [Cell(Required = true), OneOf("dungeon shop castle forge missions battle_pass activities journey enchance quests")]
    public List<string> type = null!;
    public List<string> unlock_type = null!;
    public List<string> unlock_value = null!;
    [RefersTo("Rewards")] public List<string> reward_for_unlock = null!;
}
