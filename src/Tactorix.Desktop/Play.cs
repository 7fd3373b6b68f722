using System.Reflection;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens;
using Tactorix.Battle.View;
using Tactorix.Meta.Hub;
using Tactorix.Startup;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Desktop;

/// <summary>The game in its window.</summary>
internal static class Play
{
    public static int Run(IReadOnlyList<string> args)
    {
        if (GameWindow.Parse(args, "play [--mode classic|casual|ranked|rush] [--server ADDRESS] [--frames N] [--shot FILE] [--size WxH]") is not { } options)
            return 2;
        if (options.Words.Count > 0)
        {
            Console.Error.WriteLine($"There is no command '{options.Words[0]}'.");
            return 2;
        }
        using var ownServer = new ServerProcess();
        Func<Task<Uri>> findServer = options.Server is { } other ? () => Task.FromResult(other) : ownServer.Find;
        findServer(); // it starts while the window opens
        return GameWindow.Run(options with { KeepsTime = true }, Settings(["Main"]), begin: () => Begin(findServer, () => PlayMatches(options.Mode)));
    }

    /// <summary>Starts the game in the main scene.</summary>
    public static void Begin(Func<Task<Uri>> findServer, Action onReady)
    {
        WindowServices.Register();
        new GameStart(findServer, onReady).Begin();
    }

    private static void PlayMatches(ModeType mode)
    {
        BattleViewServices.Register();
        BattleScreenServices.Register();
        NextMatchWindow.Begin(mode);
    }

    /// <summary>The game's own settings, started with other scenes by its tools.</summary>
    public static EngineSettings Settings(IReadOnlyList<string> scenes)
    {
        Assembly.Load("Tactorix"); // blueprints name its components
        return new()
        {
            ContentFolder = Path.Combine("build", "content"),
            DataFolder = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Tactorix", "client"),
            Scenes = scenes,
        };
    }
}
