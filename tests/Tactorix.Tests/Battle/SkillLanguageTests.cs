/*
 * Runs one small fight for each row of a table and compares what the row expects with what the
 * units show at the end. A_skill_does_what_it_says splits the row into seven cells, from which
 * Monsters and Skills build the game tables; it then places four units, sets their health and
 * mana, runs the fight and lets Read look up each expected value. A name such as hero or foe
 * stands for the monster id at its place in Names, on which Monsters, Find and Read rely. A second
 * test checks that a list of keywords occurs in the same table.
 */
using System.Globalization;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Tests.Battle;

/// <summary>
/// Small fights, each with one skill, that together use every word of the skill language. On the left are the hero,
/// who has the skill, and a pal; on the right a foe, face to face with the hero, and another far off. All are at half of
/// their 1000 health and 40 of their 100 mana, and hit once, at the start, for nothing.
/// </summary>
public sealed class SkillLanguageTests : FightTest
{
    // trigger and parameter | action | value | stat | filter | what else is different | what is so in the end
    private const string Fights = """
        # Triggers, counted by the mana that they give
        INSTANT                            | MANA_RISE         | 1     |                  | SELF                | run=0.1                       | hero.mana=41
        TIMED 0.5                          | MANA_RISE         | 1     |                  | SELF                | run=2                         | hero.mana=41
        REPEAT_TIMED 0.5                   | MANA_RISE         | 1     |                  | SELF                | run=2.1                       | hero.mana=44
        ATTACK                             | MANA_RISE         | 1     |                  | SELF                |                               | hero.mana=41
        ATTACK MISS,EVADE                  | MANA_RISE         | 1     |                  | SELF                |                               | hero.mana=40
        ATTACK:3                           | MANA_RISE         | 1     |                  | SELF                | hero.attack_speed=1 run=7.9   | hero.mana=42
        ATTACK:100%                        | MANA_RISE         | 1     |                  | SELF                |                               | hero.mana=41
        ATTACK:0%                          | MANA_RISE         | 1     |                  | SELF                |                               | hero.mana=40
        ATTACKED HIT,CRITICAL              | MANA_RISE         | 1     |                  | SELF                |                               | hero.mana=42
        BEFORE_ATTACK                      | MANA_RISE         | 1     |                  | SELF                |                               | hero.mana=41
        DAMAGE_DEALT >=1%                  | MANA_RISE         | 1     |                  | SELF                | hero.attack=10                | hero.mana=41
        DAMAGE_DEALT >1%                   | MANA_RISE         | 1     |                  | SELF                | hero.attack=10                | hero.mana=40
        DAMAGE_DEALT_STACK >=30            | MANA_RISE         | 1     |                  | SELF                | hero.attack=10 hero.attack_speed=1 run=7.9 | hero.mana=42
        DAMAGED                            | MANA_RISE         | 1     |                  | SELF                | foe.attack=10                 | hero.mana=41
        DAMAGED_STACK >=2%                 | MANA_RISE         | 1     |                  | SELF                | foe.attack=10 far.attack=10   | hero.mana=41
        KILL ENEMIES                       | MANA_RISE         | 1     |                  | SELF                | hero.attack=600               | hero.mana=41
        KILL CLASS:mage                    | MANA_RISE         | 1     |                  | SELF                | hero.attack=600               | hero.mana=40
        UNIT_DIE ENEMIES                   | MANA_RISE         | 1     |                  | SELF                | hero.attack=600               | hero.mana=41
        UNIT_APPEAR FRIENDS                | MANA_RISE         | 1     |                  | SELF                | pal.skill_ids=calls           | hero.mana=41
        STUNNED                            | MANA_RISE         | 1     |                  | SELF                | foe.skill_ids=stuns           | hero.mana=41 hero.status=Stun
        Impervious                         | MANA_RISE         | 1     |                  | SELF                | pal.skill_ids=hardens         | hero.mana=41 hero.status=Impervious
        FULL_MANA                          | PURE_DAMAGE       | 10    |                  | ENEMIES             | mana=100 run=0.5              | foe.hp=460
        MANA_VALUE >=50%                   | MANA_BURN         | 5     |                  | SELF                | mana=50 run=2                 | hero.mana=45
        HP_VALUE <50%                      | MANA_RISE         | 1     |                  | SELF                | foe.attack=10                 | hero.mana=41
        ACTIVE_SKILL                       | PURE_DAMAGE       | 10    |                  | ENEMIES             | mana=100                      | hero.mana=0 foe.hp=490
        ACTIVE_SKILL                       | PURE_DAMAGE       | 10    |                  | ENEMIES;WOUNDED;RACE:elf | mana=100                 | hero.mana=100 foe.hp=500
        ON_ACTIVE(ATTACK)                  | PURE_DAMAGE       | 10    |                  | TARGET              | mana=100                      | hero.mana=0 foe.hp=490
        ON_ACTIVE(ATTACK)                  | PURE_DAMAGE       | 10    |                  | TARGET              | mana=90                       | hero.mana=90 foe.hp=500
        SUMMON_LIMIT_TRIGGER 9,<2          | SUMMON:9          | 0     |                  | FIELD_ALL;EMPTY;NEAREST_PLACE | mana=100 run=2      | hero.mana=0 left=3
        SKILL_ACTIVATED_0.5 FRIENDS        | MANA_RISE         | 1     |                  | SELF                | pal.skill_ids=shouts mana=90 pal.charge_time=100 run=1 | hero.mana=91
        DUMMY                              | MANA_RISE         | 1     |                  | SELF                |                               | hero.mana=40
        PREVIEW_START                      | BUFF_ATTACK       | 5     |                  | SELF                | preview=on                    | hero.attack=5
        PREVIEW_START                      | BUFF_ATTACK       | 5     |                  | SELF                | preview=off stop=PREVIEW_STOP: | hero.attack=0
        ATTACK;TIMED ;0.5                  | MANA_RISE         | 1     |                  | SELF                |                               | hero.mana=42

        # Actions
        TIMED 0.5                          | PHYSIC_DAMAGE     | 100   |                  | TARGET              | foe.armor=100                 | foe.hp=450
        TIMED 0.5                          | MAGIC_DAMAGE      | 50%   | MAGIC_ATTACK:SELF | ENEMIES            | far.magic_defence=100         | foe.hp=450 far.hp=475
        TIMED 0.5                          | PURE_DAMAGE       | 10%   | MISS_HP:TARGET   | TARGET              | foe.armor=100                 | foe.hp=450
        TIMED 0.5                          | HEAL              | 25%   |                  | SELF                |                               | hero.hp=750
        TIMED 0.5                          | HEAL              | 10%   | CURRENT_MANA:PARENT | FRIENDS          |                               | hero.hp=504 pal.hp=504
        DAMAGE_DEALT                       | VAMPIRIC          | 20%   |                  | SELF                | hero.attack=100               | hero.hp=520
        TIMED 0.5                          | MANA_BURN         | 25%   |                  | ENEMIES             |                               | foe.mana=15
        TIMED 0.5                          | SHIELD            | 30    |                  | SELF                |                               | hero.shield=30
        TIMED 0.5                          | DUMMY;PURE_DAMAGE | no,10 |                  | ENEMIES             |                               | foe.hp=490
        TIMED 0.5                          | STUN              | no    |                  | ENEMIES             |                               | foe.status=Stun far.status=Stun
        TIMED 0.5                          | RESPITE           | no    |                  | SELF                | hero.charge_time=10 run=1.1   | hero.status=Respite hero.mana=45
        TIMED 0.5                          | RESPITE_FULL;MANA_RISE | no,10 |             | SELF                |                               | hero.status=RespiteFull hero.mana=40
        INSTANT                            | INTACT            | no    |                  | SELF                | foe.attack=10                 | hero.status=Intact hero.hp=500
        INSTANT                            | INVIS             | no    |                  | FRIENDS             | foe.attack=10                 | hero.status=Invisibility hero.hp=500
        TIMED 0.5                          | ROOT;SILENCE;DISARM | no  |                  | TARGET              |                               | foe.status=Root,Silence,Disarm
        TIMED 0.5                          | IMPERVIOUS;STUN   | no    |                  | SELF                |                               | hero.status=Impervious
        TIMED 0.5                          | STUN;ROOT;UNSTUN  | no    |                  | SELF                |                               | hero.status=Root
        TIMED 0.5                          | STUN;ROOT;INVIS;CLEANSE | no |               | SELF                |                               | hero.status=Invisibility
        TIMED 0.5                          | TAUNT             | no    |                  | ENEMIES             | far.attack_speed=1 run=1.5 hero.behaviour_pattern=wild | far.target=hero far.status=Silence
        TIMED 0.5                          | SET_TARGET        | no    |                  | ENEMIES;MOST_FAR    | hero.attack_speed=1 run=1.5   | hero.target=far
        TIMED 0.5                          | BUFF_ATTACK;BUFF_ATTACK_SPEED | 5,25% |      | SELF                |                               | hero.attack=5 hero.speed=80
        TIMED 0.5                          | DEBUFF_HP         | 2000  |                  | TARGET              |                               | foe.hp=500 foe.full=501
        TIMED 0.5                          | DEBUFF_ATTACK_SPEED | 20% |                  | TARGET              |                               | foe.speed=125
        TIMED 0.5                          | SET_DEFENCE       | 7     |                  | SELF                |                               | hero.defence=7
        DAMAGE_DEALT                       | SET_DEFENCE;VAMPIRIC | 7,20% |              | SELF                | hero.attack=100               | hero.defence=7 hero.hp=520
        TIMED 0.5                          | STEAL_ATTACK_SPEED | 10   |                  | TARGET              |                               | hero.speed=110 foe.speed=90
        TIMED 0.5                          | STEAL_HP          | 600   |                  | TARGET              |                               | hero.hp=1000 right=1
        TIMED 0.5                          | STEAL_MANA_MAX    | 30    |                  | ENEMIES             | mana=90                       | hero.mana=160 foe.mana=60
        TIMED 0.5                          | PHYSIC_DOT        | 40    |                  | TARGET              | run=2.1                       | foe.hp=440
        TIMED 0.5                          | MAGIC_DOT         | 40    |                  | TARGET              | run=1.1                       | foe.hp=480
        TIMED 0.5                          | PURE_DOT          | 40    |                  | TARGET              | run=1.1                       | foe.hp=480
        TIMED 0.5                          | REGEN;MANA_RISE_OT | 40,10 |                 | SELF                | run=1.1                       | hero.hp=520 hero.mana=45
        TIMED 0.5                          | MANA_BURN_OT      | 10    |                  | TARGET              | run=1.1                       | foe.mana=35
        TIMED 0.5                          | LEAP              | no    |                  | ENEMIES;MOST_FAR    | run=2                         | hero.at=(6,3)
        TIMED 0.5                          | LEAP              | no    |                  | FIELD_ALL;EMPTY;FARTHEST_PLACE | run=2              | hero.at=(7,0)
        TIMED 0.5                          | SUMMON:9          | 200   |                  | FIELD_ALL;EMPTY;RANDOM:2 |                          | left=4 imp.hp=100 imp.attack=6
        TIMED 0.5                          | SUMMON:9          | 200   |                  | FIELD_ALL;EMPTY;RANDOM:2 | stop=TIMED:0.1 run=1     | left=2
        TIMED 0.5                          | TRANSFORM:9       | 0     |                  | TARGET              |                               | foe.is=9 foe.hp=25
        TIMED 0.5                          | TRANSFORM:9       | 200   |                  | TARGET              |                               | foe.is=9 foe.full=100 foe.attack=6
        TIMED 0.5                          | TRANSFORM:9       | 200   |                  | TARGET              | stop=TIMED:0.1 run=1          | foe.is=3 foe.full=1000 foe.attack=0
        TIMED 0.5                          | HEX:9             | 0     |                  | TARGET              |                               | foe.is=9 foe.hp=500
        TIMED 0.5                          | ADD_SKILL(gift[who=SELF]:50) | no |          | FRIENDS             | run=1                         | pal.skills=gift pal.hp=550
        TIMED 0.5                          | ADD_SKILL_PERMANENT(gift[who=ENEMIES]:50) | no | | FRIENDS          | stop=TIMED:0.1 run=1          | pal.skills=gift
        TIMED 0.5                          | ADD_SKILL_REPLACE(stuns:0) | no |            | TARGET              | foe.skill_ids=stuns           | foe.skills=stuns

        # How often, and on what
        REPEAT_TIMED 0.5                   | PURE_DAMAGE       | 10    |                  | ENEMIES             | modifiers=NO_REPEAT run=2     | foe.hp=490
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | ENEMIES             | modifiers=CHAIN:5(ENEMIES;MOST_NEAR) run=2 | foe.hp=490 far.hp=490
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | ENEMIES             | modifiers=CHAIN_REP:5(TARGET) run=2 | foe.hp=470 far.hp=480
        TIMED 0.5                          | PHYSIC_DOT        | 20    |                  | ENEMIES             | modifiers=CHAIN:2(TARGET) run=1.3 | foe.hp=490 far.hp=490
        TIMED 0.5                          | ADD_SKILL(burns:10) | no  |                  | TARGET;GEO_POINT    | modifiers=TOKEN run=1.1       | foe.hp=450
        TIMED 0.5                          | ADD_SKILL(burns:10);DESTROY_TOKEN | no |     | TARGET              | modifiers=TOKEN run=1.1       | foe.hp=500

        # Filters, by who is hit
        ATTACK                             | PURE_DAMAGE       | 10    |                  | AFFECTED            |                               | hit=foe
        ATTACK                             | PURE_DAMAGE       | 10    |                  | NOT_AFFECTED        |                               | hit=hero,pal,far
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | THIS_PLACE          |                               | hit=hero
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | ADJACENT:1;EXCEPT_THIS |                            | hit=pal,foe
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | ENEMIES;RANDOM:1    |                               | hits=1
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | ENEMIES;FARTHEST_PLACE |                            | hit=far
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | EXCEPT_THIS;NEAREST_PLACE |                         | hit=foe
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | TARGET;GEO_FIELD:1  |                               | hit=foe
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | FIELD_ALL           |                               | hit=hero,pal,foe,far
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | ENEMIES             | foe.skill_ids=hides           | hit=far
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | WITH_INVIS;ENEMIES  | foe.skill_ids=hides           | hit=foe,far
        TIMED 0.5                          | MANA_BURN         | 10    |                  | ENEMIES             | foe.skill_ids=withstands      | foe.mana=40 far.mana=30
        TIMED 0.5                          | MANA_BURN         | 10    |                  | ENEMIES;WITH_INTACT | foe.skill_ids=withstands      | foe.mana=30 far.mana=30
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | CLASS:thief         |                               | hit=foe
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | NOT_CLASS:thief     |                               | hit=hero,pal,far
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | RACE:DEMON          |                               | hit=far
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | NOT_RACE:demon;ENEMIES |                            | hit=foe
        TIMED 0.5                          | HEAL              | 10    |                  | WOUNDED;SELF        |                               | hero.hp=510
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | WITH_SKILL:tested   |                               | hit=hero
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | NO_SKILL:tested     |                               | hit=pal,foe,far
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | WITH_STATUS:STUN    | foe.skill_ids=stuns           | hit=hero,pal
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | NO_STATUS:STUN      | foe.skill_ids=stuns           | hit=foe,far
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | CAN_HAVE_MANA       | far.mana=0                    | hit=hero,pal,foe
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | CANT_HAVE_MANA      | far.mana=0                    | hit=far
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | HP:<=50%;ATTACK:=3  | pal.attack=3                  | pal.hp=490
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | MOST:MAGIC_ATTACK   | far.magic_attack=101          | hit=far
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | LEAST:MAGIC_ATTACK  | far.magic_attack=99           | hit=far
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | MOST_WOUNDED        | far.hp=800                    | far.hp=290
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | MOST_DANGER         | pal.attack=3                  | pal.hp=490
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | MOST_MIGHT          | pal.rarity=rare               | hits=1
        TIMED 0.5                          | PURE_DAMAGE       | 10    |                  | ENEMIES;MOST_NEAR   |                               | hit=foe
        """;

