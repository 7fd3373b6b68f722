/*
 * Breaks a copy of the real content by replacing pieces of text and checks what the content check
 * says about it. A change names a file, the old text and the new one; RealContent.ErrorsAfter
 * makes the changes and returns the errors as texts that begin with the file. The large table of
 * mistakes goes through one single run, while the other tests look at one subject each: a lesson,
 * a lost text, unreadable entries, double rows and cells that the game's own readers refuse. As
 * they work on the real content, many expected texts hold its ids, numbers and line numbers and
 * have to follow it when it changes.
 */
namespace Tactorix.Content.Tests.Checks;

/// <summary>
/// The entries of the table are applied together, so an entry's old text must be one that the
/// others leave in place, and its damage must not hide another's error. Many expectations are sums
/// over the real rows: lowering common_shop_chance from 80 to 70 takes 10 from a total of 100,
/// hence "make 90, not 100"; from_pool:2 instead of from_pool:3 gives two rewards where three are
/// guaranteed. A Russian text writes its decimals with a comma, and its "3,5" is reported as 3.5.
/// </summary>
public class MistakeTests
{
    /// <summary>Changes of the real content, and what must be said about them at that line of that file.</summary>
    private static readonly (string File, string Old, string New, string Said)[] _mistakes =
    [
        // A cell, a word, a column, a key
        ("tables/Monsters.yaml", "skill_ids: clang", "skill_ids: clank",
            "Monsters 13, skill_ids: no \"clank\" in Skills; did you mean clang?"),
        ("tables/Monsters.yaml", "id: 14, rarity: rare", "id: 14, rarity: rar", "Monsters 14, rarity: no word \"rar\"; did you mean rare?"),
        ("tables/Monsters.yaml", "id: 15, rarity", "id: 15, pace: 1, rarity", "Monsters has no column pace; did you mean race?"),
        ("tables/Warlords.yaml", "id: nod, image: nod,", "id: nod,", "Warlords \"nod\": image is missing"),
        ("tables/Warlords.yaml", "id: colander", "id: brockwyn", "the same id stands at tables/Warlords.yaml:2 already"),
        ("tables/Arenas.yaml", "gem_cost: 600", "gem_cost: few", "Arenas \"pantry\", gem_cost: \"few\" is not an integer"),
        ("tables/JourneyConstants.yaml", "'#4fe0c8'", "#4fe0c8", "is empty: write '' or quote a text that begins with #"),
        ("tables/RarityPatterns.yaml", "promote_gold:1.3", "promote_silver:1.3",
            "\"promote_silver:1.3\" is not a row of Presets with a factor"),

        // What several cells say together
        ("tables/Rewards.yaml", "guaranteed_qty: [300, 20]", "guaranteed_qty: [3oo, 20]", "\"3oo\" is not an amount (5)"),
        ("tables/BankItems.yaml", "price_resource: real, profit: 20",
            "price_resource: reel, profit: 20", "no word \"reel\"; did you mean real?"),
        ("tables/Features.yaml", "enchance, unlock_type: min_best_league, unlock_value: 5",
            "enchance, unlock_type: min_best_league, unlock_value: ten", "min_best_league: \"ten\" is not a number"),
        ("tables/Rewards.yaml", "reward_type: from_pool:3", "reward_type: from_pool:2", "3 rewards are guaranteed, but only 2 given"),
        ("tables/UniqueUnlocks.yaml", "unlock_type: tutorial_completed, unlock_value: first_promotion",
            "unlock_type: journey_locked, unlock_value: journey_locked", "asks itself"),
        ("tables/DailyQuests.yaml", "type: EnterBattle", "type: EnterBatle", "no word \"EnterBatle\"; did you mean EnterBattle?"),
        ("tables/Rounds.yaml", "common_shop_chance: 80", "common_shop_chance: 70", "the chances of all rarities make 90, not 100"),
        ("tables/Rewards.yaml", "guaranteed_id: [gold, gems]", "guaranteed_id: [gold, gem]", "no resource \"gem\"; did you mean gems?"),
        ("tables/Rewards.yaml", "from:locked;rarity:rare", "from:locked;rarity:rar", "rarity can't be \"rar\"; did you mean rare?"),
        ("tables/Features.yaml", "unlock_type: newbieflow_complete,", "unlock_type: newbieflow_complet,",
            "no unlock type \"newbieflow_complet\"; did you mean newbieflow_complete?"),
        ("tables/Constants.yaml", "country_ratings_unlock: min_best_league:5",
            "country_ratings_unlock: is_qa_account:true", "no English text #unlock_is_qa_account_descr"),
        ("tables/Synergy.yaml", "4: '[sec=4]", "8: '[sec=4]", "8-16 can't be reached: there are 5 friends"),
        ("tables/ModesConfiguration.yaml", "warlord_start_hp: 12", "max_desk_slots: 12", "10 prices for 12 places"),

        ("tables/BankItems.yaml", "name: gems_2", "name: gems_1", "the store product \"gems_1\" belongs to BankItems 11 already"),
        ("tables/BattlePass.yaml", "buy_level: 40", "buy_level: 90", "90 gems for pay_gold:3.2: the bank takes 40"),
        ("tables/EpicQuests.yaml", "value: 100,", "value: 10,", "10 should be above the 20 of quest 301 before it"),

        ("tables/_armies.yaml", "boss: inkwell", "boss: inkpot", "no \"inkpot\" in Bosses"),

        // Skills that no fight could build
        ("tables/Skills.yaml", "action: [PHYSIC_DAMAGE, STUN]", "action: [PHYSIC_DAMAGE, STUNN]",
            "action: STUNN: Action STUNN isn't supported; did you mean STUN?"),
        ("tables/Skills.yaml", "filter: [TARGET, ENEMIES, GEO_FIELD:3]", "filter: [TARGET, ENEMY, GEO_FIELD:3]",
            "filter: ENEMY: Filter ENEMY isn't supported; did you mean ENEMIES?"),
        ("tables/Skills.yaml", "action: SUMMON:901", "action: SUMMON:999", "no \"999\" in Monsters"),
        ("tables/Skills.yaml", "affecting_stat: HP:SELF", "affecting_stat: HP:OWN", "\"HP:OWN\" must be of SELF, TARGET or PARENT"),
        ("tables/Skills.yaml", "[FRIENDS, WOUNDED, RANDOM:2]", "[FRIENDS, WOUNDED, RANDOM:two]",
            "filter: RANDOM:two: RANDOM needs a whole number"),
        ("tables/Skills.yaml", "trigger_param: HIT,CRITICAL", "trigger_param: HITS",
            "trigger: ON_ACTIVE(ATTACK) HITS: Hit result HITS is not supported!"),
        ("tables/Skills.yaml", "stop_trigger_param: 1.2", "stop_trigger_param: soon", "stop_trigger: TIMED soon: "),
        ("tables/Skills.yaml", "ADD_SKILL(h_sip:", "ADD_SKILL(h_sap:", "no \"h_sap\" in Skills"),
        ("tables/Skills.yaml", "CHAIN:4(MOST_FAR)", "CHAIN(MOST_FAR)", "modifiers: CHAIN(MOST_FAR): Failed to parse chain signature"),
        ("tables/Synergy.yaml", "[sec=3]", "", "syn_drifter needs [sec=...]"),
        ("tables/Monsters.yaml", "pressed_flat, skill_values: '(no,", "pressed_flat, skill_values: '(no,x", "skill_ids: x"),
        ("tables/WarlordSynergy.yaml", "might_multipliers_filter: FRIENDS",
            "might_multipliers_filter: ADJACENT:1", "might_multipliers_filter: ADJACENT:1: "),

        // Skills that would do nothing or never end
        ("tables/Skills.yaml", "  stop_trigger: TIMED\n  stop_trigger_param: 2.5\n", "", "would last for the whole fight"),
        ("tables/Skills.yaml", "trigger: ON_ACTIVE(ATTACK)", "cast_time: 1\n  trigger: ON_ACTIVE(ATTACK)", "the skill never comes"),
        ("tables/Skills.yaml", "[ENEMIES, CAN_HAVE_MANA, MOST:MANA]", "[ENEMIES, MOST:MANA]", "MOST:MANA needs CAN_HAVE_MANA before it"),
        ("tables/Skills.yaml", "  trigger: ATTACKED\n", "  trigger: DAMAGED\n", "answers itself for ever"),
        ("tables/Skills.yaml", "name: syn_empire\n  trigger: INSTANT",
            "name: syn_empire\n  trigger: ACTIVE_SKILL", "ACTIVE_SKILL needs a unit"),
        ("tables/Monsters.yaml", "soups_on, skill_values: '(", "soups_on, skill_values: '(3%,", "soups_on has 3 values for 2 actions"),
        ("tables/Monsters.yaml", "%) } # Private Pleat", ") } # Private Pleat", "must be a percentage"),

        // Texts
        ("texts/ru/battle.yaml", "Раунд %val%", "Раунд %num%", "#phase_announce_round: has %num%, English has not"),
        ("texts/ru/skills.yaml", "monster_53_skill_descr: 2,5",
            "monster_53_skill_descr: 3,5", "says 3.5, which is no number of \"late_fee\""),
        // 20 is only a number of another skill.
        ("texts/en/skills.yaml", "for 2 s every 10 s", "for 2 s every 20 s", "says 20, which is no number of \"wl_nap_time\""),
        ("texts/en/results.yaml", "match_complete_defeat_phrase_2:",
            "match_complete_defeat_phrase_9:", "#match_complete_defeat_phrase_2 is missing"),
    ];

