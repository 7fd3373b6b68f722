/*
 * Holds one cell, shown only while there is a component, and tints its backgrounds on highlight
 * while keeping their alpha.
 */
namespace Tactorix.Meta.Equipment.Views.Widgets;

/// <summary>A place for one component of a craft, in widgets.</summary>
public sealed class CraftComponentItem : SceneNode
{
    // From the blueprint.
    private InventoryItem mainItem = null!;
    private List<SpriteWidget> backgrounds = [];
    private Color defaultColor, highlightedColor;

    public bool IsEmpty { get; private set; } = true;

    /// <summary>
    /// Emptying only hides the cell and leaves its old data, so check IsEmpty first.
    /// </summary>
    public InventoryItem GetCurrentMainItem() => mainItem;

    public void Init(EquipData? item)
    {
        IsEmpty = item is null;
        mainItem.Owner.SetActive(!IsEmpty);
        if (item is not null)
            mainItem.Init(item);
    }

    public void SetHightlighted(bool highlight) =>
        backgrounds.ForEach(sprite => sprite.Color = (highlight ? highlightedColor : defaultColor).WithAlpha(sprite.Color.A));
}
