using Tactorix.Config.Currencies;
using Tactorix.Net;

namespace Tactorix.Journey;

/// <summary>The player's resources, as far as the campaign handles them.</summary>
public interface IJourneyUserResourceModule
{
    int GetResourceCount(ResourceType type);

    /// <inheritdoc cref="SpendResource"/>
    bool ChangeResource(ResourceType type, int delta, ProfileUpdateData action);

    /// <summary>False, with nothing changed and an error in the log, when the player has less.</summary>
    bool SpendResource(ResourceType type, int count, ProfileUpdateData action);

    bool IsEnoughResource(ResourceType type, int amount);

    /// <summary>Throws for a resource without a limit.</summary>
    int GetMaxResourceCount(ResourceType type);

    /// <summary>Whether the player can hold no more of it.</summary>
    bool ResourceIsMax(ResourceType type);

    bool ResourceHasMax(ResourceType type);
}
