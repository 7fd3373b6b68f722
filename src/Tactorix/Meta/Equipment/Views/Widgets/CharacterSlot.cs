/*
 * Shows the item worn in one slot, with its highlight, lock, set effect and a button that offers a
 * better item. Init stores the data, takes an InventoryItem from the pool or gives it back, and
 * clears the recommendation, so SetRecommendedItemForSlot has to be called after it. Clicks on the
 * slot and on the item inside both end in _onClick. The swap button only hands the recommended
 * item to a callback; the slot itself changes with the next Init.
 */
using System.Numerics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Ui.Effects.Templates;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Motion;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Meta.Equipment.Views.Widgets;

/// <summary>A place for equipment on a monster, in widgets. The game's screens use the canvas's <see cref="Heroes.MonsterSlot"/>.</summary>
public sealed class CharacterSlot : SceneNode
{
    private const float EffectSeconds = 3;

    // From the blueprint.
    private SwapToRecommendedButton? swapButton;
    private SceneItem iconContainer = null!;
    private SpriteWidget slotSprite = null!;
    private SceneItem lockedContainer = null!;
    private SceneItem defaultContainer = null!;
    private SceneItem highlightedContainer = null!;
    private SceneItem setEffectContainer = null!;
    private Vector3 EffectPosOffset;
    private TweenValueSettings ChangeScaleAnim = new();
    private bool showSetEffect = true;
    private Color GradientTop, GradientBottom, ColorTint;

    private IEquipData? _recommendedItem;
    private Action? _onClick;
    private Action<IEquipData>? _setRecommended;
    private (Color Top, Color Bottom, Color Tint)? _restingColors;
    private SceneItem? _insertEffect;
    private bool _playsSetEffect;

    /// <summary>Null in an empty slot, as is <see cref="Item"/>.</summary>
    public EquipStaticData? Data { get; private set; }

    public InventoryItem? Item { get; private set; }

    /// <summary>
    /// In an empty slot Data?.UID is null, so a recommended item differs from it and counts as
    /// ready.
    /// </summary>
    public bool IsReadyToSwapToRecommended => _recommendedItem != null && _recommendedItem.UID != Data?.UID;

    /// <summary>Shows what is worn and forgets the recommendation. Another item on the same monster snaps in.</summary>
    public void Init(EquipStaticData? data, bool monsterIdChanged, MonsterData? monster, float setAnimationDelay)
    {
        // Has to be worked out before Data is overwritten. Refilling with the same UID, or
        // switching to another monster, plays no animation.
        var isNew = !monsterIdChanged && data != null && data.UID != Data?.UID;
        Data = data;
        if (data == null)
            RemoveItem();
        else
            ShowItem(data);
        // Runs after Data is set, because the button's state depends on it.
        SetRecommendedItemForSlot(null);
        _playsSetEffect = showSetEffect && ItemSetData.IsWornPiece(data, monster);
        // The delayed call reads the field when it runs, not the value from this call. If a set
        // piece gives way to an ordinary one during the wait, the earlier timer finds false and
        // leaves the effect off.
        Initializer.WaitForSeconds(_playsSetEffect ? setAnimationDelay : 0, () => setEffectContainer.Live()?.SetActive(_playsSetEffect));
        if (isNew)
            ShowSetEquipAnimation();
    }

    public void AddFunction(Action onClick) => _onClick = onClick;

    public void RemoveFunction() => _onClick = null;

    public void SetSetRecommendedCallback(Action<IEquipData>? callback) => _setRecommended = callback;

    public void SetHightlighted(bool highlight)
    {
        Item.Live()?.SetHightlighted(highlight);
        defaultContainer.SetActive(!highlight);
        highlightedContainer.SetActive(highlight);
        swapButton.Live()?.SetPanelAlpha(highlight ? 0 : 1);
        // Taken once, before the first tint. Read again on a later call, the sprite could already
        // carry the highlight colours, and they would become the resting ones.
        var resting = _restingColors ??= (slotSprite.GradientTop, slotSprite.GradientBottom, slotSprite.Color);
        (slotSprite.GradientTop, slotSprite.GradientBottom, slotSprite.Color) = highlight
            ? (GradientTop, GradientBottom, ColorTint)
            : resting;
    }

