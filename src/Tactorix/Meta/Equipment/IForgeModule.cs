using Tactorix.Net;

namespace Tactorix.Meta.Equipment;

/// <summary>Gives access to the player's equipment. The inventory counts only the pieces that no monster wears.</summary>
public interface IForgeModule : IService
{
    /// <summary>In place of a slot number: every slot.</summary>
    const int AllSlots = -1;

    /// <summary>Opens the forge.</summary>
    /// <param name="onHideAction">Despite its name, it runs when the window has been shown.</param>
    void ShowWindow(Action? onHideAction = null);

    /// <summary>Gives the player pieces and records them in the action, if there is one. Throws for an unknown uid.</summary>
    /// <param name="metaInfo">How chance has chosen them, where it had a part in it.</param>
    void AddEquipToCollection(string id, int count, ProfileUpdateData? updateData, IReadOnlyList<string>? metaInfo = null);

    /// <summary>Puts one item of that uid back into the inventory.</summary>
    void UnequipItem(string id);

    /// <summary>Takes one item of that uid out of the inventory, or marks the magic item as worn. False when there is none.</summary>
    bool EquipItem(string valueUid);

    /// <summary>How many items of that uid are in the inventory.</summary>
    int GetEquipCount(string id);

    /// <summary>New, unsorted stacks of the inventory.</summary>
    /// <param name="withEquippedOnMonsters">Adds one piece of every uid that some monster wears.</param>
    /// <param name="slot">Only items of this slot.</param>
    List<IEquipData> GetEquipCollectionWithoutMagicItems(bool withEquippedOnMonsters, int slot = AllSlots);

    /// <summary>The same, followed by the magic items of one monster.</summary>
    List<IEquipData> GetEquipCollectionWithMagicItems(bool withEquippedOnMonsters, int monsterid, int slot = AllSlots);

    /// <summary>What an item is, whether the player has it or not. Null when no table knows it.</summary>
    /// <param name="strict">Whether a uid without a grade finds nothing, instead of the lowest one.</param>
    IEquipDataProvider? GetEquipDataProvider(string uid, bool strict);

    /// <summary>One of the grades that are current for the player's monsters; offset 1 is the lowest of them.</summary>
    ActualEquipGrade GetCurrentActualGrade(int offset);
}