    /// <summary>
    /// The place in this array is the monster id: hero 1, pal 2, foe 3, far 4. Place 0 is empty
    /// since the ids start at 1, and it also gives the empty text for a unit without a target. The
    /// summoned monster 9 has no name here; Find treats it apart, as imp.
    /// </summary>
    private static readonly string[] Names = ["", "hero", "pal", "foe", "far"];

    /// <summary>
    /// Headings and blank lines have no bar and drop out, so a heading must not contain one. Each
    /// row is a case of its own and is handed over as text, so a failing case shows its row.
    /// </summary>
    public static TheoryData<string> Cases => [.. Fights.Split('\n').Where(line => line.Contains('|'))];

    /// <summary>
    /// Two rows traced: REPEAT_TIMED 0.5 with run=2.1 fires at 0.5, 1, 1.5 and 2, so 40 mana
    /// becomes 44. DAMAGE_DEALT with hero.attack=10 takes 10 of 1000 health, which is exactly 1%:
    /// &gt;=1% fires and gives 41, &gt;1% does not and leaves 40.
    /// </summary>
    [Theory]
    [MemberData(nameof(Cases))]
    public void A_skill_does_what_it_says(string line)
    {
        // Cells by number: 0 trigger, 1 action, 2 value, 3 stat, 4 filter, 5 options, 6 expected
        // results. An empty cell stays as an empty text, so the numbers after it don't shift.
        var cells = line.Split('|', StringSplitOptions.TrimEntries);
        // Options are parted by blanks, so none may contain one. Only the first = divides name
        // from value, and an option without it has no second part to read.
        var options = cells[5].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(option => option.Split('=', 2)).ToList();
        // Null means that the row doesn't name the option, and the default is used: 40 mana, 0.9
        // seconds, no preview. Names are compared whole, so mana does not find far.mana.
        string? Option(string name) => options.Find(option => option[0] == name)?[1];

        ReadTables(Monsters(cells[2], options), Skills(cells, Option("modifiers"), Option("stop")));
        var fight = new SteppedFight();
        // The ids follow Names. Hero and foe stand side by side, pal is right behind the hero and
        // far is in another row at the edge. The filters by distance count on it:
        // ADJACENT:1;EXCEPT_THIS must hit pal and foe, and a LEAP to MOST_FAR must end beside far,
        // at (6,3).
        fight.Add(1, 3, 1);
        fight.Add(2, 2, 1);
        fight.Add(3, 4, 1);
        fight.Add(4, 7, 3);
        fight.Start();
        // Taken before the fight runs and sorted by id, so that a name leads to its unit by place.
        // Afterwards it would not work: TRANSFORM:9 turns the foe's id into 9, and the field no
        // longer returns the same units once some have died or been summoned.
        var units = fight.Field.GetAllUnits().OrderBy(unit => unit.GetData()!.monsterId).ToList();
        foreach (var unit in units)
        {
            // Leaves room both ways, so that heals show as well as damage. The loss is 500
            // whatever the full health: far.hp=800 leaves far with 300, and 290 after a hit of 10.
            unit.ChangeCurrentStatValue(StatType.Health, -500);
            // The mana option holds for all four units. With 100 the hero can cast at once; with
            // 90 ON_ACTIVE(ATTACK) does not fire and the mana stays. far.mana=0 is something else:
            // it goes into the monster table and makes far a unit that can't have mana.
            unit.ChangeMana(Number(Option("mana") ?? "40"));
        }
        if (Option("preview") is { } preview)
            Preview(fight, preview == "on");
        // In 0.9 seconds TIMED 0.5 has fired and a second round of REPEAT_TIMED 0.5 has not.
        // Effects over time need longer: PHYSIC_DOT 40 is paid as 20 every half second, so with
        // run=2.1 the foe loses 20 at 1, 1.5 and 2 and ends at 440.
        fight.Run(Number(Option("run") ?? "0.9"));

        // Name and value are put together again and compared as one text, so a failure shows which
        // value was off. Results are parted by blanks and can't contain one: several statuses are
        // written Root,Silence,Disarm.
        foreach (var expected in cells[6].Split(' '))
            Assert.Equal(expected, $"{expected.Split('=')[0]}={Read(fight, units, expected.Split('=')[0])}");
    }

