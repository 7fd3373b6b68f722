using Tactorix.Battle.Data.Monsters;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Meta.Equipment.Views.Widgets;

/// <summary>The properties that an item needs to pass a filter. The class is stored and compared, but no item has one.</summary>
public sealed record InventoryFilterData(
    int slot = IForgeModule.AllSlots, ItemRarity rarity = ItemRarity.No, Class monsterClass = Class.NoClass)
{
    public bool ItemFits(EquipStaticData data) =>
        (slot == IForgeModule.AllSlots || slot == data.SlotId) && (rarity == ItemRarity.No || rarity == data.Rarity);
}

/// <summary>One button of the <see cref="InventoryFiltersHint"/>.</summary>
public sealed class InventoryFilterElement : SceneNodeExt
{
    private ChangeStateButton thisbutton = null!; // from the blueprint
    private FilterElementDelegate? _onSelected;

    public delegate void FilterElementDelegate(InventoryFilterElement element);

    public InventoryFilterData? FilterData { get; private set; }

    public bool selected
    {
        get => thisbutton.chosenState;
        set => thisbutton.SetChosen(value);
    }

    public void Init(InventoryFilterData filterData, FilterElementDelegate onSelect)
    {
        FilterData = filterData;
        _onSelected = onSelect;
    }

    /// <summary>Nothing fits before <see cref="Init"/>.</summary>
    public bool ItemFits(EquipStaticData data) => FilterData?.ItemFits(data) == true;

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(Owner, () => _onSelected?.Invoke(this));
}
