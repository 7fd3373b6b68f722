using System.Globalization;
using System.Numerics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.View.Gestures.Dragging;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Meta.Equipment;

namespace Tactorix.Meta.Heroes;

/// <summary>The canvas cell of one stack of equipment: in lists, slots and hints.</summary>
public sealed class EquipItem : SceneNode, IDragElementCnvs<IEquipData>
{
    // From the blueprint.
    private EquipCard equipCard = null!;
    private MagicItemCard magicEquipCard = null!; // a template, since few cells show one
    private SceneItem lockContainer = null!;
    private SceneItem lockFade = null!;
    private SceneItem lockAttackTypeContainer = null!;
    private CanvasImage lockAttackTypeImage = null!;
    private Sprite meleeLockSprite = null!;
    private Sprite rangeLockSprite = null!;
    private CanvasText lockLevelText = null!;
    private CanvasText countText = null!;
    private string countPrefix = "x";
    private BoxCollider collideElement = null!;

    private MagicItemCard? _magicCard;
    private ScrollRect? _scrollRect;
    private LockState _currLockState;
    private IEquipData? _equipData;
    private (IEquipDataProvider? Item, bool Stars) _onCard;

    public enum LockState
    {
        Unlocked = 0,

        /// <summary>An item for melee monsters, shown to a ranged one.</summary>
        LockedAsMelee = 1,
        LockedAsRange = 2,
        LockedByLevel = 3,
    }

    /// <summary>Only such cells can be dragged.</summary>
    public bool CanEquip => _currLockState == LockState.Unlocked;

    public MonsterSlot.SlotType SlotType => EquipUtils.ParseIntToSlotType(_equipData?.SlotId ?? -1);

    public void Init(IEquipDataProvider item, bool showStars = true) =>
        Init(item.ConvertToEquipData(), LockState.Unlocked, null, "", showStars);

    public void Init(IEquipData data, bool showAmount)
    {
        Init(data, LockState.Unlocked, null, "", showStars: true);
        SetShowAmount(showAmount);
    }

    /// <summary>Shows the amount when it is above 1.</summary>
    /// <param name="data">The stack.</param>
    /// <param name="lockState">Why it cannot be worn.</param>
    /// <param name="scrollRect">The list that the cell is in.</param>
    /// <param name="lockedByLevelText">The promotion that is needed.</param>
    /// <param name="showStars">Off shows the rarity alone.</param>
    public void Init(IEquipData data, LockState lockState, ScrollRect? scrollRect, string lockedByLevelText, bool showStars)
    {
        _equipData = data;
        _scrollRect = scrollRect;
        ShowCard(data, showStars);
        ShowLock(lockState, lockedByLevelText);
        countText.Text = countPrefix + data.Count.ToString(CultureInfo.InvariantCulture);
        SetShowAmount(data.Count > 1);
    }

    /// <summary>For a piece of a set: dimmed when there is a monster that doesn't wear it.</summary>
    public void InitSetItem(MonsterData? monster)
    {
        lockContainer.SetActive(false);
        lockFade.SetActive(monster != null && _equipData is { IsMagical: false } && !monster.AppliedItems.Contains(_equipData.UID));
    }

    public void SetShowAmount(bool on) => countText.Owner.SetActive(on);

    public void SetDraggedState(bool isDragged) => SetShowAmount(!isDragged && _equipData?.Count > 1);

    public IEquipData? GetData() => _equipData;

    public BoxCollider GetCollideElement() => collideElement;

    public bool Collided(Vector3 point) => MyUtil.Collided(collideElement, point);

    public ScrollRect? GetDragScrollView() => _scrollRect;

    private void ShowCard(IEquipData data, bool showStars)
    {
        // Lists fill all their cells again after every move.
        if (_onCard == (data.ToEquipDataProvider(), showStars))
            return;
        _onCard = (data.ToEquipDataProvider(), showStars);
        equipCard.Owner.SetActive(!data.IsMagical);
        _magicCard.Live()?.Owner.SetActive(data.IsMagical);
        if (data.IsMagical)
            (_magicCard = _magicCard.Live() ?? MakeMagicCard()).InitMagic(data, showRarityOnly: !showStars);
        else
            equipCard.Init(data, showRarityOnly: !showStars);
    }

    private MagicItemCard MakeMagicCard()
    {
        var card = Blueprint.Clone(magicEquipCard, Transform);
        card.Owner.SetLayerWithChildren(Owner.Layer);
        card.Transform.SiblingIndex = equipCard.Transform.SiblingIndex + 1; // below the amount and the lock
        return card;
    }

    private void ShowLock(LockState state, string levelText)
    {
        _currLockState = state;
        lockContainer.SetActive(!CanEquip);
        lockFade.SetActive(!CanEquip);
        lockAttackTypeContainer.SetActive(state is LockState.LockedAsMelee or LockState.LockedAsRange);
        lockAttackTypeImage.Sprite = state == LockState.LockedAsMelee ? meleeLockSprite : rangeLockSprite;
        lockLevelText.Owner.SetActive(state == LockState.LockedByLevel);
        if (state == LockState.LockedByLevel)
            Localization.Localize(lockLevelText, levelText);
    }
}
