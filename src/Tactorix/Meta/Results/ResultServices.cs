using Tactorix.Meta.Results.Ranks;

namespace Tactorix.Meta.Results;

/// <summary>Sets up results and ranks at the start of the game. <c>Startup/GameServices.cs</c> determines when each step runs.</summary>
public static class ResultServices
{
    public static void RegisterScreens() => Locator.Register<IResultScreens>(() => new ResultScreens());

    public static void InitializeRankModule() => RankModule.Register();
}
