/*
 * Shows the day's chest as DailyRewardInfo.State describes it. UpdateVisual fits the containers,
 * the claim button, the spinner and the chest to that state and sets _countsDownTo, which OnFrame
 * counts down; once the time is past, OnFrame requests new data and redraws. Claim sends the claim
 * through TryClaim, opens the chest, shows the rewards and redraws after the server's
 * confirmation. TryClaim and GetExtras are static and work without a panel.
 */
using Tactorix.Config.Activities;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Events;
using Tactorix.Net.Rewards;
using Tactorix.Player.Rewards;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Waiting;

namespace Tactorix.Meta.Results.DailyChest;

/// <summary>The panel of the day's chest: to be won, to be claimed, or counting down to the next one.</summary>
public sealed class DailyPvpChest : SceneNode
{
    private const string ChestAnimation = "chest_epic";

    // From the blueprint.
    private PvpChestItem chestItem = null!;
    private SceneItem fightContainer = null!, waitContainer = null!, frameContainer = null!;
    private LabelWidget timerLabel = null!;
    private SceneItem claimButton = null!;
    private Spinner loadingContainer = null!;

    /// <summary>
    /// Set only in the WaitForNext state; while it is null, OnFrame has nothing to do.
    /// </summary>
    private DateTime? _countsDownTo;
    private ShownSeconds _shown;

    private static DailyRewardInfo? Info => RewardsHandler.Instance.DailyRewardInfo;

    /// <summary>Grants the chest, with what the running activities add to it. Null when there is none to claim.</summary>
    /// <param name="onConfirmed">Runs when the server has confirmed it.</param>
    internal static List<IReward>? TryClaim(Action? onConfirmed = null)
    {
        if (Info is not { CanClaim: true, LastReward: { } reward } info)
            return null;
        // Marked before the request goes out, so a second tap finds CanClaim false and gets null
        // while the answer is pending.
        info.SetClaimed();
        var extras = GetExtras();
        var claimed = ServerRewardModule.Claim(reward, action =>
        {
            // The extras go into the same action as the chest, so one confirmation covers both.
            extras.ForEach(extra => extra.ApplyReward(action));
            if (onConfirmed != null)
                action.AddCompleteCallback(onConfirmed);
        });
        // Returned at once for display, without waiting for the server.
        return [.. claimed, .. extras];
    }

    internal static List<IReward> GetExtras() =>
        Locator.GetService<IAdditionalRewardsGenerator>() is { } events
            && events.TryGetRewards(ActivityRewardModulation.PvpChest, out var extras)
            ? extras
            : [];

    protected override void OnCreated() => ButtonEventListener.AddFunctionToButton(claimButton, Claim);

    protected override void OnStarted() => UpdateVisual();

    // A frame later, when the chest below has been created too.
    protected override void OnEnabled() => this.NextFrame(UpdateVisual);

    /// <summary>
    /// An answer to the request from OnFrame could otherwise redraw a panel that is switched off.
    /// </summary>
    protected override void OnDisabled() => RewardsHandler.Instance.RemoveCallback(UpdateVisual);

    protected override void OnFrame()
    {
        if (_countsDownTo is not { } due)
            return;
        var left = due - DateTimeModule.ServerNow;
        // Exactly zero still counts as waiting, as it does in State. Once the time is past, State
        // leaves WaitForNext, so UpdateVisual clears _countsDownTo and the request is not repeated
        // in the next frame.
        if (left < TimeSpan.Zero)
        {
            RewardsHandler.Instance.UpdateDailyPvPChestReward(UpdateVisual);
            UpdateVisual();
        }
        else if (_shown.Change(left))
            timerLabel.Text = DateTimeModule.TimeSpanToString(left, hideHours: true);
    }

    private void UpdateVisual()
    {
        // Calls can arrive a frame late or with a server response, when the panel may be gone.
        // Without info it stays as it is.
        if (this == null || Info is not { } info)
            return;
        var state = info.State;
        _countsDownTo = state == RewardState.WaitForNext ? info.NextRewardTime : null;
        _shown = default;
        // Loading matches neither of these two containers: it leaves the frame, the spinner and a
        // locked chest.
        fightContainer.SetActive(state == RewardState.FightToGet);
        waitContainer.SetActive(state == RewardState.WaitForNext);
        frameContainer.SetActive(state != RewardState.ReadyForClaim);
        claimButton.SetActive(state == RewardState.ReadyForClaim);
        if (state == RewardState.Loading)
            loadingContainer.StartAnim();
        else
            loadingContainer.Stop();
        chestItem.Init(ChestAnimation, state switch
        {
            RewardState.FightToGet => PvpChestItem.State.Idle,
            RewardState.ReadyForClaim => PvpChestItem.State.ReadyToCollect,
            _ => PvpChestItem.State.Locked,
        }, info.LastReward);
    }

    private void Claim()
    {
        // Created before the claim, so the confirmation may come before or after the chest has
        // opened.
        var confirmed = new Deferred();
        if (TryClaim(confirmed.End) is not { } rewards)
            return;
        chestItem.AnimateClaim().Done(() =>
        {
            BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(rewards);
            // SetClaimed changes CanClaim but not State, so a redraw before the confirmation would
            // bring the claim button back.
            confirmed.Surely(this).Done(UpdateVisual);
        });
    }
}