    [Fact]
    public void Every_keyword_of_the_skill_language_is_tested()
    {
        // Kept by hand: a new keyword is checked only once it is added here, and then the test
        // fails until the table has it.
        string[] words =
        [
            "ACTIVE_SKILL", "ATTACK", "ATTACKED", "BEFORE_ATTACK", "DAMAGE_DEALT", "DAMAGE_DEALT_STACK", "DAMAGED", "DAMAGED_STACK", "KILL",
            "UNIT_DIE", "UNIT_APPEAR", "STUNNED", "Impervious", "INSTANT", "TIMED", "REPEAT_TIMED", "FULL_MANA", "MANA_VALUE", "HP_VALUE",
            "SUMMON_LIMIT_TRIGGER", "SKILL_ACTIVATED_", "ON_ACTIVE", "PREVIEW_START", "PREVIEW_STOP",
            "PHYSIC_DAMAGE", "MAGIC_DAMAGE", "PURE_DAMAGE", "HEAL", "VAMPIRIC", "MANA_RISE", "MANA_BURN", "SHIELD", "DUMMY", "STUN",
            "RESPITE", "RESPITE_FULL", "INTACT", "INVIS", "ROOT", "SILENCE", "DISARM", "IMPERVIOUS", "UNSTUN", "CLEANSE", "TAUNT",
            "SET_TARGET", "BUFF_", "DEBUFF_", "SET_", "STEAL_", "PHYSIC_DOT", "MAGIC_DOT", "PURE_DOT", "REGEN", "MANA_BURN_OT",
            "MANA_RISE_OT", "LEAP", "DESTROY_TOKEN", "SUMMON", "TRANSFORM", "HEX", "ADD_SKILL", "ADD_SKILL_PERMANENT", "ADD_SKILL_REPLACE",
            "TOKEN", "NO_REPEAT", "CHAIN", "CHAIN_REP",
            "AFFECTED", "NOT_AFFECTED", "FIELD_ALL", "EMPTY", "TARGET", "THIS_PLACE", "ADJACENT", "RANDOM", "NEAREST_PLACE",
            "FARTHEST_PLACE", "GEO_POINT", "GEO_FIELD", "WITH_INVIS", "WITH_INTACT", "SELF", "EXCEPT_THIS", "FRIENDS",
            "ENEMIES", "CLASS", "NOT_CLASS", "RACE", "NOT_RACE", "WOUNDED", "WITH_SKILL", "NO_SKILL", "WITH_STATUS", "NO_STATUS",
            "CAN_HAVE_MANA", "CANT_HAVE_MANA", "MOST", "LEAST", "MOST_WOUNDED", "MOST_DANGER", "MOST_MIGHT", "MOST_NEAR", "MOST_FAR",
        ];
        // Cuts the table into words without running a fight: ON_ACTIVE(ATTACK) gives ON_ACTIVE and
        // ATTACK. The column is lost, so a word counts wherever it stands.
        var used = Fights.Split([' ', '|', ';', ':', '(', ')', '\n', '=', '%', ','], StringSplitOptions.RemoveEmptyEntries);
        // A word that ends in _ is only a beginning: BUFF_ is met by BUFF_ATTACK, though not by
        // DEBUFF_HP, and SKILL_ACTIVATED_ by SKILL_ACTIVATED_0.5. The others must match whole and
        // by case, so the trigger Impervious and the action IMPERVIOUS count apart.
        Assert.All(words, word => Assert.Contains(used, text => text == word || (word.EndsWith('_') && text.StartsWith(word))));
    }

