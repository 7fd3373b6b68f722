/*
 * Drives the screens without a display and gathers complaints about the texts they show. The
 * language test walks a tour of the game and then plays two gallery scenes, handing each picture
 * to one shared proofreader, whose faults pile up until the end. The second test checks the
 * proofreader itself on a single label. Engine and services are global to the process, so each
 * start first shuts down what ran before.
 */
using System.Text.RegularExpressions;
using Enginekit.Platform.Headless;
using Tactorix.Config.Texts;
using Tactorix.Tests;
using Tactorix.Tools.Gallery;
using Tactorix.Tools.Gallery.Windows;

namespace Tactorix.Desktop.Tests.Texts;

/// <summary>Every text can be read in the screen that shows it. What fails here needs a shorter wording or a roomier label.</summary>
public sealed class TextFitTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("tactorix").FullName;
    private readonly Proofreader _reader = new();

    /// <summary>
    /// One case per folder under the built texts, so a new language is tested as soon as its folder
    /// is built.
    /// </summary>
    public static TheoryData<string> Languages => [.. Directory.GetDirectories(Path.Combine(BuiltContent.Folder, "texts")).Select(folder => Path.GetFileName(folder))];

    public void Dispose()
    {
        // The engine has its data folder in here, so it stops before the folder is deleted.
        Stop();
        Directory.Delete(_folder, recursive: true);
    }

    [Theory]
    [MemberData(nameof(Languages))]
    public void Every_screen_can_be_read(string language)
    {
        Start("Main");
        new ScreenTour(_reader.Read).Walk(language);
        // Looks up the chosen keys by their localized text, since the proofreader remembers texts
        // and not keys. ToList runs the query now, before the gallery scenes restart the engine
        // and add to what was seen.
        var unseen = Localization.instance.GetAllLocalizationKeys()
            .Where(key => Regex.IsMatch(key, "^#(monster_name_|synergy_descr_|info_window_guild_|player_defeated|battle_shop_lock)|_skill_name$"))
            .Where(key => !_reader.Seen.Contains(Localization.Localize(key))).Select(key => $"the tour has missed {key}").ToList();
        foreach (var scene in (GalleryScene[])[new Downloads(), new Questions()])
            Play(scene, language);

        var faults = _reader.Faults.Concat(unseen).ToList();
        // Failing once with the whole list, one fault to a line, shows a translator everything
        // that is wrong in a language in a single run.
        Assert.True(faults.Count == 0, string.Concat(faults.Select(fault => $"\n{language}, {fault}")));
    }

    [Theory]
    [InlineData("Tea is ready", LabelOverflow.Clip, 0, "")]
    [InlineData("Tea is ready, and so is the cake", LabelOverflow.Clip, 0, "is cut")]
    [InlineData("Serviettenringschublade", LabelOverflow.ResizeHeight, 0, "breaks inside a word")]
    [InlineData("A cup of tea, and your friends are back on their feet. Or two cups, and a slice of cake.", LabelOverflow.Shrink, 0, "is shrunk")]
    [InlineData("T\ne\na\n,\nt\no\no", LabelOverflow.Shrink, 0, "overflows its box")]
    [InlineData("Tea is ready, and so is the cake", LabelOverflow.Resize, 500, "leaves the screen")]
    [InlineData("Tea ☕", LabelOverflow.Clip, 0, "lacks the glyph ☕")]
    [InlineData("#tea_time", LabelOverflow.Clip, 0, "raw #tea_time")]
    [InlineData("%val% cups", LabelOverflow.Clip, 0, "raw %val%")]
    [InlineData("2 cup|,s", LabelOverflow.Clip, 0, "raw p|,s")]
    public void The_proofreader_finds_each_kind_of_fault(string text, LabelOverflow overflow, float x, string fault)
    {
        // The label is made empty and then given a box of 140 by 30 at font size 20, so the cases
        // differ in text, overflow mode and x. With x at 500 the resizing label runs over the edge
        // of the screen.
        var label = new GalleryStage(Start()).Note("", x, 0);
        (label.Overflow, label.FontSize, label.Width, label.Height, label.Text) = (overflow, 20, 140, 30, text);
        _reader.Read("here");
        // An empty fault demands a clean reading; otherwise one matching fault is enough, and
        // others may stand beside it.
        if (fault.Length == 0)
            Assert.Empty(_reader.Faults);
        else
            Assert.Contains(_reader.Faults, found => found.Contains(fault));
    }

    private static void Stop()
    {
        Engine.Shutdown();
        FreshServices.Make();
    }

    private ScriptedInput Start(params string[] scenes)
    {
        Stop();
        var hand = new ScriptedInput(new HeadlessHost());
        Engine.Start(hand, Desktop.Play.Settings(scenes) with { ContentFolder = BuiltContent.Folder, DataFolder = _folder });
        return hand;
    }

    private void Play(GalleryScene scene, string language)
    {
        const float frame = 1 / 30f;
        var player = new GalleryPlayer(scene, Start());
        // Start comes before this, because it replaces the services; texts read earlier would not
        // reach the scene.
        Localization.instance.ReadCompiled(Path.Combine(BuiltContent.Folder, "texts", language));
        while (!player.IsAtEnd)
        {
            player.Step();
            // Steps engine and player together by a thirtieth of a second until the player rests,
            // so that labels still in motion are not read.
            while (!player.IsResting)
            {
                Engine.Step(frame);
                player.Pass(frame);
            }
            _reader.Read($"{scene.Name}, {player.Caption}");
        }
    }
}
