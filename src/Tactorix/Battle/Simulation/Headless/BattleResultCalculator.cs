using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Headless;

/// <summary>Computes the result of a fight before it is shown.</summary>
public sealed class BattleResultCalculator
{
    // Limits the computation for modes with an extremely long battle phase.
    private const int LongestFight = 600;

    /// <summary>Computes the fight that the match's board will show. The promise is already resolved when the call returns.</summary>
    public IPromise<IBattleResult> CalculateBattleResult(
        IFightDataProvider fightDataProvider,
        ITurnController turnController,
        IModeDataProvider modeDataProvider,
        IMightBoostHandler? getBoostHandler,
        int randomSeed)
    {
        var field = new FieldDataProviderForLauncher(randomSeed, getBoostHandler, modeDataProvider, turnController);
        var synergies = new SynergyControllerFabric(turnController, modeDataProvider);
        var controller = new FieldController(
            field, synergies, new DefaultTimeline(new ConfigTimescaleProvider()), FightVisualType.NoVisual);
        return Fight(controller, fightDataProvider, modeDataProvider.BattlePhaseDurationInSeconds());
    }

    /// <summary>Runs a fight on a computed board, with a time limit in seconds of battle time.</summary>
    public static IPromise<IBattleResult> Fight(FieldController controller, IFightDataProvider fightDataProvider, int seconds)
    {
        var timer = controller.GetTimeProvider.CreateTimer(TimerType.Battle, "");
        timer.SetTime(Math.Min(seconds, LongestFight));
        timer.StartTimer();
        return controller.StartBattle(new FightDataProviderWrapper(fightDataProvider, timer));
    }
}
