using System.Numerics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Equipment;
using Tactorix.Ui.Effects.Particles;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Motion;

namespace Tactorix.Meta.Heroes;

/// <summary>A place for equipment on a monster: what is worn there, and a button for what would be better.</summary>
public sealed class MonsterSlot : SceneNode
{
    // From the blueprint.
    private SlotType _slotType;
    private EquipItem _equipItemTemplate = null!;
    private Transform _itemContainer = null!;
    private SceneItem? _itemTypeContainer, _lockedContainer, _highlight, _setEffectContainer, _pimp;
    private SwapToRecommendedButton? _swapToRecommendedButton;
    private CanvasImage? _iconImage;
    private MeshGradient? _iconGradient;
    private Color _slotIconColor = Color.White;
    private OneShotEffect? _insertItemEffect, _insertMagicItemEffect, _justEquippedSetContainer;
    private bool _showInsertItemEffect = true;
    private float _setAnimationDelay;
    private float _equipEffectLifetime = 1;
    private TweenValueSettings ChangeScaleAnim = new() { EndValue = 1 };

    private readonly ClickPause _pauseAfterSwap = new();
    private EquipItem? _itemInSlot;
    private IEquipData? _recommendedItemData;
    private Action<IEquipData>? _setRecommendedCallback;
    private Vector3? _initItemScale;
    private bool _shouldPlaySetEffect;

    public enum SlotType
    {
        None = -1,
        Helmet = 1,
        Armor = 2,
        Boots = 3,
        Necklace = 4,
        Weapon = 5,
        Ring = 6,
    }

    /// <summary>The slot was tapped while it holds a magic item and recommends nothing else.</summary>
    public event Action<MagicEquipData>? OnMagicItemTapped;

    public SlotType Slot => _slotType;

    /// <summary>Null in an empty slot.</summary>
    public IEquipDataProvider? Data { get; private set; }

    public bool IsReadyToSwapToRecommended => _recommendedItemData != null && _recommendedItemData.UID != Data?.UID;

    public SwapToRecommendedButton.State SwapButtonState =>
        _swapToRecommendedButton.Live()?.GetState ?? SwapToRecommendedButton.State.Disabled;

    /// <summary>Null in an empty slot.</summary>
    public EquipItem? GetEquipedItem() => Data == null ? null : _itemInSlot;

    /// <summary>Shows what is worn and forgets the recommendation. Another item on the same monster snaps in.</summary>
    public void Init(IEquipDataProvider? data, bool monsterIdChanged, MonsterData? monster)
    {
        var isNew = !monsterIdChanged && data != null && data.UID != Data?.UID;
        Data = data;
        ShowIcon(highlighted: false);
        _justEquippedSetContainer.Live()?.Stop();
        if (data != null)
            (_itemInSlot = _itemInSlot.Live() ?? MakeItem()).Init(data);
        _itemInSlot.Live()?.Owner.SetActive(data != null);
        SetRecommendedItemForSlot(null);
        _shouldPlaySetEffect = _showInsertItemEffect && ItemSetData.IsWornPiece(data, monster);
        if (_setEffectContainer != null)
            Initializer.WaitForSeconds(_shouldPlaySetEffect ? _setAnimationDelay : 0, () =>
                _setEffectContainer.Live()?.SetActive(_shouldPlaySetEffect));
        if (isNew && _showInsertItemEffect)
            ShowInsertItemAnimation();
    }

    public void SetRecommendedItemForSlot(IEquipData? recommended)
    {
        _recommendedItemData = recommended;
        _swapToRecommendedButton.Live()?.Init(!IsReadyToSwapToRecommended ? SwapToRecommendedButton.State.Disabled
            : Data == null ? SwapToRecommendedButton.State.Full : SwapToRecommendedButton.State.Small);
    }

    public void SetSetRecommendedCallback(Action<IEquipData>? callback) => _setRecommendedCallback = callback;

    /// <summary>The slot looks locked when it is <paramref name="locked"/> and not <paramref name="active"/>.</summary>
    public void SetActiveSwapButton(bool active, bool locked)
    {
        _swapToRecommendedButton.Live()?.Owner.SetActive(active);
        _lockedContainer.Live()?.SetActive(locked && !active);
        _itemTypeContainer.Live()?.SetActive(!locked || active);
    }

    /// <summary>On while an item for this slot is being dragged.</summary>
    public void SetHightlighted(bool on)
    {
        _highlight.Live()?.SetActive(on);
        _swapToRecommendedButton.Live()?.Fade(isEnabled: !on);
        ShowIcon(on);
    }

    public void SetPimp(bool on) => _pimp.Live()?.SetActive(on);

    /// <summary>Plays when the slot's item belongs to a complete set.</summary>
    public void PlayJustCompletedSetEffect(float lifetime)
    {
        if (_shouldPlaySetEffect)
            _justEquippedSetContainer.Live()?.Play(lifetime);
    }

    protected override void OnStarted() => _swapToRecommendedButton.Live()?.SetOnSetRecommendedAction(OnTap);

    private EquipItem MakeItem()
    {
        var item = Blueprint.Clone(_equipItemTemplate, _itemContainer);
        item.Owner.SetLayerWithChildren(Owner.Layer);
        return item;
    }

    private void OnTap()
    {
        if (IsReadyToSwapToRecommended)
        {
            _pauseAfterSwap.Begin(); // a double click must not go on to what has just been put on
            _setRecommendedCallback?.Invoke(_recommendedItemData!);
        }
        else if (Data is MagicEquipData magic && !_pauseAfterSwap.Swallows())
        {
            OnMagicItemTapped?.Invoke(magic);
        }
    }

    private void ShowIcon(bool highlighted)
    {
        if (_iconImage != null)
            _iconImage.Color = highlighted ? Color.White : _slotIconColor;
        if (_iconGradient != null)
            _iconGradient.Enabled = highlighted;
    }

    private void ShowInsertItemAnimation()
    {
        (Data!.IsMagical ? _insertMagicItemEffect : _insertItemEffect).Live()?.Play(_equipEffectLifetime);
        ChangeScaleAnim.PopBackTo(_itemInSlot!.Transform, _initItemScale ??= _itemInSlot.Transform.LocalScale);
    }
}
