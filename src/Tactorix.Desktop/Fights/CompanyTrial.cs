/*
 * Draws two armies for each fight number, plays them with and without synergies, and averages how
 * far the score moves. Gain shuffles the monsters that can be collected, DrawArmy picks six of
 * them, and DrawFoes answers with six of the rest. Both picks go by Ties, which counts shared
 * races and classes, so that the armies share little besides the company on trial.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Headless;

namespace Tactorix.Desktop.Fights;

/// <summary>
/// Measures what monsters of one race or class give each other: the same fights, six against six, without and with synergies.
/// The rest of the army and the foes are chosen so that they have little in common.
/// </summary>
internal sealed class CompanyTrial(FightLab lab, int fights)
{
    private const int ArmySize = 6;

    private static readonly List<MonsterStaticData> _monsters = [.. MonsterDataHelper.MonstersList.Where(monster => monster.CanCollect)];

    /// <summary>How much larger the share of won fights becomes.</summary>
    public double Gain(SynergyData company, int members)
    {
        var gain = 0.0;
        for (var number = 0; number < fights; number++)
        {
            // Seeded by the number alone, so every company and member count starts from the same
            // shuffles.
            var random = new Random(number);
            var queue = _monsters.ToArray();
            random.Shuffle(queue);
            var own = DrawArmy(queue, company, members);
            var foes = DrawFoes(queue.Except(own).ToList(), own);
            var side = number % 2 == 0 ? ArmySide.Left : ArmySide.Right;
            var left = Gauntlet.Place(side == ArmySide.Left ? own : foes, ArmySide.Left, random);
            var right = Gauntlet.Place(side == ArmySide.Left ? foes : own, ArmySide.Right, random);
            // Both fights get the same placed armies and number, so only the synergies differ. A
            // draw turned into a win adds 0.5, a win turned into a loss takes away 1.
            gain += Score(lab.Fight(left, right, number, withSynergies: true)) - Score(lab.Fight(left, right, number));

            double Score(LabResult fight) => fight.Result.WinningSide == side ? 1 : fight.Result.WinningSide == ArmySide.NoSide ? 0.5 : 0;
        }
        return gain / fights;
    }

    private static List<MonsterStaticData> DrawArmy(MonsterStaticData[] queue, SynergyData company, int members)
    {
        var army = new List<MonsterStaticData>();
        // True holds the company's monsters, false the others: with members at 2, two come from
        // the first group and four from the second.
        var belongs = queue.ToLookup(monster => monster.race == company.synergyForRace || monster.battleClass == company.synergyForClass);
        while (army.Count < ArmySize)
            army.Add(belongs[army.Count < members].Except(army).MinBy(monster => Ties(monster, army))!);
        return army;
    }

    /// <summary>
    /// The sort is stable, so equal candidates stay in shuffled order; nearness in rarity decides
    /// only among equal ties.
    /// </summary>
    private static List<MonsterStaticData> DrawFoes(List<MonsterStaticData> queue, List<MonsterStaticData> like)
    {
        var foes = new List<MonsterStaticData>();
        foreach (var model in like)
            foes.Add(queue.Except(foes).OrderBy(monster => Ties(monster, foes)).ThenBy(monster => Math.Abs(monster.rarity - model.rarity)).First());
        return foes;
    }

    private static int Ties(MonsterStaticData monster, List<MonsterStaticData> army) =>
        army.Count(other => other.race == monster.race) + army.Count(other => other.battleClass == monster.battleClass);
}
