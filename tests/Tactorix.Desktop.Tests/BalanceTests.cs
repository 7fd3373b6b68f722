/*
 * Runs small, seeded samples of the balance tools and checks that their figures land where a sound
 * measure must put them. Single fights go through a FightLab, and whole matches through PlanTrial
 * while a MatchLab is open. Each test that reads monster or synergy data opens its lab first and
 * holds it to the end. Company turns the names written in the tests into the SynergyData that the
 * tools take.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Tools.Fights;
using Tactorix.Tools.Matches;

namespace Tactorix.Desktop.Tests;

/// <summary>That the measures of balance can be trusted. The balance itself takes minutes: "./tactorix balance".</summary>
public sealed class BalanceTests
{
    [Theory]
    [InlineData(1, 0, 42)]
    [InlineData(2, 42, 58)]
    [InlineData(3, 58, 100)]
    public void The_gauntlet_tells_a_friend_of_another_grade_from_its_equals(int grade, double least, double most)
    {
        using var lab = new FightLab(BuiltContent.Folder);

        // The gauntlet stays at grade 2 while the friend's grade varies: grade 1 may reach 42 at
        // most, grade 2 lies between 42 and 58, and grade 3 needs 58 or more. InRange includes
        // both bounds.
        var wins = new Gauntlet(lab, 400, grade: 2, seed: 1).Run(MonsterDataHelper.GetMonsterStaticData(17, grade));

        Assert.InRange(wins.Mean, least, most);
    }

    [Fact]
    public void A_company_on_trial_fights_as_it_does_in_the_game()
    {
        using var lab = new FightLab(BuiltContent.Folder);
        var armies = FightLab.CreateArmies(
            Army.Parse("private_pleat@3,0 quilthorn@3,1 sir_basksworth@3,2 gatecrash_gus@3,3", ArmySide.Left),
            Army.Parse("radlin:2@3,1 nan_camomile:2@1,1", ArmySide.Right));
        var inGame = lab.Fight(armies, 7, _ => { }, withSynergies: true).Hash!.ToString();

        Assert.Equal(inGame, OnTrial(warriors: 2));
        // One warrior level fewer must change the hash. Otherwise the equality above would also
        // hold if given skills had no effect.
        Assert.NotEqual(inGame, OnTrial(warriors: 1));

        string? OnTrial(int warriors) =>
            lab.Fight(armies, 7, new GivenSkills(Skills("warrior", warriors), Skills("plant", 1)), _ => { }).Hash!.ToString();

        static IReadOnlyList<SynergyData.SynergySkillData> Skills(string company, int level) =>
            new CompanyLevel(Company(company), level).Skills;
    }

    [Theory]
    [InlineData("radlin nan_camomile mother_beanpole pepin_potlid:3", "plant", 3)]
    [InlineData("radlin nan_camomile pepin_potlid:2", "guardian", 2)] // more was paid for them
    [InlineData("crumbtail crumbtail crumbtail radlin nan_camomile", "plant", 2)] // copies make no company
    public void An_army_is_built_on_its_largest_company(string army, string company, int members)
    {
        using var lab = new FightLab(BuiltContent.Folder);
        // Parse wants a position, so each unit gets the same cell; only its id and grade are read
        // afterwards.
        var units = army.Split(' ').Select(unit => Army.Parse($"{unit}@0,0", ArmySide.Left)[0]);

        var plan = ArmyPlan.Of([.. units.Select(unit => MonsterDataHelper.GetMonsterStaticData(unit.id, unit.grade))]);

        Assert.Equal(new(Company(company), members), plan);
    }

    [Fact]
    public void Computer_players_with_plans_win_with_large_and_different_companies()
    {
        using var lab = new MatchLab(BuiltContent.Folder, 1);
        var plans = new Random(1);

        // ToList plays the eight trials once. Left lazy, each assertion below would play eight new
        // ones, because the shared Random has moved on.
        var winners = Enumerable.Range(0, 8).Select(_ => PlanTrial.Play(plans)).ToList();

        Assert.InRange(winners.Average(plan => plan.Members), 3, 6);
        Assert.InRange(winners.DistinctBy(plan => plan.Company).Count(), 4, 8);
    }

    [Theory]
    [InlineData("friends --only radlin --fights 1000", 0, "holds")]
    [InlineData("plans --matches 2", 1, "MISSED")] // one victory is half of them
    public void The_balance_report_says_whether_a_goal_is_missed(string words, int code, string verdict)
    {
        var output = new StringWriter();

        Assert.Equal(code, BalanceCommand.Run(words.Split(' '), BuiltContent.Folder, output));
        Assert.Contains(verdict, output.ToString());
    }

    /// <summary>
    /// Single throws when no company or more than one bears the name, so a misspelt name fails the
    /// test at once.
    /// </summary>
    private static SynergyData Company(string name) =>
        SynergyDataHelper.SynergyDataList.Single(company => company.GetSkillLocalizationId() == name);
}