    /// <summary>
    /// Both PREVIEW_START rows add 5 attack. While the preview lasts hero.attack is 5; stopped
    /// again, it sets off the stop trigger PREVIEW_STOP, and the buff is taken back to 0.
    /// </summary>
    private static void Preview(SteppedFight fight, bool lasts)
    {
        fight.Field.SynergyPreview.Start();
        if (!lasts)
            fight.Field.SynergyPreview.Stop();
    }

    /// <summary>
    /// Builds the five monsters, then lets the options with a dot change single columns. Options
    /// without one, such as run=2, are for the test itself.
    /// </summary>
    private static List<Dictionary<string, string>> Monsters(string value, List<string[]> options)
    {
        // The order matters: ids 1 to 4 stand at places 0 to 3. Classes and races differ, so that
        // CLASS:thief hits foe alone and RACE:DEMON far alone. Pal, foe and far have a value but
        // no skill, so a row has only to name one, as foe.skill_ids=stuns does. SUMMON:9 with 200
        // doubles the 50 health and 3 attack to 100 and 6; TRANSFORM:9 with 0 keeps the 50, of
        // which a foe at half health has 25.
        List<Dictionary<string, string>> monsters =
        [
            Monster(1, ("skill_ids", "tested"), ("skill_values", $"({value})")),
            Monster(2, ("battle_class", "warrior"), ("race", "plant"), ("skill_values", "(0)")),
            Monster(3, ("battle_class", "thief"), ("race", "undead"), ("skill_values", "(0)")),
            Monster(4, ("battle_class", "healer"), ("race", "demon"), ("skill_values", "(0)")),
            Monster(9, ("battle_class", "summon"), ("race", "summon"), ("hp", "50"), ("attack", "3")),
        ];
        // The name gives the place: foe is 3 in Names, so foe.armor=100 writes armor into
        // monsters[2]. A name that is not there, such as imp, gives -2 and throws. The value
        // replaces the one above or adds a column.
        foreach (var option in options.Where(option => option[0].Contains('.')))
            monsters[Array.IndexOf(Names, option[0].Split('.')[0]) - 1][option[0].Split('.')[1]] = option[1];
        return monsters;
    }

