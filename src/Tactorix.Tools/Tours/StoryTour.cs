/*
 * Shows each dialog of the story in the order of its number. Only the first and the ending get the
 * campaign state and map that they belong to, and pictures; the others are just read, which keeps
 * the tour short.
 */
using Tactorix.Journey.Story;

namespace Tactorix.Tools.Tours;

/// <summary>Every line of the story, with pictures of the first dialog and of the ending.</summary>
internal sealed class StoryTour : Tour
{
    private const int First = 1, Ending = 532;

    protected override void Walk()
    {
        // A key such as "#story_12_1" gives 12, and lines of the same dialog are counted once.
        var ids = Keys("#story_").Select(key =>
            int.Parse(key.Split('_')[1], System.Globalization.CultureInfo.InvariantCulture)).Distinct().Order().ToList();
        Game.Check(ids.Contains(Ending), "The story has no ending");
        foreach (var id in ids)
        {
            if (id is First or Ending)
            {
                Game.WinCampaign(id == First ? 0 : 150);
                Game.OpenMap();
            }
            var isOver = false;
            Locator.Require<IJourneyDialogSystem>().ShowDialog(id, () => isOver = true);
            Game.ReadDialog(step =>
            {
                if (id is not (First or Ending))
                {
                    Read($"dialog {id}, step {step}");
                    return;
                }
                Game.Rest(0.5f);
                Look($"{id}.{step}");
            });
            // The next dialog may open only after this one has reported its end.
            Game.Until(() => isOver);
        }
    }
}
