using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Config.GameConstants;
using Tactorix.Match.Headless;
using Tactorix.Match.Modes;
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Local;
using Tactorix.Tools.Matches;

namespace Tactorix.Tools.Fights;

/// <summary>What an army is built on: its largest company, and of two equally large ones that for which more was paid.</summary>
/// <param name="Members">Different ones; copies count once.</param>
internal sealed record ArmyPlan(SynergyData Company, int Members)
{
    public static ArmyPlan Of(IEnumerable<MonsterStaticData> army) => SynergyDataHelper.SynergyDataList
        .Select(company => (Company: company, Units: army.Where(company.Includes).ToList()))
        .Select(group =>
            (Plan: new ArmyPlan(group.Company, group.Units.DistinctBy(unit => unit.monsterId).Count()), Paid: group.Units.Sum(Paid)))
        .MaxBy(group => (group.Plan.Members, group.Paid)).Plan;

    private static double Paid(MonsterStaticData unit) =>
        LocalMatchData.GetPrice(unit.monsterId) * Math.Pow(Locator.Require<IConstants>().stack_cost, unit.starGrade - 1);
}

/// <summary>Classic matches among eight computer players. They need a <see cref="MatchLab"/>.</summary>
internal static class PlanTrial
{
    /// <summary>Plays a match and returns the winner's last plan.</summary>
    /// <param name="plans">
    /// Assigns each player a company to collect. Without it, they are the game's computer players, who follow their shops' offers.
    /// </param>
    public static ArmyPlan Play(Random? plans)
    {
        var mode = new ConfigModeDataProvider();
        mode.Init(ModeType.Classic, ignoreLockIfNeeded: true);
        var ordinary = new LocalServerAi(mode);
        var match = new ComputerMatch(mode, new DefaultRandomProvider(), plans == null ? ordinary : new PlanningAi(ordinary, plans));
        var boards = new Dictionary<string, List<MonsterStaticData>>();
        match.OnPhaseStarted += phase =>
        {
            if (phase != RoundPhases.PrepareToFightGap)
                return;
            foreach (var (id, player) in match.Data.thisMatch.players)
                boards[id] = [.. player.desk.units_position.Keys
                    .Select(uid => player.collection[uid])
                    .Select(unit => MonsterDataHelper.GetMonsterStaticData(unit.monster_id, unit.grade))];
        };
        match.Play();
        return ArmyPlan.Of(boards.MinBy(board => match.Data.GetPlace(board.Key)).Value);
    }
}
