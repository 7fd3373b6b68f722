using System.Text.Json.Serialization;
using Tactorix.Meta.Heroes;

namespace Tactorix.Player.SaveBits;

/// <summary>What the player owns beside resources and monsters.</summary>
public sealed class ItemBit : UserDataSaveBit
{
    public override string name => "ItemBit";

    /// <summary>Item uid to the copies that no monster wears.</summary>
    [JsonPropertyName("equipCollection")]
    public Dictionary<string, int> EquipCollection { get; set; } = [];

    /// <summary>Consumables by id.</summary>
    public Dictionary<string, int> itemCollection { get; set; } = [];
    public List<string> avatarCollection { get; set; } = [];
    public List<string> arenaCollection { get; set; } = [];

    /// <summary>Full ids.</summary>
    public List<string> magicEquipCollection { get; set; } = [];

    public int GetEquipCount(string uid) => EquipCollection.GetValueOrDefault(uid);

    public void AddEquipToCollection(string id, int count) => EquipCollection[id] = GetEquipCount(id) + count;

    /// <summary>False, without any change, when the player has fewer. An entry that falls to 0 stays.</summary>
    public bool RemoveEquipFromCollection(string id, int count)
    {
        if (!EquipCollection.TryGetValue(id, out var owned) || owned < count)
            return false;
        EquipCollection[id] = owned - count;
        return true;
    }

    public int GetConsumableCount(string id) => itemCollection.GetValueOrDefault(id);

    public void AddConsumable(string id, int count) => itemCollection[id] = GetConsumableCount(id) + count;

    /// <summary>False, without any change, when the player has fewer.</summary>
    public bool SpendConsumable(string id, int count)
    {
        if (GetConsumableCount(id) < count)
            return false;
        itemCollection[id] = GetConsumableCount(id) - count;
        return true;
    }

    /// <summary>False when there was none.</summary>
    public bool DeleteConsumable(string id) => itemCollection.Remove(id);

    public void AddCustomizationItem(CustomizationType type, string id) => Customizations(type).Add(id);

    public bool HasCustomizationItem(CustomizationType type, string id) => Customizations(type).Contains(id);

    private List<string> Customizations(CustomizationType customizationType) => customizationType switch
    {
        CustomizationType.Warlord => avatarCollection,
        CustomizationType.Arena => arenaCollection,
        _ => throw new ArgumentOutOfRangeException(nameof(customizationType), customizationType, null),
    };
}
