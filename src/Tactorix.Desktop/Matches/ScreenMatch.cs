using Enginekit.Platform.Headless;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens;
using Tactorix.Battle.View.Showcase;
using Tactorix.Config.Texts;
using Tactorix.Desktop.Gallery;
using Tactorix.Meta.Hub;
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
        NextMatchWindow.Begin(mode);
    }

    /// <summary>The compiled content.</summary>
    public static string Folder { get; set; } = Path.Combine("build", "content");

    /// <summary>Plays a whole match without a window, by hasty clicks, as fast as it can be computed. Answers the errors in the log.</summary>
    /// <param name="frame">Seconds that each frame lasts.</param>
    public static List<string> Rush(int seed, float frame, string dataFolder, int mostFrames = 200_000)
    {
        var errors = new List<string>();
        var hand = new ScriptedInput(new HeadlessHost());
        Engine.Start(hand, Play.Settings(["Main"]) with { ContentFolder = Folder, DataFolder = dataFolder });
        Log.Received += Note;
        try
        {
            Begin(ModeType.Classic);
            var player = new ClickingPlayer(hand, seed, hasty: true);
            for (var i = 0; !IsOver; i++)
            {
                if (i == mostFrames)
                {
                    errors.Add("The match doesn't end.");
                    break;
                }
                Engine.Step(frame);
                player.Play();
            }
        }
        finally
        {
            Log.Received -= Note;
            Engine.Shutdown();
        }
        return errors;

        void Note(string text, string trace, LogType type)
        {
            if (type is not (LogType.Log or LogType.Warning))
                errors.Add(text);
        }
    }

    /// <summary>The player has seen how it ended, and could play the next one.</summary>
    public static bool IsOver => NextMatchWindow.IsInstantiatedAndShown();
}
