using Tactorix.Ui.Framework.Lists;

namespace Tactorix.Meta.Equipment.Views.Widgets;

/// <summary>A scrolling list of stacks, the best first.</summary>
public sealed class EquipSlider : SliderCore<InventoryItem, EquipData>
{
    protected override int SortFunction(EquipData d1, EquipData d2) => EquipUtils.EquipSort(d1, d2);
}
