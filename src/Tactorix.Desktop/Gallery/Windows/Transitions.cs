/*
 * Runs changes behind fades and clouds, and checks that their actions have run and that the cover
 * is gone where it should be. Each action adds a word to one shared list, so later checks count on
 * the earlier steps.
 */
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Desktop.Gallery.Windows;

public sealed class Transitions : GalleryScene
{
    private readonly List<string> _done = [];

    protected override void Build()
    {
        Stage.OpenInterface();
        Step("a dark screen", () =>
        {
            FadeManager.AddFadeAction(() => _done.Add("one"), "one", 1, useExtra: false);
            FadeManager.AddFadeAction(() => _done.Add("two"), "two", 1, useExtra: false);
        }, 0.6f);
        // The joined text proves that both actions ran, once each and in order.
        Check("has hidden two changes and is gone", () => string.Join(' ', _done) == "one two" && !FadeManager.FadeContinues);
        Step("clouds", () => CloudsManager.AddFadeAction(() => _done.Add("three"), "three", 1, isWhite: false), 1.4f);
        Check("have hidden another one", () => _done.Count == 3 && !CloudsManager.CloudsContinues);
        Step("clouds that stay", () => CloudsManager.SimpleShowClouds(() => _done.Add("closed")), 1);
        Check("tell that they are closed", () => _done[^1] == "closed");
        Step("and part", CloudsManager.SimpleHideClouds, 0.8f);
    }
}
