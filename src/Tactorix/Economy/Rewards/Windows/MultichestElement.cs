using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.GameConstants;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Meta.Heroes;
using Tactorix.Ui.Framework.Buttons;
using static Tactorix.Economy.Rewards.Cards.RewardItemVisualWdgt;

namespace Tactorix.Economy.Rewards.Windows;

/// <summary>One face-down card of a multichest. What is on it is decided when it is opened.</summary>
public sealed class MultichestElement : SceneNode
{
    private const string HasPrice = "HasPrice";

    // From the blueprint.
    private RewardItemVisualWdgt rewardItem = null!;
    private SceneItem backContainer = null!;
    private Animator cardAnimator = null!;
    private LabelWidget cardPrice = null!;

    private Func<IReward?>? _rewardGetter;
    private Action? _onRevealed;
    private bool _hasReward;
    private bool _locked;

    public IReward? CurrentReward { get; private set; }

    public RewardItemVisualWdgt RewardItemVisual => rewardItem;

    public bool canOpen { get; private set; }

    public bool priceActive { get; private set; }

    /// <param name="rewardGetter">Grants the next reward and returns it; null leaves the card closed.</param>
    public void Init(Func<IReward?> rewardGetter, Action onRevealed)
    {
        _rewardGetter = rewardGetter;
        _onRevealed = onRevealed;
    }

    /// <summary>Turns the card face down and empties it.</summary>
    /// <param name="spriteName">Not used: all cards have the same back.</param>
    public void SetSpriteState(string spriteName = "")
    {
        canOpen = true;
        priceActive = _hasReward = _locked = false;
        CurrentReward = null;
        backContainer.SetActive(true);
        rewardItem.PushToPool();
    }

    /// <summary>Deals the card.</summary>
    public void Activate()
    {
        Owner.SetActive(true);
        cardAnimator.Play("Drop");
        cardAnimator.SetBool(HasPrice, false);
    }

    public void ShowPrice()
    {
        priceActive = true;
        cardPrice.Text = MultichestConstantsDataHelper.multichestCost.ToString(CultureInfo.InvariantCulture);
        cardAnimator.SetBool(HasPrice, true);
        cardAnimator.Play("RewardCardPriceDown");
    }

    public void LockOpen(bool locked) => _locked = locked;

    /// <param name="isOpenAll">The caller presents a new monster itself.</param>
    public void OnOpen(bool isOpenAll)
    {
        if (_locked)
            return;
        if (!canOpen)
        {
            if (_hasReward)
                rewardItem.OnElementClicked();
            return;
        }
        CurrentReward = _rewardGetter?.Invoke();
        if (CurrentReward == null)
            return;
        canOpen = false; // at once: a second click must not take another reward
        if (!isOpenAll && RewardUtils.IsNewMonster(CurrentReward))
            PresentMonster(Flip);
        else
            Flip();
    }

    /// <summary>Called by the flip animation in its middle, when the card is seen edge-on.</summary>
    public void OnRewardRevealed()
    {
        if (CurrentReward == null)
            return;
        backContainer.SetActive(false);
        rewardItem.Init(CurrentReward, VisualOptions.GetMonsterFromCollection | VisualOptions.ShowInfo);
        _hasReward = true;
        _onRevealed?.Invoke();
    }

    /// <summary>The flip animation calls it at its end.</summary>
    public void OnFlipAnimationComplete() => rewardItem.Animate();

    /// <summary>Introduces the new monster that is on the card.</summary>
    internal void PresentMonster(Action onHide) =>
        UnlockMonsterWindow.TryShowUnlockMonsterWindow(
            MonsterDataUtils.CreateMonster(CurrentReward!.MonsterId, 1, 1, 0, useFoil: true), onHide);

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(Owner, () => OnOpen(isOpenAll: false));

    private void Flip()
    {
        if (this != null)
            cardAnimator.SetTrigger("Open");
    }
}
