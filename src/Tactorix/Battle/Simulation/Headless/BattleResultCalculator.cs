using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Headless;

/// <summary>Tells how a fight ends before anybody has seen it.</summary>
public sealed class BattleResultCalculator
{
    // A mode whose battle phase has no end in sight must not stop the game.
    private const int LongestFight = 600;

    /// <summary>Computes the fight that the match's board will show. The answer stands when the call returns.</summary>
    public IPromise<IBattleResult> CalculateBattleResult(
        IFightDataProvider fightDataProvider,
        ITurnController turnController,
        IModeDataProvider modeDataProvider,
        IMightBoostHandler? getBoostHandler,
        int randomSeed)
    {
        var field = new FieldDataProviderForLauncher(randomSeed, getBoostHandler, modeDataProvider, turnController);
        var synergies = new SynergyControllerFabric(turnController, modeDataProvider);
        var controller = new FieldController(field, synergies, new DefaultTimeline(new ConfigTimescaleProvider()), FightVisualType.NoVisual);
        return Fight(controller, fightDataProvider, modeDataProvider.BattlePhaseDurationInSeconds());
    }

    /// <summary>Lets two armies fight on a board that is only computed, for so many seconds at most.</summary>
    public static IPromise<IBattleResult> Fight(FieldController controller, IFightDataProvider fightDataProvider, int seconds)
    {
        var timer = controller.GetTimeProvider.CreateTimer(TimerType.Battle, "");
        timer.SetTime(Math.Min(seconds, LongestFight));
        timer.StartTimer();
        return controller.StartBattle(new FightDataProviderWrapper(fightDataProvider, timer));
    }
}