    /// <summary>
    /// A single run for the whole table also shows that the check goes on after a mistake, through
    /// cells, texts and skills, instead of stopping at the first.
    /// </summary>
    [Fact]
    public void All_mistakes_are_found_in_one_run_each_with_its_place()
    {
        // The expected text stays behind here; the run gets only the file, the old text and the
        // new one.
        var errors = RealContent.ErrorsAfter([.. _mistakes.Select(mistake => (mistake.File, mistake.Old, mistake.New))]);

        // An error fits if it begins with the file and a colon and contains the expected words.
        // The line number between them isn't compared, and further errors are allowed, because one
        // change can have several consequences.
        Assert.All(_mistakes, mistake => Assert.Contains(errors,
            error =>
                error.StartsWith(mistake.File + ":", StringComparison.Ordinal) && error.Contains(mistake.Said, StringComparison.Ordinal)));
    }

    /// <summary>
    /// A lesson ties together triggers, conditions, windows, texts and rewards by name, and most of
    /// these names are wrong in the one below. It is added to the real lessons, so that it is
    /// checked against the real windows, rewards and triggers.
    /// </summary>
    [Fact]
    public void A_lesson_names_only_what_there_is()
    {
        // Each fault is there for one of the texts expected further down, such as "Typ" for the
        // unknown key, Pantry for the window and 99 for the action. A trigger made of several
        // names is taken apart: "unit_purchase_9999|own" leads to one error about each name. The
        // empty last line ends the text with a line break, which the row that follows needs.
        const string Lesson = """
            - id: torn
              start_trigger: window_focused_MainWindo
              conditions: can_by_slot=true
              steps:
                - Actions:
                    - { Typ: 5, Type: 1, Attributes: { Scal: 1 } }
                    - { Type: 16, Attributes: { TextKey: '#no_text' } }
                    - { Type: 32, Attributes: { windowName: Pantry } }
                    - { Type: 38, Attributes: { RewardId: no_chest } }
                    - { Type: 99 }
                    - { Type: 41, Attributes: { RelativePosition: { Path: Interface/MainWindow/Play } } }
                  EndTrigger: unit_purchase_9999|own
                  CheckPoint: true
                - { Actions: [{ Type: 33, Attributes: { TimeForDelay: 1, Trigger: own } }], EndTrigger: own&lifetime }

            """;
        // The lesson goes in front of an existing row, whose "- id:" is written back after it.
        // Only errors that name "torn" are kept, so whatever is said about other lessons doesn't
        // disturb the count.
        var errors = RealContent.ErrorsAfter(("tables/Tutorial.yaml", "- id:", Lesson + "- id:"))
            .Where(error => error.Contains("\"torn\"")).ToList();
        // These are pieces of the messages, chosen so that each points to one error; their order
        // doesn't matter.
        string[] said =
        [
            "nothing raises \"window_focused_MainWindo\"", "no trigger brings \"can_by_slot\"; did you mean can_buy_slot?",
            "steps know no \"Typ\"; did you mean Type?", "steps know no \"Scal\"; did you mean Scale?", "can't be seen",
            "no English text #no_text", "there is no window Pantry", "no \"no_chest\" in Rewards", "only a lesson with a reward_id",
            "There is no such action", "nothing raises \"unit_purchase_9999\"", "nothing raises \"own\"",
            "must begin with a step that only waits", "has none", "must end with window_unfocused_MainWindow",
        ];
        Assert.All(said, text => Assert.Contains(errors, error => error.Contains(text, StringComparison.Ordinal)));
        // With the check above, the equal count means that nothing else is said about the lesson.
        // A new fault in it needs its own text in the list.
        Assert.Equal(said.Length, errors.Count);
    }

