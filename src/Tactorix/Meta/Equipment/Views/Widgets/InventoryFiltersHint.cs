using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Meta.Equipment.Views.Widgets;

/// <summary>
/// A row of slot filters and one of rarity filters, in widgets. The game's screens use the canvas's <see cref="Heroes.EquipPageFilter"/>.
/// </summary>
public sealed class InventoryFiltersHint : SceneNodeExt
{
    private static readonly int ChangeState = Animator.Hash("ChangeState");

    // From the blueprint; the rows in the order of slots and rarities.
    private Panel mainPanel = null!;
    private List<InventoryFilterElement> slotFilters = [];
    private List<InventoryFilterElement> rarityFilters = [];
    private SceneItem CloseBG = null!;
    private Animator _animator = null!;

    private InventoryFilterElement? _classFilter;
    private Action? _filterDelegate, _hideAction;

    /// <summary>The selections stay as they were when the panel was hidden.</summary>
    /// <param name="filterDelegate">Runs after every press on a filter.</param>
    /// <param name="hideAction">Runs when the panel has gone.</param>
    public void Show(Action? filterDelegate, Action? hideAction)
    {
        foreach (var (i, element) in slotFilters.Index())
            element.Init(new(slot: i + 1), OnSlotSelect);
        foreach (var (i, element) in rarityFilters.Index())
            element.Init(new(rarity: ItemRarity.Common + i), OnRaritySelect);
        _filterDelegate = filterDelegate;
        _hideAction = hideAction;
        mainPanel.Alpha = 0;
        Owner.SetActive(true);
        SetTrigger();
    }

    /// <summary>The closing animation calls it at its end.</summary>
    public void Hide()
    {
        _hideAction?.Invoke();
        Owner.SetActive(false);
    }

    /// <summary>Starts the opening animation, and the closing one when the panel is open.</summary>
    public void SetTrigger() => _animator.SetTrigger(ChangeState);

    public void Reset()
    {
        Select(slotFilters, null);
        Select(rarityFilters, null);
        _classFilter = null;
    }

    /// <summary>Selects the element with equal data, if there is one, without telling anybody.</summary>
    public void SetCurrentFilter(InventoryFilterData filterData)
    {
        foreach (var row in (List<InventoryFilterElement>[])[slotFilters, rarityFilters])
            if (row.Find(element => element.FilterData == filterData).Live() is { } found)
                Select(row, found);
    }

    public bool ItemFits(EquipStaticData data) =>
        slotFilters.Concat(rarityFilters).All(element => !element.selected || element.ItemFits(data))
        && _classFilter.Live()?.ItemFits(data) != false;

    public void OnSlotSelect(InventoryFilterElement element) => Toggle(slotFilters, element);

    public void OnRaritySelect(InventoryFilterElement element) => Toggle(rarityFilters, element);

    public void OnClassSelect(InventoryFilterElement element)
    {
        _classFilter = _classFilter == element ? null : element;
        _filterDelegate?.Invoke();
    }

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(CloseBG, SetTrigger);

    private static void Select(List<InventoryFilterElement> row, InventoryFilterElement? chosen) =>
        row.ForEach(element => element.selected = element == chosen);

    private void Toggle(List<InventoryFilterElement> row, InventoryFilterElement element)
    {
        Select(row, element.selected ? null : element);
        _filterDelegate?.Invoke();
    }
}
