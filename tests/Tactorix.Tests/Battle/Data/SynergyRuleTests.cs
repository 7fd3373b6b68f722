/*
 * Checks how a synergy turns the number of units on each side into a reached level, the skills
 * granted and a possible lock. Each test builds its synergy from a single table row and asks it
 * about counts made of real monsters: elf mages on the left and undead slayers on the right. The
 * monsters come from the tables that MonsterTest stores.
 */
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Serialization.Tables;

namespace Tactorix.Tests.Battle.Data;

public class SynergyRuleTests : MonsterTest
{
    /// <summary>
    /// With the first rules, 1 elf reaches nothing and the next goal is 2; 3 elves reach level 1
    /// with 4 as the next goal. 9 elves are past the last goal, so it stays at 6. With "2 ; 4;" 3
    /// elves match neither number, hence level 0.
    /// </summary>
    [Theory]
    [InlineData("2-3;4-5;6-16", 1, 0, 2)]
    [InlineData("2-3;4-5;6-16", 3, 1, 4)]
    [InlineData("2-3;4-5;6-16", 9, 3, 6)]
    [InlineData("2 ; 4;", 3, 0, 4)] // a bare number asks for exactly as many
    [InlineData("2-9;4-9", 5, 2, 4)] // the highest level that holds
    public void Counts_open_levels(string rules, int elves, int level, int next)
    {
        var synergy = Synergy(rules, "a;b;c", "(1);(2);(3)");

        synergy.GetAllowedSynergySkills(Counts(elves, 0), ArmySide.Left, out var reached);

        Assert.Equal(level, reached);
        Assert.Equal(next, synergy.GetClosestRuleCount(elves));
    }

    [Fact]
    public void All_reached_synergy_levels_grant_their_skills()
    {
        // 4 lies in both ranges, so both skills are granted. Skills and values are matched by
        // position, and the brackets around the values are dropped.
        var skills = Synergy("2-9;4-9", "a[x=1];b", "(10%);(5)").GetAllowedSynergySkills(Counts(4, 0), ArmySide.Left, out _);

        Assert.Equal([("a", "10%"), ("b", "5")], skills.Select(skill => (skill.skillName, skill.skillValue)));
        Assert.Equal("1", skills[0].skillVariable["x"]);
    }

    /// <summary>
    /// The counts are 3 elves on the left and 2 undead on the right. Friend and enemy are seen from
    /// the given side, while "all" adds up both.
    /// </summary>
    [Theory]
    [InlineData("enemy:race:undead>=1", ArmySide.Left, true)]
    [InlineData("enemy:race:undead>=1", ArmySide.Right, false)] // its enemy is the left side
    [InlineData("all:race:undead==2", ArmySide.Right, true)]
    [InlineData("-1<friend:race:elf", ArmySide.Left, true)] // counts never fall below 0, nor does the number
    [InlineData("friend:race:elf!=3", ArmySide.Left, false)]
    [InlineData("1-9", ArmySide.Left, true)]
    [InlineData("", ArmySide.Left, false)]
    public void A_synergy_may_be_locked(string rule, ArmySide side, bool locked) =>
        Assert.Equal(locked, Synergy("2-9", "", "", rule).AnyDeactivateRuleSatisfied(Counts(3, 2), side));

    /// <summary>
    /// The lock is read while the synergy is built, so the constructor is enough to make it throw.
    /// </summary>
    [Theory]
    [InlineData("both:race:elf>1", "Invalid army side")]
    [InlineData("friend:race:cats>1", "Unknown race")]
    [InlineData("friend:race:elf>1;enemy:race:elf>1", "Unknown race")] // one comparison only
    public void A_broken_lock_is_refused(string rule, string reason) =>
        Assert.Contains(reason, Assert.Throws<ArgumentException>(() => Synergy("2-9", "", "", rule)).Message);

    /// <summary>
    /// The uid makes this the synergy of the elves, so the elves are what the activate rules count.
    /// </summary>
    private static SynergyData Synergy(string rules, string skills, string values, string locks = "") => new(Rows.Of<SynergyConfigData>(new
    {
        uid = "RACE:elf", activate_rules = rules, skill_id = skills, skill_value = values, deactivate_rules = locks,
        might_multipliers = "5", might_multipliers_filter = "RACE:elf",
    }), 0);

    private static SynergisticMonstersData Counts(int elvesLeft, int undeadRight)
    {
        // Starts without units and adds them one by one, so the race of each monster decides what
        // is counted.
        var counts = new SynergisticMonstersData(new List<IFieldUnit>());
        for (var i = 0; i < elvesLeft; i++)
            counts.AddUnit(Monster(Mage), ArmySide.Left);
        for (var i = 0; i < undeadRight; i++)
            counts.AddUnit(Monster(Slayer), ArmySide.Right);
        return counts;
    }
}
