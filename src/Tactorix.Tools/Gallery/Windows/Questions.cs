/*
 * Takes three dialogs through their answers: the offer of another try, the question whether to
 * quit, asked above another window, and the notice about notifications. Ask clears _told and opens
 * the offer, and IsAnswered then compares the answer and looks whether the offer has closed.
 */
using Tactorix.Assets.Progress;
using Tactorix.Battle.Screens.Rounds;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Tools.Gallery.Windows;

/// <summary>The offer of another try, the question whether to quit, and the notice about notifications.</summary>
public sealed class Questions : GalleryScene
{
    private string _told = "";

    private static SceneNode Offer => ContinueWindow.instance;

    private static SceneNode Notice => AcceptNotifWindow.instance;

    protected override void Build()
    {
        Stage.OpenInterface();
        Step("another try?", Ask, 0.5f);
        Check("counts from 5", () => Part(Offer, "Offer/Frame/Timer").Get<LabelWidget>()!.Text == "5");
        Step("yes", () => Hand.Click(Part(Offer, "Offer/Frame/Continue")), 0.4f);
        Check("goes on and closes", () => IsAnswered("yes"));
        Step("again", Ask, 0.5f);
        Step("no, and then yes too late", () =>
        {
            // The callbacks append to _told, so a late yes would turn "no" into "noyes" and fail
            // the check.
            Hand.Click(Part(Offer, "Offer/Frame/Decline"));
            Hand.Click(Part(Offer, "Offer/Frame/Continue"));
        }, 1);
        Check("gives up and closes", () => IsAnswered("no"));
        Step("again, while the game stands still", () =>
        {
            // The scale stays 0 until the quit step sets it back. The offer has to count down all
            // the same: it is still open after 5.5 and has answered no after 7.
            Time.Scale = 0;
            Ask();
        }, 5.5f);
        Check("still waits", () => _told == "");
        Step("no answer", () => { }, 1.5f);
        Check("is a no", () => IsAnswered("no"));
        Step("quit?", () =>
        {
            Time.Scale = 1;
            ExitWindow.Instance.Show();
        });
        Check("stands", () => ExitWindow.Instance.isShown);
        Step("stay", () => Hand.Click(Part(ExitWindow.Instance, "Frame/Stay")));
        Check("closes it", () => !ExitWindow.Instance.isShown);
        Step("a window of canvases", () => PatchUpdateWindow.ShowWindow(() => _told = "update"), 0.5f);
        Step("quit?", () => ExitWindow.Instance.Show());
        Step("the button below, and then stay", () =>
        {
            // Aims at the lower window while the quit window stands above it, so the click must be
            // lost. Until the button is heard, _told keeps the "no" of the last offer.
            Hand.Click(Part(PatchUpdateWindow.instance, "Frame/Accept"), new(0, 15));
            Hand.Click(Part(ExitWindow.Instance, "Frame/Stay"));
        });
        Check("only the upper one is heard", () => !ExitWindow.Instance.isShown && _told != "update");
        Step("the button below again", () => Hand.Click(Part(PatchUpdateWindow.instance, "Frame/Accept"), new(0, 15)));
        Check("is heard now", () => _told == "update");
        // The notice is shown anew for each button, as either one closes it. Each pass has its own
        // loop variable, so the delegates keep their own button even if they run later.
        foreach (var button in new[] { "Accept", "Close" })
        {
            Step("a notice", () => WindowManager.ShowWindow(AcceptNotifWindow.NAME, showFade: false), 0.5f);
            Step(button.ToLowerInvariant(), () => Hand.Click(Part(Notice, "Frame/" + button)), 0.4f);
            Check("closes it", () => !Notice.Owner.ActiveSelf);
        }
    }

    private static Transform Part(SceneNode window, string path) => window.Transform.Child(path)!;

    private void Ask()
    {
        _told = "";
        ContinueWindow.ShowOnDefeat(() => _told += "yes", () => _told += "no", reviveCount: 0);
    }

    private bool IsAnswered(string answer) => _told == answer && !Offer.Owner.ActiveSelf;
}
