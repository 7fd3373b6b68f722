/*
 * Plays short fights to check what happens when skills, attacks and deaths fall together: which
 * comes first, and what a death cuts off. Each test writes its own monster and skill rows, gets a
 * started fight from the Fight helper, advances it with Run and then reads units by board
 * position. Monster 1 stands alone at (3, 0) against two copies of monster 2, so one enemy can die
 * while the fight still has another.
 */
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Tests.Battle;

/// <summary>Skills that meet a turn or a death in the same step.</summary>
public sealed class SkillOrderTests : FightTest
{
    [Fact]
    public void A_unit_leaps_before_its_next_attack()
    {
        var fight = Fight(
            [Monster(1, ("attack_speed", "1"), ("skill_ids", "leap"), ("skill_values", "(0)")), Monster(2)],
            Row(("name", "leap"), ("trigger", "ACTIVE_SKILL"), ("cast_time", "1.5"), ("action", "LEAP"), ("filter", "ENEMIES")));
        // Both handlers write to one list, so its first entry tells which came first. The mana is
        // given only after they are attached, so neither event can be missed.
        var events = new List<string>();
        fight[3, 0].OnAttackPrepare += _ => events.Add("attack");
        fight.Field.OnUnitMove += (_, _) => events.Add("leap");
        fight[3, 0].ChangeMana(100);
        fight.Run(4);
        Assert.Equal("leap", events[0]);
    }

    [Fact]
    public void A_unit_dies_only_once()
    {
        // Kick answers an enemy's death by hitting the unit that died; counting a second death
        // there would make the streak 2.
        var fight = Fight(
            [Monster(1, ("attack", "5000"), ("skill_ids", "kick"), ("skill_values", "(10)")), Monster(2)],
            Row(
                ("name", "kick"), ("trigger", "UNIT_DIE"), ("trigger_param", "ENEMIES"),
                ("action", "PURE_DAMAGE"), ("filter", "AFFECTED")));
        var killer = fight[3, 0];
        fight.Run(2);
        Assert.Equal(1, killer.GetKillsStreak());
    }

    [Fact]
    public void Effects_end_with_a_unit_that_its_own_skill_kills()
    {
        // Values pair with actions in order: no goes to STUN, 500 to PURE_DAMAGE. The owner has
        // 100 health and dies of its own burst, while the enemy drops from 1000 to 500. Otherwise
        // the stun would last until the TIMED stop at 9.
        var fight = Fight(
            [Monster(1, ("hp", "100"), ("skill_ids", "burst"), ("skill_values", "(no,500)")), Monster(2)],
            Row(
                ("name", "burst"), ("trigger", "INSTANT"), ("stop_trigger", "TIMED"),
                ("stop_trigger_param", "9"), ("action", "STUN;PURE_DAMAGE")));
        var enemy = fight[4, 0];
        fight.Run(0.1f);
        Assert.Equal(500, enemy.GetCurrentValue(StatType.Health));
        Assert.False(enemy.HasStatus(StatusSkillType.Stun));
    }

    [Fact]
    public void A_dead_unit_gets_no_skills()
    {
        // The first action kills the nearest enemy, and the second then tries to give that same
        // unit haunt. A running haunt would take 10 from (3, 0) every 0.1, so the untouched 1000
        // shows that it never started.
        var fight = Fight(
            [Monster(1, ("skill_ids", "curse"), ("skill_values", "(5000,no)")), Monster(2)],
            Row(
                ("name", "curse"), ("trigger", "TIMED"), ("trigger_param", "0.1"),
                ("action", "PURE_DAMAGE;ADD_SKILL_PERMANENT(haunt:10)"), ("filter", "ENEMIES;MOST_NEAR")),
            Row(
                ("name", "haunt"), ("trigger", "REPEAT_TIMED"), ("trigger_param", "0.1"),
                ("action", "PURE_DAMAGE"), ("filter", "ENEMIES")));
        fight.Run(1);
        Assert.Null(fight[4, 0]);
        Assert.Equal(1000, fight[3, 0].GetCurrentValue(StatType.Health));
    }

    [Fact]
    public void No_mana_is_spent_on_a_dead_target()
    {
        // The kill itself brings 100 mana, so jab becomes ready just when its target is dead.
        var fight = Fight(
            [Monster(1, ("attack", "5000"), ("charge_kill", "100"), ("skill_ids", "jab"), ("skill_values", "(10)")), Monster(2)],
            Row(("name", "jab"), ("trigger", "ACTIVE_SKILL"), ("cast_time", "0.5"), ("action", "PURE_DAMAGE"), ("filter", "TARGET")));
        var killer = fight[3, 0];

        fight.Run(3);

        Assert.Equal(1, killer.GetKillsStreak());
        Assert.Equal(100, killer.GetCurrentValue(StatType.Mana));
    }

    [Fact]
    public void A_unit_can_be_taunted_when_its_last_taunter_is_dead()
    {
        var fight = Fight([Monster(1, ("attack_speed", "1")), Monster(2)]);
        fight.Run(0.5f);
        // Units are looked up by cell, so they are fetched before first dies and its cell has
        // nothing to return.
        var (unit, first, second) = (fight[3, 0], fight[4, 0], fight[7, 3]);

        unit.SetPriorityTarget(new(first, PriorityTargetType.SetTarget), null);
        first.ChangeCurrentStatValue(StatType.Health, -1000);
        unit.SetPriorityTarget(new(second, PriorityTargetType.Taunt), null);

        Assert.True(unit.HasStatus(StatusSkillType.Silence));
    }

    private static SteppedFight Fight(Dictionary<string, string>[] monsters, params Dictionary<string, string>[] skills)
    {
        ReadTables(monsters, skills);
        var fight = new SteppedFight();
        fight.Add(1, 3, 0);
        fight.Add(2, 4, 0);
        fight.Add(2, 7, 3);
        fight.Start();
        return fight;
    }
}
