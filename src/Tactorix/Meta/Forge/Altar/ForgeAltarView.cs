/*
 * Maps the forge's list of stacks onto the altar's slots, where stack i goes to slot i and a slot
 * counts as filled while its cell is active. UpdateCells redraws the whole row, AddedElement
 * handles a single drop, and UpdateCellsForButtons redraws and marks what is new.
 */
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Heroes;
using Tactorix.Ui.Effects.Particles;

namespace Tactorix.Meta.Forge.Altar;

/// <summary>The crafting half of the forge window. This file has the slots.</summary>
public sealed partial class ForgeAltarView : SceneNode
{
    // From the blueprint.
    private List<ForgeItemSlot> _forgeItemList = [];
    private OneShotEffect _addedItemEffect = null!;

    private IForgeEquipInteractions? _equipInteractions;

    public void Initialize(IForgeEquipInteractions equipInteractions)
    {
        _equipInteractions = equipInteractions;
        InitializeDisplay();
    }

    public int GetMaximumAltarItems() => _forgeItemList.Count;

    public List<EquipItem> GetEquipItems() => [.. _forgeItemList.Where(slot => slot.IsHasEquip()).Select(slot => slot.GetEquipItem())];

    /// <summary>
    /// Nothing lights up when the altar is full and no slot shows this item.
    /// </summary>
    public void EnableHighlight(IEquipData equipData) => FindSlotFor(equipData).Live()?.SetHighlight(true);

    public void DisableHighlight() => _forgeItemList.ForEach(slot => slot.SetHighlight(false));

    public void AddedElement(IEquipData draggedElement)
    {
        if (FindSlotFor(draggedElement).Live() is not { } slot)
            return;
        slot.InitEquipItem(draggedElement);
        // Must be asked before EnableEquipItem makes the cell active. A slot already filled has
        // just had its amount refreshed and needs no drop effect.
        if (slot.IsHasEquip())
            return;
        slot.EnableEquipItem();
        _addedItemEffect.Play();
    }

    public void UpdateCells(IReadOnlyList<IEquipData> equipData)
    {
        for (var i = 0; i < _forgeItemList.Count; i++)
        {
            // With 5 slots and 2 stacks, slots 2 to 4 are emptied. Stacks beyond the last slot are
            // ignored.
            if (i >= equipData.Count)
            {
                _forgeItemList[i].DisableEquipItem();
                continue;
            }
            _forgeItemList[i].InitEquipItem(equipData[i]);
            _forgeItemList[i].EnableElement();
        }
    }

    public void UpdateCellsForButtons(IReadOnlyList<IEquipData> equipData, bool isAutoButton)
    {
        // Taken before UpdateCells overwrites the cells. The comparison ignores position, so a
        // stack that only moves to another slot gets no effect.
        var before = GetEquipItems().ConvertAll(cell => cell.GetData());
        UpdateCells(equipData);
        foreach (var (slot, stack) in _forgeItemList.Zip(equipData))
            if (!before.Contains(stack))
                slot.AddedEffectEnable();
        if (isAutoButton)
            _addedItemEffect.Play();
    }

    public void DisableAllEquipItems() => UpdateCells([]);

    /// <summary>The slot that shows the same item, else the first free one.</summary>
    private ForgeItemSlot? FindSlotFor(IEquipData stack) =>
        _forgeItemList.Find(slot => slot.IsHasEquip() && slot.GetEquipItem().GetData()?.UID == stack.UID).Live()
        ?? _forgeItemList.Find(slot => !slot.IsHasEquip());
}
