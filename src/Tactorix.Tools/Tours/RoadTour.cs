/*
 * Plays the film with the subtitles of index 0 and stops three times in it, then executes each
 * dialog phrase of the tutorial data outside its lesson. The film's stops have pictures, while the
 * phrases are only read.
 */
using Tactorix.Config.Tutorials;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Tutorial;
using Tactorix.Meta.Tutorial.Actions;
using Tactorix.Meta.Tutorial.Film;

namespace Tactorix.Tools.Tours;

/// <summary>The film, and all dialogs with Brockwyn. <c>./bench road</c> draws the lessons in their place in the game.</summary>
internal sealed class RoadTour : Tour
{
    protected override void Walk()
    {
        Game.UntilShown<MainWindow>();
        Game.Rest();
        var player = Locator.Require<IVideoclipPlayerController>();
        var film = player.PlayVideoclip(
            new VideoSubtitleController(player.GetSubtitlePresenter(), Locator.Require<ISubtitlesStaticDataProvider>().GetSubtitles(0)));
        // The film runs on while the game rests, so the stops come after about 3, 6 and 9.
        foreach (var moment in (string[])["cake", "guests", "leap"])
        {
            Game.Rest(3);
            Look(moment, window: "Film");
        }
        Game.Await(film);

        var steps = Locator.Require<ITutorialDataProvider>().GetTutorials().SelectMany(lesson => lesson.Steps);
        foreach (var phrase in steps.SelectMany(step => step.Actions).OfType<ShowDialogPhraseAction>())
        {
            phrase.Execute();
            Game.Rest();
            Read($"Brockwyn: {phrase}");
            // Has to come before the next phrase executes, so that only one is up at each reading.
            phrase.Dispose();
            Game.Rest(0.5f);
        }
    }
}
