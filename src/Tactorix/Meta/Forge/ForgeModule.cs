/*
 * Gives the rest of the game one entry to the forge, keeping no state beyond its two injected
 * services. Opening the window goes to the window controller, and work on ordinary equipment goes
 * to the user data manager. Magic items come from MagicItemModule, which is consulted only when
 * equipping and when listing a collection with magic items.
 */
using Tactorix.Meta.Equipment;
using Tactorix.Net;
using Tactorix.Player.Items;

namespace Tactorix.Meta.Forge;

public sealed class ForgeModule(IForgeWindowController forgeWindowController, ForgeUserDataManager userDataManager) : IForgeModule
{
    /// <summary>For tools that craft without the window.</summary>
    public IForgeWindowSetUserData UserData => userDataManager;

    public void ShowWindow(Action? onHideAction = null) => forgeWindowController.ShowWindow(onHideAction);

    public void AddEquipToCollection(string id, int count, ProfileUpdateData? updateData, IReadOnlyList<string>? metaInfo = null) =>
        userDataManager.AddEquipToCollection(id, count, updateData, metaInfo);

    public void UnequipItem(string id) => userDataManager.UnequipItem(id);

    /// <summary>
    /// The magic module is asked only after the manager returns false, so the result is false only
    /// when both refuse.
    /// </summary>
    public bool EquipItem(string valueUid) =>
        userDataManager.EquipItem(valueUid) || MagicItemModule.instance.TryToEquipMagicEquip(valueUid);

    public int GetEquipCount(string id) => userDataManager.GetEquipCount(id);

    public List<IEquipData> GetEquipCollectionWithoutMagicItems(bool withEquippedOnMonsters, int slot = IForgeModule.AllSlots) =>
        userDataManager.GetEquipCollection(withEquippedOnMonsters, slot);

    /// <summary>
    /// Ordinary stacks come first and ignore monsterid. The manager receives both filters, whereas
    /// magic items are filtered here: with slot 2 and withEquippedOnMonsters false, only unequipped
    /// ones whose SlotId is 2 remain.
    /// </summary>
    public List<IEquipData> GetEquipCollectionWithMagicItems(
        bool withEquippedOnMonsters, int monsterid, int slot = IForgeModule.AllSlots) =>
    [
        .. userDataManager.GetEquipCollection(withEquippedOnMonsters, slot),
        .. MagicItemModule.instance.GetEquipsForMonster(monsterid)
            .Where(item => (withEquippedOnMonsters || !item.IsEquipped) && (slot == IForgeModule.AllSlots || item.SlotId == slot)),
    ];

    public IEquipDataProvider? GetEquipDataProvider(string uid, bool strict) => ForgeUserDataManager.GetEquipDataProvider(uid, strict);

    public ActualEquipGrade GetCurrentActualGrade(int offset) => userDataManager.GetCurrentActualGrade(offset);
}
