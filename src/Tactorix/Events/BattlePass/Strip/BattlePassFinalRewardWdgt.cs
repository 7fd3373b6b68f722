/*
 * Shows the pass's final reward with its texts, its claim button and its claimed state. Init must
 * come first: it picks the model or card for the reward's type, keeps it while the type stays the
 * same, and refreshes the rest. UpdateVisual can then be called whenever level or claim changes,
 * as the window does after new points. OnClaim asks the pass to grant the reward and then spreads
 * effect, claimed state and reward window over two delays.
 */
using Tactorix.Battle.Data.Warlords;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Player.Arenas;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Events.BattlePass.Strip;

/// <summary>The reward of the highest level, at the end of the strip: a living host or an arena.</summary>
public sealed class BattlePassFinalRewardWdgt : SceneNode
{
    private const string NotCompletedPreset = "BP_final_not_completed", CompletedPreset = "BP_final_completed";

    // From the blueprint.
    private ChangeStateButton _claimButton = null!;
    private SceneItem _pimp = null!;
    private SceneItem _isClaimedState = null!;
    private SceneItem _frameGlow = null!;
    private SceneItem _backGroundPanel = null!;
    private ColorPresetElementWdgt _colorPresetElementWdgt = null!;
    private LabelWidget _notEnoughLevelText = null!;
    private LabelWidget _pimpTextTop = null!, _pimpTextBottom = null!;
    private SceneItem _onClaimEffect = null!, _canClaimEffect = null!, _canClaimEffectUpper = null!;
    private float _showRewardWindowDelay = 1;
    private float _showVisualDelayOnClaim = 0.5f;

    /// <summary>
    /// The type that _currentFinalReward was made for; Init compares it with the new reward's type
    /// to decide on reuse.
    /// </summary>
    private RewardType _currentType;
    private IBattlePass _battlePass = null!; // set by Init
    private IReward? _finalReward;
    private IBattlePassFinalReward? _currentFinalReward;

    private bool IsClaimed => _battlePass.GetUserData().IsFinalRewardApplied();

    private bool IsReached => _battlePass.GetUserData().battlePassLevel >= _battlePass.MaxLevel;

    /// <param name="rewardTransform">The parent of the host or arena.</param>
    /// <returns>Whether the pass has a final reward.</returns>
    public bool Init(IBattlePass battlePass, Transform rewardTransform)
    {
        DisableParticleEffects();
        _battlePass = battlePass;
        _finalReward = battlePass.GetFinalReward();
        // A pass without a final reward gives null here, which differs from any type, so an old
        // model is removed in that case too.
        if (_currentFinalReward != null && _finalReward?.RewardType != _currentType)
        {
            _currentFinalReward.DisposeReward();
            _currentFinalReward = null;
        }
        if (_finalReward == null)
            return false;
        _currentType = _finalReward.RewardType;
        // Stays null for a type that has no template. The widget then works without a model, and
        // Init still returns true.
        _currentFinalReward ??= BattlePassFinalRewards.Create(_currentType, rewardTransform);
        _currentFinalReward?.InitReward(_finalReward);
        UpdateVisual();
        return true;
    }

    public void UpdateVisual()
    {
        UpdateVisualElements();
        UpdateRewardClaimState();
    }

    public void DisableParticleEffects()
    {
        foreach (var effect in (SceneItem[])[_onClaimEffect, _canClaimEffect, _canClaimEffectUpper])
            effect.SetActive(false);
    }

    public void OnClaim()
    {
        // The pass decides whether the claim goes through; on refusal nothing on screen changes.
        if (!_battlePass.TryClaimFinalReward())
            return;
        _onClaimEffect.SetActive(true);
        _claimButton.Owner.SetActive(false);
        _pimp.SetActive(false);
        // The button and the promotion are already hidden, so the claimed look can follow later
        // and leave the effect time to play. The widget may be gone by then, hence the check.
        Initializer.WaitForSeconds(_showVisualDelayOnClaim, () =>
        {
            if (this != null)
                UpdateRewardClaimState();
        });
        // Kept in a local, because another Init during the delay would replace _finalReward and
        // the window would show the wrong reward.
        var reward = _finalReward!;
        Initializer.WaitForSeconds(_showRewardWindowDelay, () => BankRewardWindow.ShowBankRewardWindowWithMonsterWindow([reward]));
    }

    public void OnFinalRewardClick()
    {
        // Only these two types have something to look at in the customization view; a click on any
        // other, or on none, does nothing.
        if (_finalReward is { RewardType: RewardType.avatar or RewardType.arena } reward)
            RewardUtils.ShowCustomization(reward, [reward.GetID()]);
    }

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(_claimButton, OnClaim);
        ButtonEventListener.AddFunctionToButton(_backGroundPanel, OnFinalRewardClick);
    }

    private void UpdateVisualElements()
    {
        _pimp.SetActive(!IsClaimed);
        // An arena without data gets an empty name, and a type without a case leaves its texts
        // empty. The names come from the reward's ID, so _finalReward must be set before.
        var (kind, name, top, bottom) = _currentType switch
        {
            RewardType.avatar => ("#battle_pass_final_reward_warlord_title",
                WarlordsDataHelper.GetWarlordById(_finalReward!.GetID()).GetName(),
                "#final_reward_warlord_pimp_1", "#final_reward_warlord_pimp_2"),
            RewardType.arena => ("#battle_pass_final_reward_arena_title",
                ArenaDataHelper.GetDecorDataById(_finalReward!.GetID())?.GetName() ?? "",
                "#final_reward_arena_pimp_1", "#final_reward_arena_pimp_2"),
            _ => ("", "", "", ""),
        };
        _notEnoughLevelText.Text = Localization.Localize("#battle_pass_final_reward")
            .Replace("%type%", Localization.Localize(kind))
            .Replace("%item_title%", name);
        Localization.Localize(_pimpTextTop, top);
        Localization.Localize(_pimpTextBottom, bottom);
    }

    private void UpdateRewardClaimState()
    {
        _colorPresetElementWdgt.ApplyPreset(IsClaimed ? CompletedPreset : NotCompletedPreset);
        // Hint, button and claimed sign exclude each other. At level 49 of 50 the hint shows, at
        // 50 the button takes its place, and after the claim only the sign is left.
        _notEnoughLevelText.Owner.SetActive(!IsReached && !IsClaimed);
        _claimButton.Owner.SetActive(IsReached && !IsClaimed);
        _isClaimedState.SetActive(IsClaimed);
        foreach (var sign in (SceneItem[])[_frameGlow, _canClaimEffect, _canClaimEffectUpper])
            sign.SetActive(!IsClaimed);
    }
}
