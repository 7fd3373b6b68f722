/*
 * Shows a single server reward with its title and picture, and claims it on a click. Init may be
 * called again and again on the same row, and replaces the reward and the callback that the click
 * will use. A claim goes to ServerRewardModule first, then opens the reward window, and at last
 * runs the callback, with which the inbox rereads its list. The name provider below picks the
 * blueprints for the reward's picture.
 */
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Economy.Rewards.Pictures;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Player.Rewards;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Economy.Shop.Screens;

/// <summary>One gift in the inbox.</summary>
public sealed class ServerRewardItemVisual : SceneNode
{
    private static readonly int ShowTrigger = Animator.Hash("ShowTrigger"), HideTrigger = Animator.Hash("HideTrigger");

    // From the blueprint.
    private RewardVisualWdgt _rewardVisualWdgt = null!;
    private LabelWidget title_TF = null!;
    private SceneItem claimButton = null!;
    private Animator _rewardAnimator = null!;

    private ServerReward? _serverReward;
    private Action? _claimRewardAction;

    public void Init(ServerReward serverReward, IBlueprintNameProvider blueprintNameProvider, Action? claimRewardAction)
    {
        // Stored for the click, since the button's handler is added once in OnCreated and not for
        // each reward.
        _serverReward = serverReward;
        _claimRewardAction = claimRewardAction;
        var title = serverReward.Extra.TitleKey;
        // A title sent with the reward is used if the texts have its key; otherwise the title
        // follows from the reward's source.
        Localization.Localize(title_TF, Localization.instance.HasKey(title) ? title : "#server_reward_title_" + serverReward.Source);
        _rewardVisualWdgt.Initialize(serverReward.Reward!, blueprintNameProvider);
    }

    public void PlayShow() => _rewardAnimator.SetTrigger(ShowTrigger);

    public void PlayHide() => _rewardAnimator.SetTrigger(HideTrigger);

    protected override void OnCreated() => ButtonEventListener.AddFunctionToButton(claimButton, ClaimReward);

    protected override void OnDestroyed() => ButtonEventListener.RemoveFunctionFromButton(claimButton);

    private void ClaimReward()
    {
        // Stops for a row without a reward as well as for one already claimed, so a second click
        // or a preceding claim of all gifts doesn't claim it again.
        if (_serverReward is not { IsClaimed: false })
            return;
        var claimed = ServerRewardModule.Claim(_serverReward);
        RewardUtils.CheckEnableToPromoteMonsters(claimed);
        BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(claimed);
        _claimRewardAction?.Invoke();
    }
}

public sealed class BlueprintNameServerReward : IBlueprintNameProvider
{
    /// <summary>
    /// Both the type and the resource must match; rewards of other kinds take the last arm.
    /// </summary>
    public string GetName(IReward reward) => reward switch
    {
        { RewardType: RewardType.resource, ResourceType: ResourceType.gold } => "Gold_2",
        { RewardType: RewardType.resource, ResourceType: ResourceType.gems } => "Gem_2",
        _ => "",
    };
}
