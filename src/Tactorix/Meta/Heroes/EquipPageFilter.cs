/*
 * Narrows equipment by the on and off states of the panel's buttons, which are the whole
 * selection; the panel keeps no other copy. A press goes from the element to OnFilterSelected,
 * which updates the pressed button's group and then runs the page's callback. EquipFitsFilters
 * tests an item against the buttons that are on. Init has to run before presses have any effect.
 */
using Tactorix.Meta.Equipment;
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Meta.Heroes;

/// <summary>The panel that narrows an equipment page to one rarity and one slot. Pressing a chosen filter again clears it.</summary>
public sealed class EquipPageFilter : SceneNode
{
    // From the blueprint.
    private CNVSButtonListener backgroundCloseButton = null!;
    private List<EquipPageFilterElement> filters = [];

    private Action? _onFiltersChanged, _onClose;

    public bool IsShown => Owner.ActiveSelf;

    /// <summary>Clears the filters and hides the panel.</summary>
    public void Init(Action onFiltersChanged)
    {
        ResetFilters();
        filters.ForEach(filter => filter.Init(OnFilterSelected));
        _onFiltersChanged = onFiltersChanged;
        // Goes through Hide, so a close callback that is already set runs here too.
        Hide();
    }

    /// <summary>Sets what runs whenever the panel is hidden.</summary>
    public void SetCallback(Action? onClose) => _onClose = onClose;

    public void Show() => Owner.SetActive(true);

    public void Hide()
    {
        Owner.SetActive(false);
        _onClose?.Invoke();
    }

    /// <summary>
    /// Doesn't run _onFiltersChanged, so the caller has to refresh whatever depends on the filters.
    /// </summary>
    public void ResetFilters() => filters.ForEach(filter => filter.SetActiveState(false));

    /// <summary>
    /// With nothing on, every item fits; otherwise it must pass each filter that is on.
    /// </summary>
    public bool EquipFitsFilters(IEquipData item)
    {
        foreach (var filter in filters)
            if (filter.IsOn && !filter.ItemFitsFilter(item))
                return false;
        return true;
    }

    protected override void OnStarted() => ButtonEventListener.SetFunctionToButton(backgroundCloseButton, Hide);

    private void OnFilterSelected(EquipPageFilterElement pressed)
    {
        // Rarities and slots are separate groups with at most one button on in each. With one slot
        // on, pressing a second leaves only the second on, and pressing that again leaves none;
        // the chosen rarity stays.
        foreach (var filter in filters)
            if (filter.IsRarityFilter == pressed.IsRarityFilter)
                filter.SetActiveState(filter == pressed && !filter.IsOn);
        _onFiltersChanged?.Invoke();
    }
}

/// <summary>One button of the <see cref="EquipPageFilter"/>.</summary>
public sealed class EquipPageFilterElement : SceneNode
{
    // From the blueprint.
    private int filterSlot = IForgeModule.AllSlots;
    private ItemRarity filterRarity;
    private CNVSButtonListener buttonListener = null!;
    private SceneItem highlight = null!;
    private SceneItem defaultState = null!;

    private Action<EquipPageFilterElement>? _onFilterSelected;

    public bool IsOn { get; private set; }

    /// <summary>
    /// A button with a rarity belongs to the rarity group even if it also has a slot.
    /// </summary>
    public bool IsRarityFilter => filterRarity != ItemRarity.No;

    public void Init(Action<EquipPageFilterElement> onFilterSelected) => _onFilterSelected = onFilterSelected;

    public void SetActiveState(bool on)
    {
        IsOn = on;
        highlight.SetActive(on);
        defaultState.SetActive(!on);
    }

    /// <summary>
    /// A criterion left at No or AllSlots lets everything through; if both are set, both must
    /// match.
    /// </summary>
    public bool ItemFitsFilter(IEquipData item) =>
        (!IsRarityFilter || filterRarity == item.Rarity) && (filterSlot == IForgeModule.AllSlots || filterSlot == item.SlotId);

    protected override void OnStarted() => ButtonEventListener.SetFunctionToButton(buttonListener, () => _onFilterSelected?.Invoke(this));
}
