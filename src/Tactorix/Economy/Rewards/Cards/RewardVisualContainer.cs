using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Texts;
using Tactorix.Events;
using Tactorix.Meta.Equipment;
using Tactorix.Ui.Effects.Pools;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Tooltips;
using Tactorix.Ui.Tooltips.Views;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Economy.Rewards.Cards;

/// <summary>
/// The reward cell of canvases: shows any reward on the card of its kind, with its quantity, tooltip and info window. Chests, gem funds,
/// trophies and subscriptions have no card.
/// </summary>
public class RewardVisualContainer : RewardCellBase, IRecyclingCell
{
    private readonly List<SceneItem> _activeEffects = [];

    // From the blueprint.
    private CanvasText _number = null!;
    private RectTransform fontTmp = null!;
    private CNVSButtonListener? _buttonListener;
    private SceneItem effectsParent = null!;
    private HintSource? _hintSource;
    private float magicItemAnimationFirstDelay;
    private float magicItemAnimationSecondDelay;
    private RewardElementsData? _cards; // where the usual framed cards don't fit

    private VisualOptions _currentOptions;
    private Func<HintTitleTextModel?>? _hintProvider; // set while the tooltip is the plain one

    /// <summary>Seconds until a duplicate magic item begins to dissolve.</summary>
    public float MagicItemAnimationFirstDelay => magicItemAnimationFirstDelay;

    /// <summary>Seconds, from the same start, until it has turned into what came of it.</summary>
    public float MagicItemAnimationSecondDelay => magicItemAnimationSecondDelay;

    public SceneItem Number => _number.Owner;

    public bool CanShowInfo => Has(VisualOptions.ShowInfo);

    public bool IsRandomView => Has(VisualOptions.UseRandomView | VisualOptions.ForceRandomView);

    private MonsterData? ShownMonster => (Slot.Card as MonsterCard).Live()?.CurrentData;

    /// <param name="showPromoteBar">Not used: the bar follows <see cref="VisualOptions.HideMonsterPromote"/>.</param>
    /// <param name="showCNVSMonsterHint">Gives a monster the tooltip of the match's results.</param>
    public void Init(IReward reward, VisualOptions options, bool showPromoteBar = false, bool showCNVSMonsterHint = false)
    {
        CurrentReward = reward;
        _currentOptions = options;
        ShowCard(reward, TryInitPools());
        Number.SetActive(ShowNumber(reward));
        Localization.Localize(_number, QuantityText(reward));
        if (showCNVSMonsterHint)
            ArmMonsterHint(reward);
        else if (CanShowInfo)
            ArmHint(reward);
    }

    public void Init(IMiniEventReward reward, VisualOptions options) =>
        Init(RewardFactory.CreateReward(reward), options, showPromoteBar: false);

    public bool ShowNumber(IReward reward) => IsCounted(reward) && !Has(VisualOptions.OnlyRarity);

    /// <summary>Empties the cell.</summary>
    public void Hide()
    {
        PushCard();
        Number.SetActive(false);
    }

    /// <summary>Gives effects and card back to their pools.</summary>
    public void PushToPool()
    {
        PushAllEffects();
        PushCard();
    }

    public void PushAllEffects()
    {
        foreach (var effect in _activeEffects)
            if (effect != null)
                UiEffectManager.PushEffect(effect);
        _activeEffects.Clear();
    }

    public void AddEffect(string effectName, string fxDirectory)
    {
        SceneItem? effect = null;
        UiEffectManager.SetEffectOnParent(effectName, fxDirectory, effectsParent, ref effect, resetEffectPosition: true);
        if (effect != null)
            _activeEffects.Add(effect);
    }

    public void PlayAnimation(string animationName)
    {
        rewardAnimator.Rebind();
        rewardAnimator.Play(animationName);
    }

    public void AnimateShow() => PlayShowAnimation();

    /// <summary>Opens the window or the equipment tooltip of the current reward, where it has one.</summary>
    public void ShowInfo()
    {
        switch (CurrentReward?.RewardType)
        {
            case RewardType.monster when !IsRandomView:
                ShowMonsterInfo(CurrentReward, Owner, isRandomView: false, _currentOptions, () => ShownMonster);
                break;
            case RewardType.equip or RewardType.magic_equip when !IsRandomView:
                ShowEquipHint(Locator.GetService<IForgeModule>()?.GetEquipDataProvider(CurrentReward.GetID(), strict: false));
                break;
            case RewardType.arena or RewardType.avatar:
                ShowCustomization(CurrentReward);
                break;
        }
    }

