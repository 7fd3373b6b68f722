using Tactorix.Meta.Equipment;
using Tactorix.Meta.Forge.Altar;
using Tactorix.Meta.Forge.Inventory;

namespace Tactorix.Meta.Forge;

/// <summary>The forge's buttons, as altar and inventory report them. A press comes through even when its button looks locked.</summary>
public interface IForgeEquipInteractions
{
    void OnEquipAutoPressed();

    void OnUnequipAllPressed();

    void OnFilterChange();

    void OnCraftButtonPressed();

    void OnMinusButtonPressed();

    void OnPlusButtonPressed();
}

/// <summary>The logic of the forge window. Altar and inventory are its working copies: only a craft changes what the player owns.</summary>
public sealed partial class ForgeComponentController(
    ForgeWindowModel model, IForgeAltarPresenter altarPresenter, IForgeInventoryPresenter inventoryPresenter) : IForgeEquipInteractions
{
    private List<IEquipData> _inventory = [];
    private List<IEquipData> _altar = [];
    private GenerateSave? _autoEquipAltarSave;

    /// <summary>Begins with the player's inventory and an empty altar.</summary>
    public void Initialize()
    {
        ReadInventory();
        inventoryPresenter.Initialize(this, this, this, _inventory);
        altarPresenter.Initialize(this);
        altarPresenter.UpdateCells(_altar);
        TryChangeButtonsState();
    }

    public void OnFocus() => inventoryPresenter.OnFocus();

    public void OnUnfocus() => inventoryPresenter.OnUnfocus();

    public void Clear()
    {
        inventoryPresenter.Clear();
        altarPresenter.Clear();
    }

    public void OnFilterChange() => inventoryPresenter.UpdateCells(_inventory);

    public void OnEquipAutoPressed()
    {
        if (CanSetAutoItemsToAltar())
            Arrange(_autoEquipAltarSave!);
    }

    public void OnUnequipAllPressed()
    {
        if (_altar.Count > 0)
            Arrange(new([], ForgeHelper.GetPackedItems([.. _inventory, .. _altar])));
    }

    public void OnPlusButtonPressed()
    {
        if (FindHigherGrade() is { } higher)
            Arrange(higher);
    }

    public void OnMinusButtonPressed()
    {
        if (_altar.Count > 0 && Refill(isDownGrade: true) is { } lower)
            Arrange(lower);
    }

    /// <summary>Whether an automatic altar is prepared that differs from the current one.</summary>
    public bool CanSetAutoItemsToAltar() => _autoEquipAltarSave is { AltarSave: { Count: > 0 } proposal }
        && (proposal.Count != _altar.Count || !_altar.TrueForAll(proposal.Contains));

    /// <summary>Whether the components would give nothing better than the best of them.</summary>
    private static bool IsLockedByQuality(List<IEquipData> items) =>
        items.Count > 0 && items.Max(stack => stack.CraftValue) >= ForgeHelper.CalculateEquipQuality(items).Quality;

    /// <summary>Also prepares the automatic altar, which stays the same until the inventory is read again.</summary>
    private void ReadInventory()
    {
        // A grade that the craft values lack is worth nothing and cannot be a component.
        _inventory = model.GetUserData.GetEquipCollection(withEquippedOnMonsters: false, IForgeModule.AllSlots)
            .FindAll(stack => stack.CraftValue > 0);
        _altar = [];
        _autoEquipAltarSave = TryAutoAddToAltar();
    }

    private void Arrange(GenerateSave arrangement)
    {
        _altar = arrangement.LoadAltar();
        _inventory = arrangement.LoadInventory();
        altarPresenter.UpdateCellsForButtons(_altar, isAutoButton: false);
        ShowChange();
    }

    private void ShowChange()
    {
        inventoryPresenter.UpdateCells(_inventory);
        TryUpdateItemForCraft();
        TryChangeButtonsState();
    }

    private void TryUpdateItemForCraft()
    {
        if (_altar.Count == 0)
        {
            altarPresenter.SetProgressToEmpty();
            return;
        }
        var (value, reached, next, _) = ForgeHelper.CalculateEquipQuality(_altar);
        altarPresenter.SetProgress(EquipUtils.GetMinResultQuality(_altar), value, reached, next);
    }

    private void TryChangeButtonsState()
    {
        var isEmpty = _altar.Count == 0;
        var craftLock = isEmpty ? CraftButtonLockedState.ByCount
            : IsLockedByQuality(_altar) ? CraftButtonLockedState.ByQuality
            : CraftButtonLockedState.No;
        altarPresenter.SetMinusButtonLocked(isEmpty);
        altarPresenter.SetPlusButtonLocked(FindHigherGrade() == null);
        inventoryPresenter.SetUnequipButtonLocked(isEmpty);
        altarPresenter.SetCraftButtonLocked(craftLock != CraftButtonLockedState.No, craftLock);
        inventoryPresenter.SetAutoButtonLocked(!CanSetAutoItemsToAltar());
    }

    /// <summary>The player's stacks, divided between altar and inventory. It holds copies and hands out copies.</summary>
    private sealed class GenerateSave(IEnumerable<IEquipData> altarSave, IEnumerable<IEquipData> inventorySave)
    {
        public IReadOnlyList<IEquipData> AltarSave { get; } = ForgeHelper.Copies(altarSave);

        public IReadOnlyList<IEquipData> InventorySave { get; } = ForgeHelper.Copies(inventorySave);

        public List<IEquipData> LoadAltar() => ForgeHelper.Copies(AltarSave);

        public List<IEquipData> LoadInventory() => ForgeHelper.Copies(InventorySave);
    }
}
