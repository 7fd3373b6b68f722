/*
 * Turns a reward into one card, a quantity label and a tap action. Init stores the reward and the
 * options first, then ShowCard picks a template by RewardType and the inherited Slot supplies the
 * card, which is filled by its own Init. Taps arrive later through OnElementClicked, which reads
 * the same stored reward and options, so they answer for the last fill. The base class plays the
 * show and hide animations; PushToPool clears card and number but leaves CurrentReward set.
 * Subclasses can replace the templates, the default options and the tap.
 */
using System.Numerics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards.Pictures;
using Tactorix.Meta.Heroes;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Economy.Rewards.Cards;

/// <summary>
/// The reward cell of widgets: shows any reward on the card of its kind, with its quantity, and explains it at a tap. Rank experience,
/// magic items, gem funds, trophies and subscriptions have no card.
/// </summary>
public class RewardItemVisualWdgt : RewardCellBase, IRewardPicture
{
    // From the blueprint.
    private LabelWidget _number = null!;
    private BoxCollider buttonCollider = null!;
    private Widget widget = null!;

    private VisualOptions _currentOptions;

    /// <summary>The same bits as the first five of <see cref="RewardUtils.VisualOptions"/>.</summary>
    [Flags]
    public enum VisualOptions
    {
        None = 0,
        HideMonsterPromote = 1,

        /// <summary>Monsters show their rarity only; equipment does so when the reward is random.</summary>
        UseRandomView = 2,
        GetMonsterFromCollection = 4,
        ShowInfo = 8,
        ForceRandomView = 16,
    }

    /// <summary>The card that is shown, if it is a monster's.</summary>
    public MonsterCardWDGT? MonsterCardWdgt => Slot.Card as MonsterCardWDGT;

    public bool CanShowInfo => (_currentOptions & VisualOptions.ShowInfo) != 0;

    /// <summary>
    /// Either bit is enough: ShowInfo with UseRandomView is 8 + 2 = 10, and 10 &amp; 18 gives 2, so
    /// true; ShowInfo alone gives 8 &amp; 18 = 0, so false.
    /// </summary>
    public bool IsRandomView => (_currentOptions & (VisualOptions.UseRandomView | VisualOptions.ForceRandomView)) != 0;

    /// <summary>
    /// A plain cast, which works only while both enums give their shared bits the same meaning.
    /// </summary>
    private RewardUtils.VisualOptions Options => (RewardUtils.VisualOptions)_currentOptions;

    public static bool ShowNumber(IReward reward) => RewardUtils.IsCounted(reward);

    /// <summary>
    /// Neither choice contains ShowInfo, so a cell filled this way takes no taps; blueprint is
    /// ignored here.
    /// </summary>
    public virtual void Initialize(IReward reward, string blueprint) =>
        Init(reward, reward.IsRandomReward() ? VisualOptions.UseRandomView : VisualOptions.None);

    public virtual void PushEffects()
    {
    }

    public void Init(IReward reward, VisualOptions options)
    {
        CurrentReward = reward;
        // Set before ShowCard, since ShowMonster and the equipment case read the options.
        _currentOptions = options;
        buttonCollider.Enabled = CanShowInfo;
        ShowCard(reward, TryInitPools());
        _number.Owner.SetActive(ShowNumber(reward));
        Localization.Localize(_number, RewardUtils.QuantityText(reward));
    }

    /// <summary>Empties the cell.</summary>
    public void PushToPool()
    {
        PushCard();
        _number.Owner.SetActive(false);
    }

    public void Animate() => PlayShowAnimation();

    public override void PrepareForAnim()
    {
        base.PrepareForAnim();
        widget.Alpha = 0;
    }

    public Vector2 GetWidgetSize() => new(widget.Width, widget.Height);

    /// <summary>
    /// The casts drop fractions, so a width of 120.9 becomes 120.
    /// </summary>
    public void SetWidgetSize(Vector2 size) => (widget.Width, widget.Height) = ((int)size.X, (int)size.Y);

    public void UpdatePimps() => MonsterCardWdgt.Live()?.UpdatePimps();

    public virtual void OnElementClicked()
    {
        if (!CanShowInfo || CurrentReward is not { RewardType: not RewardType.rank } reward)
            return;
        // With the window already shown, or no such service, a customization falls through to the
        // hint.
        if (reward is CustomizationReward && Locator.GetService<ICustomizationWindow>() is { IsShown: false })
            RewardUtils.ShowCustomization(reward);
        else
            RewardUtils.ShowHint(reward, Owner, IsRandomView, Options, () => MonsterCardWdgt.Live()?.CurrentData);
    }

    /// <summary>The templates from which the cell's pools take their cards.</summary>
    protected virtual RewardElementsDataWDGT TryInitPools() => RewardElementsDataWDGT.Load();

    /// <summary>
    /// Registered once; OnElementClicked checks the current options at each tap, so refills need no
    /// new handler.
    /// </summary>
    protected override void OnCreated() => ButtonEventListener.AddFunctionToButton(Owner, OnElementClicked);

    private void ShowCard(IReward reward, RewardElementsDataWDGT cards)
    {
        switch (reward.RewardType)
        {
            case RewardType.monster:
                ShowMonster(reward, Slot.Take(cards._monsterCardWdgt));
                break;
            case RewardType.resource:
                Slot.Take(cards._resourceCardWdgt).Init(reward.ResourceType);
                break;
            case RewardType.chest:
                Slot.Take(cards.chestCard).Init(reward);
                break;
            case RewardType.equip:
                Slot.Take(cards.equipmentCard).InitReward(reward, Options.HidesIdentity(reward));
                break;
            case RewardType.item:
                Slot.Take(cards.itemCard).Init(reward);
                break;
            case RewardType.quest_points:
                Slot.Take(cards.questPoints).Init(reward);
                break;
            case RewardType.battle_pass:
                Slot.Take(cards.battlePassPointsCard).Init(reward);
                break;
            case RewardType.arena:
                Slot.Take(cards._fieldCardWdgt).Init(reward);
                break;
            case RewardType.avatar:
                Slot.Take(cards.warlordCard).Init(reward);
                break;
            default:
                // Removes the card of the previous reward, which would otherwise stay in the
                // reused cell.
                PushCard();
                break;
        }
    }

    private void ShowMonster(IReward reward, MonsterCardWDGT card)
    {
        // An owned monster comes first, even when the view is random.
        if (Options.OwnedMonster(reward) is { } owned)
            card.Init(owned, reward.Quantity);
        else if (IsRandomView)
            card.Init(reward.Rarity);
        else
            card.Init(MonsterDataUtils.CreateMonster(reward.MonsterId, 1, 1, reward.Quantity, useFoil: true), reward.Quantity);
        // Set in both directions on each fill, because a reused card may still have its bar hidden
        // from an earlier reward.
        card.SetPromoteBarActive(!_currentOptions.HasFlag(VisualOptions.HideMonsterPromote));
    }
}
