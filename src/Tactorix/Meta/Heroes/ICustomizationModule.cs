using Tactorix.Config.Unlocks;

namespace Tactorix.Meta.Heroes;

public enum CustomizationType
{
    Warlord = 0,
    Arena = 1,
}

public interface ICustomizationModule
{
    /// <summary>Whether the player has it already.</summary>
    bool IsItemReceived(string id, CustomizationType type);
}

public interface ICustomizationItem
{
    List<IUnlockData> UnlockDataList { get; }
}
