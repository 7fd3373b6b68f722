using Tactorix.Battle.Simulation.Board;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Headless.Fixed;

/// <summary>Two units against two, with a timer that is never advanced.</summary>
/// <remarks>Not used yet. For trying a fight out without armies.</remarks>
public sealed class TestFightDataProvider : IFightDataProvider
{
    private const float BattleTime = 50;

    public IReadOnlyDictionary<BattlePosition, IHandMonster> GetUnitsBySide(ArmySide side) =>
        side == ArmySide.Left ? Army(new(0, 0), new(0, 3)) : Army(new(6, 1), new(7, 2));

    public ITimer GetBattleTimer()
    {
        var timer = new TestTimer(new());
        timer.SetTime(BattleTime);
        timer.StartTimer();
        return timer;
    }

    private static Dictionary<BattlePosition, IHandMonster> Army(params BattlePosition[] cells) =>
        cells.ToDictionary(cell => cell, IHandMonster (_) => new TestUnitDataProvider());
}
