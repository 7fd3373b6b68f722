using System.Globalization;

namespace Tactorix.Meta.Equipment;

/// <summary>How profiles name a magic item: "bell_rare_3_m".</summary>
public static class MagicItemId
{
    private const string MagicEquipIdentifier = "_m";

    public static string ParseIdToFullId(string baseId, int star, ItemRarity rarity) =>
        string.Create(CultureInfo.InvariantCulture, $"{baseId}_{rarity.ToString().ToLowerInvariant()}_{star}{MagicEquipIdentifier}");

    /// <summary>What a full id names; null when the table has no such item.</summary>
    public static MagicEquipData? Find(string fullId)
    {
        var parts = fullId.EndsWith(MagicEquipIdentifier, StringComparison.Ordinal) ? fullId[..^MagicEquipIdentifier.Length] : fullId;
        if (parts.Split('_') is not [.. { Length: > 0 } id, var rarity, var star])
            return null;
        return MagicEquipDataHelper.GetItem(string.Join('_', id), EquipDataHelper.GetItemRaritybyString(rarity)) is { } item
            ? new(item, MyUtil.SafeParseInt(star, 0))
            : null;
    }
}
