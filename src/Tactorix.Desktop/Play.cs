using System.Reflection;
using Tactorix.Startup;

namespace Tactorix.Desktop;

/// <summary>The game in its window.</summary>
internal static class Play
{
    public static int Run(IReadOnlyList<string> args)
    {
        if (GameWindow.Parse(args, "play [--server ADDRESS] [--data FOLDER] [--frames N] [--shot FILE] [--size WxH]") is not { } options)
            return 2;
        if (args.Contains("--mode"))
        {
            Console.Error.WriteLine("The mode is chosen in the game.");
            return 2;
        }
        if (options.Words.Count > 0)
        {
            Console.Error.WriteLine($"There is no command '{options.Words[0]}'.");
            return 2;
        }
        Device.FollowUser();
        return Run(
            options, (settings, begin) => GameWindow.Run(options with { KeepsTime = true }, settings with { QuietConsole = true }, begin),
            onReady: null);
    }

    /// <summary>The whole game with its server, from its first scene to the hub.</summary>
    /// <param name="open">Opens the window with these settings, calls the action in the first scene, and returns the exit code.</param>
    public static int Run(Options options, Func<EngineSettings, Action, int> open, Action? onReady, params string[] serverOptions)
    {
        var settings = Settings(["First", "Main"]) with
        {
            DataFolder = options.Data is { } data ? Path.Combine(data, "client") : DataFolder("client"),
            SoonShown = ["Blueprints/Main/Interface", "Blueprints/BattleBlueprints/FightMonster", "Blueprints/Windows/LobbyWindow"],
        };
        using (var folder = GameWindow.TakeFolder(settings.DataFolder))
            if (folder == null)
                return 1; // before the server finds the same fault
        CodeAhead.Start(settings.DataFolder);
        using var ownServer =
            new ServerProcess(options.Data == null ? serverOptions : ["--data", Path.Combine(options.Data, "server"), .. serverOptions]);
        Func<Task<Uri>> findServer = options.Server is { } other ? () => Task.FromResult(other) : ownServer.Find;
        findServer(); // it starts while the window opens
        return open(settings, () => GameProgram.Begin(findServer, CodeAhead.Play + onReady));
    }

    /// <summary>For scripts, which are not asked for their login.</summary>
    public static void ChooseGuest() => LoginHelper.TryLogin(LoginType.Local, _ => { });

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
        Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            "Tactorix", name);
}
