using System.Numerics;
using Tactorix.Battle.View.Gestures;
using Tactorix.Battle.View.Gestures.Dragging;
using Tactorix.Meta.Heroes;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Meta.Equipment.Views;

/// <summary>Carries equipment between a list and a monster's slots. The two controllers decide what a drop means.</summary>
/// <remarks>
/// The controllers' flags don't always mean what their names say, and the forge relies on them. A drop on the slots passes false to the
/// selection and true to the collection; so does a drop from a slot on the list. A drag from a slot that ends anywhere else is reported as
/// a drop on the list too, with true for the selection and false for the collection.
/// </remarks>
public class EquipDragBehaviour : DragBehaviourCnvs<EquipItem, IEquipData>
{
    private const float CopyScale = 0.75f;

    private IEquipDragSelectionController _selectionController = null!; // these are set by Init
    private IEquipDragCollectionController _collectionController = null!;
    private Transform _draggableParent = null!;
    private bool _isSlotDragOpen;

    public override string BehaviourName => "InventoryBehaviour";

    public IReadOnlyList<MonsterSlot> slots => _selectionController.GetMonsterSlots();

    public void Init(
        BoxCollider collectionCollider,
        BoxCollider targetCollider,
        IReadOnlyList<EquipItem> items,
        IEquipDragSelectionController selectionController,
        ScrollRect? scrollRect,
        IEquipDragCollectionController collectionController,
        Transform draggableParent)
    {
        _selectionController = selectionController;
        _collectionController = collectionController;
        _draggableParent = draggableParent;
        Init(collectionCollider, targetCollider, () => items, selectionController.GetSelectionCollection, scrollRect);
    }

    /// <summary>Starts to handle touches. A second call has no effect.</summary>
    public void Register()
    {
        if (!MonsterActionListener.HasBehaviourRegistered(this))
            MonsterActionListener.RegisterBehaviour(this);
    }

    /// <summary>Ends a running drag, and stops handling touches.</summary>
    public void Unregister()
    {
        if (draggedObject != null && dragObjectCopy != null && dragObjectCopy.Owner.ActiveInHierarchy)
            ProcessAction(ActionType.DragEnds, Vector3.Zero, forced: true);
        MonsterActionListener.UnregisterBehaviour(this);
    }

    /// <summary>An open hint covers the screen, but touches come here past it.</summary>
    protected override bool IsActive() => !EquipHint.IsActive;

    protected override bool CanDragElement(EquipItem element) => element.CanEquip;

    protected virtual bool HasPlaceFor(EquipItem element) => slots.Any(slot => slot.Slot == element.SlotType);

    protected override void CreateDragObject()
    {
        if (dragObjectCopy == null)
        {
            dragObjectCopy = _collectionController.GetNewEquipItem();
            dragObjectCopy.Transform.SetParent(_draggableParent, keepWorld: false);
            dragObjectCopy.SetDraggedState(true);
        }
        dragObjectCopy.Transform.LocalScale = Vector3.One * CopyScale;
        dragObjectCopy.Transform.Position = draggedObject!.Transform.Position;
        dragObjectCopy.Owner.SetActive(true);
    }

    protected override void OnDragStarted(EquipItem element)
    {
        _isSlotDragOpen = dragFromSelection;
        _selectionController.OnDragStarted(element, dragFromSelection);
        UpdateHighlight();
    }

    protected override void OnElementDraggedToSelection(EquipItem element, EquipItem? targetSlot)
    {
        if (dragFromSelection || !HasPlaceFor(element))
            return;
        _selectionController.OnElementDraggedToSelection(element, isDragFromCollection: false);
        _collectionController.OnElementDraggedToSelection(element, isDragFromSelection: true);
    }

    protected override void OnElementDraggedToCollection(EquipItem element)
    {
        // The base also reports a release over empty space here.
        if (!MyUtil.Collided(collectionCollider, dragObjectBySettings!.Transform.Position))
            return;
        _isSlotDragOpen = false;
        _selectionController.OnElementDraggedToCollection(element, isDragFromCollection: !dragFromSelection);
        _collectionController.OnElementDraggedToCollection(element, dragFromSelection);
    }

    protected override void OnDragEnded(EquipItem element)
    {
        if (_isSlotDragOpen)
        {
            _isSlotDragOpen = false;
            _selectionController.OnElementDraggedToCollection(element, isDragFromCollection: true);
            _collectionController.OnElementDraggedToCollection(element, isDragFromSelection: false);
        }
        Initializer.WaitForOneFrame(UpdateHighlight);
        _selectionController.OnDragEnded(element, dragFromSelection);
    }

    protected override void OnDraggedElementComeback(EquipItem element) => OnElementDraggedToSelection(element, null);

    protected override void OnElementClicked(EquipItem element, bool isSelection, Vector3 position) =>
        _selectionController.OnElementClicked(element, isSelection, position);

    private void UpdateHighlight()
    {
        foreach (var slot in slots)
            slot.Live()?.SetHightlighted(draggedObject != null && draggedObject.SlotType == slot.Slot);
    }
}

/// <summary>Between the forge's inventory and its altar, which takes items of every slot.</summary>
public sealed class EquipDragBehaviorForge : EquipDragBehaviour
{
    public override string BehaviourName => "ForgeBehaviour";

    /// <summary>The buttons are locked while a craft is shown; the stacks on the screen are out of date then.</summary>
    protected override bool IsActive() => base.IsActive() && ButtonListener.AllButtonsInteractive;

    protected override bool HasPlaceFor(EquipItem element) => true;
}