    [Fact]
    public void A_row_without_its_text_is_found() =>
        Assert.Contains("tables/Monsters.yaml:16: no English text #monster_name_13",
            RealContent.ErrorsAfter(("texts/en/monsters.yaml", "monster_name_13: Skillet Oona\n", "")));

    /// <summary>Errors that follow from a broken file aren't reported; mistakes elsewhere are.</summary>
    [Fact]
    public void An_unreadable_entry_does_not_hide_other_mistakes()
    {
        // The entries are broken in different ways. The first two are no longer readable as YAML,
        // because a second colon followed by a space stands in a plain value. The others can be
        // read but hold a wrong key, an unknown skill or a word where a number belongs.
        var errors = RealContent.ErrorsAfter(
            ("texts/en/start.yaml", "paused_prefix: 'Paused:'", "paused_prefix: Paused: x"),
            ("tables/Presets.yaml", "id: promote_souls,", "id: promote: souls,"),
            ("tables/Synergy.yaml", "levels: { 2:", "levels: { two:"),
            ("tables/_leagues.yaml", "fall: 3", "fal: 3"),
            ("tables/Monsters.yaml", "skill_ids: clang", "skill_ids: clank"),
            ("tables/Constants.yaml", "stack_cost: 3", "stack_cost: three"));

        // The lists must be equal, so there is exactly one error for each change, sorted by file
        // with capitals before the underscore. An error about something that merely uses the lost
        // promote_souls row would make the list longer. The cut is at the first colon with a space
        // after it, which keeps the line number: "tables/Constants.yaml:5: ..." becomes
        // "tables/Constants.yaml:5".
        Assert.Equal(
            [
                "tables/Constants.yaml:5", "tables/Monsters.yaml:16", "tables/Presets.yaml:5",
                "tables/Synergy.yaml:4", "tables/_leagues.yaml:2", "texts/en/start.yaml:6",
            ],
            errors.Select(error => error[..error.IndexOf(": ", StringComparison.Ordinal)]));
    }

