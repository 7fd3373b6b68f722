/*
 * Keeps references to card templates in three settings assets, one for each sort of reward cell. A
 * cell loads its asset by a fixed path, picks the template that fits the reward type and has its
 * slot take a card of it, so these are blueprints and not the cards on screen.
 */
using Tactorix.Economy.Rewards.Pictures;
using Tactorix.Economy.Shop;
using Tactorix.Meta.Equipment.Views;

namespace Tactorix.Economy.Rewards.Cards;

/// <summary>The templates of the cards in a <see cref="RewardVisualContainer"/>.</summary>
public sealed class RewardElementsData : SettingsAsset
{
    /// <summary>
    /// Serves resources, items, quest points and battle pass points in RewardVisualContainer, so a
    /// change to this template shows on all four.
    /// </summary>
    public ResouceCard _resouceCard = null!;
    public EquipCard _equipCard = null!;
    public FieldCard _fieldCard = null!;
    public WarlordCard _warlordCard = null!;
    public MonsterCard _monsterCard = null!;
    public RewardExp _expRewardElement = null!;
    public MagicItemCard _magicitemCard = null!;

    /// <summary>
    /// The ! only quiets the compiler: a null from Resources.Load would surface at the first use of
    /// a template.
    /// </summary>
    internal static RewardElementsData Load() => Resources.Load<RewardElementsData>("Presets/RewardElements")!;
}

/// <summary>The templates of the cards in a <see cref="RewardItemVisualWdgt"/>.</summary>
public sealed class RewardElementsDataWDGT : SettingsAsset
{
    public ResourceCardWdgt _resourceCardWdgt = null!;
    public MonsterCardWDGT _monsterCardWdgt = null!;
    public InventoryItem equipmentCard = null!;
    public QuestPointsCard questPoints = null!;
    public ChestCard chestCard = null!;
    public ItemCard itemCard = null!;
    public BattlePassPointsCard battlePassPointsCard = null!;
    public WarlordCardWDGT warlordCard = null!;
    public FieldCardWDGT _fieldCardWdgt = null!;

    internal static RewardElementsDataWDGT Load() => Resources.Load<RewardElementsDataWDGT>("Presets/RewardElementsWDGT")!;
}

/// <summary>The templates of the elements in a <see cref="RewardVisualContainerBig"/>.</summary>
public sealed class BigRewardElementsData : SettingsAsset
{
    public ResouceCard _resouceCard = null!;
    public PedestalMonster _pedestalMonster = null!;
    public RewardResource _rewardResource = null!;
    public EquipCard _equipCard = null!;

    internal static BigRewardElementsData Load() => Resources.Load<BigRewardElementsData>("Presets/BigRewardElements")!;
}
