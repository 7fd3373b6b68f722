/*
 * Wraps the guild tab in two windows, one for the player's own guild and one for looking at a
 * guild, and decides which guild actions a player without one may take. Both windows fill the tab
 * before they open and load the members afterwards, and they listen to guild events only between
 * Show and Hide. The own-guild window can also hide the hub through GuildHub, which brings it back
 * once no window is open. GuildButtonsRequestHelper stands apart and only computes flags.
 */
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Guilds.Screens;

/// <summary>The player's own guild.</summary>
public sealed class GuildWindow : WindowScriptCore<GuildWindow>
{
    private const float CongratulationDelay = 0.2f;

    // From the blueprint.
    private GuildWindowTab GuildTab = null!;
    private ChangeStateButton CloseButton = null!;

    /// <summary>
    /// Written on each opening and read later, in the callback that runs when the window has been
    /// shown.
    /// </summary>
    private bool hideMainWindow;

    /// <summary>Shows it in place of the hub.</summary>
    public void ShowGuildsWindow()
    {
        // Without a guild nothing opens.
        if (GuildsModule.instance.GetGuild(update: true) is not { } guild)
            return;
        PrepareForShowGuildsWindow(guild, needHideMainWindow: true);
        // Must follow the preparation, which hands the guild to the tab; the tab loads members for
        // the guild it holds.
        ReloadMembers();
        CheckForCongratulations(guild);
    }

    public void PrepareForShowGuildsWindow(GuildData guild, bool needHideMainWindow)
    {
        hideMainWindow = needHideMainWindow;
        // The name stays hidden while the window opens and is switched on by the callback below.
        GuildTab.SetGuildNameActiveState(false);
        GuildTab.InitGuildInfo(guild, update: false);
        WindowManager.ShowWindow(NAME, () =>
        {
            GuildTab.SetGuildNameActiveState(true);
            if (hideMainWindow)
                GuildHub.Leave<GuildWindow>();
        }, hide_other_windows: false, showFade: false);
    }

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        // Tested before base.Show, so that showing a window that is already open does not
        // subscribe again.
        if (!isShown)
            GuildTab.AddEvents();
        base.Show(onAnimation, onHideAction);
    }

    public override void Hide()
    {
        base.Hide();
        GuildTab.RemoveEvents();
        // The member hint is closed together with the window, so that it does not stay behind on
        // the screen.
        GuildMemberHint.TryHide();
    }

    public void ReloadMembers() => GuildTab.ReloadMembers();

    public void SetLoadingActive(bool isActive) => GuildTab.SetLoadingActive(isActive);

    public void UpdateEditButton() => GuildTab.UpdateEditButton();

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(CloseButton, () => WindowManager.HideWindow(NAME));

    private static void CheckForCongratulations(GuildData guild)
    {
        // The delay lets the guild window come up first; the guild is captured now and is not read
        // again when the delay ends.
        if (GuildsModule.NeedShowNewGuildLevelWindow)
            Initializer.WaitForProcedure(
                CongratulationDelay,
                () => CongratulationsGuildWindow.ShowCongratulationsGuildWindow(CongratulationsGuildWindowState.UpLevel, guild, null));
    }
}

/// <summary>A guild as players outside it see it.</summary>
public sealed class GuildInfoWindow : WindowScriptCore<GuildInfoWindow>
{
    // From the blueprint.
    private GuildWindowTab GuildTab = null!;
    private ChangeStateButton CloseButton = null!;

    public void ShowGuildInfoWindow(GuildData guild, Action? onCloseAction)
    {
        PrepareForShowGuildsWindow(guild, onCloseAction);
        GuildTab.ReloadMembers();
    }

    public void PrepareForShowGuildsWindow(GuildData guild, Action? onCloseAction)
    {
        GuildTab.SetGuildNameActiveState(false);
        GuildTab.InitGuildInfo(guild, update: false);
        // Unlike the own-guild window, this one leaves the hub alone. The close action is handed
        // to the window manager as its hide callback.
        WindowManager.ShowWindow(
            NAME, () => GuildTab.SetGuildNameActiveState(true), hide_other_windows: false, showFade: false, onHide: onCloseAction);
    }

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        if (!isShown)
            GuildTab.AddEvents();
        base.Show(onAnimation, onHideAction);
    }

    public override void Hide()
    {
        base.Hide();
        GuildTab.RemoveEvents();
        GuildMemberHint.TryHide();
    }

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(CloseButton, () => WindowManager.HideWindow(NAME));
}

/// <summary>The guild's screens take the hub's place.</summary>
internal static class GuildHub
{
    private const string Hub = "MainWindow";
    private const int FramesBefore = 3;

    /// <summary>Hides the hub behind a screen that covers it, until no window is left.</summary>
    public static void Leave<TWindow>()
        where TWindow : WindowScriptCore<TWindow> => Initializer.WaitForFramesCount(FramesBefore, () =>
    {
        // Checked after the wait, not before: if the player closed the guild screen within those
        // three frames, the hub must stay, or nothing would be left to look at.
        if (!WindowScriptCore<TWindow>.IsInstantiatedAndShown() || !WindowManager.instance.IsWindowShown(Hub))
            return;
        WindowManager.HideWindow(Hub);
        // Waits for either outcome: someone else has shown the hub again, or the last window has
        // closed. Going from the guild screen to another open window does not end the wait.
        Initializer.WaitForCondition(() => WindowManager.instance.IsWindowShown(Hub) || !WindowManager.IsAnyWindowOpened(), Return);
    });

    private static void Return()
    {
        // When the hub is already back there is nothing to do, and a second switch is avoided.
        if (!WindowManager.instance.IsWindowShown(Hub))
            WindowSwitcher.GoToMainWindow(showFade: false);
    }
}

/// <summary>The actions on a guild for players who are in none.</summary>
public static class GuildButtonsRequestHelper
{
    public static void UpdateVisualButtons(
        GuildData guild, float armyPower, out bool showJoin, out bool showRequest, out bool showAcceptInvite,
        out bool showDeclineInvite, out bool showCancelRequest, out bool showNotEnoughArmyPower)
    {
        // Everything starts false, and stays so for a player who is in a guild. Otherwise one
        // branch wins: an invitation sets its pair of flags, every other case sets a single one.
        showJoin = showRequest = showAcceptInvite = showDeclineInvite = showCancelRequest = showNotEnoughArmyPower = false;
        if (GuildsModule.instance.InGuild())
            return;
        // The order is the priority. An invitation wins even when army power is too low, and a
        // guild that can be joined directly shows the join button even if a request is pending.
        if (guild.HasInvite)
            showAcceptInvite = showDeclineInvite = true;
        else if (guild.CanJoin(armyPower))
            showJoin = true;
        else if (guild.HasRequest)
            showCancelRequest = true;
        else if (guild.EnoughArmyPower(armyPower))
            showRequest = true;
        else
            showNotEnoughArmyPower = true;
    }
}
