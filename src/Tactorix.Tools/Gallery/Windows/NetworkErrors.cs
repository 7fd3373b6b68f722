/*
 * Shows the connection error window for several errors and checks that it blocks windows and
 * buttons while it stands and releases them on a restart. A stub takes the place of the game's
 * start and only counts the calls of RestartGame, so the button can be pressed without a real
 * restart. It has to be registered before the first of those presses.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Config.Screens;
using Tactorix.Net;
using Tactorix.Startup;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Tools.Gallery.Windows;

public sealed class NetworkErrors : GalleryScene
{
    private int _restarts;

    private static Transform Dialog => NetworkErrorWindow.Instance.Transform;

    public override string LogsError => "ShowError";

    protected override void Build()
    {
        Stage.OpenInterface();
        Locator.Register(Stub.Of<IGameStart>(("RestartGame", _ => _restarts++)));
        InfoWindowDataHelper.States = []; // the game stops before its tables are there
        const string page = "http://127.0.0.1/";
        new NopConstants(new Dictionary<string, string>
        {
            ["support_discord_url"] = page,
            ["support_facebook_url"] = page,
            ["support_site_url"] = page,
        }).TryCreateSingleton();
        Step("no answer", () => Show(ErrorType.NoResponseFromServer), 0.4f);
        Check("stops all windows and buttons", () => WindowManager.windowsBlocked && !ButtonListener.AllButtonsInteractive);
        Step("start again", () => Hand.Click(Dialog.Child("Frame/Restart")!));
        Check("lets go of everything", () =>
            _restarts == 1 && !WindowManager.windowsBlocked && ButtonListener.AllButtonsInteractive
            && !NetworkErrorWindow.IsInstantiatedAndShown());
        Step("maintenance", () => Show(ErrorType.Maintenance), 0.4f);
        // The message "2" sets the countdown. This step and the next last 1 and 1.5, together 2.5,
        // so the label is read after its end.
        Step("a new version, soon", () => Show(ErrorType.AppStoreVersionProcessing, "2"), 1);
        Step("after the countdown", () => { }, 1.5f);
        Check("tells of the new version", () => Dialog.Child("Frame/Restart/Label")!.Get<LabelWidget>()!.Text == "Update");
        Step("too long away", () => NetworkErrorWindow.Instance.ShowReset(), 0.4f);
        Step("start again", () => Hand.Click(Dialog.Child("Frame/Restart")!));
        // The first restart has left the counter at 1, so 2 means that the button also works after
        // ShowReset, and that nothing in between has restarted the game.
        Check("works here, too", () => _restarts == 2);
    }

    private static void Show(ErrorType type, string message = "") => NetworkErrorWindow.Instance.ShowError(new(type, "", message));
}
