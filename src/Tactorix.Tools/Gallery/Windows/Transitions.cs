/*
 * Checks that darkness and clouds hide changes of the screen and hold back clicks while they move.
 * Hidden changes leave words in _done, and the green button and the window's Accept raise the same
 * _clicks. The counter reaches 1 before the covers are tested and must stay there until the last
 * click, when nothing covers the screen any more.
 */
using Tactorix.Assets.Progress;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows.Covers;

namespace Tactorix.Tools.Gallery.Windows;

public sealed class Transitions : GalleryScene
{
    private readonly List<string> _done = [];
    private int _clicks;

    private static Transform Accept => PatchUpdateWindow.instance.Transform.Child("Frame/Accept")!;

    protected override void Build()
    {
        Stage.OpenInterface();
        var button = Stage.Use("Blueprints/UIElements/GreenButton", 0, -240);
        button.GetInChildren<LabelWidget>()!.Text = "Play";
        ButtonEventListener.AddFunctionToButton(button, () => _clicks++);
        // The way back to light is the callback of the darkening, so it can't start before that
        // has finished.
        Step("dark at once, and light again", () => FadeManager.GetFadeIn(() => FadeManager.GetFadeOut(null, 0.1f), 0, 1), 0.3f);
        Step("a click", () => Hand.Click(button.Transform));
        Check("gets through", () => _clicks == 1);
        Step("a window of canvases", () => PatchUpdateWindow.ShowWindow(() => _clicks++), 0.4f);
        Step("a click while the screen gets dark", () =>
        {
            // Two actions with different names share one darkening and must run in the order in
            // which they were added.
            FadeManager.AddFadeAction(() => _done.Add("one"), "one");
            FadeManager.AddFadeAction(() => _done.Add("two"), "two");
            Hand.Click(Accept);
        }, 0.03f);
        Step("light again", () => { }, 0.5f);
        Check("has hidden two changes and kept the click", () =>
            string.Join(' ', _done) == "one two" && !FadeManager.FadeContinues && _clicks == 1);
        Step("a click while clouds come", () =>
        {
            CloudsManager.AddFadeAction(() => _done.Add("three"), "three");
            Hand.Click(Accept);
        }, 0.15f);
        Step("and go", () => { }, 1.3f);
        Check("have hidden another change and kept the click", () => _done.Count == 3 && !CloudsManager.CloudsContinues && _clicks == 1);
        Step("clouds that stay", () => CloudsManager.SimpleShowClouds(() => _done.Add("closed")), 1);
        Check("tell that they are closed", () => _done[^1] == "closed");
        // These clouds stay until they are told to part, so this has to come before the last
        // click, which must raise _clicks from 1 to 2.
        Step("and part", CloudsManager.SimpleHideClouds, 0.8f);
        Step("a click afterwards", () => Hand.Click(Accept));
        Check("counts", () => _clicks == 2);
    }
}
