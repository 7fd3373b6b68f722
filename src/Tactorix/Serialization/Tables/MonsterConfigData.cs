/*
 * Declares the columns of the "Monsters" table as lists of raw text, with attributes stating a
 * column's form, default, permitted words or link to another table. The class has no logic of its
 * own: its fields start as null despite their non-nullable type, so they must be filled before
 * anything reads their contents. Id and stars together identify a row, so the star grades of one
 * monster are separate rows, each with its own stats.
 */
using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One monster at one star grade.</summary>
[Table("Monsters", Key = "id stars")]
public sealed class MonsterConfigData
{
    [Cell(Integer, Required = true)] public List<string> id = null!;
    [Cell(Integer, Required = true)] public List<string> stars = null!; // star grade
    /// <summary>
    /// The word list is shared with the "RarityPatterns" table, so changing it alters what both
    /// columns accept.
    /// </summary>
    [Cell(Required = true), OneOf(CellWords.Rarities)] public List<string> rarity = null!;
    [Cell(Required = true), OneOf(CellWords.Races)] public List<string> race = null!;
    [Cell(Required = true), OneOf(CellWords.Classes)] public List<string> battle_class = null!;
    [Cell(Number, Required = true)] public List<string> attack = null!;
    [Cell(Number, Required = true)] public List<string> hp = null!;
    [Cell(Number, Required = true)] public List<string> armor = null!; // defence, percent
    [Cell(Number, Required = true)] public List<string> magic_attack = null!;
    [Cell(Number, Required = true)] public List<string> magic_defence = null!;
    /// <summary>
    /// Larger means slower: 0.5 gives two turns a second, 2 gives one turn every two seconds.
    /// </summary>
    [Cell(Number, Required = true)] public List<string> attack_speed = null!; // seconds for one turn
    [Cell(Number, Required = true)] public List<string> attack_range = null!;
    [Cell(Number, Required = true)] public List<string> mana = null!;
    [Cell(Integer, Default = "10")] public List<string> charge_attack = null!; // charge for an attack
    [Cell(Required = true), RefersTo("BehaviorPatterns")] public List<string> behaviour_pattern = null!;
    [Cell(Integer, Default = "60")] public List<string> charge_attacked = null!; // charge for losing all health
    [Cell(Integer, Default = "10")] public List<string> charge_kill = null!; // charge for a kill
    /// <summary>
    /// With the defaults, 4 seconds and 3 attacks give 4 * 5 + 3 * 10 = 50 charge.
    /// </summary>
    [Cell(Number, Default = "5")] public List<string> charge_time = null!; // charge gained each second
    /// <summary>
    /// Semicolons separate the skills, since bars and commas have their own meaning inside an
    /// entry. For example, "a[x=1|y=2];b" holds two skills, and "(10,20);(5)" in skill_values gives
    /// two action values to the first and one to the second, so both columns must keep the same
    /// order.
    /// </summary>
    [Cell(List = ';'), RefersTo("Skills")]
    public List<string> skill_ids = null!; // skill[variable=value|variable=value]; one entry for each skill
    [Cell(List = ';')] public List<string> skill_values = null!; // (value,value): one group for each skill, one value for each action
    public List<string> unlock_type = null!;
    public List<string> unlock_value = null!;
    [Cell(Number, Default = "1")] public List<string> image_scale = null!;
    [Cell(Required = true), PackageName] public List<string> image = null!; // the package with its skeleton
    [Cell(Default = "no_blood"), OneOf("no_blood red green black")] public List<string> blood_color = null!;
    [Cell(Number, Default = "0.4")] public List<string> move_time = null!; // seconds a step takes
    [Cell(Number, Default = "0.4")] public List<string> jump_time = null!;
    [Cell(Number, Default = "0.3")] public List<string> attack_prepare_time = null!;
    [Cell(Number, Default = "0.15")] public List<string> attack_activate_time = null!;
    [Cell(Number, Default = "0.25")] public List<string> recovery_time = null!;
    public List<string> arrow_sprite = null!;
    public List<string> appear_effect = null!;
    public List<string> death_effect = null!;
    public List<string> attack_effect = null!;
    [PackageName("fight_")] public List<string> attack_sound = null!;
    [PackageName("fight_")] public List<string> hit_sound = null!;
    [PackageName("fight_")] public List<string> death_sound = null!;
    [PackageName("fight_")] public List<string> voice_appear = null!;
    [PackageName("fight_")] public List<string> voice_attack = null!;
    [PackageName("fight_")] public List<string> voice_damage = null!;
    [PackageName("fight_")] public List<string> voice_death = null!;
    [Cell(Default = "available"), OneOf("available not_available for_event special")] public List<string> availability = null!;
    [SpriteName] public List<string> skill_icon = null!;
    /// <summary>
    /// Split on commas, unlike the skill columns: "1,3" names the modes with ids 1 and 3.
    /// </summary>
    [Cell(List = ','), RefersTo("ModesConfiguration")] public List<string> use_in_modes = null!; // the modes whose shops offer it
}
