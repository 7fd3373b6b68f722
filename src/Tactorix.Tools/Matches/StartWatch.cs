using System.Diagnostics;
using Enginekit.Platform.Sdl;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Match;
using Tactorix.Meta.Hub.Home;
using Tactorix.Startup;
using Tactorix.Tools.Gallery;
using Tactorix.Tools.Light;

namespace Tactorix.Tools.Matches;

/// <summary>Starts the real game with its server, and measures how long the player waits for the first battle and for the second.</summary>
internal static class StartWatch
{
    private const float LongestFrame = 1 / 3f;

    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    public static int Run(Options options)
    {
        var isReady = false;
        ScriptedInput? hand = null;
        return Play.Run(options, (settings, begin) => GameWindow.Open(options, settings, host =>
        {
            Console.WriteLine($"Ready after {Await(host, () => isReady, Play.ChooseGuest + begin)}.");
            for (var match = 1; match <= 2; match++)
                PlayAMoment(host, new(hand!, seed: 1, hasty: false), match, options.Mode);
            return 0;
        }, host => hand = new(host)), () => isReady = true);
    }

    /// <summary>
    /// Measures the time from the program's start to the hub, and how much of it is not waiting by design. Delays by
    /// other programs don't count.
    /// </summary>
    public static int ToHub(Options options) => Play.Run(options, (settings, begin) => GameWindow.Open(options, settings, host =>
    {
        const double firstScene = 2, pauses = 2 * 0.2, frame = 1 / 60.0;
        Await(host, MainWindow.IsInstantiatedAndShown, Play.ChooseGuest + begin);
        using var self = Process.GetCurrentProcess();
        var taken = (TimeProvider.System.GetUtcNow() - self.StartTime - MainThread.Queued).TotalSeconds;
        var waits = firstScene + pauses + TableReaders.Make().Count * frame;
        Console.WriteLine($"Hub after {taken:0.00} s, {taken - waits:0.00} s beyond the fixed waits.");
        return 0;
    }), onReady: null);

    private static void PlayAMoment(SdlHost host, ClickingPlayer player, int match, ModeType mode)
    {
        Console.WriteLine($"Battle {match} after {Await(host, BattlefieldWindow.IsInstantiatedAndShown, () => QuickMatch.Online(mode))}.");
        var shown = Time.Now;
        Await(host, () => Time.Now > shown + 1);
        Locator.Require<IBattleController>().LeaveMatch(isSurrender: true, releaseQuests: true);
        Await(host, () =>
        {
            player.Play(); // clicks through the result
            return ScreenMatch.IsOver && Scenes.Count == 1;
        });
    }

    /// <summary>Lets frames pass in real time. Returns the seconds since the click.</summary>
    private static string Await(SdlHost host, Func<bool> isDone, Action? click = null)
    {
        var clock = Stopwatch.StartNew();
        click?.Invoke();
        while (!isDone())
        {
            if (clock.Elapsed > Patience || !Engine.Step(MathF.Min(host.Present(), LongestFrame)))
                throw new TimeoutException("The game doesn't get on.");
        }
        return $"{clock.Elapsed.TotalSeconds:0.00} s";
    }
}