    /// <summary>
    /// Yields the skill of the row, then the helpers. These are in each table but act only where a
    /// monster or another skill names them.
    /// </summary>
    private static IEnumerable<Dictionary<string, string>> Skills(string[] cells, string? modifiers, string? stop)
    {
        // Only the first two pieces are used, so a parameter can't contain a blank. With two
        // triggers the parameters are parted by ; too: ATTACK;TIMED ;0.5 leaves ATTACK without one
        // and gives 0.5 to TIMED. Both fire, hence hero.mana=42.
        var trigger = cells[0].Split(' ');
        // A stop option needs its colon even without a parameter, as in PREVIEW_STOP:, because
        // both halves are read. With stop=TIMED:0.1, what began at 0.5 is undone before a run of 1
        // ends: the summoned are gone (left=2) and the foe is monster 3 again. ADD_SKILL_PERMANENT
        // stays in spite of it.
        yield return Row(
            ("name", "tested"), ("trigger", trigger[0]), ("trigger_param", trigger.ElementAtOrDefault(1) ?? ""), ("action", cells[1]),
            ("affecting_stat", cells[3]), ("filter", cells[4]), ("modifiers", modifiers ?? ""),
            ("stop_trigger", stop?.Split(':')[0] ?? ""), ("stop_trigger_param", stop?.Split(':')[1] ?? ""));
        // The helpers with 0.3 act before a tested skill that looks at 0.5, so their status is
        // already there. Given to the foe, this one stuns hero and pal, whom WITH_STATUS:STUN then
        // hits: the hero's timed skill goes off although the hero is stunned.
        yield return Skill("stuns", "TIMED", "0.3", "STUN", "ENEMIES");
        yield return Skill("hardens", "TIMED", "0.3", "IMPERVIOUS", "FRIENDS");
        // With the foe hidden, ENEMIES hits far alone unless WITH_INVIS stands in the filter.
        yield return Skill("hides", "TIMED", "0.3", "INVIS", "SELF");
        // Keeps the foe's 40 mana from MANA_BURN 10, until WITH_INTACT in the filter lets it fall
        // to 30.
        yield return Skill("withstands", "TIMED", "0.3", "INTACT", "SELF");
        yield return Skill("calls", "TIMED", "0.3", "SUMMON:9", "FIELD_ALL;EMPTY;NEAREST_PLACE");
        // Has no effect but being cast, which is what SKILL_ACTIVATED_0.5 FRIENDS waits for. Its
        // row gives pal 90 mana and a charge_time of 100, so that the cast comes within the run of
        // 1.
        yield return Skill("shouts", "ACTIVE_SKILL", "", "DUMMY", "SELF");
        // The skill that hands this on fills in %who%: gift[who=SELF]:50 heals pal, its new owner,
        // from 500 to 550.
        yield return Skill("gift", "INSTANT", "", "HEAL", "%who%");
        // Handed on at 0.5 by ADD_SKILL(burns:10), it hits its place for 10 every 0.1 seconds.
        // With TOKEN five hits take the foe to 450 by 1.1; with DESTROY_TOKEN in the same skill
        // none comes and the foe keeps 500.
        yield return Skill("burns", "REPEAT_TIMED", "0.1", "PURE_DAMAGE", "THIS_PLACE");
    }

