using Tactorix.Events.BattlePass.Strip;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Hub.Home;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Framework.Debugging;

namespace Tactorix.Tools.Doors;

/// <summary>
/// <c>preview guilds</c>, <c>missions</c>, <c>meters</c> and <c>menustrip</c>: screens that the game never opens. They draw their tour;
/// with <c>--window</c> the game starts and opens them, to be used by mouse.
/// </summary>
internal static class DoorsCommand
{
    private static readonly Dictionary<string, Action> Doors = new()
    {
        ["guilds"] = () => GuildHall.Open(out _),
        ["missions"] = () => MissionDoor.Open(),
        ["meters"] = () => MeterDoor.Open(),
        ["menustrip"] = () =>
            BattlePassWindow.ShowBattlePass(MenuShortcuts.Passes.GetCurrentBattlePass(), onShown: null), // eight won fights open it
    };

    public static IEnumerable<string> Names => Doors.Keys;

    public static bool Knows(string name) => Doors.ContainsKey(name);

    public static int Run(string name, IReadOnlyList<string> args)
    {
        if (GameWindow.Parse(args, $"preview {name} [--window] [--frames N] [--shot FILE] [--size WxH]") is not { } options)
            return 2;
        if (!options.Window)
            return ScreensCommand.Run([name, .. args]);
        return Play.Run(
            options with { Data = options.Data ?? Path.GetFullPath(Path.Combine("build", "doors-player")) },
            (settings, begin) => GameWindow.Run(options with { KeepsTime = true }, settings, Play.ChooseGuest + begin),
            onReady: () =>
            {
                Locator.Register<IShowPopupsProvider>(new SkipPopupsController()); // those of the hub would cover the screen
                Initializer.WaitForCondition(MainWindow.IsInstantiatedAndShown, Doors[name]);
            },
            "--test-accounts", "yes");
    }
}
