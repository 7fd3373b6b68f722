namespace Tactorix.Serialization.Tables;

/// <summary>Settings for a generator of campaign rounds; the client never loads this table.</summary>
[Table("LevelsAutoGeneration", IsForTools = true)]
public sealed class LevelsAutoGenerationConfigData
{
    public List<string> id { get; set; } = null!;
    public List<string> rounds { get; set; } = null!;
    public List<string> prepare_phase_duration { get; set; } = null!;
    public List<string> fight_phase_duration { get; set; } = null!;
    public List<string> coins { get; set; } = null!;
    public List<string> slots { get; set; } = null!;
    public List<string> drop_multiplier { get; set; } = null!;
    public List<string> enemy_warlord { get; set; } = null!;
    public List<string> pool_preset { get; set; } = null!;
    public List<string> enemy_slots { get; set; } = null!;
    public List<string> enemy_promote { get; set; } = null!; // enemy promotion grade
    public List<string> might { get; set; } = null!;
    public List<string> available_factions { get; set; } = null!;
    public List<string> available_rarities { get; set; } = null!;
    public List<string> available_equip_presets { get; set; } = null!; // equipment preset ids
    public List<string> threshold { get; set; } = null!;
    public List<string> reserve_slots { get; set; } = null!;
    public List<string> try_count { get; set; } = null!;
    public List<string> max_refresh_count { get; set; } = null!; // largest number of refreshes
}