    public void SetHintEnabled(bool enabled) => _hintSource.Live()?.Enabled = enabled;

    public void ResetReward() => CurrentReward = null;

    /// <summary>Sizes the card like <paramref name="element"/>, and places the number like <paramref name="font"/>.</summary>
    public void SetupElementAndFontSize(RectTransform element, RectTransform font)
    {
        elementsContainer.LocalScale = element.LocalScale;
        fontTmp.AnchoredPosition = font.AnchoredPosition;
        fontTmp.SizeDelta = font.SizeDelta;
        fontTmp.LocalScale = font.LocalScale;
    }

    /// <summary>The templates from which the cell's pools take their cards.</summary>
    protected virtual RewardElementsData TryInitPools() => _cards == null ? RewardElementsData.Load() : _cards;

    protected virtual void OnElementClicked()
    {
        if (CanShowInfo)
            ShowInfo();
    }

    protected override void OnStarted()
    {
        if (_buttonListener != null)
            ButtonEventListener.SetFunctionToButton(_buttonListener, OnElementClicked);
    }

    private bool Has(VisualOptions any) => (_currentOptions & any) != 0;

    private void ShowCard(IReward reward, RewardElementsData cards)
    {
        switch (reward.RewardType)
        {
            case RewardType.monster:
                ShowMonster(reward, Slot.Take(cards._monsterCard));
                break;
            case RewardType.resource:
                Slot.Take(cards._resouceCard).Init(reward.ResourceType);
                break;
            case RewardType.equip:
                Slot.Take(cards._equipCard).Init(reward, _currentOptions.HidesIdentity(reward), Has(VisualOptions.OnlyRarity));
                break;
            case RewardType.item:
                Slot.Take(cards._resouceCard).Init(reward);
                break;
            case RewardType.quest_points:
                Slot.Take(cards._resouceCard).Init(reward, ResouceCard.QuestPointsColorPresetName);
                break;
            case RewardType.battle_pass:
                Slot.Take(cards._resouceCard).Init(reward, ResouceCard.BattlePointsColorPresetName);
                break;
            case RewardType.arena:
                Slot.Take(cards._fieldCard).Init(reward);
                break;
            case RewardType.avatar:
                Slot.Take(cards._warlordCard).Init(reward);
                break;
            case RewardType.rank:
                Slot.Take(cards._expRewardElement);
                break;
            case RewardType.magic_equip:
                Slot.Take(cards._magicitemCard).InitMagic(MagicItemId.Find(reward.GetID())!, showRarityOnly: false);
                break;
            default:
                PushCard();
                break;
        }
    }

    private void ShowMonster(IReward reward, MonsterCard card)
    {
        if (_currentOptions.OwnedMonster(reward) is { } owned)
            card.Init(owned, _currentOptions);
        else if (_currentOptions.HidesIdentity(reward))
            card.Init(reward.Rarity);
        else
            card.Init(MonsterDataUtils.CreateMonster(reward.MonsterId, 1, 1, 0, useFoil: true), _currentOptions);
        card.SetPromoteBarActive(!Has(VisualOptions.HideMonsterPromote));
    }

    private void ArmMonsterHint(IReward reward)
    {
        if (reward.RewardType != RewardType.monster)
            return;
        _currentOptions ^= VisualOptions.ShowInfo; // with info in the tooltip, a click opens no window
        _hintProvider = null;
        SetHintEnabled(true);
        _hintSource.Live()?.SetModelProvider<HintCompletedWindowMonsterInfoView, HintCompletedWindowMonsterInfoModel>(
            () => ShownMonster is { } monster ? new(monster) : null);
    }

    /// <summary>The model is built when the tooltip opens: lists fill their cells far more often.</summary>
    private void ArmHint(IReward reward)
    {
        if (_hintSource == null)
            return;
        _hintSource.Enabled = HasHint(reward, IsRandomView);
        if (_hintProvider != null)
            return;
        _hintProvider = () => CurrentReward == null ? null : InitHint(CurrentReward, IsRandomView);
        _hintSource.SetModelProvider<HintResourceView, HintTitleTextModel>(_hintProvider);
    }
}
