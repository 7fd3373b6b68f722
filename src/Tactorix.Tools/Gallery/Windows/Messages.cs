/*
 * Opens the information window for several situations and closes it by its button, a press beside
 * it, the back key and a call from the game. All steps share the one static instance, so each
 * message has to be closed before the next is shown. Callbacks add to _told, which is never
 * emptied, so a check expects the words of earlier messages as well.
 */
using Tactorix.Config.Screens;
using Tactorix.Config.Tables;
using static Tactorix.Ui.Framework.Windows.Dialogs.InfoWindow;
using static Tactorix.Ui.Framework.Windows.WindowScriptCore<Tactorix.Ui.Framework.Windows.Dialogs.InfoWindow>;

namespace Tactorix.Tools.Gallery.Windows;

public sealed class Messages : GalleryScene
{
    private readonly List<string> _told = [];

    protected override void Build()
    {
        Stage.OpenInterface();
        ConfigsStorageManager.UseCompiledTables(Path.Combine(Folders.Data, "tables"));
        // Built only for the effect of its constructor, and between the two calls around it,
        // because the second one takes the table folder away again.
        _ = new InfoWindowDataHelper(read_xml: true);
        ConfigsStorageManager.UseCompiledTables(null); // for the next scene

        Step("a message", () => ShowWindow(Situation.payment_failed, () => _told.Add("ok"), () => _told.Add("closed")), 0.5f);
        Check("stands", IsInstantiatedAndShown);
        Step("its button, twice in haste", () =>
        {
            // Both clicks fall into one step, so a second "ok" in _told would show that the
            // closing window still listens.
            Hand.Click(Find("Frame/Ok"));
            Hand.Click(Find("Frame/Ok"));
        }, 0.4f);
        Check("tells once and closes", () => string.Join(' ', _told) == "ok closed" && !instance.Owner.ActiveSelf);
        Step(
            "good news",
            () => TryShowInfoWindow(Situation.invitation_success, null, () => _told.Add("closed")).Done(() => _told.Add("read")), 0.5f);
        Step("a press beside it", () => Hand.Click(Find("Dim"), new(-420, 200)), 0.4f);
        Check("only closes it", () => string.Join(' ', _told) == "ok closed read closed");
        Step("another one", () => ShowWindow(Situation.match_error), 0.5f);
        Step("the back key", () => Hand.Press(Key.Escape), 0.4f);
        Check("closes it, too", () => !instance.Owner.ActiveSelf);
        Step("repair", () => ShowUpcomingMaintenance(new(2026, 12, 31, 18, 0, 0)), 0.5f);
        Step("taken away by the game", HideActiveInfoWindow, 0.4f);
        Check("is gone", () => !instance.Owner.ActiveSelf);
    }

    private static Transform Find(string path) => instance.Transform.Child(path)!;
}
