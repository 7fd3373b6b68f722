using System.Reflection;

namespace Tactorix.Desktop;

/// <summary>The game in its window.</summary>
internal static class Play
{
    public static int Run(IReadOnlyList<string> args)
    {
        if (GameWindow.Parse(args, "play [--frames N] [--shot FILE] [--size WxH]") is not { } options)
            return 2;
        if (options.Words.Count > 0)
        {
            Console.Error.WriteLine($"There is no command '{options.Words[0]}'.");
            return 2;
        }
        return GameWindow.Run(options, Settings(["Lawn"]));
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
