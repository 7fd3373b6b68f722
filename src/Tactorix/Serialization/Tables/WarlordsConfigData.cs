/*
 * Describes the Warlords table as text columns, whose attributes state the form, the defaults and
 * the allowed words of the cells; the class itself parses and checks nothing.
 */
using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One warlord that a player can own.</summary>
[Table("Warlords")]
public sealed class WarlordsConfigData
{
    /// <summary>
    /// WarlordSynergy points here through its warlord_id, so an id that changes has to change in
    /// that table too.
    /// </summary>
    [Cell(Required = true)] public List<string> id = null!;
    [Cell(Required = true), PackageName] public List<string> image = null!;
    [SpriteName] public List<string> portrait_image = null!;
    [Cell(Default = "fx_host_come"), PackageName] public List<string> appear_effect = null!;
    [Cell(Default = "fx_host_go"), PackageName] public List<string> disappear_effect = null!;
    public List<string> unlock_type = null!;
    public List<string> unlock_value = null!;
    [Cell(List = ','), PackageName("host_")] public List<string> greet_sounds = null!;
    [Cell(List = ','), PackageName("host_")] public List<string> victory_sounds = null!;
    [Cell(List = ','), PackageName("host_")] public List<string> farewell_sounds = null!;
    [Cell(List = ','), PackageName("host_")] public List<string> new_slot_sounds = null!;
    [Cell(Integer, Default = "0")] public List<string> gem_cost = null!;
    [Cell(YesNo, Default = "false")] public List<string> only_as_reward = null!; // locked until it is given as a reward
    [Cell(Required = true), OneOf(CellWords.Rarities)] public List<string> rarity = null!;
    public List<string> event_unlock = null!; // the live event that unlocks the warlord
    /// <summary>
    /// The form is Flag, with "1" as the mark, while only_as_reward is YesNo with "false" as its
    /// default, so the two columns have to be read differently.
    /// </summary>
    [Cell(Flag)] public List<string> is_default = null!; // "1" marks a default warlord
}
