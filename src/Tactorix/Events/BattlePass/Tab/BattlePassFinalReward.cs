/*
 * Shows the final reward of a pass, either a host on a pedestal or an arena's picture, as locked,
 * claimable or claimed. Init stores the reward, its state and the receiver of clicks, then
 * ShowState switches the frame, the matching view is filled and OnLocalize writes the texts. The
 * stored values let OnLocalize and OnEnabled redraw later without new arguments. Claim and reveal
 * effects are started from outside and given up when the node is disabled.
 */
using Tactorix.Battle.Data.Warlords;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Player.Arenas;
using Tactorix.Ui.Framework.CanvasButtons;
using static Tactorix.Events.BattlePass.Tab.BattlePassRewardBlock;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Events.BattlePass.Tab;

/// <summary>What the highest level gives: a host or an arena in its niche.</summary>
public sealed class BattlePassFinalReward : SceneNode
{
    private const string WarlordPromoLocalizationKey = "#final_reward_warlord_pimp";
    private const string ArenaPromoLocalizationKey = "#final_reward_arena_pimp";

    // From the blueprint.
    private CNVSButtonListener infoButton = null!;
    private SceneItem lockedBGConatainer = null!;
    private CanvasText itemNameLocked = null!;
    private CNVSButtonListener claimButton = null!;
    private SceneItem claimedBGConatainer = null!;
    private CanvasText itemNameClaimed = null!;
    private SceneItem claimedFade = null!;
    private SceneItem claimedCheck = null!;
    private Animator CheckAnimator = null!;
    private SceneItem promoWarlord = null!;
    private CanvasText promoWarlordText = null!;
    private SceneItem promoArena = null!;
    private CanvasText promoArenaText = null!;
    private PedestalMonster warlordReward = null!;
    private BattlePassFieldView arenaReward = null!;
    private SceneItem claimEffectParent = null!;
    private SceneItem revealEffectParent = null!;

    private readonly PassEffect _claimEffect = new("fx_window_battlepass_final_reward_claim");
    private readonly PassEffect _firstRevealEffect = new("fx_window_battlepass_final_reward_glow");

    private IProgressBarEventReceiver? _eventReceiver;
    private IReward? _currentReward;
    private RewardBlockState _currentRewardState;

    /// <summary>Without a reward it stays as it is.</summary>
    public void Init(IReward? reward, RewardBlockState rewardState, IProgressBarEventReceiver eventReceiver)
    {
        if (reward == null)
            return;
        // The three fields are set before any drawing, since ApplyWarlordVisual and OnLocalize
        // read them instead of taking arguments.
        _currentReward = reward;
        _currentRewardState = rewardState;
        _eventReceiver = eventReceiver;
        if (reward.RewardType is not (RewardType.arena or RewardType.avatar))
            MyUtil.ThrowExceptionOnDevOrLogError("BattlePass final reward can't be anything else other than arena or warlord.");
        ShowState(rewardState);
        // From here on there are two cases only: an arena, or else a host. Both views and both
        // promo texts are switched each time, so a reward of the other kind shown earlier
        // disappears.
        var isArena = reward.RewardType == RewardType.arena;
        arenaReward.Owner.SetActive(isArena);
        promoArena.SetActive(isArena);
        warlordReward.Owner.SetActive(!isArena);
        promoWarlord.SetActive(!isArena);
        if (isArena)
            arenaReward.Init(reward);
        else
            ApplyWarlordVisual();
        OnLocalize();
    }

    public void ApplyWarlordVisual()
    {
        // Does nothing before Init has stored a reward. The ID is looked up as a host's, so
        // callers make sure that the reward is not an arena.
        if (_currentReward != null)
            warlordReward.InitWarlord(WarlordsDataHelper.GetWarlordById(_currentReward.GetID()), VisualOptions.None);
    }

    /// <summary>Also called when new texts have been loaded.</summary>
    public void OnLocalize()
    {
        // New texts can arrive before the first Init, and then there is nothing to name.
        if (_currentReward is not { } reward)
            return;
        var isArena = reward.RewardType == RewardType.arena;
        Localization.Localize(
            isArena ? promoArenaText : promoWarlordText, isArena ? ArenaPromoLocalizationKey : WarlordPromoLocalizationKey);
        // An arena that is not found gets an empty name, leaving just the localized title. Below,
        // the text goes to the label that belongs to the stored state, so a change of state needs
        // a new Init to bring the name over to the other label.
        var (kind, name) = isArena
            ? ("#battle_pass_final_reward_arena_title", ArenaDataHelper.GetDecorDataById(reward.GetID())?.GetName() ?? "")
            : ("#battle_pass_final_reward_warlord_title", WarlordsDataHelper.GetWarlordById(reward.GetID()).GetName());
        (_currentRewardState == RewardBlockState.Claimed ? itemNameClaimed : itemNameLocked).Text = $"{Localization.Localize(kind)} {name}";
    }

    /// <summary>
    /// Only plays the effect and the check mark's animation. The stored state and the frame stay as
    /// they are, so showing the reward as claimed takes an Init with that state.
    /// </summary>
    public void PlayClaimAnimation()
    {
        _claimEffect.Activate(claimEffectParent);
        CheckAnimator.Play("BattlePassChekerIn");
    }

    public void FirstRevealAnimation() => _firstRevealEffect.Activate(revealEffectParent);

    public void PushAllEffects()
    {
        _claimEffect.Push();
        _firstRevealEffect.Push();
    }

    protected override void OnStarted()
    {
        // Set up once; the receiver is looked up at each click, so a later Init with another one
        // takes effect. Before the first Init a click does nothing.
        ButtonEventListener.SetFunctionToButton(claimButton, () => _eventReceiver?.ClaimFinalReward());
        ButtonEventListener.SetFunctionToButton(infoButton, () => _eventReceiver?.OnFinalRewardClicked());
    }

    protected override void OnEnabled()
    {
        // The host is set up again whenever the node is enabled, while an arena's picture is left
        // as it is. Without a reward the comparison is false.
        if (_currentReward?.RewardType == RewardType.avatar)
            ApplyWarlordVisual();
    }

    protected override void OnDisabled() => PushAllEffects();

    private void ShowState(RewardBlockState state)
    {
        // Claimed shows its own background, fade, check mark and name. Claimable keeps the locked
        // background but has the claim button in place of the name. Any other state shows the
        // locked background with the name and no button.
        var isClaimed = state == RewardBlockState.Claimed;
        claimedBGConatainer.SetActive(isClaimed);
        lockedBGConatainer.SetActive(!isClaimed);
        claimedFade.SetActive(isClaimed);
        claimedCheck.SetActive(isClaimed);
        itemNameClaimed.Owner.SetActive(isClaimed);
        itemNameLocked.Owner.SetActive(!isClaimed && state != RewardBlockState.Claimable);
        claimButton.Owner.SetActive(state == RewardBlockState.Claimable);
    }
}
