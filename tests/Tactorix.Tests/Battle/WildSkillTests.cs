/*
 * Throws odd skills at the battle simulation and demands that every fight gets a result. Fight
 * writes one skill named "wild" into the tables, gives it to both monsters there, lets two rows of
 * four units fight and checks the outcome. One test feeds it chosen skills that feed on
 * themselves, the other draws random combinations from the word lists below.
 */
namespace Tactorix.Tests.Battle;

/// <summary>Skills that no designer would write, and some that one might by mistake. Whatever they say, a fight ends.</summary>
public sealed class WildSkillTests : FightTest
{
    /// <summary>
    /// Fight splits an entry at the space into the trigger and its parameter, so "TIMED 0" becomes
    /// TIMED with 0. An entry can hold one space at most, as a third piece would be dropped.
    /// </summary>
    private static readonly string[] Triggers =
    [
        "INSTANT", "TIMED 0", "TIMED 1", "REPEAT_TIMED 0", "REPEAT_TIMED 0.3", "ATTACK", "ATTACK:2", "ATTACKED:50%", "BEFORE_ATTACK",
        "DAMAGE_DEALT", "DAMAGED", "DAMAGED_STACK >=5%", "KILL", "UNIT_DIE", "UNIT_APPEAR", "STUNNED", "Impervious", "FULL_MANA",
        "HP_VALUE <50%", "MANA_VALUE >=0", "ACTIVE_SKILL", "ON_ACTIVE(DAMAGED)", "SKILL_ACTIVATED_0", "SUMMON_LIMIT_TRIGGER 9,<20",
    ];

    /// <summary>
    /// SUMMON:9 and TRANSFORM:9 refer to the second monster that Fight defines, which carries
    /// "wild" as well, so a summoned unit can summon again. The ADD_SKILL entries name the skill
    /// itself for the same reason.
    /// </summary>
    private static readonly string[] Actions =
    [
        "PHYSIC_DAMAGE", "MAGIC_DAMAGE", "PURE_DAMAGE", "HEAL", "VAMPIRIC", "MANA_RISE", "MANA_BURN", "SHIELD", "STUN", "INTACT",
        "INVIS", "ROOT", "SILENCE", "DISARM", "IMPERVIOUS", "RESPITE", "UNSTUN", "CLEANSE", "TAUNT", "SET_TARGET", "BUFF_ATTACK_SPEED",
        "DEBUFF_ATTACK_SPEED", "BUFF_HP", "DEBUFF_HP", "SET_HP", "SET_MANA", "SET_ATTACK_SPEED", "BUFF_ATTACK_RANGE", "DEBUFF_ATTACK_RANGE",
        "DEBUFF_DEFENCE", "STEAL_HP_MAX", "STEAL_ATTACK", "PHYSIC_DOT", "REGEN", "MANA_RISE_OT", "LEAP", "DESTROY_TOKEN",
        "SUMMON:9", "TRANSFORM:9", "HEX:1", "ADD_SKILL(wild:20)", "ADD_SKILL_PERMANENT(wild:20)", "ADD_SKILL_REPLACE(wild:20)",
    ];

    /// <summary>
    /// Contains limits that make no sense, such as a negative count and the largest int as a
    /// distance, to catch overflow and endless searches.
    /// </summary>
    private static readonly string[] Filters =
    [
        "", "SELF", "ENEMIES", "FRIENDS", "TARGET", "AFFECTED", "NOT_AFFECTED", "ENEMIES;RANDOM:1", "RANDOM:-3",
        "ADJACENT:1", "FIELD_ALL;EMPTY", "FIELD_ALL", "THIS_PLACE", "FIELD_ALL;EMPTY;RANDOM:1", "ENEMIES;GEO_FIELD:3",
        "GEO_FIELD:2147483647", "MOST_FAR", "MOST_MIGHT", "WOUNDED;MOST_NEAR", "WITH_INVIS;WITH_INTACT",
    ];

    /// <summary>
    /// The empty entry is repeated so that three draws in seven have no modifier.
    /// </summary>
    private static readonly string[] Modifiers = ["", "", "", "TOKEN", "NO_REPEAT", "CHAIN:3(ENEMIES)", "CHAIN_REP:1000000(FRIENDS)"];
    private static readonly string[] Values = ["0", "1", "20", "100000", "-50", "25%", "100%", "300%"];

    [Theory]
    [InlineData("DAMAGED", "PURE_DAMAGE", "ENEMIES", "0.001")] // every hit triggers all others
    [InlineData("DAMAGED", "PURE_DAMAGE;HEAL", "AFFECTED", "1,100%")]
    [InlineData("STUNNED", "STUN", "SELF", "0")]
    [InlineData("INSTANT", "STUN", "ENEMIES", "0")]
    [InlineData("INSTANT", "INTACT", "", "0")]
    [InlineData("INSTANT", "SET_ATTACK_SPEED;SET_MANA", "", "0")]
    [InlineData("REPEAT_TIMED 0", "ADD_SKILL_PERMANENT(wild:0)", "", "0")] // doubles at every step
    [InlineData("UNIT_APPEAR", "SUMMON:9", "FIELD_ALL;EMPTY", "0")]
    [InlineData("UNIT_DIE", "SUMMON:9", "FIELD_ALL;EMPTY", "0")]
    public void A_fight_ends_in_time(string trigger, string action, string filter, string value) =>
        Fight(trigger, action, filter, "", value);

    [Fact]
    public void Fights_end_with_any_combination_of_skill_parts()
    {
        // The seed alone decides a combination, so a failing one can be repeated. The draws are
        // taken in the order of the arguments; changing that order or the length of a list gives
        // the seeds other skills.
        for (var seed = 0; seed < 100; seed++)
        {
            var chance = new SubtractiveRandom(seed);
            string Pick(string[] words) => words[chance.Next(0, words.Length)];
            Fight(Pick(Triggers), $"{Pick(Actions)};{Pick(Actions)}", Pick(Filters), Pick(Modifiers), $"{Pick(Values)},{Pick(Values)}");
        }
        // Senseless combinations may log errors here. The chosen skills above get no such
        // allowance, so an error in one of them is not excused.
        AllowLogged("Error in skill");
        AllowLogged("Skills have gone off");
    }

    private void Fight(string trigger, string action, string filter, string modifiers, string value)
    {
        var pieces = trigger.Split(' ');
        ReadTables(
            [
                Monster(
                    1, ("attack", "30"), ("attack_speed", "1"), ("attack_range", "1"),
                    ("charge_time", "20"), ("skill_ids", "wild"), ("skill_values", $"({value})")),
                Monster(9, ("hp", "50"), ("race", "summon"), ("skill_ids", "wild"), ("skill_values", $"({value})")),
            ],
            [Row(
                ("name", "wild"), ("trigger", pieces[0]), ("trigger_param", pieces.ElementAtOrDefault(1) ?? ""),
                ("action", action), ("filter", filter), ("modifiers", modifiers))]);
        // The simulation is run one second past its limit. A fight that nobody can win, for
        // instance because everyone is stunned for good, must then have been ended by the limit.
        var fight = new SteppedFight { TimeLimit = 20 };
        for (var y = 0; y < 4; y++)
        {
            fight.Add(1, 3, y);
            fight.Add(1, 4, y);
        }
        fight.Start();
        fight.Run(21);
        // The message spells out the skill, since a failure in the random test would otherwise not
        // say which combination caused it.
        Assert.True(fight.Result != null, $"{trigger} | {action} | {filter} | {modifiers} | {value}");
        AllowLogged("Skills have gone off");
    }
}
