/*
 * Shows the start or the end of a season and gives the caller a promise that resolves once it is
 * over. ShowBattlePassInfo stores the state, the rewards and a new Deferred in the single window
 * instance, and Show lays the window out from them. After hiding, OnGone opens the reward window
 * if there is something to show, and the promise then waits for that window too. A failed showing
 * and the destruction of the window also resolve it, so the caller is not left waiting.
 */
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Meta.Hub;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Events.BattlePass.Widgets;

/// <summary>Announces that a season has begun, or that one has ended and what it paid.</summary>
public sealed class BattlePassInfoWindow : WindowScriptCore<BattlePassInfoWindow>
{
    /// <summary>
    /// In seconds, between the hiding of this window and the return of pop-ups.
    /// </summary>
    private const float PopUpPause = 0.1f;

    // From the blueprint.
    private List<SceneItem> battlePassStartedContainers = [];
    private List<SceneItem> battlePassFinishedContainers = [];
    private SceneItem altCloseButton = null!;
    private SceneItem acceptButton = null!;
    private LabelWidget descriptionLabel = null!;
    private LabelWidget acceptButtonLabel = null!;
    private Panel grayscalePanel = null!;

    private State _state;
    /// <summary>
    /// Null and empty differ: after a season, null hides the accept button, while an empty list
    /// keeps it but opens no reward window.
    /// </summary>
    private IReadOnlyList<IReward>? _rewardsToShow;
    private Deferred? _deferred;
    /// <summary>
    /// Set only if OnAccept has held back the pop-ups, so OnGone knows whether to allow them again.
    /// </summary>
    private IShowPopupsController? _heldPopUps;

    public enum State
    {
        Started = 0,
        Finished = 1,
    }

    /// <summary>Resolves when the window has gone, and with it the window of its rewards.</summary>
    public static IPromise ShowBattlePassInfo(State state, IReadOnlyList<IReward>? rewards)
    {
        var window = instance;
        window.ResolvePromise(); // of an earlier showing that was interrupted
        // State and rewards must be in place before ShowWindow, because Show reads them.
        window._state = state;
        window._rewardsToShow = rewards;
        // The local is returned because a showing that fails at once clears the field through
        // ResolvePromise.
        var shown = window._deferred = new Deferred();
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false, onHide: window.OnGone).Fail(window.ResolvePromise);
        return shown;
    }

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        base.Show(onAnimation, onHideAction);
        battlePassStartedContainers.ForEach(item => item.SetActive(_state == State.Started));
        battlePassFinishedContainers.ForEach(item => item.SetActive(_state == State.Finished));
        var (description, accept) = _state == State.Started
            ? ("#battle_pass_started_descr", "#battle_pass_started_button")
            : ("#battle_pass_ended_descr", "#battle_pass_ended_button");
        Localization.Localize(descriptionLabel, description);
        Localization.Localize(acceptButtonLabel, accept);
        grayscalePanel.ResetEffects();
        acceptButton.SetActive(_state == State.Started || _rewardsToShow != null);
    }

    public void OnAccept()
    {
        if (isAnimating)
            return;
        // After a season, or without a current pass, there is no tab to go to, so accepting only
        // closes.
        if (_state == State.Finished || Locator.GetService<IBattlePassController>()?.GetCurrentBattlePass() == null)
        {
            OnClose();
            return;
        }
        _heldPopUps = Locator.GetService<IShowPopupsController>();
        _heldPopUps?.SetShowPopupsAllowed(false);
        // This window closes only when the battle pass is shown.
        WindowSwitcher.GoToBattlePass(onShow: OnClose);
    }

    public void OnClose()
    {
        if (!isAnimating)
            WindowManager.HideWindow(NAME);
    }

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(acceptButton, OnAccept);
        ButtonEventListener.AddFunctionToButton(altCloseButton, OnClose);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // A window destroyed while open may not get to OnGone.
        ResolvePromise();
    }

    private void OnGone()
    {
        // The local keeps the controller for the delayed call, since the field is cleared right
        // below.
        if (_heldPopUps is { } popUps)
            Initializer.WaitForSeconds(PopUpPause, () => popUps.SetShowPopupsAllowed(true));
        _heldPopUps = null;
        if (_rewardsToShow is { Count: > 0 } rewards)
            BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(rewards, ResolvePromise);
        else
            ResolvePromise();
    }

    /// <summary>Clears the field first, because a callback may show the next event at once.</summary>
    private void ResolvePromise()
    {
        var shown = _deferred;
        _deferred = null;
        // A second call finds null and does nothing, so several endings may call this for one
        // showing.
        shown?.Resolve();
    }
}
