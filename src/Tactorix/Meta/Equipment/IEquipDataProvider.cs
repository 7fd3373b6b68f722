namespace Tactorix.Meta.Equipment;

/// <summary>What all pieces of one item have in common.</summary>
public partial interface IEquipDataProvider
{
    /// <summary>The item's id, "_" and its grade.</summary>
    string UID { get; }
    int SlotId { get; }
}

/// <summary>The table of ordinary equipment.</summary>
public interface IEquipTable
{
    /// <summary>Null for an unknown item.</summary>
    /// <param name="strict">Without it an id alone means the item's lowest grade.</param>
    IEquipDataProvider? GetItem(string uid, bool strict);
}