    private static Dictionary<string, string> Skill(string name, string trigger, string parameter, string action, string filter) =>
        Row(("name", name), ("trigger", trigger), ("trigger_param", parameter), ("action", action), ("filter", filter));

    /// <summary>
    /// The table writes 0.5 with a point, which a machine set to a decimal comma would otherwise
    /// read differently.
    /// </summary>
    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>
    /// A name without a dot asks about the whole field. One with a dot is split: hero.mana goes to
    /// Find with hero, and to the other Read with mana.
    /// </summary>
    private static string Read(SteppedFight fight, List<IFieldUnit> units, string what)
    {
        // Units stand at 500 after the loss at the start, and their own blows do nothing by
        // default, so less means that the skill has hit. Summoned units are not in the list and
        // the dead are left out. A row with far.hp=800 can't ask for hit, as far begins below 500.
        var hurt = units.Where(unit => unit.state != UnitState.Death && unit.GetCurrentValue(StatType.Health) < 500).ToList();
        // hits is for RANDOM, where only the number of victims is fixed. left and right count who
        // is on the field at the end: hero, pal and two summoned make left=4, and once STEAL_HP
        // 600 has killed the foe, right=1 remains.
        return what switch
        {
            "hit" => string.Join(',', hurt.Select(unit => Names[unit.GetData()!.monsterId])),
            "hits" => $"{hurt.Count}",
            "left" => $"{fight.Field.GetAllUnits().Count(unit => unit.GetSide() == ArmySide.Left)}",
            "right" => $"{fight.Field.GetAllUnits().Count(unit => unit.GetSide() == ArmySide.Right)}",
            _ => Read(Find(fight, units, what.Split('.')[0]), what.Split('.')[1]),
        };
    }

