using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One monster at one star grade.</summary>
[Table("Monsters", Key = "id stars")]
public sealed class MonsterConfigData
{
    [Cell(Integer, Required = true)] public List<string> id { get; set; } = null!;
    [Cell(Integer, Required = true)] public List<string> stars { get; set; } = null!; // star grade
    [Cell(Required = true), OneOf(CellWords.Rarities)] public List<string> rarity { get; set; } = null!;
    [Cell(Required = true), OneOf(CellWords.Races)] public List<string> race { get; set; } = null!;
    [Cell(Required = true), OneOf(CellWords.Classes)] public List<string> battle_class { get; set; } = null!;
    [Cell(Number, Required = true)] public List<string> attack { get; set; } = null!;
    [Cell(Number, Required = true)] public List<string> hp { get; set; } = null!;
    [Cell(Number, Required = true)] public List<string> armor { get; set; } = null!; // defence, percent
    [Cell(Number, Required = true)] public List<string> magic_attack { get; set; } = null!;
    [Cell(Number, Required = true)] public List<string> magic_defence { get; set; } = null!;
    [Cell(Number, Required = true)] public List<string> attack_speed { get; set; } = null!; // seconds for one turn
    [Cell(Number, Required = true)] public List<string> attack_range { get; set; } = null!;
    [Cell(Number, Required = true)] public List<string> mana { get; set; } = null!;
    [Cell(Integer, Default = "10")] public List<string> charge_attack { get; set; } = null!; // charge for an attack
    [Cell(Required = true), RefersTo("BehaviorPatterns")] public List<string> behaviour_pattern { get; set; } = null!;
    [Cell(Integer, Default = "60")] public List<string> charge_attacked { get; set; } = null!; // charge for losing all health
    [Cell(Integer, Default = "10")] public List<string> charge_kill { get; set; } = null!; // charge for a kill
    [Cell(Number, Default = "5")] public List<string> charge_time { get; set; } = null!; // charge gained each second
    [Cell(List = ';'), RefersTo("Skills")] public List<string> skill_ids { get; set; } = null!; // skill[variable=value|variable=value]; one entry for each skill
    [Cell(List = ';')] public List<string> skill_values { get; set; } = null!; // (value,value): one group for each skill, one value for each action
    public List<string> unlock_type { get; set; } = null!;
    public List<string> unlock_value { get; set; } = null!;
    [Cell(Number, Default = "1")] public List<string> image_scale { get; set; } = null!;
    [Cell(Required = true)] public List<string> image { get; set; } = null!; // the package with its skeleton
    [Cell(Default = "no_blood"), OneOf("no_blood red green black")] public List<string> blood_color { get; set; } = null!;
    [Cell(Number, Default = "0.4")] public List<string> move_time { get; set; } = null!; // seconds a step takes
    [Cell(Number, Default = "0.4")] public List<string> jump_time { get; set; } = null!;
    [Cell(Number, Default = "0.3")] public List<string> attack_prepare_time { get; set; } = null!;
    [Cell(Number, Default = "0.15")] public List<string> attack_activate_time { get; set; } = null!;
    [Cell(Number, Default = "0.25")] public List<string> recovery_time { get; set; } = null!;
    public List<string> arrow_sprite { get; set; } = null!;
    public List<string> appear_effect { get; set; } = null!;
    public List<string> death_effect { get; set; } = null!;
    public List<string> attack_effect { get; set; } = null!;
    public List<string> attack_sound { get; set; } = null!;
    public List<string> hit_sound { get; set; } = null!;
    public List<string> death_sound { get; set; } = null!;
    public List<string> voice_appear { get; set; } = null!;
    public List<string> voice_attack { get; set; } = null!;
    public List<string> voice_damage { get; set; } = null!;
    public List<string> voice_death { get; set; } = null!;
    [Cell(Default = "available"), OneOf("available not_available for_event special")] public List<string> availability { get; set; } = null!;
    public List<string> skill_icon { get; set; } = null!;
    [Cell(List = ','), RefersTo("ModesConfiguration")] public List<string> use_in_modes { get; set; } = null!; // the modes whose shops offer it
}
