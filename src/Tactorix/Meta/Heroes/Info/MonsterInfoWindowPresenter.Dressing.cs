/*
 * Answers the drags, clicks and buttons by which the shown monster is dressed. The handlers change
 * the monster's data at once, and the presenter's OnUnfocus and Follow later hand the collected
 * changes to MetaGameAdapter. A view and a monster must be there, so Prepare has to have run
 * before.
 */
using System.Numerics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Economy.Shop.Screens;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Equipment.Views;

namespace Tactorix.Meta.Heroes.Info;

// Changing equipment. The changes are sent when the player leaves the monster or the tab.
public sealed partial class MonsterInfoWindowPresenter : IEquipDragSelectionController
{
    public MonsterData? GetMonsterData => _monsterData;

    public IReadOnlyList<MonsterSlot> GetMonsterSlots() => _view!.GetMonsterInfoView().MonsterSlots;

    /// <summary>
    /// Empty slots are dropped by OfType. Outside the Promote state the list is empty, which also
    /// keeps OnElementDraggedToCollection from removing anything.
    /// </summary>
    public IReadOnlyList<EquipItem> GetSelectionCollection() =>
        _state != MonsterInfoState.Promote ? [] : [.. GetMonsterSlots().Select(slot => slot.GetEquipedItem()).OfType<EquipItem>()];

    public void OnEquipBest(IReadOnlyList<IEquipData> bestSet)
    {
        // Pieces already worn are left out, so just the real changes are equipped. The set may
        // hold one new piece per slot at most, since ToDictionary throws on a repeated SlotId.
        _monsterData!.EquipItem(bestSet.Where(item => !_monsterData.AppliedItems.Contains(item.UID)).ToDictionary(item => item.SlotId));
        _monsterInfoPresenter.OnShouldShowJustEquippedSetEffect();
    }

    /// <summary>
    /// Slots are numbered from 1, so four of them are asked as 1 to 4, and those without an item
    /// are skipped.
    /// </summary>
    public void OnUnequipAll() => _monsterData!.RemoveItem(
        [.. Enumerable.Range(1, GetMonsterSlots().Count).Where(slot => _monsterData.GetItemForSlot(slot) != null)]);

    public void SetInventoryDragsState(bool on) => _tabsPresenter.EnableInventoryDrags(on);

    public void OnElementDraggedToSelection(EquipItem draggedElement, bool isDragFromCollection)
    {
        var item = draggedElement.GetData()!;
        _monsterData!.EquipItem(item.SlotId, item);
        _monsterInfoPresenter.OnShouldShowJustEquippedSetEffect();
    }

    public void OnElementDraggedToCollection(EquipItem draggedElement, bool isDragFromCollection)
    {
        // A piece from the drawer that is dropped there again must not undress anybody.
        if (draggedElement.GetData() is { } item && GetSelectionCollection().Contains(draggedElement))
            _monsterData!.RemoveItem(item.SlotId);
    }

    public void OnElementClicked(EquipItem clickedObject, bool isSelection, Vector3 position)
    {
        if (NotEnoughWindow.IsInstantiatedAndShown() || clickedObject == null
            || !clickedObject.Owner.ActiveInHierarchy || EquipHint.IsActive || EquipHint.Locked)
            return;
        var item = clickedObject.GetData()!;
        // The order matters: a magical piece is settled before First looks for its slot, and First
        // throws if no slot has that type.
        if (isSelection
            && (item.IsMagical
                || GetMonsterSlots().First(slot => slot.Slot == clickedObject.SlotType).SwapButtonState
                    != SwapToRecommendedButton.State.Disabled))
            return; // the slot handles these clicks itself
        // A worn piece is shown as the player's own, while one from the collection is compared
        // with what the monster wears.
        EquipHint.ShowHint(
            item, clickedObject.Transform.Position, _monsterData, position, showOnPlayer: isSelection, shouldCompare: !isSelection);
    }
}