    /// <summary>Several derivations look friends up by their id.</summary>
    [Fact]
    public void A_friend_may_be_changed_at_one_grade_but_not_stand_twice()
    {
        // Id and stars together make a row's key. The added row repeats id 1 but with stars: 3, so
        // it is a change for that grade and no error.
        Assert.Empty(RealContent.ErrorsAfter(("tables/Monsters.yaml", "- { id: 2,", "- { id: 1, stars: 3, hp: 2000 }\n- { id: 2,")));
        Assert.Equal(["tables/Monsters.yaml:5: Monsters 1: the same id and stars stands at tables/Monsters.yaml:4 already"],
            RealContent.ErrorsAfter(("tables/Monsters.yaml", "- { id: 2,", "- { id: 1,"))
                .Where(error => error.Contains("already", StringComparison.Ordinal)));
    }

    /// <summary>The last word has the game itself: what its readers refuse would stop its start.</summary>
    [Fact]
    public void The_content_check_finds_cells_that_the_game_cannot_read()
    {
        // The last change renames a key instead of spoiling its value, so the row that the game
        // asks for is missing.
        var errors = RealContent.ErrorsAfter(
            ("tables/Presets.yaml", "20000], levels_between: 25", "20000], levels_between: 2:25"),
            ("tables/InfraConstants.yaml", "reconnect_retry_count: 5", "reconnect_retry_count: few"),
            ("tables/InfraConstants.yaml", "end_fight_phase_delay:", "end_phase_delay:"));

        // The place is compared in full here, with the line and the row's id, so this text has to
        // follow when rows are added above promote_gold.
        Assert.Contains(errors, error =>
            error.StartsWith("tables/Presets.yaml:6: Presets \"promote_gold\": the game can't read it", StringComparison.Ordinal));
        Assert.Contains(
            errors, error => error.Contains("InfraConstants, reconnect_retry_count: 'few' cannot be read", StringComparison.Ordinal));
        // The message names the key that is expected, not the misspelt one that stands in the
        // table.
        Assert.Contains(errors, error => error.Contains("InfraConstants has no 'end_fight_phase_delay'", StringComparison.Ordinal));
    }
}
