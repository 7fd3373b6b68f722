/*
 * Gives match code one access to the windows around a match: queries on what is open, ways out of
 * a battle, and the reconnect and loading displays. The ways out change the screen first and put a
 * message on top once that has finished. CloseQuestion relies on the queries to decide whether
 * closing the game needs a question.
 */
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Lobby;
using Tactorix.Match;
using Tactorix.Meta.Hub;
using Tactorix.Net.Matches;
using Tactorix.Startup;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Battle.Screens.Settings;

/// <inheritdoc cref="IMatchWindows"/>
public sealed class MatchWindows : IMatchWindows
{
    public bool IsBusyWithError => NetworkErrorWindow.IsInstantiatedAndShown() || ReconnectWindow.IsInstantiatedAndShown();

    public bool IsRejoining => StartGameResolver.matchErrorLock;

    public bool IsOutsideBattle => !BattlefieldWindow.IsInstantiatedAndShown();

    public bool IsInLobby => LobbyWindow.IsOpen;

    public IPromise LeaveBattleWithError() =>
        GoToHub().Done(() => InfoWindow.TryShowInfoWindow(InfoWindow.Situation.match_error, null, null));

    /// <summary>
    /// The match info is checked after the hub has been reached, not when the call is made.
    /// </summary>
    public IPromise LeaveEndedMatch() => GoToHub().Done(() =>
    {
        if (FightHandler.Instance.lastMatchInfo == null) // otherwise the hub shows the result
            InfoWindow.TryShowInfoWindow(InfoWindow.Situation.reconnect_error, null, null);
    });

    /// <summary>
    /// Without the main screens service the whole chain is skipped, including the message.
    /// </summary>
    public void ReturnToMap() => Locator.GetService<IMainScreens>()?.GoToJourney(fromMainWindow: false)
        .Done(() => InfoWindow.TryShowInfoWindow(InfoWindow.Situation.cant_start_match, null, null));

    public void ShowReconnect(Action? onTryAgain) => ReconnectWindow.ShowReconnect(onTryAgain);

    public void ShowLoading() => Locator.GetService<ILoadingWindow>()?.Show();

    public void HideLoading() => Locator.GetService<ILoadingWindow>()?.Hide();

    public void ReleaseButtons() => ButtonListener.SetAllButtonsInteractive(true);

    /// <summary>
    /// Without the service the promise is already resolved, so the callers' follow-up steps still
    /// run, unlike in ReturnToMap.
    /// </summary>
    private static IPromise GoToHub() =>
        Locator.GetService<IMainScreens>()?.GoToMainWindow(showFade: true, showClouds: false) ?? new Deferred().Resolve();
}
