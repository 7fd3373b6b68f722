namespace Tactorix.Serialization.Tables;

/// <summary>Settings for a generator of campaign rounds; the client never loads this table.</summary>
[Table("LevelsAutoGeneration", IsForTools = true)]
public sealed class LevelsAutoGenerationConfigData
{
    public List<string> id = null!;
    public List<string> rounds = null!;
    public List<string> prepare_phase_duration = null!;
    public List<string> fight_phase_duration = null!;
    public List<string> coins = null!;
    public List<string> slots = null!;
    public List<string> drop_multiplier = null!;
    public List<string> enemy_warlord = null!;
    public List<string> pool_preset = null!;
    public List<string> enemy_slots = null!;
    public List<string> enemy_promote = null!; // enemy promotion grade
    public List<string> might = null!;
    public List<string> available_factions = null!;
    public List<string> available_rarities = null!;
    public List<string> available_equip_presets = null!; // equipment preset ids
    public List<string> threshold = null!;
    public List<string> reserve_slots = null!;
    public List<string> try_count = null!;
    public List<string> max_refresh_count = null!; // largest number of refreshes
}
