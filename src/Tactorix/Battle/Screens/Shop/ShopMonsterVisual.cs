/*
 * Shows one offer as a card with figure, name, price, icons and level, and animates it when it is
 * dealt, bought or pointed at. Init is the entry point: it compares the new offer with the
 * previous one to choose an animation, then either empties the slot or fills the card. A bought
 * card stays visible while it flies off, and OnFlownOff switches it off at the end. The hint code
 * asks the slot for the transforms to which its effects are attached.
 */
using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.View.Hints;
using Tactorix.Economy.Shop;
using Tactorix.Match;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Heroes;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Waiting;
using HintBadge = Tactorix.Battle.View.Hints.SynergyType;

namespace Tactorix.Battle.Screens.Shop;

/// <summary>One slot of the shop: the card of an offer, or an empty slot after a purchase.</summary>
public sealed class ShopMonsterVisual : SceneNode
{
    private const float Lift = 9, LiftTime = 0.1f;

    private static readonly int Dealt = Animator.Hash("Dealt"), Bought = Animator.Hash("Bought"), Rest = Animator.Hash("Rest");

    // From the blueprint.
    public PedestalMonster pedestalMonster = null!;
    public CanvasText loadingText = null!;
    public SceneItem MonsterUnlockedContainer = null!;
    public Transform secondMergeEffectContainer = null!;
    private CanvasText priceText = null!;
    private CanvasText nameText = null!;
    private CanvasImage frame = null!;
    private CNVSButtonListener buttonListener = null!;
    private SceneItem MonsterLockedContainer = null!;
    private UnitLevel level = null!;
    private SceneItem magicEquipIcon = null!;
    private RaceClassElement RaceIcon = null!;
    private RaceClassElement ClassIcon = null!;
    private Spinner spinnerElement = null!;
    private Transform mergeEffectFrontContainer = null!;
    private Transform mergeEffectBackContainer = null!;
    private Transform trailEffectContainer = null!;
    private Color LockedTextColor = Color.White;
    private Animator cardAnimator = null!;
    private Transform face = null!;

    /// <summary>
    /// The price colour from the blueprint, stored before UpdatePrice first replaces it.
    /// </summary>
    private Color? _initPriceColor;
    private Tween? _lifting;

    /// <summary>Null for an empty slot.</summary>
    public IShopMonster? Data { get; private set; }

    public bool HaveMonster => Data != null;

    public CNVSButtonListener ButtonListener => buttonListener;

    /// <param name="useLoading">Shows a loading animation in an empty slot.</param>
    public void Init(IShopMonster? shopMonster, IParticipant participant, IModeDataProvider currentMode, bool useLoading)
    {
        // Both are read before they are overwritten, as the choice of animation depends on what
        // the slot showed until now.
        var (before, wasLoading) = (Data, loadingText.Owner.ActiveSelf);
        Data = shopMonster;
        loadingText.Owner.SetActive(shopMonster == null && useLoading);
        if (shopMonster == null && useLoading)
            spinnerElement.StartAnim();
        else
            spinnerElement.Stop();
        MonsterLockedContainer.SetActive(shopMonster == null);
        if (shopMonster == null)
        {
            // Only a slot that held an offer lets a card fly off. One that was already empty, or
            // that starts loading, does not.
            Empty(flies: before != null && !useLoading);
            return;
        }
        MonsterUnlockedContainer.SetActive(true);
        // A card that replaces another card plays nothing. In an empty slot it is dealt if the
        // loading text was showing, and otherwise simply put at rest, which also ends a Bought
        // animation.
        if (before == null)
            cardAnimator.Play(wasLoading ? Dealt : Rest);
        ShowMonster(shopMonster.Monster, currentMode);
        UpdatePrice(shopMonster, participant);
    }

    /// <summary>
    /// Coins equal to the price are enough: with a price of 3, 3 coins keep the normal colour and 2
    /// coins give LockedTextColor.
    /// </summary>
    public void UpdatePrice(IShopMonster shopMonster, IParticipant participant)
    {
        // Only the first call stores the colour. Later the text may already have LockedTextColor,
        // which would then be taken for the normal one.
        _initPriceColor ??= priceText.Color;
        priceText.Text = shopMonster.Price.ToString(CultureInfo.InvariantCulture);
        priceText.Color = participant.GetCoins() < shopMonster.Price ? LockedTextColor : _initPriceColor.Value;
    }

