/*
 * Shows one level of the strip: its number, its free and premium rewards, and one button that
 * collects whatever can be claimed on both rows. The carousel passes in pass and level through
 * Init, and UpdateVisual looks up the lots and derives everything shown from them. OnClaim lets
 * the two halves buy their lots, opens the reward window and refreshes the element. Effects,
 * scroll view and pooling are passed on to the halves.
 */
using System.Collections;
using System.Globalization;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Lists;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Events.BattlePass.Strip;

/// <summary>A level with its rewards on both rows, and a button that collects them.</summary>
[DefaultBlueprint("Blueprints/BattlePass/Strip/Level")]
public sealed class BattlePassLevelElement : CarouselVisualObject<BattlePassLevelElement.InputData>
{
    private const float LevelUpTime = 3;

    private static readonly int ShowAnimation = Animator.Hash("LevelRewardShow");
    private static readonly int HideAnimation = Animator.Hash("LevelRewardHide");
    private static readonly int HiddenAnimation = Animator.Hash("Hidden");

    // From the blueprint.
    private LabelWidget battlePassLevelLabel = null!;
    private BattlePassRewardElement freeRewardElement = null!;
    private BattlePassRewardElement premiumRewardElement = null!;
    private ChangeStateButton claimButton = null!;
    private SceneItem unlockedContainer = null!;
    private SceneItem levelUpEffect = null!;
    private Animator animator = null!;

    private IBattlePass _battlePass = null!; // set by Init

    public int Level { get; private set; }

    private BattlePassRewardElement[] Halves => [freeRewardElement, premiumRewardElement];

    /// <summary>
    /// An element can be given another level later, so nothing of the previous one may be kept
    /// outside of what UpdateVisual sets.
    /// </summary>
    public override void Init(InputData data)
    {
        _battlePass = data.BattlePass;
        Level = data.Level;
        UpdateVisual();
    }

    public void UpdateVisual()
    {
        var data = _battlePass.GetData();
        battlePassLevelLabel.Text = Level.ToString(CultureInfo.InvariantCulture);
        // A level without a lot on a row yields null, and that half hides itself.
        freeRewardElement.Init(_battlePass, data.GetFreeLots().FirstOrDefault(lot => lot.StepNumber == Level));
        premiumRewardElement.Init(_battlePass, data.GetPremiumLots().FirstOrDefault(lot => lot.StepNumber == Level));
        // Has to follow both Init calls, because CanClaim reads the lot they set.
        claimButton.Owner.SetActive(Halves.Any(half => half.CanClaim));
        unlockedContainer.SetActive(_battlePass.Level >= Level);
    }

    public override void SetScrollView(WidgetScrollView scroll)
    {
        foreach (var half in Halves)
            half.SetScrollView(scroll);
    }

    public void OnClaim()
    {
        // Read before anything is claimed: once the free lot is bought, CanClaim is false, and the
        // callback would no longer offer the premium pass.
        var pushesPremium = freeRewardElement.CanClaim;
        // The query is lazy: lots are bought while it is enumerated, not on this line. Each half
        // that can be claimed buys its lot and returns copies of its rewards.
        var rewards = Halves.Where(half => half.CanClaim).SelectMany(half => half.Claim());
        BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(RewardUtils.CombineSameTypeRewards(rewards), () =>
        {
            // Runs as the reward window's callback. The offer needs a claimed free reward, a push
            // handler and that handler's consent; if a service is missing, it is skipped.
            if (pushesPremium && Locator.GetService<IBattlePassController>()?.GetPremiumController()?.GetPremiumPushHandler() is { } push
                && push.CanPushPremium())
                push.PushPremiumWindow();
        });
        // Hides the button and brings both rows up to date with the bought lots.
        UpdateVisual();
    }

    public void AnimateShow() => animator.Play(ShowAnimation);

    public void AnimateHide() => animator.Play(HideAnimation);

    public void AnimateHidden() => animator.Play(HiddenAnimation);

    public void AnimateLevelUp() => RunRoutine(ShowLevelUp());

    /// <summary>The premium row has been bought.</summary>
    public void AnimateUnlock() => premiumRewardElement.AnimateUnlock();

    /// <summary>While levels come and go, their effects are off.</summary>
    public void SetEffects(bool areOn)
    {
        foreach (var half in Halves)
            half.SetEffects(areOn);
    }

    public void PushRewards()
    {
        foreach (var half in Halves)
            half.PushRewards();
    }

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(claimButton, OnClaim);

    /// <summary>
    /// If the element is switched off during the three seconds, the routine may not reach its end,
    /// and the effect would still be on when the element is shown again.
    /// </summary>
    protected override void OnDisabled() => levelUpEffect.SetActive(false);

    private IEnumerator ShowLevelUp()
    {
        levelUpEffect.SetActive(true);
        yield return Wait.Seconds(LevelUpTime);
        levelUpEffect.SetActive(false);
    }

    public sealed record InputData(IBattlePass BattlePass, int Level) : ICarouselData;
}
