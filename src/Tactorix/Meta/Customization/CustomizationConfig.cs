/*
 * Gives one way to look up hosts and arenas by passing each request to the data helper for its
 * type. It keeps no list of its own.
 */
using Tactorix.Battle.Data.Warlords;
using Tactorix.Meta.Heroes;
using Tactorix.Player.Arenas;

namespace Tactorix.Meta.Customization;

/// <summary>All hosts and arenas of the game.</summary>
public interface ICustomizationConfig
{
    IEnumerable<ICustomizationItem> GetAllItems(CustomizationType type);

    /// <summary>An unknown host is the default one; an unknown arena is null.</summary>
    ICustomizationItem? GetItemById(CustomizationType type, string id);
}

public sealed class ServerCustomizationConfig : ICustomizationConfig
{
    /// <summary>
    /// A type without a helper yields an empty sequence, so callers can loop without a null check.
    /// </summary>
    public IEnumerable<ICustomizationItem> GetAllItems(CustomizationType type) => type switch
    {
        CustomizationType.Warlord => WarlordsDataHelper.Warlords,
        CustomizationType.Arena => ArenaDataHelper.AllDecors,
        _ => [],
    };

    /// <summary>
    /// Null also stands for a type that has no helper.
    /// </summary>
    public ICustomizationItem? GetItemById(CustomizationType type, string id) => type switch
    {
        CustomizationType.Warlord => WarlordsDataHelper.GetWarlordById(id),
        CustomizationType.Arena => ArenaDataHelper.GetDecorDataById(id),
        _ => null,
    };
}
