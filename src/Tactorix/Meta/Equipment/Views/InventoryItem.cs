/*
 * Shows one stack of equipment: sprite, rarity frame, stars, count, worn mark and lock. An Init
 * fills the cell and puts the marks back to their plain state; InitMonsterState, InitSetItem or
 * SetForgeLockState may then adapt it to a screen, and the first two read Data, so they need a
 * known item. The lock variants all end in ShowLock, and the counts in ShowCount. A press goes
 * through _onPress, which each ordinary Init clears, so a callback has to be set after filling.
 */
using System.Globalization;
using System.Numerics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.View.Gestures.Dragging;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Lists;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Meta.Equipment.Views;

/// <summary>The widget cell of one stack of ordinary equipment, or of an equipment reward.</summary>
[DefaultBlueprint("Blueprints/Equipment/InventoryItem")]
public sealed partial class InventoryItem : SliderElementCore<EquipData>, IDragElement<EquipData>
{
    // From the blueprint.
    private bool clickable = true;
    private SpriteWidget itemSprite = null!;
    private SpriteWidget frameSprite = null!;
    private LabelWidget itemCount = null!;
    private BoxCollider collideElement = null!;
    private List<SceneItem> stars = [];
    private WidgetLayout starContainer = null!;
    private SceneItem? bestEquipPimp;
    private WidgetLayout itemLockContainer = null!;
    private LabelWidget itemLockContainerLvlLock = null!;
    private SpriteWidget itemLockContainerAttackTypeLock = null!;
    private SceneItem fadeLockBg = null!;
    private SceneItem HightlightedSprite = null!;
    private SceneItem wearingItem = null!;

    private Action? _onPress;

    /// <summary>Null while the cell shows an unknown piece.</summary>
    public EquipData? Data { get; private set; }

    /// <summary>
    /// The label is blank for 0 and 1 alike, so code that needs the number reads it here.
    /// </summary>
    public int Count { get; private set; }

    /// <summary>
    /// Each fill sets it to true through ShowGrade; InitMonsterState then replaces it with the real
    /// answer for a monster.
    /// </summary>
    public bool CanEquip { get; private set; }

    /// <summary>
    /// Follows SetForgeLockState. The lock of SetLockState looks alike but leaves this value as it
    /// is.
    /// </summary>
    public bool CanUseInForge { get; private set; }

    /// <summary>Throws for a magic item.</summary>
    public void Init(IEquipDataProvider equipStatic) => Init((EquipData)equipStatic.ConvertToEquipData());

    public override void Init(EquipData itemData)
    {
        Data = itemData;
        _onPress = null;
        SetKnown(true);
        itemSprite.SpriteName = itemData.SpriteName;
        // Brings back the star container, which InitSetItem may have hidden when the cell was used
        // before.
        ShowGrade(itemData.Rarity, itemData.InnerId);
        wearingItem.SetActive(itemData.IsEquipped);
        // Also takes away a lock or dimming left over from an earlier use of the cell.
        SetForgeLockState(false);
        bestEquipPimp.Live()?.SetActive(false);
        InitCount();
    }

    public void InitCount() => ShowCount(Data?.Count ?? 0);

    /// <summary>Shows how many pieces the player has, and why the monster cannot wear them if it can't.</summary>
    public void InitMonsterState(MonsterData monster, bool showPimp)
    {
        // The number comes from the forge module by UID, not from Data.Count, and is 0 without a
        // module. A cell with 0 stays visible here, as hiding is left to ModifyCount.
        ShowCount(MonsterData.ForgeModule?.GetEquipCount(Data!.UID) ?? 0);
        wearingItem.SetActive(false);
        CanEquip = Data!.MonsterFits(monster);
        SetLockState(!CanEquip, monster);
        bestEquipPimp.Live()?.SetActive(showPimp);
    }

    /// <summary>For a piece of a set: without stars, and dimmed when there is a monster that doesn't wear it.</summary>
    public void InitSetItem(MonsterData? monster)
    {
        // Has to run before the dimming below, because unlocking switches fadeLockBg off.
        SetLockState(false);
        wearingItem.SetActive(false);
        starContainer.Owner.SetActive(false);
        fadeLockBg.SetActive(monster != null && !monster.AppliedItems.Contains(Data!.UID));
    }

