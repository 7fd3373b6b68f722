using Tactorix.Config.Currencies;

namespace Tactorix.Events;

/// <summary>The player's resources, as the events' window shows them.</summary>
public interface IMiniEventResourceModule
{
    int GetResourceCount(ResourceType type);
}
