/*
 * Runs fights on a real board and checks distances, might boosts, time limits, clearing,
 * transformations, items and skills. Most cases go through Fight, which loads the monster rows
 * together with the shared Skills rows and then adds units by id and cell. They then start the
 * fight, advance its clock with Run and look at units by the cell they were put on. Several cases
 * clear the board and start again, to show that nothing of the first fight leaks into the next.
 * Where a row gives no other hp, the numbers rest on a health of 1000.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Headless;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Meta.Equipment;
using Tactorix.Serialization.Tables;

namespace Tactorix.Tests.Battle;

public sealed class BoardTests : FightTest
{
    /// <summary>
    /// In these rows the ranked distance is ten times the longer side plus the shorter one: (0,0)
    /// to (3,1) gives 3 x 10 + 1 = 31. A diagonal neighbour gets 11 and a straight one would get
    /// 10, which breaks the tie between equal step counts.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 3, 1, 3, 31)] // the longer side decides
    [InlineData(2, 2, 3, 3, 1, 11)] // a diagonal neighbour is one step away, but farther than a straight one
    [InlineData(5, 0, 5, 0, 0, 0)]
    public void Distances_count_steps(int x1, int y1, int x2, int y2, int steps, int ranked)
    {
        Assert.Equal(steps, BattlePosition.Distance(new(x1, y1), new(x2, y2)));
        Assert.Equal(ranked, FightUtils.GetDistanceByPatternRules(new(x1, y1), new(x2, y2)));
    }

    /// <summary>
    /// The lead in percent picks the last threshold it reaches: 105 to 100 leads by 5, past 0 but
    /// not 10, and gets 5 percent; 115 gets 10 percent; 300 leads by 200 and gets the top 15. An
    /// opponent without might also yields the top boost instead of a division by zero.
    /// </summary>
    [Theory]
    [InlineData(105, 100, 0.05f)]
    [InlineData(115, 100, 0.1f)]
    [InlineData(300, 100, 0.15f)]
    [InlineData(300, 0, 0.15f)]
    public void The_mightier_army_is_boosted_by_its_lead(int max, int min, float boost)
    {
        var handler = new ConfigMightBoostHandler();
        handler.Init([0, 10, 20], [5, 10, 15]);
        Assert.Equal(boost, handler.GetBoost(max, min));
    }

    /// <summary>
    /// The two runs add up to 1.9 and then 2.1, one on each side of the limit of 2, so the result
    /// must appear between them and not earlier.
    /// </summary>
    [Fact]
    public void Time_over_is_a_draw_with_all_who_are_left()
    {
        var fight = Fight([Monster(1)], (1, 3, 0), (1, 4, 0));
        fight.TimeLimit = 2;
        fight.Start();
        fight.Run(1.9f);
        Assert.Null(fight.Result);
        fight.Run(0.2f);
        Assert.Equal(ArmySide.NoSide, fight.Result!.WinningSide);
        Assert.Equal(2, fight.Result.RemainingMobs.Count);
    }

    [Fact]
    public void Clearing_the_board_during_a_fight_fails_its_promise_and_allows_the_next_fight()
    {
        // Range 1 and opposite corners give both units a long walk, so the board is cleared in the
        // middle of their movement.
        var fight = Fight([Monster(1, ("attack_range", "1"))], (1, 0, 0), (1, 7, 3));
        var failed = false;
        // Started through the field itself to get hold of the promise, whose failure is what the
        // test watches.
        fight.Field.StartBattle(fight).Fail(() => failed = true);
        fight.Run(0.5f); // both are on their way
        fight.Field.ClearBattlefield();
        Assert.True(failed);
        Assert.False(fight.Field.InBattle());
        Assert.Empty(fight.Field.GetAllUnits());

        // The second fight has to count from zero: had the clock kept the 0.5 of the first one, it
        // would show 10.5, outside the tolerance of 0.2.
        fight.Start();
        fight.Run(10);
        Assert.Equal(10, fight.Field.GetBattleTimeline().battleTime, 0.2f);
    }

    [Fact]
    public void Clearing_the_board_removes_summoned_units_too()
    {
        var fight = Fight([Monster(1, ("skill_ids", "call"), ("skill_values", "(0)")), Monster(9)], (1, 3, 0), (1, 4, 0));
        fight.Start();
        fight.Run(0.5f);
        // The two placed units each call two more, 2 + 2 x 2 = 6. The skill's timer of 9 keeps the
        // summoned ones on the board at this moment.
        Assert.Equal(6, fight.Field.GetAllUnits().Length);
        fight.Field.ClearBattlefield(); // without an error in the log
        Assert.Empty(fight.Field.GetAllUnits());
    }

    [Fact]
    public void A_unit_that_dies_while_moving_releases_its_reserved_cell()
    {
        // The long move and jump times keep the unit between two cells after 0.5, so that a
        // reservation exists when it dies.
        var fight = Fight([Monster(1, ("attack_range", "1"), ("move_time", "5"), ("jump_time", "5"))], (1, 0, 0), (1, 7, 3));
        fight.Start();
        fight.Run(0.5f);
        var mover = fight[0, 0];
        Assert.Equal(UnitState.Moving, mover.state);
        Assert.Contains(Cells(), fight.Field.IsReserved);

        mover.ChangeCurrentStatValue(StatType.Health, -1000);
        // The opponent walks as well and may hold a cell of its own, so both have to die before
        // the whole board can be free of reservations.
        fight[7, 3].ChangeCurrentStatValue(StatType.Health, -1000);
        Assert.DoesNotContain(Cells(), fight.Field.IsReserved);
    }

    [Fact]
    public void A_monster_without_a_pattern_fights_all_the_same()
    {
        // An attack of 1000 equals the health of the opponent, so one hit decides the fight well
        // within the 2 that are run.
        var fight = Fight([Monster(1, ("behaviour_pattern", "lost"), ("attack", "1000"))], (1, 3, 0), (1, 4, 0));
        fight.Start();
        fight.Run(2);
        Assert.NotNull(fight.Result);
        AllowLogged("Cant find pattern lost");
    }

    /// <summary>
    /// A unit placed before the fight must follow its monster: evolving raises the health of the
    /// same unit to the 3000 of the second row, and Start must keep that unit instead of making a
    /// new one.
    /// </summary>
    [Fact]
    public void A_unit_grows_with_its_monster_between_fights()
    {
        var fight = Fight(
            [Monster(1), Monster(1, ("stars", "2"), ("hp", "3000"), ("skill_ids", "roar"), ("skill_values", "(1)"))], (1, 3, 0), (1, 4, 0));
        fight.Field.PlaceUnit(new(3, 0), fight.Monster(3, 0), ArmySide.Left, null, true);
        var unit = fight[3, 0];
        fight.Monster(3, 0).MonsterData.Evolve(true);
        Assert.Equal(UnitState.Idle, unit.state);
        Assert.Equal(3000, unit.GetStatValue(StatType.Health));

        fight.Monster(3, 0).UpdateMonster(fight.Monster(3, 0).MonsterData);
        fight.Start();
        Assert.Same(unit, fight[3, 0]);
        fight.Run(0.5f);
        // The skill roar gives each enemy 1 health, so 1000 becomes 1001. If evolving and updating
        // had each added the skill, this would be 1002.
        Assert.Equal(1001, fight[4, 0].GetStatValue(StatType.Health)); // the skill is there once
    }

    /// <summary>
    /// MonsterIdGrade joins id and grade, so "92" is monster 9 at grade 2. Clearing the board must
    /// bring back the form the monster had when the fight began, here the merged "12" and not the
    /// "11" it was placed with.
    /// </summary>
    [Fact]
    public void A_transformation_during_a_fight_ends_with_it()
    {
        var shift = new[] { ("skill_ids", "shift"), ("skill_values", "(0)") };
        var fight = Fight(
            [Monster(1, shift), Monster(1, [("stars", "2"), .. shift]), Monster(9), Monster(9, ("stars", "2"))], (1, 3, 0), (1, 4, 0));
        var monster = fight.Monster(3, 0);
        fight.Field.PlaceUnit(new(3, 0), monster, ArmySide.Left, null, true);
        monster.UpdateMonster(MonsterDataUtils.CreateMonster(1, 2, 1, false)); // merged on the board
        fight.Start();
        fight.Run(0.5f);
        Assert.Equal("92", monster.MonsterIdGrade);
        fight.Field.ClearBattlefield();
        Assert.Equal("12", monster.MonsterIdGrade);

        fight.Start();
        fight.Run(0.5f);
        // An exchange during the fight must outlive it: clearing may not put back the "12"
        // remembered from the start.
        monster.UpdateMonster(MonsterDataUtils.CreateMonster(1, 1, 1, false)); // exchanged while it fights
        fight.Field.ClearBattlefield();
        Assert.Equal("11", monster.MonsterIdGrade);
    }

    /// <summary>
    /// The disguise lasts until its unit dies. In the first case nobody dies and the time limit of
    /// 1 ends the fight, so the end itself has to restore the monster; in the second the spell does
    /// it.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)] // its death ends the spell
    public void A_monster_has_its_own_form_again_after_the_fight(bool dies)
    {
        var fight = Fight([Monster(1, ("skill_ids", "disguise"), ("skill_values", "(0)")), Monster(9)], (1, 3, 0), (1, 4, 0));
        fight.TimeLimit = 1;
        fight.Start();
        fight.Run(0.5f);
        Assert.Equal(9, fight.Monster(3, 0).monsterId);

        if (dies)
            fight[3, 0].ChangeCurrentStatValue(StatType.Health, -1000);
        fight.Run(1);

        Assert.NotNull(fight.Result);
        Assert.Equal(1, fight.Monster(3, 0).monsterId);
    }

    [Fact]
    public void A_unit_that_is_taken_away_finishes_no_attack()
    {
        var fight = Fight([Monster(1, ("attack", "10"))], (1, 3, 0), (1, 4, 0), (1, 4, 1));
        fight.Start();
        // Stops while the attack is under way but has not landed, the one moment at which taking
        // the unit away can leave a hit pending.
        fight.Run(0.12f, 0.02f);
        Assert.Equal(UnitState.Attacking, fight[4, 0].state);

        fight.Field.RemoveUnit(new(4, 0), removeVisual: true);
        fight.Run(2);

        // One hit of 10 from the unit still standing leaves 990. A hit from the removed unit as
        // well would leave 980.
        Assert.Equal(990, fight[3, 0].GetCurrentValue(StatType.Health)); // from the other one
    }

    /// <summary>
    /// The bell brings the skill roar. The transformation is given an empty skill list, so the
    /// monster has none while it lasts; when it ends, the item's skill must be back exactly once.
    /// </summary>
    [Fact]
    public void A_magic_item_works_again_after_a_transformation()
    {
        var fight = Fight([Monster(1, ("skill_ids", "pick"), ("skill_values", "(1)")), Monster(9)], (1, 3, 0), (1, 4, 0));
        Store("MagicEquip", Rows.Of<MagicEquipStaticConfigData>(new
        {
            id = "bell", rarity = "rare", slot_id = 1, monster_id = 1, stats = "ATTACK", values = "1", values_step = "1",
            skill_ids_star_1 = "roar", skill_values_star_1 = "(1)",
        }));
        // The table has to be read before the save data is applied below, because the worn item is
        // looked up by its id there.
        _ = new MagicEquipDataHelper(read_xml: true);
        var wearer = MonsterSaveData.CreateMonster(1, 1, 0);
        wearer.applied_items[1] = MagicItemId.ParseIdToFullId("bell", 1, ItemRarity.Rare);
        fight.Monster(3, 0).UpdateMonster(MonsterDataUtils.ApplySaveData(wearer, 1, new BaseMonsterFoilEnabler(false)));
        fight.Start();
        // Ends only when triggered, which lets the test choose the moment the transformation is
        // over.
        var spell = new CustomExpireCondition();

        fight[3, 0].Transform(MonsterDataUtils.CreateMonster(9, 1, 1, false), [], spell);
        Assert.Empty(fight[3, 0].GetSkills());
        spell.Trigger();

        Assert.Equal("roar", Assert.Single(fight[3, 0].GetSkills()).GetName());
    }

    /// <summary>
    /// Covers the calculator that computes a fight without visuals. The skill deals 5000 at the
    /// first instant, so the left side must win almost at once, long before the limit of 45.
    /// </summary>
    [Fact]
    public void Skills_of_the_first_moment_act_in_computed_fights_too()
    {
        ReadTables([Monster(1, ("skill_ids", "nuke"), ("skill_values", "(5000)")), Monster(2)], Skills);
        var field = new FieldController(
            new FieldDataProviderForLauncher(1, null), new TestBattleLauncher(), new DefaultTimeline(), FightVisualType.NoVisual);
        var armies = new FightDataProviderForLauncher(
            [new() { id = 1 }], [new() { id = 2, pos = new(7, 0) }], false, 1, new BattleTimer(new()));
        IBattleResult? result = null;
        BattleResultCalculator.Fight(field, armies, 45).Done(end => result = end);
        // The result is read straight after the call, so the callback must have run by the time
        // Fight returns.
        Assert.Equal(ArmySide.Left, result!.WinningSide);
        Assert.True(field.GetBattleTimeline().battleTime < 0.1f);
    }

    /// <summary>
    /// The skill aims at wounded enemies only. With full mana but nobody wounded it must not count
    /// as used, and it must stay ready: one lost health point is enough for it to act, once.
    /// </summary>
    [Fact]
    public void Waiting_for_a_target_is_no_use_of_a_skill()
    {
        var fight = Fight([Monster(1, ("skill_ids", "pick"), ("skill_values", "(1)"))], (1, 3, 0), (1, 4, 0));
        var uses = 0;
        fight.Field.OnSkillActivated += _ => uses++;
        fight.Start();
        fight[3, 0].ChangeMana(100);
        fight.Run(1);
        Assert.Equal(0, uses);
        fight[4, 0].ChangeCurrentStatValue(StatType.Health, -1);
        fight.Run(1);
        Assert.Equal(1, uses);
    }

    /// <summary>
    /// The amounts are not here but in skill_values of the monster rows, so one skill serves cases
    /// of different strength. Cases that transform or summon must also supply a row for monster 9,
    /// which those actions name.
    /// </summary>
    private static Dictionary<string, string>[] Skills =>
    [
        Row(("name", "roar"), ("trigger", "INSTANT"), ("action", "BUFF_HP"), ("filter", "ENEMIES")),
        Row(("name", "shift"), ("trigger", "INSTANT"), ("action", "TRANSFORM:9"), ("filter", "SELF")),
        Row(("name", "disguise"), ("trigger", "INSTANT"), ("stop_trigger", "UNIT_DIE"), ("action", "TRANSFORM:9"), ("filter", "SELF")),
        Row(
            ("name", "call"), ("trigger", "INSTANT"), ("stop_trigger", "TIMED"),
            ("stop_trigger_param", "9"), ("action", "SUMMON:9"), ("filter", "FIELD_ALL;EMPTY;RANDOM:2")),
        Row(("name", "nuke"), ("trigger", "INSTANT"), ("action", "PURE_DAMAGE"), ("filter", "ENEMIES")),
        Row(("name", "pick"), ("trigger", "ACTIVE_SKILL"), ("action", "PURE_DAMAGE"), ("filter", "ENEMIES;WOUNDED")),
    ];

    /// <summary>
    /// Covers 8 columns of 4 rows: i = 0 is (0,0), i = 5 is (1,1) and i = 31 is (7,3).
    /// </summary>
    private static IEnumerable<BattlePosition> Cells() => Enumerable.Range(0, 32).Select(i => new BattlePosition(i / 4, i % 4));

    /// <summary>
    /// The tables come first, because the units added afterwards are made from their rows.
    /// </summary>
    private static SteppedFight Fight(Dictionary<string, string>[] monsters, params (int Id, int X, int Y)[] units)
    {
        ReadTables(monsters, Skills);
        var fight = new SteppedFight(type: FightVisualType.WithVisual);
        foreach (var (id, x, y) in units)
            fight.Add(id, x, y);
        return fight;
    }
}
