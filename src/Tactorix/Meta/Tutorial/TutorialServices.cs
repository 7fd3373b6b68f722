using Tactorix.Analytics;
using Tactorix.Match.Transport.Online;
using Tactorix.Meta.Tutorial.Engine;
using Tactorix.Meta.Tutorial.Film;
using Tactorix.Meta.Tutorial.NewbieFlow;
using Tactorix.Meta.Tutorial.Puzzles;
using Tactorix.Meta.Tutorial.Puzzles.Seating;
using Tactorix.Startup.WebViews;

namespace Tactorix.Meta.Tutorial;

/// <summary>Sets up the tutorial at the start of the game. <c>Startup/GameServices.cs</c> determines when each step runs.</summary>
public static class TutorialServices
{
    public static void RegisterScreens()
    {
        Locator.Register<IPuzzleWindow>(new PuzzleScreens());
        Locator.Register<IWebViewModule>(new SeatingWebViewModule());
    }

    /// <summary>Runs after the login, before the start-game resolver looks the player up.</summary>
    public static void RegisterVideoclipPlayer() => VideoclipPlayerController.Register();

    public static void InitializeMatchTypeProviders() =>
        Locator.Register<IFightMatchTypeProvider>(new FightMatchTypeProvider(new OnlineMatchType("")));

    /// <summary>Runs when the start-game resolver and the statistics are registered, but before profile and tables are loaded.</summary>
    public static void InitializeTutorialRoot()
    {
        var root = SceneItem.FindNode<TutorialRoot>()!;
        Locator.Register<ITutorialRoot>(root);
        root.InitializeTutorialActionFabric(Locator.Require<MainStatisticsHandler>());
        root.InitializeTutorialConditionFactory();
    }

    /// <summary>Runs when profile and tables are loaded, but before the modules are created.</summary>
    public static void InitializeTutorial() => Locator.Require<ITutorialRoot>().InitializeTutorial();

    public static void CreateNewbieFlowModule() => Locator.Register<INewbieFlowModule>(
        new NewbieFlowModule(
            Locator.Require<INewbieFlowDataHelper>(), SceneItem.FindNode<TutorialRoot>()!.Progress, new TestUtilTutorialSkipProvider()));

    public static void Reset()
    {
        Locator.GetService<IVideoclipPlayerController>()?.Abort();
        Locator.GetService<ITutorialController>()?.Reset();
        PuzzleWindow.Reset();
    }
}
