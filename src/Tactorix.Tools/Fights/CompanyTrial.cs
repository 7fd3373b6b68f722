using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Match.Transport.Local;

namespace Tactorix.Tools.Fights;

/// <summary>
/// Measures what a level of a company adds: an army that has just enough members fights each fight twice, with the level and with
/// the one below. Its foes cost about the same and have as high a level of another company, since against much weaker ones
/// no level could add anything.
/// </summary>
internal sealed class CompanyTrial(FightLab lab, int fights, int seed)
{
    /// <summary>Boards grow during a match, and so do companies.</summary>
    private const int Strangers = 2;
    private const int SmallestArmy = 6;
    private const int FoesToChooseFrom = 8;

    private readonly MonsterStaticData[] _monsters = [.. MonsterDataHelper.MonstersList.Where(monster => monster.CanCollect)];

    /// <summary>How many more of 100 fights are won.</summary>
    public Estimate Run(CompanyLevel tried)
    {
        var rivals = SynergyDataHelper.SynergyDataList
            .Where(company => company != tried.Company && company.GetSynergyLevels().Count >= tried.Level)
            .Select(company => tried with { Company = company }).ToList();
        var size = Math.Max(SmallestArmy, tried.Members + Strangers);
        return Estimate.Of(Estimate.Draws(seed, fights).Select(random =>
        {
            var rival = rivals[random.Next(rivals.Count)];
            var own = DrawArmy(tried, size, random);
            var foes = Enumerable.Range(0, FoesToChooseFrom)
                .Select(_ => DrawArmy(rival, size, random))
                .MinBy(army => Math.Abs(Price(army) - Price(own)))!;
            var isLeft = random.Next(2) == 0;
            var armies = FightLab.CreateArmies(
                Gauntlet.Place(isLeft ? own : foes, ArmySide.Left, random), Gauntlet.Place(isLeft ? foes : own, ArmySide.Right, random));
            var luck = random.Next();
            return Points(tried) - Points(tried with { Level = tried.Level - 1 });

            double Points(CompanyLevel given) => isLeft
                ? lab.Fight(armies, luck, new GivenSkills(given.Skills, rival.Skills)).PointsOf(ArmySide.Left)
                : lab.Fight(armies, luck, new GivenSkills(rival.Skills, given.Skills)).PointsOf(ArmySide.Right);
        }));
    }

    private static int Price(List<MonsterStaticData> army) => army.Sum(monster => LocalMatchData.GetPrice(monster.monsterId));

    private List<MonsterStaticData> DrawArmy(CompanyLevel level, int size, Random random)
    {
        var queue = _monsters.ToArray();
        random.Shuffle(queue);
        var belongs = queue.ToLookup(level.Company.Includes);
        return [.. belongs[true].Take(level.Members), .. belongs[false].Take(size - level.Members)];
    }
}
