/*
 * Shows the repeating reward with its progress and a button that either collects or leads
 * elsewhere. Init sets the reward and the receiver of clicks, then hands over to SetState, which
 * switches the visuals. UpdatePoints works out the state anew from the points and passes through
 * SetState as well, so _currentState, the button's text and what a click reports stay in step.
 */
using System.Globalization;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Tooltips;
using Tactorix.Ui.Tooltips.Views;
using static Tactorix.Events.BattlePass.Tab.BattlePassRewardBlock;

namespace Tactorix.Events.BattlePass.Tab;

/// <summary>What comes again and again after the highest level.</summary>
public sealed class BattlePassEndlessReward : SceneNode
{
    private const string CollectLocalizationKey = "#idle_complete_collect";
    private const string GoToLocalizationKey = "#quest_go_to";
    private const string HintTitleLocalizationKey = "#battle_pass_infinite_title";
    private const string HintDescrLocalizationKey = "#battle_pass_infinite_info";

    // From the blueprint.
    private RewardVisualContainer reward = null!;
    private SceneItem lockedConatainer = null!;
    private SceneItem unlockedConatainer = null!;
    private CNVSButtonListener claimButton = null!;
    private SceneItem claimButtonClaimBG = null!;
    private SceneItem claimButtonGoToBG = null!;
    private CanvasText buttonText = null!;
    private SceneItem lockImage = null!;
    private CanvasText titleText = null!;
    private Color titleLockedColor;
    private Color titleOpenedColor;
    private SceneItem claimEffectParent = null!;
    private HintSource hintSource = null!;
    private CanvasText infoButtonText = null!;
    private Color infoLockedColor;
    private Color infoOpenedColor;
    private CanvasImage progressBar = null!;
    private CanvasText progressText = null!;

    private readonly PassEffect _openEffect = new("fx_window_battlepass_final_reward_claim_1");

    private IProgressBarEventReceiver? _eventReceiver;
    /// <summary>
    /// Read by OnLocalize, by UpdatePoints and at each click, and written only in SetState.
    /// </summary>
    private RewardBlockState _currentState;

    /// <summary>Without a reward it stays as it is.</summary>
    /// <param name="playAnimation">Celebrates that it is open now.</param>
    public void Init(IReward? newReward, RewardBlockState rewardState, IProgressBarEventReceiver eventReceiver, bool playAnimation)
    {
        if (newReward == null)
            return;
        _eventReceiver = eventReceiver;
        reward.Init(newReward, CardOptions);
        SetState(rewardState, playAnimation);
    }

    public void SetState(RewardBlockState newState, bool playAnimation)
    {
        // The effect plays only for a reward that is open but not yet collectable, and only while
        // this node is active.
        if (newState == RewardBlockState.OpenNonClaimable && playAnimation && Owner.ActiveSelf)
            _openEffect.Activate(claimEffectParent);
        // Has to be set before OnLocalize below, which picks the button's text by it.
        _currentState = newState;
        var isLocked = newState == RewardBlockState.Locked;
        lockedConatainer.SetActive(isLocked);
        lockImage.SetActive(isLocked);
        unlockedConatainer.SetActive(!isLocked);
        claimButton.Owner.SetActive(!isLocked);
        claimButtonClaimBG.SetActive(newState == RewardBlockState.Claimable);
        // Also turned on while locked, but the button as a whole is off then.
        claimButtonGoToBG.SetActive(newState != RewardBlockState.Claimable);
        infoButtonText.Color = isLocked ? infoLockedColor : infoOpenedColor;
        titleText.Color = isLocked ? titleLockedColor : titleOpenedColor;
        OnLocalize();
    }

    public void UpdatePoints(int currPoints, int nextPoints)
    {
        // Points do not open a locked reward; Init or SetState has to do that first.
        if (_currentState == RewardBlockState.Locked)
            return;
        progressText.Text = string.Create(CultureInfo.InvariantCulture, $"{currPoints}/{nextPoints}");
        // The cast keeps the fraction: 30 of 120 gives 0.25, where whole numbers would give 0.
        progressBar.FillAmount = (float)currPoints / nextPoints;
        // Reaching the goal is enough: 100 of 100 can be collected, 99 of 100 cannot. No
        // celebration here, since the reward was open before.
        SetState(currPoints >= nextPoints ? RewardBlockState.Claimable : RewardBlockState.OpenNonClaimable, playAnimation: false);
    }

    /// <summary>Also called when new texts have been loaded.</summary>
    public void OnLocalize() =>
        Localization.Localize(buttonText, _currentState == RewardBlockState.Claimable ? CollectLocalizationKey : GoToLocalizationKey);

    public HintTitleTextModel ProvideHintModel() => new(HintTitleLocalizationKey, HintDescrLocalizationKey);

    protected override void OnStarted()
    {
        // The state is read at the click, not when the button is set up, so the receiver gets true
        // only if the reward can be collected at that moment. Before Init there is no receiver and
        // a click does nothing.
        ButtonEventListener.SetFunctionToButton(claimButton, () =>
            _eventReceiver?.OnEndlessRewardButtonClicked(_currentState == RewardBlockState.Claimable));
        hintSource.SetModelProvider<HintResourceView, HintTitleTextModel>(ProvideHintModel);
    }

    /// <summary>
    /// Gives the effect up when the node goes off, so that it is not still there at the next
    /// showing.
    /// </summary>
    protected override void OnDisabled() => _openEffect.Push();
}