    /// <summary>With a monster, the lock names the promotion that it needs, or the attack type that it lacks.</summary>
    public void SetLockState(bool lockState, MonsterData? monster = null)
    {
        // Without a monster there is no reason to name, so the lock stands alone. If the attack
        // type fits, the level is taken as the obstacle and its text is shown. Otherwise an icon
        // is shown: a melee monster gets "i_props_bow", any other "i_props_weapon_1".
        if (!lockState || monster == null)
            ShowLock(lockState, null, null);
        else if (Data!.MonsterFitsAttackType(monster))
            ShowLock(true, Data.GetLvlLock(monster), null);
        else
            ShowLock(true, null, monster.IsMelee ? "i_props_bow" : "i_props_weapon_1");
    }

    public void SetForgeLockState(bool lockState)
    {
        CanUseInForge = !lockState;
        ShowLock(lockState, null, "i_props_armor_mini");
    }

    /// <summary>The cell hides at 0. Returns whether it has come or gone.</summary>
    public bool ModifyCount(int delta)
    {
        // Read before the count changes. From 1 with delta -1 the cell hides and the result is
        // true; from 3 with -1 it shows x2 and the result is false.
        var wasEmpty = Count == 0;
        ShowCount(Count + delta);
        Owner.SetActive(Count > 0);
        return wasEmpty != (Count == 0);
    }

    public void MakeClickable()
    {
        clickable = collideElement.Enabled = true;
        // The listener looks up _onPress at the moment of the press, so callbacks can be changed
        // or removed without registering again.
        ButtonEventListener.AddFunctionToButton(Owner, () => _onPress?.Invoke());
    }

    /// <summary>Sets what a press does, until the cell is filled again.</summary>
    public void AppendCallback(Action? onPress) => _onPress = onPress;

    public void RemoveCallback() => _onPress = null;

    public void SetHightlighted(bool on) => HightlightedSprite.SetActive(on);

    /// <summary>
    /// Hides the label only; Count keeps its value during the drag.
    /// </summary>
    public void SetDraggedState(bool isDragged) => itemCount.Owner.SetActive(!isDragged);

    public override EquipData? GetData() => Data;

    public BoxCollider GetCollideElement() => collideElement;

    public bool Collided(Vector3 point) => MyUtil.Collided(collideElement, point);

    public UIScrollViewContent? GetDragScrollView() => dragScrollView;

    public Panel? GetPanel() => null;

    protected override void OnStarted()
    {
        // A cell that the blueprint makes unclickable loses its collider until somebody calls
        // MakeClickable.
        if (clickable)
            MakeClickable();
        else
            collideElement.Enabled = false;
    }

    private void ShowGrade(ItemRarity rarity, int innerId)
    {
        CanEquip = true;
        frameSprite.Color = RarityColorsController.GetColor(rarity);
        stars.ShowFirst(innerId);
        starContainer.Owner.SetActive(true);
        // Comes last, once the stars are chosen and their container is active.
        starContainer.Reposition();
    }

    private void ShowCount(int count)
    {
        Count = count;
        itemCount.Text = count > 1 ? "x" + count.ToString(CultureInfo.InvariantCulture) : "";
    }

    /// <summary>
    /// Level and icon are independent: a null one is hidden, and with both null only the lock and
    /// the dimming remain. Unlocking returns early and leaves the old text and icon in the hidden
    /// container, since the next locking sets their visibility anew.
    /// </summary>
    private void ShowLock(bool isLocked, string? level, string? icon)
    {
        itemLockContainer.Owner.SetActive(isLocked);
        fadeLockBg.SetActive(isLocked);
        if (!isLocked)
            return;
        itemLockContainerLvlLock.Owner.SetActive(level != null);
        itemLockContainerAttackTypeLock.Owner.SetActive(icon != null);
        if (level != null)
            Localization.Localize(itemLockContainerLvlLock, level);
        if (icon != null)
            itemLockContainerAttackTypeLock.SpriteName = icon;
        itemLockContainer.Reposition();
    }
}
