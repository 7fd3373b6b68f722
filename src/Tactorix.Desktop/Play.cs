using System.Reflection;
using System.Runtime;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens;
using Tactorix.Foundation.Async;
using Tactorix.Match.Transport.Online;
using Tactorix.Meta.Hub;
using Tactorix.Startup;

namespace Tactorix.Desktop;

/// <summary>The game in its window.</summary>
internal static class Play
{
    public static int Run(IReadOnlyList<string> args)
    {
        if (GameWindow.Parse(args, "play [--mode classic|casual|ranked|rush] [--server ADDRESS] [--data FOLDER] [--frames N] [--shot FILE] [--size WxH]") is not { } options)
            return 2;
        if (options.Words.Count > 0)
        {
            Console.Error.WriteLine($"There is no command '{options.Words[0]}'.");
            return 2;
        }
        return Run(options, (settings, begin) => GameWindow.Run(options with { KeepsTime = true }, settings with { QuietConsole = true }, begin), () => PlayMatches(options.Mode));
    }

    /// <summary>The whole game with its server, up to where the player may ask for a match.</summary>
    /// <param name="open">Opens the window with these settings, calls the action in the first scene, and answers the exit code.</param>
    public static int Run(Options options, Func<EngineSettings, Action, int> open, Action onReady)
    {
        var settings = Settings(["Main"]) with
        {
            DataFolder = options.Data is { } data ? Path.Combine(data, "client") : DataFolder("client"),
            SoonShown = ["Blueprints/BattleBlueprints/FightMonster", "Blueprints/Windows/LobbyWindow"],
        };
        CompileAhead(settings.DataFolder);
        using var ownServer = new ServerProcess(options.Data == null ? [] : ["--data", Path.Combine(options.Data, "server")]);
        Func<Task<Uri>> findServer = options.Server is { } other ? () => Task.FromResult(other) : ownServer.Find;
        findServer(); // it starts while the window opens
        return open(settings, () => Begin(findServer, onReady, PrepareMatches));
    }

    /// <summary>Starts the game in the main scene.</summary>
    public static void Begin(Func<Task<Uri>> findServer, Action onReady, Func<IPromise>? prepare = null) => new GameStart(findServer, onReady, prepare).Begin();

    /// <summary>Goes back into the match that the player has left, or into a new one.</summary>
    public static void PlayMatches(ModeType mode)
    {
        NextMatchWindow.Offer(mode, new OnlineMatchType(""));
        new StartGameResolver().StartGame(withoutMatch: NextMatchWindow.Play);
    }

    public static IPromise PrepareMatches() => BattleLauncher.Preload();

    /// <summary>The runtime notes which code a run needs, and compiles it on another core at the next start.</summary>
    private static void CompileAhead(string dataFolder)
    {
        ProfileOptimization.SetProfileRoot(Directory.CreateDirectory(dataFolder).FullName);
        ProfileOptimization.StartProfile("start.jit");
    }

    /// <summary>The game's own settings, started with other scenes by its tools.</summary>
    public static EngineSettings Settings(IReadOnlyList<string> scenes)
    {
        Assembly.Load("Tactorix"); // blueprints name its components
        return new()
        {
            ContentFolder = Path.Combine("build", "content"),
            DataFolder = DataFolder("tools"),
            Scenes = scenes,
        };
    }

    private static string DataFolder(string name) =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Tactorix", name);
}
