using Enginekit.Platform.Headless;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens;
using Tactorix.Battle.View.Showcase;
using Tactorix.Config.Texts;
using Tactorix.Desktop.Gallery;
using Tactorix.Foundation.Services;
using Tactorix.Match;
using Tactorix.Meta.Hub;
using Tactorix.Net;
using Tactorix.Startup;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Desktop.Matches;

/// <summary>A match with all its screens, but without a server.</summary>
internal static class ScreenMatch
{
    /// <summary>The main scene is open.</summary>
    public static void Begin(ModeType mode)
    {
        TableReaders.ReadCompiled(Path.Combine(Folders.Data, "tables"));
        Localization.instance.ReadCompiled(Path.Combine(Folders.Data, "texts", "en"));
        ShownFight.RegisterServices(Folders.Data);
        BattleScreenServices.Register();
        WindowServices.Register();
        Locator.Register(Quiet.Of<IProfileHandler>()); // a new player
        NextMatchWindow.Begin(mode);
    }

    private const float LongestMatch = 2 * 60 * 60; // of the game's seconds

    /// <summary>Plays matches one after the other without a window, by hasty clicks, as fast as they can be computed.</summary>
    /// <param name="frame">Seconds that each frame lasts.</param>
    /// <param name="onEnd">Told the number of each match, and the errors that it has logged.</param>
    public static void Rush(int times, int seed, float frame, string dataFolder, Action<int, List<string>> onEnd)
    {
        var errors = new List<string>();
        var hand = new ScriptedInput(new HeadlessHost());
        Engine.Start(hand, Play.Settings(["Main"]) with { DataFolder = dataFolder });
        Log.Received += Note;
        try
        {
            EngineRandom.Seed(seed);
            Begin(ModeType.Classic);
            for (var match = 1; match <= times; match++)
            {
                PlayOne(new(hand, seed + match, hasty: true), frame, errors);
                onEnd(match, errors);
                errors = [];
                EngineRandom.Seed(seed + match);
                if (match < times)
                    NextMatchWindow.Begin(ModeType.Classic);
            }
        }
        finally
        {
            Log.Received -= Note;
            Engine.Shutdown();
        }

        void Note(string text, string trace, LogType type)
        {
            if (type is not (LogType.Log or LogType.Warning))
                errors.Add(text);
        }
    }

    private static void PlayOne(ClickingPlayer player, float frame, List<string> errors)
    {
        var hasBegun = false; // what the last match has left may still be shown
        for (var time = 0f; time < LongestMatch; time += frame)
        {
            Engine.Step(frame);
            player.Play();
            hasBegun |= !IsOver;
            if (hasBegun && IsOver)
                return;
        }
        errors.Add("The match doesn't end.");
    }

    /// <summary>The player has seen how it ended, and could play the next one.</summary>
    public static bool IsOver => NextMatchWindow.IsInstantiatedAndShown();
}