    /// <summary>
    /// Needs both a mode that uses equipment and at least one equipped item of the type
    /// MagicEquipData.
    /// </summary>
    public void InitMagicEquipIcon(bool useEquipItems, MonsterData monsterData) =>
        magicEquipIcon.SetActive(useEquipItems && monsterData.EquippedItems.Any(item => item is MagicEquipData));

    /// <summary>Parent of the hint about copies of the monster.</summary>
    public Transform GetMergeEffectPos(string effectName) => effectName switch
    {
        MergeUtils.ID_EFFECT_NAME => secondMergeEffectContainer,
        MergeUtils.MERGE_EFFECT_BACK_NAME => mergeEffectBackContainer,
        MergeUtils.MERGE_EFFECT_FRONT_NAME => mergeEffectFrontContainer,
        _ => trailEffectContainer,
    };

    /// <summary>
    /// Anything other than Race gets the class icon, so callers should sort out SynergyType.Nothing
    /// first, as GetParentByPos does.
    /// </summary>
    public Transform GetIconEffectParent(HintBadge synergyType) =>
        (synergyType == HintBadge.Race ? RaceIcon : ClassIcon).SynergyEffectParent;

    public void ShowFoilEffect() => level.ShowEffect();

    public void HideFoilEffect() => level.HideEffect();

    /// <summary>Called by the animation when a bought card has disappeared.</summary>
    public void OnFlownOff() => MonsterUnlockedContainer.SetActive(HaveMonster);

    protected override void OnStarted() => (buttonListener.onEnter, buttonListener.onExit) = (() => LiftTo(Lift), () => LiftTo(0));

    /// <summary>
    /// A card disabled while raised would otherwise still be raised when it is enabled again.
    /// </summary>
    protected override void OnDisabled()
    {
        _lifting?.Kill();
        face.LocalPosition = default;
    }

    private void OnLocalize()
    {
        if (Data != null)
            nameText.Text = Data.Monster.GetName();
    }

    /// <summary>Enlarges the card under the pointer.</summary>
    private void LiftTo(float height)
    {
        // Entering and leaving quickly would otherwise leave two tweens pulling the card to
        // different heights. The new one starts from the current height and changes only the local
        // Y position.
        _lifting?.Kill();
        _lifting = Tween.LocalMoveY(face, height, LiftTime).SetEase(Ease.OutQuad);
    }

    /// <summary>
    /// Leaves the card in one of three ways. If it flies and is visible, Bought is played and the
    /// card stays active until OnFlownOff. If Bought is already playing, a repeated update with no
    /// offer leaves it alone, so that the flight is not cut short. In the remaining cases the card
    /// is hidden at once.
    /// </summary>
    private void Empty(bool flies)
    {
        pedestalMonster.Clear();
        if (flies && MonsterUnlockedContainer.ActiveInHierarchy)
            cardAnimator.Play(Bought);
        else if (cardAnimator.Current(0).ShortNameHash != Bought || !MonsterUnlockedContainer.ActiveInHierarchy)
            MonsterUnlockedContainer.SetActive(false);
    }

    private void ShowMonster(MonsterData monster, IModeDataProvider mode)
    {
        pedestalMonster.InitBattleMonster(monster);
        frame.Sprite = AtlasesCollectionLoader.GetSpriteByName("card_" + monster.rarity.ToString().ToLowerInvariant());
        nameText.Text = monster.GetName();
        nameText.Color = RarityColorsController.Instance.Live()?.GetLetterColor(monster.rarity) ?? Color.White;
        RaceIcon.Init(monster.race, locked: false, isFaded: false);
        ClassIcon.Init(monster.monsterClass, locked: false, isFaded: false);
        // Written with its namespace because the hints have a SynergyType too, which is imported
        // here as HintBadge.
        var hasSynergies = mode.GetSynergyToUse() != Battle.Data.Modes.SynergyType.No;
        RaceIcon.Owner.SetActive(hasSynergies);
        ClassIcon.Owner.SetActive(hasSynergies);
        level.Owner.SetActive(mode.UsePromotes());
        // The level text and foil are left untouched in modes without promotions, where their
        // owner is hidden above.
        if (mode.UsePromotes())
        {
            level.SetLevelText(monster.promote_num.ToString(CultureInfo.InvariantCulture));
            // The foil needs both a foiled monster and a mode that uses foils.
            level.UpdateFoilEffect(monster.IsFoiled && mode.UseFoil());
        }
        InitMagicEquipIcon(mode.UseEquip(), monster);
    }
}
