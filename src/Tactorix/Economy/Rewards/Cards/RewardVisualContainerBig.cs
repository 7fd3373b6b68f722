/*
 * Fills one canvas cell from a reward. Init stores the reward and its options, has ShowElement put
 * the element for that kind of reward into the slot, then sets the icon, the quantity and the
 * button. The slot outlives the call, so a cell can be given one reward after another, and each
 * step also has to undo what the last reward left. The animation, effect and click members work on
 * whatever the last Init left in the slot, and do nothing when it holds another kind of element.
 */
using System.Numerics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Warlords;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards.Pictures;
using Tactorix.Economy.Shop;
using Tactorix.Player.Identity;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.CanvasButtons;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Economy.Rewards.Cards;

/// <summary>
/// The large reward cell of canvases: a figure on its pedestal, a heap of a resource, or a card, with the quantity below.
/// </summary>
public class RewardVisualContainerBig : SceneNode
{
    // From the blueprint.
    private CanvasText _count = null!;
    /// <summary>
    /// Optional, like the other nullable fields here: monsters then show their quantity in _count.
    /// </summary>
    private CanvasText? _monsterCount;
    private CanvasText? _title;
    private ImageWithResizeSettings? _imageWithResizeSettings;
    private Transform _elementsContainer = null!;
    private CNVSButtonListener? _buttonListener;
    private SceneItem? newPimp;
    /// <summary>
    /// Scale of the whole cell while the mark of a new monster is on; _pedestalMonsterOffset moves
    /// the pedestal at the same time.
    /// </summary>
    private Vector3 _rewardContainerScaleForMonster = Vector3.One;
    private Vector2 _pedestalMonsterOffset;

    /// <summary>
    /// Kept from the last Init, because a later click still needs them.
    /// </summary>
    private VisualOptions _currentOptions;
    /// <summary>
    /// Null until the first Init, then kept for the life of the cell.
    /// </summary>
    private CardSlot? _slot;

    public IReward? CurrentReward { get; set; }

    public SceneItem Count => _count.Owner;

    public SceneItem? ImageWithResizeSettings => _imageWithResizeSettings.Live()?.Owner;

    public bool CanShowInfo => (_currentOptions & VisualOptions.ShowInfo) != 0;

    /// <summary>
    /// Either flag is enough.
    /// </summary>
    public bool IsRandomView => (_currentOptions & (VisualOptions.UseRandomView | VisualOptions.ForceRandomView)) != 0;

    /// <summary>
    /// Null when the slot is empty or holds another kind of card, which turns the three animation
    /// methods below into no-ops.
    /// </summary>
    private PedestalMonster? Pedestal => _slot?.Card as PedestalMonster;

    /// <param name="pictureId">The picture of a resource or an item; an item without one gets its card.</param>
    /// <param name="onClickAction">Replaces the reward's info.</param>
    /// <param name="grade">The stars of a monster.</param>
    public void Init(IReward reward, string pictureId, VisualOptions options, Action? onClickAction = null, int grade = 1)
    {
        CurrentReward = reward;
        _currentOptions = options;
        // Only ShowMonster turns the mark on again, so it can't stay behind from an earlier
        // monster. The title is emptied for the same reason: several kinds of reward never write
        // one.
        SetOffPimp();
        _title.Live()?.Text = "";
        ShowElement(reward, pictureId, grade, _slot ??= new(_elementsContainer), TryInitPools());
        UpdateIcon(reward);
        // ShowWarlord may have put a caption into _count, which a quantity would overwrite.
        if (reward.RewardType != RewardType.avatar)
            SetQuantity(reward);
        if (_buttonListener != null)
            ButtonEventListener.SetFunctionToButton(_buttonListener, onClickAction ?? OnElementClicked);
    }

    public void AnimateShow() => Pedestal.Live()?.ShowAnimation();

    public void AnimateHide(bool instantComplete) => Pedestal.Live()?.HideAnimation(instantComplete);

    public void ResetAlpha() => Pedestal.Live()?.ResetAlpha();

    /// <summary>Marks a monster that the player doesn't own, unless only its rarity is shown.</summary>
    /// <param name="grade">Makes no difference: every grade is the same monster.</param>
    public void UpdatePimpNew(VisualOptions options, int grade = 1) => newPimp.Live()?.SetActive(
        CurrentReward is { RewardType: RewardType.monster } reward && !options.HidesIdentity(reward)
            && AttributeModule.ShowNewPimpOnMonsterReward(reward.MonsterId));

    public void SetOffPimp() => newPimp.Live()?.SetActive(false);

    /// <summary>Does nothing unless a resource's picture is shown.</summary>
    public void SetActiveResourceFx(bool isActive) => (_slot?.Card as RewardResource).Live()?.SetActiveFx(isActive);

    /// <summary>Null when nothing is shown; also, with an error in the log, when it is of another kind.</summary>
    public T? GetCurrentElement<T>()
        where T : SceneNode => _slot?.GetCurrent<T>();

    protected virtual void OnElementClicked()
    {
        // CurrentReward is read at the time of the click. The info gets a monster of grade 1,
        // whatever grade Init was given.
        if (CanShowInfo && CurrentReward is { } reward)
            ShowHint(reward, Owner, IsRandomView, _currentOptions, () => GetMonsterForShow(reward, _currentOptions, grade: 1));
    }

