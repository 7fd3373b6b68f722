/*
 * Moves whole stacks between _inventory and _altar when they are dropped, and serves the drag
 * code's queries from the two presenters. A drop reaches one of the OnElementDragged handlers,
 * which calls a transfer method only if the drag began on the other side. The transfer removes the
 * stack from one list before merging it into the other, and ends in ShowChange.
 */
using System.Numerics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Equipment.Views;
using Tactorix.Meta.Heroes;

namespace Tactorix.Meta.Forge;

// For drag and drop the altar is the selection and the inventory the collection, which does the moving. A drag moves a whole stack.
public sealed partial class ForgeComponentController : IEquipDragSelectionController, IEquipDragCollectionController
{
    MonsterData? IEquipDragSelectionController.GetMonsterData => null;

    IReadOnlyList<MonsterSlot> IEquipDragSelectionController.GetMonsterSlots() => [];

    IReadOnlyList<EquipItem> IEquipDragSelectionController.GetSelectionCollection() => altarPresenter.GetEquipItems();

    void IEquipDragSelectionController.OnDragStarted(EquipItem draggedElement, bool isDragFromSelection)
    {
        if (!isDragFromSelection && draggedElement.GetData() is { } stack)
            altarPresenter.DragStarted(stack);
    }

    void IEquipDragSelectionController.OnDragEnded(EquipItem draggedElement, bool isDragFromSelection)
    {
        if (!isDragFromSelection)
            altarPresenter.DragEnded();
    }

    void IEquipDragSelectionController.OnElementClicked(EquipItem clickedObject, bool isSelection, Vector3 position)
    {
        // The hint opens at the item's own position, not at the one passed in.
        if (clickedObject != null && clickedObject.Owner.ActiveInHierarchy && !EquipHint.IsActive && !EquipHint.Locked)
            EquipHint.ShowHint(clickedObject.GetData(), clickedObject.Transform.Position);
    }

    EquipItem IEquipDragCollectionController.GetNewEquipItem() => inventoryPresenter.GetNewEquipItem();

    void IEquipDragCollectionController.OnElementDraggedToSelection(EquipItem draggedElement, bool isDragFromSelection)
    {
        // Despite its name, the flag is true here when the drag did not begin on the altar.
        if (isDragFromSelection && draggedElement.GetData() is { } stack)
            DragFromInventoryToAltar(stack);
    }

    void IEquipDragCollectionController.OnElementDraggedToCollection(EquipItem draggedElement, bool isDragFromSelection)
    {
        // In this method a true flag does mean that the drag began on the altar.
        if (isDragFromSelection && draggedElement.GetData() is { } stack)
            DragFromAltarToInventory(stack);
    }

    internal void DragFromInventoryToAltar(IEquipData stack)
    {
        // A stack whose uid already lies on the altar joins that stack and takes no new place, so
        // even a full altar accepts it. Testing this before Remove leaves the inventory untouched
        // when the drop is refused.
        var hasRoom = ForgeHelper.ContainsEquip(stack, _altar) || !altarPresenter.IsMaximumAltarItems(_altar);
        if (!hasRoom || !_inventory.Remove(stack))
            return;
        // With 3 pieces on the altar and 2 dragged in, the presenter receives the merged stack of
        // 5.
        altarPresenter.AddedElement(ForgeHelper.MergeOneItem(_altar, stack));
        ShowChange();
    }

    internal void DragFromAltarToInventory(IEquipData stack)
    {
        if (!_altar.Remove(stack))
            return;
        ForgeHelper.MergeOneItem(_inventory, stack);
        altarPresenter.UpdateCells(_altar);
        ShowChange();
    }
}
