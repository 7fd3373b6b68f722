/*
 * Makes one change to the real tables per case and checks that the content check names the row,
 * the column and the reason. The cases fall into texts that can't be parsed, skills that can be
 * parsed but could not work, and companies or hosts that don't fit together. All of them go
 * through Finds, which runs the check on the changed table and looks for one fitting error. Every
 * case is a run of its own, so cases can't disturb each other, even when they change the same
 * text.
 */
namespace Tactorix.Content.Tests.Checks;

/// <summary>One mistake at a time in what the real friends, companies and hosts can do.</summary>
public class SkillMistakeTests
{
    /// <summary>
    /// Groups of values are parted by semicolons, one for each skill, and the values in a group by
    /// commas, one for each action. So "(160%,no,3)" has 3 values for the 2 actions of clang, while
    /// "(160%,no);(3)" has 2 groups for a single skill.
    /// </summary>
    [Theory]
    [InlineData("Skills", "filter: [ENEMIES, RANDOM:2]", "filter: [ENEMIS, RANDOM:2]", "\"matching_pair\", filter: Filter ENEMIS isn't supported (\"ENEMIS\"; did you mean ENEMIES?)")]
    [InlineData("Skills", "filter: [ENEMIES, RANDOM:2]", "filter: [ENEMIES, RANDOM:two]", "filter: RANDOM needs a whole number")]
    [InlineData("Skills", "trigger_param: HIT,CRITICAL", "trigger_param: HITS", "\"snip\", trigger: Hit result HITS is not supported! (\"ON_ACTIVE(ATTACK) HITS\"")]
    [InlineData("Skills", "stop_trigger_param: 1.2", "stop_trigger_param: soon", "\"clang\", stop_trigger: ")]
    [InlineData("Skills", "action: [TAUNT, SHIELD]", "action: [TANT, SHIELD]", "\"pressed_flat\", action: Action TANT isn't supported")]
    [InlineData("Skills", "affecting_stat: [no, HP:SELF]", "affecting_stat: [no, HPS:SELF]", "\"pressed_flat\", affecting_stat: There is no stat HPS")]
    [InlineData("Skills", "HEX:907", "HEX:970", "\"message_in_a_bottle\", action: no such monster")]
    [InlineData("Skills", "ADD_SKILL(h_sip:55%)", "ADD_SKILL(h_sap:55%)", "\"one_last_sip\", action: no \"h_sap\" in Skills; did you mean h_sip?")]
    [InlineData("Skills", "CHAIN:4(MOST_FAR)", "CHAIN(MOST_FAR)", "\"long_line\", modifiers: Failed to parse chain signature")]
    [InlineData("Synergy", "[sec=3]", "", "\"race:drifter\", skill_id: syn_drifter needs a value for its sec")]
    [InlineData("Monsters", "'(160%,no)'", "'(160,no)'", "13, skill_values: Affecting stat value is not %!")]
    [InlineData("Monsters", "'(160%,no)'", "'(160%,no,3)'", "13, skill_values: 3 values for the 2 actions of clang")]
    [InlineData("Monsters", "'(160%,no)'", "'(160%,no);(3)'", "13, skill_values: 1 skills, but 2 groups of values")]
    public void A_text_is_refused_as_a_fight_would(string table, string old, string @new, string expected) => Finds(table, old, @new, expected);

    /// <summary>
    /// These changes are all in Skills, so the table isn't a parameter. Where a change adds lines,
    /// their two leading spaces keep them in the same row. Several cases are about loops: a skill
    /// that deals damage whenever its owner is damaged sets itself off again, and late_fee would
    /// add late_fee.
    /// </summary>
    [Theory]
    [InlineData("trigger: TIMED\n", "trigger: TIMED:2\n", "\"h_afterwards\", trigger: TIMED goes off once")]
    [InlineData("trigger_param: FRIENDS", "trigger_param: no", "\"syn_tribe\", trigger_param: UNIT_DIE must know whom it means")]
    [InlineData("trigger: DAMAGE_DEALT", "trigger: KILL\n  trigger_param: ENEMIES\n  cast_time: 1", "\"h_sip\", cast_time: a unit that has just struck isn't free to cast")]
    [InlineData("trigger: ATTACKED\n  trigger_param: HIT,CRITICAL", "trigger: DAMAGED", "\"h_fee\", action: damage in answer to DAMAGED answers itself for ever")]
    [InlineData("filter: TARGET", "filter: AFFECTED", "\"crisp_crease\", filter: a skill that mana starts affects nobody yet")]
    [InlineData("filter: AFFECTED", "filter: [ENEMIES, AFFECTED]", "\"h_fee\", filter: AFFECTED forgets what stands before it")]
    [InlineData("CAN_HAVE_MANA, MOST:MANA", "MOST:MANA", "\"stitch_in_time\", filter: MOST:MANA may choose somebody without any mana")]
    [InlineData("  stop_trigger: TIMED\n  stop_trigger_param: 1.2\n", "", "\"clang\", stop_trigger: STUN would last for the whole fight")]
    [InlineData("ADD_SKILL(h_fee:25%)", "ADD_SKILL(late_fee:25%)", "\"late_fee\", action: the skill hands out itself")]
    [InlineData("action: BUFF_DEFENCE\n  filter: FRIENDS", "action: BUFF_DEFENCE\n  cast_time: 1\n  filter: [FRIENDS, SELF]", "\"syn_empire\", cast_time: a company's or host's skill belongs to no unit")]
    [InlineData("action: BUFF_DEFENCE\n  filter: FRIENDS", "action: BUFF_DEFENCE\n  filter: SELF", "\"syn_empire\", filter: SELF means nothing here")]
    public void A_skill_that_cannot_work_is_refused(string old, string @new, string expected) => Finds("Skills", old, @new, expected);

    /// <summary>
    /// A level ends one before the next begins. With 2 and 4 swapped, the first begins at 4 and
    /// ends at 2 - 1 = 1, hence "4-1". The optional last value is for an error that appears in
    /// another table than the changed one: a skill shared by two owners is reported in Skills.
    /// </summary>
    [Theory]
    [InlineData("Synergy", "6: (28)", "16: (28)", "\"race:empire\", activate_rules: nobody reaches 16: there are only 6 different friends")]
    [InlineData("Synergy", "{ 2: (8), 4: (16)", "{ 4: (8), 2: (16)", "\"race:empire\", activate_rules: \"4-1\" must begin where the level before ends")]
    [InlineData("WarlordSynergy", "wl_fresh_wind", "syn_elf", "race:elf and bilgewink share the skill", "Skills")]
    [InlineData("WarlordSynergy", "might_multipliers_filter: FRIENDS", "might_multipliers_filter: ADJACENT:1", "\"brockwyn\", might_multipliers_filter: ")]
    public void Companies_must_fit_together(string table, string old, string @new, string expected, string? at = null) => Finds(table, old, @new, expected, at);

    /// <summary>
    /// Without "at" the error must be in the changed table. Other errors may stand beside it, since
    /// a change can have more than one consequence.
    /// </summary>
    private static void Finds(string table, string old, string @new, string expected, string? at = null) => Assert.Contains(
        RealContent.ErrorsAfter($"tables/{table}.yaml", old, @new),
        error => error.StartsWith($"tables/{at ?? table}.yaml:", StringComparison.Ordinal) && error.Contains(expected, StringComparison.Ordinal));
}