    /// <summary>The slot looks locked when it is <paramref name="locked"/> and not <paramref name="active"/>.</summary>
    public void SetActiveSwapButton(bool active, bool locked)
    {
        swapButton.Live()?.Owner.SetActive(active);
        // The lock and the slot sprite exclude each other: locked without active shows the lock,
        // and the other three combinations show the sprite.
        lockedContainer.SetActive(locked && !active);
        slotSprite.Owner.SetActive(!locked || active);
    }

    public void SetRecommendedItemForSlot(IEquipData? item)
    {
        _recommendedItem = item;
        // Nothing better gives Disabled, something for an empty slot Full, and something better
        // than the worn item Small.
        swapButton.Live()?.Init(!IsReadyToSwapToRecommended ? SwapToRecommendedButton.State.Disabled
            : Data == null ? SwapToRecommendedButton.State.Full : SwapToRecommendedButton.State.Small);
    }

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(Owner, OnClick);
        if (swapButton != null)
            ButtonEventListener.AddFunctionToButton(swapButton, OnSwap);
    }

    protected override void OnDisabled()
    {
        if (_insertEffect != null)
            Destroy(_insertEffect);
    }

    private void OnClick() => _onClick?.Invoke();

    private void OnSwap()
    {
        if (_recommendedItem != null)
            _setRecommended?.Invoke(_recommendedItem);
    }

    private void ShowItem(EquipStaticData data)
    {
        // A cell already in the slot is reused for the next item. One fresh from the pool may
        // carry another place's position and scale, so both are reset.
        if (Item == null)
        {
            Item = BlueprintCreator.CreateDefault<InventoryItem>(iconContainer, "item", usePool: true)!;
            Item.Transform.LocalPosition = Vector3.Zero;
            Item.Transform.LocalScale = Vector3.One;
        }
        Item.Init(data);
        // Follows Init, which clears the press callback.
        Item.AppendCallback(OnClick);
    }

    private void RemoveItem()
    {
        if (Item == null)
            return;
        // The callback and the highlight are cleared before the cell returns to the pool. Init
        // does not touch the highlight, so it would show up wherever the cell is used next.
        Item.RemoveCallback();
        Item.SetHightlighted(false);
        InstantiateHelper.Push(Item);
        Item = null;
    }

    private void ShowSetEquipAnimation()
    {
        EffectCreator.CreateEffect(
            "fx_window_insert_item_slot", Owner, EffectPosOffset, EffectSeconds, loadedCallback: effect => _insertEffect = effect);
        // Item is set here, since Init gets this far only with data, for which ShowItem has made
        // sure of a cell.
        ChangeScaleAnim.PopBackTo(Item!.Transform, Vector3.One);
    }
}

/// <summary>Shows on a <see cref="CharacterSlot"/> whether there is something better to wear.</summary>
public sealed class SwapToRecommendedButton : SceneNode
{
    // From the blueprint.
    private Panel panel = null!;
    private SceneItem icon = null!;
    private SceneItem iconSmall = null!;
    private SceneItem border = null!;

    public enum State
    {
        Disabled = 0,
        Full = 1,
        Small = 2,
    }

    public void Init(State state)
    {
        // Disabled matches none of the three comparisons, so it hides every image.
        icon.SetActive(state == State.Full);
        border.SetActive(state == State.Full);
        iconSmall.SetActive(state == State.Small);
    }

    /// <summary>
    /// Fades the panel without touching the state, so the right images are back when the highlight
    /// ends.
    /// </summary>
    public void SetPanelAlpha(float value) => panel.Alpha = value;
}
