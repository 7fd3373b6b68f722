/*
 * Supplies the fighter and skill tables for simulated battles between whole armies. The
 * constructor hands both tables to ReadTables, so a derived test can go straight to Army, which
 * turns a short text into placed fighters. Fighter and Skill build the rows, and the names in a
 * fighter's skill column must match those in the skill table.
 */
using System.Globalization;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Headless;

namespace Tactorix.Tests.Battle;

/// <summary>Base of the tests with whole armies: nine fighters who use much of what the game's monsters can do.</summary>
public abstract class ArmyTest : FightTest
{
    /// <summary>
    /// Values go by position: semicolons separate the skills, commas the actions of one skill. For
    /// fighter 7, "(no,15%)" belongs to TAUNT and SHIELD of "guard", and "(20)" to "thorns". Ids
    /// have to stay single digits, as Army reads one character.
    /// </summary>
    private static readonly Dictionary<string, string>[] Monsters =
    [
        Fighter(1, "wild", 900, 70, 1.3f, 1, "bash", "(150%,no)"),
        Fighter(2, "archer", 500, 60, 1.1f, 4, "volley", "(90%)"),
        Fighter(3, "archer", 550, 30, 1.4f, 3, "mend", "(300%)"),
        Fighter(4, "archer", 450, 45, 1.5f, 3, "bolt", "(120%)"),
        Fighter(5, "wild", 600, 80, 0.8f, 1, "ambush", "(no,200%)"),
        Fighter(6, "archer", 520, 40, 1.4f, 3, "call", "(0)"),
        Fighter(7, "wild", 1100, 40, 1.5f, 1, "guard;thorns", "(no,15%);(20)"),
        Fighter(8, "archer", 480, 50, 1.3f, 4, "rot", "(60%,20%)"),
        Fighter(9, "wild", 300, 30, 1f, 1, "", ""),
    ];

    /// <summary>
    /// Actions and their stats are paired by position too, with "no" for an action that uses none.
    /// "SUMMON:9" names the fighter with id 9, so that row must remain.
    /// </summary>
    private static readonly Dictionary<string, string>[] Skills =
    [
        Skill(
            "bash", "ACTIVE_SKILL", "PHYSIC_DAMAGE;STUN", "MAGIC_ATTACK:SELF", "TARGET",
            ("stop_trigger", "TIMED"), ("stop_trigger_param", "1.2"), ("cast_time", "0.4")),
        Skill(
            "volley", "ACTIVE_SKILL", "PHYSIC_DAMAGE", "MAGIC_ATTACK:SELF",
            "ENEMIES;RANDOM:3", ("cast_time", "0.5"), ("activation_time", "0.3")),
        Skill("mend", "ACTIVE_SKILL", "HEAL", "MAGIC_ATTACK:SELF", "FRIENDS;MOST_WOUNDED", ("cast_time", "0.5")),
        Skill("bolt", "ACTIVE_SKILL", "MAGIC_DAMAGE", "MAGIC_ATTACK:SELF", "ENEMIES", ("modifiers", "CHAIN:4(ENEMIES;MOST_NEAR)")),
        Skill("ambush", "ACTIVE_SKILL", "LEAP;PHYSIC_DAMAGE", "no;MAGIC_ATTACK:SELF", "ENEMIES;MOST_FAR"),
        Skill("call", "ACTIVE_SKILL", "SUMMON:9", "", "FIELD_ALL;EMPTY;RANDOM:1"),
        Skill(
            "guard", "ACTIVE_SKILL", "TAUNT;SHIELD", "no;HP:SELF", "ENEMIES;ADJACENT:2",
            ("stop_trigger", "TIMED"), ("stop_trigger_param", "3")),
        Skill("thorns", "ATTACKED:40%", "PURE_DAMAGE", "", "AFFECTED"),
        Skill(
            "rot", "ACTIVE_SKILL", "MAGIC_DOT;DEBUFF_ATTACK_SPEED", "MAGIC_ATTACK:SELF",
            "ENEMIES;GEO_FIELD:3", ("stop_trigger", "TIMED"), ("stop_trigger_param", "4")),
    ];

    protected ArmyTest() => ReadTables(Monsters, Skills);

    /// <summary>Reads "1@3,0 2@1,1": fighter 1 in front. The right army is mirrored.</summary>
    protected static List<FightMonsterData> Army(string text, bool isMirrored) => [.. text.Split(' ').Select(entry =>
    {
        // Reads fixed places: in "1@3,0" character 0 is the id, 2 is x and 4 is y. Numbers of two
        // digits would be misread.
        var cell = new BattlePosition(entry[2] - '0', entry[4] - '0');
        if (isMirrored)
            cell = BattlePosition.GetMirrorPosition(cell, 4);
        return new FightMonsterData { id = entry[0] - '0', pos = new(cell.x, cell.y) };
    })];

    /// <summary>
    /// The speed is written with the invariant culture, so 1.3 doesn't become "1,3" on a machine
    /// with other settings. Only fighter 9, the summoned one, gets another class.
    /// </summary>
    private static Dictionary<string, string> Fighter(
        int id, string pattern, int hp, int attack, float speed, int range, string skills, string values) => Monster(
        id, ("behaviour_pattern", pattern), ("hp", $"{hp}"), ("attack", $"{attack}"),
        ("attack_speed", speed.ToString(CultureInfo.InvariantCulture)), ("attack_range", $"{range}"), ("armor", "20"),
        ("magic_defence", "15"), ("charge_attack", "10"), ("charge_attacked", "60"), ("charge_kill", "10"),
        ("charge_time", "5"), ("skill_ids", skills), ("skill_values", values), ("battle_class", id == 9 ? "summon" : "slayer"));

    /// <summary>
    /// Further columns are appended as given; a skill without a duration or cast time simply has no
    /// such column in its row.
    /// </summary>
    private static Dictionary<string, string> Skill(
        string name, string trigger, string action, string stat, string filter, params (string Column, string Cell)[] more) =>
        Row([("name", name), ("trigger", trigger), ("action", action), ("affecting_stat", stat), ("filter", filter), .. more]);
}