    /// <summary>
    /// An imp doesn't exist yet when the list is made, so it is looked up on the field; the first
    /// of several is taken, and First throws if there is none. The other names lead to the unit
    /// from the start, even if it has become monster 9 meanwhile.
    /// </summary>
    private static IFieldUnit Find(SteppedFight fight, List<IFieldUnit> units, string name) =>
        name == "imp" ? fight.Field.GetAllUnits().First(unit => unit.GetData()!.monsterId == 9) : units[Array.IndexOf(Names, name) - 1];

    /// <summary>
    /// hp is the current value, full the stat behind it. speed gets smaller as blows get faster:
    /// from 100, a buff of 25% gives 100 / 1.25 = 80 and a debuff of 20% gives 100 / 0.8 = 125.
    /// status lists what the unit has in the order of the enum, not of the skill, so
    /// hero.status=Root also says that no other is there. An unknown word throws, so a misspelt row
    /// fails.
    /// </summary>
    private static string Read(IFieldUnit unit, string what) => what switch
    {
        "hp" => Round(unit.GetCurrentValue(StatType.Health)),
        "full" => Round(unit.GetStatValue(StatType.Health)),
        "mana" => Round(unit.GetCurrentValue(StatType.Mana)),
        "attack" => Round(unit.GetStatValue(StatType.Attack)),
        "speed" => Round(unit.GetStatValue(StatType.AttackSpeed)),
        "defence" => Round(unit.GetStatValue(StatType.Defence)),
        "shield" => Round(unit.GetShield()?.currentValue ?? 0),
        "status" => string.Join(',', Enum.GetValues<StatusSkillType>().Where(unit.HasStatus)),
        "target" => Names[unit.GetTargetUnit()?.GetData()?.monsterId ?? 0],
        "at" => unit.GetPosition().ToString(),
        "is" => $"{unit.GetData()!.monsterId}",
        "skills" => string.Join(',', unit.GetSkills().Select(skill => skill.GetName())),
        _ => throw new ArgumentException(what),
    };

    /// <summary>
    /// Keeps small float errors out of the compared text: 449.9998 reads as 450. Results are thus
    /// checked to the whole number only.
    /// </summary>
    private static string Round(float value) => MathF.Round(value).ToString(CultureInfo.InvariantCulture);
}