    /// <summary>The templates from which the cell's pools take their elements.</summary>
    protected virtual BigRewardElementsData TryInitPools() => BigRewardElementsData.Load();

    private static MonsterData GetMonsterForShow(IReward reward, VisualOptions options, int grade)
    {
        // Without an owned monster, one is created directly at the wanted grade.
        if (options.OwnedMonster(reward) is not { } owned)
            return MonsterDataUtils.CreateMonster(reward.MonsterId, grade, 1, 0, useFoil: true);
        // An owned monster is built from its save data and then raised: grade 3 calls Evolve with
        // 3, while grade 1 leaves it as the save data made it.
        var monster = MonsterDataUtils.ApplySaveData(owned.SaveData, 1, new BaseMonsterFoilEnabler(true));
        if (grade > 1)
            monster.Evolve(grade, inFight: false);
        return monster;
    }

    private void ShowElement(IReward reward, string pictureId, int grade, CardSlot slot, BigRewardElementsData elements)
    {
        switch (reward.RewardType)
        {
            case RewardType.monster:
                ShowMonster(reward, grade, TakePedestal(slot, elements));
                break;
            case RewardType.resource:
            // The condition belongs to the item label only, so a resource comes here even with an
            // empty pictureId. An item without a picture falls through to its own case below.
            case RewardType.item when !string.IsNullOrEmpty(pictureId):
                slot.Take(elements._rewardResource).Initialize(reward, pictureId);
                break;
            case RewardType.equip:
                slot.Take(elements._equipCard)
                    .Init(reward, _currentOptions.HidesIdentity(reward), (_currentOptions & VisualOptions.OnlyRarity) != 0);
                break;
            case RewardType.item:
                slot.Take(elements._resouceCard).Init(reward);
                break;
            // These kinds share the item's card and differ from it only in the colour preset.
            case RewardType.quest_points or RewardType.rank:
                slot.Take(elements._resouceCard).Init(reward, ResouceCard.QuestPointsColorPresetName);
                break;
            case RewardType.battle_pass:
                slot.Take(elements._resouceCard).Init(reward, ResouceCard.BattlePointsColorPresetName);
                break;
            case RewardType.avatar:
                ShowWarlord(WarlordsDataHelper.GetWarlordById(reward.GetID()), TakePedestal(slot, elements));
                break;
            default:
                // A kind without an element empties the slot, so that the previous reward's
                // element doesn't stay in view.
                slot.Clear();
                break;
        }
    }

    /// <summary>A pedestal that comes from the pool may have been faded out by its last user.</summary>
    private static PedestalMonster TakePedestal(CardSlot slot, BigRewardElementsData elements)
    {
        // Must be read before Take, which changes what the slot holds. ShowAtOnce is skipped when
        // this cell already had a pedestal.
        var isFresh = slot.Card is not PedestalMonster;
        var pedestal = slot.Take(elements._pedestalMonster);
        if (isFresh)
            pedestal.ShowAtOnce();
        return pedestal;
    }

    private void ShowMonster(IReward reward, int grade, PedestalMonster pedestal)
    {
        var monster = GetMonsterForShow(reward, _currentOptions, grade);
        // With a hidden identity the title keeps the empty text from Init, so the name isn't given
        // away.
        if (_title != null && !_currentOptions.HidesIdentity(reward))
            Localization.Localize(_title, monster.GetName());
        pedestal.InitMonster(monster, grade, _currentOptions.HidesIdentity(reward), _currentOptions);
        if (newPimp == null)
            return;
        // Must come before the next two assignments, which read whether the mark is on. Both have
        // a branch for each case, so a monster without the mark gets the plain scale and position
        // back after one that had it.
        UpdatePimpNew(_currentOptions, grade);
        Transform.LocalScale = newPimp.ActiveSelf ? _rewardContainerScaleForMonster : Vector3.One;
        ((RectTransform)pedestal.Transform).AnchoredPosition = newPimp.ActiveSelf ? _pedestalMonsterOffset : Vector2.Zero;
    }

    private void ShowWarlord(WarlordData warlord, PedestalMonster pedestal)
    {
        pedestal.InitWarlord(warlord, _currentOptions);
        if (_title == null)
            return;
        // A warlord has no number to show, so the quantity label carries a caption instead.
        // Without a title label neither text is written.
        Localization.Localize(_count, "#warlord_reward_title_bundle");
        Localization.Localize(_title, warlord.GetName());
    }

    private void SetQuantity(IReward reward)
    {
        // Just one of the two labels ends up visible. A monster uses _monsterCount if the
        // blueprint has it; a resource shown afterwards switches back to _count.
        var label = reward.RewardType == RewardType.monster && _monsterCount != null ? _monsterCount : _count;
        _count.Owner.SetActive(label == _count);
        _monsterCount.Live()?.Owner.SetActive(label != _count);
        Localization.Localize(label, QuantityText(reward));
    }

    private void UpdateIcon(IReward reward)
    {
        if (_imageWithResizeSettings == null)
            return;
        var icon = reward.GetIcon();
        // An empty name hides the icon and ends here, so Init is never asked for a picture without
        // a name.
        _imageWithResizeSettings.Owner.SetActive(icon.Length > 0);
        if (icon.Length == 0)
            return;
        _imageWithResizeSettings.Init(icon);
        _imageWithResizeSettings.Image.Color = reward.GetRewardColor();
    }
}
