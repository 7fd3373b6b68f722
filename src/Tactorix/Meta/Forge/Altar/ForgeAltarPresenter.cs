using Tactorix.Meta.Equipment;
using Tactorix.Meta.Heroes;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Meta.Forge.Altar;

/// <summary>Why the craft button is locked.</summary>
public enum CraftButtonLockedState
{
    No = 0,
    ByCount = 1,
    ByQuality = 2,
}

/// <summary>The altar as the forge's logic sees it.</summary>
public interface IForgeAltarPresenter
{
    /// <summary>Code that waits for the altar stops when this object is destroyed.</summary>
    SceneObject? View { get; }

    bool IsShown { get; }

    void Initialize(IForgeEquipInteractions equipInteractions);

    /// <summary>The number of slots.</summary>
    int GetMaximumAltarItems();

    bool IsMaximumAltarItems(IReadOnlyList<IEquipData> altarItems) => altarItems.Count >= GetMaximumAltarItems();

    /// <summary>The cells of the slots that hold a stack.</summary>
    List<EquipItem> GetEquipItems();

    /// <summary>Highlights the slot that would take the stack.</summary>
    void DragStarted(IEquipData draggedElement);

    void DragEnded();

    /// <summary>Shows a stack that was dropped on the altar, or that has grown by a drop.</summary>
    void AddedElement(IEquipData equipItem);

    void UpdateCells(IReadOnlyList<IEquipData> equipItems);

    /// <summary>Like <see cref="UpdateCells"/>, with an effect on every slot whose stack is new.</summary>
    void UpdateCellsForButtons(IReadOnlyList<IEquipData> equipItems, bool isAutoButton);

    void DisableAllEquipItems();

    void Clear();

    /// <summary>Shows the grade that is reached, and how far the value has come from that grade's towards the next one's.</summary>
    void SetProgress(CraftValueKey state, long currentCraftValue, long minCraftValue, long maxCraftValue);

    void SetProgressToEmpty();

    void SetCraftButtonLocked(bool locked, CraftButtonLockedState lockedState);

    void SetPlusButtonLocked(bool locked);

    void SetMinusButtonLocked(bool locked);

    /// <summary>Resolves when the crafted item has been seen.</summary>
    IPromise ShowCraftEffect(IEquipData equipData);

    /// <summary>The question before components of a high rarity are used up.</summary>
    InfoWindow.StateData GetDataForInfoWindow(ItemRarity rarity);
}

public sealed class ForgeAltarPresenter(ForgeAltarView view) : IForgeAltarPresenter
{
    public SceneObject View => view;

    public bool IsShown => view != null && view.Owner.ActiveInHierarchy;

    public void Initialize(IForgeEquipInteractions equipInteractions) => view.Initialize(equipInteractions);

    public int GetMaximumAltarItems() => view.GetMaximumAltarItems();

    public List<EquipItem> GetEquipItems() => view.GetEquipItems();

    public void DragStarted(IEquipData draggedElement) => view.EnableHighlight(draggedElement);

    public void DragEnded() => view.DisableHighlight();

    public void AddedElement(IEquipData equipItem) => view.AddedElement(equipItem);

    public void UpdateCells(IReadOnlyList<IEquipData> equipItems) => view.UpdateCells(equipItems);

    public void UpdateCellsForButtons(IReadOnlyList<IEquipData> equipItems, bool isAutoButton) =>
        view.UpdateCellsForButtons(equipItems, isAutoButton);

    public void DisableAllEquipItems() => view.DisableAllEquipItems();

    public void Clear() => view.DisableAllEquipItems();

    public void SetProgress(CraftValueKey state, long currentCraftValue, long minCraftValue, long maxCraftValue)
    {
        view.SetEquipItemState(state);
        view.SetBarProgress(currentCraftValue, minCraftValue, maxCraftValue);
    }

    public void SetProgressToEmpty() => view.SetToEmptyState();

    public void SetCraftButtonLocked(bool locked, CraftButtonLockedState lockedState) => view.SetCraftButtonLocked(locked, lockedState);

    public void SetPlusButtonLocked(bool locked) => view.SetPlusButtonLocked(locked);

    public void SetMinusButtonLocked(bool locked) => view.SetMinusButtonLocked(locked);

    public IPromise ShowCraftEffect(IEquipData equipData) => view.ShowCraftEffect(equipData);

    public InfoWindow.StateData GetDataForInfoWindow(ItemRarity rarity) => new()
    {
        TitleKey = "#forge_two_button_warring_tittle",
        MessageKey = rarity switch
        {
            ItemRarity.Legendary => "#forge_two_button_warring_message_legendary",
            ItemRarity.Relic => "#forge_two_button_warring_message_relic",
            ItemRarity.Divine => "#forge_two_button_warring_message_divine",
            _ => "#forge_two_button_warring_message",
        },
        ButtonKeyLeft = "#trophy_premium_quit_button_title",
        ButtonKeyRight = "#trophy_premium_cancel_quit_button_title",
        ButtonSpriteLeft = "u_a_button_red",
        ButtonSpriteRight = "u_a_button_blue2",
    };
}
