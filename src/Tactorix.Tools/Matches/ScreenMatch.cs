using Enginekit.Platform.Headless;
using Tactorix.Assets.Packages;
using Tactorix.Battle.Data.Modes;
using Tactorix.Config.Texts;
using Tactorix.Match;
using Tactorix.Match.Local;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Hub.Home;
using Tactorix.Net;
using Tactorix.Startup;
using Tactorix.Tools.Fights;
using Tactorix.Tools.Gallery;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Covers;

namespace Tactorix.Tools.Matches;

/// <summary>A match with all its screens, but without a server.</summary>
internal static class ScreenMatch
{
    private const float LongestMatch = 2 * 60 * 60; // of the game's seconds
    private const string ShownOtherwise = "BattleResult monsters mismatch"; // the shown fight wasn't the computed one

    /// <summary>The main scene is open.</summary>
    public static void Begin(ModeType mode, string language = "en")
    {
        Prepare(language);
        Next(mode);
    }

    /// <summary>All that a match needs of the game.</summary>
    public static void Prepare(string language = "en")
    {
        TableReaders.ReadCompiled(Path.Combine(Folders.Data, "tables"));
        Localization.instance.ReadCompiled(Path.Combine(Folders.Data, "texts", language));
        ShownFight.RegisterServices(Folders.Data);
        GameServices.Register();
        Locator.Register(Stub.Of<IProfileHandler>(("GetSaveBit", ""))); // a new player
    }

    /// <summary>A match, also after one that has ended.</summary>
    /// <param name="type">By default one against computer players.</param>
    public static void Next(ModeType mode, IMatchType? type = null)
    {
        Locator.Register<IMainScreens>(new NoHub());
        QuickMatch.Launch(type ?? new LocalServerMatchType(), mode);
    }

    /// <summary>Plays matches one after the other without a window, by hasty clicks, as fast as they can be computed.</summary>
    /// <param name="frame">Seconds that each frame lasts.</param>
    /// <param name="onEnd">Gets the result of each match and its errors.</param>
    public static void Rush(int times, int seed, float frame, string dataFolder, Action<string, List<string>> onEnd)
    {
        var errors = new List<string>();
        var host = new HeadlessHost();
        var hand = new ScriptedInput(host);
        Engine.Start(hand, Play.Settings(["Main"]) with { DataFolder = dataFolder });
        Log.Received += Note;
        try
        {
            EngineRandom.Seed(seed);
            Begin(ModeType.Classic);
            for (var match = 1; match <= times; match++)
            {
                var story = PlayOne(new(hand, seed + match, hasty: true, helped: match % 2 == 0), new(host, seed + match), frame, errors);
                onEnd($"Match {match}: {story}", errors);
                errors = [];
                EngineRandom.Seed(seed + match);
                if (match < times)
                    Next(ModeType.Classic);
            }
        }
        finally
        {
            Log.Received -= Note;
            Engine.Shutdown();
        }

        void Note(string text, string trace, LogType type)
        {
            if (type is not (LogType.Log or LogType.Warning) || text.StartsWith(ShownOtherwise, StringComparison.Ordinal))
                errors.Add(text);
        }
    }

    private static string PlayOne(ClickingPlayer player, RestlessWindow window, float frame, List<string> errors)
    {
        var (rounds, isDecided, check) = (0, false, new BoardCheck());
        for (var time = 0f; !(rounds > 0 && IsOver); time += frame) // what the last match has left may still be shown at first
        {
            if (time > LongestMatch)
            {
                errors.Add("The match doesn't end.");
                break;
            }
            Engine.Step(window.Stir(frame));
            LocalPackages.Await(); // the game's time runs much faster than the disk
            player.Play();
            if (Locator.GetService<IBattleController>()?.GetCurrentMatch() is not { } match || IsOver)
                continue;
            rounds = match.GetTurnController().GetCurrentRound()?.GetRoundNumber() ?? rounds;
            isDecided |= IsDecided(match.GetParticipants());
            if (check.FindFault(match) is { } fault && !errors.Contains(fault))
                errors.Add(fault);
        }
        if (!isDecided)
            errors.Add("The match was left before its end.");
        return $"{rounds} rounds, {window.Resizes} resizes, {window.Pauses} pauses";
    }

    /// <summary>The player is out, or all the others are.</summary>
    private static bool IsDecided(IParticipantsContainer participants) =>
        participants.GetParticipantControllers()
                .Where(player => player.GetParticipant().GetCurrentWarlordHealth() > 0).ToList() is var alive
        && (alive.Count == 1 || !alive.Exists(player => player.IsLocal()));

    /// <summary>The player has seen how it ended, and could play the next one.</summary>
    public static bool IsOver =>
        Locator.GetService<IMainScreens>() is NoHub nowhere ? nowhere.IsReached : MainWindow.IsInstantiatedAndShown();

    /// <summary>The hub needs a server's player: without one, a match ends on an empty screen.</summary>
    private sealed class NoHub : IMainScreens
    {
        public bool IsReached { get; private set; }

        public IPromise GoToMainWindow(bool showFade, bool showClouds)
        {
            var reached = new Deferred();
            FadeManager.AddFadeAction(() => WindowManager.HideAllWindows(), "leave the match");
            Initializer.WaitForCondition(() => !FadeManager.FadeContinues, () => reached.Resolve());
            return reached.Done(() => IsReached = true);
        }

        public IPromise GoToJourney(bool fromMainWindow) => GoToMainWindow(showFade: true, showClouds: false);
    }
}
