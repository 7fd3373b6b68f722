/*
 * Fills the grid of the forge's inventory page and decides when its cells react to touches.
 * Initialize ties together the filter, the cells, the dragging and the view's events, but the
 * cells react only once the drag behaviour is registered. OnFocus does that; OnUnfocus, Clear and
 * opening the filter undo it. Button presses return from the view and go on to the
 * IForgeEquipInteractions given to Initialize.
 */
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Equipment.Views;
using Tactorix.Meta.Heroes;

namespace Tactorix.Meta.Forge.Inventory;

/// <summary>The forge's grid of stacks, as the forge's logic sees it.</summary>
public interface IForgeInventoryPresenter
{
    void Initialize(
        IEquipDragSelectionController selectionController,
        IEquipDragCollectionController collectionController,
        IForgeEquipInteractions equipInteractions,
        IReadOnlyList<IEquipData> equips);

    EquipItem GetNewEquipItem();

    /// <summary>Shows the stacks that pass the filters, the cheapest first.</summary>
    void UpdateCells(IReadOnlyList<IEquipData> equips);

    void SetAutoButtonLocked(bool locked);

    void SetUnequipButtonLocked(bool locked);

    /// <summary>From now on the cells can be dragged and tapped.</summary>
    void OnFocus();

    void OnUnfocus();

    void Clear();
}

public sealed class ForgeInventoryPresenter(ForgeInventoryView view) : IForgeInventoryPresenter, IMonsterInfoEquipPageEventReceiver
{
    private readonly EquipGrid _grid = new(view.Page);
    private readonly EquipDragBehaviorForge _dragBehaviour = new();
    private IForgeEquipInteractions? _equipInteractions;

    private MonsterInfoEquipPageView Page => view.Page;

    public void Initialize(
        IEquipDragSelectionController selectionController,
        IEquipDragCollectionController collectionController,
        IForgeEquipInteractions equipInteractions,
        IReadOnlyList<IEquipData> equips)
    {
        _equipInteractions = equipInteractions;
        // An earlier filter press leaves Register behind as the callback; it is dropped before the
        // filter is set up again.
        Page.EquipFilter.SetCallback(null);
        Page.EquipFilter.Init(equipInteractions.OnFilterChange);
        // Needs the filter initialised above, because it asks the filter which stacks to show.
        UpdateCells(equips);
        Page.ScrollToTop();
        _dragBehaviour.Init(
            Page.ItemsCollider, Page.ItemSlotsCollider, _grid.Items, selectionController,
            Page.ScrollRect, collectionController, Page.DraggableParent);
        view.Init(this);
        Page.SetLockImage(false);
    }

    public EquipItem GetNewEquipItem() => Page.GetNewEquipItem();

    public void UpdateCells(IReadOnlyList<IEquipData> equips)
    {
        // ToList makes a new list, so the sort below leaves the caller's order alone.
        var shown = equips.Where(Page.EquipFilter.EquipFitsFilters).ToList();
        ForgeHelper.SortEquipItemsFromLessToMore(shown);
        _grid.Show(shown, (cell, stack) =>
        {
            cell.Init(stack, EquipItem.LockState.Unlocked, Page.ScrollRect, "", showStars: true);
            cell.SetShowAmount(true);
        });
    }

    public void SetAutoButtonLocked(bool locked) => view.SetBestButtonLocked(locked);

    public void SetUnequipButtonLocked(bool locked) => Page.SetUnequipButtonLocked(locked);

    public void OnFocus()
    {
        // With the filter open the cells stay untouchable; the callback set in
        // OnFilterButtonPressed registers them later instead.
        if (!Page.EquipFilter.IsShown)
            _dragBehaviour.Register();
    }

    public void OnUnfocus() => _dragBehaviour.Unregister();

    public void Clear() => _dragBehaviour.Unregister();

    public void OnFilterButtonPressed()
    {
        // Stops the dragging before the filter covers the grid, and leaves it to the filter's
        // callback to start it again.
        _dragBehaviour.Unregister();
        Page.EquipFilter.SetCallback(_dragBehaviour.Register);
        Page.EquipFilter.Show();
    }

    /// <summary>
    /// Does nothing before Initialize has supplied the interactions.
    /// </summary>
    public void OnEquipAutoPressed() => _equipInteractions?.OnEquipAutoPressed();

    public void OnUnequipAllPressed() => _equipInteractions?.OnUnequipAllPressed();

    /// <summary>The forge never shows the lock that has this button.</summary>
    public void OnSummonPressed()
    {
    }
}
