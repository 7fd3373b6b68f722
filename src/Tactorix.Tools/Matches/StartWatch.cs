using System.Diagnostics;
using Enginekit.Platform.Sdl;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Match;
using Tactorix.Match.Transport.Online;
using Tactorix.Meta.Hub;

namespace Tactorix.Tools.Matches;

/// <summary>Starts the real game with its server, and tells how long the player waits for his first battle and for his second.</summary>
internal static class StartWatch
{
    private const float LongestFrame = 1 / 3f;

    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    public static int Run(Options options)
    {
        var isReady = false;
        return Play.Run(options, (settings, begin) => GameWindow.Open(options, settings, host =>
        {
            Console.WriteLine($"Ready after {Await(host, () => isReady, begin)}.");
            NextMatchWindow.Offer(options.Mode, new OnlineMatchType(""));
            for (var match = 1; match <= 2; match++)
                PlayAMoment(host, match);
            return 0;
        }), () => isReady = true);
    }

    private static void PlayAMoment(SdlHost host, int match)
    {
        Console.WriteLine($"Battle {match} after {Await(host, BattlefieldWindow.IsInstantiatedAndShown, NextMatchWindow.Play)}.");
        var shown = Time.Now;
        Await(host, () => Time.Now > shown + 1);
        Locator.GetService<IBattleController>()!.LeaveMatch(isSurrender: true, releaseQuests: true);
        Await(host, () => ScreenMatch.IsOver && Scenes.Count == 1);
    }

    /// <summary>Lets frames pass in real time. Answers the seconds from the click on.</summary>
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
