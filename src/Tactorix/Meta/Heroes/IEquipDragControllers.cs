using System.Numerics;
using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Meta.Heroes;

/// <summary>The list that equipment is dragged out of. <see cref="Equipment.Views.EquipDragBehaviour"/> says what the flags are.</summary>
public interface IEquipDragCollectionController
{
    void OnElementDraggedToSelection(EquipItem draggedElement, bool isDragFromSelection);

    void OnElementDraggedToCollection(EquipItem draggedElement, bool isDragFromSelection);

    /// <summary>A new cell, to be carried under the finger.</summary>
    EquipItem GetNewEquipItem();
}

/// <summary>What equipment is dragged onto: a monster's slots, or the forge's altar. Each listens only to what concerns it.</summary>
public interface IEquipDragSelectionController
{
    MonsterData? GetMonsterData { get; }

    IReadOnlyList<MonsterSlot> GetMonsterSlots();

    /// <summary>The cells that can be dragged away again.</summary>
    IReadOnlyList<EquipItem> GetSelectionCollection();

    void OnElementDraggedToSelection(EquipItem draggedElement, bool isDragFromCollection) { }

    void OnElementDraggedToCollection(EquipItem draggedElement, bool isDragFromCollection) { }

    void OnDragStarted(EquipItem draggedElement, bool isDragFromSelection) { }

    void OnDragEnded(EquipItem draggedElement, bool isDragFromSelection) { }

    void OnElementClicked(EquipItem clickedObject, bool isSelection, Vector3 position);
}
