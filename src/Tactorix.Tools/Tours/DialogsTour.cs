using Tactorix.Assets.Packages;
using Tactorix.Assets.Progress;
using Tactorix.Battle.Screens.Campaign;
using Tactorix.Battle.Screens.Rounds;
using Tactorix.Battle.Screens.Settings;
using Tactorix.Config.Texts;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Settings;
using Tactorix.Net;
using Tactorix.Tools.Gallery.Windows;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Tools.Tours;

/// <summary>The questions, messages and errors that any screen may show.</summary>
internal sealed class DialogsTour : Tour
{
    protected override void Walk()
    {
        Questions();
        Messages();
        Packages();
        Errors();
    }

    private void Questions()
    {
        foreach (var state in Enum.GetValues<WarningState>())
            Visit(() => TwoButtonWindow.ShowWarningWindow(state, null, null, null), $"{state}");
        Visit(() => CloseQuestion.Show(matchGoesOn: true), "close-online");
        Visit(() => CloseQuestion.Show(matchGoesOn: false), "close-here");
        // Conceding is shown both with nothing to lose and with a loss.
        foreach (var points in (int[])[0, 120])
            Visit(() => ConcedeWindow.instance.RequestConcede(null, null, points, 3400), $"{points}");
        // With a callback the window still offers to reconnect; with null, as in the next visit,
        // it shows that the match is over.
        Visit(() => ReconnectWindow.ShowReconnect(() => { }));
        Visit(() => ReconnectWindow.ShowReconnect(null), "over");
        Visit(() => DefeatDisconnectWindow.ShowWindow(-120, null, null));
        Visit(() => ChooseLanguageWindow.ShowWindow(null, hideBackArrow: false));
        Visit(() => ContinueWindow.ShowOnDefeat(() => { }, () => { }, reviveCount: 0));
        Visit(() => WindowManager.ShowWindow(AcceptNotifWindow.NAME, hide_other_windows: false, showFade: false));
        Visit(() => WindowManager.ShowWindow(PlayPveWindow.NAME, hide_other_windows: false, showFade: false));
        // This window is shown through its own instance and not through Visit, so it also has to
        // be looked at by name and closed by its button here.
        ExitWindow.Instance.Show();
        Game.Rest();
        Look(window: nameof(ExitWindow));
        Game.Click(ExitWindow.Instance.Transform.Child("Frame/Stay")!.Owner);
    }

    private void Messages()
    {
        // A lost battle has a window of its own.
        foreach (var situation in Enum.GetValues<InfoWindow.Situation>()
            .Except([InfoWindow.Situation.Custom, InfoWindow.Situation.battle_defeat]))
            Message(() => InfoWindow.ShowWindow(situation));
        foreach (var fame in (int[])[0, 120])
            Message(() => InfoWindow.ShowFameLost(fame));
        var time = new DateTime(2026, 12, 31, 18, 0, 0);
        // The time is fixed, so the texts that contain it are the same on each run.
        Message(() => InfoWindow.ShowInGameAuthFailed());
        Message(() => InfoWindow.ShowEndingMaintenance(time));
        Message(() => InfoWindow.ShowMaintenanceInfo(time, isEnding: true));
        Message(() => InfoWindow.ShowMaintenanceInfo(null, isEnding: false));
        Visit(() => InfoWindow.ShowFameLost(-120), "fame");
        Visit(() => InfoWindow.ShowUpcomingMaintenance(time), "maintenance");
    }

    /// <summary>
    /// Reads one message and hides the window again, so that the next message starts from a closed
    /// one. The long frames get through the many messages in few steps.
    /// </summary>
    private void Message(Action show)
    {
        show();
        Game.Rest(frame: 0.25f);
        Read("a message");
        WindowManager.HideWindow(InfoWindow.NAME);
        Game.Rest(frame: 0.25f);
    }

    /// <summary>The real packages have been loaded long before.</summary>
    private void Packages()
    {
        // Kept so that it can be registered again once both windows have been seen; whatever asks
        // for the bundle manager in between gets the stub.
        var real = Locator.Require<IBundleManager>();
        Locator.Register(Stub.Of<IBundleManager>(("BundlesLoadIterator", new Downloads())));
        Visit(() => WindowManager.ShowWindow(LoadingResourcesWindow.NAME, hide_other_windows: false, showFade: false));
        Visit(() => PatchUpdateWindow.ShowWindow(() => { }));
        Locator.Register(real);
    }

    private void Errors()
    {
        // The errors below are raised on purpose, so these two names are allowed before the first
        // of them.
        Game.Allow("ShowError");
        Game.Allow("OnErrorRecieved");
        // Only types with a description of their own are worth reading one by one. For example, a
        // type without its key is left out here, and Unknown is appended to stand for all such
        // types.
        var own = Enum.GetValues<ErrorType>().Where(type => Localization.instance.HasKey($"#network_error_descr_{type}"));
        foreach (var type in own.Append(ErrorType.Unknown)) // all others read like the last
        {
            NetworkErrorWindow.Instance.ShowError(new(type, "", ""));
            Game.Rest(frame: 0.25f);
            Read($"the error {type}");
        }
        Look(window: nameof(NetworkErrorWindow));
        NetworkErrorWindow.Instance.ShowError(new(ErrorType.AppStoreVersionProcessing, "", "4000"));
        Game.Rest();
        Look("new version", nameof(NetworkErrorWindow));
        NetworkErrorWindow.Instance.ShowReset();
        Look("long absence", nameof(NetworkErrorWindow));
        // Nothing above closes the error window, so a fresh start is what leaves the game usable
        // for whatever follows.
        Game.Start();
    }
}
